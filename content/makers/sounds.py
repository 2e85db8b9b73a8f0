"""Sounds: layers described in text, made by sox, each time the same. docs/content.md shows the format.

All sounds come out equally loud; how loud each plays is a column of the sound table.
"""

import re
import tempfile
from pathlib import Path

from .job import Findings, Job, read_json, run

TARGET = "audio/Assets/Audio/"
RATE = 48000
LOUDNESS = -18  # dB, the mean of the loudest 50 ms
PEAK = -1  # dB, never passed for the sake of loudness
HEADROOM = -20  # dB, while layers are filtered and mixed
QUALITY = 5  # of Ogg Vorbis
FLOAT = ["-e", "floating-point", "-b", 32]  # on the way

NOISES = ["noise", "pinknoise", "brownnoise"]
WAVES = ["sine", "square", "triangle", "sawtooth", "trapezium", "exp", "pluck", *NOISES]
# What a layer may say, with its range.
NUMBERS = {"seconds": (0.005, 600), "at": (0, 600), "attack": (0, 60), "fade": (0, 600), "gain": (-80, 20)}
SWEEP = (1, 20000)  # Hz


def jobs(folder: Path) -> list[Job]:
    return [
        Job(f"{TARGET}{file.relative_to(folder).with_suffix('.ogg').as_posix()}", [file], make)
        for file in sorted(folder.rglob("*.json"))
    ]


def make(job: Job) -> bytes:
    source = job.sources[0]
    sound = read_json(source)
    check(source, sound)
    with tempfile.TemporaryDirectory() as place:
        layers = [Path(place) / f"{number}.wav" for number in range(len(sound["layers"]))]
        for file, layer in zip(layers, sound["layers"]):
            run(layer_command(layer, file), source)
        mixed = Path(place) / "mixed.wav"
        mix = ["-m", *layers] if len(layers) > 1 else layers
        run(["sox", "-R", *mix, *FLOAT, mixed, *words(sound.get("filters", []))], source)
        # Both ends are faded, so that nothing clicks.
        return run(["sox", "-R", mixed, "-C", QUALITY, "-t", "ogg", "-", "gain", gain_for(mixed, source),
                    "fade", "t", 0.001, 0, 0.004], source)


def layer_command(layer: dict, file: Path) -> list:
    seconds, attack = layer["seconds"], layer.get("attack", 0.001)
    fade = layer.get("fade", max(seconds - attack, 0))  # as if struck: it dies away from the start
    pitch = layer.get("pitch")
    tone = [] if pitch is None else ["/".join(map(str, pitch)) if isinstance(pitch, list) else pitch]
    return ["sox", "-R", "-n", "-r", RATE, "-c", 1, *FLOAT, file, "synth", seconds, layer["wave"], *tone,
            "gain", HEADROOM, "fade", "t", attack, "fade", "l", 0, seconds, fade, *words(layer.get("filters", [])),
            "gain", layer.get("gain", 0), "pad", layer.get("at", 0)]


def words(filters: list[str]) -> list[str]:
    return [word for text in filters for word in text.split()]


def gain_for(mixed: Path, source: Path) -> float:
    """In dB: up to the common loudness, or as far as the peaks allow."""
    said = run(["sh", "-c", 'sox "$0" -n stats 2>&1', mixed], source).decode()
    level = {name: re.search(rf"^{name} dB +(\S+)", said, re.M) for name in ["Pk lev", "RMS Pk"]}
    if not all(level.values()) or "inf" in level["Pk lev"][1]:
        raise Findings(f"{source}: is silent")
    return round(min(LOUDNESS - float(level["RMS Pk"][1]), PEAK - float(level["Pk lev"][1])), 2)


def check(source: Path, sound) -> None:
    if not isinstance(sound, dict) or not isinstance(sound.get("layers"), list) or not sound["layers"]:
        raise Findings(f'{source}: a sound is a record with a list of "layers"')
    found = [f"does not know '{key}'" for key in sound.keys() - {"layers", "filters"}]
    if not is_filters(sound.get("filters", [])):
        found.append("'filters' is a list of texts")
    for number, layer in enumerate(sound["layers"], 1):
        found += [f"layer {number}: {text}" for text in check_layer(layer)]
    if found:
        raise Findings(*(f"{source}: {text}" for text in found))


def check_layer(layer) -> list[str]:
    if not isinstance(layer, dict):
        return ["is no record"]
    found = [f"does not know '{key}'" for key in layer.keys() - {"wave", "pitch", "filters", *NUMBERS}]
    if layer.get("wave") not in WAVES:
        found.append(f"'wave' is one of {', '.join(WAVES)}")
    if "seconds" not in layer:
        found.append("'seconds' is missing")
    for key, (low, high) in NUMBERS.items():
        if not is_number(layer.get(key, low), low, high):
            found.append(f"'{key}' is a number from {low} to {high}")
    pitches = layer["pitch"] if isinstance(layer.get("pitch"), list) else [layer.get("pitch", 440)]
    if len(pitches) not in (1, 2) or not all(is_number(pitch, *SWEEP) for pitch in pitches):
        found.append("'pitch' is a frequency in Hz, or a list of two between which it slides")
    elif ("pitch" in layer) == (layer.get("wave") in NOISES):
        found.append("'pitch' belongs to every wave but noise")
    if not is_filters(layer.get("filters", [])):
        found.append("'filters' is a list of texts")
    return found


def is_number(value, low: float, high: float) -> bool:
    return isinstance(value, (int, float)) and not isinstance(value, bool) and low <= value <= high


def is_filters(value) -> bool:
    return isinstance(value, list) and all(isinstance(text, str) for text in value)
