"""The Winder, the last boss: the first warden, whom nobody wound for forty years. He has Bulb's shape, gone wild, and
a great key in his back."""

from .heroes import BULB_COAT, BULB_HEAD, BULB_HOOD, BULB_ROOTS, gloved_arm, long_leg, petal
from .kit import M, Layer, key_bow, leaf, moss, shaded, shifted
from .rig import Rig
from .svg import box, circle, ellipse, path, polygon, put, stroke, tube

SIZE = 1.62  # compared with Bulb


def winder() -> Rig:
    """He holds the hand of a great clock. Drawn looking right."""
    rig = Rig(center=(0, -308))

    def piece(name: str, layers: list[Layer], joint: tuple, on: str = "center", turn: float = 0) -> None:
        rig.piece(name, shifted(layers, 0, 0, SIZE), (joint[0] * SIZE, joint[1] * SIZE), on, turn)

    rig.piece("key", [box(-19, -150, 38, 170, 12, M.brass2), put(key_bow(128), 0, -196),
                      (circle(0, -196, 44, M.brass), "fine"), (circle(0, -196, 20, "#4d3523"), None)],
              (-46, -290), "torso", turn=-58)
    piece("cape", [put(path(torn(190, 50), shaded("#a0603c", "#5a3430")), turn=44),
                   put(path(torn(204, 54), shaded("#c98a48", "#7a4434")), turn=22)], (-16, -199), "torso")
    piece("armF", gloved_arm(far=True), (32, -180), "torso", turn=55)
    piece("legF", long_leg(far=True), (29, -90))
    piece("legN", long_leg(far=False), (-26, -91))
    piece("torso", [*BULB_COAT, *shifted(moss(90, 24, 8), -6, -104)], (0, -96), turn=3)
    piece("roots", BULB_ROOTS, (10, -202), "head")
    piece("head", [path(BULB_HEAD, M.wild_face),
                   (stroke("M66 -100L54 -82L64 -70M-18 -16L-6 -28L-14 -42", "#6a4444", 3, 0.8), None),
                   *socket(12, -58, 22, 29), *socket(63, -59, 17, 27)], (8, -208), "torso")
    piece("lamps", eye(-24, 0, 21, 28) + eye(27, -1, 16, 26), (44, -266), "head")
    piece("sprout", [path(tube([(0, 8, 7), (-6, -30, 6), (-26, -64, 4)], 6), shaded("#8a6a44", "#54382c")),
                     put(leaf(70, 18, ("#b08a50", "#70503a"), -0.35), -8, -30, 58),
                     put(leaf(64, 16, ("#c49a58", "#7c5a3e"), 0.4), -24, -58, -74)], (10, -390), "hood")
    piece("hood", [path(BULB_HOOD, shaded("#8a5060", "#3a2440", 70)),
                   (stroke("M-68 -36C-72 -82 -38 -112 -12 -138M-46 -44C-46 -88 -16 -116 0 -146"
                           "M78 -92C66 -116 36 -130 14 -152", "#e0a04c", 4, 0.6), None)], (8, -208), "head")
    piece("sword", CLOCK_HAND, (26, -140), "armN", turn=-47)
    rig.bone("tip", (237 * SIZE, -367 * SIZE), "sword")
    piece("armN", gloved_arm(far=False), (-25, -181), "torso", turn=37)
    rig.colours = {M.ivory2: M.wild2, M.ivory: M.wild, M.saffron2: M.brass2, M.wood2: M.iron2, M.wood: M.iron}
    return rig


def torn(length: float, half: float) -> str:
    """A petal of the cape, with a ragged end."""
    shreds = ((-8, 0.6), (0, 1.08), (14, 0.7), (half * 0.5, 0.98), (half * 0.7, 0.5))
    return petal(length, half) + polygon([(x, length * share) for x, share in shreds])


def socket(x: float, y: float, rx: float, ry: float) -> list[Layer]:
    return [(ellipse(x, y, rx + 8, ry + 8, M.brass2), "fine"), (ellipse(x, y, rx + 1, ry + 1, "#1c1020"), None)]


def eye(x: float, y: float, rx: float, ry: float) -> list[Layer]:
    shine = ellipse(x + rx * 0.3, y - ry * 0.35, rx * 0.2, ry * 0.2, "#ffffff", 'opacity=".9"')
    return [(ellipse(x, y + 1, rx - 3, ry - 4, M.wild_lamp) + shine, None)]


# The hour hand: a spade at the end, and a ring where it once turned.
CLOCK_HAND = [
    box(-60, -8, 90, 16, 7, M.wood),
    (circle(-64, 0, 19, M.brass) + circle(-64, 0, 9, "#3a2430"), "fine"),
    path("M24 -10L196 -15C200 -44 232 -52 246 -28C270 -24 300 -10 330 0L24 0Z", M.steel)
    + path("M24 10L196 15C200 44 232 52 246 28C270 24 300 10 330 0L24 0Z", M.steel2),
    (circle(222, 0, 17, M.brass) + circle(222, 0, 9, "#3a2430"), "fine"),
    (box(14, -34, 16, 68, 7, M.brass) + circle(22, 0, 14, M.brass), "fine"),
]
