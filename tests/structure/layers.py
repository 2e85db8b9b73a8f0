#!/usr/bin/env python3
"""Checks how the house is built: floors.py PROJECT

CMakeLists.txt lists the modules, lowest floor first, each with what it USES. A file may include only files of its
own module and of those that it uses, directly or through them; programs, which lie in src/ itself, may include all;
and no files include each other in a circle.
"""

import re
import sys
from pathlib import Path


def read_modules(cmake: str) -> tuple[dict[str, set[str]], list[str]]:
    """For each module, in their order, itself and all that it sees; and the faults of the list."""
    seen, findings = {}, []
    for path, rest in re.findall(r"^module\(\s*(\S+?)(?=[\s)])([^)]*)\)", cmake, re.M):
        uses = re.search(r"\bUSES\b(.*?)(?=\bLINKS\b|$)", rest, re.S)
        seen[path] = {path}
        for other in uses[1].split() if uses else []:
            if other not in seen or other == path:
                findings.append(f"CMakeLists.txt: {path} uses {other}, which does not stand above it in the list")
            seen[path] |= seen.get(other, set())
    return seen, findings


def module_of(file: str, modules) -> str | None:
    """The longest name that the file's path begins with: engine/core before engine."""
    return max((name for name in modules if file.startswith(name + "/")), key=len, default=None)


def read_includes(sources: Path) -> dict[str, list[tuple[int, str]]]:
    """For each file of ours the lines on which it includes another one."""
    files = {file.relative_to(sources).as_posix(): file for ending in ("h", "cpp") for file in
             sorted(sources.rglob(f"*.{ending}"))}
    includes = {}
    for name, file in files.items():
        lines = enumerate(file.read_text(encoding="utf-8").splitlines(), 1)
        found = [(number, re.match(r'\s*#\s*include\s*"([^"]+)"', line)) for number, line in lines]
        includes[name] = [(number, match[1]) for number, match in found if match and match[1] in files]
    return includes


def check_floors(includes, modules) -> list[str]:
    order, findings = list(modules), []
    for file, lines in includes.items():
        own = module_of(file, modules)
        if "/" not in file:  # a program: the roof, from which everything may be seen
            continue
        if not own:
            findings.append(f"src/{file}: belongs to no module of CMakeLists.txt")
            continue
        for number, other in lines:
            target = module_of(other, modules)
            if not target or target in modules[own]:
                continue
            higher = order.index(target) > order.index(own)
            why = "which stands higher" if higher else "which it doesn't use (USES in CMakeLists.txt)"
            findings.append(f"src/{file}:{number}: {own} includes {other} of {target}, {why}")
    return findings


def check_circles(includes) -> list[str]:
    findings, done = [], set()

    def walk(file: str, trail: list[str]) -> None:
        if file in trail:
            circle = trail[trail.index(file):] + [file]
            findings.append("A circle of includes: " + " -> ".join(f"src/{part}" for part in circle))
        elif file not in done:
            for _, other in includes[file]:
                walk(other, trail + [file])
            done.add(file)

    for file in includes:
        walk(file, [])
    return findings


def main(project: Path) -> int:
    modules, findings = read_modules((project / "CMakeLists.txt").read_text(encoding="utf-8"))
    includes = read_includes(project / "src")
    findings += check_floors(includes, modules) + check_circles(includes)
    for line in findings:
        print(line)
    print(f"{len(includes)} files in {len(modules)} modules: {len(findings) or 'no'} faults")
    return 1 if findings else 0


if __name__ == "__main__":
    sys.exit(main(Path(sys.argv[1])))
