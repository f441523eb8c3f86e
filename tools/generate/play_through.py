#!/usr/bin/env python3
"""Wins every level once, in the order of its strength, and puts the gold into what raises the power most for its price.

Shows how strong the player is when a level's turn comes, against the power that it asks for. About 0.9 at the start of a
chapter and 1 at its end feels right: he is a little too weak, and has something to improve. The player here has no holy
items, energy stones, packs or second weapon: these are what is left to improve in the last hard levels.

It also writes down what he has by then: ./playtest plays the levels with it.
"""

from dataclasses import astuple, dataclass, fields, replace
from pathlib import Path

import gear
import heroes
import pace
import pets
import rewards

SIDE_GOLD = 0.25  # from missions and second victories, as a share of what levels pay
STATS = ("life", "attack", "crit_rate", "crit_damage", "dodge_rate")
PLAYERS = Path(__file__).resolve().parents[1] / "playtest" / "players.tsv"


@dataclass(frozen=True)
class Player:
    level: int = 1
    life: int = 1  # training
    attack: int = 1
    crit_rate: int = 1
    crit_damage: int = 1
    dodge_rate: int = 1
    weapon: int = 1
    stars: int = 1
    pet: int = 1
    skills: int = 1  # level of all three

    def power(self):
        trained = (self.life + self.attack + self.crit_rate + self.crit_damage) / 4
        return pace.power(pace.Milestone(0, level=self.level, training=trained, weapon_level=self.weapon,
                                         stars=self.stars, holy=0, stones=0, pet_level=self.pet))


def purchases(player):
    """What gold can buy now: (price, the player after it)."""
    if player.level < heroes.LEVEL_LIMIT:
        yield heroes.level_up_gold(player.level), replace(player, level=player.level + 1)
    for stat in STATS:
        trained = getattr(player, stat)
        if trained < player.level:
            yield heroes.training_gold(trained), replace(player, **{stat: trained + 1})
    if player.weapon < gear.STAGES[0].limit:
        yield gear.weapon_gold(player.weapon), replace(player, weapon=player.weapon + 1)


class Purse:
    gold = exp = pet_exp = fragments = star_dust = 0

    def win(self, index, hard):
        point = pace.hard_level_equals(index) if hard else index
        self.gold += (1 + SIDE_GOLD) * rewards.level_gold(point)
        self.exp += rewards.level_exp(point)
        self.pet_exp += rewards.level_exp(point)
        goods = {item: count for item, count, _ in rewards.level_goods(index, hard)}
        self.fragments += goods[rewards.HERO_FRAGMENT]
        self.star_dust += goods[rewards.STAR_DUST]

    def spend(self, player):
        while player.level < heroes.LEVEL_LIMIT and self.exp >= heroes.exp_to_next(player.level):
            self.exp -= heroes.exp_to_next(player.level)
            player = replace(player, level=player.level + 1)
        while player.pet < 20 and self.pet_exp >= pets.exp_to_next(player.pet):  # two stars
            self.pet_exp -= pets.exp_to_next(player.pet)
            player = replace(player, pet=player.pet + 1)
        star_prices = [int(price) for price in heroes.STAR_FRAGMENTS.split(";")]
        while player.stars <= len(star_prices) and self.fragments >= star_prices[player.stars - 1]:
            self.fragments -= star_prices[player.stars - 1]
            player = replace(player, stars=player.stars + 1)
        while player.skills < heroes.SKILL_LIMIT and self.star_dust >= 3 * heroes.skill_star_dust(player.skills):
            self.star_dust -= 3 * heroes.skill_star_dust(player.skills)
            player = replace(player, skills=player.skills + 1)
        while offers := [offer for offer in purchases(player) if offer[0] <= self.gold]:
            price, player = max(offers, key=lambda offer: (offer[1].power() - player.power()) / offer[0])
            self.gold -= price
        return player


def main():
    turns = [(index, False, index) for index in range(pace.LEVELS)]
    turns += [(pace.hard_level_equals(index), True, index) for index in range(pace.LEVELS)]
    player, purse = Player(), Purse()
    rows = ["\t".join(("hard", "index", *(field.name for field in fields(Player))))]
    print("level     power  asked  share   hero training        weapon stars pet skills  gold left")
    for _, hard, index in sorted(turns):
        asked = pace.expected(pace.power, pace.made_for(index + hard * pace.LEVELS))
        training = " ".join(f"{getattr(player, stat):2}" for stat in STATS)
        print(f"{'hard' if hard else '':4} {index // pace.CHAPTER + 1}-{index % pace.CHAPTER + 1} {player.power():7.0f}"
              f"{asked:7.0f}{player.power() / asked:7.2f}{player.level:7} {training}{player.weapon:7}{player.stars:6}"
              f"{player.pet:4}{player.skills:7}{purse.gold:11.0f}")
        rows.append("\t".join(map(str, (int(hard), index, *astuple(player)))))
        purse.win(index, hard)
        player = purse.spend(player)
    PLAYERS.write_text("\n".join(rows) + "\n", encoding="utf-8")


if __name__ == "__main__":
    main()
