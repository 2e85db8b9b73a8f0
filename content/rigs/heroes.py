"""The heroes: ivory tin, a seed or bulb for a head, a brass key, warm lamps for eyes, one saffron cloth."""

import math

from .kit import M, Layer, hexagon, key, key_bow, leaf, nut, shaded, shifted
from .rig import Rig
from .svg import box, circle, ellipse, join, path, put, rounded, smooth, stroke, tube


def acorn() -> Rig:
    """The hero with the shield: an acorn, low and round, with a trowel for a blade."""
    rig = Rig(center=(0, -165))
    rig.piece("key", [box(-8, -82, 16, 92, 6, M.brass2), put(key_bow(37), 0, -92),
                         (circle(0, -92, 13, M.brass), "fine")], (-34, -144), "torso", turn=-62)
    rig.piece("tail", [path(smooth(SCARF_BELOW), M.saffron2), path(smooth(SCARF_ABOVE), M.saffron)],
                 (-34, -172), "torso", turn=-16)
    rig.piece("armF", gloved_arm(far=True), (42, -152), "torso", turn=34)
    rig.piece("legF", booted_leg(far=True), (30, -56))
    rig.piece("legN", booted_leg(far=False), (-24, -54))
    rig.piece("torso", ACORN_TORSO, (0, -60))
    rig.piece("head", ACORN_HEAD, (6, -190), "torso")
    rig.piece("lamps", lamp_of_eye(-4, 0, 28, 29) + lamp_of_eye(68, -1, 22, 28), (6, -244), "head")
    rig.piece("brow", ACORN_BROW, (6, -190), "head")
    rig.piece("leaf", put(leaf(74, 23, bend=0.15), turn=62), (22, -390), "cap")
    rig.piece("cap", acorn_cup(), (8, -286), "head")
    rig.piece("blade", TROWEL, (94.5, -111.8), "armF", turn=-36)
    rig.bone("tip", (276, -243.5), "blade")
    rig.piece("armN", gloved_arm(far=False), (-40, -148), "torso", turn=104)
    rig.piece("shield", SHIELD, (-59, -89), "armN")
    return rig


def socket(x: float, y: float, rx: float, ry: float) -> list[Layer]:
    """The rim and the dark glass of an eye, seen a little from the side."""
    return [(ellipse(x, y, rx + 8, ry + 8, M.brass), "fine"), (ellipse(x, y, rx + 1, ry + 1, "#14242e"), None)]


def lamp_of_eye(x: float, y: float, rx: float, ry: float) -> list[Layer]:
    shine = ellipse(x + rx * 0.3, y - ry * 0.35, rx * 0.2, ry * 0.2, "#ffffff", 'opacity=".9"')
    return [(ellipse(x, y + 1, rx - 4, ry - 4, M.hero_lamp) + shine, None)]


def booted_leg(far: bool, top: float = -18) -> list[Layer]:
    boot = smooth([(-30, 26), (-28, 2), (0, -6), (28, 4), (56, 18), (66, 40), (56, 54), (0, 56), (-30, 54)], 0.5)
    return [box(-21, top, 42, 28 - top, 18, M.ivory2 if far else M.ivory), path(boot, M.wood2 if far else M.wood),
            (box(-33, 47, 100, 11, 5, M.brass2), "fine")]


def gloved_arm(far: bool) -> list[Layer]:
    glove = smooth([(38, -20), (62, -27), (86, -18), (92, 4), (80, 24), (56, 27), (38, 20)], 0.55)
    return [box(-19, -19, 66, 38, 19, M.ivory2 if far else M.ivory), path(glove, M.wood2 if far else M.wood),
            (box(34, -22, 13, 44, 6, M.brass), "fine")]


SCARF_ABOVE = [(6, -16), (-40, -26), (-84, -8), (-128, -26), (-168, -14), (-150, 2), (-160, 22), (-118, 12),
               (-80, 30), (-36, 14), (4, 16)]
SCARF_BELOW = [(4, -8), (-30, 4), (-62, 30), (-100, 34), (-128, 56), (-108, 62), (-106, 80), (-70, 66), (-40, 52),
               (-8, 22)]

TROWEL = [
    box(-34, -10, 62, 20, 9, M.wood),
    (box(24, -12, 14, 24, 5, M.brass), "fine"),
    (box(34, -6, 34, 12, 4, M.brass2), "fine"),
    path("M60 0L70 -33Q74 -44 88 -42L146 -28Q186 -17 228 0Z", M.steel)
    + path("M60 0L70 33Q74 44 88 42L146 28Q186 17 228 0Z", M.steel2),
]

ACORN_TORSO = [
    path(smooth([(-52, 8), (-62, -30), (-54, -82), (-34, -112), (0, -118), (36, -112), (56, -80), (62, -30),
                 (52, 8), (0, 20)]), M.ivory),
    (path("M-62 -34C-30 -20 30 -20 62 -34L60 -12C30 4 -30 4 -60 -12Z", M.wood), "fine"),
    (nut(17, 16, -14), "fine"),
    put(path(smooth([(-62, -10), (-40, -28), (0, -34), (44, -28), (66, -8), (56, 18), (20, 32), (-24, 30),
                     (-56, 16)]), M.saffron), 2, -106, 0, 1.16, 1.2),
    (put(path(smooth([(-58, 2), (-20, 12), (30, 10), (62, -4), (54, 18), (18, 31), (-26, 29), (-54, 16)], 0.5),
              M.saffron2), 2, -106, 0, 1.16, 1.2), "fine"),
]

ACORN_HEAD = [
    path(smooth([(-80, -6), (-98, -48), (-92, -100), (-54, -136), (4, -146), (62, -134), (96, -98), (100, -48),
                 (82, -6), (40, 12), (-38, 12)]), M.ivory),
    (path("M-86 -14C-40 10 40 10 86 -14L79 3C40 24 -40 24 -77 3Z", M.brass), "fine"),
    (box(28, -21, 20, 4.5, 2, "#b89f76") + box(30, -13, 16, 4.5, 2, "#b89f76"), None),
    *socket(-4, -54, 28, 29),
    *socket(68, -55, 22, 28),
]
ACORN_BROW = [(path("M-44 -96L36 -88L34 -68C12 -76 -14 -80 -40 -76Z", M.ivory)
               + path("M42 -90L102 -102L100 -80C84 -82 60 -76 44 -66Z", M.ivory), "fine")]

SHIELD = [
    circle(0, 0, 80, M.brass),
    (circle(0, 0, 66, M.enamel), "fine"),
    (put(leaf(46, 20, ("#fff6e2", "#e2d2ae")), -5, -4, -38) + put(leaf(46, 20, ("#fff6e2", "#e2d2ae")), 5, -4, 38)
     + path(rounded(hexagon(23, 30, 0, 20), 3), "#fff1d4") + circle(0, 20, 10, "#1c6d78"), "fine"),
    ("".join(circle(73 * math.cos(i * math.pi / 4 + 0.39), 73 * math.sin(i * math.pi / 4 + 0.39), 4, "#7a5630")
             for i in range(8)), None),
]


def acorn_cup() -> list[Layer]:
    """The cup of the acorn: a stalk, a rim, and rows of shingles."""
    stalk = "M-10 -80C-9 -100 -3 -114 16 -126L29 -117C15 -107 9 -94 9 -80Z"
    rim = ("M-116 -6C-114 -26 -100 -40 -84 -46L84 -46C100 -40 114 -26 116 -6"
           "C112 6 60 17 0 17C-60 17 -112 6 -116 -6Z")
    rows = ((106, -60, 0, 9, 15, ("#bd824d", "#a56e42")), (97, -74, -20, 8, 14, ("#d1965c", "#b87f4c")),
            (78, -84, -40, 7, 11, ("#e2ad70", "#ca915a")), (46, -90, -60, 5, 7, ("#f2c388", "#dba46c")))
    return [(path(stalk, M.wood), "fine"), path(rim, shaded("#b27a45", "#8b5a37")),
            *((path(shingles(*shape), shaded(*colours)), "fine") for *shape, colours in rows)]


def shingles(half: float, top: float, low: float, count: int, rise: float) -> str:
    """One row: a dome from `top`, with scallops that hang to `low`."""
    side = low - rise
    text = (f"M{join(-half, side)}C{join(-half * 0.95, top + (low - top) * 0.2, -half * 0.5, top, 0, top)}"
            f"C{join(half * 0.5, top, half * 0.95, top + (low - top) * 0.2, half, side)}")
    xs = [half * math.sin(math.pi / 2 * (1 - 2 * i / count)) for i in range(count + 1)]
    for a, b in zip(xs, xs[1:]):
        ya, yb, depth = low - rise * (a / half) ** 2, low - rise * (b / half) ** 2, (a - b) * 0.42
        text += f"C{join(a, ya + depth, b, yb + depth, b, yb)}"
    return text + "Z"


def bulb() -> Rig:
    """The hero with the sword: a tulip bulb, tall and pointed, with a long leaf of steel and a tap for its
    guard."""
    rig = Rig(center=(0, -190))
    rig.piece("key", key(30, 62), (-26, -175.5), "torso", turn=-65)
    rig.piece("cape", [put(path(petal(176, 46), shaded("#e9a542", "#b8692a")), turn=40),
                          put(path(petal(186, 50), PETAL) + path("M-3 6C-12 60 -8 120 0 172C6 120 8 60 3 6Z",
                                                                 "#e5762a", 'opacity=".75"'), turn=20)],
                 (-16.5, -199), "torso", turn=3)
    rig.piece("armF", shifted(gloved_arm(far=True), 0, 0, 0.9), (32.5, -180.5), "torso", turn=55)
    rig.piece("legF", long_leg(far=True), (29.5, -90.5))
    rig.piece("legN", long_leg(far=False), (-26.5, -91.5))
    rig.piece("torso", BULB_COAT, (0, -96), turn=3)
    rig.piece("roots", BULB_ROOTS, (10, -202), "head")
    rig.piece("head", [path(BULB_HEAD, M.ivory),
                          (path("M-62 -16C-20 8 40 8 78 -18C70 6 42 15 6 15C-28 15 -54 6 -62 -16Z", M.ivory2),
                           "fine"),
                          *socket(12, -58, 19, 30), *socket(63, -59, 15, 28)], (8, -208), "torso")
    rig.piece("lamps", lamp_of_eye(-24, 0, 19, 30) + lamp_of_eye(27, -1, 15, 28), (44, -266), "head")
    rig.piece("sprout", SPROUT, (10, -390), "hood")
    rig.piece("hood", [
        path(BULB_HOOD, shaded("#e8a468", "#95532f", 70)),
        (stroke("M-68 -36C-72 -82 -38 -112 -12 -138M-46 -44C-46 -88 -16 -116 0 -146"
                "M78 -92C66 -116 36 -130 14 -152", "#8a4c2f", 3, 0.5), None),
    ], (8, -208), "head")
    rig.piece("sword", shifted(SWORD, 24, 0), (26, -140), "armN", turn=-47)
    rig.bone("tip", (237, -367), "sword")
    rig.piece("armN", shifted(gloved_arm(far=False), 0, 0, 0.95), (-25.5, -181.5), "torso", turn=37)
    return rig


def petal(length: float, half: float) -> str:
    return (f"M-8 -6C{join(-half, length * 0.25, -half * 0.9, length * 0.75, 0, length)}"
            f"C{join(half * 0.9, length * 0.72, half * 0.9, length * 0.25, 10, -6)}Z")


def long_leg(far: bool) -> list[Layer]:
    return [box(-15, -20, 30, 82, 14, M.ivory2 if far else M.ivory), *shifted(booted_leg(far, 8)[1:], 0, 42, 0.92)]


PETAL = shaded("#ffe596", "#f0a63c")

BULB_COAT = [
    path("M-30 -108C-46 -60 -62 -14 -66 26C-50 22 -44 20 -36 10C-24 26 -10 34 2 38C14 32 26 24 36 10"
         "C46 20 54 22 68 24C62 -14 46 -62 32 -108Z", M.ivory),
    (path("M-26 -70C-34 -30 -30 4 2 38C34 4 38 -30 28 -70Z", shaded("#fffdf4", "#ecd9b2")), "fine"),
    (box(-45, -50, 92, 15, 6, M.saffron2), "fine"),
    (nut(14, 12, -42), "fine"),
]

BULB_HEAD = ("M-70 -34C-78 -84 -44 -116 -16 -140C-4 -152 2 -164 4 -176C14 -170 24 -158 38 -142"
             "C66 -116 92 -86 84 -36C78 -4 44 12 6 12C-32 12 -64 -4 -70 -34Z")
BULB_HOOD = ("M-82 -10C-98 -74 -54 -118 -22 -144C-6 -158 0 -174 2 -196C12 -174 26 -156 42 -143"
             "C74 -118 102 -92 98 -40C92 -48 88 -58 84 -70C74 -86 56 -98 38 -98C30 -98 24 -104 20 -110"
             "C8 -96 -10 -92 -22 -76C-34 -60 -34 -36 -28 -10C-38 -16 -46 -18 -54 -14C-62 -10 -72 -6 -82 -10Z")


def root(x: float, length: float, bend: float, half: float = 8) -> str:
    return (f"M{join(x - half, -6)}"
            f"C{join(x - half, length * 0.4, x - half * 0.4 + bend * 0.3, length * 0.8, x + bend, length)}"
            f"C{join(x + half * 0.6 + bend * 0.5, length * 0.7, x + half, length * 0.3, x + half, -6)}Z")


BULB_ROOTS = [
    path(root(-40, 34, -16) + root(-22, 48, -10) + root(46, 40, 18) + root(62, 26, 18), M.ivory2),
    (path(root(-6, 44, -8) + root(12, 58, 4) + root(30, 46, 12), M.ivory), "fine"),
]

# A bud on a bent stem, with one leaf.
SPROUT = [
    put(leaf(92, 20, ("#b4d36c", "#6b9a4a"), -0.3), -2, 4, -44),
    path(tube([(0, 8, 8), (-3, -14, 6.5), (-10, -34, 6)], 6), shaded("#b4d36c", "#6b9a4a")),
    put(path("M0 4C-30 -2 -32 -44 -6 -84C0 -74 4 -70 10 -64C14 -72 18 -76 26 -82C38 -44 32 -2 0 4Z", PETAL)
        + path("M2 4C-12 -14 -12 -44 10 -64C26 -40 22 -12 2 4Z", shaded("#ffc765", "#e5762a")),
        -11, -30, -22, 0.86),
]

SWORD = [
    box(-72, -9, 88, 18, 8, M.wood),
    (circle(-74, 0, 13, M.brass), "fine"),
    path("M26 -17C31 -20 36 -21 40 -21C70 -23 96 -24 120 -24C146 -24 170 -24 190 -22C212 -19 230 -16 246 -12"
         "C262 -8 274 -4 286 0L26 0Z", M.steel),
    path("M26 0L286 0C262 14 220 24 160 24L118 22" + "".join(f"L{x} 15L{x} 23" for x in range(108, 44, -12))
         + "L26 18Z", M.steel2),
    (box(12, -40, 15, 80, 7, M.brass) + "".join(circle(19.5, y, radius, M.brass) for y, radius in
                                                ((-42, 12), (42, 12), (0, 15))), "fine"),
]
