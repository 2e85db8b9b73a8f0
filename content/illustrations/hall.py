"""The walls, the door and the planters of the glasshouse's hall, in the perspective of camera.py."""

import math
import random

from rigs.kit import hexagon, shaded, tuft
from rigs.svg import Point, box, circle, ellipse, path, polygon, put, rounded
from rooms.paper import lit, mix
from rooms.plants import broad, fern
from rooms.props import SOIL, TRIM, moon
from rooms.walls import FRAME, THIN_FRAME, door_leaf

from .camera import FAR_WALL, disc, face, floor_rect, front_rect, project, scale_at, side_rect
from .canvas import MOON, TOP, Canvas, band

PLINTH = 0.9  # its height
MOON_X, MOON_Y = 187, 252  # on the canvas


def walls(canvas: Canvas) -> str:
    rng = random.Random(8)
    dark = "#08141b"
    shade = canvas.vertical("roof-shade", 0, 250, ((0, dark, 0.72), (0.6, dark, 0.42), (1, dark, 0)))
    return "".join([sky(canvas), hedges(rng), window_frames(), plinth(rng), band(0, 400, shade), roof_arch()])


def morning_walls(canvas: Canvas) -> str:
    """The same walls when the sun has risen in the moon's place."""
    rng = random.Random(8)
    green = (("#a9c79a", 165, 424), ("#7fae84", 118, 428), ("#5d9273", 78, 430))
    gable = canvas.clipped("gable", "M-110 700V560A650 637 0 0 1 1190 560V700Z", whole_frames())
    return "".join([morning_sky(canvas), hedges(rng, green), gable, plinth(rng), roof_arch()])


def sky(canvas: Canvas) -> str:
    night = canvas.vertical("sky", 0, 440, ((0, "#12262f", 1), (0.45, "#21464f", 1), (1, "#3f747a", 1)))
    return band(0, 600, night) + put(ellipse(0, 0, 330, 260, "url(#moon_haze)") + moon(MOON), MOON_X, MOON_Y)


def morning_sky(canvas: Canvas) -> str:
    dawn = canvas.vertical("dawn", TOP, 440, ((0, "#2c5f78", 1), (0.5, "#4f8898", 1), (0.76, "#c9bd9e", 1),
                                              (1, "#ffdca4", 1)))
    sun = put(ellipse(0, 0, 360, 320, "url(#sun_haze)") + circle(0, 0, 56, "#fff6da"), MOON_X, MOON_Y)
    return band(TOP, 600, dawn) + sun


ROWS = (("#39707a", 165, 424), ("#2a5a64", 118, 428), ("#1f4751", 78, 430))  # colour, height and foot of each hedge


def hedges(rng: random.Random, rows: tuple[tuple[str, float, float], ...] = ROWS) -> str:
    """Three rows outside the glass, the nearest last. They are lower where they would hide the moon."""
    text = ""
    for row, (colour, tallest, base) in enumerate(rows):
        shapes = ""
        for k in range(13):
            x = -30 + k * 94 + rng.uniform(-24, 24) + row * 30
            height = tallest * rng.uniform(0.75, 1.15) * (0.62 if abs(x - MOON_X) < 110 else 1)
            crown = path(tuft(rng.uniform(120, 170), height * 0.55, 9, k + row * 20, 0.1, 5), colour)
            shapes += put(crown + box(-5, -6, 10, 200, 3, colour), x, base - height * 0.5)
        text += lit(shapes, "hedge")
    return text


def window_frames() -> str:
    """The iron bars of the far wall, on both sides of the door."""
    bars = ""
    for k in range(-11, 12):
        x = k * 0.5 + 0.25
        half, colour = (0.0765, FRAME) if k % 3 == 0 else (0.036, THIN_FRAME)
        if abs(x) > 1.3:
            bars += path(front_rect(x - half, x + half, PLINTH, 5.2), colour)
    for y, half, colour in ((1.9, 0.04, THIN_FRAME), (2.95, 0.07, FRAME), (4, 0.04, THIN_FRAME)):
        bars += path(front_rect(-6, -1.3, y - half, y + half) + front_rect(1.3, 6, y - half, y + half), colour)
    return lit(bars, "moss")


def whole_frames() -> str:
    """The bars up to the roof, which the night hides."""
    bars = ""
    for k in range(-14, 15):
        x = k * 0.5 + 0.25
        half, colour = (0.0765, FRAME) if k % 3 == 0 else (0.036, THIN_FRAME)
        bars += path(front_rect(x - half, x + half, PLINTH if abs(x) > 1.3 else 2.5, 9), colour)
    for k, y in enumerate((1.9, 2.95, 4, 5.05, 6.1, 7.15)):
        half, colour = (0.07, FRAME) if k % 2 else (0.04, THIN_FRAME)
        bars += path(front_rect(-7, 7, y - half, y + half), colour)
    return lit(bars, "moss")


def plinth(rng: random.Random) -> str:
    """Three courses of stone under a ledge."""
    stones = ""
    for row, (bottom, top) in enumerate(((0, 0.32), (0.32, 0.62), (0.62, PLINTH))):
        x = -6 + row % 2 * 0.4
        while x < 6:
            width = rng.uniform(0.7, 0.95)
            stones += path(front_rect(x + 0.015, x + width - 0.015, bottom + 0.012, top - 0.012),
                           mix("#3c5f62", "#2c4b53", rng.random()))
            x += width
    return (path(front_rect(-6, 6, 0, PLINTH + 0.02), "#172d35") + lit(stones, "tile")
            + lit(path(front_rect(-6, 6, PLINTH, PLINTH + 0.12), "#54787a"), "wall"))


def roof_arch() -> str:
    """Two iron ribs with struts between them, drawn directly on the canvas."""
    def at(angle: float, radius: float, shift: float = 0) -> Point:
        return 540 - radius * math.cos(angle) + shift, 560 - radius * 0.98 * math.sin(angle)

    steps = [math.pi * k / 40 for k in range(41)]
    ribs = [[at(a, inner) for a in steps] + [at(a, outer) for a in reversed(steps)]
            for inner, outer in ((640, 662), (700, 712))]
    struts = [[at(a, 655, -4), at(a, 655, 4), at(a + 0.03, 706, 4), at(a + 0.03, 706, -4)]
              for a in (math.pi * k / 44 for k in range(1, 44))]
    return lit("".join(path(polygon(corners), "#4a777b") for corners in ribs + struts), "wall")


def door(canvas: Canvas, is_open: bool = False) -> str:
    """The lit door in the far wall, with its step. When open, it shows the garden."""
    def on_wall(x: float, y: float) -> Point:
        return project(x, y, FAR_WALL)

    def arch(half: float) -> str:
        curve = [(-half * math.cos(math.pi * k / 40), 1.55 + half * math.sin(math.pi * k / 40)) for k in range(41)]
        return polygon([on_wall(*point) for point in [(-half, 0), *curve, (half, 0)]])

    brass = shaded("#d9b06a", "#8f6737")
    halo = canvas.radial("door-halo", ((0, "#ffc873", 0.5), (0.45, "#ffb257", 0.2), (1, "#ff9d3d", 0)))
    frame = lit(path(arch(1.28), "#3b5f60"), "wall") + lit(path(arch(1.12), brass), "wall")
    leaves = "".join(path(door_leaf(on_wall, side), shaded("#4a4a3c", "#2e3d3a"), 'fill-rule="evenodd"')
                     for side in (-1, 1))
    if is_open:
        leaves = canvas.clipped("doorway", arch(1), garden(*on_wall(0, 0)))
    x, y = on_wall(0, 1)
    nut = path(rounded([(x + dx, y + dy * 0.8) for dx, dy in hexagon(17)], 3), brass)
    step = face((-1.35, 0, FAR_WALL - 0.45), (1.35, 0, FAR_WALL - 0.45), (1.28, 0, FAR_WALL), (-1.28, 0, FAR_WALL))
    return (ellipse(*on_wall(0, 1.35), 330, 260, halo) + frame + path(arch(1), "url(#door_lit)")
            + (leaves if is_open else lit(leaves, "lantern") + lit(nut, "wall") + ellipse(x, y, 7, 5.6, "#3a2a1c"))
            + lit(path(step, "#6f7f6b"), "wall"))


def garden(x: float, y: float) -> str:
    """What lies behind the open door, whose threshold is at (x, y): a path that winds through a meadow."""
    bushes = "".join(put(path(tuft(width, 44, 7, seed, 0.12, 5), colour), dx, -92) for dx, width, seed, colour in
                     ((-78, 90, 1, "#9cc39a"), (64, 110, 2, "#9cc39a"), (-30, 70, 3, "#86b588"), (110, 80, 4, "#86b588")))
    meadow = ellipse(0, 20, 190, 108, shaded("#b5d886", "#7aab60"))
    way = path("M-52 4C-40 -30 46 -36 14 -62C4 -72 -10 -76 -4 -87H6C8 -78 24 -74 34 -62C70 -34 22 -28 52 4Z", "#fbe8c0")
    return put(box(-130, -260, 260, 280, 0, shaded("#ffe9bd", "#fff4d6")) + bushes + lit(meadow, "plant") + way, x, y)


def planters() -> str:
    """One planter on each side of the door and one along each side wall, with their plants."""
    text = ""
    for side, seed in ((-1, 1), (1, 2)):
        text += planter(*sorted((side * 1.9, side * 4.4)), 6.6, 7.4, 0.5)
        text += plant(broad, side * 3.8, 0.5, 7, 1.5, seed + 30, 7, 70, ("#4f8a84", "#2c5a60"))
        text += plant(fern, side * 2.6, 0.5, 7, 1.28, seed + 3, 6, 70, ("#5b8f6c", "#345f55"))
    text += planter(-4.9, -3.5, 2.2, 4.6, 0.7) + planter(3.5, 4.9, 2.2, 4.6, 0.7)
    text += plant(fern, -4, 0.7, 3.9, 1.5, 7) + plant(broad, 4.1, 0.7, 3.8, 1.6, 8, 7, 62)
    text += plant(broad, -3.9, 0.7, 2.7, 1.3, 9, 6, 80, ("#5a8f7c", "#2c5856"))
    return text + plant(fern, 3.9, 0.7, 2.7, 1.4, 10)


def plant(kind, x: float, y: float, z: float, size: float, *arguments) -> str:
    """Places a plant of rooms/plants.py in the world. `arguments` are those that follow its length."""
    return put(kind(size * scale_at(z), *arguments), *project(x, y, z))


def planter(left: float, right: float, near: float, far: float, height: float) -> str:
    """A wooden box of mossy soil. It has a brass trim on the front and on the side that faces the lane."""
    inner, trim = (right, -0.14) if left < 0 else (left, 0.14)
    text = path(front_rect(left, right, 0, height, near), shaded("#6a5642", "#433c35"))
    text += path(floor_rect(left, right, near, far, height), SOIL)
    text += path(side_rect(inner, near, far, 0, height), mix("#433c35", "#10222a", 0.35))
    rng, moss = random.Random(int(left * 10 + near * 100)), ["", ""]
    for k in range(int(70 * (far - near))):
        x, z = rng.uniform(left + 0.1, right - 0.1), rng.uniform(near + 0.12, far - 0.05)
        moss[k % 3 == 0] += disc(x, height, z, rng.uniform(0.07, 0.15), 0.72)
    text += lit(path(moss[0], "#33573f"), "moss") + lit(path(moss[1], "#55794c"), "moss")
    text += path(floor_rect(left, right, near, near + 0.14, height), TRIM)
    return lit(text + path(floor_rect(inner, inner + trim, near, far, height), TRIM), "wall")
