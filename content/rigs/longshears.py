"""Lady Longshears, the boss of the fern gallery: a lady with a skirt of leaves, and the halves of a pair of hedge
shears for her arms."""

from .kit import M, Layer, key_bow, lamp, leaf, nut, shaded, socket
from .rig import Rig
from .svg import box, circle, ellipse, path, put, smooth, stroke, tube

WAIST = (0, -372)
PALE, FRESH = ("#f4e6b4", "#c0c078"), ("#cbe07c", "#7fab54")
FADED, DARK = ("#9cc060", "#5c8a48"), ("#5f8a4c", "#3c6040")


def longshears() -> Rig:
    """Tall and slim. One blade points at the hero, and the other is raised."""
    rig = Rig(center=(0, -372), looks_left=True)
    rig.piece("key", [box(-13, -50, 26, 70, 9, M.brass2), put(key_bow(58), 0, -62),
                      (circle(0, -62, 20, M.brass), "fine")], (46, -420), "bodice", turn=68)
    rig.piece("bladeF", blade(far=True), (-126, -628), "armF", turn=58)
    rig.piece("armF", arm([(0, 0, 25), (-40, -20, 20), (-78, -72, 16)], far=True), (-48, -552), "bodice")
    rig.piece("legF", leg(far=True), (34, -120))
    rig.piece("legN", leg(far=False), (-22, -120))
    rig.piece("hem", hanging(((-70, 40, 318), (-44, 25, 334), (-14, 9, 336), (20, -7, 336), (54, -23, 334),
                              (84, -39, 318)), 56, DARK), (6, -366))
    rig.piece("skirt", [
        *hanging(((-58, 48, 290), (-38, 32, 306), (-18, 16, 314), (4, 0, 316), (26, -16, 314),
                  (46, -32, 306), (66, -48, 288)), 50, FADED),
        *hanging(((-44, 54, 196), (-26, 32, 216), (-6, 11, 224), (16, -11, 224), (34, -32, 214),
                  (50, -54, 194)), 42, FRESH),
        *hanging(((-34, 62, 104), (-16, 32, 116), (2, 2, 120), (22, -28, 116), (38, -60, 104)), 34, PALE),
        (path("M-58 -12C-20 4 20 4 58 -12L60 14C20 32 -20 32 -60 14Z", M.brass), "fine"),
        (nut(17, -20, 12), "fine"),
    ], WAIST)
    rig.piece("ruff", [put(leaf(150, 30, PALE if i % 2 else FRESH), turn=-112 + 224 * i / 12) for i in range(13)],
              (2, -586), "bodice")
    rig.piece("bodice", [
        path(smooth([(-40, 10), (-46, -50), (-70, -120), (-64, -176), (-26, -204), (-16, -268), (18, -268), (28, -204),
                     (66, -172), (66, -110), (44, -50), (40, 10)]), M.wild),
        (path("M-50 -40C-20 -28 20 -28 48 -40L52 -60C20 -46 -20 -46 -58 -64Z", M.wild2), "fine"),
        (stroke("M-34 -150L-6 -122M-6 -150L-34 -122M-32 -104L-8 -80M-8 -104L-32 -80", "#f0cc84", 6), None),
        (path("M-66 -168C-40 -150 34 -150 66 -166L60 -186C30 -172 -30 -172 -58 -186Z", M.brass), "fine"),
    ], WAIST)
    rig.piece("crest", [put(leaf(length, 20, colours, -0.28), x, -6, turn) for length, x, turn, colours in (
        (150, 26, 66, DARK), (196, 16, 46, FADED), (232, 2, 26, ("#f2a08a", "#b4505c")))], (16, -716), "head")
    rig.piece("head", [
        path("M-46 -66C-90 -58 -150 -32 -196 10C-146 -4 -92 -12 -46 -18Z", M.steel),
        path("M-46 -26C-90 -20 -134 -4 -170 18C-124 14 -76 8 -36 -4Z", M.steel2),
        path(smooth([(-26, 10), (-54, -18), (-62, -66), (-30, -104), (14, -106), (46, -78), (48, -30),
                     (22, 8)]), M.wild),
        *[(put(shape, -24, -48), light) for shape, light in socket(33)],
        (path("M-68 -62C-52 -112 10 -126 54 -84L50 -60C20 -78 -6 -70 -10 -62C-28 -74 -52 -72 -68 -62Z",
              M.brass), "fine"),
    ], (0, -624), "bodice")
    rig.piece("lamp", lamp(33), (-24, -672), "head")
    rig.piece("armN", arm([(0, 0, 27), (8, 60, 22), (-34, 102, 17)], far=False), (30, -540), "bodice")
    rig.piece("bladeN", blade(far=False), (-6, -434), "armN", turn=4)
    rig.bone("tip", (-430, -470), "bladeN")
    return rig


def hanging(leaves: tuple, width: float, colours: tuple) -> list[Layer]:
    """A row of leaves that hang from a belt; each is (x, turn from the plumb line, length)."""
    return [put(leaf(length, width, colours), x, 0, 180 + turn) for x, turn, length in leaves]


def leg(far: bool) -> list[Layer]:
    """A steel shank on a pointed shoe."""
    return [path(tube([(0, -30, 12), (-6, 60, 9), (0, 122, 9)]), M.steel2),
            path("M22 150L16 112C0 106 -18 110 -34 124C-52 138 -66 144 -82 150Z", M.brass2 if far else M.brass)]


def arm(line: list, far: bool) -> list[Layer]:
    """A puffed leaf at the shoulder, and a sleeve."""
    x, y, half = line[-1]
    return [path(tube(line), M.wild2 if far else M.wild),
            (circle(x, y, half + 5, M.brass2 if far else M.brass), "fine"),
            (ellipse(0, 0, 36, 30, shaded("#9cc060", "#5c8a48") if far else shaded("#cbe07c", "#7fab54")), "fine")]


def blade(far: bool) -> list[Layer]:
    """Half of a pair of hedge shears: a red grip and a long blade with teeth. It points left."""
    teeth = "".join(f"L{x - 12} 30L{x} 20" for x in range(-234, -66, 24))
    return [path(tube([(60, 12, 13), (20, 2, 14), (-30, 0, 14)]), M.red2 if far else M.red),
            path("M-24 -22C-90 -40 -190 -44 -290 -30C-350 -20 -400 -6 -440 8L-24 8Z", M.steel2 if far else M.steel),
            path(f"M-24 4L-440 8C-380 20 -300 28 -246 26{teeth}L-60 24L-24 22Z",
                 shaded("#7d98a3", "#567480") if far else M.steel2),
            (put(box(-9, -36, 18, 72, 7, M.brass2 if far else M.brass), -28, 0)
             + circle(-28, 0, 15, M.brass) + circle(-28, 0, 6, "#4d3523"), "fine")]
