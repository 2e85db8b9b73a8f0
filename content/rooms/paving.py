"""The floors that tell the kinds of rooms apart: other lanes, the mosaics that lie on them, and the hallways' deck.

All keep to the greys of the plain lane, so that a fight on them stays readable.
"""

import math
import random
from collections.abc import Callable

from rigs.svg import Point, path, polygon

from .ground import DIAMONDS, GROUT, JOINT, KERB, STONES, Ground
from .paper import FLAT, Drawing, lit, mix

WIDTH, DEPTH, EDGE = 5, 7.5, 0.25  # of a lane's texture, and of its kerb stones


def courses(ground: Ground, rows: int, length: float, colour: Callable[[int, int], str], bond: float = 0) -> None:
    """Lays `rows` rows of stones between the kerbs. Every other row is shifted by `bond` of a stone."""
    depth, count = DEPTH / rows, math.ceil(WIDTH / length)
    for j in range(-1, rows + 1):
        for i in range(-1, count):
            start = EDGE + (i + bond * (j % 2)) * length
            left, right = max(start, EDGE), min(start + length, WIDTH - EDGE)
            if right - left > 0.1:
                ground.slab(left, j * depth, right - left, depth, colour(i, j % rows))


def any_of(colours: tuple[str, ...]) -> Callable[[int, int], str]:
    return lambda i, j: random.Random(i * 97 + j).choice(colours)


def kerbs(ground: Ground, stones: tuple[str, ...], count: int = 12) -> None:
    """Lays a row of `count` stones along each side of a lane."""
    for side, x in enumerate((0, WIDTH - EDGE)):
        for j in range(-1, count + 1):
            ground.slab(x, j * DEPTH / count, EDGE, DEPTH / count, any_of(stones)(side, j % count))


def lane_of(rows: int, length: float, colour: Callable[[int, int], str], bond: float = 0,
            kerb: tuple[str, ...] = KERB) -> Ground:
    ground = Ground(WIDTH, DEPTH)
    courses(ground, rows, length, colour, bond)
    kerbs(ground, kerb)
    return ground


def boards() -> Drawing:
    return lane_of(16, 3, any_of(("#5c5648", "#555145", "#625a49", "#4f4d44")), 0.5).drawing()


def bricks() -> Drawing:
    return lane_of(18, 0.75, any_of(("#565c52", "#4e574f", "#5d6052", "#48534f")), 0.5).drawing()


def chequer() -> Drawing:
    return lane_of(8, 0.9, lambda i, j: any_of(("#45626a", "#425e66") if (i + j) % 2 else STONES)(i, j)).drawing()


def overgrown() -> Drawing:
    """Old slabs with thick moss in their joints."""
    ground, rng = lane_of(6, 1.5, any_of(("#456460", "#3f5e5a", "#4a6862")), 0.5), random.Random(5)
    for row in range(6):
        for k in range(64):
            x = EDGE + 0.05 + k * 0.07
            ground.grow(rng, x, row * DEPTH / 6, 0.12 + 0.22 * math.sin(x * 1.7 + row * 2.4))
    return ground.drawing()


def deck(width: float, depth: float) -> Drawing:
    """One piece of a hallway, whichever way it runs."""
    ground, side = Ground(width, depth), 1
    across, along = round(width / side), round(depth / side)
    for i in range(-1, across + 1):
        for j in range(-1, along + 1):
            colour = any_of(DIAMONDS[(i + j) % 2])(i % across, j % along)
            ground.slab(i * width / across, j * depth / along, width / across, depth / along, colour)
    return ground.drawing()


def mosaic(size: float, rays: int, colours: tuple[str, str], waist: float, stones: tuple[str, ...] = STONES,
           kerb: tuple[str, ...] = KERB, grout: str = GROUT) -> Drawing:
    """An octagon with a folded star in it. It has corners, so nobody takes it for a warning or an arrival.
    `waist` is where the rays are widest, as a share of their length: a star has a low one, a flower a high one."""
    radius = size / 2 / math.cos(math.pi / 8) - 0.03

    def at(turn: float, share: float) -> Point:
        angle = 2 * math.pi * turn
        return (100 * (size / 2 + radius * share * math.sin(angle)),
                100 * FLAT * (size / 2 - radius * share * math.cos(angle)))

    def piece(colour: str, *corners: Point) -> str:
        return path(polygon([at(*corner) for corner in corners]), colour,
                    f'stroke="{grout}" stroke-width="{JOINT * 150}" stroke-linejoin="round"')

    ground = ""
    for k in range(8):
        a, b = (k - 0.5) / 8, (k + 0.5) / 8
        ground += piece(kerb[k % 3], (a, 1), (b, 1), (b, 0.91), (a, 0.91))
        ground += piece(stones[k % len(stones)], (a, 0.91), (b, 0.91), (0, 0))
    star = ""
    for shift, long, fade in ((0.5, 0.66, 0.5), (0, 0.8, 0)):
        for k in range(rays):
            turn = (k + shift) / rays
            for side, colour in zip((-1, 1), colours):
                star += piece(mix(colour, stones[0], fade), (0, 0), (turn + side * 0.42 / rays, long * waist),
                              (turn, long))
    heart = piece(kerb[2], *[((k + 0.5) / 8, 0.11) for k in range(8)])
    return Drawing(size * 100, size * 100 * FLAT, lit(ground, "tile") + lit(star, "tile") + lit(heart, "tile"))
