"""The pictures of the list of chapters: the place of each chapter, and the boss that waits at its end."""

import random
from collections.abc import Callable
from typing import NamedTuple

from rigs import boiler, bosses, elites, garden, heroes
from rigs.kit import hexagon, shaded
from rigs.rig import Rig
from rigs.svg import box, circle, ellipse, path, put, rounded, stroke
from rooms.paper import lit
from rooms.plants import broad, fern

from . import hero, home
from .canvas import Canvas, glow

WIDTH, HEIGHT, CORNER = 972, 220, 28
BRASS = shaded("#e3b970", "#8f6737")


def porch(canvas: Canvas) -> str:
    """Pots on a bench by the window, in the light of a lamp."""
    panes = "".join(box(x, -10, 8, 200, 2, "#4a6d70") for x in range(250, 990, 92)) + box(240, 62, 750, 8, 2, "#4a6d70")
    planks = box(240, 180, 750, 18, 5, home.WOOD) + "".join(box(x, 196, 26, 60, 4, "#4b3226") for x in (330, 610, 890))
    pots = "".join(put(home.pot(plant), x, 182, sx=size) for x, size, plant in
                   ((350, 0.9, fern(90, 4)), (446, 0.8, home.flower()), (548, 0.95, fern(104, 6))))
    return lit(panes, "hedge") + glow(canvas, 690, 70, 330, "#ffb45a", 0.6) + lit(planks, "wall") + pots


def dome(canvas: Canvas) -> str:
    """Palms under a glass dome."""
    ribs = "".join(stroke(f"M{x} 250Q{(x + 640) / 2 + (x - 640) * 0.22} 20 640 -30", "#4a777b", 7)
                   for x in range(240, 1041, 100))
    rings = stroke("M250 190Q640 90 1030 190M330 110Q640 40 950 110", "#4a777b", 6)
    palms = "".join(box(x - 7, y, 14, 260, 5, "#3b4a40") + put(broad(size, seed, 9, 105), x, y)
                    for x, y, size, seed in ((420, 116, 110, 4), (560, 84, 130, 7), (930, 96, 130, 9)))
    return lit(ribs + rings, "hedge") + glow(canvas, 700, 200, 300, "#ffb45a", 0.5) + palms


def boiler_hall(canvas: Canvas) -> str:
    """Copper pipes round an open fire."""
    copper, dark = shaded("#b8734e", "#5f3328"), shaded("#6d4438", "#31211f")
    pipes = "".join(box(x, -10, 30, 260, 4, dark) + box(x - 6, y, 42, 16, 4, BRASS)
                    for x, y in ((300, 60), (380, 120), (470, 40), (900, 90)))
    across = box(260, 30, 760, 26, 8, copper) + box(260, 196, 760, 22, 8, copper)
    kettle = circle(690, 130, 112, copper) + circle(690, 130, 74, "#2a1614")
    fire = circle(690, 130, 70, canvas.radial("fire", ((0, "#fff0b0", 1), (0.4, "#ffb04a", 1), (1, "#c9411f", 1))))
    bars = "".join(box(x, 58, 9, 146, 3, "#2a1a18") for x in range(640, 741, 25))
    return lit(pipes + across, "wall") + lit(kettle, "wall") + fire + bars + glow(canvas, 690, 130, 330, "#ff7a3a", 0.7)


def ferns(canvas: Canvas) -> str:
    """A corridor that the ferns have closed."""
    haze = glow(canvas, 690, 120, 330, "#8fe08a", 0.5)
    arches = "".join(stroke(f"M{640 - r} 250V110A{r} {r} 0 0 1 {640 + r} 110V250", "#3d6a58", 9) for r in (70, 130, 200))
    near = "".join(put(fern(size, seed, 9, 80), x, 250) for x, size, seed in
                   ((310, 170, 2), (960, 200, 3), (440, 150, 5), (840, 150, 6), (560, 120, 8)))
    return lit(arches, "hedge") + haze + near


def cistern(canvas: Canvas) -> str:
    """Rain falls through the vault into dark water."""
    rng = random.Random(5)
    pillars = "".join(box(x, 40, 34, 150, 4, "#35586c") + box(x - 8, 28, 50, 16, 4, "#45708a")
                      for x in (300, 440, 580, 780, 920))
    vault = "".join(stroke(f"M{x} 34A62 40 0 0 1 {x + 106} 34", "#45708a", 10) for x in (334, 474, 814))
    rain = "".join(f"M{x} {y}l-5 {rng.randrange(18, 44)}" for x, y in
                   ((rng.randrange(260, 980), rng.randrange(-10, 180)) for _ in range(70)))
    water = box(0, 184, WIDTH, 70, 0, canvas.vertical("water", 184, 240, ((0, "#3f86a4", 1), (1, "#123648", 1))))
    rings = "".join(ellipse(x, y, 34, 7, "none", 'stroke="#a6dcec" stroke-width="2" opacity=".6"')
                    for x, y in ((360, 206), (520, 224), (700, 202), (880, 220)))
    return (lit(pillars + vault, "wall") + glow(canvas, 690, 60, 280, "#9fd8f0", 0.5) + water + rings
            + stroke(rain, "#bfe6f2", 2, 0.55))


def clock(canvas: Canvas) -> str:
    """The great dial, and the morning behind it. It leaves room for the name of the chapter."""
    marks = "".join(put(box(-4, -112, 8, 22, 2, "#3a2418"), turn=30 * hour) for hour in range(12))
    hands = put(box(-5, -84, 10, 96, 4, "#3a2418"), turn=-36) + put(box(-6, -56, 12, 66, 4, "#3a2418"), turn=62)
    dial = circle(0, 0, 140, BRASS) + circle(0, 0, 122, shaded("#fbe9c4", "#d9a878"))
    cogs = "".join(cog(x, y, radius) for x, y, radius in ((400, 190, 74), (500, 60, 44), (930, 50, 66), (960, 200, 46)))
    face = put(lit(dial, "wall") + marks + hands + circle(0, 0, 11, "#3a2418"), 704, 112, sx=0.78)
    return glow(canvas, 700, 130, 400, "#ffb27a", 0.75) + lit(cogs, "wall") + face


def cog(x: float, y: float, radius: float) -> str:
    teeth = "".join(put(box(-7, -radius - 9, 14, 20, 3, "#7c5a44"), x, y, 360 / 14 * k) for k in range(14))
    return teeth + circle(x, y, radius, "#7c5a44") + path(rounded(hexagon(radius * 0.45, 0, x, y), 4), "#3a2c30")


class Chapter(NamedTuple):
    scenery: Callable[[Canvas], str]
    sky: tuple[str, str]
    boss: Callable[[], Rig]
    size: float  # of the boss
    feet: tuple[float, float] = (150, 282)  # on the picture, which is 300 units wide and high


CHAPTERS = {
    "potting_porch": Chapter(porch, ("#1c3f43", "#4f6f5c"), elites.barrow_elite, 0.55, (150, 284)),
    "palm_dome": Chapter(dome, ("#1d4650", "#3f747a"), bosses.bellows, 0.32, (160, 290)),
    "boiler_hall": Chapter(boiler_hall, ("#331f24", "#5b3430"), boiler.potbelly, 0.62),
    "fern_gallery": Chapter(ferns, ("#17392f", "#3d6f52"), garden.shearbeak, 0.55, (120, 290)),
    "rain_cistern": Chapter(cistern, ("#122c40", "#2b5a74"), garden.cloche, 0.66, (130, 282)),
    "clock_loft": Chapter(clock, ("#4b3350", "#d98a6c"), heroes.bulb, 0.56, (130, 288)),
}


def back(name: str) -> str:
    """The left side is dark, so that the chapter's name can be read on it."""
    canvas, chapter = Canvas(), CHAPTERS[name]
    top, bottom = chapter.sky
    sky = box(0, 0, WIDTH, HEIGHT, 0, canvas.vertical("sky", 0, HEIGHT, ((0, top, 1), (1, bottom, 1))))
    night = "#0d222a"
    shade = canvas.define("linearGradient", "shade", f'<stop offset=".3" stop-color="{night}" stop-opacity=".93"/>'
                          f'<stop offset=".66" stop-color="{night}" stop-opacity=".1"/>')
    outline = f"M{CORNER} 0H{WIDTH - CORNER}a{CORNER} {CORNER} 0 0 1 {CORNER} {CORNER}V{HEIGHT - CORNER}" \
              f"a{CORNER} {CORNER} 0 0 1 -{CORNER} {CORNER}H{CORNER}a{CORNER} {CORNER} 0 0 1 -{CORNER} -{CORNER}" \
              f"V{CORNER}a{CORNER} {CORNER} 0 0 1 {CORNER} -{CORNER}Z"
    picture = canvas.clipped("card", outline, sky + chapter.scenery(canvas) + box(0, 0, WIDTH, HEIGHT, 0, shade))
    return canvas.document(picture, width=WIDTH, top=0, bottom=HEIGHT)


def boss(name: str) -> str:
    canvas, chapter = Canvas(), CHAPTERS[name]
    figure = hero.posed(canvas, {}, *chapter.feet, chapter.size, hero=chapter.boss, frowns=True)
    return canvas.document(figure, width=300, top=0, bottom=300)
