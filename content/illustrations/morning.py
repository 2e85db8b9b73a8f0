"""The hall after the last night: the sun stands in the windows, the door is open, and everything grows."""

from rigs import winder
from rigs.svg import ellipse, path, polygon, put
from rooms.plants import ivy

from . import hall, hall_floor, hero, home, triumph
from .canvas import BOTTOM, TOP, Canvas, band, dust, glow

SUNLIGHT = "#ffdf9f"
FLOWERS = ((228, 582, 0.5), (300, 580, 0.42), (784, 580, 0.44), (856, 582, 0.5), (128, 712, 0.75), (30, 716, 0.66),
           (950, 716, 0.8))  # in the planters: place and size


def home_backdrop() -> str:
    """The start screen's backdrop, with more flowers than at night."""
    canvas = Canvas()
    shadow = canvas.radial("shadow", ((0, "#12313a", 0.8), (0.5, "#12313a", 0.45), (1, "#12313a", 0)))
    pots = ((66, 1090, 0.9, home.pot(home.flower()), 46), (330, 742, 0.62, home.pot(home.flower()), 32),
            (752, 742, 0.62, home.pot(home.flower()), 32))
    layers = [
        sunlit_hall(canvas),
        *(ellipse(x, y - 4, width, width * 0.27, shadow) for x, y, _, _, width in (*home.THINGS, *pots)),
        *(put(shape, x, y, sx=size) for x, y, size, shape, _ in (*pots, *home.THINGS)),
        put(ivy(1180, 2, 22, 16), 20, TOP) + put(ivy(1100, 3, 22, 16), 1060, TOP),
        dust(canvas),
    ]
    return canvas.document("".join(layers))


def triumph_backdrop() -> str:
    """The same light for the end of a run."""
    canvas = Canvas()
    return canvas.document(sunlit_hall(canvas) + triumph.bench(canvas))


def sleeper() -> str:
    """The Winder, who has run down at last, and let go of the clock's hand."""
    canvas = Canvas()
    kneeling = {"torso": {"y": -40, "turn": -16}, "head": {"turn": -24}, "legN": {"x": -22, "turn": -34},
                "legF": {"x": 26}, "armN": {"turn": -8}, "armF": {"turn": 6}}
    figure = hero.posed(canvas, kneeling, 158, 258, 0.43, without=("lamps", "sword"), hero=winder.winder)
    return canvas.document(figure, width=288, top=0, bottom=288)


def sunlit_hall(canvas: Canvas) -> str:
    warm = canvas.vertical("warm", 400, BOTTOM, ((0, "#ffd9a0", 0.62), (0.45, "#f2c48c", 0.42), (1, "#8fb0a0", 0.12)))
    roof = canvas.vertical("roof", TOP, 330, ((0, "#123f50", 0.9), (0.75, "#1a4c5c", 0.8), (1, "#2a5f6c", 0)))
    return "".join([
        hall.morning_walls(canvas) + band(TOP, 330, roof) + hall_floor.tiles() + hall_floor.moss() + hall.planters(),
        f'<g style="mix-blend-mode:soft-light">{band(430, BOTTOM, warm)}</g>',
        f'<g style="mix-blend-mode:screen" opacity=".45">{band(430, BOTTOM, warm)}</g>',
        "".join(put(home.flower(), x, y, sx=size) for x, y, size in FLOWERS),
        hall.door(canvas, is_open=True),
        glow(canvas, 540, 520, 420, SUNLIGHT, 0.5),
        sunbeams(canvas),
    ])


def sunbeams(canvas: Canvas) -> str:
    """Light that falls from the windows on the left across the floor."""
    fill = canvas.vertical("beam", hall.MOON_Y, 1500, ((0, SUNLIGHT, 0.42), (0.6, SUNLIGHT, 0.2), (1, SUNLIGHT, 0)))
    blur = canvas.define("filter", "beam-blur", '<feGaussianBlur stdDeviation="14"/>')
    beams = "".join(path(polygon([(x, 190), (x + 52, 190), (x + 560 + wide, 1500), (x + 330, 1500)]), fill)
                    for x, wide in ((60, 60), (180, 110), (316, 60)))
    return f'<g filter="{blur}" style="mix-blend-mode:screen">{beams}</g>'
