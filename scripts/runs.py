"""Plays the runs of scripts/runs and sums them up."""
import argparse
import json
import statistics
import subprocess
import sys
from collections import Counter, defaultdict
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from figures import print_bosses

PATIENCE = 600  # seconds of real time for one run


def play(command, seed):
    """Returns the run's report, with its seed and its first error."""
    try:
        done = subprocess.run([*command, "--seed", str(seed)], capture_output=True, text=True, errors="replace",
                              timeout=PATIENCE)
    except subprocess.TimeoutExpired:
        return {"result": "endless", "seed": seed, "error": None}
    reports = [line for line in done.stdout.splitlines() if line.startswith("{")]
    log = done.stderr.splitlines()
    errors = [line for line in log if line.startswith("error:") or "runtime error" in line]
    if done.returncode != 0 or not reports:
        return {"result": "crash", "seed": seed, "error": (errors or log or [f"exit code {done.returncode}"])[-1]}
    return {**json.loads(reports[0]), "seed": seed, "error": errors[0] if errors else None}


def grouped(runs, key):
    groups = defaultdict(list)
    for run in runs:
        if run.get(key) is not None:
            groups[run[key]].append(run)
    return sorted(groups.items())


def print_results(runs):
    for result, some in reversed(grouped(runs, "result")):
        line = f"{result:8} {len(some) / len(runs):6.1%} {len(some):5} runs"
        if "seconds" in some[0]:
            line += f", median {statistics.median(run['seconds'] for run in some):.0f} s"
        if result == "defeat":
            line += "; " + ", ".join(f"{len(lost)} in level {level}" for level, lost in grouped(some, "level"))
            line += f"; {sum(run['atBoss'] for run in some)} at a boss"
        elif result != "victory":
            line += "; seeds " + " ".join(str(run["seed"]) for run in some)
        print(line)
    for error, some in grouped(runs, "error"):
        print(f"{error}\n  seeds", *(run["seed"] for run in some))


def print_tally(runs):
    tallies = [run["tally"] for run in runs if "tally" in run]
    for part in tallies[0] if tallies else ():
        seen = Counter()
        for tally in tallies:
            seen.update({name: int(count > 0) for name, count in tally[part].items()})
        print(f"{part}, in how many runs:", ", ".join(f"{name} {count}" for name, count in seen.most_common()))


def print_skills(runs):
    """Says how often the runs with each skill were won. Few wins with a skill that is met late say little."""
    skills = {row["id"]: row["name"] for row in json.loads(Path("content/tables/ResRogueCard.json").read_text())
              if row.get("engineCard")}
    wins = defaultdict(list)
    for run in runs:
        for card in set(run.get("cards", ())) & skills.keys():
            wins[card].append(run["result"] == "victory")
    for card, some in sorted(wins.items(), key=lambda item: -statistics.mean(item[1])):
        print(f"{card} {skills[card]}: {statistics.mean(some):.0%} of {len(some)} runs")


def main():
    game, jobs, *words = sys.argv[1:]
    parser = argparse.ArgumentParser(prog="scripts/runs", allow_abbrev=False, epilog="Other switches go to the game.")
    parser.add_argument("count", type=int)
    parser.add_argument("chapter")
    parser.add_argument("--first", type=int, default=1, metavar="SEED")
    parser.add_argument("--skills", action="store_true")
    asked, switches = parser.parse_known_args(words)
    command = [game, "--headless", "--scene", "run", "--chapter", asked.chapter, *switches]
    with ThreadPoolExecutor(int(jobs)) as pool:
        runs = list(pool.map(lambda seed: play(command, seed), range(asked.first, asked.first + asked.count)))
    print_results(runs)
    print_bosses(runs)
    print_tally(runs)
    if asked.skills:
        print_skills(runs)
    return any(run["error"] or run["result"] not in ("victory", "defeat") for run in runs)


if __name__ == "__main__":
    sys.exit(main())
