"""Pictures: an SVG is drawn to a PNG, a PNG stays as it is. NAME.json beside it says what the game must know:

  {"scale": 2, "border": [24, 24, 24, 24], "margin": 12}

scale: pixels for each canvas unit; border: edges that don't stretch, in pixels of the PNG; margin: room for a shadow
on all sides, also in pixels, which lies outside the place that the picture is given.

A few pictures take long to draw. They are listed in drawn.json and kept in the repository, as a PNG beside their
SVG, with the hash of what they were drawn from. An empty hash there asks for a first drawing.
"""

import hashlib
import json
from pathlib import Path

from .job import Findings, Job, copy, read_json, run

SCALE = 2


def jobs(picture: Path, target: str, drawn: dict[str, str], root: Path) -> list[Job]:
    """For one SVG, or one PNG that is no drawing of an SVG. `drawn` is the list of the kept drawings."""
    notes = [file for file in [picture.with_suffix(".json")] if file.exists()]
    target = target.removesuffix(picture.suffix)
    if picture.suffix == ".png":
        return [Job(f"{target}.png", [picture], copy)] + [
            Job(f"{target}.json", [picture, file], make_notes) for file in notes
        ]

    settings, sources, make = {}, [picture, *notes], make_picture
    kept = picture.with_suffix(".png")
    name = picture.relative_to(root).as_posix()
    if name in drawn:
        settings, make = {"drawn": drawn[name]}, check_kept
        sources += [kept] if kept.exists() else []
    elif kept.exists():
        raise Findings(f"{kept}: there is an SVG of this name too; a kept drawing must be listed in drawn.json")
    return [Job(f"{target}.png", sources, make, settings), Job(f"{target}.json", [picture, *notes], make_notes)]


def read_notes(picture: Path) -> dict:
    file = picture.with_suffix(".json")
    notes = read_json(file) if file.exists() else {}
    if not isinstance(notes, dict) or notes.keys() - {"scale", "border", "margin"}:
        raise Findings(f'{file}: knows only "scale", "border" and "margin"')
    if picture.suffix == ".svg":
        notes.setdefault("scale", SCALE)
        if not isinstance(notes["scale"], (int, float)) or not 0.1 <= notes["scale"] <= 10:
            raise Findings(f"{file}: the scale must be from 0.1 to 10")
    return notes


def make_notes(job: Job) -> bytes:
    return json.dumps(read_notes(job.sources[0])).encode()


def make_picture(job: Job) -> bytes:
    picture = job.sources[0]
    return run(["rsvg-convert", "--format=png", f"--zoom={read_notes(picture)['scale']}", picture], picture)


def check_kept(job: Job) -> bytes:
    picture = job.sources[0]
    kept = picture.with_suffix(".png")
    if not kept.exists() or job.settings["drawn"] != hash_of(picture):
        raise Findings(f"{picture}: has changed since it was drawn: run 'content/build.py --draw'")
    return kept.read_bytes()


def hash_of(picture: Path) -> str:
    return hashlib.sha256(picture.read_bytes() + str(read_notes(picture)["scale"]).encode()).hexdigest()[:16]


def draw_kept(list_file: Path) -> None:
    """Draws anew what drawn.json lists and what has changed since."""
    root, drawn = list_file.parent, read_json(list_file)
    for name, before in drawn.items():
        picture = root / name
        if not picture.exists():
            raise Findings(f"{list_file}: there is no {name}")
        kept, now = picture.with_suffix(".png"), hash_of(picture)
        if before == now and kept.exists():
            continue
        print(f"Drawing {name}", flush=True)
        kept.write_bytes(make_picture(Job("", [picture], make_picture)))
        drawn[name] = now
        list_file.write_text(json.dumps(drawn, indent=2) + "\n")
