"""Heroes: their stats by level, the five trained stats, skins and skills."""

from dataclasses import dataclass

from curves import OUT_OF_REACH, climb, neat, sum_of_steps


@dataclass(frozen=True)
class Hero:
    """What tells one hero from another. Factors multiply the common growth below."""

    short: str
    item: int
    price: int  # diamonds; 0: handed over for nothing
    life: float
    attack: float
    speed: float  # run speed, units a second
    crit_rate: float
    crit_damage: float  # share that a critical hit adds
    dodge_rate: float
    skills: tuple  # slots 0 to 2, open with 1, 2 and 3 stars
    skins: tuple  # the first is the hero's own look
    weapon_items: tuple  # items of weapon 0 at stages 1 to 3, then of weapons 1 and 2
    weapon_stages: tuple
    bought_weapons: tuple

    @property
    def name(self):
        return f"Hero_{self.short}"


HEROES = (
    Hero("Ruskel", item=9, price=0,
         life=1.00, attack=1.00, speed=7.0, crit_rate=0.20, crit_damage=0.50, dodge_rate=0.03,
         skills=("Skill_Flame_Slash", "Skill_Blazing_Charge", "Skill_Firestorm"),
         skins=("", "Skin_Ruskel_Ranger", "Skin_Ruskel_Inferno"),
         weapon_items=(16, 17, 18, 19, 20),
         weapon_stages=("Weapon_Fire_Soul", "Weapon_Blaze_Soul", "Weapon_Red_Lotus_Soul"),
         bought_weapons=("Weapon_Ice_Thunderbreaker", "Weapon_Wrath_Of_Earth")),
    Hero("Corvand", item=59, price=680,
         life=0.95, attack=1.06, speed=7.6, crit_rate=0.23, crit_damage=0.55, dodge_rate=0.06,
         skills=("Skill_Moon_Cut", "Skill_Crescent_Throw", "Skill_Silver_Rain"),
         skins=("", "Skin_Corvand_Night_Watch", "Skin_Corvand_Full_Moon"),
         weapon_items=(60, 61, 62, 63, 64),
         weapon_stages=("Weapon_Bright_Silver_Blade", "Weapon_Moonlight_Blade", "Weapon_Crescent_Blade"),
         bought_weapons=("Weapon_Blade_Of_Atlantis", "Weapon_Thousandfold_Ice")),
    Hero("Drumwell", item=10, price=680,
         life=0.92, attack=1.12, speed=7.8, crit_rate=0.23, crit_damage=0.60, dodge_rate=0.05,
         skills=("Skill_Thunder_Step", "Skill_Lightning_Fan", "Skill_Sky_Bolt"),
         skins=("", "Skin_Drumwell_Storm_Rider", "Skin_Drumwell_Aurora"),
         weapon_items=(22, 23, 24, 25, 26),
         weapon_stages=("Weapon_Light_Sword", "Weapon_Thunderlight_Sword", "Weapon_Heavens_Flash"),
         bought_weapons=("Weapon_Arc_Blade", "Weapon_Holy_Heaven")),
    Hero("Tolvane", item=11, price=1080,
         life=0.92, attack=1.20, speed=7.4, crit_rate=0.27, crit_damage=0.70, dodge_rate=0.04,
         skills=("Skill_Shadow_Thrust", "Skill_Night_Claw", "Skill_Eclipse"),
         skins=("", "Skin_Tolvane_Ashen_Cloak", "Skin_Tolvane_Void"),
         weapon_items=(44, 45, 46, 27, 47),
         weapon_stages=("Weapon_Pyrell_Light_Sword", "Weapon_Pyrell_Thunder", "Weapon_Heavens_Judgement"),
         bought_weapons=("Weapon_Dark_Demon_Sword", "Weapon_Pyrell_Holy_Sword")),
    Hero("Rennox", item=12, price=1680,
         life=1.25, attack=1.18, speed=6.8, crit_rate=0.21, crit_damage=0.60, dodge_rate=0.03,
         skills=("Skill_Golden_Fist", "Skill_Iron_Quake", "Skill_Sun_Hammer"),
         skins=("", "Skin_Rennox_Iron_Guard", "Skin_Rennox_Sun_King"),
         weapon_items=(49, 50, 51, 48, 21),
         weapon_stages=("Weapon_Golden_Fire", "Weapon_Golden_Blaze", "Weapon_Golden_Lotus"),
         bought_weapons=("Weapon_Heart_Of_Steel", "Weapon_Shining_Gold")),
)

LEVEL_LIMIT = 25
TRAINING_LIMIT = 15  # nor is a stat ever trained past the hero's level
SKILL_LIMIT = 20


# Growth common to all heroes. Whoever buys a step shall feel it: through the normal mode none of level, training or weapon
# raises his power by less than 2 %. So steps grow with him. play_through.py shows the weakest.

LEVEL_GROWTH = 1.08


def life(level):
    return 1000 * LEVEL_GROWTH ** (level - 1)


def attack(level):
    return 100 * LEVEL_GROWTH ** (level - 1)


def exp_to_next(level):
    """All heroes share one level, so this is the same for all. The first victory pays the first step, or no stat could
    be trained after it; the second step makes up for that."""
    lent = {1: 250, 2: -250}
    return neat(climb(level, 1000, 13500, LEVEL_LIMIT, bend=0.7)) - lent.get(level, 0)


def level_up_gold(level):
    return neat(10000 * level**1.1)


# Hero fragments from 1 to 2 stars, from 2 to 3 and so on, up to 6.
STAR_FRAGMENTS = "20;50;120;130;140"


# Training of the five stats: what step `t` has added in all, and what the next step costs

def trained_life(t):
    return sum_of_steps(t - 1, 80, 1.37)


def trained_attack(t):
    return sum_of_steps(t - 1, 9.5, 1.21)


def trained_crit_rate(t):
    return round(0.046 * (t - 1) ** 0.9, 3)


def trained_crit_damage(t):
    return round(0.31 * (t - 1) ** 0.8, 2)


def trained_dodge_rate(t):
    return 0.01 * (t - 1)


def training_gold(t):
    return neat(3200 * t**1.7)


def hero_rows():
    for index, hero in enumerate(HEROES):
        for level in range(1, LEVEL_LIMIT + 1):
            yield {
                "id": index,
                "name": hero.name,
                "needExp": exp_to_next(level),
                "level": level,
                "stars": 1 + level // 5,
                "baselife": round(life(level) * hero.life),
                "baseatk": round(attack(level) * hero.attack),
                "moveSpeed": hero.speed,
                "basecritRate": hero.crit_rate,
                "basecritDamage": hero.crit_damage,
                "basedodgeRate": hero.dodge_rate,
                "killRate": 0.1,
                "dodgeBonus": 15,
                "levelLimit": LEVEL_LIMIT,
                "costCoin": level_up_gold(level),
                "costDaimond": 0,
                "costCrystal": 0,
                "costTechnologyStone": STAR_FRAGMENTS,
            }


def training_rows():
    for index in range(len(HEROES)):
        for t in range(1, TRAINING_LIMIT + 1):
            yield {
                "id": index,
                "level": t,
                "life": round(trained_life(t)),
                "atk": round(trained_attack(t)),
                "critRate": trained_crit_rate(t),
                "critDamage": trained_crit_damage(t),
                "dodgeRate": trained_dodge_rate(t),
                "costCoin": training_gold(t),
                "costDaimond": 0,
            }


# Skins

SOLD_FOR_DIAMONDS, FREE, FROM_THE_LOTTERY = 1, 2, 3  # column costType

# What a skin adds, as shares of the hero's own stats, and how it is had. The own look of a hero
# comes with him; its price is that of the hero and is asked when he is bought by his skin.
SKINS = (
    {"life": 0.0, "atk": 0.0, "critRate": 0.0, "critDamage": 0.0, "dodgeRate": 0.0,
     "skillId": 0, "addSkillNum": 0.0},
    {"life": 0.08, "atk": 0.05, "critRate": 0.0, "critDamage": 0.0, "dodgeRate": 0.1,
     "skillId": 0, "addSkillNum": 0.1, "costType": SOLD_FOR_DIAMONDS, "price": 880},
    {"life": 0.1, "atk": 0.12, "critRate": 0.1, "critDamage": 0.1, "dodgeRate": 0.0,
     "skillId": 1, "addSkillNum": 0.15, "costType": FROM_THE_LOTTERY, "price": 0},
)


def skin_rows():
    for index, hero in enumerate(HEROES):
        own_look = {"costType": SOLD_FOR_DIAMONDS if hero.price else FREE, "price": hero.price}
        for skin, name in enumerate(hero.skins):
            yield {
                "id": len(SKINS) * index + skin,
                "playerId": index,
                "skinIndex": skin,
                "name": name or hero.name,
                **SKINS[skin],
                **(own_look if skin == 0 else {}),
            }


# Skills
#
# A skill strikes with up to three kinds of blow, in this order: the opening one, the ones that follow, the last.
# Each has a share of the hero's attack and a flat damage; the steps of the skill name the blow they take.
BLOWS = (0.3, 0.3, 0.4)

# Of a whole skill at level 1, by slot: share of the hero's attack, flat damage, and a column that nothing reads: the
# seconds until it is ready again stand in the hero's template (skillCd).
# Slots 0 to 2 are learnt, 3 to 5 are strikes together with the pet of that team slot, 6 is the finishing move.
SKILL_SLOTS = ((2.4, 40, 6), (3.4, 60, 9), (4.6, 90, 13), (3.0, 50, 15), (3.0, 50, 15), (3.0, 50, 15), (6.0, 100, 0))
LEARNT_SLOTS = 3
OTHER_SLOT_NAMES = ("Skill_With_Pet", "Skill_With_Pet", "Skill_With_Pet", "Skill_Finisher")
OTHER_SLOT_LIMIT = 5

# What a strike together with a healing pet gives: life at once, then a shield.
PET_HEALING = "0.5,50;1,100"
# What the golden hero's third skill gives him: life four times in three seconds, and a shield.
SUN_HEALING = "0.25,20;1.5,80"


def skill_growth(level):
    return 1 + 0.06 * (level - 1)


def skill_star_dust(level):
    return 3 + 2 * (level - 1)


def damage_text(share, flat, level):
    """Both numbers of each blow, as the fighters read them."""
    grown = skill_growth(level)
    return ";".join(f"{share * part * grown:.3g},{round(flat * part * level)}" for part in BLOWS)


def skill_damage_row(number, name, level, limit, slot_values, restore=""):
    share, flat, pause = slot_values
    return {
        "id": number,
        "name": name,
        "level": level,
        "damagePointAmount": damage_text(share, flat, level),
        "SkillCD": pause,
        "levelLimit": limit,
        "relatedProperty": 0,
        "classify": "active",
        "isRestore": int(restore != ""),
        "isDamage": 1,
        "restorePoint": restore,
        "percentDamageMultiple": 1,
        "constDamageMultiple": 1,
    }


def skill_damage_rows():
    for index, hero in enumerate(HEROES):
        for slot, values in enumerate(SKILL_SLOTS):
            learnt = slot < LEARNT_SLOTS
            name = hero.skills[slot] if learnt else OTHER_SLOT_NAMES[slot - LEARNT_SLOTS]
            limit = SKILL_LIMIT if learnt else OTHER_SLOT_LIMIT
            restore = {"Skill_With_Pet": PET_HEALING, "Skill_Sun_Hammer": SUN_HEALING}.get(name, "")
            for level in range(1, limit + 1):
                yield skill_damage_row(1000 + len(SKILL_SLOTS) * index + slot, name, level, limit, values, restore)


def skill_price_rows():
    for index, hero in enumerate(HEROES):
        for slot, name in enumerate(hero.skills):
            for level in range(1, SKILL_LIMIT + 1):
                dust = skill_star_dust(level) if level < SKILL_LIMIT else OUT_OF_REACH
                yield {
                    "id": LEARNT_SLOTS * index + slot,
                    "name": name,
                    "level": level,
                    "levelLimit": SKILL_LIMIT,
                    "costCoin": neat(1000 * level**1.2),
                    "costStarDust": dust,
                    "costDiamond": 3 * dust if level < SKILL_LIMIT else OUT_OF_REACH,
                }
