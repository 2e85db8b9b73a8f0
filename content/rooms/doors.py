"""The doors of the glasshouse: the portal in a far wall, the low gates of the other sides, and the arrows that mark
the way on. Whatever moves or lights up is a texture of its own."""

import math

from rigs.kit import hexagon, leaf, shaded
from rigs.svg import box, circle, path, polygon, put, rounded, stroke

from .bounds import STONE, STONE_SHADE
from .paper import FLAT, Drawing, lit, translucent
from .walls import Wall, door_leaf

OPENING, SPRING = 1.85, 2.45  # half the portal's width, and the height at which its arch begins
OLD_BRASS = ("#c4a468", "#7a5e3a")


def arch(wall: Wall, middle: float, half: float) -> str:
    curve = [(middle - half * math.cos(math.pi * k / 40), SPRING + half * math.sin(math.pi * k / 40))
             for k in range(41)]
    return polygon([wall.at(*point) for point in [(middle - half, -0.5), *curve, (middle + half, -0.5)]])


def portal_frame() -> Drawing:
    wall, middle = Wall(4.8), 2.35

    def band(outer: float, inner: float, fill: str) -> str:
        outline = arch(wall, middle, OPENING + outer) + arch(wall, middle, OPENING + inner)
        return lit(path(outline, fill, 'fill-rule="evenodd"'), "wall")

    x, y = wall.at(middle, SPRING + OPENING + 0.2)
    nut = path(rounded(hexagon(19, 0, x, y), 3), shaded(*OLD_BRASS))
    text = band(0.4, 0.1, "#2f4f56") + band(0.15, -0.03, shaded("#a08555", "#5f4a33"))
    return Drawing(470, 480 * FLAT, text + lit(nut, "wall") + circle(x, y, 7, "#3a2a1c"))


def portal_leaf() -> Drawing:
    """The right one; its hinge is at the right edge."""
    wall = Wall(SPRING + OPENING)
    outline = door_leaf(lambda x, y: wall.at((x - 0.02) * OPENING / 0.95, (y - 0.04) * wall.height / 2.46), 1)
    x, y = wall.at(0, 1.7)
    nut = path(rounded(hexagon(20, 0, x, y), 3), shaded(*OLD_BRASS))
    return Drawing(OPENING * 100, wall.height * 100 * FLAT,
                   lit(path(outline, shaded("#3d453f", "#263538"), 'fill-rule="evenodd"'), "moss")
                   + lit(nut, "wall") + circle(x, y, 8, "#3a2a1c"))


def portal_view() -> Drawing:
    """What an open portal shows: a path into the light, between leaves. Its surface dims it."""
    wall = Wall(SPRING + OPENING)
    w, h = OPENING * 200, wall.height * 100 * FLAT
    text = box(0, 0, w, h, 0, "url(#door_lit)")
    text += translucent(path(polygon([(20, h), (w - 20, h), (w * 0.6, h * 0.6), (w * 0.4, h * 0.6)]), "#fff3cc"), 0.6)
    for inset, low, long, colours in ((98, 0.68, 78, ("#efb35e", "#e5a150")), (48, 0.84, 104, ("#d99346", "#c57f3c")),
                                      (0, 1.03, 128, ("#a86a36", "#8c562f"))):
        bush = "".join(put(leaf(long, long * 0.24, colours, 0.12), turn=turn) for turn in (-52, -24, 34, 6))
        text += put(bush, inset, h * low) + put(bush, w - inset, h * low, sx=-1, sy=1)
    clip = f'<clipPath id="opening">{path(arch(wall, OPENING, OPENING), "#000")}</clipPath>'
    return Drawing(w, h, f'{clip}<g style="clip-path:url(\'#opening\')">{text}</g>', 0.8)


def picket() -> Drawing:
    """One bar of a low gate: a brass leaf on an iron stem. It is broad, so that a row reads from any side."""
    stem = box(-6, -46, 12, 46, 2, shaded("#5d7472", "#2c4045"))
    arms = box(-29, -31, 58, 10, 3, shaded(*OLD_BRASS))
    blade = put(leaf(62, 34, ("#e6c684", "#b08a4c")), 0, -36)
    return Drawing(64, 104, put(lit(stem, "plant") + lit(arms, "plant") + lit(blade, "wall"), 32, 102), 1.5)


def sill(length: float = 4.2, depth: float = 0.6, slots: int = 7) -> Drawing:
    """The plate in the floor from which the pickets rise."""
    w, h = length * 100, depth * 100
    holes = "".join(box(w / 2 + (k - slots // 2) * 56 - 17, h / 2 - 8, 34, 16, 6, "#101f28") for k in range(slots))
    return Drawing(w, h, lit(box(2, 4, w - 4, h - 10, 5, "#6b7466"), "wall") + holes, 1)


def gate_post() -> Drawing:
    """A stone post with a lantern that is out."""
    post = box(-27, -62, 54, 62, 3, shaded(STONE[1], STONE_SHADE[0])) + box(-15, -44, 30, 34, 4, "#647a76")
    cap = box(-34, -88, 68, 30, 4, STONE[0]) + box(-34, -60, 68, 9, 3, STONE_SHADE[0])
    glass = path("M-21 -116L21 -116L16 -76L-16 -76Z", shaded("#31525c", "#1b333d"))
    hood = path("M-30 -112C-22 -128 -9 -134 0 -136C9 -134 22 -128 30 -112C14 -116 -14 -116 -30 -112Z",
                shaded(*OLD_BRASS))
    fittings = hood + box(-19, -79, 38, 8, 3, shaded(*OLD_BRASS)) + circle(0, -138, 5, OLD_BRASS[0])
    text = lit(post, "wall") + lit(cap, "wall") + glass + lit(fittings, "plant")
    return Drawing(80, 152, put(text, 40, 148), 1.5)


def gate_flame() -> Drawing:
    """The glass of that lantern when it burns."""
    return Drawing(44, 36, path("M1 1L43 1L38 35L6 35Z", "url(#lamp_glass)") + box(20.5, 0, 3, 36, 1, "#b98a45"), 1.5)


def arrows(shade: float = 0) -> Drawing:
    """Two chevrons that point down. White, so that their surface can tint them. On a floor of their own colour they
    need a dark edge; `shade` is its opacity."""
    chevron = rounded([(-72, 0), (0, 44), (72, 0), (72, 28), (0, 74), (-72, 28)], 5)
    text = path(chevron, "#fff")
    if shade:
        edge = path(chevron, "#000") + stroke(chevron, "#000", 9)
        text = translucent(f'<g filter="url(#blur4)">{edge}</g>', shade) + text
    return Drawing(160, 140, "".join(put(text, 80, y) for y in (5, 61)), 1)
