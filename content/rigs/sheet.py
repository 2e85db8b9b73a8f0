"""Parses an animation sheet: one table per animation, one column per keyframe. README.md describes the format."""

import re
from dataclasses import dataclass, field

CHANNELS = {"turn": 0, "x": 0, "y": 0, "sx": 1, "sy": 1, "squash": 0, "alpha": 1}  # with their value at rest


@dataclass
class Key:
    time: float
    value: float
    is_corner: bool = False  # the slope changes abruptly at this key


@dataclass
class Sway:
    """Secondary motion: a loose piece that swings in response to its parent."""

    bone: str
    frequency: float  # Hz, when it swings freely
    damping: float  # 1 is critical damping
    limit: float  # degrees


@dataclass
class Animation:
    name: str
    length: float
    line: int
    is_loop: bool = False
    markers: dict[str, float] = field(default_factory=dict)  # "hit" and "speed"
    tracks: dict[tuple[str, str], list[Key]] = field(default_factory=dict)  # by bone and channel
    optional: set[str] = field(default_factory=set)  # bones that only some rigs with this sheet have


@dataclass
class Sheet:
    animations: list[Animation] = field(default_factory=list)
    sways: list[Sway] = field(default_factory=list)


def read_sheet(text: str) -> Sheet:
    sheet, times = Sheet(), []
    for number, line in enumerate(text.splitlines(), 1):
        words = line.partition("#")[0].split()
        try:
            if not words:
                continue
            if words[0] == "sway":
                sheet.sways.append(Sway(words[1], *map(float, words[2:])))
            elif words[0] == "time":
                times = [float(word) for word in words[1:]]
            elif len(words) > 1 and re.fullmatch(r"[\d.]+", words[1]):
                sheet.animations.append(read_head(words, number))
                times = []
            else:
                read_row(sheet.animations[-1], words, times)
        except ValueError as error:
            raise ValueError(f"{number}: {error}") from None
        except (IndexError, TypeError):
            raise ValueError(f"{number}: is not understood") from None
    return sheet


def read_head(words: list[str], number: int) -> Animation:
    """Parses a header such as: idle 1.8 loop;  attack01 0.9 hit 0.55"""
    animation = Animation(words[0], float(words[1]), number, "loop" in words)
    rest = [word for word in words[2:] if word != "loop"]
    animation.markers = {name: float(value) for name, value in zip(rest[::2], rest[1::2], strict=True)}
    if unknown := animation.markers.keys() - {"hit", "speed"}:
        raise ValueError(f"does not know {unknown}")
    return animation


def read_row(animation: Animation, words: list[str], times: list[float]) -> None:
    """Parses a row such as: torso turn 6 10 -12! - -8;  legF like legN after 0.2;  wing turn beat 10 25"""
    bone = words[0].rstrip("?")
    if words[0].endswith("?"):
        animation.optional.add(bone)
    if words[1] == "like":
        return copy_rows(animation, bone, words[2], float(words[4]))
    channel, values = words[1], words[2:]
    if channel not in CHANNELS:
        raise ValueError(f"'{channel}' is none of {', '.join(CHANNELS)}")
    if values[0] == "beat":
        animation.tracks[bone, channel] = beat(animation, CHANNELS[channel], float(values[1]), float(values[2]))
        return
    if len(values) != len(times):
        raise ValueError(f"has {len(values)} values for {len(times)} keyframes")
    keys = [Key(time, float(value.rstrip("!")), value.endswith("!"))
            for time, value in zip(times, values) if value != "-"]
    if animation.is_loop:
        keys = [key for key in keys if key.time < animation.length]
    else:  # begins and ends at rest, unless the sheet says otherwise
        keys = [Key(0, CHANNELS[channel])] * (keys[0].time > 0) + keys
        keys += [Key(animation.length, CHANNELS[channel])] * (keys[-1].time < animation.length)
    animation.tracks[bone, channel] = keys


def beat(animation: Animation, rest: float, frequency: float, amplitude: float) -> list[Key]:
    """Oscillates several times a second, for wings and shivers. It begins and ends at rest."""
    turns = 2 * max(1, round(frequency * animation.length))
    peaks = [Key((i + 0.5) * animation.length / turns, rest + (-amplitude if i % 2 else amplitude))
             for i in range(turns)]
    return peaks if animation.is_loop else [Key(0, rest, True), *peaks, Key(animation.length, rest, True)]


def copy_rows(animation: Animation, bone: str, model: str, delay: float) -> None:
    """Copies the tracks of the bone `model`, delayed within the loop."""
    for (other, channel), keys in list(animation.tracks.items()):
        if other == model:
            later = [Key((key.time + delay) % animation.length, key.value, key.is_corner) for key in keys]
            animation.tracks[bone, channel] = sorted(later, key=lambda key: key.time)
