"""Sprites: an SVG is rendered to a PNG, and a PNG is copied. An optional sidecar file, NAME.json, holds its settings:

  {"scale": 2, "border": [24, 24, 24, 24], "margin": 12}

scale: pixels per canvas unit.
border: the nine-slice edges, which don't stretch, in pixels of the PNG.
margin: room for a shadow on all sides, in pixels. It lies outside the rectangle in which the sprite is laid out.
keep: true for an SVG that is slow to render. Its PNG is then kept in drawn/.
"""

import json
import re
from pathlib import Path

from .drawn import Kept
from .job import ContentError, Job, copy, read_json, render_svg

SCALE = 2
FILTERS = "pictures/filters.svg"  # holds the filters that SVGs share, and is no sprite itself
SHARED_FILTER = re.compile(r"url\((?:\.\./)*filters\.svg#([\w-]+)\)")


def jobs(image: Path, target: str, root: Path) -> list[Job]:
    if image == root / FILTERS:
        return []
    sources = [image, *filter(Path.exists, [image.with_suffix(".json")])]
    target = target.removesuffix(image.suffix)
    sidecar = Job(f"{target}.json", sources, make_sidecar)
    if image.suffix == ".png":
        return [Job(f"{target}.png", [image], copy)] + ([sidecar] if len(sources) > 1 else [])

    settings, filters = read_settings(image), root / FILTERS
    svg_sources = [*sources, *filter(Path.exists, [filters])]

    def render() -> bytes:
        return render_svg(read_svg(image, filters), image, settings["scale"])

    if settings.get("keep"):
        kept = Kept(root, image.relative_to(root).with_suffix(".png").as_posix(),
                    lambda: f"{settings['scale']} {read_svg(image, filters)}", lambda: {".png": render()})
        return [kept.job(f"{target}.png", svg_sources), sidecar]
    return [Job(f"{target}.png", svg_sources, lambda job: render()), sidecar]


def read_settings(image: Path) -> dict:
    file = image.with_suffix(".json")
    settings = read_json(file) if file.exists() else {}
    if not isinstance(settings, dict) or settings.keys() - {"scale", "border", "margin", "keep"}:
        raise ContentError(f'{file}: knows only "scale", "border", "margin" and "keep"')
    if image.suffix == ".svg":
        settings.setdefault("scale", SCALE)
        if not isinstance(settings["scale"], (int, float)) or not 0.1 <= settings["scale"] <= 10:
            raise ContentError(f"{file}: the scale must be from 0.1 to 10")
    return settings


def make_sidecar(job: Job) -> bytes:
    settings = read_settings(job.sources[0])
    settings.pop("keep", None)  # concerns only the build
    return json.dumps(settings).encode()


def read_svg(image: Path, filters: Path) -> str:
    """Returns the SVG with the shared filters that it uses inlined, because rsvg-convert refuses to follow a
    reference into a parent folder. Their ids get a prefix, so that they cannot clash with the SVG's own."""
    svg = image.read_text(encoding="utf-8", errors="replace")
    definitions = ""
    for name in sorted(set(SHARED_FILTER.findall(svg))):
        shared = filters.read_text(encoding="utf-8") if filters.exists() else ""
        found = re.search(rf'<filter id="{name}".*?</filter>', shared, re.S)
        if not found:
            raise ContentError(f"{image}: there is no filter '{name}' in {filters}")
        definitions += found[0].replace('id="', 'id="shared-', 1)
    before, end, after = SHARED_FILTER.sub(r"url(#shared-\1)", svg).rpartition("</svg>")
    return before + definitions + end + after
