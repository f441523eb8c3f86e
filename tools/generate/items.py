"""The item catalogue and the prices of heroes and pets.

The number of an item is fixed for ever: saves, drops and prices name goods by it.
Names and descriptions are keys of the language files.
"""

from heroes import HEROES
from pets import PETS

# Page of the bag that lists an item; items without a page never lie in the bag.
MATERIAL = "MATERIAL"
FRAGMENT = "DEBRIS"
GEM = "GEM"
NO_PAGE = ""

LAST_ITEM = 185

# (numbers, names, description, page of the bag). One description may serve a whole family.
FAMILIES = [
    ([1, 2], ["Item_Diamond", "Item_Gold"], None, NO_PAGE),
    ([3, 4], ["Item_Stamina", "Item_Level_Unlock"], None, NO_PAGE),
    ([5, 6], ["Item_Star_Dust", "Item_Hero_Crystal"], None, MATERIAL),
    ([7, 8], ["Item_Gold_Member_Pack", "Item_Silver_Member_Pack"], "Item_Pack_Des", NO_PAGE),
    ([hero.item for hero in HEROES], [hero.name for hero in HEROES], "Item_Hero_Des", NO_PAGE),
    ([13, 14, 15, 53], [f"Item_{pet}_Token" for pet in ("Brukka", "Grovath", "Kestrune", "Tessivar")],
     "Item_Pet_Token_Des", NO_PAGE),
    # Four kinds serve all pets: the last one Tormak, the first one also every pet without a kind of its own.
    ([28, 29, 30, 54], [f"Item_{pet}_Fragment" for pet in ("Brukka", "Grovath", "Kestrune", "Tormak")],
     "Item_Pet_Fragment_Des", FRAGMENT),
    ([31, 32], ["Item_Gold_Pack"] * 2, "Item_Gold_Pack_Des", NO_PAGE),
    ([33, 34], ["Item_Diamond_Pack"] * 2, "Item_Diamond_Pack_Des", NO_PAGE),
    ([35, 36, 37], ["Item_All_Heroes_Pack", "Item_Pet_Pack", "Item_Starter_Pack"], "Item_Pack_Des", NO_PAGE),
    ([38], ["Item_Full_Level"], None, NO_PAGE),
    ([43, 42, 40, 39, 41], ["Holy_Ostrel_Spark", "Holy_Tavelin_Breath", "Holy_Sundrak_Badge", "Holy_Quorlith",
                            "Holy_Zand_Halo"], "Item_Holy_Des", NO_PAGE),
    ([52], ["Item_Small_Pack"], "Item_Pack_Des", NO_PAGE),
    ([55, 56, 57, 58], ["Item_Month_Card"] * 4, "Item_Month_Card_Des", NO_PAGE),
    ([65], ["Item_Corvand_Pack"], "Item_Pack_Des", NO_PAGE),
    ([66], ["Hero_Cindral"], "Item_Hero_Des", NO_PAGE),
    ([67, 68, 69, 70, 71], ["Weapon_Fire_Force", "Weapon_Blaze_Force", "Weapon_Cindral_Force", "Weapon_Steel_Flame",
                            "Weapon_Fist_Of_Justice"], "Item_Weapon_Des", NO_PAGE),
    ([72], ["Item_Cindral_Pack"], "Item_Pack_Des", NO_PAGE),
    ([73, 74], ["Item_Tech_Stone", "Item_Crystal_Shard"], None, MATERIAL),
    ([75, 76, 77, 78, 79], ["Item_Fire_Stone", "Item_Ice_Stone", "Item_Sea_Stone", "Item_Earth_Stone",
                            "Item_Crystal_Stone"], "Item_Element_Stone_Des", MATERIAL),
    # Numbers without goods of their own. They are counted like any other, so that no reward is ever lost.
    ([80, 82, 83, 84, 85], ["Item_Curio"] * 5, "Item_Curio_Des", NO_PAGE),
    ([81], ["Item_Hero_Fragment"], None, FRAGMENT),
    (range(86, 91), [f"Stone_Attack_{grade}" for grade in range(1, 6)], "Stone_Attack_Des", GEM),
    (range(91, 96), [f"Stone_Crit_Damage_{grade}" for grade in range(1, 6)], "Stone_Crit_Damage_Des", GEM),
    (range(96, 101), [f"Stone_Crit_Rate_{grade}" for grade in range(1, 6)], "Stone_Crit_Rate_Des", GEM),
    (range(101, 106), [f"Stone_Life_{grade}" for grade in range(1, 6)], "Stone_Life_Des", GEM),
    (range(106, 111), [f"Stone_Dodge_{grade}" for grade in range(1, 6)], "Stone_Dodge_Des", GEM),
    (range(111, 116), [f"Stone_Of_{hero.short}" for hero in HEROES], "Stone_Of_Hero_Des", GEM),
    ([116, 117, 118, 119, 171, 172], ["Item_Gold_Pack"] * 6, "Item_Gold_Pack_Des", NO_PAGE),
    ([120, 121, 122, 173, 174], ["Item_Diamond_Pack"] * 5, "Item_Diamond_Pack_Des", NO_PAGE),
    ([123], ["Item_Member_Pack"], "Item_Pack_Des", NO_PAGE),
    ([124], ["Item_Membership"], None, NO_PAGE),
    ([125, 126, 127], ["Item_Fusion_Pack", "Item_Fragment_Pack", "Item_Creature_Pack"], "Item_Pack_Des", NO_PAGE),
    ([128], ["Item_Random_Fragment"], None, NO_PAGE),
    ([129, 131], ["Item_Gold_Gift", "Item_Star_Dust_Gift"], "Item_Pack_Des", NO_PAGE),
    ([130], ["Item_Tech_Gene"], None, MATERIAL),
    (range(132, 137), [hero.name for hero in HEROES], "Item_Hero_Des", NO_PAGE),
    ([137], ["Item_First_Gift"], "Item_Pack_Des", NO_PAGE),
    ([138], ["Item_Ten_Levels"], None, NO_PAGE),
    ([139, 140], ["Item_Normal_Ticket", "Item_Advanced_Ticket"], None, MATERIAL),
    ([156], ["Item_Hero_Exp"], None, NO_PAGE),
    ([157, 158, 159], ["Item_Small_Pet_Exp", "Item_Normal_Pet_Exp", "Item_High_Pet_Exp"], "Item_Pet_Exp_Des",
     MATERIAL),
    ([160], ["Item_Pet_Growth_Pack"], "Item_Pack_Des", NO_PAGE),
    ([pet.item for pet in PETS], [pet.name for pet in PETS], "Item_Pet_Des", NO_PAGE),
    (range(175, 185), [f"Item_{pet.short}_Star_Fragment" for pet in PETS], "Item_Star_Fragment_Des", FRAGMENT),
    ([185], ["Item_Activity_Point"], None, NO_PAGE),
]


def _equipment_families():
    """Weapons and skins, named where the heroes are."""
    for hero in HEROES:
        names = hero.weapon_stages + hero.bought_weapons
        yield hero.weapon_items, names, "Item_Weapon_Des", NO_PAGE
    for index, hero in enumerate(HEROES):
        first = 141 + 3 * index
        yield range(first, first + 3), (hero.name, *hero.skins[1:]), "Item_Skin_Des", NO_PAGE


def catalogue():
    """One row an item, by number."""
    rows = {}
    for numbers, names, shared_description, page in [*FAMILIES, *_equipment_families()]:
        for number, name in zip(numbers, names, strict=True):
            if number in rows:
                raise ValueError(f"item {number} stands twice in the catalogue")
            rows[number] = {
                "itemId": number,
                "name": name,
                "description": shared_description or f"{name}_Des",
                "spriteName": f"Item{number}",
                "isCopy": False,
                "tag": page,
            }
    missing = set(range(1, LAST_ITEM + 1)) - set(rows)
    if missing:
        raise ValueError(f"the catalogue lacks the items {sorted(missing)}")
    return [rows[number] for number in sorted(rows)]


def prices():
    """What a hero or a pet costs in the menus."""
    for good in HEROES + PETS:
        yield {
            "id": good.item,
            "isBuy": 1,
            "priceInCoin": 0,
            "priceInDiamond": good.price,
            "priceInFragments": "",
            "grantedWithoutPayment": good.price == 0,
        }
