"""The palm dome: sandstone and mosaics under a round roof of glass. Its rooms are galleries among the crowns of palms,
whose leaves are folded like those on the chapter's picture."""

import math
import random
from collections.abc import Iterable

from rigs.kit import leaf, shaded
from rigs.svg import Point, box, circle, ellipse, join, path, polygon, put, stroke

from . import plants
from .bounds import trough
from .ground import JOINT, Ground, clip
from .obstacles import DEEP, FRONT, whole
from .paper import FLAT, Drawing, lit, mix
from .paving import DEPTH, EDGE, WIDTH, any_of, lane_of
from .walls import PLINTH, Wall, hedges

GROUT = "#3f3526"
SANDSTONE = ("#896c47", "#836743", "#8f724c", "#7c613e")
PALE, WARM = ("#967850", "#91734b", "#9c7e55"), ("#816440", "#7c603d", "#866943")  # the two sides of a fold
TILES = ("#2f6a6c", "#2b6165", "#357476")
SAND, SAND_SHADE = ("#dcc9a2", "#c0a880"), ("#9c8563", "#6c5b49")
STAR = ("#46695a", "#426254")
GLAZE, GRAVEL = ("#2f8a88", "#1d5560"), "#6f5c45"
PALM, FAR_PALM = ("#74b391", "#2f6a62"), ("#3f7f7a", "#1f4c55")
AGAVE, BANANA = ("#9cc9b4", "#4b8a84"), ("#a3c766", "#55874a")
TRUNK = ("#a5835a", "#5b4433")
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
    ground, tiles = Ground(WIDTH, DEPTH), any_of((*TILES, SANDSTONE[0]))
    for j in range(-2, round(DEPTH / radius) + 1):
        for i in range(-2, 3):
            x, z = (2 * i + j % 2) * radius, j * radius
            for k, fold in enumerate(palm_fan(x, z, radius)):
                colours = (PALE, WARM)[k % 2]
                inside = clip(fold, middle - EDGE - JOINT)
                if inside:
                    ground.stone([(middle + px, pz) for px, pz in inside], colours[(i + j % 10) % 3])
    for side, x in enumerate((0, WIDTH - EDGE)):
        for j in range(-1, 25):
            ground.slab(x, j * DEPTH / 24, EDGE, DEPTH / 24, tiles(side, j % 24))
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


# Palms.

def crown(length: float, seed: int, colours: tuple[str, str] = PALM, count: int = 9, spread: float = 105) -> str:
    """The top of a palm: folded leaves round (0, 0), and two nuts."""
    nuts = "".join(circle(x * length, y * length, 0.085 * length, shaded("#b98a55", "#5f4230"))
                   for x, y in ((-0.06, 0.07), (0.09, 0.06)))
    return plants.broad(length, seed, count, spread, colours) + lit(nuts, "moss")


def trunk(height: float, width: float, bend: float = 0) -> str:
    """Stands on (0, 0) and ends at (bend, -height)."""
    w = width / 2
    outline = (f"M{join(-w * 1.25, 0)}Q{join(-w * 0.7, -height * 0.5, bend - w * 0.75, -height)}"
               f"H{join(bend + w * 0.75)}Q{join(w * 0.9, -height * 0.5, w * 1.25, 0)}Z")
    text = lit(path(outline, shaded(*TRUNK, 0)), "plant")
    count = round(height / (width * 0.6))
    for k in range(1, count):
        share = k / count
        x, reach = bend * share ** 1.4, w * (1.15 - 0.4 * share)
        text += stroke(f"M{join(x - reach, -height * share)}q{join(reach, reach * 0.5, 2 * reach, 0)}", "#3d2f29",
                       width * 0.1, 0.55)
    return text


def tall_palm(seed: int, bend: float, colours: tuple[str, str] = PALM) -> Drawing:
    body = trunk(215, 26, bend) + put(crown(136, seed, colours), bend, -212)
    return plants.standing(330, 390, 8, body)


def palm_top() -> Drawing:
    """A crown that rises from below."""
    return plants.standing(330, 230, 70, crown(146, 7, FAR_PALM))


def palm_sea(width: float = 5, depth: float = 4) -> Drawing:
    """The crowns from which the rooms rise. It repeats in both directions."""
    w, h, rng = width * 100, depth * 100 * FLAT, random.Random(5)
    text = box(-30, -30, w + 60, h + 60, 0, "#0f2f3c")
    for count, size, colours in ((7, 88, ("#1f5058", "#143a46")), (7, 78, ("#347272", "#1c4a56"))):
        layer = ""
        for k in range(count):
            x, y = w * ((k * 0.382 + rng.uniform(0, 0.06)) % 1), h * (k + 0.5) / count
            turn = rng.uniform(0, 36)
            leaves = "".join(put(leaf(size * rng.uniform(0.85, 1.1), size * 0.2, colours, 0.1), turn=turn + 36 * n)
                             for n in range(10))
            tree = put(leaves + circle(0, 0, size * 0.09, colours[0]), sx=1, sy=0.78)
            layer += "".join(put(tree, x + dx, y + dy) for dx in (-w, 0, w) for dy in (-h, 0, h)
                             if -100 < x + dx < w + 100 and -90 < y + dy < h + 90)
        text += lit(layer, "moss")
    return Drawing(w, h, text, 1)


def agave(length: float, seed: int, colours: tuple[str, str] = AGAVE) -> str:
    """A rosette of stiff leaves round (0, 0), seen from above at an angle."""
    rng, text = random.Random(seed), ""
    for count, share, fade in ((11, 1, 0.35), (8, 0.74, 0.12), (5, 0.46, 0)):
        ring = ""
        for k in range(count):
            long = length * share * rng.uniform(0.92, 1.06)
            shades = mix(colours[0], colours[1], fade), mix(colours[1], "#1b3a44", fade)
            ring += put(leaf(long, long * 0.2, shades), turn=360 * (k + 0.5 * (count % 2)) / count)
        text += lit(put(ring, sx=1, sy=0.8), "plant")
    return text


# Walls and edges.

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


def dry_bed(width: float = 2, length: float = 5) -> Drawing:
    """The top of a raised bed: agaves in gravel, and coping stones at the right. It repeats from near to far."""
    w, h, coping, rng = width * 100, length * 100 * FLAT, 27, random.Random(4)

    def repeated(shape: str) -> str:
        return "".join(put(shape, 0, shift) for shift in (-h, 0, h))

    gravel = "".join(ellipse(rng.uniform(0, w - coping), rng.uniform(0, h), rng.uniform(3, 8), rng.uniform(2.5, 5),
                             rng.choice(("#8a7558", "#5d4d3c", "#7a664c", "#a08b69"))) for _ in range(150))
    rosettes = "".join(put(agave(size, k, (mix(AGAVE[0], "#2f5f62", fade), mix(AGAVE[1], "#214a52", fade))), x, h * y)
                       for k, (x, y, size, fade) in enumerate(((46, 0.1, 44, 0.35), (126, 0.24, 34, 0.15),
                                                              (60, 0.43, 40, 0.3), (128, 0.6, 42, 0.2),
                                                              (44, 0.74, 36, 0.35), (120, 0.9, 32, 0.25))))
    row = "".join(box(w - coping, h * k / 6 + 1, coping, h / 6 - 2, 3, mix(*SAND, (0.2, 0.9, 0.5)[k % 3]))
                  for k in range(6))
    return Drawing(w, h, box(-30, -30, w + 60, h + 60, 0, GRAVEL) + lit(repeated(gravel), "moss")
                   + repeated(rosettes) + lit(repeated(row), "wall"))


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


# What stands in the open.

def tub(size: int, filling: str = GRAVEL) -> str:
    """A square of glazed panels under a sandstone rim."""
    w, top = size * 100, size * DEEP
    rim = box(0, -top, w, top + 5, 4, shaded(SAND[1], SAND[0])) + box(0, 2, w, 6, 2, SAND_SHADE[0])
    text = trough(w, FRONT, size, GLAZE) + lit(rim, "wall") + box(11, 9 - top, w - 22, top - 17, 3, filling)
    return put(text, -w / 2, -FRONT)


def pebbles(size: int, seed: int) -> str:
    rng, w = random.Random(seed), size * 50 - 16
    return lit("".join(ellipse(rng.uniform(-w, w), rng.uniform(14 - size * DEEP, -14) - FRONT + 4, rng.uniform(4, 8),
                               rng.uniform(3, 5.5), rng.choice(("#93805f", "#5b4b3a", "#7d6a4e")))
                       for _ in range(16 * size * size)), "moss")


def agave_bed() -> Drawing:
    text = tub(2) + pebbles(2, 3)
    for x, y, size, seed in ((-46, -160, 42, 1), (44, -156, 46, 2), (-2, -118, 38, 3), (-48, -84, 44, 4),
                             (48, -84, 42, 5)):
        text += put(agave(size, seed), x, y)
    return whole(2, 230, text)


def banana_bed() -> Drawing:
    """Young banana plants."""
    text = tub(2, "#3b3a2c") + pebbles(2, 8)
    for x, y, size, seed in ((-42, -146, 66, 3), (42, -142, 68, 8), (0, -106, 72, 5), (-46, -66, 60, 6),
                             (46, -64, 62, 9)):
        text += put(plants.broad(size, seed, 6, 80, BANANA), x, y)
    return whole(2, 230, text)


def coconut_tub() -> Drawing:
    """A nut that has sprouted."""
    nut = ellipse(0, -72, 27, 21, shaded("#b48a5c", "#5a3f30")) + stroke("M-20 -78Q0 -66 20 -78", "#4a352a", 2.5, 0.6)
    shoots = "".join(put(leaf(long, 15, ("#b7dc84", "#5f9a5c"), bend), 2, -84, turn)
                     for long, turn, bend in ((44, -58, -0.1), (46, 56, 0.1), (54, -20, 0), (52, 22, 0)))
    return whole(1, 150, tub(1) + pebbles(1, 2) + lit(shoots, "plant") + lit(nut, "wall"))


def agave_tub() -> Drawing:
    return whole(1, 150, tub(1) + pebbles(1, 6) + put(agave(45, 7), 0, -86))


def potted_palm() -> Drawing:
    """Too tall to shoot over."""
    text = tub(2) + pebbles(2, 5) + put(agave(30, 2), -62, -76) + put(agave(28, 4), 64, -82)
    return whole(2, 260, text + put(trunk(112, 34), 0, -66) + put(crown(96, 7, PALM, 9, 108), 0, -172))


def travellers_palm() -> Drawing:
    """Its leaves stand in one great fan. Too tall to shoot over."""
    text, fan = tub(2) + pebbles(2, 9), ""
    for k in (-4, 4, -3, 3, -2, 2, -1, 1, 0):
        long = 148 - abs(k) * 10
        stalk = stroke(f"M0 0V{-long * 0.45}", "#c8d28a", 8) + put(leaf(long * 0.62, 21, BANANA), 0, -long * 0.4)
        fan += lit(put(stalk, 0, -100, k * 18), "plant")
    foot = path("M-20 -62Q-16 -90 -30 -112Q0 -92 30 -112Q16 -90 20 -62Q0 -54 -20 -62Z", shaded(*TRUNK, 0))
    return whole(2, 260, text + fan + lit(foot, "wall"))


def dry_leaf() -> Drawing:
    """A palm leaf on the floor."""
    folds = "".join(put(leaf(long, 9, ("#a3875a", "#6f5840")), turn=turn)
                    for turn, long in ((-64, 40), (-40, 48), (-14, 52), (12, 52), (38, 47), (62, 39)))
    text = stroke("M0 0L4 34", "#6f5840", 4) + folds
    return Drawing(120, 84, put(lit(text, "moss"), 60, 50, sx=1, sy=0.72), 1.25)
