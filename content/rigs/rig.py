"""A cutout rig: flat pieces on bones, drawn in the rest pose.

All positions are those of the rest pose in the drawing: the ground is y = 0, y runs down, and the character stands over
x = 0. A piece's rest rotation is rendered into its sprite, so its bone has no rotation in the game's data.
"""

from dataclasses import dataclass

from .kit import Layer, lit
from .svg import Point, number

UNITS = 2  # drawing units (and atlas pixels) per rig unit, which is a hundredth of a world unit


@dataclass
class Bone:
    name: str
    parent: str
    joint: Point


@dataclass
class Piece:
    name: str
    layers: list[Layer]
    turn: float
    has_slot: bool = True  # otherwise the game shows it only in place of another piece


class Rig:
    """Starts with three bones: "root" never moves; "stand" leans, jumps and is squashed on the ground; "center",
    the body's middle, tumbles. Monsters are drawn looking left and mirrored here, before they are lit."""

    def __init__(self, center: Point, looks_left: bool = False):
        self.looks_left = looks_left
        self.colours: dict[str, str] = {}  # materials to be replaced
        self.pieces: list[Piece] = []  # from back to front
        self.bones = [Bone("root", "", (0, 0)), Bone("stand", "root", (0, 0)), Bone("center", "stand", center)]

    def bone(self, name: str, joint: Point, on: str) -> None:
        """Adds a bone without a sprite, for effects and hit boxes."""
        self.bones.append(Bone(name, on, joint))

    def piece(self, name: str, layers: Layer | list[Layer], joint: Point, on: str = "center",
              turn: float = 0) -> None:
        """Adds a piece with a bone of its own. (0, 0) of its layers is the joint."""
        self.bone(name, joint, on)
        self.pieces.append(Piece(name, layers if isinstance(layers, list) else [layers], turn))

    def spare(self, name: str, layers: list[Layer], turn: float = 0) -> None:
        """Adds a sprite that can replace a piece with the same joint, such as a broken weak point. The file
        builtin/SO/RigSO/NAME.json says which."""
        self.pieces.append(Piece(name, layers, turn, has_slot=False))

    def draw(self, piece: Piece, x: float, y: float) -> str:
        """Returns the SVG of one piece in its rest rotation, with its joint at (x, y)."""
        mirror = " scale(-1 1)" if self.looks_left else ""
        text = lit(piece.layers, f"translate({number(x)} {number(y)}){mirror} rotate({number(piece.turn)})")
        for before, after in self.colours.items():
            text = text.replace(before, after)
        return text

    def bone_data(self) -> list[dict]:
        """Returns the bones as the game reads them: parents first, y up, each position relative to its parent."""
        known, sorted_bones = {"": (0, 0)}, []
        while len(sorted_bones) < len(self.bones):
            ready = [bone for bone in self.bones if bone.parent in known and bone.name not in known]
            if not ready:
                lost = [bone.name for bone in self.bones if bone.name not in known]
                raise ValueError(f"these bones have no parent: {lost}")
            for bone in ready:
                known[bone.name] = bone.joint
                sorted_bones.append(bone)
        side = -1 if self.looks_left else 1
        data = []
        for bone in sorted_bones:
            (x, y), (px, py) = bone.joint, known[bone.parent]
            at = [round((x - px) / UNITS * side, 2) + 0.0, round((py - y) / UNITS, 2) + 0.0]  # + 0: no "-0.0"
            data.append({"name": bone.name} | ({"parent": bone.parent, "at": at} if bone.parent else {}))
        return data
