#!/usr/bin/env python3
"""Builds the game's bundles from their sources in this folder: content/build.py OUT [--zip]

The build is incremental: it rebuilds what has changed or was damaged, and removes what no longer has a source. It
lists all errors together, each with its file, and then fails. With --zip it also packs each bundle into OUT/NAME.zip
for shipping.

content/build.py --draw renders the out-of-date files in content/drawn/ again: rigs, rooms, illustrations and music.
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

from makers import drawn, fonts, music, pictures, sounds, tables
from makers.job import ContentError, Job, copy_json

SOURCES = Path("content")  # main() changes to the project's folder, so that messages show short paths
# The folders whose files keep their names in the bundles. SVGs become PNGs.
FOLDERS = {
    "builtin": "builtin/",
    "pictures": "ui/Assets/GameRes/UI/",
    "common": "common/Assets/GameRes/CommonSO/",
    "templates": "",  # has a folder for each bundle
}
GENERATORS = ("rigs", "rooms", "illustrations")  # the folders of scripts that generate SVG
CACHE = ".made.json"  # in OUT: records what was built, and from which sources
CHECKSUMS = "builtin/checksums.json"  # in OUT: the game verifies every file against it when it starts


def plan() -> tuple[dict[str, Job], list[str]]:
    """Returns the job for every file of the bundles, by its path, and the errors found while listing them."""
    all_jobs, errors = {}, []
    lists = [lambda: tables.jobs(SOURCES / "tables"), lambda: sounds.jobs(SOURCES / "sounds"),
             lambda: music.jobs(SOURCES / "music"), lambda: fonts.jobs(SOURCES / "fonts")]
    for name in GENERATORS:
        # These makers import the scripts in their folder, so they are loaded only if it exists.
        if (SOURCES / name).is_dir():
            lists.append(lambda name=name: importlib.import_module(f"makers.{name}").jobs(SOURCES / name))
    for folder, target in FOLDERS.items():
        for file in files_in(SOURCES / folder):
            path = target + file.relative_to(SOURCES / folder).as_posix()
            lists.append(lambda file=file, path=path: plan_file(file, path))
    for jobs in lists:
        try:
            for job in jobs():
                other = all_jobs.setdefault(job.target, job)
                if other.sources != job.sources:
                    errors.append(f"{job.sources[0]}: becomes the same file as {other.sources[0]}")
        except ContentError as error:
            errors += error.lines
    return all_jobs, errors


def files_in(folder: Path) -> list[Path]:
    return sorted(Path(place, name) for place, _, names in os.walk(folder) for name in names if name[0] != ".")


def plan_file(file: Path, path: str) -> list[Job]:
    if file.suffix in (".svg", ".png"):
        return pictures.jobs(file, path, SOURCES)
    if file.suffix in (".json", ".asset"):
        is_sidecar = any(file.with_suffix(ending).exists() for ending in (".svg", ".png"))
        return [] if is_sidecar else [Job(path, [file], copy_json)]
    if file.suffix in (".md", ".py"):  # an author's notes and tools
        return []
    raise ContentError(f"{file}: the build has no rule for '{file.suffix}' files in this folder")


def draw() -> None:
    jobs, errors = plan()
    if errors:  # The list of jobs is incomplete, so files that are still needed would be deleted.
        raise ContentError(*errors)
    drawn.update(SOURCES, [job.kept for job in jobs.values() if isinstance(job, drawn.KeptJob)])


class Cache:
    """Stores a key of the inputs of each target, and the hash of each source until its time or size changes."""

    def __init__(self, file: Path):
        self.file = file
        try:
            self.targets, self.files = json.loads(file.read_text())
        except (OSError, ValueError):
            self.targets, self.files = {}, {}

    def hash(self, file: Path) -> str:
        stat = os.stat(file)
        state = [stat.st_mtime_ns, stat.st_size]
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
    """Writes atomically, so that a running game sees either the old file or the new one."""
    file.parent.mkdir(parents=True, exist_ok=True)
    new = file.with_name(f".{file.name}.new")
    new.write_bytes(content)
    new.replace(file)


def intact_files(out: Path) -> dict[str, str]:
    """Returns the checksums of the built files that are still as the build wrote them."""
    try:
        recorded = json.loads((out / CHECKSUMS).read_text())
    except (OSError, ValueError):
        return {}
    return {target: checksum for target, checksum in recorded.items()
            if (out / target).is_file() and hashlib.sha256((out / target).read_bytes()).hexdigest() == checksum}


def build(out: Path) -> list[str]:
    begun = time.monotonic()
    jobs, errors = plan()
    cache = Cache(out / CACHE)
    keys = {target: cache.key(job) for target, job in jobs.items()}
    checksums = intact_files(out)
    stale = [job for target, job in jobs.items() if cache.targets.get(target) != keys[target]
             or target not in checksums]
    orphans = [] if errors else [target for target in cache.targets if target not in jobs]

    def make(job: Job) -> None:
        try:
            content = job.make(job)
            write(out / job.target, content)
            checksums[job.target] = hashlib.sha256(content).hexdigest()
            cache.targets[job.target] = keys[job.target]
        except ContentError as error:
            errors.extend(error.lines)

    with ThreadPoolExecutor(os.cpu_count()) as workers:
        list(workers.map(make, stale))
    for target in orphans:
        remove(out, target)
        del cache.targets[target]
        checksums.pop(target, None)
    if stale or orphans:
        write(out / CHECKSUMS, json.dumps(checksums, indent=0, sort_keys=True).encode())
        cache.save()
        print(f"Content: {len(stale)} files made, {len(orphans)} removed, in {time.monotonic() - begun:.1f} s")
    return errors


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
                # The date is fixed, so that equal content gives an identical archive.
                entry = zipfile.ZipInfo(file.relative_to(bundle).as_posix(), (2026, 1, 1, 0, 0, 0))
                packed = zipfile.ZIP_STORED if file.suffix in (".png", ".ogg") else zipfile.ZIP_DEFLATED
                archive.writestr(entry, file.read_bytes(), packed)
        new.replace(out / f"{bundle.name}.zip")


def main() -> int:
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("out", type=Path, nargs="?", metavar="OUT", help="the folder for the bundles")
    options.add_argument("--zip", action="store_true", help="also pack each bundle into OUT/NAME.zip")
    options.add_argument("--draw", action="store_true", help="render the out-of-date files in content/drawn/")
    chosen = options.parse_args()
    if not chosen.out and not chosen.draw:
        options.error("name the folder for the bundles")
    out = chosen.out and chosen.out.resolve()
    os.chdir(Path(__file__).resolve().parent.parent)
    try:
        if chosen.draw:
            draw()
        errors = build(out) if out else []
    except ContentError as error:
        errors = error.lines
    for line in sorted(set(errors)):
        print(line, file=sys.stderr)
    if not errors and chosen.zip:
        pack(out)
    return 1 if errors else 0


if __name__ == "__main__":
    sys.exit(main())
