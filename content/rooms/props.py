"""The props of the glasshouse, its sky, and the moonlight that falls in."""

import random

from rigs.kit import leaf, shaded
from rigs.svg import box, circle, ellipse, join, path, polygon, put, smooth, stroke

from .paper import FLAT, Drawing, translucent, lit, mix

PLANK, SOIL, TRIM = ("#574c44", "#35343a"), "#22343a", "#8a744a"


def planter_front(width: float, height: float) -> Drawing:
    w, h = width * 100, height * 100 * FLAT
    seams = "".join(box(x, 0, 1.5, h, 0, "#2a2a30") for x in range(72, round(w) - 20, 72))
    ledge = box(0, 0, w, 2.5, 0, mix(PLANK[0], TRIM, 0.6))
    return Drawing(w, h, box(0, 0, w, h, 0, shaded(*PLANK)) + seams + ledge)


def planter_top(width: float, depth: float, seed: int) -> Drawing:
    """Mossy soil in a frame of brass."""
    w, h, rng = width * 100, depth * 100 * FLAT, random.Random(seed)
    layers = ["", ""]
    for k in range(round(56 * width * depth)):
        x, y, radius = rng.uniform(12, w - 12), rng.uniform(8, h - 8), rng.uniform(8, 18)
        layers[k % 3 == 0] += ellipse(x, y, radius, radius * 0.72, ("#33573f", "#55794c")[k % 3 == 0])
    moss = "".join(lit(layer, "moss") for layer in layers)
    rim = f"M0 0H{join(w)}V{join(h)}H0ZM9 6V{join(h - 7)}H{join(w - 9)}V6Z"
    return Drawing(w, h, box(0, 0, w, h, 0, SOIL) + moss + lit(path(rim, TRIM, 'fill-rule="evenodd"'), "plant"))


def step(width: float = 3.4, depth: float = 0.6) -> Drawing:
    """The stone before a door."""
    w, h = width * 100, depth * 100 * FLAT
    stone = polygon([(5, h - 8), (w - 5, h - 8), (w - 12, 3), (12, 3)])
    return Drawing(w, h, lit(path(stone, "#6f7f6b"), "wall"))


def drain(width: float = 4.7, depth: float = 0.62, slots: int = 19) -> Drawing:
    """A grate over the boiler hall: slots like willow leaves, and low light from below."""
    w, h = width * 100, depth * 100 * FLAT
    text, gap = box(0, 0, w, h, 0, "#101f28") + box(8, 8, w - 16, h - 16, 0, "url(#below)"), (w - 16) / slots
    grate = polygon([(8, 8), (w - 8, 8), (w - 8, h - 8), (8, h - 8)])
    slot = (0.40, 0), (0.16, 0.25), (-0.16, 0.25), (-0.40, 0), (-0.16, -0.25), (0.16, -0.25)
    for k in range(slots):
        x, y = 8 + gap * (k + 0.5), h / 2
        grate += smooth([(x + across * gap, y + down * (h - 16)) for down, across in slot], 0.62)
    rails = box(0, 3, w, 5, 0, "#7d6c48") + box(0, h - 8, w, 5, 0, "#7d6c48")
    return Drawing(w, h, text + lit(path(grate, shaded("#4c5a56", "#37464a"), 'fill-rule="evenodd"'), "moss")
                   + lit(rails, "moss"))


def floor_pipe(length: float = 6.25) -> Drawing:
    """Copper, with a flange at its end, so that several make a long one. Its shadow lies below."""
    w = length * 100
    shadow = f'<g filter="url(#blur4)">{box(-30, 22, w + 60, 12, 6, "#040c12")}</g>'
    flanges = "".join(box(x - 9, 2, 18, 26, 5, shaded("#c98c64", "#5c3e3e")) for x in (w * 0.25, w * 0.75))
    pipe = box(-30, 6, w + 60, 18, 9, shaded("#b26a4c", "#4a333c"))
    return Drawing(w, 44, translucent(shadow, 0.5) + lit(pipe, "moss") + lit(flanges, "plant"))


def valve() -> Drawing:
    spokes = "M-30 0L30 0M-12 -12L12 12"
    wheel = ('<ellipse rx="33" ry="15" fill="none" stroke="#9c4a42" stroke-width="8"/>'
             + stroke(spokes, "#9c4a42", 6) + ellipse(0, 0, 8, 5, "#b98a45"))
    return Drawing(84, 66, put(lit(box(-6, 0, 12, 34, 4, "#7a5a44"), "moss") + lit(wheel, "plant"), 42, 24))


def fallen_leaf(kind: int) -> Drawing:
    colours = (("#a9824a", "#7b5a36"), ("#6f9460", "#456b50"), ("#b5693f", "#7d432f"))[kind]
    text = f'<g transform="scale(1 .72) rotate({(70, -50, 20)[kind]})">{leaf(30, 9, colours, 0.16)}</g>'
    return Drawing(48, 36, put(lit(text, "moss"), *((8, 24), (36, 26), (14, 30))[kind]), 1.5)


def panes() -> Drawing:
    """Moonlight on the floor: a window's panes, slanted. White, so that its surface can tint it."""
    width, depth, slant, text = 9.4, 9.4, 0.42, ""
    for i in range(5):
        for j in range(6):
            x, z = depth * slant + 0.05 + i * 1.075, 0.08 + j * 1.56
            corners = ((0, 0), (0.95, 0), (0.95, 1.4), (0, 1.4))
            text += polygon([((x + dx - (z + dz) * slant) * 100, (depth - z - dz) * 100 * FLAT)
                             for dx, dz in corners])
    return Drawing(width * 100, depth * 100 * FLAT, f'<g filter="url(#blur4)">{path(text, "#fff")}</g>', 0.6)


def moon(colours: tuple[str, str, str, str]) -> str:
    """The moon around (0, 0). The colours are those of its rim, its face, a pale crater and the dark craters."""
    rim, face, pale, dark = colours
    return (circle(0, 0, 48, rim) + circle(8, 6, 40, face) + circle(-16, -12, 8, pale) + circle(12, 16, 12, dark)
            + circle(20, -14, 6, dark))


def sky(colours: str = "night") -> Drawing:
    """The night, and the moon in its haze. As wide as the screen; its lower edge is the middle of it."""
    disc = moon(("#9fbfc4", "#90b2b9", "#81a5ad", "#789da6"))
    haze = ellipse(187, 214, 330, 260, "url(#moon_haze)")
    return Drawing(1080, 960, box(0, 0, 1080, 960, 0, f"url(#{colours})") + haze + put(disc, 187, 214), 1)


def shaft() -> Drawing:
    """A beam of moonlight in the air, from above. White, so that its surface can tint it."""
    return Drawing(64, 400, f'<g filter="url(#blur6)">{box(15, -40, 34, 480, 0, "url(#beam)")}</g>', 0.6)
