"""Walls, doors and what hangs on them. Drawn as they are seen from above: heights are foreshortened by FLAT.

Positions are in world units: x to the right, y up, from the lower left corner of the texture.
"""

import math
import random
from collections.abc import Callable

from rigs.kit import M, hexagon, shaded, tuft
from rigs.svg import Point, box, ellipse, join, path, polygon, put, rounded, stroke

from .paper import FLAT, Drawing, lit, mix

BAY = 1.875  # from one strong bar of the glass wall to the next
PLINTH = 1.125
FRAME, THIN_FRAME = "#4b7275", "#2b4d54"
HEDGES = (("#39707a", 104), ("#2a5a64", 76), ("#1f4751", 52))


class Wall:
    def __init__(self, height: float):
        self.height = height

    def at(self, x: float, y: float) -> Point:
        return x * 100, (self.height - y) * 100 * FLAT

    def block(self, x: float, y: float, width: float, height: float) -> str:
        right, top = x + width, y + height
        return polygon([self.at(*corner) for corner in ((x, y), (right, y), (right, top), (x, top))])


def glass(bays: int = 4, height: float = 9) -> Drawing:
    """Iron frames on a plinth of stone, and the hedges outside as cut paper. The sky is left open. It repeats from
    side to side."""
    wall, width = Wall(height), bays * BAY
    thin = strong = ""
    for k in range(-3, 3 * bays + 4):
        x = (k + 0.5) * BAY / 3
        if k % 3 == 0:
            strong += wall.block(x - 0.096, PLINTH, 0.192, height - PLINTH)
        else:
            thin += wall.block(x - 0.045, PLINTH, 0.09, height - PLINTH)
    thin += "".join(wall.block(-1, y - 0.05, width + 2, 0.1) for y in (2.375, 5))
    strong += "".join(wall.block(-1, y - 0.0875, width + 2, 0.175) for y in (3.69, 6.5))
    frames = lit(path(thin, THIN_FRAME) + path(strong, FRAME), "moss")
    return Drawing(width * 100, height * 100 * FLAT, hedges(wall, width) + frames + plinth(wall, width))


def hedges(wall: Wall, width: float, count: int = 8) -> str:
    """Three rows, the nearest last. What crosses a side comes in again on the other one."""
    rng, text = random.Random(8), ""
    step, ground = width * 100 / count, wall.at(0, PLINTH)[1] + 6
    for row, (colour, tall) in enumerate(HEDGES):
        shapes = ""
        bushes = [(k + rng.uniform(-0.25, 0.25), rng.uniform(120, 170), tall * rng.uniform(0.75, 1.15))
                  for k in range(count)]
        for shift in (-count, 0, count):
            for k, (x, wide, high) in enumerate(bushes):
                px = (x + shift + row * 0.3) * step
                if -200 < px < width * 100 + 200:
                    bush = path(tuft(wide, high * 0.55, 9, k + row * 20, 0.1, 5), colour)
                    shapes += put(bush + box(-5, -6, 10, 200, 3, colour), px, ground - high * 0.5)
        text += lit(shapes, "hedge")
    return text


def plinth(wall: Wall, width: float) -> str:
    """Three courses of stone under a ledge."""
    rng, stones = random.Random(3), ""
    for row, (low, high) in enumerate(((0, 0.4), (0.4, 0.775), (0.775, PLINTH))):
        count = round(width / 1.04)
        edges = [(k + rng.uniform(-0.12, 0.12) + row % 2 * 0.5) * width / count for k in range(count)]
        colours = [mix("#3c5f62", "#2c4b53", rng.random()) for _ in edges]
        for k in range(-1, count + 1):
            left = edges[k % count] + k // count * width
            right = edges[(k + 1) % count] + (k + 1) // count * width
            stones += path(wall.block(left + 0.019, low + 0.015, right - left - 0.038, high - low - 0.03),
                           colours[k % count])
    return (path(wall.block(-1, 0, width + 2, PLINTH + 0.025), "#172d35") + lit(stones, "tile")
            + lit(path(wall.block(-1, PLINTH, width + 2, 0.15), "#54787a"), "wall"))


def low_wall(width: float = 4 * BAY) -> Drawing:
    """The plinth alone, which stays when the glass above it is cut away."""
    wall = Wall(PLINTH + 0.15)
    return Drawing(width * 100, wall.height * 100 * FLAT, plinth(wall, width))


def side(height: float = 9) -> Drawing:
    """The glass of a side wall, seen almost along it: darker, with nothing behind."""
    wall, length = Wall(height), BAY * 2
    bars = "".join(wall.block(k * BAY * 0.6 - 0.06, PLINTH, 0.12, height) for k in range(-1, 6))
    bars += "".join(wall.block(-1, y - half, length + 2, 2 * half) for y, half in ((3.69, 0.09), (6.5, 0.09)))
    glass_ = path(wall.block(-1, PLINTH, length + 2, height), "#1c3f49")
    return Drawing(length * 100, height * 100 * FLAT,
                   glass_ + lit(path(bars, "#3d6469"), "moss") + plinth(wall, length))


def door(is_open: bool) -> Drawing:
    """The exit, cut out like a paper lantern. The light behind it is dim until the room is cleared."""
    wall, middle = Wall(3.75), 1.75
    brass = M.brass if is_open else shaded("#a08555", "#5f4a33")

    def arch(half: float) -> str:
        steps = [math.pi * k / 40 for k in range(41)]
        curve = [(middle - half * math.cos(a), 1.94 + half * math.sin(a)) for a in steps]
        return polygon([wall.at(*p) for p in [(middle - half, 0), *curve, (middle + half, 0)]])

    def on_door(x: float, y: float) -> Point:
        return wall.at(middle + x * 1.25, y * 1.25)

    text = lit(path(arch(1.6), "#2f4f56"), "wall") + lit(path(arch(1.4), brass), "wall")
    text += path(arch(1.25), "url(#door_lit)" if is_open else "url(#door_dim)")
    leaves = "".join(path(door_leaf(on_door, side), shaded("#3d453f", "#263538"), 'fill-rule="evenodd"')
                     for side in (-1, 1))
    text += lit(leaves, "lantern" if is_open else "moss")
    x, y = wall.at(middle, 1.25)
    nut = path(rounded([(px, y + (py - y) * 0.8) for px, py in hexagon(17, 0, x, y)], 3), brass)
    return Drawing(350, 375 * FLAT, text + lit(nut, "wall") + ellipse(x, y, 7, 5.6, "#3a2a1c"))


def door_leaf(project: Callable[[float, float], Point], side: int) -> str:
    """Returns the outline of one half of the door, with its openings. `project` maps a point of the door, whose
    opening reaches from x = -1 to 1, into the drawing."""
    def shape(points: list[Point]) -> str:
        return polygon([project(x * side, y) for x, y in points])

    quarter = [math.pi / 2 * k / 24 for k in range(1, 24)]
    text = shape([(0.035, 0.05), (0.97, 0.05), (0.97, 1.55),
                  *[(0.97 * math.cos(a), 1.55 + 0.97 * math.sin(a)) for a in quarter], (0.035, 2.5)])
    for k in range(3):  # petals of the fanlight
        first = math.radians(8 + 27 * k)
        last = first + math.radians(20)
        text += shape([(radius * math.cos(a) + shift, 1.62 + high * math.sin(a)) for a, radius, high, shift in (
            (first, 0.3, 0.3, 0.035), (first, 0.8, 0.78, 0.018), ((first + last) / 2, 0.86, 0.84, 0.018),
            (last, 0.8, 0.78, 0.018), (last, 0.3, 0.3, 0.035))])
    for y in (0.48, 0.78, 1.06):  # a twig with leaves
        text += shape(slim_leaf(0.47, y, 38)) + shape(slim_leaf(0.43, y, 142))
    for left, low, right, high in ((0.435, 0.3, 0.465, 1.42), (0.14, 0.16, 0.82, 0.21)):
        text += shape([(left, low), (right, low), (right, high), (left, high)])
    return text


def slim_leaf(x: float, y: float, turn: float, length: float = 0.34, width: float = 0.075) -> list[Point]:
    angle, edges = math.radians(turn), ([], [])
    along = math.cos(angle), math.sin(angle)
    for k in range(9):
        share = k / 8
        out = width * math.sin(math.pi * share) ** 0.8
        for edge, side in zip(edges, (1, -1)):
            edge.append((x + along[0] * length * share - along[1] * out * side,
                         y + along[1] * length * share + along[0] * out * side))
    return edges[0] + edges[1][::-1]


def gable(width: float = 6.3, low: float = 1.6, height: float = 5.5) -> Drawing:
    """The left half of the wide iron arch that carries the roof, before the upper part of a wall."""
    radius, high, sunk = 8.2, 8.9, 1.9  # the arch is a part of a larger ring, whose middle lies below the floor

    def at(angle: float, inside: float) -> Point:
        return (100 * (width - (radius - inside) * math.cos(angle)),
                100 * FLAT * (low + height + sunk - (high - inside * 1.4) * math.sin(angle)))

    def band(outer: float, inner: float) -> str:
        steps = [math.radians(20 + k) for k in range(73)]
        return polygon([at(a, outer) for a in steps] + [at(a, inner) for a in reversed(steps)])

    struts = "".join(f"M{join(*at(math.radians(a), 0.72))}L{join(*at(math.radians(a + 2), 0.08))}"
                     for a in range(20, 92, 4))
    iron = stroke(struts, "#3f6a70", 6) + path(band(0, 0.13) + band(0.62, 0.86), "#3f6a70")
    return Drawing(width * 100, height * 100 * FLAT, lit(iron, "wall"))


def lantern() -> Drawing:
    """Its cable goes up from (45, 8)."""
    brass = shaded("#e3b970", "#8f6737")
    text = lit(path("M-9 -28L9 -28L14 -20L-14 -20Z", brass), "plant")
    text += path("M-19 4L-15 26C-8 33 8 33 15 26L19 4Z", "url(#lamp_glass)")
    text += lit(path("M-11 -21C-22 -15 -34 -3 -35 8C-16 3 16 3 35 8C34 -3 22 -15 11 -21Z", brass), "lantern")
    return Drawing(90, 80, put(text + box(-2, 3, 4, 25, 1, "#b98a45"), 45, 40, sx=1.1))


def pipe(length: float = 4.6) -> Drawing:
    """Runs along a wall."""
    places = 90, length * 50, length * 100 - 45
    flanges = "".join(box(x - 7, 3, 14, 24, 4, shaded("#c78c68", "#7a4a36")) for x in places)
    return Drawing(length * 100, 34, lit(box(0, 7, length * 100, 16, 8, shaded("#b5775a", "#6e4236")), "wall")
                   + lit(flanges, "plant"))
