"""Enemies by level, measured against the hero that pace.py expects."""

from dataclasses import dataclass

import pace
from curves import neat

GOLD = 2


@dataclass(frozen=True)
class Role:
    """A blow is an average strike of a hero's combo, a hit one of the enemy's."""

    blows_to_fall: float
    hits_to_kill: float  # 0: it never strikes
    coins: int  # at its death; the coin monster pays them for every blow
    speed: float  # a column that nothing reads: how it moves stands in its template (minRunSpeed, …)
    shield_blows: float = 0  # what the shield it plants withstands


SWARM = Role(blows_to_fall=1.5, hits_to_kill=12, coins=0, speed=4)
LIGHT = Role(blows_to_fall=3, hits_to_kill=9, coins=1, speed=4)
FIGHTER = Role(blows_to_fall=4, hits_to_kill=8.5, coins=1, speed=3)
SHOOTER = Role(blows_to_fall=3, hits_to_kill=10, coins=1, speed=2.5)
HEAVY = Role(blows_to_fall=6, hits_to_kill=6.5, coins=2, speed=2.5)
SHIELD_BEARER = Role(blows_to_fall=6, hits_to_kill=8, coins=2, speed=2.5, shield_blows=8)
CHAMPION = Role(blows_to_fall=25, hits_to_kill=7, coins=5, speed=3)
RAPTOR = Role(blows_to_fall=80, hits_to_kill=9, coins=10, speed=4)
CAPTAIN = Role(blows_to_fall=60, hits_to_kill=20, coins=10, speed=3)  # the first boss that a player meets
BOSS = Role(blows_to_fall=150, hits_to_kill=8, coins=15, speed=3)
ARM = Role(blows_to_fall=3, hits_to_kill=4.5, coins=1, speed=4)  # of the swallowing boss: it strikes for it
SECOND_FORM = Role(blows_to_fall=80, hits_to_kill=7, coins=15, speed=3)
COIN_MONSTER = Role(blows_to_fall=400, hits_to_kill=0, coins=2, speed=5)

# The first chapter forgives more: so many times the hits of troops.
FORGIVING = 1.5
BOSSES = (RAPTOR, CAPTAIN, BOSS, ARM, SECOND_FORM)

# By number of the kind
KINDS = (
    ("ChuShou", HEAVY),
    ("Tyrvane", FIGHTER),
    ("Olverast", SHIELD_BEARER),
    ("Kelbrant", RAPTOR),
    ("FlyEnemy", LIGHT),
    ("LandCloseEnemy", FIGHTER),
    ("Garrowmere", BOSS),
    ("Spider", CHAMPION),
    ("SmallSpider", SWARM),
    ("Pellgrane", SHOOTER),
    ("Holvaren", CHAMPION),
    ("Sablethorn", HEAVY),
    ("Tamberic", HEAVY),
    ("Durmoth", BOSS),
    ("Ombrekk", BOSS),
    ("Nethrax", BOSS),
    ("Quellox", BOSS),
    ("Vintrel", FIGHTER),
    ("SmallChuShou", ARM),
    ("HolvarenBoss", BOSS),
    ("LandCloseEnemyBoss", CAPTAIN),
    ("SablethornBoss", BOSS),
    ("JinBiGuai", COIN_MONSTER),
    ("SpeicalDurmoth_New", SECOND_FORM),
    ("IceDragon", BOSS),
    ("EnemyNew_01", SWARM),
    ("EnemyNew_02", HEAVY),
)

LAST_LEVEL = 2 * pace.LEVELS - 1

# What each normal level's enemies have on top of that, in life and attack: roads differ, and skills, finishers and pets
# grow beside the hero. Tried with ./playtest. A row is a chapter.
STRENGTH = (
    (0.9, 0.9, 0.9, 0.86, 1.02),
    (1.05, 0.91, 0.69, 0.93, 0.65),
    (0.94, 0.79, 0.93, 1.06, 1.2),
    (1.33, 0.82, 0.9, 0.97, 0.97),
    (0.87, 0.96, 0.96, 0.92, 0.89),
    (1.05, 1.27, 1.21, 0.93, 1.23),
    (0.9, 1.29, 0.81, 0.85, 1.04),
    (1.03, 0.81, 0.72, 1.94, 1.0),
)
# Times so much in the hard mode; less where its heroes grow slower than its levels, and in 2-1, which lends an untrained one.
HARD_STRENGTH = 1.25
LESS_HARD = {(1, 0): 0.76, (5, 4): 1.1, (7, 2): 0.75, (7, 3): 1.0, (7, 4): 0.95}


# A finisher takes twice the life of troops and a fifth of a boss's: such a hit has five digits at most.
MOST_LIFE, MOST_LIFE_OF_BOSS = 49900, 499000


def life(role, blow):
    return min(neat(role.blows_to_fall * blow, 3), MOST_LIFE_OF_BOSS if role in BOSSES else MOST_LIFE)


def strength(level):
    chapter, place = divmod(level % pace.LEVELS, pace.CHAPTER)
    more = 1 if level < pace.LEVELS else LESS_HARD.get((chapter, place), HARD_STRENGTH)
    return more * STRENGTH[chapter][place]


def enemy_rows():
    for kind, (name, role) in enumerate(KINDS):
        for level in range(LAST_LEVEL + 1):
            blow = strength(level) * pace.expected(pace.blow, pace.made_for(level))
            hero_life = strength(level) * pace.expected(pace.life, pace.made_for(level))
            hits = role.hits_to_kill * (FORGIVING if level < pace.CHAPTER and role not in BOSSES else 1)
            yield {
                "id": kind,
                "name": name,
                "level": level,
                "life": life(role, blow),
                "atk": neat(hero_life / hits, 3) if hits else 0,
                "moveSpeed": role.speed,
                "shieldValue": neat(role.shield_blows * blow, 3),
                "levelLimit": LAST_LEVEL,
                "monsterDrop": GOLD,
                "dropRate": 1,
                "dropAmount": role.coins,
            }
