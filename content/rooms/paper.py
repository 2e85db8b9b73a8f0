"""What all room textures share: the look of dim cut paper, and the SVG document around a drawing.

A drawing has the size at which it appears on screen: 100 units per world unit, and what lies on the floor or stands
upright is foreshortened by FLAT, as the game's camera does. So edges and shadows are equally wide everywhere.
"""

import math
import random
import re
from collections.abc import Callable
from typing import NamedTuple

from rigs import kit
from rigs.svg import number

FLAT = math.sqrt(0.5)

Stops = tuple[tuple[float, str, float], ...]

# Softer than on the rigs, which must stand out.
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
    zoom: float = 1.25  # pixels per unit, because large screens are wider than the reference of 1080


class Gradient(NamedTuple):
    """A radial or top-down gradient. Each stop is (offset from 0 to 1, colour, opacity)."""

    stops: Stops
    is_radial: bool = True


MARGIN = 24  # is rendered on all sides and cropped, so that light and shadow continue across the edges of tiles


def svg(drawing: Drawing, gradients: dict[str, Gradient]) -> str:
    width, height = drawing.width + 2 * MARGIN, drawing.height + 2 * MARGIN
    names = sorted(set(re.findall(r"url\(#([\w.-]+)\)", drawing.body)))
    texts = "".join(define(name, gradients) for name in names)
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{number(width)}" height="{number(height)}" '
            f'viewBox="{-MARGIN} {-MARGIN} {number(width)} {number(height)}">'
            f'<defs>{texts}</defs>{drawing.body}</svg>')


def define(name: str, gradients: dict[str, Gradient]) -> str:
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
    if name in gradients:
        kind, place = ("radial", "") if gradients[name].is_radial else ("linear", 'x2="0" y2="1"')
        return f'<{kind}Gradient id="{name}" {place}>{stop_elements(gradients[name].stops)}</{kind}Gradient>'
    return kit.definition(name)


def stop_elements(stops: Stops) -> str:
    return "".join(f'<stop offset="{at}" stop-color="{colour}" stop-opacity="{opacity}"/>'
                   for at, colour, opacity in stops)


def lit(shape: str, light: str) -> str:
    return f'<g filter="url(#{light})">{shape}</g>'


def translucent(shape: str, opacity: float) -> str:
    return f'<g opacity="{opacity}">{shape}</g>'


def grain(width: float, height: float) -> str:
    """Paper grain: one layer of dark noise and one of light noise."""
    return "".join(f'<rect width="{number(width)}" height="{number(height)}" filter="url(#{name})" {look}/>'
                   for name, look in (("grain", 'opacity=".1" style="mix-blend-mode:multiply"'),
                                      ("grain2", 'opacity=".05"')))


def mix(first: str, second: str, share: float) -> str:
    parts = [[int(colour[i:i + 2], 16) for i in (1, 3, 5)] for colour in (first, second)]
    return "#" + "".join(f"{round(a + (b - a) * share):02x}" for a, b in zip(*parts))


def value_noise(seed: int, across: int, along: int) -> Callable[[float, float], float]:
    """Returns smooth noise from 0 to 1 on a unit grid. It repeats after `across` and `along` units."""
    rng = random.Random(seed)
    heights = [[rng.random() for _ in range(along)] for _ in range(across)]

    def at(x: float, y: float) -> float:
        i, j = math.floor(x), math.floor(y)
        u, v = (t * t * (3 - 2 * t) for t in (x - i, y - j))
        rows = [heights[(i + k) % across] for k in (0, 1)]
        left, right = (row[j % along] * (1 - v) + row[(j + 1) % along] * v for row in rows)
        return left * (1 - u) + right * u

    return at
