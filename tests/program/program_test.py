#!/usr/bin/env python3
"""Starts the built program as a player does: program_test.py PROGRAM FOLDER_OF_THE_BUNDLES."""

import os
import shutil
import subprocess
import sys
import tempfile
import time
import unittest
from pathlib import Path

PROGRAM = Path(sys.argv.pop(1))
CONTENT = Path(sys.argv.pop(1))
STEP = 1 / 60


class ProgramTest(unittest.TestCase):
    def setUp(self):
        folder = tempfile.TemporaryDirectory()
        self.addCleanup(folder.cleanup)
        self.folder = Path(folder.name)

    def start(self, program: Path, *switches: str) -> subprocess.CompletedProcess:
        """Runs the program without a display or a sound card, and out of reach of the player's saves."""
        environment = os.environ | {"SDL_VIDEODRIVER": "offscreen", "SDL_AUDIODRIVER": "dummy",
                                    "XDG_DATA_HOME": str(self.folder)}
        return subprocess.run([program, "--save", self.folder / "save", *switches], env=environment,
                              capture_output=True, text=True, timeout=300, check=False)

    def test_damaged_content_ends_the_start_with_the_name_of_the_file(self):
        program = Path(shutil.copy(PROGRAM, self.folder))  # It looks for its content beside itself.
        content = shutil.copytree(CONTENT, self.folder / "content")
        damaged = min(content.glob("ui/**/*.json"))
        with damaged.open("a") as file:
            file.write(" ")  # The file stays valid, so only its checksum can tell.
        result = self.start(program, "--headless", "--frames", "1")
        self.assertEqual(result.returncode, 1, result.stderr)
        self.assertIn(f"{damaged.relative_to(self.folder)} is damaged", result.stderr)

    def test_an_installed_game_runs_from_its_own_zipped_bundles(self):
        build = PROGRAM.parents[1]
        above = self.folder / "new"
        subprocess.run(["cmake", "--install", build, "--prefix", above / "moved"], check=True, capture_output=True,
                       umask=0o077)
        for part in [above, *above.rglob("*")]:
            needed = 0o055 if part.is_dir() else 0o044
            self.assertEqual(part.stat().st_mode & needed, needed, f"others can't use {part}")
        game = shutil.move(above / "moved", self.folder / "installed") / "bin/tinwood"
        result = self.start(game, "--headless", "--frames", "60")
        self.assertEqual((result.returncode, result.stderr), (0, ""))

    def test_a_healthy_start_prints_nothing_and_a_damaged_save_is_named(self):
        def complaints(*switches):
            result = self.start(PROGRAM, "--headless", "--frames", "1200", *switches)
            self.assertEqual(result.returncode, 0, result.stderr)
            return result.stderr

        self.assertEqual(complaints(), "")
        (self.folder / "save" / "Save00").write_text("nonsense")
        self.assertIn("Save00", complaints())
        self.assertIn("GameStateBase", complaints("--set", "DebugUI=false"), "developers see all")

    def test_played_frames_take_at_least_their_time(self):
        # Without pacing, this small scene would end in less than half the time. A busy machine only makes it slower.
        frames = 180
        begin = time.monotonic()
        result = self.start(PROGRAM, "--scene", "panel", "--size", "9x16", "--frames", str(frames))
        taken = time.monotonic() - begin
        self.assertEqual(result.returncode, 0, result.stderr)
        self.assertGreaterEqual(taken, (frames - 1) * STEP)


if __name__ == "__main__":
    unittest.main()
