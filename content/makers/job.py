"""What all makers share. A maker is a module that returns one Job for each file that it adds to the bundles."""

import json
import subprocess
from dataclasses import dataclass, field
from pathlib import Path
from typing import Callable


class ContentError(Exception):
    """Errors in the content, one "file:line: text" each. The build collects them and prints them together."""

    def __init__(self, *lines: str):
        super().__init__("\n".join(lines))
        self.lines = lines


@dataclass
class Job:
    """make() returns the bytes of `target`. It runs again when a source, a setting or its own code has changed."""

    target: str  # relative to the folder of all bundles
    sources: list[Path]
    make: Callable[["Job"], bytes]
    settings: dict = field(default_factory=dict)


def run(command: list, source: Path, stdin: bytes = b"") -> bytes:
    """Runs an external tool and returns its output. A failure is reported as an error in `source`."""
    try:
        done = subprocess.run([str(part) for part in command], capture_output=True, input=stdin)
    except FileNotFoundError:
        raise ContentError(f"{source}: needs the program '{command[0]}' (see packages.txt)") from None
    if done.returncode != 0:
        raise ContentError(f"{source}: {command[0]} says: {done.stderr.decode(errors='replace').strip()}")
    return done.stdout


def render_svg(svg: str, source: Path, zoom: float = 1, *options: str) -> bytes:
    """Renders an SVG document to a PNG. `options` are passed to rsvg-convert."""
    return run(["rsvg-convert", "--format=png", f"--zoom={zoom}", *options], source, svg.encode())


def read_json(file: Path):
    """Parses a JSON file and drops its comments, which are the keys that begin with "//"."""

    def record(members):
        names = [name for name, _ in members if not name.startswith("//")]
        for name in set(names):
            if names.count(name) > 1:
                raise ContentError(f"{file}: '{name}' appears twice in the object {str(dict(members))[:60]}...")
        return {name: value for name, value in members if not name.startswith("//")}

    try:
        return json.loads(file.read_text(encoding="utf-8"), object_pairs_hook=record)
    except json.JSONDecodeError as error:
        raise ContentError(f"{file}:{error.lineno}: {error.msg}") from None
    except UnicodeDecodeError:
        raise ContentError(f"{file}: is not written in UTF-8") from None


def copy(job: Job) -> bytes:
    return job.sources[0].read_bytes()


def copy_json(job: Job) -> bytes:
    """Validates the file and copies it unchanged, so that the game's messages name the lines of the source."""
    read_json(job.sources[0])
    return copy(job)
