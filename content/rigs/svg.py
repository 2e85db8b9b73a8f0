"""Helpers that return shapes as SVG text. y runs down, and angles are clockwise degrees.

A fill is a colour or 'url(#name)'. kit.py adds the definitions of those names to the SVG document, so a shape does
not depend on the document that it is used in.
"""

import math

Point = tuple[float, float]


def number(value: float) -> str:
    text = f"{value:.2f}".rstrip("0").rstrip(".")
    return "0" if text == "-0" else text


def join(*values: float) -> str:
    return " ".join(number(value) for value in values)


# Outlines, as SVG path data.

def polygon(points: list[Point]) -> str:
    return "M" + "L".join(join(*point) for point in points) + "Z"


def smooth(points: list[Point], tension: float = 0.56) -> str:
    """A closed spline through the points."""
    count, text = len(points), f"M{join(*points[0])}"
    for i in range(count):
        before, here, there, after = (points[(i + k) % count] for k in (-1, 0, 1, 2))
        k = tension / 3
        text += f"C{join(here[0] + (there[0] - before[0]) * k, here[1] + (there[1] - before[1]) * k)}"
        text += f" {join(there[0] - (after[0] - here[0]) * k, there[1] - (after[1] - here[1]) * k, *there)}"
    return text + "Z"


def rounded(points: list[Point], radius: float | list[float]) -> str:
    """A polygon with round corners."""
    text = ""
    for i, corner in enumerate(points):
        reach = radius[i] if isinstance(radius, list) else radius
        begin, end = toward(corner, points[i - 1], reach), toward(corner, points[(i + 1) % len(points)], reach)
        text += f"{'L' if text else 'M'}{join(*begin)}Q{join(*corner, *end)}"
    return text + "Z"


def toward(here: Point, there: Point, distance: float) -> Point:
    length = math.dist(here, there) or 1
    share = min(distance / length, 0.5)
    return here[0] + (there[0] - here[0]) * share, here[1] + (there[1] - here[1]) * share


def tube(points: list[tuple[float, float, float]], steps: int = 8) -> str:
    """A bent pipe through (x, y, half of its width)."""
    line = spline(points, steps)
    left, right = [], []
    for i, (x, y, half) in enumerate(line):
        before, after = line[max(i - 1, 0)], line[min(i + 1, len(line) - 1)]
        dx, dy = after[0] - before[0], after[1] - before[1]
        length = math.hypot(dx, dy) or 1
        left.append((x + dy / length * half, y - dx / length * half))
        right.append((x - dy / length * half, y + dx / length * half))
    return polygon(left + right[::-1])


def spline(points: list[tuple], steps: int) -> list[tuple]:
    """Points along a Catmull-Rom curve; works for tuples of any length."""
    line, last = [], len(points) - 1
    for i in range(last):
        a, b, c, d = points[max(i - 1, 0)], points[i], points[i + 1], points[min(i + 2, last)]
        for t in (step / steps for step in range(steps)):
            line.append(tuple(
                0.5 * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t + (3 * q - p - 3 * r + s) * t**3)
                for p, q, r, s in zip(a, b, c, d)))
    return [*line, points[last]]


# Filled shapes.

def path(outline: str, fill: str, more: str = "") -> str:
    return f'<path d="{outline}" fill="{fill}" {more}/>'


def circle(x: float, y: float, radius: float, fill: str, more: str = "") -> str:
    return ellipse(x, y, radius, radius, fill, more)


def ellipse(x: float, y: float, rx: float, ry: float, fill: str, more: str = "") -> str:
    return f'<ellipse cx="{number(x)}" cy="{number(y)}" rx="{number(rx)}" ry="{number(ry)}" fill="{fill}" {more}/>'


def box(x: float, y: float, width: float, height: float, radius: float, fill: str) -> str:
    return (f'<rect x="{number(x)}" y="{number(y)}" width="{number(width)}" height="{number(height)}" '
            f'rx="{number(radius)}" fill="{fill}"/>')


def stroke(outline: str, colour: str, width: float, opacity: float = 1) -> str:
    return (f'<path d="{outline}" fill="none" stroke="{colour}" stroke-width="{number(width)}" '
            f'stroke-linecap="round" stroke-linejoin="round" opacity="{opacity}"/>')


def put(shape: str, x: float = 0, y: float = 0, turn: float = 0, sx: float = 1, sy: float | None = None) -> str:
    """Returns the shape translated, rotated and scaled."""
    sy = sx if sy is None else sy
    return f'<g transform="translate({join(x, y)}) rotate({number(turn)}) scale({join(sx, sy)})">{shape}</g>'
