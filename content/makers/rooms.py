"""Rooms: the scripts in rooms/ draw their textures. Rendering is slow, so the results are kept in drawn/rooms/."""

from pathlib import Path

from rooms.paper import MARGIN, Drawing, svg
from rooms.textures import GRADIENTS, TEXTURES

from .drawn import Kept
from .job import Job, render_svg

TARGET = "ui/Assets/GameRes/UI/Rooms/"


def jobs(folder: Path) -> list[Job]:
    scripts = [file for name in ("rooms", "rigs") for file in sorted(folder.with_name(name).glob("*.py"))]
    return [texture(folder, name).job(f"{TARGET}{name}.png", scripts) for name in TEXTURES]


def texture(folder: Path, name: str) -> Kept:
    draw = TEXTURES[name]
    return Kept(folder.parent, f"rooms/{name}.png", lambda: describe(draw()), lambda: {".png": render(draw(), folder)})


def describe(drawing: Drawing) -> str:
    return f"{drawing.zoom} {svg(drawing, GRADIENTS)}"


def render(drawing: Drawing, source: Path) -> bytes:
    """Renders the drawing and crops its margin."""
    width, height, edge = (round(size * drawing.zoom) for size in (drawing.width, drawing.height, -MARGIN))
    return render_svg(svg(drawing, GRADIENTS), source, drawing.zoom, f"--left={edge}px", f"--top={edge}px",
                      f"--page-width={width}px", f"--page-height={height}px")
