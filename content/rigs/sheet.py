"""Reads a sheet of movements: a table for each, with a column for each moment. README.md shows how to write it."""

import re
from dataclasses import dataclass, field

CHANNELS = {"turn": 0, "x": 0, "y": 0, "sx": 1, "sy": 1, "squash": 0, "alpha": 1}  # with their value at rest


@dataclass
class Key:
    time: float
    value: float
    is_corner: bool = False  # the value changes its pace here at once


@dataclass
class Sway:
    """A piece that hangs loosely: it follows by itself what the rest does."""

    bone: str
    beats: float  # a second, when it swings freely
    damping: float  # 1: it doesn't swing back
    most: float  # degrees


@dataclass
class Movement:
    name: str
    length: float
    line: int
    is_loop: bool = False
    notes: dict[str, float] = field(default_factory=dict)  # "hit" and "speed"
    tracks: dict[tuple[str, str], list[Key]] = field(default_factory=dict)  # by bone and channel
    optional: set[str] = field(default_factory=set)  # bones that not everybody has who moves like this


@dataclass
class Sheet:
    movements: list[Movement] = field(default_factory=list)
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
                sheet.movements.append(read_head(words, number))
                times = []
            else:
                read_row(sheet.movements[-1], words, times)
        except ValueError as error:
            raise ValueError(f"{number}: {error}") from None
        except (IndexError, TypeError):
            raise ValueError(f"{number}: is not understood") from None
    return sheet


def read_head(words: list[str], number: int) -> Movement:
    """idle 1.8 loop;  attack01 0.9 hit 0.55"""
    movement = Movement(words[0], float(words[1]), number, "loop" in words)
    rest = [word for word in words[2:] if word != "loop"]
    movement.notes = {name: float(value) for name, value in zip(rest[::2], rest[1::2], strict=True)}
    if unknown := movement.notes.keys() - {"hit", "speed"}:
        raise ValueError(f"does not know {unknown}")
    return movement


def read_row(movement: Movement, words: list[str], times: list[float]) -> None:
    """torso turn 6 10 -12! - -8;  legF like legN after 0.2;  wing turn beat 10 25"""
    bone = words[0].rstrip("?")
    if words[0].endswith("?"):
        movement.optional.add(bone)
    if words[1] == "like":
        return copy_rows(movement, bone, words[2], float(words[4]))
    channel, values = words[1], words[2:]
    if channel not in CHANNELS:
        raise ValueError(f"'{channel}' is none of {', '.join(CHANNELS)}")
    if values[0] == "beat":
        movement.tracks[bone, channel] = beat(movement, CHANNELS[channel], float(values[1]), float(values[2]))
        return
    if len(values) != len(times):
        raise ValueError(f"has {len(values)} values for {len(times)} moments")
    keys = [Key(time, float(value.rstrip("!")), value.endswith("!"))
            for time, value in zip(times, values) if value != "-"]
    if movement.is_loop:
        keys = [key for key in keys if key.time < movement.length]
    else:  # begins and ends at rest, unless the sheet says otherwise
        keys = [Key(0, CHANNELS[channel])] * (keys[0].time > 0) + keys
        keys += [Key(movement.length, CHANNELS[channel])] * (keys[-1].time < movement.length)
    movement.tracks[bone, channel] = keys


def beat(movement: Movement, rest: float, times: float, far: float) -> list[Key]:
    """To and fro, some times a second: wings, shivers. It begins and ends at rest."""
    turns = 2 * max(1, round(times * movement.length))
    peaks = [Key((i + 0.5) * movement.length / turns, rest + (-far if i % 2 else far)) for i in range(turns)]
    return peaks if movement.is_loop else [Key(0, rest, True), *peaks, Key(movement.length, rest, True)]


def copy_rows(movement: Movement, bone: str, model: str, delay: float) -> None:
    """The same, some time later in the loop."""
    for (other, channel), keys in list(movement.tracks.items()):
        if other == model:
            later = [Key((key.time + delay) % movement.length, key.value, key.is_corner) for key in keys]
            movement.tracks[bone, channel] = sorted(later, key=lambda key: key.time)
