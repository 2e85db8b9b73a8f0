#!/usr/bin/env python3
"""Checks the layering of the source code: layers.py PROJECT

CMakeLists.txt lists the modules, lowest layer first, each with what it USES. A file may include only files of its
own module and of those that it uses, directly or through them; programs, which lie in src/ itself, may include all;
and no files include each other in a cycle.
"""

import re
import sys
from pathlib import Path


def read_modules(cmake: str) -> tuple[dict[str, set[str]], list[str]]:
    """Returns the modules that each module may include (itself too), in list order, and the errors of the list."""
    seen, findings = {}, []
    for path, rest in re.findall(r"^module\(\s*(\S+?)(?=[\s)])([^)]*)\)", cmake, re.M):
        uses = re.search(r"\bUSES\b(.*?)(?=\bLINKS\b|$)", rest, re.S)
        seen[path] = {path}
        for other in uses[1].split() if uses else []:
            if other not in seen or other == path:
                findings.append(f"CMakeLists.txt: {path} uses {other}, which is not listed before it")
            seen[path] |= seen.get(other, set())
    return seen, findings


def module_of(file: str, modules) -> str | None:
    """Returns the longest module name that the file's path begins with, so engine/core wins over engine."""
    return max((name for name in modules if file.startswith(name + "/")), key=len, default=None)


def read_includes(sources: Path) -> dict[str, list[tuple[int, str]]]:
    """Returns, for each source file, the line number and target of each include of another source file."""
    files = {file.relative_to(sources).as_posix(): file for ending in ("h", "cpp") for file in
             sorted(sources.rglob(f"*.{ending}"))}
    includes = {}
    for name, file in files.items():
        lines = enumerate(file.read_text(encoding="utf-8").splitlines(), 1)
        found = [(number, re.match(r'\s*#\s*include\s*"([^"]+)"', line)) for number, line in lines]
        includes[name] = [(number, match[1]) for number, match in found if match and match[1] in files]
    return includes


def check_layers(includes, modules) -> list[str]:
    order, findings = list(modules), []
    for file, lines in includes.items():
        own = module_of(file, modules)
        if "/" not in file:  # a program, which may include everything
            continue
        if not own:
            findings.append(f"src/{file}: belongs to no module of CMakeLists.txt")
            continue
        for number, other in lines:
            target = module_of(other, modules)
            if not target or target in modules[own]:
                continue
            higher = order.index(target) > order.index(own)
            why = "which is a higher layer" if higher else "which it doesn't use (USES in CMakeLists.txt)"
            findings.append(f"src/{file}:{number}: {own} includes {other} of {target}, {why}")
    return findings


def check_cycles(includes) -> list[str]:
    findings, done = [], set()

    def walk(file: str, trail: list[str]) -> None:
        if file in trail:
            cycle = trail[trail.index(file):] + [file]
            findings.append("Include cycle: " + " -> ".join(f"src/{part}" for part in cycle))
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
    findings += check_layers(includes, modules) + check_cycles(includes)
    for line in findings:
        print(line)
    print(f"{len(includes)} files in {len(modules)} modules: {len(findings) or 'no'} errors")
    return 1 if findings else 0


if __name__ == "__main__":
    sys.exit(main(Path(sys.argv[1])))
