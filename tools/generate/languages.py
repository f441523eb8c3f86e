#!/usr/bin/env python3
"""Writes the three language tables from texts.tsv, the file a translator edits."""

import re
import sys
from pathlib import Path
from xml.sax.saxutils import escape

TEXTS = Path(__file__).with_name("texts.tsv")
TABLES = ("ChineseConfig", "Chinese_Traditional", "EnglishConfig")  # in column order

# Keys become element names.
KEY = re.compile(r"[^\W\d][\w.-]*")
PLACEHOLDER = re.compile(r"\{\d+\}")


def read_rows():
    """The rows of texts.tsv as (key, texts); stops with every faulty line named."""
    rows, line_of_key, faults = [], {}, []
    for number, line in enumerate(TEXTS.read_text(encoding="utf-8").splitlines(), 1):
        if not line or line.startswith("#"):
            continue
        key, *texts = line.split("\t")
        if not KEY.fullmatch(key):
            faults.append((number, f"'{key}' can't be the name of an XML element"))
        if key in line_of_key:
            faults.append((number, f"'{key}' stands in line {line_of_key[key]} already"))
        if len(texts) != len(TABLES) or not all(texts):
            faults.append((number, f"'{key}' needs {len(TABLES)} texts"))
        if len({tuple(sorted(PLACEHOLDER.findall(text))) for text in texts}) > 1:
            faults.append((number, f"'{key}' has other places to fill in one language than in another"))
        line_of_key[key] = number
        rows.append((key, [text.replace("\\n", "\n").replace("␣", " ") for text in texts]))
    if faults:
        sys.exit("\n".join(f"{TEXTS}:{number}: {fault}" for number, fault in faults))
    return rows


def write(content_dir):
    rows = read_rows()
    folder = Path(content_dir) / "LanguageConfig"
    folder.mkdir(parents=True, exist_ok=True)
    for column, table in enumerate(TABLES):
        lines = [
            '<?xml version="1.0" encoding="utf-8"?>',
            "<!-- Written by tools/generate/languages.py: edit texts.tsv beside it. -->",
            "<Languages>",
            *(f"  <{key}>{escape(texts[column], {chr(10): '&#10;'})}</{key}>" for key, texts in rows),
            "</Languages>",
        ]
        (folder / f"{table}.xml").write_text("\n".join(lines) + "\n", encoding="utf-8")


if __name__ == "__main__":
    write(Path(__file__).parents[2] / "content")
