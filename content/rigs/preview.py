#!/usr/bin/env python3
"""Previews animations: content/rigs/preview.py NAME [ANIMATION ...] [--out FILE.png] [--poses 8] [--zoom 1.2]

Each row is one animation, with the rest pose first, in the light and at the size of the game (times zoom). It
reads what the game reads, so it shows what the game will show.
"""

import argparse
import base64
import sys
import tempfile
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parent.parent))

from makers import rigs  # noqa: E402
from makers.job import render_svg  # noqa: E402
from rigs.pose import place  # noqa: E402
from rigs.svg import join  # noqa: E402

FOLDER = Path(__file__).resolve().parent
FLOOR = "#24404d"
# The rim light of a whole character, as the game draws it: two flat copies behind it.
RIM = """<filter id="rim" x="-.1" y="-.1" width="1.2" height="1.2" color-interpolation-filters="sRGB">
<feComponentTransfer in="SourceAlpha" result="solid"><feFuncA type="linear" slope="2.2" intercept="-1.2"/>
</feComponentTransfer>
<feOffset in="solid" dx="-2" result="left"/><feFlood flood-color="#8fd3ea" flood-opacity=".9"/>
<feComposite in2="left" operator="in" result="moon"/>
<feOffset in="solid" dx="1.5" dy="-2" result="right"/><feFlood flood-color="#ffd48c"/>
<feComposite in2="right" operator="in" result="lamp"/>
<feMerge><feMergeNode in="moon"/><feMergeNode in="lamp"/><feMergeNode in="SourceGraphic"/></feMerge></filter>
<radialGradient id="shadow"><stop offset="0" stop-color="#040c12" stop-opacity=".9"/>
<stop offset=".5" stop-color="#040c12" stop-opacity=".55"/><stop offset="1" stop-color="#040c12" stop-opacity="0"/>
</radialGradient>"""


def value_at(keys: list, time: float):
    for before, after in zip(keys, keys[1:]):
        if time < after[0]:
            return before[1] + (after[1] - before[1]) * (time - before[0]) / (after[0] - before[0])
    return keys[-1][1]


def draw_pose(data: dict, animation: dict, time: float) -> str:
    """Returns the SVG of the rig at a time, standing on (0, 0)."""
    poses = {bone: {channel: value_at(keys, time) for channel, keys in tracks.items()}
             for bone, tracks in animation.get("bones", {}).items()}
    alphas = {slot: value_at(tracks["alpha"], time) for slot, tracks in animation.get("slots", {}).items()}
    placed, text = place(data["bones"], poses), ""
    displays = {display["name"]: display for display in data["displays"]}
    for slot in data["slots"]:
        display = displays[slot["display"]]
        (x, y, width, height), (px, py), size = display["rect"], display["pivot"], 1 / display["pixels"]
        a, b, c, d, left, low = placed[slot["bone"]]
        text += (f'<g transform="matrix({a} {-b} {-c} {d} {left} {-low}) scale({size}) translate({-px} {-py})" '
                 f'opacity="{alphas.get(slot["name"], 1)}"><svg width="{width}" height="{height}" '
                 f'viewBox="{join(x, y, width, height)}"><use href="#page"/></svg></g>')
    middle = placed["center"][4]
    return (f'<ellipse cx="{middle}" cy="0" rx="{data["shadow"]}" ry="{data["shadow"] * 0.4}" fill="url(#shadow)" '
            f'opacity=".7"/><g filter="url(#rim)">{text}</g>')


def width_of(data: dict) -> float:
    bones = place(data["bones"], {})
    sides = [side for display in data["displays"] if display["name"] in bones for side in (
        bones[display["name"]][4] - display["pivot"][0] / display["pixels"],
        bones[display["name"]][4] + (display["rect"][2] - display["pivot"][0]) / display["pixels"])]
    return max(sides) - min(sides)


def main() -> None:
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("name")
    options.add_argument("animations", nargs="*")
    options.add_argument("--out", type=Path)
    options.add_argument("--poses", type=int, default=8)
    options.add_argument("--columns", type=int)
    options.add_argument("--zoom", type=float, default=1)
    options.add_argument("--from", dest="begin", type=float, default=0, help="seconds")
    options.add_argument("--to", type=float)
    options.add_argument("--height", type=float, default=250)
    chosen = options.parse_args()

    page = rigs.atlas_of(FOLDER, chosen.name)
    data = rigs.rig_data(FOLDER, chosen.name)
    data["shadow"] = width_of(data) * 0.42
    column, row = width_of(data) * 1.1, chosen.height
    cells = []
    for animation in data["animations"]:
        if not chosen.animations or animation["name"] in chosen.animations:
            end, steps = chosen.to or animation["length"], chosen.poses - (not animation["loop"])
            cells.append((animation["name"], draw_pose(data, {}, 0)))
            for time in (chosen.begin + (end - chosen.begin) * i / steps for i in range(chosen.poses)):
                cells.append((f"{time:.2f}", draw_pose(data, animation, time)))
    body, columns = "", chosen.columns or chosen.poses + 1
    for i, (note, pose) in enumerate(cells):
        x, y = (i % columns + 0.5) * column, (i // columns + 1) * row - 24
        body += (f'<g transform="translate({x} {y})">{pose}</g><text x="{x}" y="{y + 20}" font-size="11" '
                 f'text-anchor="middle" fill="#fff" opacity=".7">{note}</text>')
    width, height = column * columns, row * -(-len(cells) // columns)
    across, down = (int.from_bytes(page.read_bytes()[at:at + 4], "big") for at in (16, 20))
    text = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"><defs>{RIM}'
            f'<image id="page" width="{across}" height="{down}" '
            f'href="data:image/png;base64,{base64.b64encode(page.read_bytes()).decode()}"/></defs>'
            f'<rect width="100%" height="100%" fill="{FLOOR}"/>{body}</svg>')
    out = chosen.out or Path(tempfile.gettempdir()) / f"{chosen.name}.png"
    out.write_bytes(render_svg(text, Path(__file__), chosen.zoom))
    print(out)


if __name__ == "__main__":
    main()
