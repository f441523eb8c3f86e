"""Shapes that the formulas of the tables are made of."""

from math import floor, log10


def climb(level, first, last, levels, bend=1.0):
    """From `first` at level 1 to `last` at level `levels`. A bend above 1 starts slow and ends steep."""
    return first + (last - first) * ((level - 1) / (levels - 1)) ** bend


def sum_of_steps(steps, first, growth):
    """What so many steps add in all, each `growth` times the one before."""
    return first * (growth**steps - 1) / (growth - 1)


def neat(value, digits=2):
    """A price or a stat with few digits that matter: 12345 becomes 12000."""
    if value < 1:
        return 0
    unit = 10 ** max(0, floor(log10(value)) + 1 - digits)
    return int(round(value / unit) * unit)


# A price that nobody can pay. It stands where nothing more can be bought,
# so that the marks on the menu buttons, which compare prices with purses, stay off.
OUT_OF_REACH = 999999999
