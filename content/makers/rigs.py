"""Puppets: their pieces are drawn by the scripts in rigs/, their movements written in rigs/NAME.txt.

Drawing takes long, so the pages with the pieces are kept in the repository, in rigs/drawn, with the places of the
pieces and the hash of what was drawn.
"""

import hashlib
import json
import math
import tempfile
import zlib
from pathlib import Path

from rigs.cast import CAST
from rigs.kit import picture
from rigs.movement import expand
from rigs.puppet import UNITS, Puppet
from rigs.sheet import read_sheet

from .job import Findings, Job, read_json, run

TARGET = "common/Assets/GameRes/Rigs/"
GAP = 4  # pixels between the pieces on a page, so that its smaller copies don't mix them
LOOK = 0.5  # the size at which a piece is drawn to find where it ends
REACH = 560  # no piece is longer than this, in units of the drawing


def jobs(folder: Path) -> list[Job]:
    scripts = sorted(folder.glob("*.py"))
    made = []
    for name in CAST:
        page, places = kept(folder, name)
        made.append(Job(f"{TARGET}{name}.json", [sheet_of(folder, name), places, *scripts], make, {"name": name}))
        made.append(Job(f"{TARGET}{name}_page.png", [page, places, *scripts], copy_page, {"name": name}))
    missing = [file for job in made for file in job.sources if not file.exists()]
    if missing:
        raise Findings(*(f"{file}: is missing; 'content/build.py --draw' draws the pages" for file in missing))
    return made


def kept(folder: Path, name: str) -> tuple[Path, Path]:
    return folder / "drawn" / f"{name}.png", folder / "drawn" / f"{name}.json"


def sheet_of(folder: Path, name: str) -> Path:
    return folder / f"{CAST[name].moves}.txt"


def make(job: Job) -> bytes:
    name, (sheet, places) = job.settings["name"], job.sources[:2]
    puppet, displays = CAST[name].draw(), read_json(places)["displays"]
    data = {
        "page": f"Rigs/{name}_page",
        "bones": puppet.bone_data(),
        "slots": [{"name": piece.name, "bone": piece.name, "display": piece.name} for piece in puppet.pieces],
        "displays": displays,
    }
    try:
        data["animations"] = expand(data, read_sheet(sheet.read_text()))
    except ValueError as error:
        raise Findings(f"{sheet}:{error}") from None
    lists = (f'"{key}": [\n{lines(rows)}\n]' if isinstance(rows, list) else f'"{key}": {json.dumps(rows)}'
             for key, rows in data.items())
    return ("{" + ",\n".join(lists) + "}\n").encode()


def lines(rows: list) -> str:
    return ",\n".join(json.dumps(row, separators=(",", ":")) for row in rows)


def copy_page(job: Job) -> bytes:
    page, places = job.sources[:2]
    if read_json(places)["from"] != hash_of(CAST[job.settings["name"]].draw()):
        raise Findings(f"{page}: its puppet has changed since it was drawn: run 'content/build.py --draw'")
    return page.read_bytes()


def hash_of(puppet: Puppet) -> str:
    text = picture(0, 0, "".join(piece.name + puppet.draw(piece, 0, 0) for piece in puppet.pieces))
    return hashlib.sha256(text.encode()).hexdigest()[:16]


# Drawing.

def draw_kept(folder: Path) -> None:
    """Draws the pages of all puppets that have changed."""
    for name in CAST:
        page, places = kept(folder, name)
        puppet = CAST[name].draw()
        now = hash_of(puppet)
        if page.exists() and places.exists() and read_json(places)["from"] == now:
            continue
        print(f"Drawing {page}", flush=True)
        page.parent.mkdir(exist_ok=True)
        displays, svg = lay_out(puppet)
        page.write_bytes(draw(svg))
        places.write_text(f'{{"from": "{now}", "displays": [\n{lines(displays)}\n]}}\n')


def lay_out(puppet: Puppet) -> tuple[list[dict], str]:
    """All pieces in rows on one page, the tallest first."""
    boxes = {piece.name: box_of(puppet.draw(piece, REACH, REACH)) for piece in puppet.pieces}
    area = sum((box[2] - box[0] + GAP) * (box[3] - box[1] + GAP) for box in boxes.values())
    widest = max(*(box[2] - box[0] + GAP for box in boxes.values()), math.sqrt(area) * 1.1)
    places, x, y, row, width = {}, 0, 0, 0, 0
    for name, (left, top, right, low) in sorted(boxes.items(), key=lambda item: item[1][1] - item[1][3]):
        if x + right - left > widest:
            x, y, row = 0, y + row + GAP, 0
        places[name] = [x, y, right - left, low - top]
        x, row, width = x + right - left + GAP, max(row, low - top), max(width, x + right - left)
    displays, body = [], ""
    for piece in puppet.pieces:
        rect, (left, top, _, _) = places[piece.name], boxes[piece.name]
        pivot = [REACH - left, REACH - top]
        displays.append({"name": piece.name, "rect": rect, "pivot": pivot, "pixels": UNITS})
        body += puppet.draw(piece, rect[0] + pivot[0], rect[1] + pivot[1])
    return displays, picture(width, y + row, body)


def draw(svg: str, zoom: float = 1) -> bytes:
    with tempfile.TemporaryDirectory() as place:
        file = Path(place) / "page.svg"
        file.write_text(svg)
        return run(["rsvg-convert", "--format=png", f"--zoom={zoom}", file], file)


def box_of(drawing: str) -> tuple[int, int, int, int]:
    """Left, top, right and low end of what can be seen, with a free pixel round it."""
    rows = alpha_of(draw(picture(2 * REACH, 2 * REACH, drawing), LOOK))
    seen = [y for y, row in enumerate(rows) if any(row)]
    if not seen:
        raise ValueError("a piece without anything to see")
    left = min(len(row) - len(row.lstrip(b"\0")) for row in rows[seen[0]:seen[-1] + 1])
    right = max(len(row.rstrip(b"\0")) for row in rows[seen[0]:seen[-1] + 1])
    return tuple(round(edge / LOOK) + more for edge, more in
                 ((left, -1), (seen[0], -1), (right, 1), (seen[-1] + 1, 1)))


def alpha_of(png: bytes) -> list[bytes]:
    """The rows of the alpha of a PNG with four bytes a pixel. PNG foretells each byte from the same byte of the
    pixels to the left and above, so the alpha can be read alone."""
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
            guess = (left, up, (left + up) // 2, nearest(left, up, corner))[kind - 1]
            left = row[x] = (row[x] + guess) & 255
        above = bytes(row)
        rows.append(above)
    return rows


def nearest(left: int, up: int, corner: int) -> int:
    """The one that left + up - corner comes closest to."""
    off = [abs(up - corner), abs(left - corner), abs(left + up - 2 * corner)]
    return (left, up, corner)[off.index(min(off))]
