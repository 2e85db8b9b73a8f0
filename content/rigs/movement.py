"""Makes the game's animations from a sheet of movements.

The curves through the keys of a sheet and the swaying of loose pieces are worked out here, once, and become short
straight lines: the game does no more than walk along them.
"""

import math
from bisect import bisect_right
from collections.abc import Callable

from .pose import Matrix, local, multiply
from .sheet import Key, Movement, Sheet, Sway

FRAME = 1 / 60  # how closely a curve is followed
# How far a line may be off its curve; nobody sees less.
TOLERANCE = {"turn": 0.25, "x": 0.12, "y": 0.12, "sx": 0.004, "sy": 0.004, "alpha": 0.02}
STEP = 1 / 240  # of swaying

Curves = dict[tuple[str, str], Callable[[float], float]]  # by bone and channel
Line = list[tuple[float, float]]


def expand(data: dict, sheet: Sheet) -> list[dict]:
    """The animations of the armature with the bones and displays of `data`."""
    bones = {bone["name"]: bone for bone in data["bones"]}
    arms = {display["name"]: arm_of(display) for display in data["displays"]}
    animations = []
    for movement in sheet.movements:
        if unknown := {bone for bone, _ in movement.tracks} - bones.keys() - movement.optional:
            raise ValueError(f"{movement.line}: {movement.name}: there is no {', '.join(sorted(unknown))}")
        curves = curves_of(movement, bones)
        for sway in sheet.sways:
            if sway.bone in arms:
                swing(movement, curves, bones, sway, arms[sway.bone])
        animations.append(animation(movement, curves))
    return animations


def arm_of(display: dict) -> tuple[float, float]:
    """From the joint of a piece to its middle."""
    (_, _, width, height), (x, y) = display["rect"], display["pivot"]
    return (width / 2 - x) / display["pixels"], (y - height / 2) / display["pixels"]


class Curve:
    """Runs through its keys without stopping at those on the way, and never beyond them."""

    def __init__(self, keys: list[Key], loop_length: float = 0):
        if loop_length:
            before = [Key(key.time - loop_length, key.value, key.is_corner) for key in keys[-2:]]
            after = [Key(key.time + loop_length, key.value, key.is_corner) for key in keys[:2]]
            keys = before + keys + after
        self.keys, self.times = keys, [key.time for key in keys]
        self.paces = [(b.value - a.value) / (b.time - a.time) for a, b in zip(keys, keys[1:])]

    def pace_at(self, index: int, side: int) -> float:
        """Of the curve as it leaves a key (side 0) or arrives there (side -1)."""
        if self.keys[index].is_corner:
            return self.paces[min(max(index + side, 0), len(self.paces) - 1)]
        if not 0 < index < len(self.paces) or self.paces[index - 1] * self.paces[index] <= 0:
            return 0
        before, after = self.paces[index - 1:index + 1]
        return 2 * before * after / (before + after)

    def __call__(self, time: float) -> float:
        index = bisect_right(self.times, time) - 1
        if index < 0 or index >= len(self.paces):
            return self.keys[max(index, 0)].value
        a, b = self.keys[index], self.keys[index + 1]
        length = b.time - a.time
        t = (time - a.time) / length
        leave, arrive = self.pace_at(index, 0) * length, self.pace_at(index + 1, -1) * length
        return (a.value + t * leave + t * t * (3 * (b.value - a.value) - 2 * leave - arrive)
                + t**3 * (2 * (a.value - b.value) + leave + arrive))


def curves_of(movement: Movement, bones: dict) -> Curves:
    curves = {}
    for (bone, channel), keys in movement.tracks.items():
        if bone not in bones:
            continue
        curve = Curve(keys, movement.length if movement.is_loop else 0)
        if channel == "squash":  # lower and as much wider
            curves[bone, "sy"] = lambda time, curve=curve: 1 - curve(time)
            curves[bone, "sx"] = lambda time, curve=curve: 1 / (1 - curve(time))
        else:
            curves[bone, channel] = curve
    return curves


# Loose pieces.

def swing(movement: Movement, curves: Curves, bones: dict, sway: Sway, arm: tuple[float, float]) -> None:
    """A pendulum on a spring, moved by its joint. In a loop it swings itself in first."""
    steps = round(movement.length / STEP)
    joints = [joint(curves, bones, sway.bone, i * movement.length / steps) for i in range(steps)]
    reach, speed = 4 / 3 * math.hypot(*arm), 2 * math.pi * sway.beats
    angle = pace = 0.0
    swung = []
    for i in range(steps * (4 if movement.is_loop else 1)):
        before, here, after = (joints[k % steps if movement.is_loop else min(max(k, 0), steps - 1)]
                               for k in (i - 1, i, i + 1))
        push = [(after[k] - 2 * here[k] + before[k]) / STEP**2 for k in (4, 5)]
        turning = (heading(after, here) - heading(here, before)) / STEP**2
        x = here[0] * arm[0] + here[2] * arm[1]
        y = here[1] * arm[0] + here[3] * arm[1]
        lag = (x * push[1] - y * push[0]) / (reach * math.hypot(x, y))
        swung.append(angle)
        pace += (-lag - turning - speed**2 * angle - 2 * sway.damping * speed * pace) * STEP
        angle += pace * STEP
    line = [(i * STEP, soft_limit(math.degrees(angle), sway.most)) for i, angle in enumerate(swung[-steps:])]
    if not movement.is_loop:  # at rest in the end
        line = [(time, angle * min(1, (movement.length - time) / (0.3 * movement.length))) for time, angle in line]
    line.append((movement.length, line[0][1]))
    own, frames = curves.get((sway.bone, "turn")), Curve([Key(*point) for point in [*line[:-1:4], line[-1]]])
    curves[sway.bone, "turn"] = lambda time: frames(time) + (own(time) if own else 0)


def joint(curves: Curves, bones: dict, name: str, time: float) -> Matrix:
    """Where the bone's parent carries it."""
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
    """How far a bone has turned between two moments. Its upright side tells: a puppet that whirls round is only
    mirrored sideways."""
    (a, b), (c, d) = earlier[2:4], later[2:4]
    return math.atan2(a * d - b * c, a * c + b * d)


def soft_limit(angle: float, most: float) -> float:
    return most * math.tanh(angle / most)


# What the game reads.

def animation(movement: Movement, curves: Curves) -> dict:
    made = {"name": movement.name, "length": movement.length, "loop": movement.is_loop, **movement.notes}
    bones, slots = {}, {}
    for (bone, channel), curve in curves.items():
        frames = max(2, math.ceil(movement.length / FRAME))
        times = {round(i * movement.length / frames, 4) for i in range(frames + 1)}
        times |= {key.time for key in movement.tracks.get((bone, channel), []) if 0 <= key.time <= movement.length}
        line = thin([(time, curve(time)) for time in sorted(times)], TOLERANCE[channel])
        digits = 3 if channel in ("sx", "sy") else 2
        keys = [[round(time, 4), round(value, digits), "line"] for time, value in line]
        (slots if channel == "alpha" else bones).setdefault(bone, {})[channel] = keys
    return made | {"bones": bones} | ({"slots": slots} if slots else {})


def thin(line: Line, tolerance: float) -> Line:
    """The line without the points that hardly change it."""
    (t0, v0), (t1, v1) = line[0], line[-1]
    far, where = 0, 0
    for i, (time, value) in enumerate(line[1:-1], 1):
        off = abs(value - v0 - (v1 - v0) * (time - t0) / (t1 - t0))
        if off > far:
            far, where = off, i
    if far <= tolerance:
        return [line[0], line[-1]]
    return thin(line[:where + 1], tolerance)[:-1] + thin(line[where:], tolerance)
