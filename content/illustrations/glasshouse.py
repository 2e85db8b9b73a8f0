"""The backdrop of the loading screen: the glasshouse from outside at night, with a wind-up key on its roof."""

import random

from rigs.kit import M, key_bow, shaded, tuft
from rigs.svg import box, circle, join, number, path, polygon, put, stroke
from rooms.paper import lit, mix, translucent
from rooms.plants import broad, fern
from rooms.props import moon

from .canvas import BOTTOM, HEIGHT, LAMPLIGHT, MOON, TOP, WIDTH, Canvas, band, dust, glow, light_pool, vignette

CENTRE, GROUND = 540, 1336  # the middle of the house's base
IRON = "#2c5058"
BRASS = shaded("#f0cd86", "#b98a45")


def backdrop() -> str:
    canvas, rng = Canvas(), random.Random(6)
    layers = [sky(canvas, rng), trees(rng), lawn(canvas), glow(canvas, CENTRE, GROUND - 260, 620, LAMPLIGHT, 0.62),
              side_wing(canvas, -1), side_wing(canvas, 1), dome(canvas), roof_key(), entrance(canvas), bushes(rng),
              vignette(canvas), dust(canvas)]
    return canvas.document("".join(layers))


def sky(canvas: Canvas, rng: random.Random) -> str:
    night = canvas.vertical("sky", 0, 1300, ((0, "#0b1a26", 1), (0.5, "#17394a", 1), (1, "#3f747a", 1)))
    stars = "".join(circle(rng.uniform(0, WIDTH), rng.uniform(0, 760), rng.choice([1.2, 1.8, 2.6]), "#d3eef0",
                           f'opacity="{number(rng.uniform(0.25, 0.8))}"') for _ in range(70))
    haze = circle(884, 560, 420, "url(#moon_haze)")
    return band(TOP, BOTTOM, night) + stars + haze + put(moon(MOON), 884, 560, sx=1.75)


def trees(rng: random.Random) -> str:
    """Three rows of treetops, the nearest last."""
    text = ""
    for row, (colour, height, base) in enumerate((("#346672", 380, 1290), ("#265260", 280, 1310),
                                                  ("#1b4150", 190, 1330))):
        crowns = ""
        for k in range(10):
            crown = tuft(rng.uniform(210, 300), height * rng.uniform(0.42, 0.8), 9, k + row * 20, 0.1, 5)
            crowns += put(path(crown, colour), -40 + k * 128 + rng.uniform(-30, 30), base - height * 0.34)
        text += lit(crowns + box(-20, base - height * 0.36, WIDTH + 40, height, 0, colour), "hedge")
    return text


def lawn(canvas: Canvas) -> str:
    """The grass, and the stepping stones that lead to the door."""
    grass = canvas.vertical("lawn", 1326, HEIGHT, ((0, "#21464a", 1), (0.4, "#16333a", 1), (1, "#0b1c24", 1)))
    text = band(1326, BOTTOM, grass) + light_pool(canvas, CENTRE, GROUND + 40, 560, 190)
    for k in range(6):
        top, half = GROUND + 8 + 13 * k + 5.5 * k * k, 86 + 26 * k + 5 * k * k
        text += lit(box(CENTRE - half, top, 2 * half, 10 + 9 * k, 5 + 3 * k, mix("#a08a62", "#2a4448", k / 6.5)),
                    "moss")
    return text


def side_wing(canvas: Canvas, side: int) -> str:
    """The low wing on the left (-1) or the right (1), with plants against its light."""
    def outline(inner: float, outer: float, sill: float, ridge: float, eaves: float) -> str:
        corners = (inner, sill), (inner, ridge), (outer, eaves), (outer, sill)
        return polygon([(CENTRE + side * x, GROUND - y) for x, y in corners])

    frame = lit(path(outline(220, 452, 0, 330, 236), IRON), "wall")
    glass = path(outline(232, 440, 20, 312, 228), shaded("#f0b055", "#b5652c"))
    plants = (put(broad(190, 40 + side, 6, 60, ("#7a5a30", "#54462c")), CENTRE + side * 330, GROUND)
              + put(fern(130, 50 + side, colours=("#6b5a34", "#4a4630")), CENTRE + side * 410, GROUND))
    bars = "".join(box(CENTRE + side * x - 4, GROUND - height, 8, height, 0, IRON)
                   for x, height in ((296, 291.2), (372, 260.4)))
    bars += box(CENTRE + side * 336 - 116, GROUND - 150, 232, 7, 0, IRON)
    inside = canvas.clipped(f"wing{side}", outline(232, 440, 0, 312, 228), translucent(plants, 0.8))
    return frame + glass + inside + bars


def arch(half: float, height: float) -> str:
    """An outline that rises `height` from the ground and closes in a half circle."""
    left, right, top = CENTRE - half, CENTRE + half, GROUND - height
    return f"M{join(left, GROUND)}V{join(top)}A{join(half, half)} 0 0 1 {join(right, top)}V{GROUND}Z"


def dome(canvas: Canvas) -> str:
    """The hall in the middle: lit glass, plants against the light, and iron ribs."""
    light = canvas.radial("glass", ((0, "#fff0bc", 1), (0.4, "#fbc768", 1), (1, "#c9772f", 1)),
                          'cx=".5" cy=".75" r=".8"')
    ferns = ("#77683a", "#4f4c32")
    plants = (put(fern(210, 3, colours=ferns), CENTRE - 150, GROUND)
              + put(fern(230, 4, colours=ferns), CENTRE + 150, GROUND)
              + put(broad(300, 5, 5, 34, ("#8a763e", "#5d5634")), CENTRE - 40, GROUND))
    eaves, apex = GROUND - 330, GROUND - 566
    ribs = f"M{join(CENTRE, GROUND - 200)}V{apex}"
    for x in (-158, -79, 79, 158):
        bend = CENTRE + x * 0.96, eaves - 170 * (1 - abs(x) / 320)
        ribs += f"M{join(CENTRE + x, GROUND)}V{eaves}Q{join(*bend, CENTRE, apex)}"
    rails = box(CENTRE - 240, eaves - 6, 480, 12, 0, IRON) + box(CENTRE - 240, GROUND - 170, 480, 7, 0, IRON)
    return (lit(path(arch(250, 330), IRON), "wall") + path(arch(236, 330), light)
            + canvas.clipped("indoors", arch(236, 330), translucent(plants, 0.8)) + stroke(ribs, IRON, 8) + rails)


def roof_key() -> str:
    shaft = box(-9, 20, 18, 80, 5, shaded("#b98a45", "#7a5630"))
    key = shaft + key_bow(46).replace(M.brass, shaded("#f0cd86", "#b98a45", 80)) + circle(0, 0, 17, BRASS)
    return put(lit(key, "wall") + lit(box(-40, 70, 80, 26, 6, BRASS), "wall"), CENTRE, GROUND - 660)


def entrance(canvas: Canvas) -> str:
    """The lit door, the plinth and the doorstep."""
    door = lit(path(arch(84, 124), IRON), "wall") + path(arch(70, 124), "url(#door_lit)")
    plinth = box(CENTRE - 480, GROUND - 18, 960, 26, 5, "#3f6468") + box(CENTRE - 92, GROUND - 6, 184, 22, 4, "#7d8a70")
    return door + glow(canvas, CENTRE, GROUND - 90, 190, "#ffc46a", 0.8) + lit(plinth, "wall")


def bushes(rng: random.Random) -> str:
    return lit("".join(put(path(tuft(rng.uniform(150, 230), 52, 9, seed, 0.12, 5), "#2c5a4c"), x,
                           GROUND + rng.uniform(16, 26))
                       for seed, x in enumerate((60, 170, 300, 790, 900, 1020))), "plant")
