"""What a hero carries: weapons, holy items and energy stones."""

from dataclasses import dataclass

from curves import OUT_OF_REACH, neat, sum_of_steps
from heroes import HEROES


# Weapons
#
# Weapon 0 comes with the hero and is raised level by level. Packs and draws can lift it to a better stage, each an item
# of its own; since no level of the game surely does, the first stage alone must carry a player to the end.
# Weapons 1 and 2 are bought once and strong from the start.

@dataclass(frozen=True)
class Forge:
    """Attack at level 1, and what the first step adds."""

    attack: int
    step: float


STAGES = (Forge(10, 7), Forge(14, 8.5), Forge(20, 10.5))
BOUGHT = (Forge(80, 8), Forge(130, 9.5))
WEAPON_LIMIT = 16
STEP_GROWTH = 1.25  # from step to step, as strong as the hero is by then

LIFE_FOR_ATTACK = 8  # life that comes with each point of a weapon's attack

# Tech stones for stars 1 to 3.
STAR_TECH_STONES = f"10;25;50;{OUT_OF_REACH}"


def weapon_attack(forge, level):
    return round(forge.attack + sum_of_steps(level - 1, forge.step, STEP_GROWTH))


def weapon_gold(level):
    return neat(4500 * level**1.55)


def weapon_rows():
    for index, hero in enumerate(HEROES):
        for slot in range(3):
            for stage, own in enumerate(STAGES, start=1):
                forge = own if slot == 0 else BOUGHT[slot - 1]
                for level in range(1, WEAPON_LIMIT + 1):
                    attack = weapon_attack(forge, level)
                    yield {
                        "id": 3 * index + slot,
                        "name": hero.weapon_stages[stage - 1] if slot == 0 else hero.bought_weapons[slot - 1],
                        "level": level,
                        "stars": stage,
                        "qualitys": stage if slot == 0 else slot + 2,
                        "lifeAdd": LIFE_FOR_ATTACK * attack,
                        "atkAdd": attack,
                        "moveSpeedAdd": 0,
                        "critRateAdd": 0.01 * (stage if slot == 0 else slot + 2),
                        "critDamageAdd": 0.05 * (stage if slot == 0 else slot + 2),
                        "dodgeRateAdd": 0.01 * slot,
                        "levelLimit": WEAPON_LIMIT,
                        "costCoin": weapon_gold(level) if level < WEAPON_LIMIT else OUT_OF_REACH,
                        "costDiamond": 0,
                        "costTechnologyStone": STAR_TECH_STONES,
                        "relatedProperty": 0,
                    }


# Holy items strengthen every hero. Shares of the hero's own stats at level 1; each level adds a fifth of them.

HOLY_ITEMS = (
    ("Holy_Ostrel_Spark", {"life": 0.05}),
    ("Holy_Tavelin_Breath", {"critRate": 0.10}),
    ("Holy_Sundrak_Badge", {"atk": 0.05}),
    ("Holy_Quorlith", {"critDamage": 0.10}),
    ("Holy_Zand_Halo", {"life": 0.04, "atk": 0.04}),
)
HOLY_LIMIT = 10
HOLY_GOLD_LEVELS = 5  # the menu takes gold for levels up to this one and diamonds above


def holy_bonus(first, level):
    return first * (1 + 0.2 * (level - 1))


def holy_rows():
    for index, (name, first) in enumerate(HOLY_ITEMS):
        for level in range(1, HOLY_LIMIT + 1):
            paid_in_gold = level <= HOLY_GOLD_LEVELS
            yield {
                "id": index,
                "name": name,
                "level": level,
                "lifeAddPercent": holy_bonus(first.get("life", 0), level),
                "atkAddPercent": holy_bonus(first.get("atk", 0), level),
                "moveSpeedAddPercent": 0,
                "critRateAddPercent": holy_bonus(first.get("critRate", 0), level),
                "critDamageAddPercent": holy_bonus(first.get("critDamage", 0), level),
                "dodgeRateAddPercent": 0,
                "levelLimit": HOLY_LIMIT,
                "costCoin": 20000 * level if paid_in_gold else 0,
                "costDiamond": 0 if paid_in_gold else 20 * level,
            }


# Energy stones: five kinds in five grades, then one stone for each hero.

STONE_LIMIT = 5
STONES_FOR_NEXT_LEVEL = 3  # equal stones that melt into one of the next level

# What one stone of grade 1 gives at level 1, by kind, in the order of the items.
STONE_KINDS = (
    ("Attack", {"atk": 6}),
    ("Crit_Damage", {"critDamage": 0.01}),
    ("Crit_Rate", {"critRate": 0.003}),
    ("Life", {"life": 48}),
    ("Dodge", {"dodgeRate": 0.002}),
)
STONE_OF_HERO = {"atk": 5, "life": 40, "critRate": 0.002}
BEST_GRADE = 5
STONE_STATS = ("life", "atk", "moveSpeed", "critRate", "critDamage", "dodgeRate")


def stone_growth(grade, level):
    return grade * (1 + 0.6 * (level - 1))


def stone_row(number, name, grade, level, gifts):
    row = {"id": number, "name": name, "level": level, "quality": grade, "decomposeNum": 5 * grade * 3 ** (level - 1)}
    for stat in STONE_STATS:
        base = gifts.get(stat, 0) * stone_growth(grade, level)
        # Every stone rolls its own luck once, at most three tenths of what its kind gives.
        row.update({f"{stat}Base": base, f"{stat}AddMin": 0.05 * base, f"{stat}AddMax": 0.3 * base})
    row.update(levelLimit=STONE_LIMIT, costCrystal=STONES_FOR_NEXT_LEVEL)
    return row


def stone_rows():
    kinds = [(f"Stone_{kind}_{grade}", grade, gifts) for kind, gifts in STONE_KINDS for grade in range(1, 6)]
    kinds += [(f"Stone_Of_{hero.short}", BEST_GRADE, STONE_OF_HERO) for hero in HEROES]
    for number, (name, grade, gifts) in enumerate(kinds, start=1):
        for level in range(1, STONE_LIMIT + 1):
            yield stone_row(number, name, grade, level, gifts)
