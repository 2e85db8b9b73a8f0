"""What all illustrations share: the SVG document with its definitions, and the lighting of a night scene.

Positions are in canvas units on a screen of 1080 by 1920, with y running down.
"""

import random
import re

from rigs.svg import box, circle, ellipse, join, number
from rooms import paper
from rooms.paper import Stops, stop_elements
from rooms.textures import GRADIENTS

WIDTH, HEIGHT = 1080, 1920
TOP, BOTTOM = -480, 2040  # a backdrop extends above and below the screen, for taller displays
MOON = ("#d9ebe6", "#c9e1de", "#b9d6d4", "#aecdcd")
LAMPLIGHT = "#ff9a3e"


class Canvas:
    """Collects the gradients, masks and filters of one document. Those of rigs and rooms can be used by name."""

    def __init__(self):
        self.definitions: dict[str, str] = {}

    def define(self, tag: str, name: str, content: str, attributes: str = "") -> str:
        """Adds a definition and returns the reference to it."""
        self.definitions[name] = f'<{tag} id="{name}" {attributes}>{content}</{tag}>'
        return f"url(#{name})"

    def radial(self, name: str, stops: Stops, attributes: str = "") -> str:
        return self.define("radialGradient", name, stop_elements(stops), attributes)

    def vertical(self, name: str, top: float, bottom: float, stops: Stops) -> str:
        """Defines a gradient between two heights of the canvas."""
        return self.define("linearGradient", name, stop_elements(stops),
                           f'gradientUnits="userSpaceOnUse" x2="0" y1="{top}" y2="{bottom}"')

    def clipped(self, name: str, outline: str, shape: str) -> str:
        reference = self.define("clipPath", name, f'<path d="{outline}"/>')
        return f'<g clip-path="{reference}">{shape}</g>'

    def document(self, body: str, width: float = WIDTH, top: float = TOP, bottom: float = BOTTOM) -> str:
        shared = sorted(set(re.findall(r"url\(#([\w.-]+)\)", body)) - self.definitions.keys())
        definitions = [*self.definitions.values(), *(paper.define(name, GRADIENTS) for name in shared)]
        return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{bottom - top}" '
                f'viewBox="{join(0, top, width, bottom - top)}"><defs>{"".join(definitions)}</defs>{body}</svg>')


def band(top: float, bottom: float, fill: str) -> str:
    """A rectangle across the whole width."""
    return box(0, top, WIDTH, bottom - top, 0, fill)


def glow(canvas: Canvas, x: float, y: float, radius: float, colour: str, opacity: float) -> str:
    falloff = ((0, 0.8), (0.12, 0.56), (0.3, 0.29), (0.55, 0.1), (0.8, 0.025), (1, 0))
    fill = canvas.radial(f"glow-{colour[1:]}", tuple((at, colour, alpha) for at, alpha in falloff))
    return circle(x, y, radius, fill, f'opacity="{opacity}" style="mix-blend-mode:screen"')


def light_pool(canvas: Canvas, x: float, y: float, rx: float, ry: float) -> str:
    """Warm light on the ground."""
    stops = ((0, "#d9924a", 0.62), (0.35, "#c98443", 0.4), (0.7, "#a86c3c", 0.13), (1, "#a86c3c", 0))
    return ellipse(x, y, rx, ry, canvas.radial("light-pool", stops))


def vignette(canvas: Canvas) -> str:
    """Darkens the bottom and the corners."""
    dark = "#08141b"
    below = canvas.vertical("vignette-bottom", 1330, HEIGHT, ((0, dark, 0), (1, dark, 0.74)))
    around = canvas.radial("vignette-corners", ((0.72, dark, 0), (1, dark, 0.42)),
                           'gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1080" '
                           'gradientTransform="translate(540 1000) scale(.72 1)"')
    return band(TOP, BOTTOM, below) + band(TOP, BOTTOM, around)


def dust(canvas: Canvas) -> str:
    """Specks of dust in the air. The largest ones have a halo."""
    rng, text = random.Random(21), ""
    for _ in range(46):
        x, y, radius = rng.uniform(30, 1050), rng.uniform(260, 1500), rng.choice([1.3, 1.8, 2.4, 3.2])
        colour = "#ffd58a" if rng.random() < 0.35 else "#d3eef0"
        text += circle(x, y, radius, colour, f'opacity="{number(rng.uniform(0.25, 0.7))}"')
        if radius > 3:
            text += circle(x, y, radius * 4, canvas.radial(f"halo-{colour[1:]}", ((0, colour, 0.35), (1, colour, 0))))
    return text
