"""Illustrations: the UI sprites that the scripts in illustrations/ generate.

The slow ones are kept in drawn/illustrations/, and the build renders the others.
"""

import json
from pathlib import Path

from illustrations.catalog import ILLUSTRATIONS

from .drawn import Kept
from .job import Job, render_svg

TARGET = "ui/Assets/GameRes/UI/"


def jobs(folder: Path) -> list[Job]:
    scripts = [file for name in ("illustrations", "rooms", "rigs")
               for file in sorted(folder.with_name(name).glob("*.py"))]
    return [job for name in ILLUSTRATIONS for job in jobs_for(folder, name, scripts)]


def jobs_for(folder: Path, name: str, scripts: list[Path]) -> list[Job]:
    draw, scale, keep, sources = ILLUSTRATIONS[name]

    def render() -> bytes:
        return render_svg(draw(), folder, scale)

    if keep:
        kept = Kept(folder.parent, f"illustrations/{name}.png", lambda: f"{scale} {draw()}", lambda: {".png": render()})
        image = kept.job(f"{TARGET}{name}.png", [*scripts, *sources])
    else:
        image = Job(f"{TARGET}{name}.png", [*scripts, *sources], lambda job: render())
    return [image, Job(f"{TARGET}{name}.json", scripts, lambda job: json.dumps({"scale": scale}).encode())]
