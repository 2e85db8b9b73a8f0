"""What stands in the open in the glasshouse, each drawn whole as the camera sees it.

A drawing covers exactly the floor that it blocks. Its origin is the middle of the front edge, on the floor.
"""

import random

from rigs.kit import leaf, shaded, tuft
from rigs.svg import box, circle, ellipse, path, put, stroke

from . import plants
from .bounds import CLAY, RIPPLE, SOIL, STONE_SHADE, blossom, lily_pad, trough
from .doors import OLD_BRASS
from .paper import Drawing, lit, translucent

DEEP = 82  # how tall one unit of floor appears at the camera's pitch
FRONT = 44  # and the side of a tub
FRESH, BLUE, CUSHION = ("#86b068", "#4b7d50"), ("#6aa892", "#35706a"), ("#4c7645", "#7ba053")


def whole(size: int, height: float, body: str) -> Drawing:
    """Leaves a margin of 15 at the sides, for the leaves that hang over."""
    width = size * 100 + 30
    return Drawing(width, height, put(body, width / 2, height), 1.5)


def tub(size: int, filling: str) -> str:
    """A square of clay panels under a pale stone rim."""
    w, top = size * 100, size * DEEP
    rim = box(0, -top, w, top + 5, 4, shaded("#93a290", "#a9b39a")) + box(0, 2, w, 6, 2, "#71837a")
    text = trough(w, FRONT, size) + lit(rim, "wall") + box(11, 9 - top, w - 22, top - 17, 3, filling)
    return put(text, -w / 2, -FRONT)


def blossoms(places: tuple, seed: int) -> str:
    rng = random.Random(seed)
    return "".join(lit(put(blossom(rng.uniform(7, 9.5)), x, y, rng.uniform(0, 72)), "moss") for x, y in places)


def flower_bed() -> Drawing:
    text = tub(2, SOIL)
    for x, y in ((-44, -178), (42, -176), (-46, -140), (46, -136), (0, -108), (-48, -96), (48, -94)):
        text += put(plants.cushion(88, 24, x - y, ("#2f5640", "#3f6a46")), x, y)
    text += put(plants.fern(74, 4, 7, 85, FRESH), -32, -142) + put(plants.broad(66, 9, 7, 78, BLUE), 40, -136)
    text += put(plants.broad(62, 5, 7, 78, BLUE), -38, -76) + put(plants.fern(66, 6, 7, 85, FRESH), 36, -72)
    text += "".join(put(plants.cushion(wide, 16, wide, CUSHION), x, -55) for x, wide in ((-58, 66), (4, 58), (60, 62)))
    text += put(plants.ivy(34, 2, 11, 5), -24, -48)
    return whole(2, 230, text + blossoms(((-72, -72), (-4, -84), (10, -68), (72, -112), (-66, -128), (4, -132),
                                          (-8, -118), (66, -180), (70, -66)), 3))


def basin() -> Drawing:
    text = tub(2, shaded("#123a4e", "#236a80"))
    for x, y, long in ((-40, -176, 30), (36, -150, 38), (-30, -84, 34), (50, -70, 22), (-56, -112, 18)):
        text += translucent(put(path(f"M{-long} 0Q0 -6 {long} 0Q0 2 {-long} 0Z", RIPPLE), x, y), 0.8)
    pads = "".join(put(lily_pad(radius, turn), x, y, sx=1, sy=1.4)
                   for x, y, radius, turn in ((-30, -138, 34, 40), (40, -102, 26, 200), (50, -176, 18, 120)))
    petals = "".join(put(leaf(long, 8, ("#f1eed6", "#c3cdc0")), turn=turn)
                     for long, turn in ((24, -75), (24, 75), (26, -40), (26, 40), (27, 0)))
    text += lit(pads, "plant") + lit(put(petals, -28, -134), "moss")
    return whole(2, 230, text + put(plants.cushion(62, 14, 4, CUSHION), -62, -50))


def fern_tub() -> Drawing:
    text = tub(1, SOIL) + put(plants.cushion(76, 24, 3, ("#2f5640", "#3f6a46")), 0, -96)
    text += put(plants.fern(72, 12, 7, 85, FRESH), 0, -68) + put(plants.cushion(70, 15, 8, CUSHION), 0, -56)
    return whole(1, 150, text)


def flower_tub() -> Drawing:
    text = tub(1, SOIL) + put(plants.cushion(76, 24, 5, ("#2f5640", "#3f6a46")), 0, -96)
    text += put(plants.broad(58, 5, 7, 70, BLUE), 0, -72) + put(plants.cushion(74, 16, 2, CUSHION), 0, -56)
    return whole(1, 150, text + blossoms(((-26, -68), (-8, -58), (24, -72), (4, -88)), 5))


def hedge() -> Drawing:
    """A clipped block of box, too tall to shoot over."""
    rng = random.Random(7)
    text = tub(2, SOIL) + lit(box(-88, -246, 176, 192, 24, shaded("#3a6349", "#234437")), "wall")
    text += lit(box(-88, -250, 176, 138, 24, "#4f7d52"), "plant")
    for count, low, high, colours in ((60, -70, -108, ("#44704d", "#2e523f")), (120, -116, -232, FRESH)):
        leaves = "".join(put(leaf(rng.uniform(15, 21), 8, colours), rng.uniform(-76, 76), rng.uniform(low, high),
                             rng.uniform(-80, 80)) for _ in range(count))
        text += lit(leaves, "moss")
    return whole(2, 260, text + put(path(tuft(60, 12, 8, 3, 0.7, 5), CUSHION[0]), 50, -50))


def cistern() -> Drawing:
    """A riveted rain tank on a stone foot, too tall to shoot over."""
    foot = box(-100, -2 * DEEP - 20, 200, 2 * DEEP + 4, 4, shaded("#93a290", "#a9b39a"))
    text = lit(box(-100, -20, 200, 20, 3, shaded(*STONE_SHADE)) + foot, "wall")
    body = "M-88 -184V-88A88 64 0 0 0 88 -88V-184Z"
    text += lit(path(body, shaded("#6aa39a", "#2f5f63", 0)), "wall")
    for y in (-98, -150):
        text += lit(stroke(f"M-86 {y}A86 62 0 0 0 86 {y}", OLD_BRASS[0], 7), "moss")
    text += lit(ellipse(0, -186, 91, 66, shaded(*OLD_BRASS)), "wall")
    text += ellipse(0, -186, 78, 55, shaded("#0f3446", "#236a80"))
    text += translucent(path("M-48 -176Q-10 -184 28 -176Q-10 -173 -48 -176Z", RIPPLE), 0.8)
    text += lit(put(lily_pad(22, 60), 30, -200, sx=1, sy=1.4), "plant")
    text += put(plants.ivy(70, 3, 14), -58, -138) + put(plants.cushion(54, 12, 5, CUSHION), -58, -142)
    return whole(2, 260, text)


def pots() -> Drawing:
    """A stack of empty pots and a planted one, for the top of a bed."""
    def pot(x: float, y: float) -> str:
        return lit(put(path("M-24 -34H24L18 0H-18Z", shaded(*CLAY)) + box(-28, -44, 56, 13, 3, "#a87a56"), x, y),
                   "plant")

    stack = "".join(pot(-32, -4 - 15 * k) for k in (2, 1, 0))
    return Drawing(130, 110, put(stack + put(plants.broad(48, 2, 5, 50, BLUE), 30, -40) + pot(30, 0), 65, 104), 1.5)


def flowers() -> Drawing:
    """A low patch that blocks nothing."""
    text = put(plants.broad(44, 3, 7, 85, FRESH), -26, -16) + put(plants.broad(40, 8, 7, 85, FRESH), 30, -10)
    places = (-48, -28), (-22, -44), (-8, -18), (20, -34), (46, -24), (30, -8)
    return Drawing(160, 76, put(text + blossoms(places, 2), 80, 68), 1.5)
