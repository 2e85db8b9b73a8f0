"""The plants of the glasshouse, in folded paper. Each stands on (0, 0) and grows upwards, into negative y."""

import math
import random

from rigs.kit import leaf, tuft
from rigs.svg import join, path, put, stroke

from .paper import Drawing, lit, mix

FERN = ("#5f8d68", "#37604f")
BROAD = ("#5d8f80", "#2f5b58")
IVY = ("#5d8a5c", "#33594a")


def fan(count: int, spread: float, rng: random.Random) -> list[float]:
    """Angles from side to side. The outer leaves come first: those in the middle stand before them."""
    angles = [-spread + 2 * spread * k / (count - 1) + rng.uniform(-6, 6) for k in range(count)]
    return sorted(angles, key=abs, reverse=True)


def broad(length: float, seed: int, count: int = 6, spread: float = 80, colours: tuple[str, str] = BROAD) -> str:
    rng, text = random.Random(seed), ""
    for angle in fan(count, spread, rng):
        long, far = length * rng.uniform(0.8, 1.1), 0.3 * rng.random()
        shades = mix(colours[0], colours[1], far), mix(colours[1], "#18303a", far)
        text += lit(put(leaf(long, long * 0.24 * rng.uniform(0.85, 1.15), shades, math.copysign(0.14, angle)),
                        turn=angle), "plant")
    return text


def fern(length: float, seed: int, count: int = 7, spread: float = 75, colours: tuple[str, str] = FERN) -> str:
    rng, text = random.Random(seed), ""
    for angle in fan(count, spread, rng):
        long, far = length * rng.uniform(0.85, 1.1) * (1 - 0.22 * abs(angle) / spread), 0.25 * rng.random()
        shades = mix(colours[0], colours[1], far), mix(colours[1], "#1c3338", far)
        curl = 0.35 + abs(angle) / spread * 0.45
        text += lit(put(frond(long, length * 0.2, shades, curl), turn=angle * 0.62, sx=1 if angle >= 0 else -1,
                        sy=1), "plant")
    return text


def frond(length: float, width: float, colours: tuple[str, str], curl: float, count: int = 13) -> str:
    """A fern frond that curls over to the right."""
    x = y = 0.0
    stem, halves, step = [(0.0, 0.0)], ["", ""], length / count
    for k in range(1, count + 1):
        share = k / count
        angle = math.radians(-90 + 120 * curl * share * share)
        along = math.cos(angle), math.sin(angle)
        x, y = x + along[0] * step, y + along[1] * step
        stem.append((x, y))
        long = width * math.sin(math.pi * min(1, 0.12 + share * 0.9)) ** 0.7 * (1.06 - 0.5 * share) + 2
        base = step * 0.62
        for side in (0, 1):
            turn = angle + math.radians(66 if side else -66)
            out = math.cos(turn) * long, math.sin(turn) * long
            low = x - along[0] * base, y - along[1] * base
            high = x + along[0] * base * 0.4, y + along[1] * base * 0.4
            down = low[0] + out[0] * 0.6, low[1] + out[1] * 0.6
            up = high[0] + out[0] * 0.5, high[1] + out[1] * 0.5
            halves[side] += (f"M{join(*low)}Q{join(*down)} {join(x + out[0], y + out[1])}"
                             f"Q{join(*up)} {join(*high)}Z")
    line = "M" + "L".join(join(*point) for point in stem)
    return (path(halves[0], colours[0]) + path(halves[1], colours[1])
            + stroke(line, mix(*colours, 0.5), max(1.5, length * 0.014)))


def ivy(length: float, seed: int, size: float = 16, sway: float = 12) -> str:
    """Hangs down from (0, 0)."""
    rng = random.Random(seed)
    count = round(length / size)
    stem = [(math.sin(k / count * 5 + seed) * sway * k / count, length * k / count) for k in range(count + 1)]
    text = stroke("M" + "L".join(join(*point) for point in stem), mix(IVY[1], "#12262c", 0.4), 1.8)
    for k, (x, y) in enumerate(stem[1:]):
        long = size * (1.1 - 0.5 * k / count) * rng.uniform(0.85, 1.15)
        turn = (125 if k % 2 else -125) + rng.uniform(-20, 20)
        text += put(leaf(long * 1.25, long * 0.62, IVY, 0.1), x, y, turn)
    return lit(text, "plant")


def cushion(width: float, height: float, seed: int, colours: tuple[str, str] = ("#426649", "#628650")) -> str:
    """Moss that hangs over an edge: a dark tuft and a lighter one before it."""
    return lit(path(tuft(width, height, 12, seed, 0.8, 9), colours[0])
               + put(path(tuft(width * 0.63, height * 0.7, 9, seed + 4, 0.7, 6), colours[1]), -width * 0.07, -2),
               "plant")


def standing(width: float, height: float, below: float, body: str) -> Drawing:
    """Returns a drawing with the origin of `body` centred, `below` units above the lower edge."""
    return Drawing(width, height, put(body, width / 2, height - below))
