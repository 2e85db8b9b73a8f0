"""Old Bellows. Bosses are twice as large as ordinary monsters, but their rigs still have only 14 pieces."""

import math

from .kit import M, Layer, hexagon, key_bow, lamp, leaf, moss, shaded, shifted, socket
from .rig import Rig
from .svg import Point, box, circle, ellipse, join, path, polygon, put, rounded, smooth, tube


def bellows() -> Rig:
    """Old Bellows, the boss of the glasshouse: a bull of pleated leather with brass horns to blow."""
    rig = Rig(center=(0, -250), looks_left=True)
    big, rivets = pleats((66, -20), 14, (-16, 176), (318, 118), ("#c8707a", "#6d3350"), ("#8a4460", "#47243e"))
    small, _ = pleats((46, 0), 11, (-20, 186), (236, 70), ("#dc8a86", "#83405a"), ("#a05468", "#552c46"))
    rig.piece("key", [box(-14, -62, 28, 100, 10, M.brass2), put(key_bow(56), 0, -64),
                         (circle(0, -64, 20, M.brass), "fine")], (172, -679.5), "fan", turn=19)
    rig.piece("fan", [big, small, ("".join(circle(x, y, 10.5, M.brass) for x, y in rivets), "fine")],
                 (-2.5, -266), "chest", turn=-3)
    far_leg = bull_leg(46, far=True)
    rig.piece("legsB", shifted(far_leg, -60, 14) + shifted(far_leg, 250, 4), (0, -216))
    rig.piece("chest", [
        path(smooth([(-236, 30), (-240, -70), (-170, -142), (-10, -176), (160, -176), (262, -110), (268, 0),
                     (180, 96), (20, 130), (-150, 108)]), M.wild2),
        *shifted(moss(240, 88, 15, ((-40, -46, -30), (6, -62, 4), (50, -44, 34))), 150, -128),
        ("".join(flower(x, y) for x, y in ((112, -146), (190, -150), (216, -120))), "fine"),
    ], (0, -216), turn=-3)
    rig.piece("legR", bull_leg(), (178.5, -173.5))
    rig.piece("hoofL", [path(smooth([(-44, -22), (0, -36), (44, -22), (36, 62), (-36, 62)]), M.wild2),
                           *shifted(bull_leg()[1:], 0, -36)], (-188, -114), "thighL")
    rig.piece("thighL", path(smooth([(-58, -40), (0, -76), (58, -40), (54, 30), (36, 76), (-36, 76),
                                        (-54, 30)]), M.wild), (-188, -178))
    rig.piece("hornR", horn(
        [(-56, -8, 30), (0, 4, 33), (66, 6, 32), (130, -36, 29), (160, -110, 28), (156, -176, 36), (152, -226, 60),
         (150, -250, 88)], ((56, 6, -8, 36), (152, -84, -74, 33)), (150, -258, -2), (97, 36), M.dark_horn),
        (-28, -347.5), "head", turn=6)
    rig.piece("hornL", horn(
        [(56, -8, 30), (0, 4, 33), (-70, 18, 32), (-140, 16, 29), (-196, -22, 30), (-236, -46, 42),
         (-262, -56, 66), (-276, -60, 92)],
        ((-66, 17, 4, 36), (-172, -4, 28, 33)), (-282, -62, 22), (62, 98), M.hot_horn),
        (-184, -349), "head", turn=2)
    rig.bone("tip", (-466, -421), "hornL")
    rig.piece("head", BULL_HEAD, (-109.5, -200.5), "chest", turn=2)
    rig.piece("lamps", shifted(lamp(34), -67, 0) + shifted(lamp(40), 67, 0), (-121.5, -285), "head", turn=2)
    rig.piece("brows", [(path(smooth(lid(-82, -1)), M.wild) + path(smooth(lid(52, 1)), M.wild), "fine")],
                 (-109.5, -200.5), "head", turn=2)
    nostrils = "".join(put(ellipse(0, 0, 25 * wide, 18, "#3a2418") + ellipse(0, 3, 17 * wide, 11, M.fire),
                           x, 30, turn) for x, turn, wide in ((-56, -22, 0.86), (38, 24, 1.06)))
    rig.piece("muzzle", [
        path(smooth([(-96, 26), (-62, -14), (0, -26), (62, -14), (96, 26), (92, 84), (52, 118), (0, 128),
                     (-52, 118), (-92, 84)]), M.copper),
        (path(smooth([(-88, 62), (0, 82), (88, 62), (54, 116), (0, 127), (-54, 116)]), M.copper2), "fine"),
        (nostrils, None),
    ], (-134.5, -161), "head", turn=2)
    rig.piece("ring", [path(rounded(hexagon(54), 6) + rounded(hexagon(35), 4), M.brass, 'fill-rule="evenodd"'),
                          (box(-17, -58, 34, 26, 9, M.copper2), "fine")], (-146.5, -55.5), "muzzle", turn=-3)
    return rig


def pleats(middle: Point, count: int, angles: Point, size: Point, light: tuple,
           dark: tuple) -> tuple[str, list[Point]]:
    """A concertina round `middle`, opened between two angles, anticlockwise from the right; and where its outer
    folds are riveted. It reaches size[0] far, and size[1] further at the top of its back."""
    def point(share: float, angle: float) -> Point:
        reach = share * (size[0] + size[1] * math.exp(-(((angle - 62) / 46) ** 2)))
        return middle[0] + reach * math.cos(math.radians(angle)), middle[1] - reach * math.sin(math.radians(angle))

    folds, begin, step = "", angles[0], (angles[1] - angles[0]) / (2 * count)
    for i in range(2 * count):
        a, b = begin + i * step, begin + (i + 1) * step
        outer, inner = (1, 0.925) if i % 2 == 0 else (0.925, 1)
        folds += path(polygon([point(0.18, a), point(outer, a), point(inner, b), point(0.18, b)]),
                      shaded(*(dark if i % 2 else light)))
    return folds, [point(0.955, begin + 2 * i * step) for i in range(count + 1)]


def bull_leg(half: float = 60, far: bool = False) -> list[Layer]:
    w = half
    band = (f"M{join(-w * 0.76, 46)}C-20 58 20 58 {join(w * 0.76, 46)}"
            f"L{join(w * 0.72, 70)}C20 82 -20 82 {join(-w * 0.72, 70)}Z")
    hoof = [(-w, 118), (-w * 0.55, 84), (w * 0.55, 84), (w, 118), (w * 0.86, 158), (-w * 0.86, 158)]
    return [path(smooth([(-w * 0.95, -60), (0, -86), (w * 0.95, -60), (w * 0.8, 20), (w * 0.62, 96),
                         (-w * 0.62, 96), (-w * 0.8, 20)]), M.wild2 if far else M.wild),
            (path(band, M.brass2), "fine"), (path(rounded(hoof, 7), M.brass2 if far else M.brass), "fine")]


def flower(x: float, y: float) -> str:
    petals = "".join(circle(x + 9 * math.cos(i * 1.257), y + 9 * math.sin(i * 1.257), 7, "#f6ead0")
                     for i in range(5))
    return petals + circle(x, y, 6, "#f0a33c")


def horn(line: list, rings: tuple, bell: tuple, size: Point, inside: str) -> list[Layer]:
    """A brass horn along a line of (x, y, half of its width). Rings and the bell are (x, y, turn)."""
    upper = [(x, y - half * 0.5, half * 0.5) for x, y, half in line]
    return [path(tube(line), M.brass), (path(tube(upper), "#fff2c4", 'opacity=".28"'), None),
            *((put(box(-8, -half, 16, 2 * half, 6, M.brass), x, y, turn), "fine") for x, y, turn, half in rings),
            (put(ellipse(0, 0, *size, M.brass), *bell), "fine"),
            (put(ellipse(0, 3, size[0] * 0.86, size[1] * 0.82, inside), *bell), None)]


def lid(x: float, side: int) -> list[Point]:
    points = [(-50, -60), (-48, -104), (-8, -132), (36, -132), (50, -108), (22, -96), (-14, -78)]
    return [(x + px * side, y) for px, y in points][::side]


BULL_HEAD = [
    put(leaf(128, 34, ("#a9cc66", "#5f8f47"), 0.12), 88, -108, 108)
    + put(leaf(112, 32, ("#a9cc66", "#5f8f47"), -0.12), -92, -100, -122),
    path(smooth([(-114, -146), (-66, -194), (-6, -206), (60, -196), (114, -150), (120, -90), (92, -10), (62, 60),
                 (-16, 84), (-84, 62), (-96, -10), (-116, -90)]), M.wild),
    (path("M-44 -204L12 -206L12 -60L-6 4L-44 4L-56 -60Z", shaded("#e09aa0", "#96506c")), "fine"),
    *shifted(socket(34), -82, -84),
    *shifted(socket(40), 52, -84),
    *shifted(moss(150, 50, 9), -6, -182),
]
