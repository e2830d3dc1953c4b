#!/usr/bin/env python3
"""Starts the game twice on this machine, as two players with one server: twoplayers.py GAME SERVER"""
import os
import sqlite3
import subprocess
import sys
import tempfile
import time

game, server = sys.argv[1:]
with tempfile.TemporaryDirectory() as folder:
    running = []

    def serve():
        """As ./play does before each game."""
        running.append(subprocess.Popen([server, "--port", "0", "--data", folder], stdout=subprocess.PIPE, text=True))
        return running[-1].stdout.readline().split()[-1]

    try:
        address = serve()
        if serve() != address or running.pop().wait(60) != 0:
            sys.exit("a second game doesn't find the running server")
        crashed = running.pop()
        crashed.kill()
        crashed.wait()
        if serve() != address:
            sys.exit("after a crash, the server has another address")
        environment = dict(os.environ, TAVIREL_SERVER=address, XDG_DATA_HOME=folder, XDG_CONFIG_HOME=folder,
                           QT_QPA_PLATFORM="offscreen", QT_QUICK_BACKEND="software")
        for options in [], ["--as", "sara"]:
            running.append(subprocess.Popen([game, *options], env=environment))
        accounts = sqlite3.connect(os.path.join(folder, "server.sqlite"))
        end = time.monotonic() + 300
        while accounts.execute("SELECT count(DISTINCT player) FROM sessions").fetchone()[0] < 2:
            if time.monotonic() > end or any(program.poll() is not None for program in running):
                sys.exit("two games didn't become two players")
            time.sleep(0.1)
    finally:
        for program in reversed(running):
            program.terminate()
            program.wait()
