"""Music: a score (notes.py) is played on synthesized instruments (sounds.py), with reverb, as a seamless loop.

Rendering takes half a minute, so the result is kept in drawn/music/.
"""

import json
import random
import tempfile
from array import array
from concurrent.futures import ThreadPoolExecutor
from itertools import repeat
from operator import add, mul
from pathlib import Path

from . import sounds
from .drawn import Kept
from .job import Job, read_json, run
from .notes import Instrument, Score
from .sounds import FLOAT, RATE, TARGET, mix_arguments

RAW = ["-t", "f32", "-r", RATE, "-c", 1]
TAIL = 10  # seconds in which the last notes and the reverb decay
REVERB = ["reverb", "-w", 75, 60, 100, 100, 25]  # a hall of glass with plants in it
LATE = 0.01  # humanizing: each note is late by up to this many seconds
SOFT = 1.5  # humanizing: each note is softer by up to this many dB
ACCENT = 1  # dB by which the first step of a bar is louder
DECAY_EXPONENT = 0.4  # low notes ring longer than high ones, by this power of their pitch
QUALITY = 4  # of Ogg Vorbis


def jobs(folder: Path) -> list[Job]:
    return [job_for(notes, folder.parent) for notes in sorted(folder.glob("*.txt"))]


def job_for(notes: Path, root: Path) -> Job:
    instruments = sorted({instrument.sound for instrument in Score(notes).instruments.values()})
    kept = Kept(root, f"music/{notes.stem}.ogg", lambda: describe(notes, instruments), lambda: {".ogg": play(notes)})
    return kept.job(f"{TARGET}{notes.stem}.ogg", [notes, *instruments])


def describe(notes: Path, instruments: list[Path]) -> str:
    """Returns all that decides how the music sounds, which leaves out comments and spacing."""
    lines = [line.split("//")[0].split() for line in notes.read_text(encoding="utf-8").splitlines()]
    return json.dumps([[line for line in lines if line], [read_json(file) for file in instruments]])


def play(notes: Path) -> bytes:
    score = Score(notes)
    length = round(score.steps * 60 * RATE / score.tempo)  # in samples
    with tempfile.TemporaryDirectory() as name:
        place = Path(name)
        tracks, dry, wet = [], [], []
        for instrument in score.instruments.values():
            track = place / f"{len(tracks)}.wav"
            record(track, play_track(score, instrument, length), instrument.pan, notes)
            tracks.append(track)
            dry.append(factor(instrument.gain))
            wet.append(factor(instrument.gain + instrument.room))
        reverb, whole, loop = (place / f"{part}.wav" for part in ["reverb", "whole", "loop"])
        run(["sox", "-R", *mix_arguments(tracks, wet), *FLOAT, reverb, *REVERB], notes)
        run(["sox", "-R", *mix_arguments([*tracks, reverb], [*dry, 1]), *FLOAT, whole, "highpass", 30], notes)
        close_loop(loop, whole, length, notes)
        return run(["sox", "-R", loop, "-C", QUALITY, "-t", "ogg", "-", "gain", sounds.gain_for(loop, notes)], notes)


def close_loop(loop: Path, whole: Path, length: int, source: Path) -> None:
    """Mixes the tail into the beginning, so that the loop has no seam."""
    turns = []
    for begin in range(0, length + TAIL * RATE, length):
        turns.append(whole.with_name(f"turn{begin}.wav"))
        run(["sox", whole, turns[-1], "trim", f"{begin}s", f"{length}s"], source)
    run(["sox", "-R", *mix_arguments(turns), *FLOAT, loop], source)


def factor(gain: float) -> float:
    return 10 ** (gain / 20)


def record(track: Path, samples: array, pan: float, source: Path) -> None:
    raw = track.with_suffix(".f32")
    raw.write_bytes(samples.tobytes())
    run(["sox", *RAW, raw, *FLOAT, track, "remix", f"1v{(1 - pan) ** 0.5}", f"1v{(1 + pan) ** 0.5}"], source)


def play_track(score: Score, instrument: Instrument, length: int) -> array:
    """Renders all notes of an instrument in mono, including the tail after the end."""
    sound = read_json(instrument.sound)
    sounds.check(instrument.sound, sound, is_instrument=True)
    seconds = 60 / score.tempo  # per step
    tones = play_tones(instrument.sound, sound, {(note.pitch, note.steps * seconds) for note in instrument.notes})
    track = array("f", bytes(4 * (length + TAIL * RATE)))
    rng = random.Random(instrument.sound.stem)
    for note in instrument.notes:
        level = factor(note.gain - rng.uniform(0, SOFT) + ACCENT * (note.at % score.bar == 0))
        at = round((note.at * seconds + rng.uniform(0, LATE)) * RATE)
        tone = tones[note.pitch, note.steps * seconds][:len(track) - at]
        track[at:at + len(tone)] = array("f", map(add, track[at:at + len(tone)], map(mul, tone, repeat(level))))
    return track


def play_tones(file: Path, sound: dict, kinds: set[tuple[float, float]]) -> dict[tuple[float, float], array]:
    """Renders each distinct note once, and returns the samples by pitch and length."""
    with ThreadPoolExecutor() as players:
        return dict(zip(kinds, players.map(lambda kind: play_tone(file, sound, *kind), kinds)))


def play_tone(file: Path, sound: dict, pitch: float, seconds: float) -> array:
    """An instrument is written as it sounds on A4. A layer without a length lasts as long as the note."""
    ratio = pitch / 440
    layers = []
    for layer in sound["layers"]:
        own = layer["seconds"] * ratio ** -DECAY_EXPONENT if "seconds" in layer else seconds + layer.get("fade", 0)
        tuned = {"pitch": [tone * ratio for tone in sounds.as_list(layer["pitch"])]} if "pitch" in layer else {}
        layers.append({**layer, **tuned, "seconds": own})
    with tempfile.TemporaryDirectory() as place:
        mixed = sounds.mix(file, {**sound, "layers": layers}, Path(place))
        return array("f", run(["sox", mixed, *RAW, "-"], file))
