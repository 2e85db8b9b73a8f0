"""The backdrop of a chapter's title card: the hall is dark, its door is bright, and a hero is on the way."""

from rigs.svg import ellipse, put

from . import hall, hall_floor, hero
from .canvas import BOTTOM, LAMPLIGHT, TOP, WIDTH, Canvas, band, dust, glow, light_pool, vignette

HERO_X, HERO_Y = 400, 1690


def backdrop(name: str) -> str:
    canvas = Canvas()
    roof = canvas.vertical("roof", 0, 700, ((0.78, "#0a1820", 1), (1, "#0a1820", 0)))
    shadow = canvas.radial("shadow", ((0, "#040c12", 0.95), (0.5, "#040c12", 0.6), (1, "#040c12", 0)))
    layers = [
        zoomed(hall.walls(canvas) + hall_floor.tiles() + hall_floor.moss() + hall.planters()),
        band(TOP, 700, roof),
        darkness(canvas, lit_areas=((470, 1640, 520, 300), (540, 1220, 430, 380))),
        light_pool(canvas, 470, 1600, 520, 230),
        zoomed(hall.door(canvas)),
        glow(canvas, 540, 1240, 520, LAMPLIGHT, 0.5),
        vignette(canvas),
        ellipse(HERO_X, HERO_Y, 130, 33.8, shadow, 'opacity=".62"'),
        hero.posed(canvas, hero.STRIDE, HERO_X, HERO_Y, 0.84, hero=hero.PORTRAITS[name][0]),
        dust(canvas),
    ]
    return canvas.document("".join(layers))


def zoomed(shape: str) -> str:
    """Enlarges a part of the hall and moves it down, to leave room for the title card."""
    return put(shape, -270, 545, sx=1.5)


def darkness(canvas: Canvas, lit_areas: tuple[tuple[float, float, float, float], ...]) -> str:
    """Darkens everything but some soft ellipses, each (x, y, rx, ry)."""
    hole = canvas.radial("hole", ((0, "#000", 1), (0.35, "#000", 0.8), (0.7, "#000", 0.3), (1, "#000", 0)))
    holes = "".join(ellipse(*area, hole) for area in lit_areas)
    mask = canvas.define("mask", "darkness", band(TOP, BOTTOM, "#fff") + holes,
                         f'maskUnits="userSpaceOnUse" x="0" y="{TOP}" width="{WIDTH}" height="{BOTTOM - TOP}"')
    return f'<g opacity=".74" mask="{mask}">{band(TOP, BOTTOM, "#091a27")}</g>'
