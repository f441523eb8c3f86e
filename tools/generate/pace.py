"""How strong the player is expected to be, level after level.

Enemies are measured against this hero, so a change to the growth of heroes or weapons carries the enemies along.
After a change to prices or rewards run play_through.py: it shows the heroes whom the milestones below should describe.
"""

from dataclasses import dataclass
from pathlib import Path
from xml.etree import ElementTree

import gear
import heroes
import pets

LEVELS = 40  # of the normal mode; the hard mode has as many
CHAPTER = 5  # levels in a chapter


@dataclass(frozen=True)
class Star:
    """What a number of stars makes of a hero."""

    factor: float  # on all stats
    crit_rate: float  # added before the factor
    crit_damage: float


def read_stars():
    """From the game's data object, where designers set what each star adds."""
    data_object = Path(__file__).resolve().parents[2] / "content" / "Managers" / "DataManager.xml"
    percent = {}
    for star in ElementTree.parse(data_object).iter("listAllStarPropty"):
        kind = star.get("type")
        percent[kind] = percent.get(kind, 0) + float(star.get("addPropty", 0))
        yield Star(float(star.get("addNum")), percent.get("ROLE_PROPETRY03", 0) / 100,
                   percent.get("ROLE_PROPETRY04", 0) / 100)


STARS = tuple(read_stars())  # 1 to 6


@dataclass(frozen=True)
class Milestone:
    """The hero of a player who wins this level for the first time."""

    at: int  # level index of the normal mode; what lies beyond it is reached in the hard mode
    level: int
    training: int  # of each stat
    weapon_level: int
    stars: int
    holy: float  # share that holy items add to life and attack
    stones: int  # attack of all energy stones together
    pet_level: int


MILESTONES = (
    Milestone(0, level=1, training=1, weapon_level=1, stars=1, holy=0.00, stones=0, pet_level=1),
    Milestone(5, level=5, training=4, weapon_level=4, stars=2, holy=0.00, stones=0, pet_level=5),
    Milestone(10, level=8, training=7, weapon_level=8, stars=3, holy=0.00, stones=0, pet_level=9),
    Milestone(15, level=11, training=10, weapon_level=11, stars=3, holy=0.00, stones=0, pet_level=14),
    Milestone(20, level=14, training=13, weapon_level=14, stars=4, holy=0.00, stones=0, pet_level=18),
    Milestone(25, level=17, training=16, weapon_level=17, stars=4, holy=0.03, stones=10, pet_level=20),
    Milestone(30, level=20, training=19, weapon_level=20, stars=5, holy=0.03, stones=15, pet_level=22),
    Milestone(35, level=22, training=22, weapon_level=21, stars=5, holy=0.05, stones=20, pet_level=24),
    Milestone(40, level=25, training=24, weapon_level=24, stars=5, holy=0.05, stones=30, pet_level=26),
    Milestone(48, level=25, training=25, weapon_level=28, stars=6, holy=0.08, stones=60, pet_level=30),
    Milestone(58, level=25, training=25, weapon_level=30, stars=6, holy=0.20, stones=150, pet_level=45),
)

# Enemies are made for the hero who stands so many levels further on. The first levels of a chapter ask for more
# than the player brings: he is a little too weak, improves something, and has caught up at its end.
AHEAD = (2.0, 1.6, 1.2, 0.8, 1.0)
AHEAD_IN_FIRST_CHAPTER = (0.0, 0.0, 0.0, 0.0, 0.4)


def hard_level_equals(index):
    """The point of the normal mode whose hero a hard level is made for. The hard mode runs a chapter and more ahead."""
    return 8 + 1.2 * index


def made_for(enemy_level):
    """Enemy levels 0 to 39 belong to the normal levels, 40 to 79 to the hard ones."""
    index = enemy_level % LEVELS
    ahead = (AHEAD_IN_FIRST_CHAPTER if enemy_level < CHAPTER else AHEAD)[index % CHAPTER]
    return (index if enemy_level < LEVELS else hard_level_equals(index)) + ahead


def life(hero):
    own = heroes.life(hero.level) + heroes.trained_life(hero.training)
    weapon = gear.weapon_attack(gear.STAGES[0], hero.weapon_level) * gear.LIFE_FOR_ATTACK
    return STARS[hero.stars - 1].factor * own * (1 + hero.holy) + weapon + hero.stones * gear.LIFE_FOR_ATTACK


def attack(hero):
    own = heroes.attack(hero.level) + heroes.trained_attack(hero.training)
    weapon = gear.weapon_attack(gear.STAGES[0], hero.weapon_level)
    return STARS[hero.stars - 1].factor * own * (1 + hero.holy) + weapon + hero.stones


def power(hero):
    """The rating that the menus show, without the small parts."""
    first, star = heroes.HEROES[0], STARS[hero.stars - 1]
    crit_rate = star.factor * (first.crit_rate + heroes.trained_crit_rate(hero.training) + star.crit_rate)
    crit_damage = star.factor * (first.crit_damage + heroes.trained_crit_damage(hero.training) + star.crit_damage)
    pet_life, pet_attack = pets.life(hero.pet_level), pets.attack(hero.pet_level)
    total_attack, total_life = attack(hero) + pet_attack / 10, life(hero) + pet_life / 10
    return (4 * total_attack * (1 + crit_rate * (1 + crit_damage)) + 0.6 * total_life
            + (4 * pet_attack + 0.6 * pet_life) / 10)


def expected(measure, at):
    """`measure` (life, attack or power) of the hero at a point between two milestones."""
    for before, after in zip(MILESTONES, MILESTONES[1:]):
        if at <= after.at:
            share = (at - before.at) / (after.at - before.at)
            return measure(before) ** (1 - share) * measure(after) ** share
    return measure(MILESTONES[-1])
