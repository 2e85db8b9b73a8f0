"""The backdrop of the weapon tree: a quiet wall of the hall, with light where the tree grows."""

from rigs.svg import put

from . import hall, hall_floor
from .canvas import LAMPLIGHT, TOP, Canvas, band, dust, glow, vignette
from .threshold import darkness

TREE_X, TREE_Y = 540, 760  # the middle of the light


def backdrop() -> str:
    canvas, night = Canvas(), "#0a1820"
    roof = canvas.vertical("roof", 0, 420, ((0, night, 1), (0.7, night, 1), (1, night, 0)))
    layers = [
        put(hall.walls(canvas) + hall_floor.tiles() + hall_floor.moss() + hall.planters(), 0, 300),
        band(TOP, 420, roof),
        darkness(canvas, lit_areas=((TREE_X, TREE_Y, 620, 460),)),
        glow(canvas, TREE_X, TREE_Y, 620, LAMPLIGHT, 0.3),
        vignette(canvas),
        dust(canvas),
    ]
    return canvas.document("".join(layers))
