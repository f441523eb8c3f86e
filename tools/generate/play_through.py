#!/usr/bin/env python3
"""Wins every level once, and puts the gold into what raises the power most for its price.

Two players do: one goes through the normal mode alone, the other also through the hard one, in the order of strength. Shows
how strong each is when a level's turn comes, against the power that its enemies are made for. About 0.85 at the start of a
chapter and 0.95 at its end feels right for the first one: he is a little too weak, and has something to improve. Neither has
holy items, energy stones, packs or a second weapon: these are what is left to improve in the last hard levels.

"weakest" is what the least of the steps that he could buy then adds to his power, in percent: nobody feels less than 2.

It also writes down what they have by then: ./playtest plays normal levels as the first, hard ones as the second.
"""

from dataclasses import dataclass, replace
from pathlib import Path

import gear
import heroes
import pace
import pets
import rewards

SIDE = 0.7  # gold and fragments from missions, achievements and second victories, as a share of what normal levels pay
STATS = ("life", "attack", "crit_rate", "crit_damage", "dodge_rate")
COLUMNS = ("level", *STATS, "weapon_level", "stars", "pet_level", "skills")  # that the playtester reads
PLAYERS = Path(__file__).resolve().parents[1] / "playtest" / "players.tsv"
PET_LEVELS_OF_STAR = 10
PETS_JOIN = (0, 9, 19, 29, 34)  # with the victory in these normal levels


@dataclass(frozen=True)
class Player:
    level: int = 1
    life: int = 1  # training
    attack: int = 1
    crit_rate: int = 1
    crit_damage: int = 1
    dodge_rate: int = 1
    weapon_level: int = 1
    stars: int = 1
    pet_level: int = 1
    pets: int = 0
    skills: int = 1  # level of all three
    holy: float = 0
    stones: int = 0

    def trained(self, stat):
        return getattr(self, stat)


def purchases(player):
    """What gold can buy now: (price, the player after it)."""
    if player.level < heroes.LEVEL_LIMIT:
        yield heroes.level_up_gold(player.level), replace(player, level=player.level + 1)
    for stat in STATS:
        trained = getattr(player, stat)
        if trained < min(player.level, heroes.TRAINING_LIMIT):
            yield heroes.training_gold(trained), replace(player, **{stat: trained + 1})
    if player.weapon_level < gear.WEAPON_LIMIT:
        yield gear.weapon_gold(player.weapon_level), replace(player, weapon_level=player.weapon_level + 1)


def gain(player, after):
    return pace.power(after) / pace.power(player) - 1


def weakest_step(player):
    return min((gain(player, after) for _, after in purchases(player) if after.dodge_rate == player.dodge_rate), default=0)


class Purse:
    gold = exp = pet_exp = fragments = star_dust = 0

    def win(self, index, hard):
        point = pace.hard_level_equals(index) if hard else index
        more = 1 if hard else 1 + SIDE
        self.gold += more * rewards.level_gold(point, hard)
        self.exp += rewards.level_exp(point, hard)
        self.pet_exp += rewards.level_exp(point, hard)
        goods = {item: count for item, count, _ in rewards.level_goods(index, hard)}
        self.fragments += more * goods[rewards.HERO_FRAGMENT]
        self.star_dust += goods[rewards.STAR_DUST]

    def spend(self, player):
        while player.level < heroes.LEVEL_LIMIT and self.exp >= heroes.exp_to_next(player.level):
            self.exp -= heroes.exp_to_next(player.level)
            player = replace(player, level=player.level + 1)
        pet_limit = PET_LEVELS_OF_STAR * 3  # more stars take luck
        while player.pet_level < pet_limit and self.pet_exp >= pets.exp_to_next(player.pet_level):
            self.pet_exp -= pets.exp_to_next(player.pet_level)
            player = replace(player, pet_level=player.pet_level + 1)
        star_prices = [int(price) for price in heroes.STAR_FRAGMENTS.split(";")]
        while player.stars <= len(star_prices) and self.fragments >= star_prices[player.stars - 1]:
            self.fragments -= star_prices[player.stars - 1]
            player = replace(player, stars=player.stars + 1)
        while player.skills < heroes.SKILL_LIMIT and self.star_dust >= 3 * heroes.skill_star_dust(player.skills):
            self.star_dust -= 3 * heroes.skill_star_dust(player.skills)
            player = replace(player, skills=player.skills + 1)
        while offers := [offer for offer in purchases(player) if offer[0] <= self.gold]:
            price, player = max(offers, key=lambda offer: gain(player, offer[1]) / offer[0])
            self.gold -= price
        return player


def play(turns):
    """Yields a row of what he has by each level, as the playtester reads it, and prints another."""
    player, purse = Player(), Purse()
    passed = -1  # the last normal level
    print("level     power  asked  share weakest   hero training        weapon stars pet skills  gold left")
    for _, hard, index in sorted(turns):
        asked = pace.expected(pace.power, pace.made_for(index + hard * pace.LEVELS))
        training = " ".join(f"{getattr(player, stat):2}" for stat in STATS)
        power = pace.power(player)
        print(f"{'hard' if hard else '':4} {index // pace.CHAPTER + 1}-{index % pace.CHAPTER + 1} {power:7.0f}"
              f"{asked:7.0f}{power / asked:7.2f}{100 * weakest_step(player):8.1f}{player.level:7} {training}"
              f"{player.weapon_level:7}{player.stars:6}{player.pet_level:4}{player.skills:7}{purse.gold:11.0f}")
        yield int(hard), index, passed, *(getattr(player, column) for column in COLUMNS)
        purse.win(index, hard)
        if not hard:
            passed = index
            player = replace(player, pets=sum(index >= joins for joins in PETS_JOIN))
        player = purse.spend(player)


def main():
    normal = [(index, False, index) for index in range(pace.LEVELS)]
    hard = [(pace.hard_level_equals(index), True, index) for index in range(pace.LEVELS)]
    rows = [("hard", "index", "passed", *COLUMNS), *play(normal)]
    rows += [row for row in play(normal + hard) if row[0]]
    PLAYERS.write_text("".join("\t".join(map(str, row)) + "\n" for row in rows), encoding="utf-8")


if __name__ == "__main__":
    main()
