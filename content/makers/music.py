"""Music: notes (notes.py) played on sounds (sounds.py) in a room, as a loop without a seam.

That takes half a minute, so a piece is kept in the repository beside its notes, as NAME.ogg. Among the remarks of
that file stands the hash of what it was made from.
"""

import hashlib
import random
import tempfile
from array import array
from concurrent.futures import ThreadPoolExecutor
from itertools import repeat
from operator import add, mul
from pathlib import Path

from . import sounds
from .job import Findings, Job, read_json, run
from .notes import Instrument, Note, Piece
from .sounds import FLOAT, RATE, TARGET, together

RAW = ["-t", "f32", "-r", RATE, "-c", 1]
TAIL = 10  # seconds in which all dies away
ROOM = ["reverb", "-w", 75, 60, 100, 100, 25]  # a hall of glass with plants in it
LATE = 0.01  # seconds, and
SOFT = 1.5  # dB: players are never exact
FIRST = 1  # dB by which the first word of a bar is louder
LOWER = 0.4  # low notes ring longer than high ones: by this power of their pitch
QUALITY = 4  # of Ogg Vorbis


def jobs(folder: Path) -> list[Job]:
    return [Job(f"{TARGET}{notes.stem}.ogg", [*sources(notes), *kept(notes)], check_kept)
            for notes in sorted(folder.glob("*.txt"))]


def sources(notes: Path) -> list[Path]:
    return [notes, *sorted({instrument.sound for instrument in Piece(notes).instruments.values()})]


def kept(notes: Path) -> list[Path]:
    return [file for file in [notes.with_suffix(".ogg")] if file.exists()]


def check_kept(job: Job) -> bytes:
    notes = job.sources[0]
    if not is_fresh(notes):
        raise Findings(f"{notes}: has changed since it was played: run 'content/build.py --draw'")
    return kept(notes)[0].read_bytes()


def is_fresh(notes: Path) -> bool:
    return any(mark(notes).encode() in file.read_bytes()[:1000] for file in kept(notes))


def mark(notes: Path) -> str:
    return "MADE_FROM=" + hashlib.sha256(b"".join(file.read_bytes() for file in sources(notes))).hexdigest()[:16]


def draw_kept(folder: Path) -> None:
    """Plays anew what has changed."""
    for notes in sorted(folder.glob("*.txt")):
        if not is_fresh(notes):
            print(f"Playing {notes}", flush=True)
            notes.with_suffix(".ogg").write_bytes(play(notes))


def play(notes: Path) -> bytes:
    piece = Piece(notes)
    length = round(piece.words * 60 * RATE / piece.tempo)  # in samples
    with tempfile.TemporaryDirectory() as name:
        place = Path(name)
        tracks, dry, wet = [], [], []
        for instrument in piece.instruments.values():
            track = place / f"{len(tracks)}.wav"
            record(track, play_track(piece, instrument, length), instrument.pan, notes)
            tracks.append(track)
            dry.append(factor(instrument.gain))
            wet.append(factor(instrument.gain + instrument.room))
        answer, whole, loop = (place / f"{part}.wav" for part in ["answer", "whole", "loop"])
        run(["sox", "-R", *together(tracks, wet), *FLOAT, answer, *ROOM], notes)
        run(["sox", "-R", *together([*tracks, answer], [*dry, 1]), *FLOAT, whole, "highpass", 30], notes)
        close(loop, whole, length, notes)
        return run(["sox", "-R", loop, "-C", QUALITY, "--comment", mark(notes), "-t", "ogg", "-", "gain",
                    sounds.gain_for(loop, notes)], notes)


def close(loop: Path, whole: Path, length: int, source: Path) -> None:
    """What still rings at the end rings on over the beginning: that leaves no seam."""
    turns = []
    for begin in range(0, length + TAIL * RATE, length):
        turns.append(whole.with_name(f"turn{begin}.wav"))
        run(["sox", whole, turns[-1], "trim", f"{begin}s", f"{length}s"], source)
    run(["sox", "-R", *together(turns), *FLOAT, loop], source)


def factor(gain: float) -> float:
    return 10 ** (gain / 20)


def record(track: Path, samples: array, pan: float, source: Path) -> None:
    raw = track.with_suffix(".f32")
    raw.write_bytes(samples.tobytes())
    run(["sox", *RAW, raw, *FLOAT, track, "remix", f"1v{(1 - pan) ** 0.5}", f"1v{(1 + pan) ** 0.5}"], source)


def play_track(piece: Piece, instrument: Instrument, length: int) -> array:
    """All that an instrument plays, on one channel, with what rings after the end."""
    sound = read_json(instrument.sound)
    sounds.check(instrument.sound, sound, is_instrument=True)
    seconds = 60 / piece.tempo  # of a word
    tones = play_tones(instrument.sound, sound, {(note.pitch, note.words * seconds) for note in instrument.notes})
    track = array("f", bytes(4 * (length + TAIL * RATE)))
    chance = random.Random(instrument.sound.stem)
    for note in instrument.notes:
        level = factor(note.gain - chance.uniform(0, SOFT) + FIRST * (note.at % piece.bar == 0))
        at = round((note.at * seconds + chance.uniform(0, LATE)) * RATE)
        tone = tones[note.pitch, note.words * seconds][:len(track) - at]
        track[at:at + len(tone)] = array("f", map(add, track[at:at + len(tone)], map(mul, tone, repeat(level))))
    return track


def play_tones(file: Path, sound: dict, kinds: set[tuple[float, float]]) -> dict[tuple[float, float], array]:
    """By pitch and length. Equal notes are made once."""
    with ThreadPoolExecutor() as players:
        return dict(zip(kinds, players.map(lambda kind: play_tone(file, sound, *kind), kinds)))


def play_tone(file: Path, sound: dict, pitch: float, seconds: float) -> array:
    """An instrument is written as it sounds on A4. A layer without a length lasts as long as the note."""
    ratio = pitch / 440
    layers = []
    for layer in sound["layers"]:
        own = layer["seconds"] * ratio ** -LOWER if "seconds" in layer else seconds + layer.get("fade", 0)
        tuned = {"pitch": [tone * ratio for tone in sounds.as_list(layer["pitch"])]} if "pitch" in layer else {}
        layers.append({**layer, **tuned, "seconds": own})
    with tempfile.TemporaryDirectory() as place:
        mixed = sounds.mix(file, {**sound, "layers": layers}, Path(place))
        return array("f", run(["sox", mixed, *RAW, "-"], file))
