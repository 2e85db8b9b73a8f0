"""The monsters of the glasshouse: garden tools grown over. Rosy enamel, brass joints, one tool material each,
moss, a key, red lamps for eyes. Most are drawn looking left; Rig mirrors them."""

from .kit import M, Layer, brow, hoof, key, lamp, leaf, moss, nut, shaded, shifted, socket, tuft
from .rig import Rig
from .svg import box, circle, ellipse, path, put, rounded, smooth, stroke, tube


def canling() -> Rig:
    """A watering can. It spits."""
    rig = Rig(center=(0, -110), looks_left=True)
    drum = "M-96 -8C-98 -50 -88 -104 -78 -132C-40 -142 40 -142 78 -132C88 -104 98 -50 96 -8C60 16 -60 16 -96 -8Z"
    pipe = [(22, 14, 10), (12, 10, 24), (-8, 4, 26), (-44, -12, 20), (-78, -48, 15), (-104, -92, 13)]
    holes = ellipse(-5, 0, 12, 30, shaded("#5a3f2c", "#3a281f")) + "".join(
        circle(-5 + x, y, 2.6, "#e9c27a")
        for x, y in ((0, -18), (-4, -8), (4, -8), (0, 1), (-4, 10), (4, 10), (0, 19)))

    rig.piece("legF1", hoof(27, far=True), (-52, -64))
    rig.piece("legF2", hoof(27, far=True), (40, -64))
    rig.piece("tail", path(tube([(40, -30, 10), (104, -30, 11), (122, 14, 11), (104, 66, 11), (48, 76, 10)]),
                              M.brass2), (44, -158), "body")
    rig.piece("handle", path(tube([(-62, 0, 9), (-58, -54, 11), (0, -84, 12), (58, -54, 11), (62, 0, 9)]),
                                M.brass), (4, -186), "body")
    rig.piece("body", [
        path(drum, M.wild),
        (path("M-97 -36C-50 -16 50 -16 97 -36L96 -16C50 6 -50 6 -96 -16Z", M.brass2), "fine"),
        (ellipse(0, -133, 78, 15, M.brass), "fine"),
        (ellipse(0, -133, 66, 10, "#2a1c2c"), None),
        *shifted(socket(33), -16, -82),
    ], (0, -58))
    rig.piece("legN1", hoof(27), (-62, -52))
    rig.piece("legN2", hoof(27), (58, -52))
    rig.piece("moss", moss(128, 44, 4, ((6, -22, -24), (14, -22, 30))), (2, -188), "body")
    rig.piece("lamp", lamp(33), (-16, -140), "body")
    rig.piece("brow", brow(33), (-16, -140), "body")
    rig.piece("spout", [
        path(tube(pipe), M.wild),
        (put(box(-7, -21, 14, 42, 5, M.brass), -42, -12, 38), "fine"),
        (put(ellipse(0, 0, 17, 36, M.brass), -110, -102, 32), "fine"),
        (put(holes, -112, -103, 32), None),
    ], (-74, -108), "body")
    rig.bone("tip", (-190, -214), "spout")
    return rig


def snip() -> Rig:
    """Quick: a grasshopper of secateurs. The red grips are its thighs, the blades its arms."""
    rig = Rig(center=(10, -120), looks_left=True)

    def thigh(far: bool) -> list[Layer]:
        return [path(tube([(0, 6, 17), (30, -50, 24), (66, -112, 19), (88, -158, 12)]), M.red2 if far else M.red),
                (circle(88, -158, 14, M.brass2 if far else M.brass), "fine")]

    def shank(far: bool) -> list[Layer]:
        return [path(tube([(0, 0, 9), (22, 70, 8), (14, 150, 7), (4, 232, 7)]), M.steel2),
                (path("M-50 226L10 222L24 240L-44 242Z", M.brass2 if far else M.brass), "fine")]

    def arm(far: bool) -> list[Layer]:
        blade = ("M-52 26C-70 26 -84 16 -86 -2C-104 -44 -150 -70 -206 -62"
                 "C-172 -40 -148 -6 -118 14C-98 28 -76 34 -52 26Z")
        return [path(tube([(6, 0, 15), (-30, 22, 14), (-64, 16, 13)]), M.wild2 if far else M.wild),
                path(blade, M.steel2 if far else M.steel), (circle(-68, 12, 13, M.brass), "fine")]

    rig.piece("shankF", shank(far=True), (171, -236.5), "thighF", turn=8)
    rig.piece("thighF", thigh(far=True), (52, -100.5), turn=12)
    rig.piece("armF", arm(far=True), (-60.5, -94), "body", turn=30)
    rig.piece("legs", [path(tube([(-20, 10, 8), (-44, 50, 7), (-34, 98, 6)]), M.brass2),
                          path(tube([(14, 12, 8), (-4, 54, 7), (10, 98, 6)]), M.brass)], (-20, -101.5), turn=4)
    rings = "".join(path(tube([(x, -25 + x * 0.06, 4.5), (x + 7, 0, 5), (x + 2, 26 - x * 0.09, 4.5)]), M.brass)
                    for x in (22, 50, 78, 104))
    rig.piece("tail", [path("M0 -26C60 -30 120 -18 168 -32C150 4 80 34 0 28Z", M.wild2), (rings, "fine")],
                 (46, -101), "body", turn=4)
    rig.piece("key", key(25, 56), (18, -133), "body", turn=4)
    rig.piece("body", path(smooth([(-78, -14), (-50, -44), (10, -48), (62, -34), (74, 4), (40, 30), (-20, 34),
                                      (-66, 20)]), M.wild), (0, -100), turn=4)
    rig.piece("feelers", [path(tube([(0, 0, 5), (-26, -64, 4.5), (-80, -104, 4), (-128, -92, 3.5)]), M.brass),
                             path(tube([(10, -2, 5), (6, -74, 4.5), (-30, -128, 4), (-80, -134, 3.5)]), M.brass2)],
                 (-93.5, -164.5), "head", turn=4)
    rig.piece("head", [path(smooth([(-52, 6), (-46, -34), (-8, -50), (34, -36), (42, 4), (20, 36), (-24, 44)]),
                               M.wild), *shifted(socket(31), -14, -6)], (-82.5, -128), "body", turn=4)
    rig.piece("lamp", lamp(31), (-96, -135), "head")
    rig.piece("brow", brow(31), (-96, -135), "head", turn=4)
    rig.piece("shankN", shank(far=False), (132.5, -243), "thighN")
    rig.piece("thighN", [*thigh(far=False), (nut(20, 0, 4), "fine")], (33.5, -91.5), turn=4)
    rig.piece("armN", arm(far=False), (-51.5, -83.5), "body", turn=-4)
    rig.bone("tip", (-260, -131), "armN")
    return rig


def barrow() -> Rig:
    """It charges: a boar of a wheelbarrow. One wheel, two fork tines for tusks, grass for a mane."""
    rig = Rig(center=(0, -110), looks_left=True)

    def grip(far: bool) -> list[Layer]:
        return [path(tube([(0, 0, 10), (70, -18, 10), (116, -44, 10)]), M.wood2 if far else M.wood),
                path(tube([(104, -38, 13), (140, -62, 14), (168, -88, 12)]), M.red2 if far else M.red)]

    def leg(far: bool) -> list[Layer]:
        return [path(tube([(0, -10, 26), (10, 30, 18), (4, 66, 14)]), M.wild2),
                (path(rounded([(-22, 58), (22, 58), (28, 84), (-26, 84)], 5), M.brass2 if far else M.brass),
                 "fine")]

    def tusk(x: float, y: float, turn: float, fill: str) -> str:
        bent = tube([(24, 2, 12), (-14, 10, 12), (-44, -4, 10), (-58, -38, 7), (-54, -80, 1.2)])
        return put(path(bent, fill), x, y, turn)

    tyre = "".join(f"M{-r} 0A{r} {r} 0 1 1 {r} 0A{r} {r} 0 1 1 {-r} 0Z" for r in (74, 55))
    spokes = "".join(put(box(-4.5, -58, 9, 58, 3, M.iron), turn=angle) for angle in range(0, 360, 45))
    blades = "".join(put(leaf(length, 13, bend=0.3), x, -8, turn) for x, length, turn in (
        (-96, 66, -8), (-64, 88, 2), (-32, 74, 14), (2, 92, 18), (34, 70, 26), (66, 80, 32), (94, 56, 44)))
    rivets = "".join(circle(x, y, 5, M.brass) for x, y in ((66, -62), (104, -56), (60, 10), (22, 16)))

    rig.piece("gripF", grip(far=True), (97, -153), "tray", turn=-3)
    rig.piece("legF", leg(far=True), (96.5, -93), turn=-3)
    rig.piece("wheel", [path(tyre, M.iron, 'fill-rule="evenodd"'), (spokes, "fine"),
                           (circle(0, 0, 17, M.brass) + circle(0, 0, 6, "#4d3523"), "fine")],
                 (-68.5, -70.5), turn=-3)
    rig.piece("mane", [path(tuft(250, 50, 13, 3, 0.3, 8), M.moss2), (blades, "fine"),
                          (path(tuft(210, 34, 12, 9, 0.3, 7), M.moss), "fine")], (-11, -189.5), "tray", turn=-3)
    rig.piece("key", key(27, 60), (79.5, -186.5), "tray", turn=-3)
    rig.piece("tray", [
        path("M-150 -96C-60 -104 60 -104 142 -88C132 -40 116 0 84 26"
             "C30 40 -40 40 -84 18C-116 -10 -138 -50 -150 -96Z", M.wild),
        (path("M-156 -106C-60 -114 60 -114 148 -98L146 -80C60 -96 -60 -96 -152 -88Z", M.brass), "fine"),
        (rivets, "fine"), put(path(tube([(40, -20, 9), (0, 0, 9), (-56, 26, 9)]), M.brass2), -14, 0),
    ], (0, -98), turn=-3)
    rig.piece("legN", leg(far=False), (62.5, -87.5), turn=-3)
    rig.piece("gripN", grip(far=False), (71.5, -146), "tray", turn=-3)
    nose = ellipse(0, 0, 19, 36, M.copper) + "".join(ellipse(-4, y, 5.5, 8, "#3a2018") for y in (-12, 12))
    rig.piece("snout", [
        tusk(-30, 14, 10, M.steel2),
        path(smooth([(64, -56), (0, -50), (-62, -30), (-84, 0), (-62, 28), (0, 42), (60, 34), (74, -10)]), M.wild),
        (put(nose, -84, -4, 10), "fine"), *shifted(socket(29), 48, -22), tusk(-2, 30, 4, M.steel),
    ], (-142, -136.5), "tray", turn=-3)
    rig.piece("lamp", lamp(29), (-95.5, -161), "snout")
    rig.piece("brow", brow(29), (-95.5, -161), "snout", turn=-9)
    rig.bone("tip", (-232, -150), "snout")
    return rig


def shearbeak() -> Rig:
    """A heron with hedge shears for a head. It reaches far. Drawn looking right."""
    rig = Rig(center=(0, -200))
    wing_feathers = ((120, -14, 22, -100, M.wild2), (112, -10, 10, -92, M.wild), (98, -6, -4, -84, M.wild))
    tail_feathers = ((112, 24, -112, M.wild2), (120, 26, -94, M.wild), (108, 24, -76, M.wild))

    def leg(far: bool) -> list[Layer]:
        return [path("M-34 154L-4 136L10 136L52 150L50 156L14 150L30 160L24 164L0 152L-32 160Z", M.brass2),
                path(tube([(-34, 66, 7.5), (-12, 104, 7), (2, 142, 7)], 5), M.brass2),
                path(tube([(0, 0, 14), (-20, 36, 10), (-34, 66, 8)], 5), M.wild2),
                (circle(-34, 66, 12, M.brass2 if far else M.brass), "fine")]

    rig.piece("legF", leg(far=True), (22, -164))
    rig.piece("tail", [put(leaf(length, width, (light, M.wild2), 0.12), turn=turn)
                          for length, width, turn, light in tail_feathers], (-52, -196), "body")
    rig.piece("key", key(26, 56), (-22, -236), "body")
    rings = "".join(put(box(-half, -3.5, 2 * half, 7, 3, M.brass), x, y, turn) for x, y, half, turn in (
        (29, -36, 20, 8), (30, -62, 17.5, -6), (20, -88, 16.5, -20), (15, -112, 16, 0)))
    rig.piece("neck", [path(tube([(-8, 12, 26), (26, -16, 20), (30, -60, 15), (14, -100, 14), (22, -140, 15)]),
                               M.wild), (rings, "fine")], (52, -212), "body")
    rig.piece("body", path(smooth([(-78, -4), (-60, -44), (-10, -62), (44, -54), (76, -20), (70, 22), (30, 46),
                                      (-24, 40), (-64, 22)]), M.wild), (0, -190))
    rig.piece("legN", leg(far=False), (-6, -160))
    rig.piece("wing", [*(put(leaf(length, 28, (light, M.wild2), 0.12), x, y, turn)
                            for length, x, y, turn, light in wing_feathers),
                          (circle(0, 0, 17, M.brass) + circle(0, 0, 6, "#4d3523"), "fine")], (38, -194), "body")
    rig.piece("jawL", [path(tube([(-6, -10, 12), (-46, -32, 12), (-90, -36, 13), (-126, -22, 9)]), M.red2),
                          path("M-8 24C26 42 70 44 112 30C136 22 150 10 156 0C120 10 60 2 10 -14Z", M.steel2)],
                 (76, -362), "head")
    rig.piece("jawU", [path(tube([(-8, 8, 12), (-50, 22, 12), (-92, 18, 13), (-124, -2, 9)]), M.red),
                          path("M-10 -26C30 -44 100 -44 176 -2C120 -12 70 -8 8 12Z", M.steel)], (76, -362), "head")
    rig.piece("head", socket(36), (76, -362), "neck")
    rig.piece("lamp", lamp(36, look=2), (76, -362), "head")
    heavy_lid = "M-36 -12C-34 -30 -18 -40 2 -39C22 -38 36 -24 37 -4C18 -16 -10 -20 -36 -12Z"
    rig.piece("brow", (path(heavy_lid, M.brass), "fine"), (76, -362), "head")
    rig.bone("tip", (248, -364), "jawU")
    return rig


def cloche() -> Rig:
    """A healer: a snail under a garden bell; the light is the cure."""
    rig = Rig(center=(20, -130), looks_left=True)
    dome = ("M-116 0C-120 -70 -108 -150 -54 -186C-30 -200 30 -200 54 -186C108 -150 120 -70 116 0"
            "C60 16 -60 16 -116 0Z")
    shine = ("M-84 -34C-86 -90 -76 -140 -44 -164C-60 -130 -66 -84 -62 -34C-70 -30 -78 -30 -84 -34Z"
             "M70 -120C66 -140 58 -152 46 -162C62 -156 76 -140 80 -122Z")

    def stalk(far: bool) -> list[Layer]:
        return [path(tube([(0, 6, 10), (-8, -30, 8), (-22, -62, 8)]), M.wild2 if far else M.wild),
                *shifted(socket(23), -24, -74), *shifted(lamp(23), -24, -74)]

    rig.piece("stalkF", stalk(far=True), (-118, -114), "neck", turn=-16)
    rig.piece("foot", [
        path("M-150 0C-160 -34 -120 -52 -70 -54L90 -54C140 -50 176 -28 206 -2C150 8 -100 8 -150 0Z", M.wild),
        (path("M-150 0C-152 -12 -146 -20 -136 -26C-60 -12 80 -12 178 -22L206 -2C150 8 -100 8 -150 0Z", M.wild2),
         "fine"),
    ], (0, 0))
    rig.piece("neck", [
        path(smooth([(-46, 8), (-50, -40), (-34, -86), (-2, -96), (26, -74), (40, -30), (60, 10), (10, 26)]),
             M.wild),
        (path(tube([(-46, -18, 5), (-8, -8, 6), (42, -24, 5)])
              + tube([(-48, -44, 5), (-10, -34, 6), (36, -48, 5)]), M.brass), "fine"),
        (stroke("M-42 -66C-34 -58 -26 -58 -18 -62", "#5c3450", 5), None),
    ], (-108, -30), "foot")
    rig.piece("light", path(dome, M.cure), (44, -52), "foot")
    rig.piece("sprout", [
        path(tube([(0, 10, 8), (4, -40, 7), (0, -92, 6)]), "#5a8a3e"),
        put(leaf(96, 32, ("#f0ffb0", "#8cc455"), 0.15), 2, -50, 52)
        + put(leaf(96, 32, ("#e2f79c", "#7db64e"), -0.15), 2, -50, -52),
        put(leaf(72, 22, ("#f7ffc4", "#9ccf5e"), 0.1), 0, -86, 8),
        (path(tuft(150, 26, 10, 4, 0.2, 6), M.moss), "fine"),
    ], (44, -56), "light")
    rig.piece("glass", [(path(dome, "#eaffff", 'opacity=".10"') + path(shine, "#fff", 'opacity=".62"'), None),
                           path("M-126 -6C-60 14 60 14 126 -6L126 12C60 34 -60 34 -126 12Z", M.brass)],
                 (44, -52), "light")
    rig.piece("knob", [box(-20, -14, 40, 22, 8, M.brass2), *key(24, 42)], (44, -242), "light")
    rig.piece("stalkN", stalk(far=False), (-98, -110), "neck", turn=12)
    rig.bone("tip", (44, -150), "light")
    return rig
