"""What rooms are cut from: dim paper with soft edges, seen at a slant.

A drawing is as large as it is seen: 100 units for each unit of the world, and what lies on the floor or stands
upright is flattened by FLAT, as the game's camera flattens it. So edges and shadows are equally wide everywhere.
"""

import math
import random
import re
from collections.abc import Callable
from typing import NamedTuple

from rigs import kit
from rigs.svg import number

FLAT = math.sqrt(0.5)

# Softer than on the puppets, which must stand out.
LIGHTS = {
    "tile": kit.cut_paper(1.2, 0.5, 1.33, lamp=0.16, moon=0.34, shade=0.3),
    "moss": kit.cut_paper(1.2, 0.45, 2, lamp=0.22, moon=0.4, shade=0.25),
    "plant": kit.cut_paper(1.5, 0.5, 2.67, lamp=0.45, moon=0.5, shade=0.25),
    "wall": kit.cut_paper(1.5, 0.55, 3.33, lamp=0.5, moon=0.35, shade=0.3),
    "hedge": kit.cut_paper(1.2, 0.5, -2.5, lamp=0, moon=0.16, shade=0.12),
    "lantern": kit.cut_paper(1.5, 0, 0.67, lamp=0.9, moon=0.25, shade=0.1),
}


class Drawing(NamedTuple):
    width: float
    height: float
    body: str
    zoom: float = 1.25  # pixels for each unit: large screens show more than the goal of 1080


class Fade(NamedTuple):
    """A light or a shadow that ends softly: (place from 0 to 1, colour, opacity). Round, or else from above."""

    stops: tuple[tuple[float, str, float], ...]
    is_round: bool = True


MARGIN = 24  # is drawn on all sides and cut off: light and shadow go on over the edges of what repeats


def svg(drawing: Drawing, fades: dict[str, Fade]) -> str:
    width, height = drawing.width + 2 * MARGIN, drawing.height + 2 * MARGIN
    names = sorted(set(re.findall(r"url\(#([\w.-]+)\)", drawing.body)))
    texts = "".join(define(name, fades) for name in names)
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{number(width)}" height="{number(height)}" '
            f'viewBox="{-MARGIN} {-MARGIN} {number(width)} {number(height)}">'
            f'<defs>{texts}</defs>{drawing.body}</svg>')


def define(name: str, fades: dict[str, Fade]) -> str:
    if name in LIGHTS:
        return (f'<filter id="{name}" x="-.1" y="-.2" width="1.2" height="1.4" '
                f'color-interpolation-filters="sRGB">{LIGHTS[name]}</filter>')
    if name.startswith("blur"):
        return (f'<filter id="{name}" x="-.3" y="-.3" width="1.6" height="1.6">'
                f'<feGaussianBlur stdDeviation="{name[4:]}"/></filter>')
    if name.startswith("grain"):
        grey, seed = (0.5, 4) if name == "grain" else (1, 9)
        return (f'<filter id="{name}" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB">'
                f'<feTurbulence type="fractalNoise" baseFrequency=".55 .42" numOctaves="3" seed="{seed}" '
                f'stitchTiles="stitch"/><feColorMatrix type="matrix" values="0 0 0 0 {grey} 0 0 0 0 {grey} '
                f'0 0 0 0 {grey} 1.6 0 0 0 -.62"/></filter>')
    if name in fades:
        stops = "".join(f'<stop offset="{at}" stop-color="{colour}" stop-opacity="{opacity}"/>'
                        for at, colour, opacity in fades[name].stops)
        kind, place = ("radial", "") if fades[name].is_round else ("linear", 'x2="0" y2="1"')
        return f'<{kind}Gradient id="{name}" {place}>{stops}</{kind}Gradient>'
    return kit.definition(name)


def lit(shape: str, light: str) -> str:
    return f'<g filter="url(#{light})">{shape}</g>'


def faint(shape: str, opacity: float) -> str:
    return f'<g opacity="{opacity}">{shape}</g>'


def grain(width: float, height: float) -> str:
    """The tooth of the paper, dark and light."""
    return "".join(f'<rect width="{number(width)}" height="{number(height)}" filter="url(#{name})" {look}/>'
                   for name, look in (("grain", 'opacity=".1" style="mix-blend-mode:multiply"'),
                                      ("grain2", 'opacity=".05"')))


def mix(first: str, second: str, share: float) -> str:
    parts = [[int(colour[i:i + 2], 16) for i in (1, 3, 5)] for colour in (first, second)]
    return "#" + "".join(f"{round(a + (b - a) * share):02x}" for a, b in zip(*parts))


def hills(seed: int, across: int, along: int) -> Callable[[float, float], float]:
    """Smooth random heights from 0 to 1, a hill for each unit. They repeat after `across` and `along` units."""
    dice = random.Random(seed)
    heights = [[dice.random() for _ in range(along)] for _ in range(across)]

    def at(x: float, y: float) -> float:
        i, j = math.floor(x), math.floor(y)
        u, v = (t * t * (3 - 2 * t) for t in (x - i, y - j))
        rows = [heights[(i + k) % across] for k in (0, 1)]
        left, right = (row[j % along] * (1 - v) + row[(j + 1) % along] * v for row in rows)
        return left * (1 - u) + right * u

    return at
