"""The levels: scene, goals, stars, music, strength of enemies.

Rooms, waves and roads stand in the scenes. Enemy levels are made for the hero whom pace.py expects.
"""

import pace

GOLD_DUNGEON_SECONDS = 90


def scene(index):
    chapter = index // pace.CHAPTER
    is_meadow = index < 3 if chapter == 0 else chapter % 2 == 0
    return "Level_Meadow" if is_meadow else "Level_Crystal"


def power_for(enemy_level):
    return int(round(pace.expected(pace.power, pace.made_for(enemy_level)), -1))


def level(index):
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
    }


def star_goals(index):
    """Stay alive; be quick; and one that asks for skill, another one each level."""
    skill = (
        {"chapterGoalType": "Combo", "comboCount": min(10 + index, 30)},
        {"chapterGoalType": "HpHave", "hpSurplus": 0.5},
        {"chapterGoalType": "DodgeAttackCnt", "DodgeAttackCnt": 1 + index // 10},
        {"chapterGoalType": "HpHave", "hpSurplus": 0.6},
        {"chapterGoalType": "Combo", "comboCount": min(15 + index, 35)},
    )
    return (
        {"chapterGoalType": "Revive", "reviveCount": 1},
        {"chapterGoalType": "TimeLimit", "limitTm": 150 + 15 * (index % pace.CHAPTER)},
        skill[index % pace.CHAPTER],
    )


ROAD_END = ({"chapterGoalType": "Rechive"},)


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
        yield element("levelInfors", level(index), ROAD_END, render)
    for index in range(pace.LEVELS):
        yield element("levelStarsInfors", {}, star_goals(index), render)
    boss = {**level(pace.CHAPTER - 1), "chapterName": "Level_Boss", "chapterType": "BossChapter"}
    kill = {"chapterGoalType": "BossMutiple", "enemyGoal": "LandCloseEnemyBoss, 1"}
    yield element("levelBossInfors", boss, (kill,), render)
    gold = {**level(0), "chapterName": "Level_Gold"}
    survive = {"chapterGoalType": "TimeLimit", "limitTm": GOLD_DUNGEON_SECONDS}
    yield element("levelGoldInfors", gold, (survive,), render)
    yield "\t</LevelManger>"
    yield "</object>"
