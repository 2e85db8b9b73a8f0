"""Elites have no drawings of their own: they are ordinary monsters with a crown, a gauge and blue enamel. The game
shows them a fifth larger."""

from .boiler import gnat, potbelly, scuttler
from .garden import barrow, canling, shearbeak, snip
from .kit import M, Layer, crown, gauge, needle
from .rig import Rig
from .svg import put


def elite(rig: Rig, crown_at: tuple, crown_size: float, gauge_at: tuple, gauge_size: float) -> Rig:
    """Each position is (x, y, parent bone)."""
    side = -1 if rig.looks_left else 1

    def readable(layers: list[Layer]) -> list[Layer]:  # not mirrored with the rest
        return [(put(shape, sx=side, sy=1), light) for shape, light in layers]

    rig.piece("crown", crown(crown_size), crown_at[:2], crown_at[2], turn=-4)
    rig.piece("gauge", readable(gauge(gauge_size)), gauge_at[:2], gauge_at[2])
    rig.piece("needle", readable(needle(gauge_size)), gauge_at[:2], gauge_at[2], turn=-60 * side)
    rig.colours = {M.wild: M.elite, M.wild2: M.elite2}
    return rig


def potbelly_elite() -> Rig:
    return elite(potbelly(), (-14, -340, "lid"), 1.25, (88, -110, "body"), 38)


def barrow_elite() -> Rig:
    return elite(barrow(), (-96, -205, "snout"), 0.9, (46, -122, "tray"), 36)


def snip_elite() -> Rig:
    return elite(snip(), (-84, -170, "head"), 0.75, (-14, -108, "body"), 27)


def canling_elite() -> Rig:
    return elite(canling(), (4, -266, "handle"), 0.85, (48, -96, "body"), 27)


def shearbeak_elite() -> Rig:
    return elite(shearbeak(), (66, -392, "head"), 0.8, (-2, -188, "body"), 28)


def gnat_elite() -> Rig:
    return elite(gnat(), (-36, -272, "can"), 0.75, (52, -214, "can"), 25)


def scuttler_elite() -> Rig:
    return elite(scuttler(), (-62, -178, "hod"), 0.9, (32, -98, "hod"), 28)
