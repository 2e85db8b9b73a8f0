"""What all characters share: materials, lighting filters and small shapes.

A piece is a list of layers, from back to front. A layer is a shape, or a pair (shape, light) with one of the
LIGHTS or None.
"""

import math
import random
import re

from .svg import Point, box, circle, join, number, path, polygon, put, rounded, stroke

Layer = str | tuple[str, str | None]

# The light end and the dark end of a gradient that runs down the shape. "2" is for limbs on the far side.
MATERIALS = {
    "ivory": ("#fffaf0", "#eedcb8"), "ivory2": ("#ecdcb8", "#b49c74"),  # heroes: tin, light cloth
    "brass": ("#fbdc97", "#c08f48"), "brass2": ("#c4934e", "#7f5a32"),  # keys, rims, joints, feet
    "steel": ("#f8fcfa", "#b4c9ce"), "steel2": ("#a9c0c6", "#6d8994"),  # blades: light half, dark half
    "wood": ("#b97f50", "#744a30"), "wood2": ("#84583a", "#4f3224"),  # grips, boots, gloves
    "saffron": ("#ffb648", "#e5762a"), "saffron2": ("#e07a2a", "#a9481c"),  # a hero's one bright cloth
    "enamel": ("#2f9a9c", "#155f6c"),  # badges of the heroes
    "wild": ("#d88e98", "#7d3f60"), "wild2": ("#94506c", "#502c49"),  # monsters: enamel gone wild
    "elite": ("#9aa8e6", "#3d4089"), "elite2": ("#626bb6", "#2a2c63"),  # elites: blued like good screws
    "frog": ("#cfe67a", "#4f8a46"), "frog2": ("#7fae52", "#33603c"),  # the puddlehopper
    "alarm": ("#ff8a5c", "#a8322c"), "alarm2": ("#c24a38", "#6a2028"),  # the alarm
    "red": ("#ff9470", "#c94f40"), "red2": ("#cf5f4a", "#8f3536"),  # rubber grips, valve wheels
    "copper": ("#f2ae80", "#a85d3e"), "copper2": ("#b26a48", "#6e3c30"),  # pipes, spouts, snouts
    "iron": ("#a3949f", "#5f5064"), "iron2": ("#6e5d70", "#3d3044"),  # stoves, weights, wheels
    "moss": ("#bcd070", "#7a9d4c"), "moss2": ("#7a9d4c", "#4a6d41"),  # front cushion, back cushion
    "coal": ("#5a4a5a", "#2a2030"),  # coal, soot
    "wild_face": ("#f0dcc4", "#b08a80"),  # a warden's tin that has gone wild
}
LEAF = ("#cbe07c", "#7fab54")  # a leaf is folded: light half, dark half
# Radial gradients for lights: the colours from the centre to the rim.
GLOWS = {
    "hero_lamp": ("#fffbe6", "#ffd36b", "#f59a2a"),
    "wild_lamp": ("#fff0dc", "#ff9a6e", "#e63b2e"),
    "fire": ("#fff0b8", "#ffb04a", "#e4532a"),
    "dark_horn": ("#2a1820", "#5a3524", "#a8763a"),
    "hot_horn": ("#fff0b8", "#ee8c40", "#6a3424"),
    "cure": ("#fff6d4", "#fccb6a", "#a86a48"),  # a warm light, or its glass would be lost among ferns
    "lantern": ("#ffe9a8", "#6fa89a", "#1f5468"),
    "lantern_pane": ("#fffbe0", "#ffc45a", "#e0762e"),
}
WARM, COOL, SHADE, INK = "#ffdf9f", "#a9dcea", "#0b1a26", "#07131a"


class Materials:
    """M.brass is the fill of that name."""

    def __getattr__(self, name: str) -> str:
        if name not in MATERIALS and name not in GLOWS:
            raise AttributeError(f"there is no material '{name}'")
        return f"url(#{name})"


M = Materials()


def shaded(top: str, bottom: str, angle: int = 90) -> str:
    """A gradient of its own, for the few colours that are no material."""
    return f"url(#shaded-{top[1:]}-{bottom[1:]}-{angle})"


# Light.

def cut_paper(width: float, shadow: float, drop: float, lamp: float = 0.75, moon: float = 0.6,
              shade: float = 0.28) -> str:
    """The filter that lights cut paper: the lamp from above right, the moon from the left, a shaded lower edge,
    and a soft shadow on the sheet below. `width` is that of the lit edge."""

    def rim(name: str, dx: float, dy: float, blur: float, colour: str, opacity: float) -> str:
        return (f'<feOffset in="SourceAlpha" dx="{number(dx * width)}" dy="{number(dy * width)}" result="moved"/>'
                f'<feComposite in="SourceAlpha" in2="moved" operator="out"/>'
                f'<feGaussianBlur stdDeviation="{number(blur * width)}" result="soft"/>'
                f'<feFlood flood-color="{colour}" flood-opacity="{opacity}"/>'
                f'<feComposite in2="soft" operator="in" result="{name}"/>')

    return (rim("lamp", -0.9, 1.5, 0.35, WARM, lamp) + rim("moon", 1.3, 0.25, 0.45, COOL, moon)
            + rim("shade", 0.3, -1.5, 0.7, SHADE, shade)
            + f'<feGaussianBlur in="SourceAlpha" stdDeviation="{number(1.5 * width)}"/>'
            f'<feOffset dx="{number(-0.5 * width)}" dy="{number(drop * width)}" result="fallen"/>'
            f'<feFlood flood-color="{INK}" flood-opacity="{shadow}"/>'
            '<feComposite in2="fallen" operator="in" result="shadow"/>'
            '<feComposite in="shade" in2="SourceGraphic" operator="atop" result="shaded"/>'
            '<feComposite in="moon" in2="shaded" operator="atop" result="moonlit"/>'
            '<feComposite in="lamp" in2="moonlit" operator="atop" result="lit"/>'
            '<feMerge><feMergeNode in="shadow"/><feMergeNode in="lit"/></feMerge>')


LIGHTS = {
    "edge": cut_paper(3.0, 0.42, 3.0),  # a piece
    "fine": cut_paper(2.2, 0.36, 2.2),  # a trim on a piece
    "inner":  # an opening: a drum, a bell, a pot are dark below their upper rim
        '<feOffset in="SourceAlpha" dx="-2" dy="9" result="moved"/>'
        '<feComposite in="SourceAlpha" in2="moved" operator="out"/>'
        '<feGaussianBlur stdDeviation="3.5" result="soft"/>'
        '<feFlood flood-color="#150c18" flood-opacity=".85"/><feComposite in2="soft" operator="in"/>'
        '<feComposite in2="SourceGraphic" operator="atop"/>',
}


# The SVG document.

def definition(name: str) -> str:
    """Returns the filter or gradient that 'url(#name)' refers to."""
    if name in LIGHTS:
        return (f'<filter id="{name}" x="-.35" y="-.35" width="1.7" height="1.8" '
                f'color-interpolation-filters="sRGB">{LIGHTS[name]}</filter>')
    if name in GLOWS:
        return f'<radialGradient id="{name}">{stops(GLOWS[name], (0, 0.45, 1))}</radialGradient>'
    if name in MATERIALS:
        return (f'<linearGradient id="{name}" x1=".41" y1="0" x2=".59" y2="1">{stops(MATERIALS[name], (0, 1))}'
                "</linearGradient>")
    _, top, bottom, angle = name.split("-")
    dx, dy = math.cos(math.radians(int(angle))) / 2, math.sin(math.radians(int(angle))) / 2
    return (f'<linearGradient id="{name}" x1="{0.5 - dx:.3f}" y1="{0.5 - dy:.3f}" x2="{0.5 + dx:.3f}" '
            f'y2="{0.5 + dy:.3f}">{stops((f"#{top}", f"#{bottom}"), (0, 1))}</linearGradient>')


def stops(colours: tuple, places: tuple) -> str:
    return "".join(f'<stop offset="{place}" stop-color="{colour}"/>' for colour, place in zip(colours, places))


def document(width: float, height: float, body: str) -> str:
    """Returns a whole SVG document, with the definitions that its body uses."""
    names = sorted(set(re.findall(r"url\(#([\w-]+)\)", body)))
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" '
            f'viewBox="0 0 {width} {height}"><defs>{"".join(map(definition, names))}</defs>{body}</svg>')


def lit(layers: list[Layer], transform: str) -> str:
    """Transforms and lights the layers. The filter is applied last, so the light always comes from one side."""
    text = ""
    for layer in layers:
        shape, light = layer if isinstance(layer, tuple) else (layer, "edge")
        turned = f'<g transform="{transform}">{shape}</g>'
        text += f'<g filter="url(#{light})">{turned}</g>' if light else turned
    return text


def shifted(layers: list[Layer], x: float, y: float, scale: float = 1) -> list[Layer]:
    """Moves layers, so that shapes which never move separately can be merged into one piece."""
    return [(put(layer[0], x, y, 0, scale), layer[1]) if isinstance(layer, tuple) else put(layer, x, y, 0, scale)
            for layer in layers]


# Shapes that all characters share.

def hexagon(radius: float, turn: float = 0, x: float = 0, y: float = 0) -> list[Point]:
    angles = [math.radians(60 * i + turn) for i in range(6)]
    return [(x + radius * math.cos(angle), y + radius * math.sin(angle)) for angle in angles]


def nut(radius: float, x: float, y: float) -> str:
    return path(rounded(hexagon(radius, 0, x, y), 4), M.brass) + circle(x, y, radius * 0.41, "#4d3523")


def leaf(length: float, width: float, colours: tuple[str, str] = LEAF, bend: float = 0) -> str:
    """A folded leaf from (0, 0) up."""
    b, top = bend * length, -length

    def half(side: int) -> str:
        return (f"M0 0C{join(side * width, top * 0.25, side * width * 0.75 + b * 0.6, top * 0.75, b, top)}"
                f"C{join(b * 0.8, top * 0.75, b * 0.3, top * 0.35, 0, 0)}Z")

    return path(half(-1), colours[0]) + path(half(1), colours[1])


def ring(x: float, radius: float, clockwise: int) -> str:
    arc = f"A{join(radius, radius)} 0 1 {clockwise}"
    return f"M{join(x - radius, 0)}{arc} {join(x + radius, 0)}{arc} {join(x - radius, 0)}Z"


def key_bow(radius: float) -> str:
    rings = "".join(ring(side * radius * 1.02, radius, 1) + ring(side * radius * 1.1, radius * 0.46, 0)
                    for side in (-1, 1))
    half = radius * 0.62
    return (path(rings, M.brass, 'fill-rule="evenodd"')
            + box(-half, -half * 0.8, 2 * half, 1.6 * half, half * 0.4, M.brass))


def key(radius: float = 26, shaft: float = 54) -> list[Layer]:
    """The wind-up key that every character carries, standing on its joint."""
    return [box(-radius * 0.24, -shaft + radius * 0.3, radius * 0.48, shaft, radius * 0.2, M.brass2),
            put(key_bow(radius), 0, -shaft), (circle(0, -shaft, radius * 0.36, M.brass), "fine")]


def socket(radius: float) -> list[Layer]:
    """Rim and dark glass of a monster's eye; they belong to the face."""
    return [(circle(0, 0, radius, M.brass), "fine"), (circle(0, 0, radius * 0.79, "#241626"), None)]


def lamp(radius: float, look: float = -3) -> list[Layer]:
    """The light in a socket of that radius, a piece of its own: it blinks, and goes out. `look` is how far it
    looks to the right, as the monster is drawn."""
    back = look - math.copysign(radius * 0.2, look)
    shine = circle(back, -radius * 0.21, radius * 0.15, "#fff", 'opacity=".85"')
    return [(circle(look, 1, radius * 0.61, M.wild_lamp) + shine, None)]


def brow(radius: float) -> list[Layer]:
    """The angry lid over an eye of that radius. Turn it round the middle of the eye, and the mood changes."""
    q = radius * 1.1
    lid = (f"M{join(-q, -q * 0.2)}C{join(-q * 1.02, -q * 0.85, -q * 0.55, -q * 1.1, 0, -q * 1.1)}"
           f"C{join(q * 0.6, -q * 1.1, q * 1.02, -q * 0.8, q, -q * 0.16)}"
           f"C{join(q * 0.4, -q * 0.5, -q * 0.4, -q * 0.5, -q, -q * 0.2)}Z")
    return [(path(lid, M.wild), "fine")]


def tuft(width: float, height: float, bumps: int, seed: int, drop: float, lobes: int) -> str:
    """The outline of a cushion of moss: bumps above, lobes hanging below the edge at y = 0."""
    rng = random.Random(seed)
    angles = [math.pi * i / bumps for i in range(bumps + 1)]
    top = [(-math.cos(angle) * width / 2, -(abs(math.sin(angle)) ** 0.8) * height) for angle in angles]
    below = [(width / 2 - width * i / lobes, 0) for i in range(lobes + 1)]

    def bump(a: Point, b: Point, size: float) -> str:
        dx, dy = b[0] - a[0], b[1] - a[1]
        out = (dy * size, -dx * size)
        return (f"C{join(a[0] + out[0] - dx * 0.04, a[1] + out[1] - dy * 0.04)} "
                f"{join(b[0] + out[0] + dx * 0.04, b[1] + out[1] + dy * 0.04, *b)}")

    text = f"M{join(*top[0])}" + "".join(bump(a, b, rng.uniform(0.42, 0.62)) for a, b in zip(top, top[1:]))
    for i, (a, b) in enumerate(zip(below, below[1:])):
        long = height * drop * rng.uniform(0.6, 1.5) * (1.25 if i % 2 else 0.7)
        text += bump(a, b, long / (width / lobes))
    return text + "Z"


def moss(width: float, height: float, seed: int, leaves: tuple = ()) -> list[Layer]:
    """Two cushions and a few leaves, each (x, y, turn)."""
    bumps = max(7, int(width / 15))
    lobes = bumps - 2 if width < 200 else bumps // 2 + 1
    grown = "".join(put(leaf(height * 1.15, height * 0.3, bend=math.copysign(0.12, turn)), x, y, turn)
                    for x, y, turn in leaves)
    return [path(tuft(width, height, bumps, seed, 0.62, lobes), M.moss2),
            (path(tuft(width * 0.68, height * 0.72, bumps - 2, seed + 3, 0.55, lobes - 1), M.moss), "fine"),
            *([(grown, "fine")] if grown else [])]


def hoof(width: float, top: float = -14, height: float = 52, far: bool = False) -> list[Layer]:
    """A short enamel leg on a brass foot; the joint is the hip."""
    low, w = height, width
    foot = [(-w, low - 30), (w, low - 30), (w * 1.14, low - 14), (w * 0.92, low), (-w * 0.92, low),
            (-w * 1.14, low - 14)]
    return [box(-w * 0.62, top, w * 1.24, low - top - 12, w * 0.3, M.wild2),
            (path(rounded(foot, 5), M.brass2 if far else M.brass), "fine")]


# Worn by elites.

def gauge(radius: float) -> list[Layer]:
    """A pressure gauge without its needle."""
    arc = [radius * 0.6 * part for angle in (50, 120)
           for part in (math.sin(math.radians(angle)), -math.cos(math.radians(angle)))]
    ticks = "".join(put(box(-radius * 0.03, -radius * 0.7, radius * 0.06, radius * 0.17, 1, "#5a4634"), turn=angle)
                    for angle in range(-120, 121, 40))
    danger = stroke(f"M{join(*arc[:2])}A{join(radius * 0.6, radius * 0.6)} 0 0 1 {join(*arc[2:])}", "#e5432f",
                    radius * 0.14)
    return [(circle(0, 0, radius, M.brass), "fine"),
            (circle(0, 0, radius * 0.8, M.ivory) + danger + ticks, "inner")]


def needle(radius: float) -> list[Layer]:
    """The needle of a gauge of that radius. It climbs before an attack."""
    hand = [(-radius * 0.09, radius * 0.16), (0, -radius * 0.62), (radius * 0.09, radius * 0.16)]
    return [(path(polygon(hand), "#3a2430") + circle(0, 0, radius * 0.12, M.brass), None)]


def crown(scale: float) -> list[Layer]:
    """A ring of moss with five gilded leaves; the joint is the top of the head."""
    gilded = "".join(put(leaf(length, 15, ("#fff0a8", "#e8a02e")), x, -10, turn) for x, length, turn in
                     ((-46, 48, -34), (46, 48, 34), (-25, 62, -16), (25, 62, 16), (0, 76, 0)))
    berries = "".join(circle(x, y, 6.5, "#ff7a5c") for x, y in ((-34, -8), (2, -13), (36, -7)))
    return [put(gilded, sx=scale), (put(path(tuft(128, 24, 9, 5, 0.7, 7), M.moss) + berries, sx=scale), "fine")]
