#!/usr/bin/env python3
"""Joins the files in features/ into the configuration that the game gets from its server: join.py TARGET FILE...

Each file can contain
  "app_data":   single settings, by name
  "game_data":  tables, each a record with "name" and "steps"
  "event_data": events, in the same form
"""
import json
import os
import sys

target, files = sys.argv[1], sys.argv[2:]
kinds = {"app_data": {}, "game_data": {}, "event_data": {}}
for file in sorted(files):
    with open(file, encoding="utf-8") as text:
        feature = json.load(text)
    for kind, entries in feature.items():
        if kind not in kinds:
            sys.exit(f"{file}: unknown key {kind}; it must be one of {', '.join(kinds)}")
        if kind != "app_data":
            entries = {entry["name"]: entry for entry in entries}
        for name, entry in entries.items():
            if name in kinds[kind]:
                sys.exit(f"{file}: {name} is already defined in another file")
            kinds[kind][name] = entry

os.makedirs(target, exist_ok=True)
for kind, entries in kinds.items():
    joined = entries if kind == "app_data" else list(entries.values())
    with open(os.path.join(target, kind + ".json"), "w", encoding="utf-8") as text:
        json.dump(joined, text, ensure_ascii=False)
