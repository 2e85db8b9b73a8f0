"""Bakes an animation sheet into the animations that the game reads.

The curves through the keyframes and the secondary motion of loose pieces are computed here, once, and reduced to short
straight segments. The game only interpolates linearly.
"""

import math
from bisect import bisect_right
from collections.abc import Callable

from .pose import Matrix, local, multiply
from .sheet import Key, Animation, Sheet, Sway

FRAME = 1 / 60  # seconds between the samples of a curve
# How far a baked segment may deviate from its curve. Smaller errors are invisible.
TOLERANCE = {"turn": 0.25, "x": 0.12, "y": 0.12, "sx": 0.004, "sy": 0.004, "alpha": 0.02}
STEP = 1 / 240  # seconds per step of the sway simulation

Curves = dict[tuple[str, str], Callable[[float], float]]  # by bone and channel
Line = list[tuple[float, float]]


def expand(data: dict, sheet: Sheet) -> list[dict]:
    """Returns the animations of the rig with the bones and displays of `data`."""
    bones = {bone["name"]: bone for bone in data["bones"]}
    arms = {display["name"]: arm_of(display) for display in data["displays"]}
    animations = []
    for animation in sheet.animations:
        if unknown := {bone for bone, _ in animation.tracks} - bones.keys() - animation.optional:
            raise ValueError(f"{animation.line}: {animation.name}: there is no {', '.join(sorted(unknown))}")
        curves = curves_of(animation, bones)
        for sway in sheet.sways:
            if sway.bone in arms:
                swing(animation, curves, bones, sway, arms[sway.bone])
        animations.append(bake(animation, curves))
    return animations


def arm_of(display: dict) -> tuple[float, float]:
    """Returns the vector from the joint of a piece to its centre."""
    (_, _, width, height), (x, y) = display["rect"], display["pivot"]
    return (width / 2 - x) / display["pixels"], (y - height / 2) / display["pixels"]


class Curve:
    """A monotone cubic spline: it passes smoothly through its keys and never overshoots them."""

    def __init__(self, keys: list[Key], loop_length: float = 0):
        if loop_length:
            before = [Key(key.time - loop_length, key.value, key.is_corner) for key in keys[-2:]]
            after = [Key(key.time + loop_length, key.value, key.is_corner) for key in keys[:2]]
            keys = before + keys + after
        self.keys, self.times = keys, [key.time for key in keys]
        self.slopes = [(b.value - a.value) / (b.time - a.time) for a, b in zip(keys, keys[1:])]

    def slope_at(self, index: int, side: int) -> float:
        """Returns the slope of the curve as it leaves a key (side 0) or arrives there (side -1)."""
        if self.keys[index].is_corner:
            return self.slopes[min(max(index + side, 0), len(self.slopes) - 1)]
        if not 0 < index < len(self.slopes) or self.slopes[index - 1] * self.slopes[index] <= 0:
            return 0
        before, after = self.slopes[index - 1:index + 1]
        return 2 * before * after / (before + after)

    def __call__(self, time: float) -> float:
        index = bisect_right(self.times, time) - 1
        if index < 0 or index >= len(self.slopes):
            return self.keys[max(index, 0)].value
        a, b = self.keys[index], self.keys[index + 1]
        length = b.time - a.time
        t = (time - a.time) / length
        leave, arrive = self.slope_at(index, 0) * length, self.slope_at(index + 1, -1) * length
        return (a.value + t * leave + t * t * (3 * (b.value - a.value) - 2 * leave - arrive)
                + t**3 * (2 * (a.value - b.value) + leave + arrive))


def curves_of(animation: Animation, bones: dict) -> Curves:
    curves = {}
    for (bone, channel), keys in animation.tracks.items():
        if bone not in bones:
            continue
        curve = Curve(keys, animation.length if animation.is_loop else 0)
        if channel == "squash":  # lower and as much wider
            curves[bone, "sy"] = lambda time, curve=curve: 1 - curve(time)
            curves[bone, "sx"] = lambda time, curve=curve: 1 / (1 - curve(time))
        else:
            curves[bone, channel] = curve
    return curves


# Secondary motion of loose pieces.

def swing(animation: Animation, curves: Curves, bones: dict, sway: Sway, arm: tuple[float, float]) -> None:
    """Simulates a damped pendulum that its joint drives. A loop runs several times, so that the motion settles."""
    steps = round(animation.length / STEP)
    joints = [joint(curves, bones, sway.bone, i * animation.length / steps) for i in range(steps)]
    reach, speed = 4 / 3 * math.hypot(*arm), 2 * math.pi * sway.frequency
    angle = velocity = 0.0
    swung = []
    for i in range(steps * (4 if animation.is_loop else 1)):
        before, here, after = (joints[k % steps if animation.is_loop else min(max(k, 0), steps - 1)]
                               for k in (i - 1, i, i + 1))
        push = [(after[k] - 2 * here[k] + before[k]) / STEP**2 for k in (4, 5)]
        turning = (heading(after, here) - heading(here, before)) / STEP**2
        x = here[0] * arm[0] + here[2] * arm[1]
        y = here[1] * arm[0] + here[3] * arm[1]
        lag = (x * push[1] - y * push[0]) / (reach * math.hypot(x, y))
        swung.append(angle)
        velocity += (-lag - turning - speed**2 * angle - 2 * sway.damping * speed * velocity) * STEP
        angle += velocity * STEP
    line = [(i * STEP, soft_limit(math.degrees(angle), sway.limit)) for i, angle in enumerate(swung[-steps:])]
    if not animation.is_loop:  # at rest in the end
        line = [(time, angle * min(1, (animation.length - time) / (0.3 * animation.length))) for time, angle in line]
    line.append((animation.length, line[0][1]))
    own, frames = curves.get((sway.bone, "turn")), Curve([Key(*point) for point in [*line[:-1:4], line[-1]]])
    curves[sway.bone, "turn"] = lambda time: frames(time) + (own(time) if own else 0)


def joint(curves: Curves, bones: dict, name: str, time: float) -> Matrix:
    """Returns the transform of a bone without its own rotation."""
    bone = bones[name]
    matrix = local(bone, pose_of(curves, name, time) | {"turn": 0})
    while name := bone.get("parent"):
        bone = bones[name]
        matrix = multiply(local(bone, pose_of(curves, name, time)), matrix)
    return matrix


def pose_of(curves: Curves, bone: str, time: float) -> dict[str, float]:
    return {channel: curves[bone, channel](time) for channel in ("turn", "x", "y", "sx", "sy")
            if (bone, channel) in curves}


def heading(later: Matrix, earlier: Matrix) -> float:
    """Returns how far a bone has rotated between two times. It compares the y axes, because a spinning rig is only
    mirrored along x."""
    (a, b), (c, d) = earlier[2:4], later[2:4]
    return math.atan2(a * d - b * c, a * c + b * d)


def soft_limit(angle: float, limit: float) -> float:
    return limit * math.tanh(angle / limit)


# The format that the game reads.

def bake(animation: Animation, curves: Curves) -> dict:
    data = {"name": animation.name, "length": animation.length, "loop": animation.is_loop, **animation.markers}
    bones, slots = {}, {}
    for (bone, channel), curve in curves.items():
        frames = max(2, math.ceil(animation.length / FRAME))
        times = {round(i * animation.length / frames, 4) for i in range(frames + 1)}
        times |= {key.time for key in animation.tracks.get((bone, channel), []) if 0 <= key.time <= animation.length}
        line = simplify([(time, curve(time)) for time in sorted(times)], TOLERANCE[channel])
        digits = 3 if channel in ("sx", "sy") else 2
        keys = [[round(time, 4), round(value, digits), "line"] for time, value in line]
        (slots if channel == "alpha" else bones).setdefault(bone, {})[channel] = keys
    return data | {"bones": bones} | ({"slots": slots} if slots else {})


def simplify(line: Line, tolerance: float) -> Line:
    """Drops the points that hardly change the line (Ramer-Douglas-Peucker)."""
    (t0, v0), (t1, v1) = line[0], line[-1]
    worst, where = 0, 0
    for i, (time, value) in enumerate(line[1:-1], 1):
        error = abs(value - v0 - (v1 - v0) * (time - t0) / (t1 - t0))
        if error > worst:
            worst, where = error, i
    if worst <= tolerance:
        return [line[0], line[-1]]
    return simplify(line[:where + 1], tolerance)[:-1] + simplify(line[where:], tolerance)
