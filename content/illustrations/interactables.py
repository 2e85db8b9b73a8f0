"""The drops, and the room objects that the hero can use. The game finds each as "Interactables/NAME".

They are drawn in the materials and the light of the rigs, at 200 units per world unit, round the middle of the floor
that they stand on. An object that stays after its use has a second picture, "NAME_used", in which its light is out.
"""

import math
from collections.abc import Callable
from functools import partial
from typing import NamedTuple

from rigs import kit
from rigs.kit import Layer, M, leaf, nut, shaded, shifted
from rigs.svg import box, circle, ellipse, join, path, put, rounded, stroke, tube

STONE, DARK_STONE = shaded("#d9e0d0", "#93a69f"), shaded("#93a69f", "#566b6e")
HOLLOW = "#1b1a24"


def fine(shape: str) -> Layer:
    return shape, "fine"


def flat(shape: str) -> Layer:
    return shape, None


def slab(points: list, radius: float, fill: str) -> str:
    return path(rounded(points, radius), fill)


def drum(y: float, rx: float, ry: float, height: float, fill: str) -> str:
    """The wall of a cylinder whose top is the ellipse round (0, y)."""
    return path(f"M{join(-rx, y)}v{height}a{join(rx, ry)} 0 0 0 {join(2 * rx, 0)}v{-height}Z", fill)


def rivets(places: list, radius: float = 6) -> Layer:
    return fine("".join(circle(x, y, radius, M.brass) for x, y in places))


def heart_leaf(light: str = "#c9f285", dark: str = "#74c04e") -> str:
    half = "M0 -34C10 -70 70 -68 70 -18C70 18 26 40 0 66Z"
    veins = stroke("M0 -30V50M0 22L-30 -6M0 22L30 -6", "#f1ffd0", 5, 0.75)
    return path(half, dark) + put(path(half, light), sx=-1, sy=1) + veins


def card_face() -> str:
    badge = slab(kit.hexagon(28, 30), 5, M.enamel) + circle(0, 0, 11, "#fffaf0")
    pips = circle(-27, -46, 5, "#e5762a") + circle(27, 46, 5, "#e5762a")
    return box(-50, -70, 100, 140, 13, M.brass) + box(-42, -62, 84, 124, 8, M.ivory) + badge + pips


# Drops.

def heart() -> list[Layer]:
    return shifted([stroke("M0 -30Q2 -56 16 -70", "#7fab54", 8), heart_leaf()], 0, -96)


def card() -> list[Layer]:
    back = box(-50, -70, 100, 140, 13, M.saffron)
    return [put(back, -20, -104, -17), put(card_face(), 14, -108, 9)]


# Objects.

def crate() -> list[Layer]:
    lid = "".join(box(-108 + 54 * i, -176, 52, 112, 5, shaded("#dcaa70", "#c08850")) for i in range(4))
    planks = "".join(box(-106, -68 + 45 * i, 212, 43, 4, M.wood) for i in range(3))
    posts = "".join(box(x, -72, 30, 144, 5, shaded("#cf9860", "#8a5a38")) for x in (-114, 84))
    sprouts = "".join(put(leaf(length, 17, bend=bend), 56, -136, turn)
                      for length, turn, bend in ((66, -32, -0.12), (80, 24, 0.12)))
    return [box(-108, -172, 216, 240, 6, M.wood2), fine(lid), fine(box(-114, -132, 228, 22, 5, M.wood)), sprouts,
            fine(planks), posts, rivets([(x, y) for x in (-99, 99) for y in (-54, 54)]),
            fine(put(heart_leaf(), 0, 0, 0, 0.68))]


def chest(is_ready: bool) -> list[Layer]:
    def bands(top: float, height: float) -> Layer:
        return fine("".join(box(x, top, 30, height, 7, M.brass) for x in (-112, 82)))

    feet = "".join(box(x, 52, 48, 34, 9, M.brass2) for x in (-138, 90))
    body = [feet, slab([(-146, -56), (146, -56), (136, 70), (-136, 70)], 12, shaded("#237f88", "#124a58")),
            bands(-56, 126), rivets([(x, y) for x in (-97, 97) for y in (0, 44)], 5)]
    if not is_ready:
        return [box(-142, -256, 284, 140, 34, M.enamel), (box(-120, -236, 240, 112, 20, M.wood2), "inner"),
                box(-150, -136, 300, 98, 12, M.brass2), (box(-132, -122, 264, 66, 6, HOLLOW), "inner"), *body,
                fine(box(-152, -62, 304, 24, 9, M.brass2)), fine(nut(28, 0, -8))]
    lid = path("M-150 -52V-118Q-150 -188 -86 -188H86Q150 -188 150 -118V-52Z", shaded("#4fc0b8", "#1c747e"))
    sprig = "".join(put(leaf(58, 15, ("#fff0a8", "#e8a02e")), 0, -92, turn) for turn in (-52, 52, 0))
    return [*body, lid, flat(stroke("M-126 -152Q-116 -170 -84 -170H84", "#d6fff2", 7, 0.45)), bands(-192, 138),
            fine(sprig), flat(box(-146, -54, 292, 16, 6, "#ffe9a8")), fine(box(-156, -72, 312, 24, 9, M.brass)),
            nut(40, 0, -40), flat(circle(0, -40, 17, M.hero_lamp))]


def fountain(is_ready: bool) -> list[Layer]:
    water = M.cure if is_ready else shaded("#3a4a4c", "#55635c")
    joints = "".join(stroke(f"M{x} {-36 + 116 * math.sqrt(1 - (x / 196) ** 2):.0f}v50", "#42565a", 4, 0.6)
                     for x in (-150, -82, 0, 82, 150))
    stem = path("M-50 -36Q-18 -70 -20 -130L-30 -170H30L20 -130Q18 -70 50 -36Q0 -8 -50 -36Z", STONE)
    bowl = path("M-104 -212Q-90 -146 0 -144Q90 -146 104 -212Z", M.brass2)
    layers = [drum(-40, 196, 116, 58, DARK_STONE), flat(joints), ellipse(0, -40, 200, 118, STONE),
              (ellipse(0, -42, 166, 92, water), "inner")]
    if is_ready:
        ripple = 'stroke="#f6ffe0" stroke-width="4" opacity=".7"'
        layers.append(flat("".join(ellipse(x, -18, rx, rx * 0.45, "none", ripple)
                                   for x in (-112, 112) for rx in (16, 34))))
    else:
        layers.append(flat(stroke("M-128 -30L-92 -12L-70 14M60 20L96 -4L134 -12", "#222f34", 4)))
    layers += [stem, bowl, fine(ellipse(0, -212, 106, 42, M.brass)), (ellipse(0, -213, 88, 31, water), "inner"),
               fine(box(-9, -276, 18, 66, 8, M.brass))]
    if is_ready:
        fall = tube([(70, -204, 8), (100, -184, 9), (112, -110, 7), (112, -22, 5)])
        layers += [flat(put(path(fall, shaded("#f4ffd8", "#b4ec96"), 'opacity=".9"'), sx=side, sy=1))
                   for side in (-1, 1)]
    colours = () if is_ready else ("#8c9a84", "#687a6a")
    return [*layers, put(heart_leaf(*colours), 0, -312, 0, 0.8), *shifted(kit.moss(110, 26, 4), -118, 56)]


def stairs() -> list[Layer]:
    """They lead away from us, into lamplight."""
    tones = ("#ffe9ae", "#fbc970", "#dfa057", "#ad7f52", "#7d6a56")
    steps = [fine(box(-104 - 11 * i, -112 + 50 * i, 208 + 22 * i, 56, 4, shaded(tone, tones[min(i + 1, 4)])))
             for i, tone in enumerate(tones)]
    kerb = "".join(box(x, -176 + 83 * i, 50, 80, 8, STONE) for x in (-204, 154) for i in range(4))
    head = "".join(box(-152 + 102 * i, -186, 100, 46, 8, STONE) for i in range(3))
    rails = "".join(stroke(f"M{x} 124V44Q{x} 20 {x} 0V-214M{x} -130V-214", "#d9ab62", 13) for x in (-179, 179))
    knobs = "".join(circle(x, y, 19, M.brass) for x in (-179, 179) for y in (-222, 40))
    sign = stroke("M-38 56L0 24L38 56M-38 104L0 72L38 104", "#fffaf0", 15)
    return [box(-170, -160, 340, 304, 8, shaded("#7a4a2c", "#1b1a24")), flat(box(-98, -146, 196, 50, 6, "#fff6d6")),
            *steps, head, kerb, rails, knobs, fine(sign), *shifted(kit.moss(96, 22, 7), -96, -176)]


def lantern() -> list[Layer]:
    """It hovers by its key."""
    glass = slab([(-92, -340), (92, -340), (74, -136), (-74, -136)], 8, shaded("#f0d8ff", "#9a62d8"))
    bars = stroke("M-92 -340L-74 -136M92 -340L74 -136", "#d9ab62", 13)
    roof = path("M-126 -330Q-60 -356 -30 -412H30Q60 -356 126 -330Q0 -312 -126 -330Z", M.brass)
    base = slab([(-92, -146), (92, -146), (70, -112), (22, -96), (-22, -96), (-70, -112)], 8, M.brass)
    tassel = path("M0 -92Q26 -50 18 -30H-18Q-26 -50 0 -92Z", M.saffron)
    return [*shifted(kit.key(27, 56), 0, -404), tassel, glass, fine(put(card_face(), 0, -234, 7, 0.98)), fine(bars),
            roof, base, rivets([(0, -92)], 13)]


def statue() -> list[Layer]:
    """The gardener, with his spade. The blessing floats over his open hand."""
    plinth = [box(-136, -20, 272, 104, 10, DARK_STONE), box(-146, -96, 292, 98, 12, STONE),
              fine(box(-52, 22, 104, 42, 8, M.brass2)), flat(put(leaf(56, 14, ("#fbdc97", "#e0b468")), -28, 43, 90))]
    boots = "".join(slab([(side * 8, -110), (side * 56, -110), (side * 74, -40), (side * 8, -40)], 16, DARK_STONE)
                    for side in (-1, 1))
    coat = slab([(-62, -330), (62, -330), (88, -104), (-88, -104)], 30, shaded("#bcc9be", "#7f9592"))
    apron = slab([(-38, -280), (38, -280), (60, -116), (-60, -116)], 14, STONE)
    spade = (box(-126, -330, 16, 200, 6, STONE) + box(-144, -344, 52, 18, 8, STONE)
             + path("M-150 -150H-86V-96Q-92 -62 -118 -50Q-144 -62 -150 -96Z", STONE))
    arms = (path(tube([(-52, -306, 23), (-88, -262, 21), (-114, -258, 17)]), STONE)
            + path(tube([(52, -306, 23), (96, -262, 21), (134, -284, 17)]), STONE))
    hands = circle(-118, -260, 22, STONE) + ellipse(142, -294, 32, 17, STONE)
    beard = path("M-54 -372Q-58 -290 0 -254Q58 -290 54 -372Q0 -344 -54 -372Z", shaded("#f0f3e4", "#b4c2b8"))
    eyes = stroke("M-34 -388Q-24 -379 -14 -388M14 -388Q24 -379 34 -388", "#4a5e62", 5)
    crown = path("M-58 -428Q-56 -496 0 -496Q56 -496 58 -428Q0 -410 -58 -428Z", STONE)
    return [*plinth, boots, coat, fine(apron), fine(box(-28, -196, 56, 44, 10, DARK_STONE)), spade, arms, fine(hands),
            circle(0, -382, 56, STONE), fine(beard), flat(eyes), fine(ellipse(0, -364, 14, 12, STONE)),
            ellipse(0, -432, 112, 30, STONE), fine(crown), *shifted(kit.moss(74, 20, 2, ((8, -8, 24),)), 22, -484),
            *shifted(kit.moss(100, 22, 9), 96, -4)]


def tinker(is_ready: bool) -> list[Layer]:
    """A tin pedlar behind his bench. Once he has given his card away, he sleeps."""
    poles = "".join(box(x, -400, 16, 380, 6, M.wood2) for x in (-186, 170))
    stripes = "".join(path(f"M{join(-174 + 58 * i, -472)}h58L{join(-140 + 70 * i, -388)}a35 30 0 0 1 -70 0Z",
                           M.ivory if i % 2 else M.saffron) for i in range(6))
    if is_ready:
        eyes = circle(-27, -250, 21, M.hero_lamp) + circle(31, -248, 12, M.hero_lamp)
    else:
        eyes = stroke("M-42 -252Q-27 -238 -12 -252M22 -249Q31 -241 40 -249", "#c4934e", 5)
    head = [box(-68, -302, 136, 112, 42, M.copper),
            fine(slab([(-50, -294), (50, -294), (12, -342), (-12, -342)], 8, M.steel2)),
            fine(circle(-27, -250, 33, M.brass) + circle(31, -248, 22, M.brass)),
            flat(circle(-27, -250, 25, HOLLOW) + circle(31, -248, 15, HOLLOW) + eyes
                 + stroke("M-14 -208Q4 -198 22 -210", "#6e3c30", 5))]
    drawers = "".join(box(x, -36, 146, 58, 7, M.wood) for x in (-156, 10))
    bench = ["".join(box(x, -40, 32, 124, 7, M.wood2) for x in (-190, 158)), box(-184, -56, 368, 96, 6, M.wood2),
             fine(drawers), rivets([(-83, -7), (83, -7)], 10),
             box(-206, -140, 412, 92, 12, shaded("#dcaa70", "#b07a4a"))]
    hammer = put(box(-6, -30, 12, 76, 5, M.wood2) + box(-26, -44, 52, 26, 6, M.steel2), -148, -96, 58)
    cards = [fine(put(card_face(), 52 * i, -104 + 8 * abs(i), 17 * i, 0.62)) for i in (-1, 1, 0)] if is_ready else []
    return [poles, *shifted(kit.key(22, 60), 84, -150), box(-62, -204, 124, 100, 34, M.enamel),
            *shifted(head, 0, 0 if is_ready else 34), *bench, fine(hammer),
            fine(nut(19, 150, -104) + nut(13, 176, -76)),
            fine(circle(-84, -136, 19, M.copper) + circle(84, -136, 19, M.copper)), *cards, stripes]


def valve(is_ready: bool) -> list[Layer]:
    spokes = "".join(put(box(-8, -78, 16, 78, 6, M.red2 if is_ready else M.brass2), turn=72 * i) for i in range(5))
    rim = path(kit.ring(0, 92, 1) + kit.ring(0, 68, 0), M.red if is_ready else M.brass, 'fill-rule="evenodd"')
    hand = [flat(put(shape, 0, -304, 80 if is_ready else -110)) for shape, _ in kit.needle(46)]
    return [drum(6, 92, 50, 22, M.iron2), ellipse(0, 6, 92, 50, M.iron),
            rivets([(-68, 6), (68, 6), (-38, 38), (38, 38)], 8), box(-12, -280, 24, 70, 4, M.brass2),
            box(-36, -232, 72, 252, 26, shaded("#f2ae80", "#8a4c38", 0)), fine(box(-48, -30, 96, 26, 10, M.copper)),
            *shifted(kit.gauge(46), 0, -304), *hand, put(spokes, 0, -146, 0 if is_ready else 36), put(rim, 0, -146),
            nut(30, 0, -146), flat(circle(0, -146, 15, M.hero_lamp if is_ready else M.cure))]


def vent(is_ready: bool) -> list[Layer]:
    bars = "".join(box(x - 8, -half, 16, 2 * half, 6, M.iron2)
                   for x in (-72, -36, 0, 36, 72) for half in [82 * math.sqrt(1 - (x / 112) ** 2)])
    corners = [(120 * math.cos(angle), 92 * math.sin(angle)) for angle in (math.pi * (i + 0.5) / 4 for i in range(8))]
    return [ellipse(0, 0, 136, 106, M.red2 if is_ready else M.iron2),
            (ellipse(0, 0, 104, 78, M.fire if is_ready else HOLLOW), "inner"), fine(bars), rivets(corners, 7)]


# Signs, which float or lie on the floor.

def blessing(colour: str, emblem: str) -> list[Layer]:
    """It floats over the statue's hand. `emblem` is an outline of about 20 units, as in the buff's icon."""
    rays = "".join(put(slab([(-11, -56), (0, -84), (11, -56)], 3, colour), turn=45 * i) for i in range(8))
    disc = circle(0, 0, 58, colour) + circle(0, 0, 49, "#16303a")
    return shifted([flat(rays), disc, fine(put(path(emblem, "#fffaf0"), sx=3.7))], 150, -384)


EMBLEMS = {
    "attack": ("#ff8a3d", "M8 -9Q8 -1 4 3Q2.6 4 1 2.6L0 1.6L-2 3.6L-1.4 4.4L-6 9L-9 6L-4.4 1.4L-3.6 2L-1.6 0L-2.6 -1"
                          "Q-4 -2.6 -3 -4Q1 -8 8 -9Z"),
    "resistance": ("#86b6ff", "M0 -9.5C3 -7.6 6 -7 8.4 -7C8.6 1.6 6 7.4 0 10C-6 7.4 -8.6 1.6 -8.4 -7"
                              "C-6 -7 -3 -7.6 0 -9.5Z"),
    "speed": ("#5fe0c8", "M-6 -9H1.6L2.4 -1C6 .4 9 2 9 5H-6.6ZM-7 6.2H9.2V8.6H-7Z"),
}


def steam() -> list[Layer]:
    wisps = ([(x, -30, 4), (x - 14, -74, 13), (x + 12, top + 56, 15), (x - 6, top, 3)]
             for x, top in ((-56, -190), (2, -250), (58, -180)))
    return [flat("".join(path(tube(wisp), shaded("#ffffff", "#ffc9a0"), 'opacity=".6"') for wisp in wisps))]


def pad() -> list[Layer]:
    """The dashed ring in which the hero is to stand. Its surface tints it."""
    dashes = 'stroke="#fff" stroke-width="9" stroke-linecap="round" stroke-dasharray="26 25.3"'
    return [flat(circle(0, 0, 98, "#fff", 'opacity=".14"') + circle(0, 0, 98, "none", dashes))]


def arrow() -> list[Layer]:
    outline = [(-26, -150), (26, -150), (26, -84), (66, -84), (0, -8), (-66, -84), (-26, -84)]
    return [slab(outline, 10, shaded("#ffe9a8", "#f0a03c"))]


class Picture(NamedTuple):
    draw: Callable[[], list[Layer]]
    width: int
    above: int  # how far it reaches above the middle of its floor
    below: int

    def document(self) -> str:
        body = kit.lit(self.draw(), f"translate({join(self.width / 2, self.above)})")
        return kit.document(self.width, self.above + self.below, body)


def with_used(name: str, draw: Callable[[bool], list[Layer]], *extent: int) -> dict[str, Picture]:
    return {name: Picture(partial(draw, True), *extent), f"{name}_used": Picture(partial(draw, False), *extent)}


PICTURES = {
    "heart": Picture(heart, 170, 180, 0),
    "card": Picture(card, 190, 200, 0),
    "crate": Picture(crate, 260, 230, 90),
    **with_used("chest", chest, 340, 270, 110),
    **with_used("fountain", fountain, 430, 370, 160),
    "stairs": Picture(stairs, 440, 250, 180),
    "lantern": Picture(lantern, 280, 500, 0),
    "statue": Picture(statue, 380, 530, 110),
    **with_used("tinker", tinker, 450, 490, 110),
    **with_used("valve", valve, 220, 360, 100),
    **with_used("vent", vent, 300, 120, 130),
    **{f"blessing_{name}": Picture(partial(blessing, *look), 480, 480, 0) for name, look in EMBLEMS.items()},
    "steam": Picture(steam, 180, 260, 0),
    "pad": Picture(pad, 210, 105, 105),
    "arrow": Picture(arrow, 160, 160, 10),
}
