#!/usr/bin/env python3
"""Three games on this machine chat with each other: talkers.py TALKER SERVER

They chat in public, at their level, and two of them privately. One is paused for a while, another is killed and started
again: each must end up with every message exactly once."""
import os
import signal
import sqlite3
import subprocess
import sys
import tempfile
import threading
import time

talker, server = sys.argv[1:]


class Player:
    def __init__(self, name, environment):
        self.name, self.lists = name, {}
        self.folder = f"{environment['XDG_DATA_HOME']}/{name}"
        os.makedirs(self.folder, exist_ok=True)
        self.environment = dict(environment, XDG_CONFIG_HOME=self.folder)
        self.run()

    def run(self):
        self.lists = {}
        self.process = subprocess.Popen([talker, self.folder], env=self.environment, stdin=subprocess.PIPE,
                                        stdout=subprocess.PIPE, text=True)
        threading.Thread(target=self.read, args=[self.process], daemon=True).start()

    def read(self, process):
        for line in process.stdout:
            name, _, texts = line.strip().partition(":")
            self.lists[name] = texts.strip()

    def says(self, line):
        self.process.stdin.write(line + "\n")
        self.process.stdin.flush()

    def sees(self, name, texts, seconds=60):
        end = time.monotonic() + seconds
        while self.lists.get(name) != texts:
            if time.monotonic() > end or self.process.poll() is not None:
                sys.exit(f"{self.name} sees {self.lists} instead of {texts} in {name}")
            time.sleep(0.05)


with tempfile.TemporaryDirectory() as folder:
    running = [subprocess.Popen([server, "--port", "0", "--data", folder], stdout=subprocess.PIPE, text=True)]
    try:
        address = running[0].stdout.readline().split()[-1]
        environment = dict(os.environ, TAVIREL_SERVER=address, TAVIREL_ROOT=f"{folder}/root.pem",
                           XDG_DATA_HOME=folder, QT_QPA_PLATFORM="offscreen", QT_QUICK_BACKEND="software")
        players = anna, babak, cyrus = [Player(name, environment) for name in ("anna", "babak", "cyrus")]
        for player in players:
            player.sees("everybody", "", 300)
        with sqlite3.connect(f"{folder}/server.sqlite", timeout=20) as accounts:  # only friends can chat privately
            accounts.execute("INSERT INTO friends SELECT one.id, other.id, 0, 1 FROM accounts one, accounts other"
                             " WHERE one.id <> other.id")
        anna.says("everybody سلام")
        for player in players:
            player.sees("everybody", "سلام")
        babak.says("level hello")
        for player in players:
            player.sees("level", "hello")
        babak.says("answer psst")
        anna.sees("private", "psst")
        babak.sees("private", "psst")

        cyrus.process.send_signal(signal.SIGSTOP)
        anna.says("everybody one")
        time.sleep(15)
        babak.says("everybody two")
        cyrus.process.send_signal(signal.SIGCONT)
        for player in players:
            player.sees("everybody", "سلام|one|two")

        anna.process.kill()
        anna.process.wait()
        cyrus.says("everybody three")
        babak.says("answer are you there?")
        cyrus.sees("everybody", "سلام|one|two|three")
        anna.run()
        anna.sees("everybody", "سلام|one|two|three", 300)
        anna.sees("private", "are you there?")
        anna.says("everybody back")
        for player in players:
            player.sees("everybody", "سلام|one|two|three|back")
        if cyrus.lists["private"]:
            sys.exit(f"cyrus has received {cyrus.lists['private']}")
    finally:
        for player in players if "players" in globals() else []:
            player.process.kill()
            player.process.wait()
        running[0].terminate()
        running[0].wait()
