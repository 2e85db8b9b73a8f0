"""The tables of scripts/runs and scripts/campaigns: how chapters were won, and how their bosses did."""
import json
import statistics
from collections import defaultdict
from pathlib import Path


def print_bosses(runs):
    """Says how long each boss lived once awake, how low the hero's health fell meanwhile, and in how many phases it
    was seen. All but the defeats are medians."""
    fights = defaultdict(list)
    for run in runs:
        for fight in run.get("bosses", ()):
            fights[run["chapter"], fight["boss"]].append(fight)
    if fights:
        print("chapter  boss  fights  lost  seconds  lowest health  phases")
    for (chapter, boss), some in sorted(fights.items()):
        seconds, lowest, phases = (statistics.median(fight[key] for fight in some)
                                   for key in ("seconds", "lowestHealth", "phases"))
        lost = sum(not fight["won"] for fight in some)
        print(f"{chapter:7} {boss:5} {len(some):7} {lost:5} {seconds:8.0f} {lowest:14.0%} {phases:7.1f}")


def print_attempts(campaigns):
    """Says how often the first attempt at each chapter was won, and with what hero it began."""
    ratings = {row["chapter"]: row.get("power", 0)
               for row in json.loads(Path("content/tables/ResChapter.json").read_text())}
    first, all_defeats = defaultdict(list), defaultdict(list)
    for campaign in campaigns:
        seen = set()
        for attempt in campaign["attempts"]:
            if attempt["chapter"] not in seen:
                first[attempt["chapter"]].append(attempt)
            seen.add(attempt["chapter"])
            if attempt["result"] == "defeat":
                all_defeats[attempt["chapter"]].append(attempt)
    print("chapter  first tries won  all defeats  at a boss  hero level  talents  rating  asked  below it  minutes")
    for chapter, tries in sorted(first.items()):
        won = statistics.mean(attempt["result"] == "victory" for attempt in tries)
        defeats = all_defeats[chapter]
        at_boss = f"{statistics.mean(attempt['atBoss'] for attempt in defeats):.0%}" if defeats else "-"
        level, talents, rating, seconds = (statistics.median(attempt[key] for attempt in tries)
                                           for key in ("heroLevel", "talents", "rating", "seconds"))
        below = statistics.mean(attempt["rating"] < ratings.get(chapter, 0) for attempt in tries)
        print(f"{chapter:7} {won:8.0%} of {len(tries):3} {len(defeats):12} {at_boss:>10} {level:11.0f} {talents:8.0f} "
              f"{rating:7.0f} {ratings.get(chapter, 0):6} {below:9.0%} {seconds / 60:8.0f}")
