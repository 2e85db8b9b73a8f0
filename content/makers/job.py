"""What every maker shares: one Job for each file of a bundle, and how a maker says what is wrong."""

import json
import subprocess
from dataclasses import dataclass, field
from pathlib import Path
from typing import Callable


class Findings(Exception):
    """Faults of the content, one "file:line: text" each. All are shown together."""

    def __init__(self, *lines: str):
        super().__init__("\n".join(lines))
        self.lines = lines


@dataclass
class Job:
    """make() answers the bytes of `target`; it runs again when a source, a setting or its own code has changed."""

    target: str  # inside the folder of all bundles
    sources: list[Path]
    make: Callable[["Job"], bytes]
    settings: dict = field(default_factory=dict)


def run(command: list, source: Path) -> bytes:
    """Runs a drawing or sound tool and answers what it prints. A complaint is a finding of `source`."""
    try:
        done = subprocess.run([str(part) for part in command], capture_output=True, stdin=subprocess.DEVNULL)
    except FileNotFoundError:
        raise Findings(f"{source}: needs the program '{command[0]}' (see packages.txt)") from None
    if done.returncode != 0:
        raise Findings(f"{source}: {command[0]} says: {done.stderr.decode(errors='replace').strip()}")
    return done.stdout


def read_json(file: Path):
    """Without the authors' remarks: keys that begin with "//"."""

    def record(members):
        names = [name for name, _ in members if not name.startswith("//")]
        for name in set(names):
            if names.count(name) > 1:
                raise Findings(f"{file}: '{name}' stands twice in the record {str(dict(members))[:60]}...")
        return {name: value for name, value in members if not name.startswith("//")}

    try:
        return json.loads(file.read_text(encoding="utf-8"), object_pairs_hook=record)
    except json.JSONDecodeError as error:
        raise Findings(f"{file}:{error.lineno}: {error.msg}") from None
    except UnicodeDecodeError:
        raise Findings(f"{file}: is not written in UTF-8") from None


def copy(job: Job) -> bytes:
    return job.sources[0].read_bytes()


def copy_json(job: Job) -> bytes:
    """As it is, so that the game's messages name the lines of the source."""
    read_json(job.sources[0])
    return copy(job)
