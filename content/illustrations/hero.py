"""The hero in fixed poses, drawn from the pieces of his rig.

A pose gives each bone's offsets from the rest pose, in the channels and units of an animation sheet.
"""

from collections.abc import Callable

from rigs import heroes
from rigs.kit import lit
from rigs.pose import place
from rigs.rig import UNITS, Rig
from rigs.svg import number, path, put

from .canvas import Canvas

Pose = dict[str, dict[str, float]]

# He strides forward with his shield and his trowel ready.
STRIDE: Pose = {
    "torso": {"turn": -16, "y": 3}, "head": {"turn": 10}, "key": {"turn": 8}, "tail": {"turn": 6},
    "armN": {"turn": 8}, "shield": {"turn": 8}, "armF": {"turn": 14}, "blade": {"turn": -26},
    "legF": {"x": 6.7, "y": 0.85, "turn": 18}, "legN": {"x": -10.1, "y": 12.35, "turn": -56},
}

# He runs with both arms ahead, to push the nut along the loading bar.
PUSHING: Pose = {"armN": {"turn": 118}, "armF": {"turn": 50}}
RUN_CYCLE: list[Pose] = [
    {"torso": {"turn": -16, "y": 3}, "head": {"turn": 10}, "key": {"turn": 8}, "tail": {"turn": 6},
     "legF": {"x": 6.4, "y": -0.1, "turn": 16}, "legN": {"x": -9.1, "y": 12.1, "turn": -56}},
    {"torso": {"turn": -16, "y": 0.5}, "head": {"turn": 8}, "key": {"turn": -14.5}, "tail": {"turn": -6},
     "legF": {"x": -0.3, "y": -0.7, "turn": -20}, "legN": {"x": 2.4, "y": 13.5, "turn": -18}},
    {"torso": {"turn": -16, "y": 3}, "head": {"turn": 10}, "key": {"turn": -37}, "tail": {"turn": 6},
     "legF": {"x": -7, "y": 3.8, "turn": -56}, "legN": {"x": 10.1, "y": 6.6, "turn": 20}},
    {"torso": {"turn": -16, "y": 0.5}, "head": {"turn": 12}, "key": {"turn": -59.5}, "tail": {"turn": 18},
     "legF": {"x": 1.6, "y": 6.1, "turn": -20}, "legN": {"x": 0.5, "y": 6.8, "turn": -18}},
]

# Each hero's rig, and where the feet are in its portrait and how large it is drawn there.
PORTRAITS = {"acorn": (heroes.acorn, 108, 290, 0.62), "bulb": (heroes.bulb, 104, 306, 0.62)}

FILTER_REGION = 'x="-.1" y="-.1" width="1.2" height="1.2" color-interpolation-filters="sRGB"'
# Removes what is translucent, so that the pieces cast shadows on each other but not on the background.
OPAQUE_ONLY = '<feComponentTransfer><feFuncA type="linear" slope="2.6" intercept="-1.6"/></feComponentTransfer>'
# A warm tint, and a rim of lamplight on his right.
RIM_LIGHT = ('<feFlood flood-color="#fff3d6" flood-opacity=".05"/>'
             '<feComposite in2="SourceGraphic" operator="atop" result="tinted"/>'
             '<feOffset in="SourceAlpha" dx="-3.4" dy="2" result="moved"/>'
             '<feComposite in="SourceAlpha" in2="moved" operator="out"/>'
             '<feGaussianBlur stdDeviation="1.1" result="rim"/>'
             '<feFlood flood-color="#fff0c8" flood-opacity=".9"/><feComposite in2="rim" operator="in"/>'
             '<feComposite in2="tinted" operator="atop"/>')


def posed(canvas: Canvas, pose: Pose, x: float, y: float, scale: float, without: tuple[str, ...] = (),
          hero: Callable[[], Rig] = heroes.acorn, frowns: bool = False) -> str:
    """Draws a character standing on (x, y). Heroes don't frown here, so their brow is left out."""
    rig = hero()
    bones, text = place(rig.bone_data(), pose), ""
    for piece in rig.pieces:
        if piece.name not in without and (frowns or piece.name != "brow"):
            a, b, c, d, right, up = bones[piece.name]
            matrix = " ".join(f"{value:.4f}" for value in (a, -b, -c, d, right * UNITS, -up * UNITS))
            text += lit(piece.layers, f"matrix({matrix}) rotate({number(piece.turn)})")
    opaque = canvas.define("filter", "opaque-only", OPAQUE_ONLY, FILTER_REGION)
    rim = canvas.define("filter", "rim-light", RIM_LIGHT, FILTER_REGION)
    figure = put(f'<g filter="{opaque}">{text}</g>', x, y, sx=scale)
    return f'<g filter="{rim}">{figure}</g>'


def run_frame(frame: int) -> str:
    canvas = Canvas()
    body = posed(canvas, PUSHING | RUN_CYCLE[frame], 136, 240, 0.56, without=("blade", "shield"))
    return canvas.document(body, width=250, top=0, bottom=256)


def portrait(name: str) -> str:
    """The hero's head and shoulders, in a disc."""
    canvas, (hero, x, y, scale) = Canvas(), PORTRAITS[name]
    disc = "M0 120a120 120 0 0 0 240 0a120 120 0 0 0 -240 0Z"
    ground = canvas.radial("ground", ((0, "#3f747a", 1), (1, "#15323b", 1)))
    figure = posed(canvas, {}, x, y, scale, without=("blade", "shield", "sword"), hero=hero)
    return canvas.document(canvas.clipped("disc", disc, path(disc, ground) + figure), width=240, top=0, bottom=240)
