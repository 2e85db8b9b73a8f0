"""Everybody who gets a puppet: who draws it, and whose movements it has (NAME.txt in this folder)."""

from collections.abc import Callable
from typing import NamedTuple

from . import boiler, elites, garden, masters, wardens
from .puppet import Puppet


class Member(NamedTuple):
    draw: Callable[[], Puppet]
    moves: str


CAST = {
    "acorn": Member(wardens.acorn, "acorn"),
    "bulb": Member(wardens.bulb, "bulb"),
    "canling": Member(garden.canling, "canling"),
    "snip": Member(garden.snip, "snip"),
    "shearbeak": Member(garden.shearbeak, "shearbeak"),
    "cloche": Member(garden.cloche, "cloche"),
    "potbelly": Member(boiler.potbelly, "potbelly"),
    "gnat": Member(boiler.gnat, "gnat"),
    "scuttler": Member(boiler.scuttler, "scuttler"),
    "barrow": Member(garden.barrow, "barrow"),
    "bellows": Member(masters.bellows, "bellows"),
    "potbelly_elite": Member(elites.potbelly_elite, "potbelly"),
    "barrow_elite": Member(elites.barrow_elite, "barrow"),
}
