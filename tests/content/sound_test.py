#!/usr/bin/env python3
"""Measures the game's own sounds and music as they were built: sound_test.py FOLDER_OF_THE_BUNDLES."""

import json
import math
import statistics
import sys
import unittest
from array import array
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2] / "content"
sys.dont_write_bytecode = True
sys.path.insert(0, str(CONTENT))
from makers import sounds  # noqa: E402
from makers.job import run  # noqa: E402
from makers.notes import Score  # noqa: E402

MADE = Path(sys.argv.pop(1)) / sounds.TARGET
VOICES = 3  # of one clip that the game plays at once
BRIGHT = ("sinc", 3000)  # the filter that leaves what is above 3 kHz


def table(name: str) -> list[dict]:
    return json.loads((CONTENT / f"tables/{name}.json").read_text(encoding="utf-8"))


ROWS = table("ResAudio")
MUSIC = [row for row in ROWS if row.get("isLoop")]
EFFECTS = [row for row in ROWS if row not in MUSIC and row["volume"] > 0]
OF_SCREENS = ("ui_", "chacter_", "talent_unlock", "common_award")  # what the names of the screens' sounds begin with
FIGHT_EFFECTS = [row for row in EFFECTS if not row["name"].startswith(OF_SCREENS)]
# A full fight plays each of these several times a second, so each alone is quieter, or they would cover the rest.
OFTEN = {"drop_normal", "get_money_normal", "hit_wave", "shield_nut_explode", "fire_Fstar_drop", "lighteningchain_hit",
         "wood_flower_hit", "element_reaction_fire", "element_reaction_thunder", "element_reaction_poison",
         "element_reaction_poison_hit"}
FIGHT_MUSIC = [row for row in MUSIC if row["name"] != "BGM_main"]


def file_of(row: dict) -> Path:
    return MADE / f"{row['clipPath']}.ogg"


def loudness_of(row: dict) -> float:
    return sounds.loudness_of(file_of(row), file_of(row))


def level_of(name: str, row: dict, *filters) -> float:
    return sounds.level_of(name, file_of(row), file_of(row), *filters)


def gain_of(row: dict) -> float:
    return 20 * math.log10(row["volume"])


def samples_of(file: Path, *filters) -> array:
    return array("f", run(["sox", file, "-t", "f32", "-c", 1, "-", *filters], file))


def strokes_per_bar(row: dict) -> list[int]:
    """Counts the steps of each bar on which something is struck: the treble jumps by 6 dB, to an audible level."""
    score = Score(CONTENT / f"music/{row['clipPath']}.txt")
    samples = samples_of(file_of(row), *BRIGHT)
    window, audible = sounds.RATE // 20, 10 ** (-55 / 10)

    def power(begin: int) -> float:
        return sum(samples[at] ** 2 for at in range(begin, begin + window)) / window

    starts = [round(step * 60 * sounds.RATE / score.tempo) for step in range(score.steps)]
    struck = [power(at) > max(4 * power(at - window), audible) for at in starts]
    return [sum(struck[first:first + score.bar]) for first in range(0, score.steps, score.bar)]


class SoundTest(unittest.TestCase):
    def test_nothing_clips(self):
        for file in {file_of(row) for row in ROWS}:
            with self.subTest(file.stem):
                self.assertLess(sounds.level_of("Pk lev", file, file), -0.1)

    def test_effects_are_within_3_db_as_made_and_as_played_together(self):
        made = {row["name"]: loudness_of(row) for row in ROWS if row not in MUSIC}
        played = {row["name"]: made[row["name"]] + gain_of(row) for row in EFFECTS}
        of_screens = {name: level for name, level in played.items() if name.startswith(OF_SCREENS)}
        often = {name: played[name] for name in OFTEN}
        seldom = {name: level for name, level in played.items() if name not in of_screens and name not in often}
        for levels in (made, of_screens, often, seldom):
            self.assertLessEqual(max(levels.values()) - min(levels.values()), 3, levels)
        below = statistics.median(seldom.values()) - statistics.median(often.values())
        self.assertTrue(4 <= below <= 7, f"what plays often is {below:.1f} dB below the other effects")

    def test_music_lasts_a_minute_and_has_no_jump_at_its_seam(self):
        for file in {file_of(row) for row in MUSIC}:
            with self.subTest(file.stem):
                samples = samples_of(file)
                self.assertGreaterEqual(len(samples), 60 * sounds.RATE)
                near = sounds.RATE // 50
                steps = [abs(b - a) for side in (samples[-near:], samples[:near]) for a, b in zip(side, side[1:])]
                self.assertLessEqual(abs(samples[0] - samples[-1]), max(steps))

    def test_an_attack_on_a_crowd_and_the_arrival_of_a_wave_do_not_clip_over_the_music(self):
        def peak_of(row: dict) -> float:
            return row["volume"] * 10 ** (level_of("Pk lev", row) / 20)

        music = max(map(peak_of, FIGHT_MUSIC))
        for row in FIGHT_EFFECTS:
            if row["name"].startswith(("hit_", "monster_born")):
                with self.subTest(row["name"]):  # Copies that start one after the other add up.
                    self.assertLess(VOICES * peak_of(row) + music, 1)

    def test_music_is_heard_under_the_effects_of_a_fight(self):
        effects = statistics.median(loudness_of(row) + gain_of(row) for row in FIGHT_EFFECTS)
        for row in FIGHT_MUSIC:
            with self.subTest(row["name"]):
                below = effects - level_of("RMS lev", row) - gain_of(row)
                self.assertTrue(6 <= below <= 10, f"the music is {below:.1f} dB below the effects")

    def test_music_is_not_dull(self):
        for row in MUSIC:
            with self.subTest(row["name"]):
                self.assertGreater(level_of("RMS lev", row, *BRIGHT) - level_of("RMS lev", row), -22)

    def test_the_music_of_a_fight_has_its_beat_in_every_bar(self):
        for row in FIGHT_MUSIC:
            with self.subTest(row["name"]):
                strokes = strokes_per_bar(row)
                self.assertGreaterEqual(min(strokes), 4, strokes)


if __name__ == "__main__":
    unittest.main()
