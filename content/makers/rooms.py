"""Rooms: what they are built from is drawn by the scripts in rooms/.

Drawing takes long, so the pictures are kept in the repository, in rooms/drawn, with the hashes of what was drawn.
"""

import hashlib
import json
import tempfile
from pathlib import Path

from rooms.paper import MARGIN, Drawing, svg
from rooms.pictures import FADES, PICTURES

from .job import Findings, Job, read_json, run

TARGET = "ui/Assets/GameRes/UI/Rooms/"


def jobs(folder: Path) -> list[Job]:
    scripts = sorted(folder.glob("*.py"))
    made = [Job(f"{TARGET}{name}.png", [kept(folder, name), folder / "drawn/drawn.json", *scripts], copy_kept,
                {"name": name}) for name in PICTURES]
    missing = {file for job in made for file in job.sources if not file.exists()}
    if missing:
        raise Findings(*(f"{file}: is missing; 'content/build.py --draw' draws it" for file in missing))
    return made


def kept(folder: Path, name: str) -> Path:
    return folder / "drawn" / f"{name}.png"


def copy_kept(job: Job) -> bytes:
    (picture, hashes), name = job.sources[:2], job.settings["name"]
    if read_json(hashes).get(name) != hash_of(PICTURES[name]()):
        raise Findings(f"{picture}: has changed since it was drawn: run 'content/build.py --draw'")
    return picture.read_bytes()


def hash_of(drawing: Drawing) -> str:
    return hashlib.sha256(f"{drawing.zoom} {svg(drawing, FADES)}".encode()).hexdigest()[:16]


def draw_kept(folder: Path) -> None:
    """Draws anew what has changed."""
    list_file = folder / "drawn/drawn.json"
    before = read_json(list_file) if list_file.exists() else {}
    now = {}
    for name, make in PICTURES.items():
        drawing, picture = make(), kept(folder, name)
        now[name] = hash_of(drawing)
        if before.get(name) == now[name] and picture.exists():
            continue
        print(f"Drawing {picture}", flush=True)
        picture.parent.mkdir(exist_ok=True)
        picture.write_bytes(draw(drawing, name))
    for picture in picture_files(folder) - {kept(folder, name) for name in PICTURES}:
        picture.unlink()
    list_file.write_text(json.dumps(now, indent=0) + "\n")


def draw(drawing: Drawing, name: str) -> bytes:
    with tempfile.TemporaryDirectory() as place:
        file = Path(place) / f"{name}.svg"
        file.write_text(svg(drawing, FADES))
        width, height, edge = (round(size * drawing.zoom) for size in (drawing.width, drawing.height, -MARGIN))
        return run(["rsvg-convert", "--format=png", f"--zoom={drawing.zoom}",
                    f"--left={edge}px", f"--top={edge}px",
                    f"--page-width={width}px", f"--page-height={height}px", file], file)


def picture_files(folder: Path) -> set[Path]:
    return set((folder / "drawn").glob("*.png"))
