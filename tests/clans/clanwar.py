#!/usr/bin/env python3
"""Four games found two clans and admit each other, fight two wars, and share out the season's prize: clanwar.py ROBOT
SERVER"""
import functools
import sqlite3
import sys

sys.path.append(f"{sys.path[0]}/..")
from fourplayers import last, run, start_player, start_server, wish

PAUSE, SEASON = 4320 * 60, 5760 * 60  # as in assets/config/features/clans.json


def fight(folder, programs):
    do = functools.partial(wish, folder)

    def change(*orders):
        with sqlite3.connect(f"{folder}/server.sqlite", timeout=20) as database:
            for order in orders:
                database.execute(order)

    start_server(folder, programs)
    players = [start_player(folder, programs, name, "HokmDuel") for name in ("anna", "babak", "cyrus", "dina")]
    for player in players:
        player.wait("number ", 300)
        do(player, "grow 30", (player, "tickets "))
        do(player, "clans")
    anna, babak, cyrus, dina = players
    number = {player: last(player, "number").split()[1] for player in players}

    for founder, member, name in (anna, babak, "Nightingales"), (cyrus, dina, "Thunder"):
        do(founder, "founding")
        do(founder, f"found {name}", (founder, "question"))
        do(founder, "sure", (founder, f"clan {name}: {number[founder]}!."))
        do(member, "clans")
        do(member, f"join {name}", (member, "question"))
        do(member, "sure", (founder, "notice "))
        do(founder, "yes")
        founder.wait("letter member_accept", 60)
        do(founder, "open member_accept", (founder, f"clan {name}: {number[founder]}! {number[member]}."))
        do(founder, "clans")
        do(founder, f"fighter {number[member]}", (founder, "question"))
        fighters = f"clan {name}: {number[founder]}! {number[member]}+."
        do(founder, "sure", (founder, fighters), (member, fighters))

    change("UPDATE clans SET level = 7", f"UPDATE clan_seasons SET since = since - {PAUSE}")
    for player in players:
        do(player, "clans", (player, "season active"))
        player.wait("clan level 7", 60)  # may have come earlier, with a notice about the clan
        do(player, "home")
    for player in players:  # all at once
        open(f"{folder}/{player.name}/go", "w").close()
    result = {player: player.wait("war ", 1800).split() for player in players}  # "war 3:1 cups 30 place 1"
    won = {player: result[player][1].startswith("3:") for player in players}
    if sum(won.values()) != 2 or any(int(result[player][3]) != 30 * won[player] for player in players):
        sys.exit(f"the wars were counted wrongly: {result}")

    for founder, member in (anna, babak), (cyrus, dina):
        do(founder, "clans")
        do(founder, f"report {number[member]}", (founder, f"report {won[member]:d} {1 - won[member]} {30 * won[member]}"))
        do(member, "home")  # at the table, his share would wait in the inbox
    change(f"UPDATE clan_seasons SET since = since - {SEASON}")
    founder, member = (anna, babak) if won[anna] or won[babak] else (cyrus, dina)
    purse = [int(last(member, what).split()[1]) for what in ("tickets", "purse")]
    do(founder, "clans", (founder, "treasure"))
    do(founder, "treasure")
    do(founder, "share", (founder, "question"))
    do(founder, "sure", (member, "notice "))
    do(member, "yes", (member, "tickets"), (member, "purse"))
    gained = [int(last(member, what).split()[1]) - before for what, before in zip(("tickets", "purse"), purse)]
    if gained not in ([250, 50000], [150, 30000]):  # half of the first or second clan's prize
        sys.exit(f"{member.name} has gained {gained}")

    do(member, "leave", (member, "question"))
    do(member, "sure")
    do(member, "sure", (member, "clan : ."))


run(fight)
