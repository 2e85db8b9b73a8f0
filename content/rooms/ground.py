"""The floor of the glasshouse: flagstones with moss in their joints, and a calm carpet of diamonds that leads to
the door. All repeat from near to far, the flagstones also from side to side.

Positions are in world units: x to the right, z away from us, from the near left corner of the texture.
"""

import math
import random

from rigs.svg import Point, box, join, path, polygon

from .paper import FLAT, Drawing, grain, value_noise, lit

FLAG = 1.25
JOINT = 0.0225  # half of it
GROUT = "#1b343b"
STONES = ("#264651", "#23424d", "#294a54", "#213e4a", "#274852")
DIAMONDS = (("#3a5a60", "#37565d", "#3e5e63", "#34535a"), ("#30505a", "#2d4c56", "#33545d"))
KERB = ("#4c5c58", "#475859", "#52605a")
MOSS = ("#395b47", "#55794c", "#83a35a")  # from below: what grows over it is lighter


class Ground:
    """A piece of floor that is drawn with its neighbours, so that it tiles without seams."""

    def __init__(self, width: float, depth: float, repeats_across: bool = True):
        self.width, self.depth = width, depth
        self.shifts = (-width, 0, width) if repeats_across else (0,)
        self.stones = ""
        self.moss = ["", "", ""]

    def at(self, x: float, z: float) -> Point:
        return x * 100, (self.depth - z) * 100 * FLAT

    def stone(self, corners: list[Point], colour: str) -> None:
        self.stones += path(polygon([self.at(*corner) for corner in corners]), colour)

    def slab(self, x: float, z: float, width: float, depth: float, colour: str) -> None:
        left, right, near, far = x + JOINT, x + width - JOINT, z + JOINT, z + depth - JOINT
        self.stone([(left, near), (right, near), (right, far), (left, far)], colour)

    def cushion(self, layer: int, x: float, z: float, radius: float) -> None:
        """Moss is made of small cut circles. What crosses a border comes in again on the other side."""
        for dx in self.shifts:
            for dz in (-self.depth, 0, self.depth):
                if -0.3 < x + dx < self.width + 0.3 and -0.3 < z + dz < self.depth + 0.3:
                    px, py = self.at(x + dx, z + dz)
                    across, down = radius * 100, radius * 70
                    arc = f"A{join(across, down)} 0 1 1"
                    self.moss[layer] += (f"M{join(px - across, py)}{arc} {join(px + across, py)}"
                                         f"{arc} {join(px - across, py)}Z")

    def grow(self, rng: random.Random, x: float, z: float, strength: float) -> None:
        """A bit of moss; none where the strength is 0 or below."""
        if strength <= 0:
            return
        size, spread = 0.0275 + 0.2 * strength, 0.125 * strength
        scatter = lambda least, by: (x + rng.gauss(0, least + by), z + rng.gauss(0, least + by))
        self.cushion(0, *scatter(0.02, spread), size * rng.uniform(0.7, 1.25))
        if rng.random() < 0.6:
            self.cushion(1, *scatter(0.015, spread * 0.6), size * rng.uniform(0.4, 0.75))
        if rng.random() < 0.12 + strength:
            self.cushion(2, *scatter(0, spread * 0.6), size * rng.uniform(0.2, 0.36))

    def drawing(self, grout: str = GROUT, on_top: str = "") -> Drawing:
        width, height = self.width * 100, self.depth * 100 * FLAT
        ground = box(-50, -50, width + 100, height + 100, 0, grout)
        return Drawing(width, height,
                       ground + lit(self.stones, "tile") + on_top + self.grown() + grain(width, height))

    def grown(self) -> str:
        return "".join(lit(path(text, colour), "moss") for text, colour in zip(self.moss, MOSS) if text)


def flags(columns: int, rows: int, seed: int, mossy: int = 0) -> Drawing:
    """`mossy`: the side where it grows thick, -1 or 1; 0: a little everywhere."""
    ground, rng = Ground(columns * FLAG, rows * FLAG, not mossy), random.Random(seed)
    colours = [[rng.choice(STONES) for _ in range(rows)] for _ in range(columns)]
    for i in range(-1, columns + 1):
        for j in range(-1, rows + 1):
            ground.slab(i * FLAG, j * FLAG, FLAG, FLAG, colours[i % columns][j % rows])

    density = value_noise(seed + 1, columns, rows)

    def strength(x: float, z: float) -> float:
        share = x / ground.width if mossy > 0 else 1 - x / ground.width
        thick = 0.5 * share if mossy else 0.08
        return density(x / FLAG * 0.999 + 0.5, z / FLAG + 0.5) * 0.8 + thick - 0.52

    step = 0.069
    for column in range(columns + bool(mossy)):
        for k in range(int(ground.depth / step)):
            ground.grow(rng, column * FLAG, k * step, strength(column * FLAG, k * step))
    for row in range(rows):
        for k in range(int(ground.width / step)):
            ground.grow(rng, k * step, row * FLAG, strength(k * step, row * FLAG))
    return ground.drawing()


def lane() -> Drawing:
    """Diamonds between two rows of kerb stones. Five periods of the diamonds are twelve kerb stones long."""
    half, kerb, side, depth = 2.25, 0.25, 0.75, 7.5
    ground, rng = Ground(2 * (half + kerb), depth), random.Random(11)
    middle, rows = half + kerb, round(depth / side)
    colours = {(i, j): rng.choice(DIAMONDS[i % 2]) for i in range(-3, 4) for j in range(rows)}
    reach = side - 0.0325
    for i in range(-3, 4):
        for j in range(-1, rows + 2):
            if (i + j) % 2 == 0:
                x, z = i * side, j * side
                corners = [(x - reach, z), (x, z - reach), (x + reach, z), (x, z + reach)]
                inside = clip(corners, half - JOINT)
                if inside:
                    ground.stone([(middle + px, pz) for px, pz in inside], colours[i, j % rows])
    length = 0.625
    stones = [[rng.choice(KERB) for _ in range(round(depth / length))] for _ in range(2)]
    for k, x in enumerate((0, 2 * half + kerb)):
        for j in range(-1, round(depth / length) + 1):
            ground.slab(x, j * length, kerb, length, stones[k][j % len(stones[k])])
    return ground.drawing()


def moss_patch(seed: int) -> Drawing:
    """A cushion that has swallowed a corner. It lies on the floor, wherever the same stones would repeat."""
    ground, rng, radius = Ground(1.5, 1.3, repeats_across=False), random.Random(seed), 0.5
    for k in range(70):
        angle, share = rng.uniform(0, 2 * math.pi), rng.random() ** 0.6
        x, z = 0.75 + radius * share * 1.2 * math.cos(angle), 0.65 + radius * share * math.sin(angle)
        ground.cushion(0, x, z, rng.uniform(0.06, 0.12))
        if share < 0.75:
            ground.cushion(1, x - 0.02, z + 0.03, rng.uniform(0.045, 0.09))
        if share < 0.5 and k % 2:
            ground.cushion(2, x - 0.04, z + 0.06, rng.uniform(0.02, 0.045))
    return Drawing(150, 130 * FLAT, ground.grown())


def clip(corners: list[Point], limit: float) -> list[Point]:
    """Returns the part of a polygon where |x| is at most `limit`."""
    for side in (1, -1):
        kept = []
        for (ax, az), (bx, bz) in zip(corners[-1:] + corners[:-1], corners):
            if (ax * side <= limit) != (bx * side <= limit):
                kept.append((limit * side, az + (bz - az) * (limit * side - ax) / (bx - ax)))
            if bx * side <= limit:
                kept.append((bx, bz))
        corners = kept
    return corners
