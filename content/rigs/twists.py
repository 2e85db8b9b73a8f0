"""Monsters of the late chapters: old acquaintances in another enamel, with one new part that tells what they do."""

from .garden import canling, snip
from .kit import M, Layer, gauge, leaf, needle
from .rig import Rig
from .svg import box, circle, path, put, stroke


def puddlehopper() -> Rig:
    """A snip as green as a frog, under a leaf that keeps the rain off. It lands with a splash."""
    rig = snip()
    stalk = box(-4, -70, 8, 76, 3, M.moss2)
    roof = put(leaf(150, 46, ("#d8f08a", "#6fa04a"), bend=0.1), -74, -70, 84)
    rig.piece("leaf", [stalk, (roof, "fine")], (-4, -140), "body", turn=-6)
    rig.colours = {M.wild: M.frog, M.wild2: M.frog2}
    return rig


def alarm() -> Rig:
    """A canling that was crossed with an alarm clock. When it rings, it goes off."""
    rig = canling()

    def bell(side: int) -> list[Layer]:
        dome = "M-40 4C-42 -38 -22 -52 0 -52C22 -52 42 -38 40 4C20 12 -20 12 -40 4Z"
        return [put(path(dome, M.brass) + box(-44, -2, 88, 13, 5, M.brass2) + circle(0, -56, 9, M.brass2),
                    turn=side * 30)]

    rig.piece("bellF", bell(-1), (-50, -236), "handle")
    rig.piece("bellN", bell(1), (62, -236), "handle")
    rig.piece("hammer", [(stroke("M0 6L0 -44", M.iron, 9) + box(-17, -58, 34, 20, 6, M.iron), "fine")],
              (6, -250), "handle")
    rig.piece("gauge", [(put(shape, sx=-1, sy=1), light) for shape, light in gauge(36)], (52, -92), "body")
    rig.piece("needle", [(put(shape, sx=-1, sy=1), light) for shape, light in needle(36)], (52, -92), "body", turn=60)
    rig.colours = {M.wild: M.alarm, M.wild2: M.alarm2}
    return rig
