"""Elites are not drawn: they are monsters with a crown, a gauge, and enamel blued like good screws. The game shows
them a fifth larger."""

from .boiler import potbelly
from .garden import barrow
from .kit import M, Layer, crown, gauge, needle
from .puppet import Puppet
from .svg import put


def elite(puppet: Puppet, crown_at: tuple, crown_size: float, gauge_at: tuple, gauge_size: float) -> Puppet:
    """Each place is (x, y, the bone it sits on)."""
    def readable(layers: list[Layer]) -> list[Layer]:  # not mirrored with the rest
        return [(put(shape, sx=-1, sy=1), light) for shape, light in layers]

    puppet.piece("crown", crown(crown_size), crown_at[:2], crown_at[2], turn=-4)
    puppet.piece("gauge", readable(gauge(gauge_size)), gauge_at[:2], gauge_at[2])
    puppet.piece("needle", readable(needle(gauge_size)), gauge_at[:2], gauge_at[2], turn=60)
    puppet.colours = {M.wild: M.elite, M.wild2: M.elite2}
    return puppet


def potbelly_elite() -> Puppet:
    return elite(potbelly(), (-14, -340, "lid"), 1.25, (88, -110, "body"), 38)


def barrow_elite() -> Puppet:
    return elite(barrow(), (-96, -205, "snout"), 0.9, (46, -122, "tray"), 36)
