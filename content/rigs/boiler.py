"""The monsters of the boiler room, drawn in the same style as those of the glasshouse."""

from .kit import M, Layer, brow, hexagon, hoof, key, lamp, moss, shaded, shifted, socket
from .rig import Rig
from .svg import box, circle, ellipse, path, put, rounded, smooth, stroke, tube


def potbelly() -> Rig:
    """Slow and heavy: a pot-bellied stove with two cast weights for fists."""
    rig = Rig(center=(0, -160), looks_left=True)

    def weight(far: bool) -> list[Layer]:
        return [path(tube([(0, -4, 15), (-6, 36, 15), (0, 74, 14)]), M.copper2 if far else M.copper),
                (box(-19, 60, 38, 13, 5, M.brass2), "fine"),
                path(rounded([(-42, 78), (42, 78), (60, 168), (-60, 168)], [20, 20, 10, 10]),
                     M.iron2 if far else M.iron),
                (path("M-58 140L58 140L60 156L-60 156Z", M.brass2 if far else M.brass), "fine")]

    belly = ("M-96 -214C-132 -186 -160 -130 -156 -78C-152 -36 -126 -4 -92 12C-40 26 40 26 92 12"
             "C126 -4 152 -36 156 -78C160 -130 132 -186 96 -214C40 -228 -40 -228 -96 -214Z")
    bars = "".join(box(x - 5, -half, 10, 2 * half, 3, "#5c3450")
                   for x, half in ((-30, 36), (-10, 44), (10, 44), (30, 36)))
    door = [(ellipse(0, 0, 62, 56, M.brass), "fine"), (ellipse(0, 0, 50, 44, M.fire) + bars, None),
            (box(56, -12, 20, 24, 6, M.brass), "fine")]
    rig.piece("pipe", [
        path(tube([(0, 10, 26), (2, -60, 25), (18, -92, 25), (52, -104, 25)]), M.iron2),
        (put(box(-11, -34, 22, 68, 6, M.brass2), 56, -105, -8) + box(-32, -40, 66, 15, 6, M.brass2), "fine"),
    ], (74, -254), "body")
    rig.bone("smoke", (140, -360), "pipe")
    rig.piece("key", key(31, 64), (128, -178), "body", turn=50)
    rig.piece("armF", weight(far=True), (-144, -190), "body", turn=16)
    rig.piece("legF", hoof(42, far=True), (-66, -56))
    rig.piece("legN", hoof(44), (62, -50))
    rig.piece("body", [
        path(belly, M.wild),
        (path("M-146 -130C-70 -108 70 -108 146 -130L152 -110C70 -88 -70 -88 -152 -110Z", M.brass2)
         + path("M-112 1C-40 24 40 24 112 1L92 14C40 27 -40 27 -92 14Z", M.brass2), "fine"),
        *shifted(door, -36, -50),
    ], (0, -58))
    rig.piece("head", [
        path("M-98 10C-104 -34 -66 -66 0 -68C66 -66 104 -34 98 10C60 24 -60 24 -98 10Z", M.wild2),
        (path("M-92 -24C-50 -40 40 -40 84 -24L68 20C40 30 -50 30 -80 20Z", "#241626"), None),
    ], (-14, -264), "body")
    rig.piece("lamps", (ellipse(-30, -1, 15, 12, M.wild_lamp) + ellipse(30, 1, 16, 12, M.wild_lamp), None),
                 (-30, -254), "head")
    rig.piece("lid", [
        (path("M-112 0C-110 -54 -60 -82 0 -82C60 -82 110 -54 112 0C76 -18 30 -10 -14 4C-46 -8 -80 -12 -112 0Z",
              M.wild), "fine"),
        (circle(0, -84, 16, M.brass), "fine"),
    ], (-14, -264), "head")
    rig.piece("moss", moss(136, 44, 12, ((14, -26, 30),)), (96, -242), "body")
    rig.piece("armN", weight(far=False), (150, -180), "body", turn=-8)
    rig.bone("tip", (-186, -40), "armF")
    return rig


def gnat() -> Rig:
    """A shooter in the air: an oil can with a long spout."""
    rig = Rig(center=(0, -236), looks_left=True)

    def wing(far: bool) -> list[Layer]:
        veins = "M6 -8C16 -60 24 -120 38 -176M12 -40C30 -60 50 -80 68 -92M8 -70C0 -90 -6 -110 -4 -126"
        return [path("M0 0C-30 -50 -30 -150 40 -190C84 -170 90 -80 24 -6Z",
                     shaded("#b9d6dc", "#7fa6b2") if far else shaded("#f4fffb", "#a6cdd4")),
                (stroke(veins, "#6d97a4", 3.5, 0.7), None)]

    def legs(far: bool) -> list[Layer]:
        both = "".join(tube([(x, 0, 7), (x - 30, 46, 6)], 2) + tube([(x - 32, 42, 6), (x - 8, 104, 4)], 2)
                       for x in (0, 54))
        return [path(both, M.brass2 if far else M.brass),
                (circle(-31, 45, 8, M.brass) + circle(23, 45, 8, M.brass), "fine")]

    rig.piece("wingF", wing(far=True), (30.5, -289.5), "can", turn=40)
    rig.piece("legsF", legs(far=True), (18.5, -193.5), "can", turn=-6)
    rig.piece("spout", [
        path(tube([(20, 0, 24), (-30, -4, 17), (-92, 2, 11), (-146, 34, 8.5), (-178, 92, 6.5)]), M.copper),
        (put(box(-7, -23, 14, 46, 5, M.brass), -8, -2, 4) + circle(-178, 92, 10, M.brass), "fine"),
    ], (-83, -223), "can", turn=-6)
    rig.piece("key", key(25, 54), (78, -296.5), "can", turn=18)
    rig.piece("can", [
        path("M-96 -24C-40 -34 20 -84 96 -84C112 -50 112 50 96 84C20 84 -40 40 -96 30C-102 14 -102 -8 -96 -24Z",
             M.wild),
        (put(ellipse(0, 0, 27, 88, M.brass), 100, 0), "fine"), (ellipse(106, 0, 19, 70, M.wild2), "fine"),
        (ellipse(111, 0, 9, 34, M.brass), "fine"),
        (path(tube([(50, -76, 6), (60, 0, 7), (50, 74, 6)]), M.brass2), "fine"),
        *shifted(socket(33), -30, 0),
    ], (0, -236), turn=-6)
    rig.piece("legsN", legs(far=False), (-11, -186.5), "can", turn=-6)
    rig.piece("moss", moss(84, 30, 5, ((-6, -14, -18), (8, -14, 30))), (12.5, -309.5), "can", turn=-6)
    rig.piece("wingN", wing(far=False), (6, -295), "can", turn=8)
    rig.piece("lamp", lamp(33), (-30, -233), "can")
    rig.piece("brow", brow(33), (-30, -233), "can", turn=-14)
    rig.piece("drop", path("M0 -22C8 -8 15 0 15 10C15 20 8 26 0 26C-8 26 -15 20 -15 10C-15 0 -8 -8 0 -22Z",
                              shaded("#ffd08a", "#e5762a")), (-250.5, -98), "spout", turn=-6)
    rig.bone("tip", (-250.5, -113), "spout")
    return rig


def scuttler() -> Rig:
    """It throws bombs: a coal scuttle with a shovel for a tail."""
    rig = Rig(center=(0, -110), looks_left=True)
    coals = "".join(path(rounded(hexagon(radius, turn, x, y), 4), fill) for x, y, radius, turn, fill in (
        (-70, -4, 19, 10, M.fire), (-32, -12, 17, 30, "#6b5566"), (4, -16, 20, 5, M.fire),
        (38, -6, 16, 20, "#6b5566")))
    embers = "".join(path(rounded(points, 5), M.fire) for points in (
        [(-30, -12), (-12, -36), (14, -34), (22, -10), (0, 6), (-22, 6)], [(28, -4), (42, -14), (44, 8), (30, 14)],
        [(-44, 0), (-34, 12), (-30, 26), (-44, 16)]))

    rig.piece("legF1", hoof(25, far=True), (-46, -56))
    rig.piece("legF2", hoof(25, far=True), (66, -58))
    rig.piece("shaft", [path(tube([(0, 0, 12), (74, -20, 12), (112, -96, 12), (86, -180, 12)]), M.wood),
                           (circle(0, 0, 17, M.brass), "fine")], (88, -118), "hod", turn=4)
    rig.piece("bomb", [path(smooth([(-50, 6), (-42, -36), (2, -54), (44, -36), (52, 8), (26, 44), (-22, 46)]),
                               M.coal), (embers, "fine")], (132, -352), "scoop", turn=12)
    rig.piece("scoop", [
        path(tube([(0, 0, 11), (-12, -12, 12), (-22, -16, 12)]), M.brass2),
        path("M-16 -44C-50 -34 -96 -34 -134 -60C-134 -10 -104 24 -62 26C-30 26 -8 8 -4 -20Z", M.steel2),
        (path("M-134 -60C-96 -34 -50 -34 -16 -44L-8 -32C-50 -18 -100 -20 -136 -44Z", M.steel), "fine"),
    ], (186.5, -291.5), "shaft", turn=12)
    rig.piece("bail", path(tube([(-74, 6, 8), (-50, -60, 9), (14, -78, 9), (66, -50, 9), (84, 0, 8)]),
                              M.brass2),
                 (4, -160), "hod", turn=-10)
    rig.piece("coals", [path(smooth([(-104, 16), (-92, -16), (-60, -34), (-26, -26), (8, -40), (44, -24),
                                        (70, 6), (40, 30), (-60, 34)], 0.42), M.coal),
                           (coals, "fine")], (-2, -168), "hod")
    rig.piece("hod", [
        path("M-146 -142C-118 -104 -60 -92 0 -96C50 -98 84 -108 100 -124C108 -80 104 -30 84 4C40 20 -30 20 -66 6"
             "C-92 -30 -122 -80 -146 -142Z", M.wild),
        (path("M-156 -152C-122 -110 -60 -100 0 -104C50 -106 88 -116 104 -132L104 -114C84 -98 50 -90 0 -88"
              "C-64 -84 -120 -96 -150 -136Z", M.brass), "fine"),
        (path("M-80 -18C-30 0 50 0 94 -18L84 4C40 20 -30 20 -66 6Z", M.brass2), "fine"),
        *shifted(socket(32), -56, -52),
    ], (0, -56))
    rig.piece("moss", moss(76, 28, 8, ((4, -12, 24),)), (74, -168), "hod")
    rig.piece("legN1", hoof(26), (-32, -48))
    rig.piece("legN2", hoof(26), (52, -48))
    rig.piece("lamp", lamp(32), (-56, -108), "hod")
    rig.piece("brow", brow(32), (-56, -108), "hod", turn=-4)
    rig.bone("tip", (132, -352), "scoop")
    return rig
