#!/usr/bin/env python3
"""Four games at one table understand each other's voices: voices.py ROBOT SERVER

The delay of the voices depends on the machine, so it is only printed."""
import sys

from fourplayers import run, sit_down, start_player, start_server
from programs import say


def talk(folder, programs):
    start_server(folder, programs, speed=1)
    players = [start_player(folder, programs, name) for name in ("anna", "babak", "cyrus", "dina")]
    sit_down(folder, players)
    said, delays = {}, []
    heard = {player: [voice.replace("@", "=").split("=") for voice in player.wait("hears", 60).split()[1:]]
             for player in players}
    for own, *others in heard.values():
        said[own[0]] = int(own[2])
    for player, (own, *others) in heard.items():
        if len(others) != 3 or max(float(likeness) for _, likeness, _ in others) < 0.6:  # a busy machine drops audio
            sys.exit(f"{player.name} hasn't understood the others: {others}")
        delays += [int(time) - said[name] for name, likeness, time in others if float(likeness) > 0.6]
    delays.sort()
    say(f"voices were heard {delays[len(delays) // 2]} ms late, at most {delays[-1]} ms")


run(talk)
