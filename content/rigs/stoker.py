"""The Stoker, the boss of the boiler hall: a mole with a boiler for a body."""

import math

from .kit import M, Layer, gauge, hexagon, key_bow, lamp, moss, needle, shaded, shifted, socket
from .rig import Rig
from .svg import box, circle, join, path, put, rounded, smooth, stroke, tube

GAUGE = (176, -274)


def stoker() -> Rig:
    """Coal shovels for hands, one of them up, and a valve wheel for a nose."""
    rig = Rig(center=(0, -216), looks_left=True)
    rig.piece("chimney", [
        path(tube([(0, 20, 40), (4, -80, 38), (14, -150, 38)]), M.iron),
        (box(-48, -22, 98, 22, 8, M.brass2) + put(box(-52, -12, 104, 24, 8, M.brass), 15, -152, 5), "fine"),
    ], (176, -412), "drum")
    rig.bone("smoke", (191, -575), "chimney")
    rig.piece("key", [box(-14, -62, 28, 100, 10, M.brass2), put(key_bow(54), 0, -64),
                      (circle(0, -64, 19, M.brass), "fine")], (284, -280), "drum", turn=64)
    rig.piece("handF", shovel(far=True), (-218, -486), "armF", turn=-18)
    rig.bone("tip", (-290, -700), "handF")
    rig.piece("armF", arm([(0, 0, 54), (-66, -60, 50), (-96, -150, 42)], far=True), (-120, -326), "drum")
    rig.piece("footF", FOOT, (168, -60))
    rig.piece("footN", FOOT, (-60, -60))
    rig.piece("drum", [
        path(smooth([(-204, 50), (-206, -90), (-130, -192), (20, -232), (186, -206), (284, -100), (292, 40), (218, 160),
                     (20, 196), (-140, 164)]), M.copper),
        ("".join(path(tube([(x, top, 11), (x + bulge, (top + low) / 2, 13), (x, low, 11)]), M.brass2)
                 for x, top, low, bulge, _ in BANDS), "fine"),
        ("".join(circle(x + 24 + bulge * (1 - ((y + 17) / reach) ** 2), y, 6, "#f6d59a")
                 for x, _, _, bulge, reach in BANDS for y in range(-150, 130, 42)), None),
        *[(put(shape, GAUGE[0], GAUGE[1] + 216, sx=-1, sy=1), light) for shape, light in gauge(54)],
        *shifted(moss(330, 92, 21, ((-70, -48, -34), (-30, -66, -8), (70, -52, 30))), 16, -196),
        ("".join(path(rounded(hexagon(radius, turn), 5), fill, f'transform="translate({x} {y})"')
                 for x, y, radius, turn, fill in ((36, -266, 30, 8, "#5a4a5a"), (8, -248, 24, 30, M.fire),
                                                  (68, -246, 26, 20, "#5a4a5a"))), "fine"),
    ], (0, -216))
    rig.piece("needle", [(put(needle(54)[0][0], sx=-1, sy=1), None)], GAUGE, "drum", turn=70)
    rig.piece("jaw", [
        path("M96 -36C30 20 -70 36 -134 0C-156 30 -146 64 -104 76C-20 96 80 80 124 16Z", M.iron2),
        (path("M88 -44C20 10 -70 24 -130 -4L-122 32C-60 70 40 44 104 -8Z", M.fire)
         + "".join(put(box(-5, -27, 10, 54, 4, M.brass2), *bar) for bar in (
             (-112, 28, 12), (-82, 31, 8), (-52, 31, 2), (-22, 27, -6), (8, 18, -14), (36, 5, -24))), "fine"),
    ], (-120, -152), "head")
    rig.piece("head", [
        path("M104 -142C20 -194 -84 -154 -176 -72C-208 -42 -208 18 -174 32"
             "C-100 58 10 78 88 48C154 18 160 -100 104 -142Z", M.wild),
        (path("M-176 -72C-208 -42 -208 18 -174 32C-162 36 -150 40 -138 42C-156 12 -156 -48 -134 -104"
              "C-150 -94 -164 -84 -176 -72Z", M.copper), "fine"),
        (stroke("M-104 2C-60 14 -20 16 20 10M-100 24C-60 34 -26 36 8 32", "#5c3450", 5, 0.5), None),
        (path("M-120 -136C-40 -184 70 -168 138 -96L128 -66C66 -134 -40 -150 -112 -106Z", M.wood2), "fine"),
        *shifted(socket(29), -108, -92), *shifted(socket(40), -34, -98),
    ], (-130, -210), "drum")
    rig.piece("lamps", shifted(lamp(29), -37, 3) + shifted(lamp(40), 37, -3), (-201, -305), "head")
    rig.piece("nose", valve(M.red, M.red2), (-330, -228), "head")
    rig.spare("nose_off", valve_off())
    rig.piece("handN", [(put(shape, sx=1, sy=0.62), light) for shape, light in map(lighted, shovel(far=False))],
              (74, -132), "armN", turn=186)
    rig.piece("armN", arm([(-6, -34, 50), (10, 0, 60), (30, 44, 54), (28, 92, 46)], far=False), (46, -232), "drum")
    return rig


# Two bands of brass round the boiler: x, top, bottom, how far they bulge, and how far their rivets reach.
BANDS = ((40, -230, 194, 44, 212), (196, -198, 166, 52, 182))

FOOT = [
    path(rounded([(-64, -8), (60, -8), (68, 38), (40, 60), (-84, 60), (-92, 32)], 14), M.brass2),
    (path("".join(f"M{x} 58L{x - 2} 34L{x + 18} 28L{x + 22} 58Z" for x in (-84, -54, -24)), M.steel), "fine"),
]


def lighted(layer: Layer) -> tuple[str, str | None]:
    return layer if isinstance(layer, tuple) else (layer, "edge")


def arm(line: list, far: bool) -> list[Layer]:
    (x0, y0, _), (x, y, half) = line[-2:]
    ring = put(box(-8, -half - 5, 16, 2 * half + 10, 6, M.brass2), x, y, math.degrees(math.atan2(y - y0, x - x0)))
    return [path(tube(line), M.wild2 if far else M.wild), (ring, "fine")]


def shovel(far: bool) -> list[Layer]:
    """It points up from its socket: a pan with five claws."""
    edge, xs = "M-32 -6L-92 -58L-104 -168", [-104 + 208 * i / 5 for i in range(6)]
    for a, b in zip(xs, xs[1:]):
        edge += (f"C{join(a + 2, -214, a + 10, -236, (a + b) / 2, -240)}"
                 f"C{join(b - 8, -226, b - 3, -196, b, -168 if b == xs[-1] else -174)}")
    return [box(-26, -34, 52, 50, 10, M.brass2 if far else M.brass),
            path(edge + "L92 -58L32 -6Z", M.steel2 if far else M.steel),
            (path("M-22 -24L-66 -64L-74 -164C-40 -178 40 -178 74 -164L66 -64L22 -24Z",
                  shaded("#7f99a3", "#b9cdd2") if far else shaded("#93adb6", "#dbe7e8")), "inner")]


def valve(rim: str, spokes: str) -> list[Layer]:
    """His nose: a hand wheel, seen a little from the side."""
    knobs = "".join(circle(60 * math.cos(i * math.pi / 4), 60 * math.sin(i * math.pi / 4), 19, rim) for i in range(8))
    wheel = path("M-64 0A64 64 0 1 1 64 0A64 64 0 1 1 -64 0ZM-42 0A42 42 0 1 0 42 0A42 42 0 1 0 -42 0Z", rim)
    return [put(circle(0, 0, 46, "#4a2430") + knobs + wheel, sx=0.72, sy=1),
            (put("".join(put(box(-7, -50, 14, 100, 4, spokes), turn=turn) for turn in (22, 82, 142))
                 + circle(0, 0, 19, M.brass), sx=0.72, sy=1), "fine")]


def valve_off() -> list[Layer]:
    """What is left when the wheel has been knocked off: a bare spindle in a glowing flange."""
    return [put(circle(0, 0, 46, M.copper2), sx=0.72, sy=1), (put(circle(0, 0, 32, M.fire), sx=0.72, sy=1), "inner"),
            (put(box(-30, -9, 44, 18, 6, M.brass2), -8, 0, 14), "fine")]
