"""Fonts: the faces listed in fonts/fonts.json are taken from the installed fonts.

  "Body": {"from": "truetype/dejavu/DejaVuSansCondensed-Bold.ttf", "others": ["ChineseBold"]}

"from" is a path in /usr/share/fonts. If a distribution installs the font elsewhere, it is found by its file name.
"letters" names a character set: the face is subset to it, which leaves a tenth of its size. All other keys are passed
to the game, which reads the faces from builtin/Fonts/fonts.json.

The licence notices, fonts/*.txt, are shipped beside the fonts.
"""

import json
import tempfile
from pathlib import Path

from .job import ContentError, Job, copy, read_json, run

TARGET = "builtin/Fonts/"
INSTALLED = Path("/usr/share/fonts")


def jobs(folder: Path) -> list[Job]:
    list_file = folder / "fonts.json"
    made, lost = [Job(f"{TARGET}fonts.json", [list_file], make_list)], []
    made += [Job(TARGET + notice.name, [notice], copy) for notice in sorted(folder.glob("*.txt"))]
    for face in read_json(list_file).values():
        font = find(face["from"])
        if not font:
            lost.append(f"{list_file}: the font {Path(face['from']).name} is not installed (see packages.txt)")
        elif "letters" in face:
            made.append(Job(TARGET + file_of(face), [font], make_subset,
                            {"letters": face["letters"], "index": face.get("index", 0)}))
        else:
            made.append(Job(TARGET + file_of(face), [font], copy))
    if lost:
        raise ContentError(*lost)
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


def make_subset(job: Job) -> bytes:
    """Keeps the Latin letters and a two-byte character set (GB2312 has the 6763 common Chinese characters)."""
    letters = {chr(code) for code in range(0x20, 0x250)}
    for row in range(0xA1, 0xFF):
        for cell in range(0xA1, 0xFF):
            letters.update(bytes([row, cell]).decode(job.settings["letters"], errors="ignore"))
    with tempfile.TemporaryDirectory() as place:
        text = Path(place) / "letters.txt"
        text.write_text("".join(sorted(letters)), encoding="utf-8")
        return run(["hb-subset", job.sources[0], f"--face-index={job.settings['index']}", f"--text-file={text}",
                    "--layout-features=", "--no-hinting", "--output-file=/dev/stdout"], job.sources[0])
