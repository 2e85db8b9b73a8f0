"""The icons of upgrade cards: the icon of the skill, a little smaller, with a sign of the upgrade's quality."""

import re
from pathlib import Path

from makers.pictures import FILTERS, read_svg

CONTENT = Path(__file__).resolve().parents[1]
ICONS = "Slot/Skill/Icon"

# By quality: its colour, and the sign on the badge. The shapes differ too, for those who can't tell the colours apart.
SIGNS = {
    "green": ("#8fca5e", "M-7 3L0 -4L7 3"),
    "blue": ("#6fb0f2", "M-6 -1L0 -7L6 -1M-6 7L0 1L6 7"),
    "gold": ("#f7b940", "M-7 6L-8 -5L-3.5 -1L0 -7.5L3.5 -1L8 -5L7 6Z"),
}


def sources(skill: str) -> tuple[Path, Path]:
    return CONTENT / f"pictures/{ICONS}/{skill}.svg", CONTENT / FILTERS


def icon(skill: str, quality: str) -> str:
    """The skill's icon must have the view box of all card icons, "-48 -48 96 96"."""
    start, picture = re.fullmatch(r"(<svg[^>]*>)(.*)</svg>\s*", read_svg(*sources(skill)), re.S).groups()
    colour, sign = SIGNS[quality]
    return (f'{start}<g transform="translate(-4 -4) scale(0.88)">{picture}</g>'
            '<g transform="translate(28 27)" stroke-linecap="round" stroke-linejoin="round">'
            '<circle cy="1.5" r="18" fill="#07131a" opacity=".5"/>'
            f'<circle r="16" fill="{colour}" stroke="#16303a" stroke-width="2.5"/>'
            f'<path d="{sign}" fill="none" stroke="#16303a" stroke-width="3.2"/></g></svg>')
