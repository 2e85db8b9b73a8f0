"""The fern gallery: the glasshouse after forty years without a gardener. Ferns stand where the pond was, and what
blocks the way is made of old wood."""

import math
import random

from rigs.kit import M, leaf, shaded
from rigs.svg import box, circle, ellipse, path, put, stroke

from . import plants
from .ground import GROUT, Ground
from .obstacles import tub, whole
from .paper import FLAT, Drawing, lit, mix, translucent
from .paving import DEPTH, EDGE, any_of, lane_of

FRESH, DEEP_GREEN = ("#8fc069", "#447d4e"), ("#3f7350", "#1f4a3c")
WOOD, PALE_WOOD = ("#8a6c4c", "#553f36"), ("#b9b58e", "#8b8a6c")
MOSSY = ("#4c7645", "#7ba053")


def turf(side: float = 1.25) -> Drawing:
    """Flagstones that the moss has nearly covered. It repeats in both directions."""
    columns, rows = 2, 4
    ground, rng = Ground(columns * side, rows * side), random.Random(3)
    stones = any_of(("#2f4f49", "#2b4a46", "#34564c", "#294641"))
    for i in range(-1, columns + 1):
        for j in range(-1, rows + 1):
            ground.slab(i * side, j * side, side, side, stones(i % columns, j % rows))
    for k in range(columns):
        for step in range(70):
            along = step * rows * side / 70
            ground.grow(rng, k * side, along, 0.34 + 0.2 * math.sin(along * 2.5 + k * 2))
    for k in range(rows):
        for step in range(36):
            across = step * columns * side / 36
            ground.grow(rng, across, k * side, 0.3 + 0.22 * math.sin(across * 5 + k * 2))
    return ground.drawing()


def duckboards() -> Drawing:
    """A lane of boards with moss in their joints."""
    rows = 15
    ground = lane_of(rows, 4.5, any_of(("#5c6147", "#555b44", "#646a4b", "#4f563f")), 0,
                     ("#4a5a43", "#445440", "#516248"))
    rng, nails = random.Random(9), ""
    for row in range(rows):
        for x in (EDGE + 0.3, 5 - EDGE - 0.3):
            nails += ellipse(*ground.at(x, (row + 0.5) * DEPTH / rows), 3.4, 2.6, "#2b3a35")
        for k in range(40):
            x = EDGE + k * 4.5 / 40
            ground.grow(rng, x, row * DEPTH / rows, 0.02 + 0.3 * abs(x / 2.5 - 1) ** 2 - 0.1 * math.sin(x * 3 + row))
    return ground.drawing(GROUT, nails)


def boardwalk(width: float = 2.3, depth: float = 2) -> Drawing:
    """A piece of a hallway, for either direction."""
    ground, rng = Ground(width, depth), random.Random(2)
    for j in range(-1, 5):
        ground.slab(0, j * depth / 4, width, depth / 4, ("#5c6147", "#555b44", "#646a4b", "#4f563f")[j % 4])
        for k in range(16):
            ground.grow(rng, k * width / 16, j * depth / 4, 0.06 + 0.1 * math.sin(k * 1.7 + j))
    return ground.drawing()


def rosette(length: float, seed: int, colours: tuple[str, str]) -> str:
    """A fern from above."""
    rng, text = random.Random(seed), ""
    for k in range(9):
        long, shade = length * rng.uniform(0.8, 1.1), 0.35 * rng.random()
        dimmed = mix(colours[0], "#16332c", shade), mix(colours[1], "#16332c", shade)
        text += put(plants.frond(long, long * 0.22, dimmed, 0.25, 9), turn=k * 40 + rng.uniform(-9, 9))
    return text


def fern_sea(width: float = 5, depth: float = 4) -> Drawing:
    """What the rooms rise from. It repeats in both directions."""
    w, h, rng = width * 100, depth * 100 * FLAT, random.Random(5)
    text = box(-30, -30, w + 60, h + 60, 0, "#173a30")
    for count, size, colours in ((9, 84, ("#2c5b43", "#1d4536")), (9, 74, ("#47805a", "#2a5a44"))):
        layer = ""
        for k in range(count):
            x, y = w * ((k * 0.382 + rng.uniform(0, 0.06)) % 1), h * (k + 0.5) / count
            crown = put(rosette(size, k + count, colours), sx=1, sy=0.78)
            layer += "".join(put(crown, x + dx, y + dy) for dx in (-w, 0, w) for dy in (-h, 0, h)
                             if -100 < x + dx < w + 100 and -90 < y + dy < h + 90)
        text += lit(layer, "moss")
    return Drawing(w, h, text, 1)


def fence(has_drop: bool, length: float = 2, height: float = 0.95, drop: float = 1.3) -> Drawing:
    """One bay of a wooden fence on a wall of logs, half overgrown. It repeats from side to side."""
    w, floor, below = length * 100, height * 100 * FLAT, drop * 100 * FLAT
    trunks = "".join(box(-30, floor + 2 + k * 24, w + 60, 22, 9, shaded("#6b6b4d", "#3b4a3a")) for k in range(4))
    logs = box(-30, floor, w + 60, below + 30, 0, "#23382f") + lit(trunks, "tile")
    rails = box(-30, 18, w + 60, 10, 4, shaded(*PALE_WOOD)) + box(-30, 42, w + 60, 9, 4, shaded(*PALE_WOOD))
    pales = "".join(path(f"M{x - 7} {floor}V16L{x} 6L{x + 7} 16V{floor}Z", shaded("#a7a481", "#706f55"))
                    for x in (w * 0.25, w * 0.5, w * 0.75))
    post = box(-9, 3, 18, floor, 4, shaded(*PALE_WOOD))
    text = logs + lit(pales, "plant") + lit(rails, "plant") + "".join(put(lit(post, "wall"), x) for x in (0, w))
    text += put(plants.cushion(80, 12, 5, MOSSY), w * 0.62, floor + 2)
    text += put(plants.cushion(50, 9, 2, MOSSY), w * 0.2, 20)
    if has_drop:
        text += put(plants.fern(54, 3, 7, 85, DEEP_GREEN), w * 0.3, floor + below + 4)
        text += put(plants.fern(46, 8, 7, 85, DEEP_GREEN), w * 0.82, floor + below + 8)
    return Drawing(w, floor + below if has_drop else 103 * FLAT, text)


def tall_fern(seed: int, colours: tuple[str, str] = FRESH) -> Drawing:
    return plants.standing(330, 230, 18, plants.fern(214, seed, 9, 82, colours))


# What stands in the open.

def stump() -> Drawing:
    """A sawn trunk with rings, in a frame of logs."""
    text = tub(2, "#1d3a30")
    for x, y in ((-60, -176), (58, -180), (-64, -110), (66, -108)):
        text += put(plants.cushion(70, 20, x - y, ("#2f5640", "#3f6a46")), x, y)
    trunk = path("M-64 -138C-66 -100 -76 -78 -84 -66Q0 -40 84 -66C76 -78 66 -100 64 -138Z", shaded(*WOOD, 0))
    text += lit(trunk, "wall") + lit(ellipse(0, -140, 66, 47, "#c4a878"), "wall")
    for reach in (52, 39, 26, 13):
        text += translucent(ellipse(2, -140, reach, reach * 0.71, "none", 'stroke="#8a6c4c" stroke-width="3"'), 0.8)
    text += put(plants.fern(58, 3, 7, 85, FRESH), -66, -58) + put(plants.cushion(70, 16, 8, MOSSY), 56, -58)
    return whole(2, 230, text + put(plants.fern(46, 8, 6, 80, FRESH), 62, -60))


def fern_mound() -> Drawing:
    text = tub(2, "#1d3a30")
    for x, y, size, seed in ((-44, -150, 92, 3), (44, -146, 96, 8), (0, -118, 92, 5), (-52, -72, 82, 6),
                             (50, -70, 84, 12)):
        text += put(plants.fern(size, seed, 8, 88, FRESH if seed != 5 else ("#aad07a", "#5a9355")), x, y)
    return whole(2, 230, text + put(plants.cushion(70, 15, 8, MOSSY), 0, -54))


def bell_jar() -> Drawing:
    """A seedling that somebody still looks after."""
    text = tub(1, "#1d3a30") + lit(ellipse(0, -72, 34, 15, shaded(*WOOD)), "moss")
    text += "".join(put(leaf(long, 13, ("#c8e58a", "#7db45c")), 0, -74, turn) for long, turn in ((38, -26), (44, 22)))
    glass = path("M-34 -74V-104C-34 -134 34 -134 34 -104V-74A34 14 0 0 1 -34 -74Z", "#b9ead8")
    text += translucent(glass, 0.34) + stroke("M-34 -74V-104C-34 -134 34 -134 34 -104V-74", "#d9f4e6", 3.5, 0.8)
    text += stroke("M-22 -82V-104Q-20 -116 -10 -119", "#ffffff", 5, 0.75) + lit(circle(0, -132, 7, M.brass), "moss")
    return whole(1, 150, text)


def tree_fern() -> Drawing:
    """Too tall to shoot over."""
    text = tub(2, "#1d3a30")
    for x, y in ((-60, -170), (58, -172), (-62, -80), (62, -80)):
        text += put(plants.cushion(78, 22, x - y, ("#2f5640", "#3f6a46")), x, y)
    trunk = path("M-26 -62C-20 -110 -20 -150 -24 -186H24C20 -150 20 -110 26 -62Q0 -50 -26 -62Z", shaded(*WOOD, 0))
    scars = "".join(stroke(f"M-20 {y}Q0 {y + 9} 20 {y}", "#3d3029", 4, 0.6) for y in range(-174, -66, 18))
    text += lit(trunk, "wall") + scars
    crown = "".join(put(plants.frond(108, 24, (mix(FRESH[0], FRESH[1], k % 3 * 0.25), FRESH[1]), 0.75), 0, -186, turn,
                        sx=1 if turn >= 0 else -1, sy=1)
                    for k, turn in enumerate((64, -64, 40, -40, 84, -84, 16, -16)))
    return whole(2, 260, text + lit(crown, "plant") + put(plants.cushion(80, 16, 4, MOSSY), 0, -54))


def toadstools() -> Drawing:
    """They glow, and block nothing."""
    text = ""
    for x, y, size in ((-34, -8, 0.8), (30, -14, 0.7), (0, 0, 1.1)):
        cap = path("M-30 -34C-30 -64 30 -64 30 -34Q0 -24 -30 -34Z", shaded("#d9f7a8", "#7fbf6e"))
        dots = "".join(ellipse(dx, dy, 4.5, 3.2, "#f6ffdf") for dx, dy in ((-13, -44), (4, -51), (15, -41)))
        text += put(lit(box(-7, -36, 14, 36, 5, "#d5dfb6") + cap, "plant") + dots, x, y, sx=size)
    return Drawing(130, 80, put(text, 65, 74), 1.5)


def overgrowth() -> Drawing:
    """Fronds that hang over the wall's glass from above. It repeats from side to side."""
    width, text = 500, ""
    for k in range(10):
        long, x = (150, 110, 190, 130, 170, 118, 150, 124, 182, 132)[k], k * 50 + 20
        frond = put(plants.frond(long, long * 0.2, (mix("#4f8a58", "#24513f", k % 3 * 0.3), "#24513f"), 0.3), x, -14,
                    180 + (k % 3 - 1) * 8, sx=1 if k % 2 else -1, sy=1)
        text += "".join(put(frond, shift) for shift in (-width, 0, width))
    return Drawing(width, 210, lit(text, "plant"), 1)
