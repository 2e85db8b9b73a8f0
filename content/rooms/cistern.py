"""The rain cistern: flooded vaults in which the weights of the great clock hang. Bricks and iron are those of the
boiler hall in the colours of rain."""

import math
import random

from rigs.kit import shaded
from rigs.svg import box, circle, ellipse, join, path, polygon, put, smooth, stroke

from . import plants
from .iron import BRASS, RIM_SHADE, STUD, bed, bunker, crate
from .obstacles import DEEP, whole
from .paper import FLAT, Drawing, lit, translucent
from .walls import Wall

WATER, RIPPLE, FOAM = ("#1c5c78", "#123f5a"), "#8fd0e4", "#d5f2f6"
LEAD = ("#a9b8c4", "#4f6070")


def vault() -> Drawing:
    """An arch in the wall, out of which the rain falls."""
    wall, middle = Wall(4.4), 1.7

    def opening(half: float, bottom: float = 0) -> str:
        curve = [(middle - half * math.cos(math.pi * k / 30), 2.5 + half * math.sin(math.pi * k / 30))
                 for k in range(31)]
        return polygon([wall.at(*p) for p in [(middle - half, bottom), *curve, (middle + half, bottom)]])

    stones, edges = "", [math.pi * k / 9 for k in range(10)]
    for first, last in zip(edges, edges[1:]):
        first, last = first + 0.02, last - 0.02
        corners = [(middle - radius * math.cos(a), 2.5 + radius * math.sin(a))
                   for radius, a in ((1.68, first), (1.68, last), (1.3, last), (1.3, first))]
        stones += path(polygon([wall.at(*corner) for corner in corners]), "#7793a2")
    for y in (0, 0.5, 1, 1.5, 2):
        stones += "".join(path(wall.block(x, y + 0.02, 0.38, 0.46), "#6c8797") for x in (0.02, 3))
    text = path(opening(1.3), shaded("#0b1d2c", "#12354a")) + lit(stones, "wall")
    rng = random.Random(2)
    left, right, high = middle - 0.75, middle + 0.75, 2.55
    fall = path(polygon([wall.at(left, high), wall.at(right, high), wall.at(right + 0.12, 0), wall.at(left - 0.12, 0)]),
                shaded("#63b4cf", "#3886a6"))
    for k in range(17):
        x = left + 1.5 * (k + 0.5) / 17
        top, bottom = wall.at(x, high - rng.uniform(0, 0.9)), wall.at(x + (x - middle) * 0.16, rng.uniform(0, 1.1))
        fall += stroke(f"M{join(*top)}L{join(*bottom)}", FOAM, rng.uniform(2, 6), round(rng.uniform(0.3, 0.8), 2))
    x, y = wall.at(middle, high)
    lip = box(x - 88, y - 9, 176, 18, 5, "#8fa7b2")
    return Drawing(340, 440 * FLAT, text + translucent(fall, 0.9) + lit(lip, "plant"))


def weight() -> Drawing:
    """One of the clock's weights on its chain, as it hangs before a wall. The chain leaves at the upper edge."""
    links = "".join(ellipse(75, y, 7 if k % 2 else 11, 15, "none", f'stroke="{LEAD[0]}" stroke-width="6"')
                    for k, y in enumerate(range(8, 130, 22)))
    body = path("M18 170A57 18 0 0 1 132 170V342A57 22 0 0 1 18 342Z", shaded("#8ea3b4", "#2f4152", 0))
    bands = "".join(path(f"M18 {y}A57 20 0 0 0 132 {y}v16A57 20 0 0 1 18 {y + 16}Z", shaded(*BRASS))
                    for y in (196, 318))
    top = ellipse(75, 170, 57, 19, "#a7bac7") + box(62, 128, 26, 42, 8, shaded(*BRASS))
    moss = put(plants.cushion(84, 16, 4, ("#3f7062", "#5c9478")), 66, 176)
    return Drawing(150, 380, lit(links, "plant") + lit(body, "wall") + lit(bands, "moss") + lit(top, "plant") + moss)


def channel() -> Drawing:
    """Water behind an iron kerb."""
    rng, h = random.Random(7), 500 * FLAT
    text = box(-30, -30, 260, h + 60, 0, "#1d6480")
    for k in range(24):
        x, y, long = rng.uniform(0, 160), h * k / 24, rng.uniform(14, 40)
        ripple = path(f"M{-long:.0f} 0Q0 -6 {long:.0f} 0Q0 2 {-long:.0f} 0Z", RIPPLE)
        text += translucent("".join(put(ripple, x, y + shift) for shift in (-h, 0, h)), rng.choice((0.25, 0.4, 0.6)))
    return bed(text)


def puddle(seed: int, width: int = 260, height: int = 150) -> Drawing:
    """A shallow one on the floor, with the sky's light in it and the rings of drops."""
    rng = random.Random(seed)
    outline, across, down = [], width / 2, height / 2
    for k in range(14):
        a, reach = 2 * math.pi * k / 14, rng.uniform(0.72, 1)
        outline.append((across + (across - 12) * reach * math.cos(a), down + (down - 10) * reach * math.sin(a)))
    shape = smooth(outline)
    inner = put(path(shape, shaded("#63a9c4", "#2f7090")), width * 0.035, height * 0.04, sx=0.93)
    text = translucent(path(shape, "#0d2c40"), 0.75) + translucent(inner, 0.9)
    for x, y, reach in ((0.36, 0.42, 24), (0.62, 0.6, 17)):
        for share, opacity in ((1, 0.5), (0.5, 0.8)):
            ring = ellipse(width * x, height * y, reach * share, reach * share * FLAT, "none",
                           f'stroke="{FOAM}" stroke-width="2.4"')
            text += translucent(ring, opacity)
    gleam = path(f"M{join(width * 0.2, height * 0.3)}q{join(width * 0.2, -height * 0.14, width * 0.42, -height * 0.08)}"
                 f"q{join(-width * 0.2, 0, -width * 0.42, height * 0.08)}Z", FOAM)
    return Drawing(width, height, text + translucent(gleam, 0.6), 1)


# What stands in the open.

def trough() -> Drawing:
    text = crate(2, shaded("#1c5c78", "#2d86a6"), ("#6f8794", "#3f5566"))
    for x, y, long in ((-40, -176, 30), (36, -150, 38), (-30, -104, 34), (50, -86, 22), (-50, -130, 18), (10, -70, 30)):
        text += translucent(path(f"M{x - long} {y}q{long} -6 {2 * long} 0q{-long} 3 {-2 * long} 0Z", RIPPLE), 0.8)
    for reach, opacity in ((30, 0.5), (18, 0.7), (7, 1)):
        text += translucent(ellipse(6, -128, reach, reach * 0.72, "none", f'stroke="{FOAM}" stroke-width="3"'), opacity)
    return whole(2, 230, text + put(plants.cushion(60, 15, 3, ("#3f7062", "#5c9478")), -64, -50)
                 + put(plants.cushion(48, 12, 6, ("#3f7062", "#5c9478")), 70, -196))


def far_water() -> Drawing:
    ripples = "".join(path(f"M{x - long} {y}q{long} -5 {2 * long} 0q{-long} 3 {-2 * long} 0Z", RIPPLE)
                      for x, y, long in ((-84, -12, 26), (-20, 4, 34), (60, -8, 30), (96, 8, 18)))
    moss = put(plants.cushion(60, 14, 3, ("#3f7062", "#5c9478")), -104, 26)
    return bunker(shaded("#1c5c78", "#2d86a6"), translucent(ripples, 0.7) + moss)


def barrel() -> Drawing:
    """Brim-full, on a square foot."""
    foot = box(-50, -DEEP - 12, 100, DEEP, 5, shaded("#aebcc4", "#c2ced2")) + box(-50, -14, 100, 14, 3, "#6d7f8a")
    staves = path("M-38 -92Q-48 -58 -38 -34A38 27 0 0 0 38 -34Q48 -58 38 -92Z", shaded("#7a9aa2", "#3a5765", 0))
    text = lit(foot, "wall") + lit(staves, "wall")
    for y in (-78, -46):
        text += lit(path(f"M-43 {y}A43 28 0 0 0 43 {y}v8A43 28 0 0 1 -43 {y + 8}Z", shaded(*BRASS)), "moss")
    text += lit(ellipse(0, -94, 40, 28, "#b9c7cc"), "moss") + ellipse(0, -94, 32, 21, shaded("#1c5c78", "#3590b0"))
    text += translucent(ellipse(-2, -95, 17, 10, "none", f'stroke="{FOAM}" stroke-width="2.5"'), 0.8)
    return whole(1, 150, text)


def fallen_weight() -> Drawing:
    """A weight that has come down, too tall to shoot over."""
    foot = box(-100, -2 * DEEP - 20, 200, 2 * DEEP + 4, 4, shaded("#aebcc4", "#c2ced2"))
    text = lit(box(-100, -20, 200, 20, 3, shaded(RIM_SHADE, "#5d6f7b")) + foot, "wall")
    text += lit(path("M-88 -186V-86A88 64 0 0 0 88 -86V-186Z", shaded("#9db2c2", "#35495c", 0)), "wall")
    for y in (-176, -96):
        text += lit(path(f"M-88 {y}A88 64 0 0 0 88 {y}v14A88 64 0 0 1 -88 {y + 14}Z", shaded(*BRASS)), "moss")
    text += "".join(circle(86 * math.sin(a), -118 + 62 * math.cos(a), 3.6, STUD)
                    for a in (-1.2, -0.7, -0.25, 0.25, 0.7, 1.2))
    text += lit(ellipse(0, -188, 90, 62, shaded("#aebfcb", "#7f95a6")), "wall")
    text += lit(ellipse(0, -204, 30, 20, "none", f'stroke="{BRASS[0]}" stroke-width="13"'), "plant")
    chain = "".join(put(ellipse(0, 0, 13, 8, "none", f'stroke="{LEAD[0]}" stroke-width="6"'), x, y, turn)
                    for x, y, turn in ((24, -202, 20), (42, -192, 50), (50, -176, 70), (60, -160, 30)))
    moss = put(plants.cushion(70, 14, 4, ("#3f7062", "#5c9478")), -48, -150)
    return whole(2, 260, text + lit(chain, "moss") + moss)
