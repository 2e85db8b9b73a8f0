"""The clock loft: iron floors above the clouds, glass walls with the dawn behind them, and the great clock."""

import math
import random

from rigs.kit import shaded
from rigs.svg import box, circle, ellipse, join, path, polygon, put, smooth, stroke

from .iron import KERB, PLATES, RIM_SHADE, SEAM, STUD, bed, bunker, cog, cog_outline, corners, crate, hole, studs
from .obstacles import DEEP, whole
from .paper import FLAT, Drawing, lit, mix, translucent
from .paving import DEPTH, EDGE, any_of, lane_of
from .walls import Wall

GOLD, BRONZE, STEEL = ("#f0cf8c", "#a87c46"), ("#c98f5c", "#6c4636"), ("#c3cbd6", "#78849a")


def window() -> Drawing:
    """Slim frames, open to the sky. It repeats in both directions."""
    width, height = 3.333, 3.6
    wall = Wall(height)
    thin = "".join(path(wall.block(x - 0.035, -1, 0.07, height + 2), "#5c5563") for x in (width / 3, width * 2 / 3))
    thin += path(wall.block(-1, height * 0.5 - 0.035, width + 2, 0.07), "#5c5563")
    strong = "".join(path(wall.block(x - 0.1, -1, 0.2, height + 2), "#8a7b84") for x in (0, width))
    strong += "".join(path(wall.block(-1, y - 0.12, width + 2, 0.24), "#8a7b84") for y in (0, height))
    return Drawing(width * 100, height * 100 * FLAT, lit(thin, "moss") + lit(strong, "moss"), 1)


def plinth() -> Drawing:
    """Iron plates under a ledge, which stay when the window is cut away."""
    width, height = 3.333, 1.275
    wall = Wall(height)
    half = width / 2
    sheets = "".join(path(wall.block(k * half + 0.02, 0.02, half - 0.04, height - 0.2), PLATES[k]) for k in (0, 1))
    rivets = "".join(circle(*wall.at(x + dx, y), 4, STUD)
                     for x in (0, half) for dx in (0.14, 0.83, half - 0.14) for y in (0.16, 0.92))
    ledge = path(wall.block(-1, height - 0.15, width + 2, 0.2), KERB[2])
    return Drawing(width * 100, height * 100 * FLAT, path(wall.block(-1, -1, width + 2, height + 2), SEAM)
                   + lit(sheets, "tile") + rivets + lit(ledge, "wall"), 1)


def dial(radius: float = 4.4) -> Drawing:
    """The great clock's face from behind, with the light of the sky in it. Its middle is that of the texture."""
    r = radius * 100
    text = circle(0, 0, r, shaded(*BRONZE)) + circle(0, 0, r * 0.94, shaded(*GOLD))
    face = circle(0, 0, r * 0.9, "url(#dawn_glass)")
    marks = ""
    for k in range(60):
        size = (r * 0.075, r * 0.012) if k % 5 else (r * 0.17, r * 0.035)
        marks += put(box(-size[1] / 2, -r * 0.86, size[1], size[0], 1, "#4a3444"), turn=6 * k)
    ribs = "".join(put(box(-r * 0.008, -r * 0.66, r * 0.016, r * 0.56, 0, "#8b6352"), turn=30 * k) for k in range(12))
    ribs += path(hole(r * 0.67) + hole(r * 0.645), "#8b6352", 'fill-rule="evenodd"')
    hands = put(path(polygon([(-r * 0.035, r * 0.14), (-r * 0.05, -r * 0.34), (0, -r * 0.5), (r * 0.05, -r * 0.34),
                              (r * 0.035, r * 0.14)]), "#3b2a3a"), turn=-152)
    hands += put(path(polygon([(-r * 0.025, r * 0.18), (-r * 0.032, -r * 0.6), (0, -r * 0.78), (r * 0.032, -r * 0.6),
                               (r * 0.025, r * 0.18)]), "#3b2a3a"), turn=-28)
    hub = path(cog(r * 0.14, 12, 5), shaded(*GOLD), 'fill-rule="evenodd"')
    body = lit(text, "wall") + face + ribs + marks + lit(hands, "wall") + lit(hub, "wall")
    return Drawing(2 * r + 20, (2 * r + 20) * FLAT, put(body, r + 10, (r + 10) * FLAT, sx=1, sy=FLAT), 0.9)


def big_cog() -> Drawing:
    """A wheel of the clockwork, as it hangs before a wall."""
    wheel = path(cog(136, 20, 6), shaded(*BRONZE), 'fill-rule="evenodd"')
    rim = path(hole(104) + hole(96), GOLD[0], 'fill-rule="evenodd"')
    text = lit(wheel, "wall") + translucent(rim, 0.7) + lit(circle(0, 0, 18, shaded(*GOLD)), "plant")
    return Drawing(290, 290 * FLAT, put(text, 145, 145 * FLAT, sx=1, sy=FLAT), 1)


def track() -> Drawing:
    """Long plates with a minute track of brass along both edges."""
    rows = 5
    ground = lane_of(rows, 2.25, any_of(PLATES), 0, KERB)
    marks, rivets = "", []
    for j in range(rows):
        for i in range(2):
            rivets += corners(EDGE + i * 2.25, j * DEPTH / rows, 2.25, DEPTH / rows, 0.12)
    for k in range(30):
        long = 26 if k % 5 == 0 else 14
        for x, turn in ((EDGE + 0.34, 1), (5 - EDGE - 0.34, -1)):
            left, y = ground.at(x, (k + 0.5) * DEPTH / 30)
            marks += box(min(left, left + turn * long), y - 2.5, long, 5, 1, "#b39a6c")
    return ground.drawing(SEAM, marks + studs(ground, rivets, 3.4))


def clouds(width: float = 5, depth: float = 4) -> Drawing:
    """Far below, and pink where the sun reaches them. It repeats in both directions."""
    w, h, rng = width * 100, depth * 100 * FLAT, random.Random(11)
    text = box(-30, -30, w + 60, h + 60, 0, "#5d6b94")
    for count, size, colour, opacity in ((10, 84, "#7d83ab", 0.85), (10, 66, "#a893b3", 0.8), (9, 46, "#d8a9ae", 0.75)):
        layer = ""
        for k in range(count):
            x, y = w * ((k * 0.618 + rng.uniform(0, 0.05)) % 1), h * (k + 0.5) / count
            puffs = "".join(ellipse(dx * size, dy * size, size * reach, size * reach * 0.5, colour)
                            for dx, dy, reach in ((-0.8, 0.06, 0.5), (0, -0.08, 0.75), (0.8, 0.05, 0.55)))
            layer += "".join(put(puffs, x + dx, y + dy) for dx in (-w, 0, w) for dy in (-h, 0, h))
        text += translucent(lit(layer, "hedge"), opacity)
    return Drawing(w, h, text, 0.8)


def clockwork() -> Drawing:
    """Wheels behind an iron kerb."""
    h, text = 500 * FLAT, ""
    for x, y, radius, teeth, colours in ((36, 60, 74, 14, BRONZE), (120, 118, 52, 12, STEEL), (46, 186, 66, 14, GOLD),
                                         (128, 250, 58, 12, BRONZE), (40, 312, 56, 12, STEEL)):
        wheel = path(cog(radius, teeth, 5), shaded(*colours), 'fill-rule="evenodd"')
        wheel = put(wheel + circle(0, 0, radius * 0.16, GOLD[0]), turn=y)
        text += lit("".join(put(wheel, x, y + shift, sx=1, sy=0.82) for shift in (-h, 0, h)), "plant")
    return bed(box(-30, -30, 260, h + 60, 0, "#2c2836") + text)


def dawn() -> Drawing:
    """The sky, as wide as the screen; its lower edge is the middle of it. The sun comes up at the right."""
    text = box(0, 0, 1080, 960, 0, "url(#dawn_sky)") + ellipse(800, 620, 640, 420, "url(#sun_haze)")
    text += circle(800, 600, 62, "#fff0c9")
    rng = random.Random(6)
    for y, colour, opacity in ((180, "#8f86ad", 0.5), (300, "#b58fa8", 0.55), (420, "#dca29a", 0.6),
                               (520, "#f0b894", 0.65), (640, "#f6c69a", 0.6)):
        for _ in range(3):
            x, long, high = rng.uniform(0, 1080), rng.uniform(130, 260), rng.uniform(9, 18)
            points = [(x - long, y), (x - long * 0.3, y - high), (x + long * 0.4, y - high * 0.7), (x + long, y + 3),
                      (x + long * 0.2, y + high * 0.6)]
            text += translucent(path(smooth(points), colour), opacity)
    return Drawing(1080, 960, text, 0.7)


# What stands in the open.

def wheels(text: str, places: tuple, depth: int = 9) -> str:
    """Adds cogs that lie flat: x, y, radius, teeth, colours."""
    for x, y, radius, teeth, colours in places:
        edge = put(path(cog_outline(radius, teeth, flat=0.74), mix(colours[1], "#2a2230", 0.4)), x, y + depth)
        top = path(cog(radius, teeth, 5, 0.74), shaded(*colours), 'fill-rule="evenodd"') + ellipse(0, 0, radius * 0.16,
                                                                                              radius * 0.12, GOLD[0])
        text += lit(edge + put(top, x, y), "plant")
    return text


def cog_box() -> Drawing:
    return whole(2, 230, wheels(crate(2, "#2b2834"), ((-34, -158, 46, 12, STEEL), (42, -150, 42, 12, BRONZE),
                                                      (-40, -94, 44, 12, GOLD), (36, -90, 50, 14, STEEL),
                                                      (-2, -122, 38, 10, BRONZE))))


def spring_box() -> Drawing:
    """Coiled mainsprings."""
    text = crate(2, "#2b2834")
    for x, y, size, colours in ((-42, -156, 40, STEEL), (44, -152, 42, GOLD), (-40, -92, 42, GOLD),
                                (42, -90, 42, STEEL)):
        turns = ((size * k / 60, k / 4.4) for k in range(8, 61))
        coil = "M" + "L".join(join(reach * math.cos(a), reach * 0.74 * math.sin(a)) for reach, a in turns)
        drum = ellipse(0, 4, size + 4, size * 0.74 + 4, mix(colours[1], "#2a2230", 0.5))
        text += lit(put(drum + stroke(coil, colours[0], 5), x, y), "plant")
    return whole(2, 230, text)


def far_cogs() -> Drawing:
    return bunker("#2b2834", wheels("", ((-96, -12, 34, 10, STEEL), (-30, -6, 40, 12, GOLD), (44, -12, 36, 10, BRONZE),
                                         (104, -4, 32, 10, GOLD)), 7))


def small_cog() -> Drawing:
    return whole(1, 150, wheels(crate(1, "#2b2834"), ((0, -86, 36, 10, GOLD), (0, -100, 23, 8, STEEL)), 12))


def hand_bell() -> Drawing:
    text = crate(1, "#2b2834")
    bell = "M-34 -66C-24 -76 -24 -112 -16 -122Q0 -132 16 -122C24 -112 24 -76 34 -66Q0 -52 -34 -66Z"
    trim = path("M-27 -78Q0 -66 27 -78l4 8Q0 -58 -31 -70Z", BRONZE[0]) + box(-5, -140, 10, 16, 4, BRONZE[0])
    return whole(1, 150, text + lit(path(bell, shaded(*GOLD, 0)), "wall") + lit(trim, "moss"))


def foot() -> str:
    plate = box(-100, -2 * DEEP - 20, 200, 2 * DEEP + 4, 4, shaded("#c8c0bf", "#d8d1cc"))
    return lit(box(-100, -20, 200, 20, 3, shaded(RIM_SHADE, "#75707a")) + plate, "wall")


def great_bell() -> Drawing:
    """It has struck its last hour. Too tall to shoot over."""
    text = foot() + lit(path("M-86 -66C-66 -92 -62 -150 -52 -190Q0 -236 52 -190C62 -150 66 -92 86 -66Q0 -16 -86 -66Z",
                             shaded("#e0b677", "#7a5238", 0)), "wall")
    for y, reach in ((-84, 76), (-170, 56)):
        band = f"M{-reach} {y}Q0 {y + 44} {reach} {y}l3 10Q0 {y + 56} {-reach - 3} {y + 10}Z"
        text += lit(path(band, GOLD[0]), "moss")
    text += lit(ellipse(0, -222, 18, 16, "none", f'stroke="{BRONZE[0]}" stroke-width="12"'), "plant")
    return whole(2, 260, text)


def gear_tower() -> Drawing:
    """Wheels on one shaft, too tall to shoot over."""
    text = foot()
    for y, radius, teeth, colours in ((-96, 84, 18, BRONZE), (-132, 68, 16, STEEL), (-168, 80, 18, GOLD),
                                      (-206, 50, 12, BRONZE)):
        text = wheels(text, ((0, y, radius, teeth, colours),), 24)
    return whole(2, 260, text + lit(box(-9, -246, 18, 44, 6, shaded(*GOLD, 0)) + circle(0, -246, 12, GOLD[0]), "plant"))
