"""Tables: each is a list of rows. Its English variant has the same rows, with the texts of english/NAME.json.

english/NAME.json holds, by the key of the rows, only the columns that read differently, so that numbers exist
once:  {"1001": {"name": "Fire ball"}}. Rows with equal keys all get the texts.
"""

import json
from pathlib import Path

from .job import ContentError, Job, copy, read_json

TARGET = "design/Assets/DesignData/"


def jobs(folder: Path) -> list[Job]:
    plain = sorted(folder.glob("*.json"))
    english = sorted((folder / "english").glob("*.json"))
    known = {file.name for file in plain}
    if lost := [f"{file}: there is no table of this name" for file in english if file.name not in known]:
        raise ContentError(*lost)
    return [Job(f"{TARGET}{file.stem}.asset", [file], make_plain) for file in plain] + [
        Job(f"{TARGET}{file.stem}_en.asset", [folder / file.name, file], make_english) for file in english
    ]


def read_rows(file: Path) -> list[dict]:
    rows = read_json(file)
    if not isinstance(rows, list) or not all(isinstance(row, dict) and row for row in rows):
        raise ContentError(f"{file}: a table is a list of objects: [{{...}}, {{...}}]")
    return rows


def make_plain(job: Job) -> bytes:
    read_rows(job.sources[0])
    return copy(job)


def make_english(job: Job) -> bytes:
    plain, english = job.sources
    rows, texts = read_rows(plain), read_json(english)
    if not isinstance(texts, dict) or not all(isinstance(text, dict) for text in texts.values()):
        raise ContentError(f'{english}: holds objects by the key of their row: {{"1001": {{"name": "..."}}}}')
    errors = []
    for key in texts.keys() - {key_of(row) for row in rows}:
        errors.append(f"{english}: no row of {plain.name} has the key {key}")
    translated = {column for text in texts.values() for column in text}
    for row in rows:
        for column, text in texts.get(key_of(row), {}).items():
            if not is_text(row.get(column)) or not is_text(text):
                errors.append(f"{english}: {key_of(row)}: '{column}' is no text of this row")
            row[column] = text
        for column in translated & row.keys():
            if has_chinese(row[column]):
                errors.append(f"{english}: {key_of(row)}: '{column}' has no English text")
    if errors:
        raise ContentError(*sorted(set(errors)))
    lines = ",\n".join(json.dumps(row, ensure_ascii=False) for row in rows)
    return f"[\n{lines}\n]\n".encode()


def key_of(row: dict) -> str:
    """Returns the row's "id", or its first column if it has none."""
    return str(row.get("id", row.get("ID", next(iter(row.values())))))


def is_text(value) -> bool:
    return isinstance(value, str) or isinstance(value, list) and all(isinstance(part, str) for part in value)


def has_chinese(value) -> bool:
    return any("\u4e00" <= letter <= "\u9fff" for text in (value if isinstance(value, list) else [value])
               for letter in str(text))
