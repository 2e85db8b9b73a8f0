"""The floor of the glasshouse's hall, in the perspective of camera.py: flagstones, a lane of diamonds, and moss."""

import math
import random
from collections import defaultdict
from collections.abc import Iterator

from rigs.svg import Point, path
from rooms.ground import GROUT, MOSS, clip
from rooms.paper import lit

from .camera import FAR_WALL, disc, face, floor_rect

JOINT = 0.018  # half of its width
LANE, KERB = 1.8, 2  # how far each extends from the middle
STONES = ("#2f5257", "#2c4e54", "#33575b", "#2a4a51", "#31555a")
KERB_STONES = ("#5f6a58", "#59655a", "#656e5a")
DIAMONDS = (("#4a6a68", "#466564", "#4f6f6b", "#436161"), ("#3d5d5f", "#3a595c", "#416263"))
# Round patches of moss, each (x, z, radius).
PATCHES = ((-3.1, 1.9, 0.42), (3.4, -2.6, 0.4), (-2.9, -4.4, 0.34), (4.3, 3.2, 0.5), (-4.4, -1.4, 0.5),
           (2.6, 5.9, 0.36), (-3.6, 6.3, 0.4))


def tiles() -> str:
    rng, stones = random.Random(11), ""

    def slab(left: float, near: float, width: float, depth: float, colours: tuple[str, ...]) -> str:
        outline = floor_rect(left + JOINT, left + width - JOINT, near + JOINT, near + depth - JOINT)
        return path(outline, rng.choice(colours))

    for row in range(-10, 8):
        stones += "".join(slab(x, row - 0.2, 1, 1, STONES) for x in (*range(-6, -KERB), *range(KERB, 6)))
    for left in (-KERB, LANE):
        stones += "".join(slab(left, row * 0.5 - 0.2, KERB - LANE, 0.5, KERB_STONES) for row in range(-19, 16))
    for row in range(-16, 15):
        for column in range(-3, 4):
            if (column + row) % 2 == 0 and (corners := diamond(column * 0.6, row * 0.6 - 0.2)):
                stones += path(face(*((x, 0, z) for x, z in corners)), rng.choice(DIAMONDS[column % 2]))
    return path(floor_rect(-7, 7, -9.6, FAR_WALL), GROUT) + lit(stones, "tile")


def diamond(x: float, z: float, reach: float = 0.574) -> list[Point]:
    """Returns the corners of a diamond, clipped to the lane and the far wall."""
    corners = clip([(x - reach, z), (x, z - reach), (x + reach, z), (x, z + reach)], LANE - JOINT)
    # clip() limits the first coordinate on both sides, so z is swapped in and measured from beyond the near end.
    return [(px, pz - 10) for pz, px in clip([(pz + 10, px) for px, pz in corners], FAR_WALL + 10 - 0.02)]


def moss() -> str:
    """Three layers of small discs. They grow along the joints, most thickly near the walls."""
    rng, layers = random.Random(5), ["", "", ""]
    noise = Noise(3)
    for x, z in joints():
        growth = (noise(x * 0.55 + 9, z * 0.55 + 20) * 0.8 + 0.34 * max(0, abs(x) - 2.2) / 2.6
                  + (0.12 if z > 5.5 else 0) - 0.52)
        if growth <= 0:
            continue
        size = 0.022 + 0.16 * growth
        spread = 0.02 + growth * 0.1
        layers[0] += disc(x + rng.gauss(0, spread), 0, z + rng.gauss(0, spread), size * rng.uniform(0.7, 1.25))
        if rng.random() < 0.6:
            spread = 0.015 + growth * 0.06
            layers[1] += disc(x + rng.gauss(0, spread), 0, z + rng.gauss(0.01, spread), size * rng.uniform(0.4, 0.75))
        if rng.random() < 0.12 + growth:
            layers[2] += disc(x + rng.gauss(0, growth * 0.06), 0, z + rng.gauss(0.02, growth * 0.05),
                              size * rng.uniform(0.2, 0.36))
    for x, z, radius in PATCHES:
        for k in range(60):
            angle, share = rng.uniform(0, 6.28), rng.random() ** 0.6
            dx, dz = radius * share * math.cos(angle), radius * share * math.sin(angle)
            layers[0] += disc(x + dx * 1.25, 0, z + dz, rng.uniform(0.05, 0.1))
            if share < 0.75:
                layers[1] += disc(x - 0.02 + dx * 1.1, 0, z + 0.04 + dz * 0.85, rng.uniform(0.035, 0.07))
            if share < 0.5 and k % 2:
                layers[2] += disc(x - 0.04 + dx, 0, z + 0.07 + dz * 0.8, rng.uniform(0.018, 0.035))
    return "".join(lit(path(outline, colour), "moss") for outline, colour in zip(layers, MOSS))


def joints(step: float = 0.055) -> Iterator[Point]:
    """Yields points (x, z) along the joints of the flagstones, first lengthwise and then across."""
    for x in (-5, -4, -3, -2, 2, 3, 4, 5):
        yield from ((x, -9 + k * step) for k in range(math.ceil((FAR_WALL + 8.9) / step)))
    across = [-5.2 + k * step for k in range(math.ceil(10.4 / step))]
    for row in range(-9, 8):
        yield from ((x, row - 0.2) for x in across if abs(x) > KERB)


class Noise:
    """Smooth noise from 0 to 1 on an endless unit grid. Unlike that of room textures, it doesn't repeat."""

    def __init__(self, seed: int):
        self.grid = defaultdict(random.Random(seed).random)

    def __call__(self, x: float, y: float) -> float:
        i, j = math.floor(x), math.floor(y)
        u, v = (t * t * (3 - 2 * t) for t in (x - i, y - j))
        near, far = (self.grid[i, row] * (1 - u) + self.grid[i + 1, row] * u for row in (j, j + 1))
        return near * (1 - v) + far * v
