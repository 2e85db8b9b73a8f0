"""What blocks the way in the glasshouse: the planters in the open, the raised beds along the sides, and the
balustrade over the pond at the near end. All have a pale stone edge, which the floor never has."""

import random

from rigs.kit import leaf, shaded
from rigs.svg import box, circle, ellipse, join, path, put

from . import plants
from .paper import FLAT, Drawing, grain, lit, mix, translucent

STONE, STONE_SHADE = ("#b4bfa8", "#8b9c90"), ("#6f847f", "#465c60")
CLAY, SOIL = ("#96684a", "#573f38"), "#1d3332"
WATER, RIPPLE, PAD = "#0f3446", "#4d93a6", ("#3f7560", "#2c5c52")


def blossom(radius: float) -> str:
    petals = "".join(put(ellipse(0, -radius * 0.6, radius * 0.36, radius * 0.48, "#dfdcc0"), turn=72 * k)
                     for k in range(5))
    return petals + circle(0, 0, radius * 0.27, "#e8b04e")


def trough(width: float, height: float, panels: int = 3, panel: tuple[str, str] = CLAY) -> str:
    """The front of a planter, from (0, 0) down: panels with a sprig on each, between stone posts."""
    post = 16
    step = (width - post) / panels
    sprig = "".join(put(leaf(long, 6, ("#c2935f", "#a3764c")), turn=turn)
                    for long, turn in ((24, -72), (24, 72), (19, -34), (19, 34), (17, 0)))
    sprigs = "".join(put(sprig, post / 2 + step * (k + 0.5), height - 13) for k in range(panels))
    posts = "".join(box(step * k, 0, post, height, 2, shaded("#8d9a88", "#5a6d69")) for k in range(panels + 1))
    plinth = box(0, height - 8, width, 8, 2, shaded("#71837a", "#485c5c"))
    return box(2, 0, width - 4, height, 0, shaded(*panel)) + lit(sprigs, "moss") + lit(posts + plinth, "plant")


def low_planter(width: float = 2.9, depth: float = 0.8, height: float = 0.68) -> Drawing:
    """A whole planter as the camera sees it, with a margin of 15 at the sides for the leaves that hang over.
    They hardly rise above its far edge, so they hide no more than the legs of whoever stands behind it."""
    w, top, front, rng = width * 100, depth * 100 * FLAT, height * 100 * FLAT, random.Random(3)
    rim = box(0, -top, w, top + 5, 4, shaded("#93a290", "#a9b39a")) + box(0, 2, w, 6, 2, "#71837a")
    text = trough(w, front) + lit(rim, "wall") + box(10, 7 - top, w - 20, top - 14, 3, SOIL)

    fresh, blue = ("#86b068", "#4b7d50"), ("#6aa892", "#35706a")
    text += "".join(put(plants.cushion(92, 20, x, ("#2f5640", "#3f6a46")), x, -30) for x in (58, 146, 232))
    text += put(plants.fern(62, 4, 7, 85, fresh), 146, -22)
    text += put(plants.broad(58, 5, 7, 78, blue), 56, -20) + put(plants.broad(54, 9, 7, 78, blue), 236, -20)
    for x, wide in ((36, 66), (112, 84), (186, 58), (252, 70)):
        text += put(plants.cushion(wide, 16, x, ("#4c7645", "#7ba053")), x, rng.uniform(-11, -5))
    text += put(plants.ivy(34, 2, 11, 5), 76, -4) + put(plants.ivy(40, 5, 11, 5), 214, -4)
    for x, y in ((22, -22), (92, -34), (108, -20), (124, -30), (180, -22), (198, -38), (266, -24), (250, -14)):
        text += lit(put(blossom(rng.uniform(7, 9.5)), x, y, rng.uniform(0, 72)), "moss")
    return Drawing(w + 30, 140, put(text, 15, 140 - front), 1.5)


def planter_shadow() -> Drawing:
    return Drawing(350, 100, f'<g filter="url(#blur6)">{box(18, 18, 314, 64, 14, "#030b11")}</g>', 0.4)


def bed(width: float = 1.5, length: float = 5) -> Drawing:
    """The top of a raised bed: ground cover, and coping stones at the right. It repeats from near to far."""
    w, h, coping, stones, rng = width * 100, length * 100 * FLAT, 27, 6, random.Random(6)

    def repeated(shape: str) -> str:
        return "".join(put(shape, 0, shift) for shift in (-h, 0, h))

    text = box(-30, -30, w + 60, h + 60, 0, SOIL)
    for count, colours in ((70, ("#35604c", "#264a42")), (44, ("#588a62", "#3a6650"))):
        leaves = "".join(put(leaf(rng.uniform(24, 38), 11, colours, 0.1), rng.uniform(0, w - coping - 14),
                             h * k / count, rng.uniform(-85, 85)) for k in range(count))
        text += lit(repeated(leaves), "moss")
    row = "".join(box(w - coping, h * k / stones + 1, coping, h / stones - 2, 3, mix(*STONE, rng.uniform(0.3, 1)))
                  for k in range(stones))
    moss = "".join(put(plants.cushion(40, 13, k), w - coping - 8, h * share)
                   for k, share in enumerate((0.14, 0.42, 0.52, 0.85)))
    return Drawing(w, h, text + lit(repeated(row), "wall") + moss + grain(w, h))


def baluster(height: float) -> str:
    """Stands on (0, 0)."""
    h = -height
    half = f"M0 0H6V-4L4 -6C{join(14, h * 0.3, 6, h * 0.55, 3.5, h * 0.8)}L{join(7, h * 0.9, 7, h, 0, h)}Z"
    return path(half, STONE[1]) + put(path(half, STONE[0]), sx=-1, sy=1)


def balustrade(length: float = 3.2, height: float = 0.95, drop: float = 1.3, is_overgrown: bool = True) -> Drawing:
    """One bay between two posts, on the wall that goes down to the pond. It repeats from side to side."""
    w, floor, below, rng = length * 100, height * 100 * FLAT, drop * 100 * FLAT, random.Random(2)
    course, blocks = below / 3, ""
    for row in range(3):
        shades = [mix(mix(*STONE_SHADE, rng.uniform(0, 0.5)), "#1f3d44", row * 0.3) for _ in range(4)]
        blocks += "".join(box((k + row % 2 / 2) * w / 4 + 1, floor + row * course + 1, w / 4 - 2, course - 2, 3,
                              shades[k % 4]) for k in range(-1, 5))
    text = box(-30, floor, w + 60, below + 30, 0, "#16292f") + lit(blocks, "tile")
    count = round(length / 0.32)
    text += lit("".join(put(baluster(floor - 30), w * k / count, floor - 6) for k in range(1, count)), "plant")
    sill = box(-30, floor - 8, w + 60, 9, 0, STONE[1]) + box(-30, floor + 1, w + 60, 7, 0, STONE_SHADE[0])
    rail = box(-30, 9, w + 60, 11, 0, STONE[0]) + box(-30, 20, w + 60, 6, 0, STONE_SHADE[0])
    post = box(-16, 12, 32, floor, 2, shaded(STONE[1], STONE_SHADE[0])) + box(-8, 33, 16, floor - 38, 3, "#647a76")
    cap = box(-21, 1, 42, 18, 3, STONE[0]) + box(-21, 18, 42, 7, 2, STONE_SHADE[0])
    text += lit(sill, "wall") + lit(rail, "wall")
    text += "".join(put(lit(post, "wall") + lit(cap, "wall"), x) for x in (0, w))
    if is_overgrown:
        text += put(plants.ivy(84, 3, 14), 58, 18) + put(plants.ivy(52, 6, 13), 82, 18)
        text += put(plants.cushion(70, 10, 2), 68, 17) + put(plants.cushion(84, 11, 7), 226, floor + 1)
    waterline = box(-30, floor + below - 3, w + 60, 9, 0, RIPPLE)
    return Drawing(w, floor + below, text + translucent(waterline, 0.8))


def rail(has_drop: bool) -> Drawing:
    """A short bay of the balustrade, with or without the wall below it."""
    bay = balustrade(2, is_overgrown=False)
    return bay if has_drop else bay._replace(height=103 * FLAT)


def coping(length: float = 2) -> Drawing:
    """The top of a low wall that runs away from us. It repeats from near to far."""
    h, shades = length * 100 * FLAT, (0.3, 0.8, 0.5)
    stones = "".join(box(0, h * k / 3 + 1, 34, h / 3 - 2, 3, mix(*STONE, shades[k % 3])) for k in range(-1, 4))
    return Drawing(34, h, box(-30, -30, 94, h + 60, 0, STONE_SHADE[1]) + lit(stones, "wall"))


def post() -> Drawing:
    """Stands on such a wall."""
    shaft = box(8, 26, 38, 44, 2, shaded(STONE[1], STONE_SHADE[0])) + box(18, 44, 18, 20, 3, "#647a76")
    cap = box(3, 3, 48, 30, 3, STONE[0]) + box(3, 31, 48, 7, 2, STONE_SHADE[0])
    return Drawing(54, 74, lit(shaft, "wall") + lit(cap, "wall"))


def lily_pad(radius: float, turn: float) -> str:
    """Folded like a leaf, and flat enough not to be taken for a button."""
    r = radius
    arc = f"A{join(r, r)} 0 0"
    halves = "".join(path(f"M0 0L{join(side * r * 0.26, r * 0.97)}{arc} {int(side < 0)} 0 {join(-r)}Z", fill)
                     for side, fill in zip((-1, 1), PAD))
    return put(put(halves, turn=turn), sx=1, sy=0.5)


def pond(width: float = 9, depth: float = 7) -> Drawing:
    """Dark water with ripples and lilies, in the wall's shadow at its far edge. It repeats from side to side."""
    w, h, rng = width * 100, depth * 100 * FLAT, random.Random(4)
    text = box(-30, -30, w + 60, h + 60, 0, WATER) + box(-30, 0, w + 60, 90, 0, shaded("#081c28", WATER))
    for k in range(90):
        x, y, long = rng.uniform(0, w), 8 + (h - 16) * rng.random() ** 1.4, rng.uniform(18, 62)
        ripple = path(f"M{join(-long)} 0Q0 -5 {join(long)} 0Q0 2 {join(-long)} 0Z", RIPPLE)
        repeated = "".join(put(ripple, x + shift, y) for shift in (-w, 0, w))
        text += translucent(repeated, rng.choice((0.2, 0.3, 0.55)))
    petals = "".join(put(leaf(long, 7, ("#cfd6c8", "#9fb3b4")), turn=turn)
                     for long, turn in ((21, -75), (21, 75), (22, -40), (22, 40), (23, 0)))
    for x, y, blooms in ((170, 84, True), (470, 150, True), (730, 66, False), (300, 290, False), (760, 330, True)):
        pads = "".join(put(lily_pad(radius, rng.uniform(0, 360)), x + dx, y + dy)
                       for dx, dy, radius in ((0, 0, 36), (58, 15, 25), (-44, 23, 20), (14, 35, 15)))
        text += lit(pads, "plant") + (lit(put(petals, x + 6, y + 2), "moss") if blooms else "")
    return Drawing(w, h, text, 1)


def water(width: float = 5, depth: float = 4) -> Drawing:
    """Ripples alone, so that it can be cut anywhere. It repeats in both directions."""
    w, h, rng = width * 100, depth * 100 * FLAT, random.Random(4)
    text = box(-30, -30, w + 60, h + 60, 0, "#17485c")
    for k in range(26):
        x, long = rng.uniform(0, w), rng.uniform(18, 58)
        ripple = path(f"M{join(-long)} 0Q0 -6 {join(long)} 0Q0 2 {join(-long)} 0Z", "#6fb5c6")
        repeated = "".join(put(ripple, x + shift, 5 + (h - 8) * k / 26) for shift in (-w, 0, w))
        text += translucent(repeated, rng.choice((0.2, 0.3, 0.55)))
    return Drawing(w, h, text, 1)


def lilies() -> Drawing:
    pads = "".join(put(lily_pad(radius, turn), x, y, sx=1, sy=1.25) for x, y, radius, turn in (
        (76, 32, 36, 40), (134, 50, 25, 170), (28, 58, 20, 290), (88, 74, 15, 100)))
    petals = "".join(put(leaf(long, 7, ("#e6ead8", "#b4c4c0")), turn=turn)
                     for long, turn in ((21, -75), (21, 75), (22, -40), (22, 40), (23, 0)))
    return Drawing(166, 92, lit(pads, "plant") + lit(put(petals, 80, 34), "moss"))
