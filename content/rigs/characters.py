"""All characters that have a rig: the function that builds it, and its animation sheet (NAME.txt in this folder)."""

from collections.abc import Callable
from typing import NamedTuple

from . import boiler, bosses, elites, garden, heroes, longshears, mother_cloche, stoker, twists, winder
from .rig import Rig


class Character(NamedTuple):
    build: Callable[[], Rig]
    sheet: str


CHARACTERS = {
    "acorn": Character(heroes.acorn, "acorn"),
    "bulb": Character(heroes.bulb, "bulb"),
    "canling": Character(garden.canling, "canling"),
    "snip": Character(garden.snip, "snip"),
    "shearbeak": Character(garden.shearbeak, "shearbeak"),
    "cloche": Character(garden.cloche, "cloche"),
    "potbelly": Character(boiler.potbelly, "potbelly"),
    "gnat": Character(boiler.gnat, "gnat"),
    "scuttler": Character(boiler.scuttler, "scuttler"),
    "puddlehopper": Character(twists.puddlehopper, "snip"),
    "alarm": Character(twists.alarm, "canling"),
    "barrow": Character(garden.barrow, "barrow"),
    "bellows": Character(bosses.bellows, "bellows"),
    "stoker": Character(stoker.stoker, "stoker"),
    "longshears": Character(longshears.longshears, "longshears"),
    "mother_cloche": Character(mother_cloche.mother_cloche, "mother_cloche"),
    "winder": Character(winder.winder, "winder"),
    "potbelly_elite": Character(elites.potbelly_elite, "potbelly"),
    "barrow_elite": Character(elites.barrow_elite, "barrow"),
    "snip_elite": Character(elites.snip_elite, "snip"),
    "canling_elite": Character(elites.canling_elite, "canling"),
    "shearbeak_elite": Character(elites.shearbeak_elite, "shearbeak"),
    "gnat_elite": Character(elites.gnat_elite, "gnat"),
    "scuttler_elite": Character(elites.scuttler_elite, "scuttler"),
}
