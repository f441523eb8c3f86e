#!/usr/bin/env python3
"""Writes the game's numbers and texts into content/.

Change a formula in one of the modules beside this file, run it, and commit what it wrote.
"""

from pathlib import Path
from xml.sax.saxutils import quoteattr

import enemies
import gear
import heroes
import items
import languages
import levels
import pets
import rewards
import sights

NOTICE = "<!-- Written by tools/generate/generate.py: change the formulas there, not this file. -->"

CONTENT = Path(__file__).resolve().parents[2] / "content"

# Tables that the game loads and never looks into. All others must have rows: the game wouldn't start.
NO_ROWS = ()

# Name of the file: (name of a row, its rows). Each attribute of a row is a field of the game's record.
TABLES = {
    "RolePropty_Data": ("RolePropty_Data", heroes.training_rows()),
    "Hero_Data": ("Hero_Data", heroes.hero_rows()),
    "Monster_Data": ("Monster_Data", enemies.enemy_rows()),
    "Pet_Data": ("Pet_Data", pets.pet_rows()),
    "PropertyDamage_Data": ("PropertyDamage_Data", NO_ROWS),
    "Item_Data": ("Item_Data", NO_ROWS),
    "Equip_Data": ("Equip_Data", gear.weapon_rows()),
    "Skin_Data": ("Skin_Data", heroes.skin_rows()),
    "EnergyStone_Data": ("EnergyStone_Data", gear.stone_rows()),
    "SkillDamage_Data": ("SkillDamdge", [*heroes.skill_damage_rows(), *pets.skill_damage_rows()]),
    "SkillLevelUp_Data": ("SkillLevelUp_Data", heroes.skill_price_rows()),
    "StageProduce_Data": ("StageProduce_Data", rewards.level_rows()),
    "GoldWorth": ("GoldWorth", rewards.gold_rows()),
    "Rewards_Data": ("Rewards_Data", NO_ROWS),
    "Hallow_Data": ("HallowData", gear.holy_rows()),
    "StarUpCost_Data": ("StarsUpCostData", NO_ROWS),
    "Gift_Data": ("GiftData", rewards.gift_rows()),
    "AchievementData": ("AchievementData", rewards.achievement_rows()),
    "items": ("LItem", items.catalogue()),
    "PayItems": ("LPayItem", items.prices()),
}


def attribute(value):
    if isinstance(value, bool):
        return "true" if value else "false"
    if isinstance(value, float):
        return f"{value:.6g}"
    if isinstance(value, list):
        return ",".join(map(str, value))
    return str(value)


def write_table(path, row_name, rows):
    root = f"{row_name}s"
    lines = [NOTICE, f"<{root}>"]
    for row in rows:
        fields = " ".join(f"{name}={quoteattr(attribute(value))}" for name, value in row.items())
        lines.append(f"\t<{row_name} {fields}/>")
    lines.append(f"</{root}>")
    path.write_text("\n".join(lines) + "\n", encoding="utf-8")


def write_levels():
    def render(value):
        return quoteattr(attribute(value))

    files = {"Managers/LevelManger": levels.lines(render)}
    files["Sprites/Sights"] = sights.sprites()
    files |= {f"Scenes/{name}": lines for name, lines in levels.scenes(render).items()}
    for name, lines in files.items():
        (CONTENT / f"{name}.xml").write_text("\n".join([NOTICE, *lines]) + "\n", encoding="utf-8")


def main():
    folder = CONTENT / "ConfigData"
    folder.mkdir(parents=True, exist_ok=True)
    for name, (row_name, rows) in TABLES.items():
        write_table(folder / f"{name}.xml", row_name, rows)
    write_levels()
    languages.write(CONTENT)


if __name__ == "__main__":
    main()
