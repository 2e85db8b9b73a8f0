"""Parses the score of a piece of music. docs/content.md describes the format."""

import re
from dataclasses import dataclass, field
from pathlib import Path

from .job import ContentError

TONES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
TONE = re.compile(r"([A-G])([#b]?)(\d)")
LEVEL = re.compile(r"([-+]\d+)dB")


@dataclass
class Note:
    at: int  # in steps from the beginning
    steps: int
    pitch: float  # Hz
    gain: float  # dB


@dataclass
class Instrument:
    sound: Path
    gain: float = 0  # dB
    pan: float = 0  # -1 left, 1 right
    room: float = -12  # dB that are sent to the reverb
    notes: list[Note] = field(default_factory=list)


@dataclass
class Part:
    """What one instrument does in a section: bars of steps, which repeat until the section ends."""

    line: int
    gain: float = 0
    bars: list[list[str]] = field(default_factory=list)


class Score:
    def __init__(self, file: Path):
        self.file = file
        self.tempo = 0.0  # steps per minute
        self.bar = 0  # steps per bar
        self.steps = 0  # of the whole score
        self.instruments: dict[str, Instrument] = {}
        self.chords: dict[str, list[float]] = {}
        # The current section: a chord for each bar, and a part for each instrument.
        self.harmony: list[str] = []
        self.parts: dict[str, Part] = {}
        for self.line, text in enumerate(file.read_text(encoding="utf-8").splitlines(), 1):
            if words := text.split("//")[0].split():
                try:
                    self.read(*words)
                except (ValueError, TypeError):
                    self.fail(f"'{text.strip()}' can't be read")
        self.end_section()
        if not self.steps or self.tempo <= 0:
            self.fail("a score has a tempo, a bar and a section with its harmony")

    def fail(self, text: str, line: int | None = None):
        raise ContentError(f"{self.file}:{line or self.line}: {text}")

    def read(self, key: str, *words: str) -> None:
        if key == "tempo":
            self.tempo = float(*words)
        elif key == "bar":
            self.bar = int(*words)
        elif key == "instrument":
            name, sound, *more = words
            file = self.file.parent / "instruments" / f"{sound}.json"
            if not file.exists():
                self.fail(f"there is no {file}")
            settings = dict(zip(more[::2], map(float, more[1::2]), strict=True))
            self.instruments[name] = Instrument(file, **settings)
        elif key == "chord":
            name, *tones = words
            self.chords[name] = [self.pitch(tone) for tone in tones]
        elif key == "section":
            self.end_section()
        elif key == "harmony":
            self.harmony += words
        elif key in self.instruments:
            self.read_part(self.parts.setdefault(key, Part(self.line)), list(words))
        else:
            self.fail(f"there is no instrument '{key}'")

    def read_part(self, part: Part, words: list[str]) -> None:
        if level := LEVEL.fullmatch(words[0] if words else ""):
            part.gain, words = float(level[1]), words[1:]
        for text in " ".join(words).split("|"):
            part.bars.append(text.split())
            if len(part.bars[-1]) != self.bar:
                self.fail(f"the bar '{text.strip()}' has {len(part.bars[-1])} steps, not {self.bar}")

    def end_section(self) -> None:
        for name, part in self.parts.items():
            self.play(self.instruments[name].notes, part)
        self.steps += len(self.harmony) * self.bar
        self.harmony, self.parts = [], {}

    def play(self, notes: list[Note], part: Part) -> None:
        sounding: list[Note] = []  # the notes that a '.' sustains
        for number, chord in enumerate(self.harmony):
            for place, word in enumerate(part.bars[number % len(part.bars)]):
                if word == ".":
                    for note in sounding:
                        note.steps += 1
                    continue
                at = self.steps + number * self.bar + place
                tones = [] if word == "-" else word.split("+")
                sounding = [Note(at, 1, self.find(tone, chord, part.line), part.gain) for tone in tones]
                notes += sounding

    def find(self, tone: str, chord: str, line: int) -> float:
        """Returns the pitch of a note that is given by its name, or by its number in the chord of the bar."""
        if not tone.isdigit():
            return self.pitch(tone, line)
        tones = self.chords.get(chord, [])
        if not 1 <= int(tone) <= len(tones):
            self.fail(f"the chord '{chord}' has no tone {tone}", line)
        return tones[int(tone) - 1]

    def pitch(self, word: str, line: int | None = None) -> float:
        tone = TONE.fullmatch(word)
        if not tone:
            self.fail(f"'{word}' is no note", line)
        half_tones = TONES[tone[1]] + {"#": 1, "b": -1, "": 0}[tone[2]] + 12 * int(tone[3])
        return 440 * 2 ** ((half_tones - 57) / 12)
