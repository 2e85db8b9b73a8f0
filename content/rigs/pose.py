"""Computes the transforms of bones in a pose. Matrices are (a, b, c, d, x, y), as in SVG, but with y up."""

import math

Matrix = tuple[float, float, float, float, float, float]
IDENTITY: Matrix = (1, 0, 0, 1, 0, 0)


def multiply(m: Matrix, n: Matrix) -> Matrix:
    """Returns the transform that applies n first, then m."""
    return (m[0] * n[0] + m[2] * n[1], m[1] * n[0] + m[3] * n[1],
            m[0] * n[2] + m[2] * n[3], m[1] * n[2] + m[3] * n[3],
            m[0] * n[4] + m[2] * n[5] + m[4], m[1] * n[4] + m[3] * n[5] + m[5])


def local(bone: dict, pose: dict[str, float]) -> Matrix:
    """Returns a bone's transform relative to its parent. `pose` holds the offsets from the rest pose, by channel."""
    turn = math.radians(pose.get("turn", 0))
    c, s, sx, sy = math.cos(turn), math.sin(turn), pose.get("sx", 1), pose.get("sy", 1)
    x, y = bone.get("at", (0, 0))
    return c * sx, s * sx, -s * sy, c * sy, x + pose.get("x", 0), y + pose.get("y", 0)


def place(bones: list[dict], poses: dict[str, dict[str, float]]) -> dict[str, Matrix]:
    """Returns the transforms of all bones in the space of the rig."""
    placed = {"": IDENTITY}
    for bone in bones:
        placed[bone["name"]] = multiply(placed[bone.get("parent", "")], local(bone, poses.get(bone["name"], {})))
    return placed
