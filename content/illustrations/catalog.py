"""All illustrations, by the name under which the game finds them in the bundle "ui"."""

from collections.abc import Callable
from functools import partial
from typing import NamedTuple

from . import glasshouse, hero, interactables, threshold


class Illustration(NamedTuple):
    draw: Callable[[], str]  # returns an SVG document
    scale: float  # pixels per canvas unit
    keep: bool = False  # it is slow to render, so the PNG is kept in drawn/


ILLUSTRATIONS = {
    "Backdrops/glasshouse": Illustration(glasshouse.backdrop, scale=1, keep=True),
    "Backdrops/threshold": Illustration(threshold.backdrop, scale=1, keep=True),
    **{f"Loading/run_{frame}": Illustration(partial(hero.run_frame, frame), scale=2)
       for frame in range(len(hero.RUN_CYCLE))},
    **{f"Interactables/{name}": Illustration(picture.document, scale=0.6)
       for name, picture in interactables.PICTURES.items()},
}
