"""Plays the campaigns of scripts/campaigns and sums them up."""
import argparse
import json
import random
import statistics
import subprocess
import sys
import tempfile
from collections import Counter
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from figures import print_attempts, print_bosses

PATIENCE = 3600  # seconds of real time for one game
ONCE = ("D_StageReward",)  # the events of payments that a profile gets only once, by their StageID


class Campaign:
    """One profile, which several processes may play one after the other."""

    def __init__(self, command, seed, folder):
        self.command, self.seed, self.folder = command, seed, Path(folder)
        self.errors, self.parts = [], 0
        self.attempts = []
        self.totals = Counter()

    def play(self, *switches, seconds=None):
        """Returns the report, or None if the game still ran after that many seconds, and was killed."""
        self.parts += 1
        log = self.folder / f"log{self.parts}"
        command = [*self.command, "--seed", str(self.seed + 1000 * self.parts), "--save", str(self.folder / "save"),
                   "--events", str(self.folder / f"events{self.parts}"), *switches]
        with log.open("w") as errors:
            game = subprocess.Popen(command, stdout=subprocess.PIPE, stderr=errors, text=True)
            is_killed = False
            try:
                output, _ = game.communicate(timeout=seconds or PATIENCE)
            except subprocess.TimeoutExpired:
                game.kill()
                game.communicate()
                is_killed = True
                output = "" if seconds else '{"result":"endless"}'
        lines = log.read_text(errors="replace").splitlines()
        self.errors += [line for line in lines if line.startswith("error:") or "runtime error" in line]
        if not is_killed and (game.returncode != 0 or not output):
            return {"result": "crash", "error": (lines or ["?"])[-1]}
        report = json.loads(output) if output else None
        for key in ("minutes", "defeats", "waited"):
            self.totals[key] += (report or {}).get(key, 0)
        self.attempts += (report or {}).get("attempts", [])
        self.totals["runs"] = (report or {}).get("runs", 0)  # The profile counts them.
        return report

    def paid_twice(self):
        paid = Counter()
        for file in self.folder.glob("events*"):
            for line in file.read_text(errors="replace").splitlines():
                if line.endswith("}") and any(name in line for name in ONCE):
                    paid[line[line.index("StageID"):]] += 1
        return [event for event, count in paid.items() if count > 1]

    def result(self, report):
        twice = self.paid_twice()
        error = (report.get("error") or next(iter(self.errors), None) or
                 (f"paid twice: {twice}" if twice else None))
        return {**report, **self.totals, "attempts": self.attempts, "seed": self.seed, "error": error}


def play(command, seed, kills):
    with tempfile.TemporaryDirectory() as folder:
        campaign = Campaign(command, seed, folder)
        moments = random.Random(seed)
        for _ in range(kills):
            report = campaign.play(seconds=moments.uniform(0.2, 4))
            if report:
                return campaign.result(report)
        return campaign.result(campaign.play())


def play_from(command, step):
    with tempfile.TemporaryDirectory() as folder:
        campaign = Campaign(command, step["id"], folder)
        first = campaign.play("--show", f"{step['chapterID']},{step['stepID']}")
        report = campaign.play() if first["result"] == "stopped" else first
        return {**campaign.result(report), "step": f"{step['chapterID']},{step['stepID']} {first['result']}"}


def main():
    game, jobs, *words = sys.argv[1:]
    parser = argparse.ArgumentParser(prog="scripts/campaigns", allow_abbrev=False,
                                     epilog="Other switches go to the game.")
    parser.add_argument("count", type=int, nargs="?", default=0)
    parser.add_argument("--first", type=int, default=1, metavar="SEED")
    parser.add_argument("--kills", type=int, default=0)
    parser.add_argument("--steps", action="store_true")
    asked, switches = parser.parse_known_args(words)
    if not asked.count and not asked.steps:
        parser.error("name the COUNT of campaigns, or --steps")
    command = [game, "--headless", "--scene", "campaign", *switches]
    with ThreadPoolExecutor(int(jobs)) as pool:
        if asked.steps:
            rows = json.loads(Path("content/tables/ResGuide.json").read_text())
            shown = [row for row in rows if not row.get("isModifyGuideData")]
            ended = list(pool.map(lambda step: play_from(command, step), shown))
        else:
            seeds = range(asked.first, asked.first + asked.count)
            ended = list(pool.map(lambda seed: play(command, seed, asked.kills), seeds))

    for result, count in Counter(one["result"] for one in ended).most_common():
        print(f"{result:8} {count}")
    for one in ended:
        if one["result"] != "finished" or one["error"] or "step" in one:
            print(one.get("step", ""), "seed", one["seed"], one["result"], one["error"] or "")
    done = [one for one in ended if one["result"] == "finished"]
    for key in ("minutes", "runs", "defeats", "waited") if done else ():
        values = sorted(one[key] for one in done)
        print(f"{key:8} median {statistics.median(values):.1f}, from {values[0]:.0f} to {values[-1]:.0f}, "
              f"nine in ten up to {values[int(0.9 * (len(values) - 1))]:.0f}")
    if asked.count:
        print_attempts(ended)
        print_bosses([attempt for one in ended for attempt in one["attempts"]])
    return any(one["error"] or one["result"] != "finished" for one in ended)


if __name__ == "__main__":
    sys.exit(main())
