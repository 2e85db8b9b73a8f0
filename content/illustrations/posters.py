"""The pictures on the posters for the Tinker's wares. The panel adds the words above and below each."""

import math
from collections.abc import Callable

from rigs import kit
from rigs.kit import Layer, M, key_bow, nut, shifted
from rigs.svg import box, circle, ellipse, path, polygon, put, stroke, tube

from . import interactables
from .interactables import fine, flat

WIDTH, HEIGHT = 780, 800
WARE_X, WARE_Y = 440, 370


def sparkle(x: float, y: float, size: float) -> Layer:
    return flat(put(path("M0 -1Q.12 -.12 1 0Q.12 .12 0 1Q-.12 .12 -1 0Q-.12 -.12 0 -1Z", "#fffbe6"), x, y, sx=size))


def oil() -> list[Layer]:
    """An oil can with a drop at its spout."""
    handle = stroke("M90 -30C210 -60 220 110 120 110", "#b26a48", 24)
    spout = path(tube([(-10, -90, 22), (-50, -170, 16), (-150, -235, 11), (-235, -240, 7)]), M.brass)
    body = path("M-150 170C-150 20 -100 -60 -36 -84H36C100 -60 150 20 150 170Z", M.copper)
    drop = path("M-246 -214C-236 -186 -220 -172 -220 -152A26 26 0 0 1 -272 -152C-272 -172 -256 -186 -246 -214Z",
                M.hero_lamp)
    return [handle, spout, body, fine(box(-48, -112, 96, 40, 12, M.brass)), box(-166, 156, 332, 40, 16, M.brass),
            fine(circle(0, 58, 68, M.ivory)), fine(nut(42, 0, 58)), flat(drop), sparkle(150, -150, 40)]


def keys() -> list[Layer]:
    """Three wind-up keys in a fan."""
    def key(turn: float, size: float, metal: str) -> str:
        shape = box(-10, -130, 20, 150, 6, M.brass2) + put(key_bow(38), 0, -140) + circle(0, -140, 14, M.brass)
        return put(shape.replace(M.brass, metal), 10, 190, turn, size)

    return [key(-38, 1.5, M.copper), key(38, 1.5, M.steel), key(0, 2.3, M.brass), sparkle(-210, -200, 36),
            sparkle(226, -130, 26)]


def polish() -> list[Layer]:
    """An open tin of polish, with its lid behind it."""
    lid = [circle(70, -90, 150, M.steel), fine(circle(70, -90, 122, M.red)), fine(nut(64, 70, -100))]
    tin = path("M-190 60V160A190 56 0 0 0 190 160V60Z", M.steel2)
    label = path("M-190 84V146A190 56 0 0 0 190 146V84A190 56 0 0 1 -190 84Z", M.red)
    paste = ellipse(0, 60, 166, 42, M.saffron) + stroke("M-90 62C-50 30 70 34 80 60C70 80 -20 80 -20 62", "#ffe2a0", 8)
    return [*lid, tin, fine(label), ellipse(0, 60, 190, 56, M.steel), flat(paste), sparkle(-170, -130, 58),
            sparkle(-90, -230, 30), sparkle(250, 30, 32)]


# Each ware with the two colours of the rays behind it.
WARES: dict[str, tuple[Callable[[], list[Layer]], str, str]] = {
    "oil": (oil, "#1d6570", "#27808a"),
    "keys": (keys, "#8f3536", "#ab4a40"),
    "polish": (polish, "#3c5f3c", "#527a48"),
}


def ray(index: int, count: int = 28) -> str:
    angles = (2 * math.pi * (index + side) / count for side in (0, 1))
    return polygon([(WARE_X, WARE_Y), *((WARE_X + 900 * math.cos(a), WARE_Y + 900 * math.sin(a)) for a in angles)])


def poster(name: str) -> str:
    ware, dark, light = WARES[name]
    rays = box(0, 0, WIDTH, HEIGHT, 0, dark) + path("".join(ray(index) for index in range(0, 28, 2)), light)
    halo = circle(WARE_X, WARE_Y, 290, "#ffdf9f", 'opacity=".16"')
    floor = box(0, 690, WIDTH, HEIGHT - 690, 0, "#2a1a10")
    figures = [*shifted(ware(), WARE_X, WARE_Y - 20, 1.1), *shifted(interactables.tinker(True), 150, 730, 0.56)]
    return kit.document(WIDTH, HEIGHT, rays + halo + floor + kit.lit(figures, "translate(0 0)"))
