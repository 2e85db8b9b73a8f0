"""The palm dome: sandstone and mosaics under a round roof of glass. Its rooms are galleries among the crowns of palms,
whose leaves are folded like those on the chapter's picture."""

import math
from collections.abc import Iterable

from rigs.kit import shaded
from rigs.svg import Point, box, ellipse, join, path, polygon, put, stroke

from . import plants
from .ground import JOINT, Ground, clip
from .paper import FLAT, Drawing, lit, mix
from .paving import DEPTH, EDGE, WIDTH, any_of, kerbs, lane_of
from .walls import PLINTH, Wall, hedges

GROUT = "#3f3526"
# Greener than by day, so that red warnings stand out.
SANDSTONE = ("#766940", "#70643b", "#7b6e44", "#695d37")
PALE, WARM = ("#80734a", "#7b6e45", "#867950"), ("#6b6038", "#665b35", "#71653c")  # the two sides of a fold
TILES = ("#2d7573", "#296b6b", "#33807d")
SAND, SAND_SHADE = ("#dcc9a2", "#c0a880"), ("#9c8563", "#6c5b49")
STAR = ("#46695a", "#426254")
GLAZE = ("#2f8a88", "#1d5560")
IRON, THIN_IRON = "#86b3ac", "#4d7f86"


def sandstone(side: float = 1.25) -> Drawing:
    """Octagons with a glazed tile at each corner. It repeats in both directions."""
    columns, rows, cut = 2, 4, 0.2
    ground, stones, tiles = Ground(columns * side, rows * side), any_of(SANDSTONE), any_of(TILES)
    for i in range(-1, columns + 1):
        for j in range(-1, rows + 1):
            left, near, place = i * side, j * side, (i % columns, j % rows)
            low, high = JOINT, side - JOINT
            ground.stone([(left + x, near + z) for x, z in (
                (cut, low), (side - cut, low), (high, cut), (high, side - cut), (side - cut, high), (cut, high),
                (low, side - cut), (low, cut))], stones(*place))
            reach = cut - 2 * JOINT
            ground.stone([(left - reach, near), (left, near - reach), (left + reach, near), (left, near + reach)],
                         tiles(*place))
    return ground.drawing(GROUT)


def palm_fan(x: float, z: float, radius: float, folds: int = 6) -> list[list[Point]]:
    """Returns the folds of a mosaic leaf that grows away from us from (x, z). Such leaves lie like fish scales."""
    def at(turn: float, reach: float) -> Point:
        return x + reach * math.sin(turn), z + reach * math.cos(turn)

    pieces, widest = [], math.pi / 4 - 0.03
    for k in range(folds):
        steps = [widest * (2 * (k + part / 4) / folds - 1) for part in range(5)]
        pieces.append([at(a, 2 * radius * math.cos(a) - 1.5 * JOINT) for a in steps]
                      + [at(a, 2 * radius * abs(math.sin(a)) + 1.5 * JOINT) for a in reversed(steps)])
    return pieces


def palm_lane() -> Drawing:
    """A lane of leaves between two rows of glazed tiles."""
    radius, middle = 0.75, WIDTH / 2
    ground = Ground(WIDTH, DEPTH)
    for j in range(-2, round(DEPTH / radius) + 1):
        for i in range(-2, 3):
            x, z = (2 * i + j % 2) * radius, j * radius
            for k, fold in enumerate(palm_fan(x, z, radius)):
                colours = (PALE, WARM)[k % 2]
                inside = clip(fold, middle - EDGE - JOINT)
                if inside:
                    ground.stone([(middle + px, pz) for px, pz in inside], colours[(i + j % 10) % 3])
    kerbs(ground, (*TILES, SANDSTONE[0]), 24)
    return ground.drawing(GROUT)


def tile_lane() -> Drawing:
    """A lane of sandstone and glazed tiles in turn."""
    return lane_of(10, 0.75, lambda i, j: any_of(("#59634c", "#555f48") if (i + j) % 2 else SANDSTONE)(i, j), 0,
                   TILES).drawing(GROUT)


def deck(width: float = 2.3, depth: float = 2) -> Drawing:
    """A piece of a hallway, for either direction."""
    ground = Ground(width, depth)
    for i in range(-1, 3):
        for j in range(-1, 3):
            x, z, w, d = i * width / 2, j * depth / 2, width / 2, depth / 2
            ground.slab(x, z, w, d, TILES[(i + j) % 3])
            ground.slab(x + 0.12, z + 0.12, w - 0.24, d - 0.24, SANDSTONE[(i + 2 * j) % 4])
    return ground.drawing(GROUT)


def dome_glass(width: float = 10, height: float = 14.4, top: float = 10.6) -> Drawing:
    """The right half of the far wall: ribs that meet high above the door, an arch between each two of them, and the
    garden outside. The sky is left open."""
    wall, step = Wall(height), 1.7

    def rib(k: float, share: float) -> Point:
        """From the foot at 0 to the zenith at 1."""
        return k * step * (1 - share) ** 0.8 * (1 + 0.35 * share), PLINTH + (top - PLINTH) * share ** 0.9

    def line(points: Iterable[Point]) -> str:
        return "M" + "L".join(join(*wall.at(*point)) for point in points)

    def ribs(places: Iterable[float], end: float) -> str:
        return "".join(line(rib(k, end * n / 24) for n in range(25)) for k in places)

    rings = "".join(line(rib(k / 4, share - 0.0004 * k * k) for k in range(-4, 36)) for share in (0.38, 0.6, 0.8))
    bays = (-0.5, 0.5, 1.5, 2.5, 3.5, 4.5, 5.5)  # their middles
    arches = "".join(line(rib(k - 0.5 * math.cos(math.pi * n / 16), 0.2 + 0.14 * math.sin(math.pi * n / 16))
                          for n in range(17)) for k in bays)
    garden = "".join(put(box(-6, 0, 12, 300, 4, colour) + plants.broad(size, k, 9, 105, (colour, shade)),
                         *wall.at(x, y)) for k, (x, y, size, colour, shade) in enumerate((
                             (3.1, 4.6, 100, "#2f6a78", "#255866"), (7.6, 4.9, 110, "#2f6a78", "#255866"),
                             (5.3, 3.7, 110, "#245663", "#1c4654"), (9.7, 3.6, 110, "#245663", "#1c4654"))))
    text = garden + hedges(wall, width) + lit(stroke(ribs(bays, 0.8), THIN_IRON, 5), "moss")
    text += lit(stroke(arches, IRON, 8) + stroke(rings, IRON, 9), "moss")
    text += lit(stroke(ribs((-1, 1, 3, 5), 0.8) + ribs((0, 2, 4, 6), 1), IRON, 14), "wall")
    text += lit(path(wall.block(width - 0.12, PLINTH, 1, height), IRON), "wall")  # where the next dome begins
    x, y = wall.at(0, top)
    eye = ellipse(x, y, 74, 52, "#cfeee2") + ellipse(x, y, 74, 52, "none", f'stroke="{IRON}" stroke-width="16"')
    return Drawing(width * 100, height * 100 * FLAT, text + lit(eye, "wall") + footing(wall, width), 1)


def footing(wall: Wall, width: float) -> str:
    """Sandstone with a band of glazed tiles. It repeats every 5 units."""
    stones = tiles = ""
    for row, (low, high) in enumerate(((0, 0.42), (0.72, PLINTH))):
        for k in range(-1, round(width / 1.25) + 1):
            stones += path(wall.block((k + row / 2) * 1.25 + 0.015, low + 0.015, 1.22, high - low - 0.03),
                           mix(*SAND_SHADE, (0.35, 0.6, 0.45, 0.7)[(k + row) % 4]))
    for k in range(-1, round(width * 4) + 1):
        tiles += path(wall.block(k / 4 + 0.012, 0.45, 0.226, 0.24), GLAZE[k % 2])
    return (path(wall.block(-1, -1, width + 2, PLINTH + 1), GROUT) + lit(stones, "tile") + lit(tiles, "tile")
            + lit(path(wall.block(-1, PLINTH, width + 2, 0.15), SAND[1]), "wall"))


def dome_plinth(width: float = 5) -> Drawing:
    """What stays when the glass is cut away."""
    wall = Wall(PLINTH + 0.15)
    return Drawing(width * 100, wall.height * 100 * FLAT, footing(wall, width), 1)


def hoops(has_drop: bool, length: float = 2, height: float = 0.95, drop: float = 1.3) -> Drawing:
    """One bay of a railing of iron hoops on a sandstone wall. It repeats from side to side."""
    w, floor, below = length * 100, height * 100 * FLAT, drop * 100 * FLAT
    blocks = "".join(box((k + row / 2) * w / 3 + 1, floor + 12 + row * 27, w / 3 - 2, 25, 3,
                         mix(*SAND_SHADE, (0.2, 0.5, 0.35)[(k + row) % 3] + row * 0.18))
                     for row in range(3) for k in range(-1, 4))
    bars = "".join(stroke(f"M{join(x - 25, floor)}V38A25 22 0 0 1 {join(x + 25)} 38V{join(floor)}", IRON, 6)
                   for x in (w * (k + 0.5) / 4 for k in range(-1, 5)))
    rail = box(-30, 9, w + 60, 9, 4, shaded("#d9b673", "#8f6f43"))
    text = box(-30, floor, w + 60, below + 30, 0, GROUT) + lit(blocks, "tile") + lit(bars, "plant") + lit(rail, "plant")
    text += lit(box(-30, floor - 2, w + 60, 13, 0, SAND[0]), "wall")
    post = box(-13, 12, 26, floor - 6, 2, shaded(SAND[1], SAND_SHADE[0])) + box(-18, 2, 36, 15, 3, SAND[0])
    text += "".join(put(lit(post, "wall"), x) for x in (0, w))
    return Drawing(w, floor + below if has_drop else 103 * FLAT, text)


def arched_light(width: float = 9.4, depth: float = 9.4, slant: float = 0.42) -> Drawing:
    """Moonlight on the floor: the panes of three arched windows, slanted. White, so that its surface can tint it."""
    text, broad, spring = "", 1.62, 6.4

    def at(x: float, z: float) -> Point:
        return (x + (depth - z) * slant) * 100, (depth - z) * 100 * FLAT

    for i in range(3):
        left = 0.1 + i * (broad + 0.22)
        middle, half = left + broad / 2, broad / 2 - 0.07
        for low, high in ((0.1, 2.1), (2.24, 4.24), (4.38, spring)):
            for x in (left, middle + 0.07):
                text += polygon([at(x, low), at(x + half, low), at(x + half, high), at(x, high)])
        for k in range(4):  # the fan above them
            turns = [math.pi * (k + 0.06 + 0.88 * n / 6) / 4 for n in range(7)]
            text += polygon([at(middle, spring + 0.24)]
                            + [at(middle + broad / 2 * math.cos(a), spring + 0.14 + 1.25 * math.sin(a)) for a in turns])
    return Drawing(width * 100, depth * 100 * FLAT, f'<g filter="url(#blur4)">{path(text, "#fff")}</g>', 0.6)
