"""The boiler hall: brick walls with furnaces, bunkers of coal, and a pit full of pipes round the rooms."""

import math
import random

from rigs.kit import M, shaded
from rigs.svg import box, circle, ellipse, join, path, polygon, put, rounded

from .iron import BRASS, RIM_SHADE, STUD, bed, bunker, crate, lumps, wheel
from .obstacles import DEEP, whole
from .paper import FLAT, Drawing, lit, mix, translucent
from .walls import Wall

BRICKS = ("#a3898d", "#957c83", "#b0938f", "#8a727c")  # light, like iron.py: each hall tints them
MORTAR = "#4e434c"
COAL = ("#5a5068", "#4a4258", "#665a70", "#40384e")
FLAMES = ((-0.55, 0.75, "#ffb14a"), (-0.2, 1.05, "#ffd06a"), (0.2, 0.85, "#ffb14a"), (0.52, 0.95, "#ffc45c"),
          (0, 0.62, "#fff0b4"), (-0.4, 0.5, "#fff0b4"), (0.4, 0.48, "#fff0b4"))
COPPER = ("#d08c68", "#6e4238")


def brickwork(width: float, height: float, columns: int, rows: int, seed: int = 5) -> str:
    wall, rng, text = Wall(height), random.Random(seed), ""
    long, high = width / columns, height / rows
    colours = [[rng.choice(BRICKS) for _ in range(columns)] for _ in range(rows)]
    for j in range(-1, rows + 1):
        for i in range(-1, columns + 1):
            text += path(wall.block((i + j % 2 / 2) * long + 0.012, j * high + 0.012, long - 0.024, high - 0.024),
                         colours[j % rows][i % columns])
    return path(wall.block(-1, -1, width + 2, height + 2), MORTAR) + lit(text, "tile")


def brick_wall() -> Drawing:
    """It repeats in both directions."""
    width, height = 6.667, 3.6
    return Drawing(width * 100, height * 100 * FLAT, brickwork(width, height, 13, 16), 1)


def brick_plinth() -> Drawing:
    """The foot of the wall, which stays when the wall is cut away."""
    width, height = 6.667, 1.275
    wall = Wall(height)
    ledge = path(wall.block(-1, height - 0.15, width + 2, 0.2), "#a79a9a")
    return Drawing(width * 100, height * 100 * FLAT, brickwork(width, height, 8, 4, 9) + lit(ledge, "wall"), 1)


def pipe_up() -> Drawing:
    """A copper pipe on a wall. It repeats upwards."""
    height = 360 * FLAT
    flange = box(2, height * 0.35, 36, 16, 4, shaded("#e0a078", "#7d4c3c", 0))
    pipe = box(8, -30, 24, height + 60, 0, shaded(*COPPER, 0))
    return Drawing(40, height, lit(pipe, "wall") + lit(flange, "plant"), 1)


def furnace() -> Drawing:
    """The face of a boiler, with a fire behind bars and a gauge."""
    size, height, middle, low = 3.8, 3.8, 1.9, 1.9
    wall = Wall(height)

    def disc(radius: float, fill: str) -> str:
        turns = [2 * math.pi * k / 60 for k in range(60)]
        return path(polygon([wall.at(middle + radius * math.cos(a), low + radius * math.sin(a)) for a in turns]), fill)

    def mouth(half: float, bottom: float) -> str:
        curve = [(middle - half * math.cos(math.pi * k / 30), 1.36 + half * math.sin(math.pi * k / 30))
                 for k in range(31)]
        return polygon([wall.at(*p) for p in [(middle - half, bottom), *curve, (middle + half, bottom)]])

    text = lit(disc(1.84, "#3a2f42") + disc(1.74, shaded("#8a5c54", "#4f3a48")), "wall")
    text += lit(disc(1.42, shaded("#7a5658", "#443446")), "wall")
    studs = ((middle + 1.58 * math.cos(a), low + 1.58 * math.sin(a)) for a in (2 * math.pi * k / 24 for k in range(24)))
    text += lit("".join(circle(*wall.at(*place), 5, shaded(*BRASS)) for place in studs), "moss")
    text += lit(path(mouth(1.02, 0.6), shaded(*BRASS)), "wall") + path(mouth(0.88, 0.67), "url(#hearth)")
    for x, high, colour in FLAMES:
        (left, y), (right, _), (tip, top) = (wall.at(middle + x + dx, 0.68 + dy)
                                             for dx, dy in ((-0.2, 0), (0.2, 0), (0, high)))
        text += translucent(path(f"M{join(left, y)}Q{join(left - 4, (y + top) / 2, tip, top)}"
                                 f"Q{join(right + 4, (y + top) / 2, right, y)}Z", colour), 0.85)
    bars = "".join(path(wall.block(middle + x - 0.035, 0.62, 0.07, 0.74 + math.sqrt(0.78 - x * x)), "#3a2a34")
                   for x in (-0.6, -0.3, 0, 0.3, 0.6))
    text += lit(bars + path(wall.block(middle - 0.9, 1.3, 1.8, 0.08), "#3a2a34"), "moss")
    x, y = wall.at(middle, 2.85)
    dial = circle(0, 0, 30, shaded(*BRASS)) + circle(0, 0, 24, M.ivory)
    hand = path("M-3 5L0 -19L3 5Z", "#3a2430") + circle(0, 0, 4, BRASS[0])
    return Drawing(size * 100, height * 100 * FLAT, text + lit(put(dial, x, y, sy=0.8), "moss")
                   + put(hand, x, y, 40))


def coal_bed() -> Drawing:
    rng, h = random.Random(4), 500 * FLAT
    text, count = "", 190
    for k in range(count):
        x, y, reach = rng.uniform(4, 168), h * k / count, rng.uniform(10, 18)
        points = [(reach * rng.uniform(0.8, 1.1) * math.cos(a + k), reach * 0.8 * math.sin(a + k))
                  for a in (0, 1.1, 2.2, 3.2, 4.3, 5.3)]
        lump = path(rounded(points, 2.5), "#c06a36" if k % 38 == 20 else rng.choice(COAL))
        text += "".join(put(lump, x, y + shift) for shift in (-h, 0, h))
    return bed(box(-30, -30, 260, h + 60, 0, "#2a2638") + lit(text, "moss"))


def pit(width: float = 5, depth: float = 4) -> Drawing:
    """What lies below the gangways: pipes over a far glow. It repeats in both directions."""
    w, h = width * 100, depth * 100 * FLAT
    text = box(-30, -30, w + 60, h + 60, 0, "#1d1a2a")
    for x, y, rx in ((110, 60, 120), (390, 190, 140)):
        text += translucent("".join(ellipse(x + dx, y + dy, rx, rx * 0.5, "url(#ember_glow)")
                                    for dx in (-w, 0, w) for dy in (-h, 0, h)), 0.8)
    for x, wide in ((70, 26), (330, 34)):
        text += lit(box(x, -30, wide, h + 60, 0, shaded("#6d4a50", "#34283a", 0)), "plant")
    for y, high in ((34, 22), (128, 30), (222, 16)):
        text += lit(box(-30, y, w + 60, high, 0, shaded("#80565a", "#3a2c3e")), "plant")
        text += lit("".join(box(x, y - 4, 16, high + 8, 4, shaded("#94676a", "#46344a")) for x in (190, 440)), "plant")
    return Drawing(w, h, text, 1)


# What stands in the open.

def coal_bunker() -> Drawing:
    return whole(2, 230, crate(2, "#2a2638") + lumps(120, (-78, -194, 78, -64), 15, COAL, 3, 0.05))


def coal_tub() -> Drawing:
    return whole(1, 150, crate(1, "#2a2638") + lumps(40, (-30, -114, 30, -62), 12, COAL, 8, 0.05))


def far_coal() -> Drawing:
    return bunker("#2a2638", lumps(70, (-124, -26, 124, 14), 14, COAL, 5, 0.04))


def flue() -> Drawing:
    """A bent pipe with a valve, for the top of a bed."""
    pipe = path("M-14 0V-84A34 34 0 0 1 20 -118H46V-90H24A10 10 0 0 0 14 -80V0Z", shaded(*COPPER, 0))
    flanges = "".join(box(*place, 4, "#dba57d")
                      for place in ((-20, -12, 40, 12), (42, -124, 12, 40), (-20, -62, 40, 10)))
    text = lit(pipe, "wall") + lit(flanges, "plant") + lit(put(wheel(24, 0.3, 0.72), 0, -36), "plant")
    return Drawing(130, 140, put(text, 50, 134), 1.25)


def manifold() -> Drawing:
    """Bent pipes under two valve wheels."""
    text = crate(2, shaded("#2b2f3a", "#3b404c"))
    for x in (-62, -22, 22, 62):
        text += lit(box(x - 12, -200, 24, 140, 12, shaded(*COPPER, 0)), "plant")
    for y in (-178, -88):
        text += lit(box(-84, y, 168, 20, 10, shaded(*COPPER)), "plant")
        text += lit("".join(box(x - 17, y - 3, 10, 26, 3, "#dba57d") for x in (-36, 14, 60)), "moss")
    for x, y in ((-42, -126), (42, -124)):
        text += lit(box(x - 5, y, 10, 34, 3, BRASS[1]), "moss") + lit(put(wheel(30, 0.3, 0.72), x, y), "plant")
    return whole(2, 230, text)


def standpipe() -> Drawing:
    text = crate(1, shaded("#2b2f3a", "#3b404c")) + lit(box(-14, -126, 28, 66, 8, shaded(*COPPER, 0)), "plant")
    text += lit(box(-20, -72, 40, 12, 4, "#dba57d"), "moss")
    return whole(1, 150, text + lit(put(wheel(27, 0.3, 0.72), 0, -122), "plant"))


def tank() -> Drawing:
    """A boiler that stands upright, too tall to shoot over. Its fire is low."""
    foot = box(-100, -2 * DEEP - 20, 200, 2 * DEEP + 4, 4, shaded("#b8bcb9", "#c9cdc9"))
    text = lit(box(-100, -20, 200, 20, 3, shaded(RIM_SHADE, "#6f757c")) + foot, "wall")
    text += lit(path("M-88 -188V-88A88 64 0 0 0 88 -88V-188Z", shaded("#a5706a", "#513a4a", 0)), "wall")
    for y in (-90, -164):
        text += lit(path(f"M-88 {y}A88 64 0 0 0 88 {y}v11A88 64 0 0 1 -88 {y + 11}Z", shaded(*BRASS)), "moss")
    text += "".join(circle(86 * math.sin(a), y + 62 * math.cos(a), 3.4, STUD)
                    for y in (-70, -146) for a in (-1.2, -0.8, -0.4, 0.4, 0.8, 1.2))
    text += lit(box(-30, -86, 60, 44, 8, shaded(*BRASS)), "plant") + box(-23, -80, 46, 32, 5, "url(#hearth)")
    text += lit("".join(box(x, -82, 6, 36, 2, "#3a2a34") for x in (-14, -3, 8)), "moss")
    text += lit(ellipse(0, -190, 90, 62, shaded("#b98078", "#7c5560")), "wall")
    text += lit(ellipse(0, -200, 54, 36, shaded("#c99086", "#8c606a")), "plant")
    text += lit(box(-13, -250, 26, 50, 6, shaded(*COPPER, 0)) + box(-19, -256, 38, 12, 4, "#dba57d"), "plant")
    return whole(2, 260, text)


def chimney() -> Drawing:
    """A block of brick with an iron cap, too tall to shoot over."""
    rng, text = random.Random(6), box(-100, -20, 200, 20, 3, "#6f757c")
    text = lit(text + box(-100, -2 * DEEP - 20, 200, 2 * DEEP + 4, 4, shaded("#b8bcb9", "#c9cdc9")), "wall")
    bricks = ""
    for row in range(9):
        for k in range(6):
            left = max(-88 + (k - row % 2 / 2) * 34, -88)
            right = min(-88 + (k + 1 - row % 2 / 2) * 34, 88)
            if right - left > 6:
                colour = mix(rng.choice(("#8a646a", "#7d5a63", "#946c6c")), "#3a2e3e", row * 0.045)
                bricks += box(left + 1, -166 + row * 15, right - left - 2, 13, 2, colour)
    text += box(-88, -168, 176, 138, 4, "#3d3240") + lit(bricks, "tile")
    text += lit(box(-94, -252, 188, 92, 8, shaded("#a1a7ad", "#747b85")), "wall")
    text += box(-52, -232, 104, 50, 8, "#1e1b28") + translucent(ellipse(0, -204, 44, 17, "url(#ember_glow)"), 0.9)
    text += lit("".join(box(x, -234, 8, 54, 2, "#5f6570") for x in (-34, -4, 26)), "moss")
    return whole(2, 260, text)


def heap() -> Drawing:
    """Coal on the floor of a corner."""
    text = ""
    for row in range(7):
        wide = 125 * (0.35 + 0.65 * row / 6)
        text += lumps(5 + row * 2, (-wide, -78 + row * 11, wide, -74 + row * 11), 18, COAL, row + 2, 0.05)
    return Drawing(290, 130, put(text, 145, 112))


def crumbs() -> Drawing:
    """A few lumps that somebody has dropped."""
    return Drawing(110, 60, put(lumps(9, (-38, -12, 38, 16), 9, COAL, 12), 55, 28))
