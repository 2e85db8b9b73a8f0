"""Sounds: sox synthesizes them reproducibly from layers in a JSON file. docs/content.md describes the format.

All sounds are normalized to the same loudness. The volume at which each plays is a column of ResAudio.
"""

import math
import re
import tempfile
from pathlib import Path

from .job import ContentError, Job, read_json, run

TARGET = "audio/Assets/Audio/"
RATE = 48000
LOUDNESS = -20  # dB, see loudness_of()
PEAK = -1  # dB; normalizing never raises a peak above this
HEADROOM = -20  # dB, while layers are filtered and mixed
QUALITY = 5  # of Ogg Vorbis
FLOAT = ["-e", "floating-point", "-b", 32]  # the format of intermediate files
WINDOW = 0.1  # seconds over which loudness is measured

SHARP = ["triangle", "square", "sawtooth"]  # synthesized at a higher rate, or their upper partials would fold back
NOISES = ["noise", "pinknoise", "brownnoise"]
WAVES = ["sine", "triangle", "square", "sawtooth", *NOISES]
# The partials of each timbre: (frequency ratio, level in dB, share of the duration).
TIMBRES = {
    "wood": [(1, 0, 1), (2.74, -9, 0.55), (5.36, -17, 0.3)],
    "tin": [(1, 0, 1), (1.48, -1, 0.85), (2.11, -2, 0.9), (2.93, -4, 0.7), (3.76, -6, 0.6), (5.18, -10, 0.45)],
    "brass": [(1, 0, 1), (2.01, -5, 0.8), (2.43, -9, 0.7), (3.02, -10, 0.6), (4.24, -16, 0.4)],
    "glass": [(1, 0, 1), (1.003, -4, 0.9), (2.32, -12, 0.6), (4.25, -20, 0.35)],
    "tine": [(1, 0, 1), (2, -11, 0.7), (3, -18, 0.5), (6.27, -11, 0.25)],
    "string": [(1, 0, 1), (2, -3, 0.8), (3, -7, 0.6), (4, -13, 0.45), (5, -14, 0.35), (6, -19, 0.28),
               (7, -23, 0.2), (9, -28, 0.15)],
    "horn": [(1, 0, 1), (1.003, -8, 1), (2, -5, 1), (3, -10, 1), (4, -17, 1), (5, -24, 1), (6, -31, 1)],
}
# The numeric keys of a layer, with their ranges.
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
        mixed = mix(source, sound, Path(place))
        # Both ends are faded, so that nothing clicks.
        return run(["sox", "-R", mixed, "-C", QUALITY, "-t", "ogg", "-", "gain", gain_for(mixed, source),
                    "fade", "t", 0.001, 0, 0.004], source)


def mix(source: Path, sound: dict, place: Path) -> Path:
    """Mixes the layers into a mono file, without normalizing."""
    parts = [part for layer in sound["layers"] for part in partials(layer)]
    files = [place / f"{number}.wav" for number in range(len(parts))]
    for file, part in zip(files, parts):
        run(layer_command(part, file), source)
    mixed = place / "mixed.wav"
    run(["sox", "-R", *mix_arguments(files), *FLOAT, mixed, *words(sound.get("filters", []))], source)
    return mixed


def mix_arguments(files: list[Path], levels: list[float] = ()) -> list:
    """Returns the sox arguments that mix files. Without explicit levels, sox would attenuate each input."""
    levels = levels or [1] * len(files)
    return (["-m"] if len(files) > 1 else []) + [word for pair in zip(levels, files) for word in ("-v", *pair)]


def partials(layer: dict) -> list[dict]:
    """Expands a timbre into one sine layer per partial."""
    if layer["wave"] not in TIMBRES:
        return [layer]
    pitches = as_list(layer["pitch"])
    return [
        {**layer, "wave": "sine", "pitch": [pitch * ratio for pitch in pitches],
         "gain": layer.get("gain", 0) + level, "seconds": layer["seconds"] * share}
        for ratio, level, share in TIMBRES[layer["wave"]] if max(pitches) * ratio < SWEEP[1]
    ]


def layer_command(layer: dict, file: Path) -> list:
    seconds, attack = layer["seconds"], layer.get("attack", 0.001)
    fade = layer.get("fade", max(seconds - attack, 0))  # as if struck: it dies away from the start
    rate = RATE * (4 if layer["wave"] in SHARP else 1)
    return ["sox", "-R", "-r", rate, "-n", "-r", RATE, "-c", 1, *FLOAT, file, *wave(layer), "gain", HEADROOM,
            "fade", "t", attack, "fade", "l", 0, seconds, min(fade, seconds), *words(layer.get("filters", [])),
            "gain", layer.get("gain", 0), "pad", layer.get("at", 0)]


def wave(layer: dict) -> list:
    shape, pitches = layer["wave"], as_list(layer.get("pitch", []))
    synth = ["synth", layer["seconds"]]
    if shape not in NOISES:
        return [*synth, shape, "-".join(map(str, pitches))]
    if not pitches:
        return [*synth, shape]
    # sox cannot sweep a filter, so low-passed noise is shifted up by modulating it with a sweeping sine.
    low = min(pitches)
    lost = 6 + 10 * math.log10(RATE / low)  # dB that the low-pass filter removes
    return [*synth, shape, "lowpass", low / 2, "lowpass", low / 2, "gain", lost, *synth, "sine", "amod",
            "-".join(map(str, pitches)), "highpass", low * 0.7, "highpass", low * 0.7]


def as_list(pitch) -> list:
    return pitch if isinstance(pitch, list) else [pitch]


def words(filters: list[str]) -> list[str]:
    return [word for text in filters for word in text.split()]


def gain_for(mixed: Path, source: Path) -> float:
    """Returns the gain in dB that reaches the common loudness, or as much of it as the peaks allow."""
    return round(min(LOUDNESS - loudness_of(mixed, source), PEAK - level_of("Pk lev", mixed, source)), 2)


def loudness_of(file: Path, source: Path) -> float:
    """Returns the peak short-term loudness in dB, with the frequency weighting of ITU-R BS.1770."""
    # sox ignores the first five windows, hence the padding.
    return level_of("RMS Pk", file, source, "pad", 5 * WINDOW, WINDOW, "highpass", 38, "treble", 4, 1700)


def level_of(name: str, file: Path, source: Path, *filters) -> float:
    said = run(["sh", "-c", 'sox "$0" -n "$@" 2>&1', file, *filters, "stats", "-w", WINDOW], source).decode()
    level = re.search(rf"^{name} dB +(\S+)", said, re.M)
    if not level or "inf" in level[1]:
        raise ContentError(f"{source}: is silent")
    return float(level[1])


def check(source: Path, sound, is_instrument=False) -> None:
    """The layers of an instrument need no length."""
    if not isinstance(sound, dict) or not isinstance(sound.get("layers"), list) or not sound["layers"]:
        raise ContentError(f'{source}: a sound is an object with a list of "layers"')
    found = [f"does not know '{key}'" for key in sound.keys() - {"layers", "filters"}]
    if not is_filters(sound.get("filters", [])):
        found.append("'filters' is a list of strings")
    for number, layer in enumerate(sound["layers"], 1):
        found += [f"layer {number}: {text}" for text in check_layer(layer, is_instrument)]
    if found:
        raise ContentError(*(f"{source}: {text}" for text in found))


def check_layer(layer, is_instrument: bool) -> list[str]:
    if not isinstance(layer, dict):
        return ["is not an object"]
    found = [f"does not know '{key}'" for key in layer.keys() - {"wave", "pitch", "filters", *NUMBERS}]
    if layer.get("wave") not in [*WAVES, *TIMBRES]:
        found.append(f"'wave' is one of {', '.join([*TIMBRES, *WAVES])}")
    if "seconds" not in layer and not is_instrument:
        found.append("'seconds' is missing")
    for key, (low, high) in NUMBERS.items():
        if not is_number(layer.get(key, low), low, high):
            found.append(f"'{key}' is a number from {low} to {high}")
    pitches = as_list(layer.get("pitch", 440))
    if len(pitches) not in (1, 2) or not all(is_number(pitch, *SWEEP) for pitch in pitches):
        found.append("'pitch' is a frequency in Hz, or a list of two between which it slides")
    elif "pitch" not in layer and layer.get("wave") not in NOISES:
        found.append("'pitch' is missing")
    if not is_filters(layer.get("filters", [])):
        found.append("'filters' is a list of strings")
    return found


def is_number(value, low: float, high: float) -> bool:
    return isinstance(value, (int, float)) and not isinstance(value, bool) and low <= value <= high


def is_filters(value) -> bool:
    return isinstance(value, list) and all(isinstance(text, str) for text in value)
