"""Companion pets: their stats by level and their skills."""

from dataclasses import dataclass

from curves import OUT_OF_REACH, climb, neat
from heroes import skill_damage_row, skill_growth


@dataclass(frozen=True)
class Pet:
    """What tells one pet from another. Factors multiply the common growth below."""

    short: str
    stars: int  # it joins with so many
    price: int  # diamonds; 0: handed over for nothing
    life: float
    attack: float
    crit_rate: float
    skill: str
    heals: bool = False
    at_once: bool = False  # the skill is one single blow

    @property
    def name(self):
        return f"Pet_{self.short}"

    @property
    def item(self):
        return 161 + PETS.index(self)


PETS = (
    Pet("Brukka", stars=1, price=0, life=1.0, attack=1.0, crit_rate=0.05, skill="Skill_Spark_Storm"),
    Pet("Grovath", stars=1, price=300, life=1.3, attack=0.8, crit_rate=0.03, skill="Skill_Healing_Howl", heals=True),
    Pet("Kestrune", stars=2, price=400, life=0.9, attack=1.1, crit_rate=0.10, skill="Skill_Gale_Dive"),
    Pet("Tormak", stars=2, price=600, life=1.2, attack=1.05, crit_rate=0.05, skill="Skill_Rock_Roll"),
    Pet("Tessivar", stars=3, price=800, life=1.0, attack=1.2, crit_rate=0.12, skill="Skill_Cross_Star"),
    Pet("Drellmar", stars=3, price=800, life=1.4, attack=1.1, crit_rate=0.05, skill="Skill_Deep_Tide", at_once=True),
    Pet("Embrix", stars=4, price=1200, life=1.1, attack=1.35, crit_rate=0.10, skill="Skill_Ember_Breath"),
    Pet("Thalwen", stars=4, price=1200, life=1.3, attack=1.25, crit_rate=0.08, skill="Skill_Frost_Bloom"),
    Pet("Murnok", stars=4, price=1200, life=1.5, attack=1.2, crit_rate=0.06, skill="Skill_Dusk_Maw", at_once=True),
    Pet("Solvyr", stars=3, price=900, life=1.1, attack=1.2, crit_rate=0.15, skill="Skill_Sun_Embrace"),
)

LEVEL_LIMIT = 50
LAST_ROW = 60  # one gift of experience can carry a pet past its limit
SKILL_LIMIT = 5

# Star fragments from 1 to 2 stars, from 2 to 3 and so on; nothing follows 5 stars.
STAR_FRAGMENTS = f"20;40;80;150;{OUT_OF_REACH}"

# Up to this level a pet can also be raised by paying for single levels. Every fifth of them is a step up
# that takes fragments in place of money; before level 10 the others take gold, from then on diamonds.
PAID_LEVELS = 20


def life(level):
    return climb(level, 600, 14000, LEVEL_LIMIT, bend=1.7)


def attack(level):
    return climb(level, 12, 700, LEVEL_LIMIT, bend=1.7)


def exp_to_next(level):
    return neat(climb(level, 750, 30000, LEVEL_LIMIT, bend=1.2))


def level_up_price(level):
    """Gold, diamonds and fragments for the next level."""
    if level < PAID_LEVELS and level % 5 == 4:
        return 0, 0, 2 * (level + 1)
    if level < 10:
        return neat(2000 * level**1.3), 0, 0
    return 0, neat(3 * level), 0


def pet_rows():
    for index, pet in enumerate(PETS):
        for level in range(1, LAST_ROW + 1):
            gold, diamonds, fragments = level_up_price(level)
            yield {
                "id": index,
                "name": pet.name,
                "level": level,
                "stars": pet.stars,
                "life": round(life(level) * pet.life),
                "atk": round(attack(level) * pet.attack),
                "moveSpeed": 7.0,
                "critRate": pet.crit_rate,
                "critDamage": 0.5,
                "changeCd": 30 + level // 2,
                "levelLimit": LEVEL_LIMIT,
                "needExp": exp_to_next(level),
                "costCoin": gold,
                "costDiamond": diamonds,
                "costFragment": fragments,
                "costTechnologyStone": STAR_FRAGMENTS,
                "passiveSkill": 0,
                "passiveSkillDetail": "",
                "petBasic": 100 * pet.stars,
                "creatCostFragment": 20 * pet.stars,
                "buyCostType": 1 if pet.price else 2,
            }


# Of a whole skill at level 1, by slot: share of the pet's attack, flat damage, seconds until it is ready again.
SKILL_SLOTS = ((3.0, 60, 12), (2.0, 40, 8), (2.5, 50, 10))
HEALING = (0.25, 20)  # each time that it heals: share of the pet's attack and flat life
SHIELD = (2.0, 100)  # life of the shield, likewise
OTHER_SLOT_NAMES = ("Skill_Pet_Strike", "Skill_Pet_Fury")


def skill_damage_rows():
    for index, pet in enumerate(PETS):
        for slot, values in enumerate(SKILL_SLOTS):
            name = (pet.skill, *OTHER_SLOT_NAMES)[slot]
            for level in range(1, SKILL_LIMIT + 1):
                row = skill_damage_row(10000 + len(SKILL_SLOTS) * index + slot, name, level, SKILL_LIMIT, values)
                if pet.heals and slot == 0:
                    restore = ";".join(f"{share * skill_growth(level):.3g},{flat * level}" for share, flat in (HEALING, SHIELD))
                    row.update(isDamage=0, isRestore=1, restorePoint=restore)
                if pet.at_once and slot == 0:
                    share, flat, _ = values
                    row["damagePointAmount"] = f"{share * skill_growth(level):.3g},{flat * level}"
                yield row
