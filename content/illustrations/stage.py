"""The backdrop of the hero's screen: the hall is dark, and a lamp shines on the place where he stands."""

from rigs.svg import put

from . import hall, hall_floor
from .canvas import LAMPLIGHT, TOP, Canvas, band, glow, light_pool, vignette
from .threshold import darkness

HERO_X, HERO_Y = 540, 706  # where the panel places the hero


def backdrop() -> str:
    canvas = Canvas()
    night = "#0a1820"
    roof = canvas.vertical("roof", 0, 420, ((0, night, 1), (0.3, night, 0.8), (1, night, 0)))
    layers = [
        raised(hall.walls(canvas) + hall_floor.tiles() + hall_floor.moss() + hall.planters()),
        darkness(canvas, lit_areas=((HERO_X, HERO_Y - 20, 520, 280), (HERO_X, 420, 420, 400))),
        band(TOP, 420, roof),
        light_pool(canvas, HERO_X, HERO_Y + 10, 520, 190),
        glow(canvas, HERO_X, 450, 420, LAMPLIGHT, 0.4),
        vignette(canvas),
    ]
    return canvas.document("".join(layers))


def raised(shape: str) -> str:
    """Moves the hall up, behind the hero, and enlarges it so that it still fills the screen."""
    return put(shape, -43, -166, sx=1.08)
