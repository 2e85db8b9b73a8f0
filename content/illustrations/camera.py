"""The perspective in which illustrations show the hall. The camera is lower than the one in a fight.

Positions are in world units: x runs to the right, y up and z away from the camera.
"""

import math

from rigs.svg import Point, polygon

PITCH = math.radians(24)  # below the horizon
DISTANCE = 14  # from the origin
FOCAL_LENGTH = 1900  # in canvas units
ORIGIN = (540, 888)  # where the world's origin appears on the canvas
COS, SIN = math.cos(PITCH), math.sin(PITCH)

FAR_WALL = 7.8  # its z


def scale_at(z: float, y: float = 0) -> float:
    """Returns the canvas units per world unit at a position."""
    return FOCAL_LENGTH / (DISTANCE + z * COS - y * SIN)


def project(x: float, y: float, z: float) -> Point:
    scale = scale_at(z, y)
    return ORIGIN[0] + x * scale, ORIGIN[1] - (y * COS + z * SIN) * scale


def face(*corners: tuple[float, float, float]) -> str:
    """Returns the outline of a polygon in the world."""
    return polygon([project(*corner) for corner in corners])


def floor_rect(left: float, right: float, near: float, far: float, y: float = 0) -> str:
    return face((left, y, near), (right, y, near), (right, y, far), (left, y, far))


def front_rect(left: float, right: float, bottom: float, top: float, z: float = FAR_WALL) -> str:
    return face((left, bottom, z), (right, bottom, z), (right, top, z), (left, top, z))


def side_rect(x: float, near: float, far: float, bottom: float, top: float) -> str:
    return face((x, bottom, near), (x, bottom, far), (x, top, far), (x, top, near))


def disc(x: float, y: float, z: float, radius: float, flattening: float = 0.7) -> str:
    """Returns the outline of a small disc that lies flat. There are thousands, so they are only approximated."""
    (px, py), across = project(x, y, z), radius * scale_at(z)
    arc = f"a{across:.2f} {across * flattening:.2f} 0 1 1"
    return f"M{px - across:.2f} {py:.2f}{arc} {2 * across:.2f} 0{arc} {-2 * across:.2f} 0Z"
