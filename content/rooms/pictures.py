"""The pictures that rooms are built from, by their names: "Rooms/NAME" in the game."""

from . import ground, plants, things, walls
from .paper import Fade

FADES = {
    "door_lit": Fade(((0, "#ffe3a0", 1), (0.5, "#f9bf66", 1), (1, "#e08f38", 1))),
    "door_dim": Fade(((0, "#b97a3c", 1), (0.55, "#8a5a34", 1), (1, "#5d4232", 1))),
    "lamp_glass": Fade(((0, "#fffdf0", 1), (0.5, "#ffe2a0", 1), (1, "#ffbb5c", 1))),
    "below": Fade(((0, "#f0b465", 1), (0.44, "#a8683a", 1), (1, "#4a3230", 1))),
    "night": Fade(((0, "#12262f", 1), (0.2, "#21464f", 1), (0.46, "#3f747a", 1)), is_round=False),
    "moon_haze": Fade(((0, "#d9f1ef", 0.55), (0.3, "#a6d3d8", 0.26), (1, "#8fc2cb", 0))),
    "shaft": Fade(((0, "#fff", 0), (0.15, "#fff", 1), (0.6, "#fff", 0.5), (1, "#fff", 0)), is_round=False),
}

PICTURES = {
    "flags": lambda: ground.flags(4, 6, 5),
    "flags_left": lambda: ground.flags(3, 8, 7, -1),
    "flags_right": lambda: ground.flags(3, 8, 9, 1),
    "lane": ground.lane,
    "glass": walls.glass,
    "side": walls.side,
    "door": lambda: walls.door(False),
    "door_open": lambda: walls.door(True),
    "rib": walls.rib,
    "lantern": walls.lantern,
    "pipe": walls.pipe,
    "planter_front": lambda: things.planter_front(2.9, 0.55),
    "planter_top": lambda: things.planter_top(2.9, 0.8, 1),
    "planter_deep_top": lambda: things.planter_top(1.6, 3.2, 2),
    "planter_side": lambda: things.planter_front(1.6, 0.62),
    "drain": things.drain,
    "floor_pipe": things.floor_pipe,
    "valve": things.valve,
    "leaf_brown": lambda: things.fallen_leaf(0),
    "leaf_green": lambda: things.fallen_leaf(1),
    "leaf_red": lambda: things.fallen_leaf(2),
    "clump": lambda: things.clump(150, 22, 4),
    "fern_a": lambda: plants.standing(300, 210, 26, plants.fern(150, 6)),
    "fern_b": lambda: plants.standing(300, 210, 26, plants.fern(150, 12)),
    "broad_a": lambda: plants.standing(300, 210, 40, plants.broad(150, 5)),
    "broad_b": lambda: plants.standing(300, 210, 40, plants.broad(155, 13, 6, 62, ("#4f8a84", "#2a565c"))),
    "border_a": lambda: plants.standing(280, 170, 34, plants.broad(112, 31, 7, 70, ("#467d80", "#28535c"))),
    "border_b": lambda: plants.standing(250, 150, 30, plants.fern(104, 4, 6, 70, ("#50806a", "#2f5752"))),
    "cushion": lambda: plants.standing(210, 56, 24, plants.cushion(190, 20, 1)),
    "wing": lambda: plants.standing(420, 260, 60, plants.broad(200, 3, 6, 62, ("#17353f", "#0e2330"))),
    "ivy": lambda: plants.standing(60, 480, 470, plants.ivy(450, 2)),
    "panes": things.panes,
    "sky": things.sky,
    "shafts": things.shafts,
}
