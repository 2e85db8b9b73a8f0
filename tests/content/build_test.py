#!/usr/bin/env python3
"""Tests content/build.py on small content folders of its own, and checks that the game's SVGs are readable."""

import json
import re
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
        self.write("fonts/fonts.json", "{}")

    def write(self, name: str, text: str):
        file = self.content / name
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(text, encoding="utf-8")

    def build(self, *options: str) -> tuple[str, list[str]]:
        """Runs the build, and returns its output and its errors."""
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
        self.assertNotIn("hero/b.json", self.made("builtin/checksums.json"))

    def test_makes_a_damaged_file_again(self):
        self.write("builtin/a.json", "[1]")
        self.build()
        checksums = self.made("builtin/checksums.json")
        (self.out / "builtin/a.json").write_text("[")
        self.assertIn("1 files made", self.build()[0])
        self.assertEqual(self.made("builtin/a.json"), [1])
        self.assertEqual(self.made("builtin/checksums.json"), checksums)

    def test_english_tables_take_their_numbers_from_the_plain_ones(self):
        self.write("tables/ResCard.json", '[\n{"id": 1, "name": "火", "cost": 3},\n{"id": 1, "name": "火", "cost": 4}\n]')
        self.write("tables/english/ResCard.json", '{"1": {"name": "Fire"}}')
        self.build()
        self.assertEqual(self.made(f"{TABLES}/ResCard.asset")[0], {"id": 1, "name": "火", "cost": 3})
        self.assertEqual(self.made(f"{TABLES}/ResCard_en.asset"),
                         [{"id": 1, "name": "Fire", "cost": 3}, {"id": 1, "name": "Fire", "cost": 4}])

    def test_lists_all_errors_with_their_files(self):
        self.write("builtin/a.json", '{\n"a": 1\n"b": 2}')
        self.write("builtin/b.json", '{"a": 1, "a": 2}')
        self.write("tables/ResCard.json", '[{"id": 1, "name": "火", "cost": 3}, {"id": 2, "name": "木"}]')
        self.write("tables/english/ResCard.json", '{"1": {"name": "Fire", "cost": 4}, "7": {"name": "Tin"}}')
        self.write("sounds/tick.json", '{"layers": [{"wave": "bell", "seconds": 1}]}')
        self.write("pictures/bad.svg", "<svg")
        found = "\n".join(self.build()[1])
        for part in ["content/builtin/a.json:3: ", "content/builtin/b.json: 'a' appears twice",
                     "english/ResCard.json: 1: 'cost' is no text", "english/ResCard.json: 2: 'name' has no English text",
                     "has the key 7", "content/sounds/tick.json: layer 1: 'wave' is one of",
                     "content/pictures/bad.svg: rsvg-convert says"]:
            self.assertIn(part, found)

    def test_renders_sprites_with_their_settings(self):
        self.write("pictures/Slot/plate.svg", CIRCLE)
        self.write("pictures/Slot/big.svg", CIRCLE)
        self.write("pictures/Slot/big.json", '{"scale": 3, "border": [1, 1, 1, 1]}')
        self.build()
        for name, size, settings in [("plate", (20, 12), {"scale": 2}),
                                     ("big", (30, 18), {"scale": 3, "border": [1, 1, 1, 1]})]:
            png = (self.out / f"ui/Assets/GameRes/UI/Slot/{name}.png").read_bytes()
            self.assertEqual(struct.unpack(">II", png[16:24]), size)
            self.assertEqual(self.made(f"ui/Assets/GameRes/UI/Slot/{name}.json"), settings)

    def test_inlines_shared_filters_and_renders_again_when_they_change(self):
        sprites = self.out / "ui/Assets/GameRes/UI"
        shared = CIRCLE.replace("<circle", '<circle id="soft" filter="url(../filters.svg#soft)"')  # equal ids
        self.write("pictures/Slot/plate.svg", shared)
        for deviation in (1, 0.25):
            blur = f'<filter id="soft"><feGaussianBlur stdDeviation="{deviation}"/></filter>'
            self.write("pictures/filters.svg", f"<svg>{blur}</svg>")
            self.write("pictures/inline.svg", CIRCLE.replace("<circle", f'{blur}<circle filter="url(#soft)"'))
            self.assertEqual(self.build()[1], [])
            self.assertEqual((sprites / "Slot/plate.png").read_bytes(), (sprites / "inline.png").read_bytes())
        self.write("pictures/Slot/plate.svg", shared.replace("soft", "hard"))
        self.assertEqual(self.build()[1],
                         ["content/pictures/Slot/plate.svg: there is no filter 'hard' in content/pictures/filters.svg"])

    def test_finds_stale_kept_files_and_deletes_unused_ones(self):
        self.write("pictures/hall.svg", CIRCLE)
        self.write("pictures/hall.json", '{"keep": true}')
        kept = self.content / "drawn/pictures/hall.png"
        stale = ["content/drawn/pictures/hall.png: is missing or out of date: run 'content/build.py --draw'"]
        self.assertEqual(self.build()[1], stale)
        self.build("--draw")
        self.assertTrue(kept.exists())
        self.assertEqual(self.build()[1], [])
        self.assertEqual(self.made("ui/Assets/GameRes/UI/hall.json"), {"scale": 2})
        self.write("pictures/hall.svg", CIRCLE.replace('r="2"', 'r="1"'))
        self.assertEqual(self.build()[1], stale)
        self.write("pictures/hall.json", "{}")
        self.build("--draw")
        self.assertFalse(kept.exists())

    def test_renders_music_as_a_loop_of_its_exact_length(self):
        self.write("music/instruments/tick.json", '{"layers": [{"wave": "wood", "pitch": 440, "seconds": 0.2}]}')
        tune = "tempo 240\nbar 2\ninstrument tick tick gain -3\nchord Am A3 C4\nharmony Am Am\ntick 1+2 E4"
        self.write("music/tune.txt", tune)
        stale = ["content/drawn/music/tune.ogg: is missing or out of date: run 'content/build.py --draw'"]
        self.assertEqual(self.build()[1], stale)
        self.build("--draw")
        self.assertEqual(self.build()[1], [])
        length = subprocess.run(["soxi", "-s", self.out / "audio/Assets/Audio/tune.ogg"], capture_output=True)
        self.assertEqual(int(length.stdout), 48000)  # four steps, a quarter of a second each
        self.write("music/tune.txt", f"// Comments don't change the sound.\n{tune}")
        self.assertEqual(self.build()[1], [])
        self.write("music/instruments/tick.json", '{"layers": [{"wave": "tin", "pitch": 440, "seconds": 0.2}]}')
        self.assertEqual(self.build()[1], stale)

    def test_finds_errors_in_scores(self):
        self.write("music/instruments/tick.json", '{"layers": [{"wave": "wood", "pitch": 440, "seconds": 0.2}]}')
        head = "tempo 240\nbar 2\ninstrument tick tick\nchord Am A3 C4\nharmony Am\n"
        for line, error in [("tick 1 2 3", "the bar '1 2 3' has 3 steps, not 2"),
                            ("tick 1 3", "the chord 'Am' has no tone 3"),
                            ("tick H4 .", "'H4' is no note"), ("tock 1 2", "there is no instrument 'tock'"),
                            ("tempo fast", "'tempo fast' can't be read")]:
            self.write("music/tune.txt", head + line)
            self.assertEqual(self.build()[1], [f"content/music/tune.txt:6: {error}"])

    def test_ships_the_licence_notices_beside_the_fonts(self):
        self.write("fonts/LICENSE-Serif.txt", "Free to use.")
        self.build()
        self.assertEqual((self.out / "builtin/Fonts/LICENSE-Serif.txt").read_text(), "Free to use.")


class SvgStyleTest(unittest.TestCase):
    def test_every_svg_is_written_for_a_reader(self):
        files = sorted(CONTENT.rglob("*.svg"))
        self.assertTrue(files)
        for file in files:
            lines = file.read_text(encoding="utf-8").splitlines()
            with self.subTest(file.relative_to(CONTENT).as_posix()):
                for number, line in enumerate(lines, 1):
                    self.assertLessEqual(len(line), 120, f"line {number} is too long")
                    self.assertLessEqual(len(re.findall(r"<\w", line)), 1, f"line {number} has several elements")
                self.assertTrue(any("<!--" in line for line in lines[:3]), "begin with a comment on what it shows")
                if file.name != "filters.svg":  # It grows with the number of shared filters.
                    self.assertLessEqual(len(lines), 200, "generate it with a script in content/illustrations/")


if __name__ == "__main__":
    unittest.main()
