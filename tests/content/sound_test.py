#!/usr/bin/env python3
"""Measures the game's own sounds and music as they were built: sound_test.py FOLDER_OF_THE_BUNDLES."""

import json
import math
import sys
import unittest
from array import array
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2] / "content"
sys.dont_write_bytecode = True
sys.path.insert(0, str(CONTENT))
from makers import sounds  # noqa: E402
from makers.job import run  # noqa: E402

MADE = Path(sys.argv.pop(1)) / sounds.TARGET
ROWS = json.loads((CONTENT / "tables/ResAudio.json").read_text(encoding="utf-8"))


def file_of(row: dict) -> Path:
    return MADE / f"{row['clipPath']}.ogg"


def loudness_of(row: dict) -> float:
    return sounds.loudness_of(file_of(row), file_of(row))


class SoundTest(unittest.TestCase):
    def test_nothing_clips(self):
        for file in {file_of(row) for row in ROWS}:
            with self.subTest(file.stem):
                self.assertLess(sounds.level_of("Pk lev", file, file), -0.1)

    def test_effects_are_within_3_db_as_made_and_as_played_together(self):
        made = {row["name"]: loudness_of(row) for row in ROWS if row["type"] == "SFX"}
        volumes = {row["name"]: row["volume"] for row in ROWS}
        played = {name: level + 20 * math.log10(volumes[name]) for name, level in made.items()}
        of_screens = {name: level for name, level in played.items() if name.startswith("ui_")}
        of_fights = {name: level for name, level in played.items() if name not in of_screens}
        for levels in (made, of_screens, of_fights):
            self.assertLessEqual(max(levels.values()) - min(levels.values()), 3, levels)

    def test_music_lasts_a_minute_and_has_no_jump_at_its_seam(self):
        for file in {file_of(row) for row in ROWS if row["type"] == "BGM"}:
            with self.subTest(file.stem):
                samples = array("f", run(["sox", file, "-t", "f32", "-c", 1, "-"], file))
                self.assertGreaterEqual(len(samples), 60 * sounds.RATE)
                near = sounds.RATE // 50
                steps = [abs(b - a) for side in (samples[-near:], samples[:near]) for a, b in zip(side, side[1:])]
                self.assertLessEqual(abs(samples[0] - samples[-1]), max(steps))


if __name__ == "__main__":
    unittest.main()
