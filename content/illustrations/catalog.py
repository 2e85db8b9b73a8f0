"""All illustrations, by the name under which the game finds them in the bundle "ui"."""

from collections.abc import Callable
from functools import partial
from pathlib import Path
from typing import NamedTuple

from . import (chapters, glasshouse, hero, home, interactables, morning, nursery, posters, stage, threshold, triumph,
               upgrades)


class Illustration(NamedTuple):
    draw: Callable[[], str]  # returns an SVG document
    scale: float  # pixels per canvas unit
    keep: bool = False  # it is slow to render, so the PNG is kept in drawn/
    sources: tuple[Path, ...] = ()  # the files that `draw` reads, apart from scripts


# The card icons that also exist with a sign, as NAME_green, NAME_blue and NAME_gold.
UPGRADED = ["chain_spark", "coal_rain", "flint_spikes", "pinwheel", "weedkiller", "full_wind", "ghost_seed",
            "lightning_rod", "growth_spurt", "smudge_pot", "cinder_shower", "nutburst", "blade_wave"]

ILLUSTRATIONS = {
    "Backdrops/glasshouse": Illustration(glasshouse.backdrop, scale=1, keep=True),
    "Backdrops/nursery": Illustration(nursery.backdrop, scale=1, keep=True),
    "Backdrops/home": Illustration(home.backdrop, scale=1, keep=True),
    "Backdrops/stage": Illustration(stage.backdrop, scale=1, keep=True),
    **{f"Backdrops/threshold_{name}": Illustration(partial(threshold.backdrop, name), scale=1, keep=True)
       for name in hero.PORTRAITS},
    "Backdrops/triumph": Illustration(triumph.backdrop, scale=1, keep=True),
    "Backdrops/home_morning": Illustration(morning.home_backdrop, scale=1, keep=True),
    "Backdrops/triumph_morning": Illustration(morning.triumph_backdrop, scale=1, keep=True),
    "UIPanel/BottomMenu/winder": Illustration(morning.sleeper, scale=2),
    "Backdrops/confetti": Illustration(triumph.confetti, scale=1),
    **{f"Posters/{name}": Illustration(partial(posters.poster, name), scale=1, keep=True)
       for name in posters.WARES},
    **{f"Slot/Head/EvolutionaryTree/{name}": Illustration(partial(hero.portrait, name), scale=1.5)
       for name in hero.PORTRAITS},
    **{f"Slot/LevelChoose/{name}": Illustration(partial(chapters.back, name), scale=1.25, keep=True)
       for name in chapters.CHAPTERS},
    **{f"Slot/LevelChoose/{name}_boss": Illustration(partial(chapters.boss, name), scale=1.25)
       for name in chapters.CHAPTERS},
    **{f"Loading/run_{frame}": Illustration(partial(hero.run_frame, frame), scale=2)
       for frame in range(len(hero.RUN_CYCLE))},
    **{f"{upgrades.ICONS}/{skill}_{quality}":
       Illustration(partial(upgrades.icon, skill, quality), scale=2, sources=upgrades.sources(skill))
       for skill in UPGRADED for quality in upgrades.SIGNS},
    **{f"Interactables/{name}": Illustration(picture.document, scale=0.6)
       for name, picture in interactables.PICTURES.items()},
}
