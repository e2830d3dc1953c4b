#!/usr/bin/env python3
"""Kills the game or its server while a player pays: buyer.py ROBOT SERVER [ROUNDS]

Whatever happens between the gateway's page and the delivery, after the next start the player has exactly what he paid
for, once. The fixed cases are followed by ROUNDS (2 by default) that kill the game or the server at a random moment."""
import os
import random
import sqlite3
import sys
import tempfile
import time
import urllib.request

from programs import Program, free_ports, say

robot, server = sys.argv[1:3]
rounds = int(sys.argv[3]) if len(sys.argv) > 3 else 2
PACK, COINS = "coin_small", 5000
PLUS, DAYS = "vip_plus_30", 30


class Buyer:
    def __init__(self, folder, programs):
        self.folder = f"{folder}/anna"
        os.mkdir(self.folder)
        port = free_ports()
        environment = dict(os.environ, LOGS=os.environ.get("LOGS", folder), XDG_CONFIG_HOME=self.folder,
                           TAVIREL_SERVER=f"http://127.0.0.1:{port}", TAVIREL_ROOT=f"{folder}/root.pem",
                           SPEED="5")
        self.server = Program("server", [server, "--port", str(port), "--data", folder], environment)
        programs.append(self.server)
        self.server.wait("The local server listens", 60)
        self.game = Program("anna", [robot, self.folder, "buyer"], environment)
        programs.append(self.game)
        self.database = f"{folder}/server.sqlite"
        self.game.wait("home", 300)
        time.sleep(1)
        self.coins, self.days = self.owned()

    def owned(self):
        lines = [line for line in self.game.lines if line.startswith("owns")]
        return tuple(int(number) for number in lines[-1].split()[1:])

    def tell(self, file, content=""):
        with open(f"{self.folder}/{file}.new", "w") as new:
            new.write(content)
        os.rename(f"{self.folder}/{file}.new", f"{self.folder}/{file}")

    def buy(self, product):
        """Returns the payment page's address."""
        before = len(self.game.lines)
        self.tell("buy", product)
        return self.game.wait("page", 60, before).split()[1]

    def choose(self, page, choice):
        with urllib.request.urlopen(f"{page}?choice={choice}", data=b"") as answer:
            answer.read()

    def come_back(self):
        before = len(self.game.lines)
        self.tell("back")
        self.game.wait("free", 120, before)

    def start_again(self, program):
        program.end()
        before = len(program.lines)
        program.run()
        program.wait("home" if program is self.game else "The local server listens", 300, before)

    def check(self, what, coins=0, days=0):
        """Checks this start and the next one."""
        self.coins, self.days = self.coins + coins, self.days + days
        for start in range(2):
            end = time.monotonic() + 60
            while self.owned() != (self.coins, self.days) or self.open_payments():
                if time.monotonic() > end:
                    sys.exit(f"{what}: the player has {self.owned()} instead of {self.coins, self.days}, and "
                             f"{self.open_payments()} payments are open")
                time.sleep(0.1)
            if start == 0:
                self.start_again(self.game)
                time.sleep(1)  # a delivery might be repeated
        say(f"  {what}: ok")

    def open_payments(self):
        """Payments that are paid or verified, but not reported as delivered."""
        with sqlite3.connect(self.database) as database:
            return database.execute("SELECT count(*) FROM payments WHERE state IN (2, 3)").fetchone()[0]


def play(folder, programs):
    buyer = Buyer(folder, programs)
    page = buyer.buy(PACK)
    buyer.choose(page, "pay")
    buyer.come_back()
    buyer.check("paid", COINS)

    page = buyer.buy(PACK)
    buyer.choose(page, "refuse")
    buyer.come_back()
    buyer.check("refused")

    page = buyer.buy(PACK)
    buyer.come_back()
    buyer.check("the page was closed")
    buyer.choose(page, "pay")
    buyer.start_again(buyer.game)
    buyer.check("paid on a page that was still open", COINS)

    for product, coins, days in (PACK, COINS, 0), (PLUS, 0, DAYS):
        page = buyer.buy(product)
        buyer.choose(page, "pay")
        buyer.start_again(buyer.game)
        buyer.check(f"the game was killed before {product} came", coins, days)

    page = buyer.buy(PACK)
    buyer.choose(page, "pay")
    buyer.server.end()
    buyer.come_back()
    buyer.start_again(buyer.server)
    buyer.start_again(buyer.game)
    buyer.check("the server was killed before it could verify", COINS)

    for _ in range(rounds):
        product, coins, days = random.choice([(PACK, COINS, 0), (PLUS, 0, DAYS)])
        page = buyer.buy(product)
        buyer.choose(page, "pay")
        buyer.tell("back")
        pause = random.uniform(0.1, 0.8)
        time.sleep(pause)  # the server verifies after about 0.2 s
        unlucky = random.choice([buyer.game, buyer.server])
        buyer.start_again(unlucky)
        if unlucky is buyer.server:
            buyer.start_again(buyer.game)
        buyer.check(f"{unlucky.name} was killed {pause:.2f} s after the player came back", coins, days)


with tempfile.TemporaryDirectory() as folder:
    programs = []
    try:
        play(folder, programs)
    finally:
        for program in reversed(programs):
            program.end()
