"""Mother Cloche, the boss of the rain cistern: an old snail who carries a bell of glass. The lamp inside is its
clapper."""

from .kit import M, Layer, brow, key_bow, lamp, moss, shaded, shifted, socket
from .rig import Rig
from .svg import box, circle, path, put, rounded, smooth, stroke, tube

BELL = (66, -62)  # the middle of its lip
GLASS = ("M-206 0C-176 -46 -160 -110 -152 -210C-146 -330 -96 -412 -40 -428"
         "C-14 -434 14 -434 40 -428C96 -412 146 -330 152 -210C160 -110 176 -46 206 0C120 26 -120 26 -206 0Z")
BROKEN = ("M-206 0C-176 -46 -160 -110 -152 -210L-118 -236L-132 -292L-84 -300L-78 -372L-36 -352L-14 -404L10 -372L40 -428"
          "C96 -412 146 -330 152 -210L108 -176L128 -132L96 -96L150 -70L206 0C120 26 -120 26 -206 0Z")
SHINE = ("M104 -280C98 -336 84 -366 62 -388C98 -374 122 -330 128 -280Z"
         "M-150 -70C-146 -86 -142 -104 -140 -122L-110 -116L-116 -60Z")


def mother_cloche() -> Rig:
    """Low in front and high behind, with two eyes on stalks."""
    rig = Rig(center=(40, -200), looks_left=True)
    rig.piece("stalkF", stalk(far=True), (-214, -214), "neck", turn=-14)
    rig.piece("lampF", lamp(30), (-265, -316), "stalkF")
    rig.piece("browF", brow(30), (-265, -316), "stalkF", turn=-12)
    rig.piece("foot", [
        path("M-250 0C-266 -48 -200 -74 -120 -78L150 -78C230 -70 290 -36 336 -2C250 12 -160 12 -250 0Z", M.wild),
        (path("M-250 0C-256 -18 -246 -30 -232 -36" + "".join(
            f"C{x + 10} {-12} {x + 40} {-12} {x + 52} {-34}" for x in range(-232, 240, 52))
            + "C300 -24 320 -12 336 -2C250 12 -160 12 -250 0Z", M.wild2), "fine"),
    ], (0, 0))
    rig.piece("neck", [
        path(smooth([(-62, 16), (-74, -70), (-64, -150), (-20, -178), (34, -158), (58, -90), (84, -10),
                     (20, 36)]), M.wild),
        (path(tube([(-66, -76, 6), (-14, -60, 7), (54, -86, 6)]), M.brass), "fine"),
        (stroke("M-62 -112C-48 -100 -34 -100 -20 -108", "#5c3450", 6), None),
        (path("M-74 -36C-30 -2 40 -4 82 -40L100 4C40 40 -40 44 -86 6Z", shaded("#8fb4a0", "#456f70")), "fine"),
        (path("M-30 -16L6 46L-44 30Z", shaded("#a9cdb4", "#52807c")) + circle(-26, -4, 15, M.brass), "fine"),
    ], (-186, -56), "foot")
    rig.piece("glass", [
        path(GLASS, M.lantern),
        (stroke("M-150 -214L-120 -190L-128 -150L-92 -128M-120 -190L-84 -206"
                "M-142 -268L-112 -262L-104 -300M-112 -262L-92 -244", "#e8ffff", 5, 0.9), None),
        (put(box(-15, -4, 30, 8, 3, M.brass), -124, -170, 8) + put(box(-15, -4, 30, 8, 3, M.brass), -108, -276, -30),
         "fine"),
    ], BELL, "bell")
    rig.spare("glass_broken", [
        path(BROKEN, M.lantern), (stroke(BROKEN, "#e8ffff", 7, 0.95), None),
        (stroke("M-152 -210L-100 -170L-112 -120M108 -176L60 -196L40 -150"
                "M10 -372L16 -320L-16 -290M96 -96L60 -110L40 -80", "#e8ffff", 5, 0.85), None)])
    rig.piece("clapper", [
        (box(-4, 0, 8, 112, 3, M.brass2), "fine"),
        path(rounded([(-44, 112), (44, 112), (56, 132), (-56, 132)], 6), M.brass),
        path(rounded([(-46, 132), (46, 132), (38, 220), (-38, 220)], 6), M.lantern_pane),
        ("".join(box(x - 4, 130, 8, 92, 3, M.brass2) for x in (-40, -13, 13, 40)), "fine"),
        path(rounded([(-50, 216), (50, 216), (34, 244), (-34, 244)], 8), M.brass),
    ], (66, -452), "bell")
    rig.piece("bell", [(path(SHINE, "#fff", 'opacity=".6"'), None), *LIP], BELL, "foot")
    rig.piece("yoke", [
        path(rounded([(-70, 10), (70, 10), (56, -26), (-56, -26)], 10), M.brass2),
        *shifted(moss(130, 34, 6), 0, -16),
        box(-15, -84, 30, 64, 10, M.brass2), put(key_bow(58), 0, -104), (circle(0, -104, 21, M.brass), "fine"),
    ], (66, -484), "bell")
    rig.piece("stalkN", stalk(far=False), (-184, -206), "neck", turn=10)
    rig.piece("lampN", lamp(30), (-190, -320), "stalkN")
    rig.piece("browN", brow(30), (-190, -320), "stalkN", turn=-6)
    rig.bone("tip", (66, -250), "bell")
    return rig


LIP = [path("M-218 -10C-120 22 120 22 218 -10L222 14C120 50 -120 50 -222 14Z", M.brass),
       (path("M-172 -90C-80 -66 80 -66 172 -90L176 -72C80 -46 -80 -46 -176 -72Z", M.brass2), "fine")]


def stalk(far: bool) -> list[Layer]:
    """An eye on a stalk, with half of a pair of spectacles."""
    return [path(tube([(0, 8, 14), (-10, -40, 11), (-26, -84, 11)]), M.wild2 if far else M.wild),
            *shifted(socket(30), -26, -106)]
