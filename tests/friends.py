#!/usr/bin/env python3
"""Two games become friends, chat and send a gift. A third one recovers the second's account by phone number, is
invited to the first one's table, and the friendship ends: friends.py ROBOT SERVER"""
import functools
import os
import re
import sqlite3

from fourplayers import last, run, start_player, start_server, wish

PHONE = "09121112233"


def meet(folder, programs):
    do = functools.partial(wish, folder)

    def code():
        """The code in the last text message that the server sent."""
        with open(f"{programs[0].environment['LOGS']}/server.log") as log:
            return re.findall(rf"To {PHONE}: Tavirel: (\d+)", log.read())[-1]

    start_server(folder, programs, 1)  # a faster table would start before she has invited anybody
    anna, babak = [start_player(folder, programs, name) for name in ("anna", "babak")]
    for player in anna, babak:
        player.wait("ready", 300)
    her, his = [last(player, "number").split()[1] for player in (anna, babak)]

    do(anna, f"ask {his}", (babak, "notice "), (babak, f"asked by {her}."))
    do(babak, "yes")
    do(babak, f"accept {her}", (babak, f"friends {her}*."), (anna, "notice "), (anna, f"friends {his}*."))
    do(anna, "yes")

    do(anna, f"talk {his}")
    do(anna, "write hello", (anna, "talk hello."), (babak, "notice "))
    do(babak, "yes")
    do(babak, f"talk {her}", (babak, "talk hello."))
    do(babak, "write hi", (anna, "talk hello|hi."))

    with sqlite3.connect(f"{folder}/server.sqlite", timeout=20) as database:
        database.execute("INSERT INTO gifts (code, giver, reward, uses, until)"
                         " VALUES ('A-GIFT', ?, '{\"ticket\": 77}', 1, 0)", [her])
    tickets = int(last(babak, "tickets").split()[1])
    do(anna, "pick", (anna, "choice"))
    do(anna, "give A-GIFT", (anna, "question"))
    do(anna, "sure", (babak, "notice "))
    do(babak, "yes", (babak, f"tickets {tickets + 77}"))

    do(babak, f"phone {PHONE}", (babak, "account 1"))
    do(babak, f"code {code()}", (babak, f"phone {PHONE}"))
    cyrus = start_player(folder, programs, "cyrus")
    cyrus.wait("ready", 300)
    do(cyrus, f"phone {PHONE}", (cyrus, "account 2"))
    do(cyrus, "recover", (cyrus, "account 1"))
    do(cyrus, f"code {code()}", (cyrus, f"number {his}"), (cyrus, f"tickets {tickets + 77}"),
       (cyrus, f"friends {her}*."), (cyrus, "ready"), (babak, "question"))

    open(f"{folder}/anna/go", "w").close()
    do(anna, "home", (anna, "room "))
    do(anna, "pick", (anna, "choice"))
    do(anna, "invite", (cyrus, "notice من سر میز چایخانهٔ خزر با "))
    do(cyrus, "yes", (cyrus, last(anna, "room")))
    do(anna, f"delete {his}", (anna, "friends ."))
    do(cyrus, "friends", (cyrus, "friends ."))


run(meet)
