"""The end of a run: the hall with a beam of light for the hero, and the bench on which the reward lands."""

import random

from rigs.kit import leaf, shaded
from rigs.svg import box, path, polygon, put, stroke
from rooms.paper import lit, mix

from . import hall, hall_floor
from .canvas import BOTTOM, LAMPLIGHT, TOP, WIDTH, Canvas, band, glow, light_pool, vignette
from .threshold import darkness

HERO_X, HERO_Y = 540, 1050  # where the panel places the hero
BENCH_Y = 1262
LAMPS = ((118, 560), (962, 560))
CONFETTI = (("#ffd36e", "#e8963a"), ("#c2d873", "#74a04f"), ("#fff3dc", "#d9c8a0"), ("#ff8a6a", "#c94f3d"),
            ("#6fc0bc", "#2b8f93"))


def backdrop() -> str:
    canvas = Canvas()
    night = "#0a1820"
    roof = canvas.vertical("roof", 0, 520, ((0, night, 1), (0.2, night, 0.7), (1, night, 0)))
    layers = [
        hall.walls(canvas) + hall_floor.tiles() + hall_floor.moss() + hall.planters(),
        darkness(canvas, lit_areas=((HERO_X, HERO_Y, 620, 340), (HERO_X, 520, 500, 420),
                                    *((x, y + 80, 330, 330) for x, y in LAMPS))),
        hall.door(canvas),
        band(TOP, 520, roof),
        light_pool(canvas, HERO_X, HERO_Y, 560, 230),
        light_pool(canvas, HERO_X, 640, 380, 140),
        glow(canvas, HERO_X, 470, 460, LAMPLIGHT, 0.6),
        beam(canvas),
        *(hanging_lamp(canvas, x, y) for x, y in LAMPS),
        vignette(canvas),
        bench(canvas),
    ]
    return canvas.document("".join(layers))


def beam(canvas: Canvas) -> str:
    colour = "#ffdf9f"
    fill = canvas.vertical("beam", TOP, HERO_Y, ((0, colour, 0), (0.3, colour, 0.16), (0.55, colour, 0.18),
                                                 (1, colour, 0)))
    blur = canvas.define("filter", "beam-blur", '<feGaussianBlur stdDeviation="16"/>')
    outline = polygon([(520, TOP), (560, TOP), (960, HERO_Y), (120, HERO_Y)])
    return path(outline, fill, f'filter="{blur}" style="mix-blend-mode:screen"')


def hanging_lamp(canvas: Canvas, x: float, y: float) -> str:
    brass = shaded("#e3b970", "#8f6737")
    light = canvas.radial("lamp-glass", ((0, "#fffdf0", 1), (0.5, "#ffe2a0", 1), (1, "#ffbb5c", 1)))
    lamp = (box(-1.6, -640, 3.2, 614, 1, "#43392a") + path("M-9 -28H9L14 -20H-14Z", brass)
            + path("M-19 4L-15 26C-8 33 8 33 15 26L19 4Z", light) + box(-2, 3, 4, 25, 1, "#d9b070")
            + lit(path("M-11 -21C-22 -15 -34 -3 -35 8C-16 3 16 3 35 8C34 -3 22 -15 11 -21Z", brass), "lantern"))
    return (glow(canvas, x, y + 37, 384, LAMPLIGHT, 0.75) + put(lamp, x, y, sx=1.7)
            + glow(canvas, x, y + 27, 134, "#ffb45a", 0.85))


def bench(canvas: Canvas) -> str:
    """A plank across the screen, and boards down to the floor."""
    rng, top = random.Random(4), BENCH_Y + 90
    boards = "".join(box(x, top, 120, BOTTOM - top, 0, shaded(mix("#50382c", "#3f2c24", rng.random()), "#1a1614"))
                     + box(x - 2, top, 4, BOTTOM - top, 0, "#181210") for x in range(0, WIDTH, 120))
    shade = canvas.vertical("under-plank", top + 18, top + 108, ((0, "#040c12", 0.75), (1, "#040c12", 0)))
    plank = (lit(box(-20, BENCH_Y, WIDTH + 40, 56, 4, shaded("#8a6144", "#6a4834")), "wall")
             + lit(box(-20, BENCH_Y + 50, WIDTH + 40, 60, 4, shaded("#5d3f2e", "#3b2a22")), "wall"))
    grain = "".join(f"M{rng.randrange(WIDTH)} {BENCH_Y + rng.randrange(10, 46)}h{rng.randrange(60, 200)}"
                    for _ in range(9))
    return boards + band(top + 18, top + 108, shade) + plank + stroke(grain, "#4f3526", 2, 0.35)


def confetti() -> str:
    """Leaves that rain for the winner. They leave the middle free."""
    rng, leaves = random.Random(9), ""
    for _ in range(30):
        size = rng.uniform(18, 40)
        x = WIDTH / 2 + rng.choice((-1, 1)) * rng.uniform(150, 500)
        leaves += put(leaf(size, size * 0.34, rng.choice(CONFETTI), 0.15), x, rng.uniform(40, 560),
                      rng.uniform(0, 360), 1, rng.uniform(0.55, 1))
    return Canvas().document(leaves, top=0, bottom=600)
