"""Reads music: docs/content.md shows how it is written."""

import re
from dataclasses import dataclass, field
from pathlib import Path

from .job import Findings

TONES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
TONE = re.compile(r"([A-G])([#b]?)(\d)")
LEVEL = re.compile(r"([-+]\d+)dB")


@dataclass
class Note:
    at: int  # in words from the beginning
    words: int
    pitch: float  # Hz
    gain: float  # dB


@dataclass
class Instrument:
    sound: Path
    gain: float = 0  # dB
    pan: float = 0  # -1 left, 1 right
    room: float = -12  # dB of it that the room hears
    notes: list[Note] = field(default_factory=list)


@dataclass
class Part:
    """What one instrument does in a section: bars of words, from the first one again when they are over."""

    line: int
    gain: float = 0
    bars: list[list[str]] = field(default_factory=list)


class Piece:
    def __init__(self, file: Path):
        self.file = file
        self.tempo = 0.0  # words a minute
        self.bar = 0  # words in each
        self.words = 0  # in all
        self.instruments: dict[str, Instrument] = {}
        self.chords: dict[str, list[float]] = {}
        # Of the section that is being read: a chord for each bar, and who plays what.
        self.harmony: list[str] = []
        self.parts: dict[str, Part] = {}
        for self.line, text in enumerate(file.read_text(encoding="utf-8").splitlines(), 1):
            if words := text.split("//")[0].split():
                try:
                    self.read(*words)
                except (ValueError, TypeError):
                    self.fail(f"'{text.strip()}' can't be read")
        self.end_section()
        if not self.words or self.tempo <= 0:
            self.fail("a piece has a tempo, a bar and a section with its harmony")

    def fail(self, text: str, line: int | None = None):
        raise Findings(f"{self.file}:{line or self.line}: {text}")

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
                self.fail(f"the bar '{text.strip()}' has {len(part.bars[-1])} words, not {self.bar}")

    def end_section(self) -> None:
        for name, part in self.parts.items():
            self.play(self.instruments[name].notes, part)
        self.words += len(self.harmony) * self.bar
        self.harmony, self.parts = [], {}

    def play(self, notes: list[Note], part: Part) -> None:
        sounding: list[Note] = []  # what a '.' makes longer
        for number, chord in enumerate(self.harmony):
            for place, word in enumerate(part.bars[number % len(part.bars)]):
                if word == ".":
                    for note in sounding:
                        note.words += 1
                    continue
                at = self.words + number * self.bar + place
                tones = [] if word == "-" else word.split("+")
                sounding = [Note(at, 1, self.find(tone, chord, part.line), part.gain) for tone in tones]
                notes += sounding

    def find(self, tone: str, chord: str, line: int) -> float:
        """A note by its name, or by its number in the chord of the bar."""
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
