"""What the player is given: rewards of levels, gift packs and achievements.

Levels, achievements and drop libraries pay in counted goods only; heroes, pets, weapons and packs come from gifts.
"""

import pace
from curves import neat
from items import catalogue

DIAMOND, GOLD, STAR_DUST, HERO_CRYSTAL = 1, 2, 5, 6
TECH_STONE, CRYSTAL_SHARD, HERO_FRAGMENT = 73, 74, 81
FIRST_ENERGY_STONE = 86
NORMAL_TICKET, ADVANCED_TICKET = 139, 140
SMALL_PET_EXP, NORMAL_PET_EXP, HIGH_PET_EXP = 157, 158, 159
PET_FRAGMENTS = (28, 29, 30, 54)
FIRST_STAR_FRAGMENT = 175

ITEM_NAMES = {row["itemId"]: row["name"] for row in catalogue()}


# Levels

# Shares of what the first victory paid, when a level is won again. Sweeps pay that gold at a press: a full bar of stamina
# brings about as much as the chapter did.
GOLD_AGAIN = 0.1
EXP_AGAIN = 0.4
HARD = 0.5  # and in the hard mode, which pays in goods


def level_gold(point, hard=False):
    return neat((HARD if hard else 1) * (6000 * 1.05**point + 1700 * point))


def level_exp(point, hard=False):
    return neat((HARD if hard else 1) * (750 + 200 * point))

HARD_LEVEL_KEY = 100
BOSS_LEVEL_KEY = 1000
BOSS_LEVELS = 8


def energy_stone(chapter, hard):
    """Another kind each chapter, a better grade every third; the hard mode is one grade ahead."""
    kind, grade = chapter % 5, 1 + chapter // 3 + hard
    return FIRST_ENERGY_STONE + 5 * kind + grade - 1


def level_goods(index, hard):
    """Five goods: (item, count of the first victory, chance in later ones). Some lessons of the first chapters rely
    on them: 20 hero fragments by level 3, a stone by level 9, 10 tech stones by level 15."""
    chapter, place = divmod(index, pace.CHAPTER)
    rich = 2 if hard else 1
    pet = (chapter + hard) % len(PET_FRAGMENTS)
    varied = (
        ((SMALL_PET_EXP, 3, 0.5), (NORMAL_TICKET, 1, 0.25)),
        ((energy_stone(chapter, hard), 1, 0.3), (PET_FRAGMENTS[pet], 6, 0.5)),
        ((NORMAL_PET_EXP, 2, 0.4), (HERO_CRYSTAL, 10, 0.5)),
        ((TECH_STONE, 4, 0.4), (CRYSTAL_SHARD, 20, 0.5)),
        ((FIRST_STAR_FRAGMENT + chapter, 8, 0.5), (ADVANCED_TICKET, 1, 0.1)),
    )[place]
    return ((STAR_DUST, rich * (3 + chapter), 0.6), (HERO_FRAGMENT, 6, 0.35),
            *((item, rich * count, chance) for item, count, chance in varied))


def entry(item, least, bound, chance):
    """The count is drawn below the bound; equal numbers give exactly that many."""
    return f"{item},{ITEM_NAMES[item]},{least},{bound},{chance}"


def level_row(key, mode, index, point, hard):
    gold, exp = level_gold(point, hard), level_exp(point, hard)
    first = [entry(GOLD, gold, gold, 1)]
    later = [entry(GOLD, neat(GOLD_AGAIN * gold), neat(1.5 * GOLD_AGAIN * gold), 1)]
    for item, count, chance in level_goods(index, hard):
        first.append(entry(item, count, count, 1))
        later.append(entry(item, 1, max(2, count // 2 + 1), chance))
    return {
        "id": key,
        "stageMode": mode,
        "level": index + 1,
        "produces": ";".join(first),
        "produces2": ";".join(later),
        "firstPassExp": exp,
        "normalExp": neat(EXP_AGAIN * exp),
    }


# What fights pay besides, by the last normal level that was won. See GoldWorth in the game.

COINS_AS_LEVEL = 700  # so many coins are worth what that level paid first. A level has about 30
GOLD_DUNGEON_LEAST = 0.2  # of its most, for whoever strikes nobody
# So much damage, and so many strikes of that level's hero, earn the most. Who plays well deals 0.4 of it at each stage
# (./playtest gold3), and gets a third of what the level paid first: more than twice as much as when it is won again.
GOLD_DUNGEON_DAMAGE, GOLD_DUNGEON_BLOWS = 150000, 750


def gold_dungeon_most(passed):
    """Also what a run brings that is finished at once for 40 diamonds: at the start as much gold as the shop has for
    them, later more, as stamina for diamonds brings more."""
    return neat(7000 + 0.5 * level_gold(passed))


def gold_rows():
    for passed in range(pace.LEVELS):
        most = gold_dungeon_most(passed)
        least = neat(GOLD_DUNGEON_LEAST * most)
        yield {
            "passed": passed,
            "coin": round(level_gold(passed) / COINS_AS_LEVEL),
            "goldRewardMinNum": least,
            "goldRewardAddNum": most - least,
            "goldDamageMax": neat(GOLD_DUNGEON_DAMAGE + GOLD_DUNGEON_BLOWS * pace.expected(pace.blow, passed)),
        }


# Boss levels draw from the drop libraries of the game's data object.
# (library, what it holds, its chance at the first boss, what each further boss adds)
BOSS_LIBRARIES = (
    (1, "Energy stones", 0.5, 0.07),
    (2, "Fragments", 1.0, 0.0),
    (3, "Materials", 0.6, 0.05),
    (4, "Tickets", 0.2, 0.05),
)


def boss_row(boss):
    drops = ";".join(f"{library},{name},1,1,{min(1, first + step * boss):.2g}"
                     for library, name, first, step in BOSS_LIBRARIES)
    return {
        "id": BOSS_LEVEL_KEY + boss,
        "stageMode": "Boss",
        "level": 1,
        "produces": drops,
        "produces2": drops,
        "firstPassExp": 0,
        "normalExp": 0,
    }


def level_rows():
    for index in range(pace.LEVELS):
        yield level_row(index, "Normal", index, index, hard=False)
    for index in range(pace.LEVELS):
        yield level_row(HARD_LEVEL_KEY + index, "Hard", index, pace.hard_level_equals(index), hard=True)
    for boss in range(BOSS_LEVELS):
        yield boss_row(boss)


# Gifts. The count of a hero or a pet is the stars it joins with.

# Packs in reach never pay more than 3,000 gold and 30 diamonds each: levels are where gold comes from, and all packs
# of the first day together must not buy a hero, or ten levels.
GIFTS = (
    ("Silver member pack", ((DIAMOND, 5), (GOLD, 1000), (HERO_FRAGMENT, 10), (TECH_STONE, 5))),
    ("Gold member pack", ((DIAMOND, 5), (GOLD, 1000), (STAR_DUST, 30), (CRYSTAL_SHARD, 40))),
    ("All heroes", ((35, 1), (DIAMOND, 100), (STAR_DUST, 50))),
    ("Pets", ((36, 1), (NORMAL_PET_EXP, 20))),
    ("Starter pack", ((39, 1), (DIAMOND, 5), (GOLD, 1000))),
    ("Small pack", ((DIAMOND, 60), (GOLD, 3000), (STAR_DUST, 10))),
    ("Corvand pack", ((59, 2), (41, 1), (63, 1))),
    ("Cindral pack", ((HERO_FRAGMENT, 60), (DIAMOND, 100), (GOLD, 3000))),
    ("Member pack", ((124, 1), (DIAMOND, 5), (STAR_DUST, 30), (ADVANCED_TICKET, 2))),
    ("Fusion pack", ((HERO_FRAGMENT, 30), (TECH_STONE, 20), (HIGH_PET_EXP, 5))),
    # Exactly two goods: the fragments of the pet that the player picks are added as the third.
    ("Creature pack", ((HIGH_PET_EXP, 10), (DIAMOND, 5))),
    ("First gift", ((DIAMOND, 10), (GOLD, 1000), (STAR_DUST, 20), (FIRST_ENERGY_STONE, 3))),
)


def gift_rows():
    for number, (name, goods) in enumerate(GIFTS):
        yield {"id": number, "name": name, "awards": ";".join(f"{item},{count}" for item, count in goods)}


# Achievements: name, reward, then (target, count of the reward) for each tier.

ACHIEVEMENTS = (
    ("Victories", DIAMOND, ((5, 100), (10, 150), (50, 200), (100, 250), (200, 300), (500, 500))),
    ("Chapters", HERO_FRAGMENT, ((1, 5), (2, 5), (3, 10), (4, 10), (5, 15), (6, 15), (7, 20), (8, 30))),
    ("Hard_Chapters", HERO_FRAGMENT, ((1, 10), (2, 10), (3, 15), (4, 15), (5, 20), (6, 20), (7, 30), (8, 50))),
    ("Diamonds_Spent", STAR_DUST, ((100, 10), (500, 20), (2000, 40), (5000, 80), (20000, 200))),
    ("Gold_Spent", STAR_DUST, ((50000, 5), (200000, 10), (1000000, 20), (5000000, 50), (20000000, 100))),
    ("Hero_Level", GOLD, ((3, 5000), (5, 10000), (10, 20000), (15, 40000), (20, 80000), (25, 150000))),
    ("Power", GOLD, ((2000, 5000), (5000, 20000), (10000, 40000), (20000, 80000), (40000, 150000))),
    ("Pets", HIGH_PET_EXP, ((1, 1), (3, 2), (5, 4), (7, 6), (10, 10))),
    ("Enemies", GOLD, ((50, 5000), (200, 10000), (1000, 30000), (5000, 100000), (20000, 300000))),
    ("Tickets", ADVANCED_TICKET, ((5, 1), (20, 1), (50, 2), (100, 3), (300, 5))),
    ("Skins", DIAMOND, ((1, 50), (3, 100), (5, 150), (10, 300))),
    ("Against_The_Odds", TECH_STONE, ((1, 2), (5, 4), (10, 6), (30, 10))),
    ("Machine_Breaker", TECH_STONE, ((1, 5), (5, 10), (20, 20))),
    ("Dragon_Slayer", TECH_STONE, ((1, 5), (5, 10), (20, 20))),
    ("Dance_In_The_Dark", TECH_STONE, ((1, 5), (5, 10), (20, 20))),
    ("Saviour", TECH_STONE, ((1, 5), (5, 10), (20, 20))),
    ("Stars", DIAMOND, ((10, 100), (20, 100), (60, 100), (120, 150), (180, 200), (240, 400))),
    ("Never_Give_Up", STAR_DUST, ((1, 5), (5, 10), (20, 20), (50, 40))),
)
START_VALUES = {"Hero_Level": 1}


def achievement_rows():
    for number, (name, reward, tiers) in enumerate(ACHIEVEMENTS, start=1):
        yield {
            "ID": number,
            "Name": f"Achieve_{name}",
            "Icon": f"Item{reward}",
            "Describe": f"Achieve_{name}_Des",
            "Type": number,
            "Tag": 0,
            "TargetValue": [target for target, _ in tiers],
            "AwardItem": [reward for _ in tiers],
            "AwardCount": [count for _, count in tiers],
            "CurrentValue": START_VALUES.get(name, 0),
            "Level": 0,
            "Reached": 0,
            "Completed": 0,
        }
