"""The iron that the boiler hall, the rain cistern and the clock loft are built from: floors, railings, gates and
doors. All of it is grey and a little too light, so that each hall gives it a colour with that of its surfaces.

What covers a part of the floor is drawn whole, as in obstacles.py.
"""

import math
import random

from rigs.kit import hexagon, shaded
from rigs.svg import box, circle, ellipse, join, path, polygon, put, rounded, stroke

from .doors import OPENING, SPRING, arch
from .ground import Ground
from .obstacles import DEEP, FRONT
from .paper import FLAT, Drawing, lit, mix
from .paving import DEPTH, EDGE, WIDTH, any_of, lane_of
from .walls import Wall

SEAM = "#343a44"
PLATES = ("#79808a", "#717883", "#808791", "#6b727d")
BRICKS = ("#8d858a", "#857c83", "#978d90", "#7c747c")
KERB = ("#a09c9a", "#96928f", "#aaa5a1")
STUD, SLOT = "#a4abb4", "#262b34"
RIM, RIM_SHADE = "#c9cdc9", "#949a9b"  # of what blocks the way
BRASS = ("#e0c083", "#8f6f43")


def studs(ground: Ground, places: list[tuple[float, float]], radius: float = 3.6) -> str:
    """Rivets that lie on the floor."""
    return "".join(ellipse(x, y, radius, radius * FLAT, STUD) for x, y in (ground.at(*place) for place in places))


def corners(x: float, z: float, width: float, depth: float, inset: float = 0.13) -> list[tuple[float, float]]:
    return [(x + dx, z + dz) for dx in (inset, width - inset) for dz in (inset, depth - inset)]


def plates(side: float = 1.25) -> Drawing:
    """Riveted plates. One is patched, and one has a tread."""
    ground, rivets, tread = Ground(2 * side, 4 * side), [], ""
    for i in range(-1, 3):
        for j in range(-1, 5):
            ground.slab(i * side, j * side, side, side, any_of(PLATES)(i % 2, j % 4))
            rivets += corners(i * side, j * side, side, side)
    ground.slab(0.2, 2.75, 0.7, 0.6, mix(PLATES[0], KERB[0], 0.4))
    rivets += corners(0.2, 2.75, 0.7, 0.6, 0.08)
    for i in range(5):
        for j in range(5):
            x, y = ground.at(side + 0.3 + i * 0.165, 0.3 + j * 0.165)
            tread += put(box(-5, -1.5, 10, 3, 1.5, STUD), x, y, 35 if (i + j) % 2 else -35)
    return ground.drawing(SEAM, studs(ground, rivets) + f'<g opacity=".55">{tread}</g>')


def bricks() -> Drawing:
    return lane_of(20, 0.75, any_of(BRICKS), 0.5, KERB).drawing(SEAM)


def grating() -> Drawing:
    """A lane of slotted plates. What shines up through the slots is up to the floor's lamps."""
    rows, length = 6, 1.5
    ground = lane_of(rows, length, any_of(PLATES), 0, KERB)
    slots, rivets, depth = "", [], DEPTH / rows
    for i in range(3):
        for j in range(rows):
            x, z = EDGE + i * length, j * depth
            rivets += corners(x, z, length, depth, 0.1)
            for k in range(6):
                left, top = ground.at(x + 0.27 + k * 0.176, z + depth - 0.24)
                slots += box(left, top, 8, (depth - 0.48) * 100 * FLAT, 4, SLOT)
    assert abs(3 * length + 2 * EDGE - WIDTH) < 1e-6
    return ground.drawing(SEAM, slots + studs(ground, rivets, 3))


def deck(width: float = 2.3, depth: float = 2) -> Drawing:
    """A piece of a gangway, for either direction: one plate in a frame of girders."""
    ground, slots = Ground(width, depth), ""
    ground.slab(0, 0, width, depth, KERB[1])
    ground.slab(0.14, 0.14, width - 0.28, depth - 0.28, PLATES[0])
    for i in range(5):
        for j in range(4):
            x, y = ground.at(0.4 + i * (width - 0.8) / 4, 0.4 + j * (depth - 0.8) / 3)
            slots += box(x - 12, y - 4, 24, 8, 4, SLOT)
    return ground.drawing(SEAM, slots + studs(ground, corners(0, 0, width, depth, 0.07), 3))


def cog_outline(radius: float, teeth: int, depth: float = 0.14, flat: float = 1) -> str:
    """A cog wheel round (0, 0)."""
    points = []
    for k in range(teeth):
        for turn, share in ((-0.3, 1 - depth), (-0.2, 1), (0.2, 1), (0.3, 1 - depth)):
            angle = 2 * math.pi * (k + turn) / teeth
            points.append((radius * share * math.sin(angle), -radius * share * math.cos(angle) * flat))
    return polygon(points)


def hole(radius: float, flat: float = 1, x: float = 0, y: float = 0) -> str:
    arc = f"A{join(radius, radius * flat)} 0 1 0"
    return f"M{join(x - radius, y)}{arc} {join(x + radius, y)}{arc} {join(x - radius, y)}Z"


def cog(radius: float, teeth: int, spokes: int, flat: float = 1) -> str:
    """The outline of a wheel with a window between each two spokes, to be filled by the even-odd rule."""
    text = cog_outline(radius, teeth, flat=flat) + hole(radius * 0.1, flat)
    for k in range(spokes):
        first, last = (2 * math.pi * (k + part) / spokes for part in (0.12, 0.88))
        steps = [first + (last - first) * step / 8 for step in range(9)]
        inner = [(math.sin(a) * radius * 0.3, -math.cos(a) * radius * 0.3 * flat) for a in steps[2:7]]
        outer = [(math.sin(a) * radius * 0.68, -math.cos(a) * radius * 0.68 * flat) for a in steps]
        text += rounded(outer + inner[::-1], radius * 0.03)
    return text


def emblem(size: float = 5.6) -> Drawing:
    """A cog let into an octagon of plates. It has corners, so nobody takes it for a warning."""
    half, height = size * 50, size * 100 * FLAT
    reach = half / math.cos(math.pi / 8) - 3

    def octagon(share: float) -> str:
        turns = [2 * math.pi * (k + 0.5) / 8 for k in range(8)]
        return polygon([(reach * share * math.sin(a), -reach * share * math.cos(a) * FLAT) for a in turns])

    body = lit(path(octagon(1), KERB[0]), "tile") + path(octagon(0.92), SEAM)
    body += lit(path(octagon(0.9), PLATES[1]), "tile")
    wheel = path(cog(half * 0.78, 16, 6, FLAT), mix(PLATES[2], KERB[2], 0.55), 'fill-rule="evenodd"')
    rivets = "".join(ellipse(reach * 0.955 * math.sin(a), -reach * 0.955 * math.cos(a) * FLAT, 5, 3.5, STUD)
                     for a in (2 * math.pi * (k + 0.5) / 8 for k in range(8)))
    return Drawing(size * 100, height, put(body + lit(wheel, "moss") + rivets, half, height / 2))


# Railings and gates.

def railing(has_drop: bool, length: float = 2, height: float = 0.95, drop: float = 1.3) -> Drawing:
    """One bay, on a girder that goes down. It repeats from side to side."""
    w, floor, below = length * 100, height * 100 * FLAT, drop * 100 * FLAT
    inner = below * 0.8 - 12
    edges = box(-30, floor, w + 60, 12, 0, KERB[0]) + box(-30, floor + below * 0.8, w + 60, 14, 0, "#7b818a")
    struts = "".join(path(f"M{join(x, floor + 12)}l{join(w / 2, inner)}h-13l{join(-w / 2, -inner)}Z", "#6c727c")
                     for x in (-w / 2, 0, w / 2, w))
    girder = box(-30, floor, w + 60, below + 30, 0, "#4a505b") + lit(edges, "wall") + lit(struts, "tile")
    girder += "".join(circle(w * (k + 0.5) / 8, floor + 7, 2.6, SLOT) for k in range(8))
    bars = box(-30, 12, w + 60, 9, 4, shaded(RIM, "#8d9399")) + box(-30, 36, w + 60, 6, 3, "#8d9399")
    post = box(-6, 8, 12, floor - 4, 3, shaded(RIM, "#7e858c")) + box(-10, floor - 6, 20, 8, 2, KERB[0])
    knob = circle(0, 9, 9, shaded(*BRASS))
    text = girder + lit(bars, "plant") + "".join(put(lit(post, "plant") + lit(knob, "plant"), x) for x in (0, w))
    return Drawing(w, floor + below if has_drop else 103 * FLAT, text)


def bed(filling: str, width: float = 2, length: float = 5) -> Drawing:
    """The top of what runs along the side of a room: `filling` below an iron kerb at the right. It repeats from near
    to far, so the filling must too."""
    w, h = width * 100, length * 100 * FLAT
    rivets = "".join(circle(w - 13, h * (k + 0.5) / 12, 3.2, "#8b9199") for k in range(12))
    return Drawing(w, h, box(-30, -30, w + 60, h + 60, 0, SLOT) + filling
                   + lit(box(w - 26, -30, 26, h + 60, 0, RIM), "wall") + rivets)


def kerb(length: float = 2) -> Drawing:
    """The top of a girder that runs away from us. It repeats from near to far."""
    h = length * 100 * FLAT
    rivets = "".join(circle(17, h * (k + 0.5) / 6, 3, STUD) for k in range(6))
    return Drawing(34, h, box(-30, -30, 94, h + 60, 0, RIM_SHADE) + lit(box(5, -30, 24, h + 60, 0, RIM), "wall")
                   + rivets)


def picket() -> Drawing:
    """One bar of a low gate: an iron bar with a hexagonal head."""
    bar = box(-9, -72, 18, 72, 3, shaded("#8b919b", "#4b515c"))
    head = path(rounded(hexagon(22, 30, 0, -78), 4), shaded(*BRASS)) + circle(0, -78, 8, "#4d3b2a")
    return Drawing(64, 104, put(lit(bar, "plant") + lit(box(-29, -34, 58, 10, 3, shaded(*BRASS)), "plant")
                                + lit(head, "wall"), 32, 102), 1.5)


def post() -> Drawing:
    """A riveted bollard with a lantern that is out. The lantern is where that of the glasshouse's posts is."""
    body = box(-25, -66, 50, 66, 4, shaded("#a3a9b1", "#5d636e")) + box(-31, -14, 62, 14, 3, "#8a9098")
    cap = box(-33, -86, 66, 24, 5, RIM) + box(-33, -64, 66, 7, 3, RIM_SHADE)
    rivets = "".join(circle(x, y, 3.4, STUD) for x in (-16, 16) for y in (-50, -34, -20))
    glass = path("M-21 -116L21 -116L16 -76L-16 -76Z", shaded("#3b4a5c", "#20293a"))
    hood = box(-26, -124, 52, 12, 4, shaded(*BRASS)) + box(-12, -136, 24, 14, 4, shaded(*BRASS))
    hood += box(-19, -79, 38, 8, 3, shaded(*BRASS))
    return Drawing(80, 152, put(lit(body, "wall") + rivets + lit(cap, "wall") + glass + lit(hood, "plant"), 40, 148),
                   1.5)


def portal_frame() -> Drawing:
    """A riveted arch."""
    wall, middle = Wall(4.8), 2.35
    outline = arch(wall, middle, OPENING + 0.42) + arch(wall, middle, OPENING - 0.02)
    inner = arch(wall, middle, OPENING + 0.12) + arch(wall, middle, OPENING - 0.03)
    places = [(middle - (OPENING + 0.27) * math.cos(a), SPRING + (OPENING + 0.27) * math.sin(a))
              for a in (math.pi * k / 12 for k in range(13))]
    places += [(middle + side * (OPENING + 0.27), y) for side in (-1, 1) for y in (0.4, 1, 1.6, 2.1)]
    rivets = "".join(circle(*wall.at(*place), 6, shaded(*BRASS)) for place in places)
    return Drawing(470, 480 * FLAT, lit(path(outline, shaded("#8b919c", "#5a606c"), 'fill-rule="evenodd"'), "wall")
                   + lit(path(inner, shaded(*BRASS), 'fill-rule="evenodd"'), "wall") + lit(rivets, "moss"))


def portal_leaf() -> Drawing:
    """The right one: plates with slits, and half of a cog as the lock. Its hinge is at the right edge."""
    wall = Wall(SPRING + OPENING)
    curve = [(OPENING * math.cos(a), SPRING + OPENING * math.sin(a)) for a in (math.pi * k / 40 for k in range(21))]
    outline = polygon([wall.at(*place) for place in [(0, 0), (OPENING, 0), *curve]])
    for k in range(4):
        x = 0.5 + k * 0.32
        outline += wall.block(x, 2.5, 0.13, 0.95 - k * 0.12) + wall.block(x, 0.35, 0.13, 0.55)
    bands = "".join(path(wall.block(0, y, OPENING, 0.16), "#6b717d") for y in (0.12, 1.1, 2.2))
    x, y = wall.at(0, 1.72)
    lock = put(path(cog(58, 12, 5), shaded(*BRASS), 'fill-rule="evenodd"'), x, y, 15)
    rivets = "".join(circle(*wall.at(0.2 + 0.35 * k, h), 4, STUD) for k in range(5) for h in (0.2, 1.18, 2.28))
    return Drawing(OPENING * 100, wall.height * 100 * FLAT,
                   lit(path(outline, shaded("#565c69", "#3c424e"), 'fill-rule="evenodd"'), "moss") + lit(bands, "moss")
                   + rivets + lit(lock, "wall"))


# What stands in the open.

def crate(size: int, filling: str, sides: tuple[str, str] = ("#7a808b", "#4b515d")) -> str:
    """A square iron bunker with a pale rim, as wide as the floor that it blocks."""
    w, top = size * 100, size * DEEP
    front = box(2, 0, w - 4, FRONT, 0, shaded(*sides)) + box(0, FRONT - 8, w, 8, 2, "#5f6570")
    posts = "".join(box((w - 14) * k / size, 0, 14, FRONT, 2, shaded("#9aa0a8", "#5f6570")) for k in range(size + 1))
    rim = box(0, -top, w, top + 5, 5, shaded(RIM, "#b4b9b7")) + box(0, 3, w, 6, 2, "#7f868c")
    rivets = "".join(circle(x, FRONT - 22, 3.2, STUD) for x in range(28, w - 20, 18))
    text = front + rivets + lit(posts, "plant") + lit(rim, "wall") + box(12, 10 - top, w - 24, top - 18, 4, filling)
    return put(text, -w / 2, -FRONT)


def bunker(filling: str, contents: str) -> Drawing:
    """A long low crate, for the foot of a wall. `contents` lies in it, round the middle of its opening."""
    w, top = 290, 62
    front = box(2, 0, w - 4, FRONT, 0, shaded("#7a808b", "#4b515d")) + box(0, FRONT - 8, w, 8, 2, "#5f6570")
    posts = "".join(box((w - 14) * k / 3, 0, 14, FRONT, 2, shaded("#9aa0a8", "#5f6570")) for k in range(4))
    rim = box(0, -top, w, top + 5, 5, shaded(RIM, "#b4b9b7")) + box(0, 3, w, 6, 2, "#7f868c")
    text = front + lit(posts, "plant") + lit(rim, "wall") + box(12, 9 - top, w - 24, top - 16, 4, filling)
    return Drawing(w + 30, 140, put(text + put(contents, w / 2, -top / 2), 15, 140 - FRONT), 1.25)


def lumps(count: int, area: tuple[float, float, float, float], size: float, colours: tuple[str, ...], seed: int,
          embers: float = 0) -> str:
    """A heap of coal that fills `area`: left, top, right, bottom. The nearest lie on top."""
    rng, text = random.Random(seed), ""
    left, top, right, bottom = area
    for k in range(count):
        x, y = rng.uniform(left, right), top + (bottom - top) * k / count
        reach = size * rng.uniform(0.75, 1.2)
        points = [(x + reach * rng.uniform(0.8, 1.1) * math.cos(a + k), y + reach * 0.8 * math.sin(a + k))
                  for a in (0, 1.1, 2.2, 3.2, 4.3, 5.3)]
        colour = "#f08a3e" if rng.random() < embers else rng.choice(colours)
        text += path(rounded(points, 2.5), colour)
    return lit(text, "moss")


def wheel(radius: float, turn: float = 0, flat: float = 1) -> str:
    """A red hand wheel round (0, 0)."""
    rim = f'<ellipse rx="{radius}" ry="{radius * flat}" fill="none" stroke="#c0574a" stroke-width="{radius * 0.26}"/>'
    spokes = "".join(f"M{join(-radius * math.cos(a), -radius * flat * math.sin(a))}"
                     f"L{join(radius * math.cos(a), radius * flat * math.sin(a))}"
                     for a in (turn + math.pi * k / 3 for k in range(3)))
    return stroke(spokes, "#a84a42", radius * 0.17) + rim + circle(0, 0, radius * 0.24, BRASS[0])
