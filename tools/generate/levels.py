"""The levels: where they are played, goals, stars, music, strength of enemies.

The road of level 3-2 stands in content/Level/Roads/3-2.xml, its place in content/Level/Places. The scenes are written from
here, too. Enemy levels are made for the hero whom pace.py expects.
"""

from dataclasses import dataclass, field

import pace

GOLD_DUNGEON_SECONDS = 90
CORNER = 27  # units between the places at which two levels of a chapter begin


def goal(kind, **numbers):
    return {"chapterGoalType": kind, **numbers}


ROAD_END = goal("Rechive")


def fall(*kinds):
    """All of these bosses have fallen. `kinds`: EnemyTypes."""
    return goal("BossMutiple", enemyGoal="; ".join(f"{kind}, 1" for kind in kinds))


def hunt(**kills):
    """So many of these EnemyTypes have fallen."""
    return goal("EnemyMutiple", enemyGoal="; ".join(f"{kind}, {count}" for kind, count in kills.items()))


@dataclass(frozen=True)
class Level:
    """What it leaves out is as in most levels."""

    goals: tuple = (ROAD_END,)  # all must be met
    seconds: int = 180  # for the star of the quick: 1.1 times what a good player takes. 0: none
    idea: dict = field(default_factory=lambda: goal("HpHave", hpSurplus=0.5))  # the star for what this level is about
    stars: tuple = ()  # all three, where they differ from the usual ones. Of the kinds 0 to 9
    opening: str = ""  # of content/Level/Openings
    cutscene: str = ""  # likewise: an enemy's entrance begins it
    specials: dict = field(default_factory=dict)  # further fields of its LevelInfor: {"IsRacingMode": True}
    scene: dict = field(default_factory=dict)  # fields of its GameSceneManager
    stage: dict = field(default_factory=dict)  # parameters of its Level/Stage: {"rideSpeed": 12.5}


def chapter_end(*kinds, specials=None, **others):
    """Whoever strikes down the boss in the last room has won."""
    specials = {"isHaveCameraProperty": True, "chapterType": "BossChapter", **(specials or {})}
    return Level(goals=(fall(*kinds),), specials=specials, **others)


def combo(hits):
    return goal("Combo", comboCount=hits)


def life(share):
    return goal("HpHave", hpSurplus=share)


# A lent hero is untrained and carries no weapon.
LENT = {"isStrongPlayer": True, "strongMultiple": 1.4}

# Enemies of the ride never flinch, and it goes at one speed: no combo counts there, and no time.
def ride_stars(most):
    return goal("NoDead"), life(0.3), life(most)


@dataclass(frozen=True)
class Chapter:
    place: str  # of content/Level/Places
    music: str  # of its fights
    levels: tuple


CHAPTERS = (
    Chapter("Meadow", "bg_fight", (
        Level(opening="Meadow", seconds=80, idea=combo(15)),
        Level(seconds=110, idea=life(0.9)),
        Level(seconds=100, idea=combo(27)),
        Level(seconds=113, idea=life(0.85)),
        chapter_end("Ombrekk", seconds=139, idea=combo(28)),
    )),
    Chapter("Crystal", "bg_fight2", (
        Level(opening="Crystal", seconds=125, idea=combo(55), scene={"isShiYongFelqua": True}, specials=LENT),
        Level(seconds=153, idea=life(0.3)),
        Level(seconds=113, idea=combo(26)),
        Level(seconds=113, idea=life(0.75)),
        chapter_end("SablethornBoss", cutscene="ShadowFelqua", seconds=130, idea=combo(86), specials=LENT),
    )),
    Chapter("Desert", "bg_fight3", (
        Level(opening="Desert", stars=ride_stars(0.6), specials={"IsRacingMode": True}),
        Level(seconds=136, idea=life(0.65)),
        Level(seconds=178, idea=life(0.6)),
        Level(seconds=150, idea=combo(42)),
        chapter_end("Garrowmere", seconds=154, idea=combo(27)),
    )),
    Chapter("Ice", "bg_fight4", (
        Level(opening="Ice", seconds=168, idea=combo(75), specials={"bePlayerOnPet": True}),
        Level(seconds=147, idea=combo(53)),
        Level(goals=(goal("Guard", waveMutiple=9),), seconds=111, idea=life(0.65)),
        Level(seconds=154, idea=life(0.4)),
        chapter_end("IceDragon", seconds=135, idea=combo(33)),
    )),
    Chapter("Marsh", "bg_fight5", (
        Level(opening="Marsh", seconds=114, idea=life(0.75)),
        Level(seconds=120, idea=combo(54)),
        Level(goals=(hunt(Tyrvane=18, Olverast=6),), seconds=117, idea=combo(55)),
        Level(goals=(goal("EnemyWaveMutiple", waveMutiple=10),), seconds=123, idea=life(0.6)),
        chapter_end("Nethrax", seconds=163, idea=combo(40)),
    )),
    Chapter("City", "bg_fight6", (
        Level(opening="City", goals=(goal("TimeLimit", limitTm=150), ROAD_END), seconds=121, idea=combo(65)),
        Level(seconds=110, idea=life(0.7)),
        Level(seconds=125, idea=combo(60)),
        Level(seconds=118, idea=life(0.75)),
        chapter_end("Quellox", seconds=134, idea=combo(38)),
    )),
    Chapter("Forge", "bg_fight7", (
        Level(opening="Forge", seconds=146, idea=combo(76)),
        Level(seconds=130, idea=life(0.55)),
        Level(goals=(goal("Guard", waveMutiple=10),), seconds=118, idea=combo(81)),
        Level(goals=(ROAD_END, goal("NoDead")), seconds=118, idea=life(0.6)),
        chapter_end("HolvarenBoss", seconds=125, idea=combo(62)),
    )),
    Chapter("Void", "bg_fight8", (
        Level(opening="Void", seconds=131, idea=combo(40)),
        Level(goals=(fall("SablethornBoss", "Garrowmere", "Quellox"),), seconds=176, idea=life(0.8)),
        Level(stars=ride_stars(0.55), stage={"rideSpeed": 12.5}, specials={"IsRacingMode": True}),
        Level(goals=(goal("EnemyKillCnt", enemyKillCnt=70),), seconds=156, idea=combo(78),
              specials={"isStrongPlayer": True, "strongMultiple": 2.0}),
        chapter_end("Durmoth", "SpeicalDurmoth_New", seconds=167, idea=combo(44)),
    )),
)
LEVELS = tuple(level for chapter in CHAPTERS for level in chapter.levels)
assert len(LEVELS) == pace.LEVELS


@dataclass(frozen=True)
class Boss:
    """A stage of the boss dungeon: as strong as the last level of its chapter, and in the same place."""

    template: str  # of content/Prefab/Bosses
    falls: tuple  # EnemyTypes, each once
    room: dict = field(default_factory=dict)  # parameters of its Level/BossRoom


BOSSES = (
    Boss("DarkGorrel", ("LandCloseEnemyBoss",)),
    Boss("Sablethorn", ("SablethornBoss",)),
    Boss("Voltrassa", ("Garrowmere",)),
    Boss("IceDragon", ("IceDragon",)),
    Boss("Nethrax", ("Nethrax",)),
    Boss("Quellox", ("Quellox",)),
    Boss("HolvarenBoss", ("HolvarenBoss",)),
    Boss("Durmoth", ("Durmoth", "SpeicalDurmoth_New"), {"patterns": 3, "second": True}),
)


def name(index):
    """As the player sees it, from 1-1 on."""
    return f"{index // pace.CHAPTER + 1}-{index % pace.CHAPTER + 1}"


def last_of_chapter(chapter):
    return (chapter + 1) * pace.CHAPTER - 1


def power_for(enemy_level):
    """What a hero has by then who is a little behind the others: the map lets no weaker one in."""
    behind = 0.55  # also who wins each level once, and does nothing else for his hero, has so much
    return int(round(behind * pace.expected(pace.power, pace.made_for(enemy_level)), -1))


def level(index):
    """Its LevelInfor, but for the goals."""
    return {
        "chapterName": f"Level_{name(index)}",
        "ChapterLevel": index + 1,
        "enemyLevel": index,
        "buffLevel": index + 1,
        "enemyHardLevel": pace.LEVELS + index,
        "buffHardLevel": round(pace.hard_level_equals(index)) + 1,
        "level_bgfight": CHAPTERS[index // pace.CHAPTER].music,
        "level_bgfightBoss": "bg_boss, bg_boss2",
        "RecommendPower": power_for(index),
        "RecommendHardPower": power_for(pace.LEVELS + index),
        **LEVELS[index].specials,
    }


def star_goals(index):
    """Stay alive; be quick; and one for what the level is about."""
    record = LEVELS[index]
    is_end = index == last_of_chapter(index // pace.CHAPTER)
    alive = goal("Revive", reviveCount=3) if is_end else goal("NoDead")  # getting up once raises two heroes
    return record.stars or (alive, goal("TimeLimit", limitTm=record.seconds), record.idea)


def element(name, fields, goals, render):
    attributes = "".join(f" {key}={render(value)}" for key, value in fields.items())
    inner = "".join(f"<levelGoals{''.join(f' {key}={render(value)}' for key, value in goal.items())}/>" for goal in goals)
    return f"\t\t<{name}{attributes}>{inner}</{name}>"


def lines(render):
    """The object that holds all levels. `render` writes a value as an attribute."""
    yield "<object>"
    yield ('\t<LevelManger maxEnemyCount="5" PlayerComoIntervalTm="4" dodgeAddIntervalTm="1" '
           'dodgeAddIntervalTmNum="1">')
    for index in range(pace.LEVELS):
        yield element("levelInfors", level(index), LEVELS[index].goals, render)
    for index in range(pace.LEVELS):
        yield element("levelStarsInfors", {}, star_goals(index), render)
    for stage, boss in enumerate(BOSSES):
        record = {**level(last_of_chapter(stage)), "chapterName": f"Level_Boss{stage}"}
        record = {key: value for key, value in record.items() if key not in LENT}  # his own hero fights there
        yield element("levelBossInfors", record, (fall(*boss.falls),), render)
    gold = {**level(0), "chapterName": "Level_Gold"}
    yield element("levelGoldInfors", gold, (goal("TimeLimit", limitTm=GOLD_DUNGEON_SECONDS),), render)
    yield "\t</LevelManger>"
    yield "</object>"


def scenes(render):
    """The lines of each level's scene, by its name."""
    files = {}
    for index, record in enumerate(LEVELS):
        chapter, number = divmod(index, pace.CHAPTER)
        road = f'use={render(f"Level/Roads/{name(index)}")}'
        files[f"Level_{name(index)}"] = scene_lines(CHAPTERS[chapter].place, number * CORNER, index, road, record, render)
    for stage, boss in enumerate(BOSSES):
        room = "".join(f" {key}={render(value)}" for key, value in boss.room.items())
        road = f'use="Level/Roads/BossDungeon" boss={render(f"Prefab/Bosses/{boss.template}")}{room}'
        corner = pace.CHAPTER * CORNER
        files[f"Level_Boss{stage}"] = scene_lines(CHAPTERS[stage].place, corner, stage, road, Level(), render)
    return files


def scene_lines(place, corner, number, road, record, render):
    """A scene with one road."""
    yield "<scene>"
    stage = "".join(f" {key}={render(value)}" for key, value in {"place": place, "corner": corner, **record.stage}.items())
    yield f'\t<object name="stage" use="Level/Stage"{stage}/>'
    yield f'\t<object name="road" {road} active="false"/>'
    for cutscene in filter(None, (record.opening, record.cutscene)):
        yield f'\t<object name={render(cutscene)} use={render(f"Level/Openings/{cutscene}")}/>'
    manager = "".join(f" {key}={render(value)}" for key, value in record.scene.items())
    yield '\t<object name="GameSceneManager">'
    yield f'\t\t<GameSceneManager listReBirthPos=""{manager}>'
    in_game = f" cinemaMgrInGame={render(record.cutscene)}" if record.cutscene else ""
    yield (f'\t\t\t<sceneBuildings levelId="{number}" building="road" BitthPoint="road/StartPoint" '
           f'cinemaMgr={render(record.opening or "stage/opening")}{in_game} DoorTFs="road/left, road/right"/>')
    yield "\t\t</GameSceneManager>"
    yield "\t</object>"
    yield "</scene>"
