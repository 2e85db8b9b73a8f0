"""The backdrop of the start screen: the hero's own glasshouse at night, with his lamps and his tools."""

from rigs.kit import leaf, shaded
from rigs.svg import box, circle, ellipse, path, put, stroke, tube
from rooms.paper import lit
from rooms.plants import fern, ivy

from . import hall, hall_floor
from .canvas import LAMPLIGHT, TOP, Canvas, band, dust, glow, light_pool, vignette
from .threshold import darkness
from .triumph import hanging_lamp

HERO_X, HERO_Y = 540, 1130  # where the panel places the hero
LAMPS = ((182, 560), (898, 560))
BRASS, WOOD, TIN = shaded("#e3b970", "#8f6737"), shaded("#8f6244", "#5a3a2a"), shaded("#3f9a98", "#1c5e68")
CLAY, RIM = shaded("#c9805a", "#8a4d38"), shaded("#dc9670", "#a9644a")
IRON, HANDLE = shaded("#d5e2e2", "#7f99a2"), shaded("#a8754b", "#6b4630")


def backdrop() -> str:
    canvas = Canvas()
    night = "#0a1820"
    roof = canvas.vertical("roof", TOP, 420, ((0, night, 1), (0.5, night, 1), (0.75, night, 0.55), (1, night, 0)))
    shadow = canvas.radial("shadow", ((0, "#040c12", 0.95), (0.5, "#040c12", 0.6), (1, "#040c12", 0)))
    layers = [
        hall.walls(canvas) + hall_floor.tiles() + hall_floor.moss() + hall.planters(),
        darkness(canvas, lit_areas=((HERO_X, 1120, 660, 420), (HERO_X, 520, 440, 350), (187, 252, 280, 230),
                                    *((x, y + 120, 340, 340) for x, y in LAMPS))),
        light_pool(canvas, HERO_X, HERO_Y + 10, 560, 260),
        light_pool(canvas, HERO_X, 640, 380, 140),
        hall.door(canvas),
        glow(canvas, HERO_X, 470, 360, LAMPLIGHT, 0.45),
        band(TOP, 420, roof),
        *(ellipse(x, y - 4, width, width * 0.27, shadow, 'opacity=".7"') for x, y, _, _, width in THINGS),
        *(put(shape, x, y, sx=size) for x, y, size, shape, _ in THINGS),
        *(hanging_lamp(canvas, x, y) for x, y in LAMPS),
        put(ivy(1180, 2, 22, 16), 20, TOP) + put(ivy(1100, 3, 22, 16), 1060, TOP),
        vignette(canvas),
        dust(canvas),
    ]
    return canvas.document("".join(layers))


def pot(plant: str) -> str:
    """A clay pot that stands on (0, 0)."""
    return put(plant, 0, -62) + lit(path("M-34 -62H34L25 0H-25Z", CLAY) + box(-39, -72, 78, 20, 5, RIM), "wall")


def flower() -> str:
    petals = "".join(put(leaf(34, 14, ("#ffb95c", "#e07a35")), 0, -80, angle) for angle in range(0, 360, 60))
    stem = stroke("M0 0C-4 -34 4 -56 0 -78", "#5a8a4a", 5) + put(leaf(46, 13, ("#a9c466", "#64914b"), 0.1), 0, -16, 58)
    return lit(stem + petals + circle(0, -80, 10, "#7a4312"), "plant")


def watering_can() -> str:
    """A watering can that behaves."""
    spout = path(tube([(-30, -24, 12), (-62, -38, 9), (-88, -78, 7)]), TIN)
    handle = path(tube([(30, -66, 6), (70, -66, 6), (74, -26, 6), (34, -12, 6)]), BRASS)
    rose = put(ellipse(0, 0, 8, 20, BRASS), -92, -84, 36)
    body = path("M-40 0L-34 -74H34L40 0Z", TIN) + box(-37, -80, 74, 12, 5, BRASS) + box(-41, -16, 82, 9, 3, BRASS)
    return lit(handle + spout + rose + body, "wall")


def rack() -> str:
    """A barrel with a rake and a spade."""
    def tool(x: float, turn: float, length: float, head: str) -> str:
        return put(box(-5, -length, 10, length, 4, HANDLE) + put(head, 0, -length), x, -40, turn)

    rake = box(-42, -6, 84, 12, 4, IRON) + "".join(box(16 * k - 3, -30, 6, 28, 2, IRON) for k in range(-2, 3))
    spade = path("M-26 8H26L24 -44Q0 -74 -24 -44Z", IRON)
    barrel = (path("M-52 0C-60 -40 -58 -80 -50 -112H50C58 -80 60 -40 52 0Z", WOOD) + box(-57, -96, 114, 11, 3, BRASS)
              + box(-58, -26, 116, 11, 3, BRASS))
    return lit(tool(-16, -11, 236, rake) + tool(18, 9, 206, spade), "wall") + lit(barrel, "wall")


# What stands in the hall: place, size, picture, and the width of its shadow.
THINGS = ((905, 1010, 1.05, rack(), 100), (118, 992, 1.15, pot(fern(96, 5)), 66), (232, 1030, 1, pot(flower()), 58),
          (966, 1078, 0.95, watering_can(), 74))
