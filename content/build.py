#!/usr/bin/env python3
"""Makes the bundles of the game from their sources in this folder: content/build.py OUT [--zip]

Only what has changed is made anew, and what has no source any more goes. All faults are listed together, each with
its file, and then the build fails. With --zip each bundle is packed into OUT/NAME.zip as well, as it is shipped.
content/build.py --draw draws anew what is kept drawn in the repository and has changed: pictures (drawn.json),
puppets, rooms and music.
"""

import argparse
import hashlib
import importlib
import json
import os
import sys
import time
import zipfile
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from makers import fonts, music, pictures, sounds, tables
from makers.job import Findings, Job, copy_json, read_json

SOURCES = Path("content")  # main() works in the project's folder, so that messages name files as people do
# Folders whose files keep their names; SVGs are drawn on the way.
FOLDERS = {
    "builtin": "builtin/",
    "pictures": "ui/Assets/GameRes/UI/",
    "common": "common/Assets/GameRes/CommonSO/",
    "templates": "",  # a folder for each bundle
}
MEMORY = ".made.json"  # in OUT: what was made, and from what


def plan() -> tuple[dict[str, Job], list[str]]:
    """Every file that the bundles hold, by its path, and what is wrong with the sources as a whole."""
    all_jobs, findings = {}, []
    drawn = read_json(SOURCES / "drawn.json")
    lists = [lambda: tables.jobs(SOURCES / "tables"), lambda: sounds.jobs(SOURCES / "sounds"),
             lambda: music.jobs(SOURCES / "music"), lambda: fonts.jobs(SOURCES / "fonts.json")]
    for name, maker in drawing_makers():
        lists.append(lambda name=name, maker=maker: maker.jobs(SOURCES / name))
    for folder, target in FOLDERS.items():
        for file in files_in(SOURCES / folder):
            path = target + file.relative_to(SOURCES / folder).as_posix()
            lists.append(lambda file=file, path=path: plan_file(file, path, drawn))
    for jobs in lists:
        try:
            for job in jobs():
                other = all_jobs.setdefault(job.target, job)
                if other.sources != job.sources:
                    findings.append(f"{job.sources[0]}: becomes the same file as {other.sources[0]}")
        except Findings as error:
            findings += error.lines
    return all_jobs, findings


def drawing_makers() -> list[tuple[str, object]]:
    """They import drawings that are content themselves: a content without puppets and rooms has none."""
    names = [name for name in ("rigs", "rooms") if (SOURCES / name).is_dir()]
    return [(name, importlib.import_module(f"makers.{name}")) for name in names]


def files_in(folder: Path) -> list[Path]:
    return sorted(Path(place, name) for place, _, names in os.walk(folder) for name in names if name[0] != ".")


def plan_file(file: Path, path: str, drawn: dict[str, str]) -> list[Job]:
    if file.suffix == ".svg" or file.suffix == ".png" and not file.with_suffix(".svg").exists():
        return pictures.jobs(file, path, drawn, SOURCES)
    if file.suffix in (".json", ".asset"):
        has_picture = any(file.with_suffix(ending).exists() for ending in (".svg", ".png"))
        return [] if has_picture else [Job(path, [file], copy_json)]
    if file.suffix in (".png", ".md", ".py"):  # a kept drawing; an author's notes and tools
        return []
    raise Findings(f"{file}: nobody knows how to make something of a '{file.suffix}' file here")


class Memory:
    """Knows for each target what it was made from, and for each source its hash while its date is the same."""

    def __init__(self, file: Path):
        self.file = file
        try:
            self.targets, self.files = json.loads(file.read_text())
        except (OSError, ValueError):
            self.targets, self.files = {}, {}

    def hash(self, file: Path) -> str:
        about = os.stat(file)
        state = [about.st_mtime_ns, about.st_size]
        known = self.files.get(str(file))
        if not known or known[:2] != state:
            known = self.files[str(file)] = [*state, hashlib.sha256(file.read_bytes()).hexdigest()]
        return known[2]

    def key(self, job: Job) -> str:
        maker = Path(job.make.__code__.co_filename)
        parts = [self.hash(file) for file in [maker, *job.sources]]
        return hashlib.sha256(json.dumps([parts, job.make.__name__, job.settings]).encode()).hexdigest()

    def save(self) -> None:
        write(self.file, json.dumps([self.targets, self.files]).encode())


def write(file: Path, content: bytes) -> None:
    """In one step: a game that runs meanwhile sees the old file or the new one."""
    file.parent.mkdir(parents=True, exist_ok=True)
    new = file.with_name(f".{file.name}.new")
    new.write_bytes(content)
    new.replace(file)


def build(out: Path) -> list[str]:
    begun = time.monotonic()
    jobs, findings = plan()
    memory = Memory(out / MEMORY)
    keys = {target: memory.key(job) for target, job in jobs.items()}
    due = [job for target, job in jobs.items() if memory.targets.get(target) != keys[target]
           or not (out / target).exists()]
    gone = [] if findings else [target for target in memory.targets if target not in jobs]

    def make(job: Job) -> None:
        try:
            write(out / job.target, job.make(job))
            memory.targets[job.target] = keys[job.target]
        except Findings as error:
            findings.extend(error.lines)

    with ThreadPoolExecutor(os.cpu_count()) as workers:
        list(workers.map(make, due))
    for target in gone:
        remove(out, target)
        del memory.targets[target]
    if due or gone:
        memory.save()
        print(f"Content: {len(due)} files made, {len(gone)} removed, in {time.monotonic() - begun:.1f} s")
    return findings


def remove(out: Path, target: str) -> None:
    file = out / target
    file.unlink(missing_ok=True)
    for folder in file.parents:
        if folder == out or any(folder.iterdir()):
            break
        folder.rmdir()


def pack(out: Path) -> None:
    for bundle in sorted(folder for folder in out.iterdir() if folder.is_dir()):
        new = out / f".{bundle.name}.zip.new"
        with zipfile.ZipFile(new, "w", zipfile.ZIP_DEFLATED) as archive:
            for file in files_in(bundle):
                # A fixed date: equal content gives an equal bundle.
                entry = zipfile.ZipInfo(file.relative_to(bundle).as_posix(), (2026, 1, 1, 0, 0, 0))
                packed = zipfile.ZIP_STORED if file.suffix in (".png", ".ogg") else zipfile.ZIP_DEFLATED
                archive.writestr(entry, file.read_bytes(), packed)
        new.replace(out / f"{bundle.name}.zip")


def main() -> int:
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("out", type=Path, nargs="?", metavar="OUT", help="the folder for the bundles")
    options.add_argument("--zip", action="store_true", help="also pack each bundle into OUT/NAME.zip")
    options.add_argument("--draw", action="store_true", help="draw anew what is kept drawn and has changed")
    chosen = options.parse_args()
    if not chosen.out and not chosen.draw:
        options.error("name the folder for the bundles")
    out = chosen.out and chosen.out.resolve()
    os.chdir(Path(__file__).resolve().parent.parent)
    try:
        if chosen.draw:
            pictures.draw_kept(SOURCES / "drawn.json")
            music.draw_kept(SOURCES / "music")
            for name, maker in drawing_makers():
                maker.draw_kept(SOURCES / name)
        findings = build(out) if out else []
    except Findings as error:
        findings = error.lines
    for line in sorted(set(findings)):
        print(line, file=sys.stderr)
    if not findings and chosen.zip:
        pack(out)
    return 1 if findings else 0


if __name__ == "__main__":
    sys.exit(main())
