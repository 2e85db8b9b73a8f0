"""Rigs: the scripts in rigs/ draw their pieces, and rigs/NAME.txt holds their animations.

Rendering is slow, so each rig's texture atlas and the rectangles of its pieces are kept in drawn/rigs/.
"""

import json
import math
import zlib
from pathlib import Path

from rigs.animation import expand
from rigs.characters import CHARACTERS
from rigs.kit import document
from rigs.rig import UNITS, Rig
from rigs.sheet import read_sheet

from .drawn import FOLDER, Kept, out_of_date
from .job import ContentError, Job, read_json, render_svg

TARGET = "common/Assets/GameRes/Rigs/"
GAP = 4  # pixels between the pieces in an atlas, so that they don't bleed into each other in its mipmaps
PROBE_ZOOM = 0.5  # the scale at which a piece is rendered to find its bounds
REACH = 560  # no piece extends further from its joint, in drawing units


def jobs(folder: Path) -> list[Job]:
    scripts = sorted(folder.glob("*.py"))
    return [job for name in CHARACTERS for job in jobs_for(folder, name, scripts)]


def jobs_for(folder: Path, name: str, scripts: list[Path]) -> list[Job]:
    build = CHARACTERS[name].build
    atlas = Kept(folder.parent, f"rigs/{name}.png", lambda: describe(build()), lambda: render_atlas(build()),
                 companions=(".json",))
    sources = [sheet_of(folder, name), *filter(Path.exists, atlas.files), *scripts]
    return [Job(f"{TARGET}{name}.json", sources, make, {"name": name}), atlas.job(f"{TARGET}{name}_page.png", scripts)]


def atlas_of(folder: Path, name: str) -> Path:
    return folder.parent / FOLDER / "rigs" / f"{name}.png"


def sheet_of(folder: Path, name: str) -> Path:
    return folder / f"{CHARACTERS[name].sheet}.txt"


def rig_data(folder: Path, name: str) -> dict:
    """Returns the rig as the game reads it."""
    rig, sheet, atlas = CHARACTERS[name].build(), sheet_of(folder, name), atlas_of(folder, name)
    if not atlas.with_suffix(".json").exists():
        raise out_of_date(atlas)
    data = {
        "page": f"Rigs/{name}_page",
        "bones": rig.bone_data(),
        "slots": [{"name": piece.name, "bone": piece.name, "display": piece.name} for piece in rig.pieces
                  if piece.has_slot],
        "displays": read_json(atlas.with_suffix(".json"))["displays"],
    }
    try:
        data["animations"] = expand(data, read_sheet(sheet.read_text()))
    except ValueError as error:
        raise ContentError(f"{sheet}:{error}") from None
    return data


def make(job: Job) -> bytes:
    data = rig_data(job.sources[0].parent, job.settings["name"])
    lists = (f'"{key}": [\n{lines(rows)}\n]' if isinstance(rows, list) else f'"{key}": {json.dumps(rows)}'
             for key, rows in data.items())
    return ("{" + ",\n".join(lists) + "}\n").encode()


def lines(rows: list) -> str:
    return ",\n".join(json.dumps(row, separators=(",", ":")) for row in rows)


# The texture atlas.

def describe(rig: Rig) -> str:
    return document(0, 0, "".join(piece.name + rig.draw(piece, 0, 0) for piece in rig.pieces))


def render_atlas(rig: Rig) -> dict[str, bytes]:
    displays, svg = lay_out(rig)
    return {".png": render_svg(svg, Path(__file__)), ".json": f'{{"displays": [\n{lines(displays)}\n]}}\n'.encode()}


def lay_out(rig: Rig) -> tuple[list[dict], str]:
    """Packs all pieces into rows of one atlas, the tallest first. Returns their displays and the SVG."""
    boxes = {piece.name: box_of(rig.draw(piece, REACH, REACH)) for piece in rig.pieces}
    area = sum((box[2] - box[0] + GAP) * (box[3] - box[1] + GAP) for box in boxes.values())
    widest = max(*(box[2] - box[0] + GAP for box in boxes.values()), math.sqrt(area) * 1.1)
    places, x, y, row, width = {}, 0, 0, 0, 0
    for name, (left, top, right, low) in sorted(boxes.items(), key=lambda item: item[1][1] - item[1][3]):
        if x + right - left > widest:
            x, y, row = 0, y + row + GAP, 0
        places[name] = [x, y, right - left, low - top]
        x, row, width = x + right - left + GAP, max(row, low - top), max(width, x + right - left)
    displays, body = [], ""
    for piece in rig.pieces:
        rect, (left, top, _, _) = places[piece.name], boxes[piece.name]
        pivot = [REACH - left, REACH - top]
        displays.append({"name": piece.name, "rect": rect, "pivot": pivot, "pixels": UNITS})
        body += rig.draw(piece, rect[0] + pivot[0], rect[1] + pivot[1])
    return displays, document(width, y + row, body)


def box_of(drawing: str) -> tuple[int, int, int, int]:
    """Returns the bounds (left, top, right, bottom) of the visible pixels, plus one pixel of padding."""
    rows = alpha_of(render_svg(document(2 * REACH, 2 * REACH, drawing), Path(__file__), PROBE_ZOOM))
    seen = [y for y, row in enumerate(rows) if any(row)]
    if not seen:
        raise ValueError("a piece has no visible pixels")
    left = min(len(row) - len(row.lstrip(b"\0")) for row in rows[seen[0]:seen[-1] + 1])
    right = max(len(row.rstrip(b"\0")) for row in rows[seen[0]:seen[-1] + 1])
    return tuple(round(edge / PROBE_ZOOM) + more for edge, more in
                 ((left, -1), (seen[0], -1), (right, 1), (seen[-1] + 1, 1)))


def alpha_of(png: bytes) -> list[bytes]:
    """Decodes the alpha channel of an RGBA PNG into rows. PNG's filters predict each byte from the same channel of
    the pixels to the left and above, so the other channels are not needed."""
    width, data, at = int.from_bytes(png[16:20], "big"), b"", 8
    while at < len(png):
        length = int.from_bytes(png[at:at + 4], "big")
        if png[at + 4:at + 8] == b"IDAT":
            data += png[at + 8:at + 8 + length]
        at += length + 12
    data, rows, above = zlib.decompress(data), [], bytes(width)
    for start in range(0, len(data), 4 * width + 1):
        kind, row, left = data[start], bytearray(data[start + 4:start + 4 * width + 1:4]), 0
        for x in range(width) if kind else ():
            up, corner = above[x], above[x - 1] if x else 0
            guess = (left, up, (left + up) // 2, paeth(left, up, corner))[kind - 1]
            left = row[x] = (row[x] + guess) & 255
        above = bytes(row)
        rows.append(above)
    return rows


def paeth(left: int, up: int, corner: int) -> int:
    """PNG's Paeth predictor: returns the neighbour that is closest to left + up - corner."""
    off = [abs(up - corner), abs(left - corner), abs(left + up - 2 * corner)]
    return (left, up, corner)[off.index(min(off))]
