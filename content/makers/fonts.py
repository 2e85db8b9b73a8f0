"""Fonts: the faces of fonts.json, taken from the installed fonts.

  "Body": {"from": "truetype/dejavu/DejaVuSansCondensed-Bold.ttf", "others": ["ChineseBold"]}

"from" is a path in /usr/share/fonts; where another distribution keeps it elsewhere, the name of the file serves.
"letters" names a character set: the face gets only its letters, and is a tenth as large. All other keys are the
game's, which reads the faces from builtin/Fonts/fonts.json.
"""

import json
import tempfile
from pathlib import Path

from .job import Findings, Job, copy, read_json, run

TARGET = "builtin/Fonts/"
INSTALLED = Path("/usr/share/fonts")


def jobs(list_file: Path) -> list[Job]:
    made, lost = [Job(f"{TARGET}fonts.json", [list_file], make_list)], []
    for face in read_json(list_file).values():
        font = find(face["from"])
        if not font:
            lost.append(f"{list_file}: the font {Path(face['from']).name} is not installed (see packages.txt)")
        elif "letters" in face:
            made.append(Job(TARGET + file_of(face), [font], make_part,
                            {"letters": face["letters"], "index": face.get("index", 0)}))
        else:
            made.append(Job(TARGET + file_of(face), [font], copy))
    if lost:
        raise Findings(*lost)
    return made


def find(path: str) -> Path | None:
    if (INSTALLED / path).exists():
        return INSTALLED / path
    return next(INSTALLED.rglob(Path(path).name), None)


def file_of(face: dict) -> str:
    return Path(face["from"]).name if "letters" not in face else Path(face["from"]).stem + ".otf"


def make_list(job: Job) -> bytes:
    faces = {}
    for name, face in read_json(job.sources[0]).items():
        index = 0 if "letters" in face else face.get("index", 0)
        others = {key: value for key, value in face.items() if key not in ("from", "letters", "index")}
        faces[name] = {"file": f"Fonts/{file_of(face)}", "index": index, **others}
    return json.dumps(faces, indent=2).encode()


def make_part(job: Job) -> bytes:
    """The letters of Latin and of a character set of two bytes (GB2312: the 6763 usual Chinese ones)."""
    letters = {chr(code) for code in range(0x20, 0x250)}
    for row in range(0xA1, 0xFF):
        for cell in range(0xA1, 0xFF):
            letters.update(bytes([row, cell]).decode(job.settings["letters"], errors="ignore"))
    with tempfile.TemporaryDirectory() as place:
        text = Path(place) / "letters.txt"
        text.write_text("".join(sorted(letters)), encoding="utf-8")
        return run(["hb-subset", job.sources[0], f"--face-index={job.settings['index']}", f"--text-file={text}",
                    "--layout-features=", "--no-hinting", "--output-file=/dev/stdout"], job.sources[0])
