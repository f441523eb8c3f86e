"""The levels: where they are played, goals, stars, music, strength of enemies.

A new level is a line of LEVELS; its road stands in content/Level/Roads. The scenes are written from here, too. Enemy
levels are made for the hero whom pace.py expects.
"""

from dataclasses import dataclass, field

import pace

GOLD_DUNGEON_SECONDS = 90

ROAD_END = ({"chapterGoalType": "Rechive"},)
# Enemies of the ride never flinch, and it goes at one speed: no combo counts there, and no time.
RIDE_STARS = (
    {"chapterGoalType": "NoDead"},
    {"chapterGoalType": "HpHave", "hpSurplus": 0.4},
    {"chapterGoalType": "HpHave", "hpSurplus": 0.75},
)


@dataclass(frozen=True)
class Level:
    """What it leaves out is as in most levels."""

    place: str  # of content/Level/Places. Its levels share a scene
    road: str  # of content/Level/Roads
    goals: tuple = ROAD_END  # all must be met
    stars: tuple = ()  # three goals, of the kinds 0 to 9
    opening: str = ""  # of content/Level/Openings
    boss: str = ""  # of content/Prefab/Bosses, where the road has a place for one
    specials: dict = field(default_factory=dict)  # further fields of its LevelInfor: {"IsRacingMode": True}
    own_scene: dict = field(default_factory=dict)  # fields of a GameSceneManager for this level alone


def chapter_end(place, boss, *kinds, road="RoadBoss"):
    """Whoever strikes down the boss in the last room has won. `kinds`: by whom the goal knows him."""
    goal = {"chapterGoalType": "BossMutiple", "enemyGoal": "; ".join(f"{kind}, 1" for kind in kinds or (boss,))}
    return Level(place, road, goals=(goal,), boss=boss, specials={"isHaveCameraProperty": True})


LEVELS = (
    # Chapter 1
    Level("Meadow", "Road0", opening="Meadow"),
    Level("Meadow", "Road1"),
    Level("Meadow", "Road2Shield"),
    Level("Meadow", "Road3"),
    chapter_end("Meadow", "Ombrekk", road="RoadBossHouses"),
    # Chapter 2
    Level("Crystal", "Road4Suit", opening="Crystal", own_scene={"isShiYongFelqua": True}),
    Level("Crystal", "Road6"),
    Level("Crystal", "Road7"),
    Level("Crystal", "Road8"),
    chapter_end("Crystal", "Sablethorn", "SablethornBoss"),
    # Chapter 3
    Level("Desert", "Ride", stars=RIDE_STARS, specials={"IsRacingMode": True}),
    Level("Desert", "Road2Trial"),
    Level("Desert", "Road2Raptor"),
    Level("Desert", "Road13"),
    chapter_end("Desert", "Voltrassa", "Garrowmere"),
    # Chapter 4
    Level("Ice", "Road4"),
    Level("Ice", "Road16"),
    Level("Ice", "Guard", goals=({"chapterGoalType": "Guard", "waveMutiple": 5},)),
    Level("Ice", "Road18"),
    chapter_end("Ice", "IceDragon"),
    # Chapter 5
    Level("Marsh", "Road2"),
    Level("Marsh", "Road21"),
    Level("Marsh", "Road2"),
    Level("Marsh", "Road2"),
    chapter_end("Marsh", "Nethrax", road="RoadBossHelped"),
    # Chapter 6
    Level("City", "Road4", goals=(*ROAD_END, {"chapterGoalType": "TimeLimit", "limitTm": 240})),
    Level("City", "Road4"),
    Level("City", "Road4Raptor"),
    Level("City", "Road4"),
    chapter_end("City", "Quellox"),
    # Chapter 7
    Level("Forge", "Road2"),
    Level("Forge", "Road2"),
    Level("Forge", "Road2"),
    Level("Forge", "Road2"),
    chapter_end("Forge", "HolvarenBoss", road="RoadBossHelped"),
    # Chapter 8
    Level("Void", "Road4"),
    Level("Void", "Road4"),
    Level("Void", "Road4"),
    Level("Void", "Road4"),
    chapter_end("Void", "Durmoth", "Durmoth", "SpeicalDurmoth_New", road="RoadDurmoth"),
)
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


def scene(index):
    return f"Level_{index}" if LEVELS[index].own_scene else f"Level_{LEVELS[index].place}"


def last_of_chapter(chapter):
    return (chapter + 1) * pace.CHAPTER - 1


def power_for(enemy_level):
    return int(round(pace.expected(pace.power, pace.made_for(enemy_level)), -1))


def level(index):
    """Its LevelInfor, but for the goals."""
    chapter = index // pace.CHAPTER
    music = ("bg_fight", "bg_fight2")[chapter % 2]
    return {
        "chapterName": scene(index),
        "ChapterLevel": index + 1,
        "enemyLevel": index,
        "buffLevel": 1 + chapter,
        "enemyHardLevel": pace.LEVELS + index,
        "buffHardLevel": 4 + chapter,
        "level_bgfight": music,
        "level_bgfightBoss": "bg_boss, bg_boss2",
        "RecommendPower": power_for(index),
        "RecommendHardPower": power_for(pace.LEVELS + index),
        **LEVELS[index].specials,
    }


def star_goals(index):
    """Stay alive; be quick; and one that asks for skill, another one each level."""
    if LEVELS[index].stars:
        return LEVELS[index].stars
    skill = (
        {"chapterGoalType": "Combo", "comboCount": min(10 + index, 30)},
        {"chapterGoalType": "HpHave", "hpSurplus": 0.5},
        {"chapterGoalType": "Combo", "comboCount": min(12 + index, 32)},
        {"chapterGoalType": "HpHave", "hpSurplus": 0.6},
        {"chapterGoalType": "Combo", "comboCount": min(15 + index, 35)},
    )
    return (
        {"chapterGoalType": "NoDead"},
        {"chapterGoalType": "TimeLimit", "limitTm": 150 + 15 * (index % pace.CHAPTER)},
        skill[index % pace.CHAPTER],
    )


def element(name, fields, goals, render):
    attributes = "".join(f" {key}={render(value)}" for key, value in fields.items())
    inner = "".join(f"<levelGoals{''.join(f' {key}={render(value)}' for key, value in goal.items())}/>" for goal in goals)
    return f"\t\t<{name}{attributes}>{inner}</{name}>"


def lines(render):
    """The object that holds all levels. `render` writes a value as an attribute."""
    yield "<object>"
    yield ('\t<LevelManger maxEnemyCount="5" PlayerComoIntervalTm="3" dodgeAddIntervalTm="1" '
           'dodgeAddIntervalTmNum="1">')
    for index in range(pace.LEVELS):
        yield element("levelInfors", level(index), LEVELS[index].goals, render)
    for index in range(pace.LEVELS):
        yield element("levelStarsInfors", {}, star_goals(index), render)
    for stage, boss in enumerate(BOSSES):
        record = {**level(last_of_chapter(stage)), "chapterName": f"Level_Boss{stage}", "chapterType": "BossChapter"}
        kill = {"chapterGoalType": "BossMutiple", "enemyGoal": "; ".join(f"{kind}, 1" for kind in boss.falls)}
        yield element("levelBossInfors", record, (kill,), render)
    gold = {**level(0), "chapterName": "Level_Gold"}
    survive = {"chapterGoalType": "TimeLimit", "limitTm": GOLD_DUNGEON_SECONDS}
    yield element("levelGoldInfors", gold, (survive,), render)
    yield "\t</LevelManger>"
    yield "</object>"


def scenes(render):
    """The lines of each level scene, by its name."""
    levels_of = {}
    for index, record in enumerate(LEVELS):
        levels_of.setdefault(scene(index), {})[index] = record
    files = {name: scene_lines(records, render) for name, records in levels_of.items()}
    return files | {f"Level_Boss{stage}": boss_scene_lines(stage, render) for stage in range(len(BOSSES))}


def scene_lines(records, render):
    """A scene of some levels, given by their numbers. All stand in one place."""
    first = next(iter(records.values()))
    yield "<scene>"
    yield f'\t<object name="stage" use="Level/Stage" place={render(first.place)}/>'
    for road, boss in dict.fromkeys((record.road, record.boss) for record in records.values()):
        given = f' boss="Prefab/Bosses/{boss}"' if boss else ""
        yield f'\t<object name="{road}{boss}" use="Level/Roads/{road}" active="false"{given}/>'
    for opening in dict.fromkeys(record.opening for record in records.values() if record.opening):
        yield f'\t<object name="{opening}" use="Level/Openings/{opening}"/>'
    manager = "".join(f" {key}={render(value)}" for key, value in first.own_scene.items())
    yield '\t<object name="GameSceneManager">'
    yield f'\t\t<GameSceneManager listReBirthPos=""{manager}>'
    for number, record in records.items():
        road = record.road + record.boss
        yield (f'\t\t\t<sceneBuildings levelId="{number}" building="{road}" '
               f'BitthPoint="{road}/StartPoint" cinemaMgr="{record.opening or "stage/opening"}" '
               f'DoorTFs="{road}/left, {road}/right"/>')
    yield "\t\t</GameSceneManager>"
    yield "\t</object>"
    yield "</scene>"


def boss_scene_lines(stage, render):
    """A scene of the boss dungeon: a road with one room."""
    boss = BOSSES[stage]
    room = "".join(f" {key}={render(value)}" for key, value in boss.room.items())
    yield "<scene>"
    yield f'\t<object name="stage" use="Level/Stage" place={render(LEVELS[last_of_chapter(stage)].place)}/>'
    yield f'\t<object name="road" use="Level/BossRoad" boss="Prefab/Bosses/{boss.template}"{room} active="false"/>'
    yield '\t<object name="GameSceneManager">'
    yield '\t\t<GameSceneManager listReBirthPos="">'
    yield (f'\t\t\t<sceneBuildings levelId="{stage}" building="road" BitthPoint="road/StartPoint" '
           'cinemaMgr="stage/opening" DoorTFs="road/left, road/right"/>')
    yield "\t\t</GameSceneManager>"
    yield "\t</object>"
    yield "</scene>"
