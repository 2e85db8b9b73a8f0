"""Keeps the files that are slow to render in the repository, in drawn/.

drawn/digests.json records a digest of the input of each file. The build copies a file only if that digest still
matches, and 'build.py --draw' renders the others again.
"""

import hashlib
import json
from dataclasses import dataclass
from pathlib import Path
from typing import Callable

from .job import ContentError, Job, read_json

FOLDER = "drawn"
DIGESTS = "digests.json"


@dataclass
class Kept:
    """A rendered file that is kept in drawn/."""

    root: Path  # the content folder
    name: str  # relative to drawn/
    describe: Callable[[], str]  # returns the input of the renderer, such as the generated SVG
    render: Callable[[], dict[str, bytes]]  # returns the file and its companions, by suffix
    companions: tuple[str, ...] = ()  # the suffixes of files that are rendered together with it

    @property
    def file(self) -> Path:
        return self.root / FOLDER / self.name

    @property
    def files(self) -> list[Path]:
        return [self.file, *map(self.file.with_suffix, self.companions)]

    def digest(self) -> str:
        return hashlib.sha256(self.describe().encode()).hexdigest()[:16]

    def is_current(self, digests: dict[str, str]) -> bool:
        return all(map(Path.exists, self.files)) and digests.get(self.name) == self.digest()

    def job(self, target: str, sources: list[Path]) -> Job:
        """Returns the job that copies the file to `target`. It checks the digest whenever a source has changed."""
        maker = Path(self.describe.__code__.co_filename)
        outputs = filter(Path.exists, [*self.files, self.root / FOLDER / DIGESTS])
        return KeptJob(target, [*sources, maker, *outputs], copy_if_current, kept=self)


@dataclass(kw_only=True)
class KeptJob(Job):
    """A job whose target is a copy of a file in drawn/."""

    kept: Kept


def out_of_date(file: Path) -> ContentError:
    return ContentError(f"{file}: is missing or out of date: run 'content/build.py --draw'")


def read_digests(root: Path) -> dict[str, str]:
    file = root / FOLDER / DIGESTS
    return read_json(file) if file.exists() else {}


def write_digests(root: Path, digests: dict[str, str]) -> None:
    (root / FOLDER / DIGESTS).write_text(json.dumps(digests, indent=2, sort_keys=True) + "\n")


def copy_if_current(job: KeptJob) -> bytes:
    if not job.kept.is_current(read_digests(job.kept.root)):
        raise out_of_date(job.kept.file)
    return job.kept.file.read_bytes()


def update(root: Path, all_kept: list[Kept]) -> None:
    """Renders the files that are out of date, and deletes those that no longer have a source."""
    (root / FOLDER).mkdir(exist_ok=True)
    digests = read_digests(root)
    for kept in all_kept:
        if not kept.is_current(digests):
            print(f"Rendering {kept.file}", flush=True)
            kept.file.parent.mkdir(parents=True, exist_ok=True)
            for suffix, content in kept.render().items():
                kept.file.with_suffix(suffix).write_bytes(content)
            digests[kept.name] = kept.digest()
            write_digests(root, digests)  # after each file, so that an interrupted run loses nothing
    needed = {file for kept in all_kept for file in kept.files}
    for file in sorted((root / FOLDER).glob("*/**/*")):
        if file.is_file() and file not in needed:
            print(f"Deleting {file}")
            file.unlink()
    write_digests(root, {kept.name: digests[kept.name] for kept in all_kept})
