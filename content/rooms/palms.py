"""What grows in the palm dome: palms, agaves and bananas, in beds and in glazed tubs."""

import random

from rigs.kit import leaf, shaded
from rigs.svg import box, circle, ellipse, join, path, put, stroke

from . import plants
from .bounds import trough
from .dome import GLAZE, SAND, SAND_SHADE
from .obstacles import DEEP, FRONT, whole
from .paper import FLAT, Drawing, lit, mix

GRAVEL = "#6f5c45"
PALM, FAR_PALM = ("#74b391", "#2f6a62"), ("#3f7f7a", "#1f4c55")
AGAVE, BANANA = ("#9cc9b4", "#4b8a84"), ("#a3c766", "#55874a")
TRUNK = ("#a5835a", "#5b4433")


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
