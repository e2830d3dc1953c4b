#!/usr/bin/env python3
"""Two games look for a duel at the same moment and play it to the end; one is killed while both choose their cards:
duel.py ROBOT SERVER"""
from fourplayers import run, see_the_end, sit_down, start_player, start_server


def play(folder, programs):
    start_server(folder, programs)
    players = [start_player(folder, programs, name, "Serai") for name in ("anna", "babak")]
    sit_down(folder, players, at_once=True)
    anna, babak = players
    babak.wait("pairs 8", 120)
    babak.end()
    babak.run()
    at = len(babak.lines)
    babak.wait("there", 60, at)
    babak.wait("pairs 20", 120, at)
    see_the_end(players, programs, ("over",))
    anna.wait("over", 1)
    babak.wait("over", 1)


run(play)
