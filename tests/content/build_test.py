#!/usr/bin/env python3
"""Tests content/build.py on a small content of its own."""

import json
import shutil
import struct
import subprocess
import sys
import tempfile
import unittest
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2] / "content"
TABLES = "design/Assets/DesignData"
CIRCLE = '<svg xmlns="http://www.w3.org/2000/svg" width="10" height="6"><circle cx="5" cy="3" r="2"/></svg>'


class BuildTest(unittest.TestCase):
    def setUp(self):
        place = tempfile.TemporaryDirectory()
        self.addCleanup(place.cleanup)
        self.content, self.out = Path(place.name, "content"), Path(place.name, "out")
        shutil.copytree(CONTENT / "makers", self.content / "makers")
        shutil.copy(CONTENT / "build.py", self.content)
        self.write("drawn.json", "{}")
        self.write("fonts.json", "{}")

    def write(self, name: str, text: str):
        file = self.content / name
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(text, encoding="utf-8")

    def build(self, *options: str) -> tuple[str, list[str]]:
        """What it says, and its findings."""
        done = subprocess.run([sys.executable, self.content / "build.py", self.out, *options], capture_output=True,
                              text=True)
        self.assertEqual(done.returncode, 1 if done.stderr else 0, done.stderr)
        return done.stdout, done.stderr.splitlines()

    def made(self, name: str):
        return json.loads((self.out / name).read_text(encoding="utf-8"))

    def test_makes_only_what_changed_and_removes_what_has_no_source(self):
        self.write("builtin/UI/a.json", "{}")
        self.write("templates/hero/b.json", "{}")
        self.assertIn("3 files made", self.build()[0])
        self.assertEqual(self.build(), ("", []))
        self.write("builtin/UI/a.json", "[1]")
        (self.content / "templates/hero/b.json").unlink()
        self.assertIn("1 files made, 1 removed", self.build()[0])
        self.assertEqual(self.made("builtin/UI/a.json"), [1])
        self.assertFalse((self.out / "hero").exists())

    def test_english_tables_take_their_numbers_from_the_plain_ones(self):
        self.write("tables/ResCard.json", '[\n{"id": 1, "name": "火", "cost": 3},\n{"id": 1, "name": "火", "cost": 4}\n]')
        self.write("tables/english/ResCard.json", '{"1": {"name": "Fire"}}')
        self.build()
        self.assertEqual(self.made(f"{TABLES}/ResCard.asset")[0], {"id": 1, "name": "火", "cost": 3})
        self.assertEqual(self.made(f"{TABLES}/ResCard_en.asset"),
                         [{"id": 1, "name": "Fire", "cost": 3}, {"id": 1, "name": "Fire", "cost": 4}])

    def test_lists_all_faults_with_their_files(self):
        self.write("builtin/a.json", '{\n"a": 1,\n}')
        self.write("builtin/b.json", '{"a": 1, "a": 2}')
        self.write("tables/ResCard.json", '[{"id": 1, "name": "火", "cost": 3}, {"id": 2, "name": "木"}]')
        self.write("tables/english/ResCard.json", '{"1": {"name": "Fire", "cost": 4}, "7": {"name": "Tin"}}')
        self.write("sounds/tick.json", '{"layers": [{"wave": "bell", "seconds": 1}]}')
        self.write("pictures/bad.svg", "<svg")
        found = "\n".join(self.build()[1])
        for part in ["content/builtin/a.json:3: ", "content/builtin/b.json: 'a' stands twice",
                     "english/ResCard.json: 1: 'cost' is no text", "english/ResCard.json: 2: 'name' has no English text",
                     "has the key 7", "content/sounds/tick.json: layer 1: 'wave' is one of",
                     "content/pictures/bad.svg: rsvg-convert says"]:
            self.assertIn(part, found)

    def test_draws_pictures_with_their_notes(self):
        self.write("pictures/Slot/plate.svg", CIRCLE)
        self.write("pictures/Slot/big.svg", CIRCLE)
        self.write("pictures/Slot/big.json", '{"scale": 3, "border": [1, 1, 1, 1]}')
        self.build()
        for name, size, notes in [("plate", (20, 12), {"scale": 2}),
                                  ("big", (30, 18), {"scale": 3, "border": [1, 1, 1, 1]})]:
            picture = (self.out / f"ui/Assets/GameRes/UI/Slot/{name}.png").read_bytes()
            self.assertEqual(struct.unpack(">II", picture[16:24]), size)
            self.assertEqual(self.made(f"ui/Assets/GameRes/UI/Slot/{name}.json"), notes)

    def test_finds_stale_kept_drawings(self):
        self.write("pictures/hall.svg", CIRCLE)
        self.write("drawn.json", '{"pictures/hall.svg": ""}')
        stale = ["content/pictures/hall.svg: has changed since it was drawn: run 'content/build.py --draw'"]
        self.assertEqual(self.build()[1], stale)
        self.build("--draw")
        self.assertTrue((self.content / "pictures/hall.png").exists())
        self.assertEqual(self.build()[1], [])
        self.write("pictures/hall.svg", CIRCLE.replace("2", "1"))
        self.assertEqual(self.build()[1], stale)

    def test_plays_music_as_a_loop_of_its_exact_length(self):
        self.write("music/instruments/tick.json", '{"layers": [{"wave": "wood", "pitch": 440, "seconds": 0.2}]}')
        tune = "tempo 240\nbar 2\ninstrument tick tick gain -3\nchord Am A3 C4\nharmony Am Am\ntick 1+2 E4"
        self.write("music/tune.txt", tune)
        stale = ["content/music/tune.txt: has changed since it was played: run 'content/build.py --draw'"]
        self.assertEqual(self.build()[1], stale)
        self.build("--draw")
        self.assertEqual(self.build()[1], [])
        length = subprocess.run(["soxi", "-s", self.out / "audio/Assets/Audio/tune.ogg"], capture_output=True)
        self.assertEqual(int(length.stdout), 48000)  # four words, a quarter of a second each
        self.write("music/instruments/tick.json", '{"layers": [{"wave": "tin", "pitch": 440, "seconds": 0.2}]}')
        self.assertEqual(self.build()[1], stale)

    def test_finds_faults_in_notes(self):
        self.write("music/instruments/tick.json", '{"layers": [{"wave": "wood", "pitch": 440, "seconds": 0.2}]}')
        head = "tempo 240\nbar 2\ninstrument tick tick\nchord Am A3 C4\nharmony Am\n"
        for line, fault in [("tick 1 2 3", "the bar '1 2 3' has 3 words, not 2"),
                            ("tick 1 3", "the chord 'Am' has no tone 3"),
                            ("tick H4 .", "'H4' is no note"), ("tock 1 2", "there is no instrument 'tock'"),
                            ("tempo fast", "'tempo fast' can't be read")]:
            self.write("music/tune.txt", head + line)
            self.assertEqual(self.build()[1], [f"content/music/tune.txt:6: {fault}"])


if __name__ == "__main__":
    unittest.main()
