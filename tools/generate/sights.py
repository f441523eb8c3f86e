"""Small pictures of the sights that levels begin with, for the level list: drawn from the sights' own parts."""

import re
import xml.etree.ElementTree as ET
from functools import cache
from math import cos, pi, radians, sin
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2] / "content"
WIDTH, HEIGHT, EARTH = 84, 52, 7  # of a picture; the road's edge hides what reaches below it
GROUND = -1.6  # where the road's edge cuts a sight off
# By chapter: sky and road
COLOURS = [
    ("#3E86C8", "#5FD38D"), ("#6A3FA6", "#C79BFF"), ("#2E8690", "#F6B566"), ("#4FA6C8", "#FAFEFF"),
    ("#4E9468", "#9CCB4A"), ("#1F4C8C", "#FF7AB8"), ("#8A3226", "#FFB13D"), ("#4A2C78", "#FFD76B"),
]
PARAMETER = re.compile(r"\{([A-Za-z]\w*)\}")
REPEATED = re.compile(r"\{([^{}]*(?:\||\.\.)[^{}]*)\}")


@cache
def template(name):
    return ET.parse(CONTENT / f"{name}.xml").getroot()


def numbers(text):
    return [float(number) for number in text.split()]


def vector(text, default):
    if not text:
        return (default,) * 3
    values = numbers(text)
    return tuple(values * 3 if len(values) == 1 else values + [0] * (3 - len(values)))


def repeat(element, given):
    """The attributes of each object or component that an element makes, and which one of how many it is."""
    filled = {key: PARAMETER.sub(lambda name: given.get(name[1], name[0]), value) for key, value in element.items()}
    outer = given.get("", (0, 1))
    count = 1
    for key, value in filled.items():
        for braces in REPEATED.findall(value):
            if "|" in braces:
                count = max(count, braces.count("|") + 1)
            elif key == "name":
                first, last = braces.split("..")
                count = max(count, int(last) - int(first) + 1)
    runs_along = count == outer[1] and count > 1 and element.tag != "object"
    for i in [outer[0]] if runs_along else range(count):
        def choose(braces):
            if "|" in braces[1]:
                return braces[1].split("|")[i]
            first, last = map(float, braces[1].split(".."))
            return f"{first + (last - first) * i / max(count - 1, 1):g}"
        yield {key: REPEATED.sub(choose, value) for key, value in filled.items()}, (i, count)


def outline(mesh):
    """Of a part as the player sees it: points to the right and up."""
    size, (_, up, right) = vector(mesh.get("size"), 1), vector(mesh.get("offset"), 0)
    high, long = size[1] / 2, size[2] / 2
    shape = mesh.get("shape", "Cube")
    if shape == "Polygon":
        points = [numbers(point) for point in mesh["points"].split(",")]
        points = [(x * size[2], y * size[1]) for x, y in points]
    elif shape in ("Ball", "Capsule"):
        points = [(long * cos(k * pi / 10), high * sin(k * pi / 10)) for k in range(20)]
    elif shape in ("Cone", "Pyramid", "Spike"):
        points = [(-long, -high), (0, high), (long, -high)]
    else:
        points = [(-long, -high), (-long, high), (long, high), (long, -high)]
    return [(x + right, y + up) for x, y in points]


def parts(element, given, place):
    """(how far in front, colour, has ink, outline) of all parts. `place` takes a point to the sight's root."""
    given = {**{key: value for params in element.findall("params") for key, value in params.items()}, **given}
    for child in element:
        if child.tag == "Mesh":
            for mesh, _ in repeat(child, given):
                size, offset = vector(mesh.get("size"), 1), vector(mesh.get("offset"), 0)
                front = place((offset[0] + size[0] / 2, 0, 0))[0]
                points = [place((0, y, x))[:0:-1] for x, y in outline(mesh)]
                yield front, mesh.get("color", "#FFFFFF"), mesh.get("ink") != "0", points
        elif child.tag == "object":
            for made, which in repeat(child, given):
                if made.get("active") == "false":
                    continue
                inner = moved(place, made)
                yield from parts(child, {**given, "": which}, inner)
                if made.get("use", "").startswith("Level/Sights/"):
                    yield from parts(template(made["use"]), {**made, "": (0, 1)}, inner)


def moved(place, made):
    at, scale = vector(made.get("at"), 0), vector(made.get("scale"), 1)
    turn = vector(made.get("rotate"), 0)
    angle = radians(turn[0])
    lies = abs(turn[2]) == 90  # plates face us

    def inner(point):
        x, y, z = (value * factor for value, factor in zip(point, scale))
        if lies:
            x, y = y, x
        y, z = y * cos(angle) - z * sin(angle), y * sin(angle) + z * cos(angle)
        return place((x + at[0], y + at[1], z + at[2]))

    return inner


def picture(name, sight, chapter):
    drawn = sorted(parts(template(sight), {}, lambda point: point), key=lambda part: part[0])
    seen = [point for part in drawn for point in part[3] if point[1] > GROUND]
    left, right = min(x for x, _ in seen), max(x for x, _ in seen)
    top = max(y for _, y in seen)
    scale = min((WIDTH - 8) / (right - left), (HEIGHT - EARTH - 5) / (top - GROUND))
    middle = (left + right) / 2
    sky, road = COLOURS[chapter]
    lines = [f'\t<sprite name="{name}" size="{WIDTH} {HEIGHT}">', f'\t\t<rect width="{WIDTH}" height="{HEIGHT}" fill="{sky}"/>']
    for _, color, has_ink, points in drawn:
        if max(y for _, y in points) <= GROUND:
            continue
        points = [(x, max(y, GROUND)) for x, y in points]
        path = "L".join(f"{WIDTH / 2 + (x - middle) * scale:.1f} {HEIGHT - EARTH - (y - GROUND) * scale:.1f}" for x, y in points)
        thinnest = min(max(side) - min(side) for side in zip(*points)) * scale
        ink = ' stroke="#14162B" stroke-width="0.8"' if has_ink and thinnest > 2 else ""
        lines.append(f'\t\t<path d="M{path}Z" fill="{color[:7]}"{ink}/>')
    lines.append(f'\t\t<rect y="{HEIGHT - EARTH}" width="{WIDTH}" height="{EARTH}" fill="{road}"/>')
    lines.append(f'\t\t<rect x="1" y="1" width="{WIDTH - 2}" height="{HEIGHT - 2}" fill="none" stroke="#14162B" stroke-width="2"/>')
    return "\n".join([*lines, "\t</sprite>"])


def sprites():
    """The lines of a file of sprites, named by level: the first sight of its road."""
    pictures = []
    for chapter in range(8):
        for level in range(5):
            name = f"{chapter + 1}-{level + 1}"
            road = (CONTENT / f"Level/Roads/{name}.xml").read_text()
            sight = re.search(r'use="(Level/Sights/(?!Parts)\w+/\w+)"', road)
            pictures.append(picture(name, sight[1], chapter))
    return ["<sprites>", *pictures, "</sprites>"]
