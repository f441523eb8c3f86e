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
    life: int  # steps that life is trained,
    training: int  # and each other stat
    weapon_level: int
    stars: int
    pet_level: int
    pets: int  # that he owns
    holy: float = 0  # share that holy items add to life and attack
    stones: int = 0  # attack of all energy stones together

    def trained(self, stat):
        return self.life if stat == "life" else self.training


# From chapter 3 to the end of the normal mode each chapter asks for 1.4 to 1.5 times the power of the last.
MILESTONES = (
    Milestone(0, level=1, life=1, training=1, weapon_level=1, stars=1, pet_level=1, pets=0),
    Milestone(5, level=3, life=3, training=3, weapon_level=3, stars=2, pet_level=5, pets=1),
    Milestone(10, level=6, life=4, training=4, weapon_level=4, stars=3, pet_level=9, pets=2),
    Milestone(20, level=11, life=7, training=6, weapon_level=7, stars=4, pet_level=16, pets=3),
    Milestone(30, level=18, life=11, training=8, weapon_level=9, stars=4, pet_level=21, pets=4),
    Milestone(40, level=24, life=13, training=10, weapon_level=10, stars=5, pet_level=28, pets=5),
    Milestone(46, level=25, life=14, training=12, weapon_level=12, stars=6, pet_level=33, pets=5, holy=0.05, stones=50),
)

# Enemies are made for the hero who stands so many levels further on. The first levels of a chapter ask for more
# than the player brings: he is a little too weak, improves something, and has caught up at its end.
AHEAD = (2.0, 1.6, 1.2, 0.8, 1.0)
AHEAD_IN_FIRST_CHAPTER = (0.0, 0.0, 0.0, 0.0, 0.4)


def hard_level_equals(index):
    """The point of the normal mode whose hero a hard level is made for. The hard mode begins two chapters ahead."""
    return 10 + 0.9 * index


def made_for(enemy_level):
    """Enemy levels 0 to 39 belong to the normal levels, 40 to 79 to the hard ones."""
    index = enemy_level % LEVELS
    ahead = (AHEAD_IN_FIRST_CHAPTER if enemy_level < CHAPTER else AHEAD)[index % CHAPTER]
    return (index if enemy_level < LEVELS else hard_level_equals(index)) + ahead


def life(hero):
    own = heroes.life(hero.level) + heroes.trained_life(hero.trained("life"))
    weapon = gear.weapon_attack(gear.STAGES[0], hero.weapon_level) * gear.LIFE_FOR_ATTACK
    return STARS[hero.stars - 1].factor * own * (1 + hero.holy) + weapon + hero.stones * gear.LIFE_FOR_ATTACK


def attack(hero):
    own = heroes.attack(hero.level) + heroes.trained_attack(hero.trained("attack"))
    weapon = gear.weapon_attack(gear.STAGES[0], hero.weapon_level)
    return STARS[hero.stars - 1].factor * own * (1 + hero.holy) + weapon + hero.stones


def crits(hero):
    """Rate and damage of the hero himself."""
    first, star = heroes.HEROES[0], STARS[hero.stars - 1]
    return (first.crit_rate + heroes.trained_crit_rate(hero.trained("crit_rate")) + star.crit_rate,
            first.crit_damage + heroes.trained_crit_damage(hero.trained("crit_damage")) + star.crit_damage)


def blow(hero):
    """What one strike of his combo takes on average."""
    rate, damage = crits(hero)
    return attack(hero) * (1 + rate * damage)


def power(hero):
    """The rating that the menus show, without the small parts."""
    factor = STARS[hero.stars - 1].factor
    rate, damage = (factor * crit for crit in crits(hero))
    own = pets.PETS[:hero.pets]
    pet_life = sum(pets.life(hero.pet_level) * pet.life for pet in own)
    pet_attack = sum(pets.attack(hero.pet_level) * pet.attack for pet in own)
    total_attack, total_life = attack(hero) + pet_attack / 10, life(hero) + pet_life / 10
    return 4 * total_attack * (1 + rate * (1 + damage)) + 0.6 * total_life + (4 * pet_attack + 0.6 * pet_life) / 10


def expected(measure, at):
    """`measure` (life, attack or power) of the hero at a point between two milestones."""
    for before, after in zip(MILESTONES, MILESTONES[1:]):
        if at <= after.at:
            share = (at - before.at) / (after.at - before.at)
            return measure(before) ** (1 - share) * measure(after) ** share
    return measure(MILESTONES[-1])
