#!/usr/bin/env python3
"""Four games on this machine play a whole game at one table: fourplayers.py ROBOT SERVER [TROUBLES [waiting]]

All of them must see the same points after each hand, and pay their entry fee once. With TROUBLES, they play games until
a game or the server was killed and restarted, or paused for a while, that many times. With "waiting", it happens while
a player waits for others before his game."""
import os
import random
import signal
import sys
import tempfile
import time

from programs import Program, free_ports, say

robot, server = sys.argv[1:3]
troubles = int(sys.argv[3]) if len(sys.argv) > 3 else 0
meets_in_waiting_room = "waiting" in sys.argv
FAST = 5  # times as fast as people play
absences = {}  # by kind of trouble, the seconds until players were back at the table


class Unlucky(Program):
    troubled = None  # kind of trouble, and the time since when the player could be back

    def run(self):
        self.lines.append("away")
        super().run()

    def hear(self, line):
        if line == "there" and self.troubled:
            kind, since = self.troubled
            absences.setdefault(kind, []).append(time.monotonic() - since)
            self.troubled = None

    def trouble(self):
        self.check()
        kind = random.choice(("killed", "halted"))
        say(f"  {self.name} is {kind}")
        if kind == "killed":
            self.end()
            time.sleep(random.uniform(0, 3))
            self.run()
        else:
            self.process.send_signal(signal.SIGSTOP)
            time.sleep(random.uniform(0, 15))
            self.process.send_signal(signal.SIGCONT)
        return kind

    def is_there(self):
        return next(line for line in reversed(self.lines) if line in ("there", "away")) == "there"


def has_ended(player):
    """Whether the player has seen the result, or is back in the lobby."""
    seated = next((at for at, line in enumerate(player.lines) if line.startswith("seated")), None)
    return seated is not None and any(line.startswith(("over", "ready")) for line in player.lines[seated:])


def start_server(folder, programs, speed=FAST):
    port = free_ports()
    environment = dict(os.environ, LOGS=os.environ.get("LOGS", folder), TAVIREL_SERVER=f"http://127.0.0.1:{port}",
                       TAVIREL_ROOT=f"{folder}/root.pem", SPEED=str(speed))
    command = [server, "--port", str(port), "--data", folder, "--speed", str(speed)]
    programs.append(Unlucky("server", command, environment))
    programs[0].wait("The local server listens", 20)


def start_player(folder, programs, name, *task):
    os.mkdir(f"{folder}/{name}")
    own = dict(programs[0].environment, XDG_CONFIG_HOME=f"{folder}/{name}")  # a device of its own
    programs.append(Unlucky(name, [robot, f"{folder}/{name}", *task], own))
    return programs[-1]


def wish(folder, player, text, *heard):
    """Sends a command to a player, and waits for the lines that others print because of it."""
    before = [len(whose.lines) for whose, _ in heard]
    with open(f"{folder}/{player.name}/wish", "w") as file:
        file.write(text)
    os.rename(file.name, f"{folder}/{player.name}/do")
    for (whose, line), at in zip(heard, before):
        whose.wait(line, 60, at)
    while os.path.exists(f"{folder}/{player.name}/do"):
        time.sleep(0.05)


def last(player, what):
    return next(line for line in reversed(player.lines) if line.startswith(what + " "))


def sit_down(folder, players, at_once=False):
    for player in players:
        player.wait("ready", 300)
    for player in players:
        open(f"{folder}/{player.name}/go", "w").close()
        if player is players[0] and not at_once:  # opens the room
            player.wait("waiting", 60)
    for player in players:
        player.wait("seated", 60)
        os.remove(f"{folder}/{player.name}/go")  # only one game


def play(folder, programs, troubles):
    """Returns how many troubles are left for the next games."""
    start_server(folder, programs, 1 if troubles else FAST)
    players = [start_player(folder, programs, name) for name in ("anna", "babak", "cyrus", "dina")]
    sit_down(folder, players)
    has_trouble = troubles > 0
    while troubles > 0:
        time.sleep(random.uniform(0, 10))
        if any(has_ended(player) for player in players):
            break
        unlucky = random.choice(programs)
        kind = unlucky.trouble()
        troubles -= 1
        struck = players if unlucky is programs[0] else [unlucky]
        for player in struck:
            player.troubled = f"{'server' if unlucky is programs[0] else 'game'} {kind}", time.monotonic()
        time.sleep(1)
        for player in struck:
            if player.is_there():  # too short to be noticed, or already back
                player.troubled = None
    see_the_end(players, programs, ("over",) if has_trouble else ("hand", "over"))
    return troubles


def wait(folder, programs, troubles):
    """A player who waits still gets his game, and pays for it once."""
    start_server(folder, programs, 1)
    player = start_player(folder, programs, "anna")
    player.wait("ready", 300)
    open(f"{folder}/anna/go", "w").close()
    player.wait("waiting", 60)
    time.sleep(random.uniform(0, 3))
    unlucky, since = random.choice(programs), time.monotonic()
    kind = f"{'server' if unlucky is programs[0] else 'game'} {unlucky.trouble()}"
    player.wait("seated", 120)
    absences.setdefault(kind, []).append(time.monotonic() - since)
    time.sleep(5)
    if len(payments(player)) != 1:
        sys.exit(f"{player.name} has paid {payments(player)}")
    return troubles - 1


def payments(player):
    purse = [int(line.split()[1]) for line in player.lines if line.startswith("purse")]
    return [before - after for before, after in zip(purse, purse[1:]) if after < before]


def see_the_end(players, programs, compared):
    """Checks that all sat at one table, paid once and saw the same results."""
    end = time.monotonic() + 1200
    while not all(has_ended(player) for player in players):
        if time.monotonic() > end:
            sys.exit("the game never ended")
        for program in programs:
            program.check()
        time.sleep(0.1)
    rooms = {line for player in players for line in player.lines if line.startswith("seated")}
    if len(rooms) != 1:
        sys.exit(f"they sat at several tables: {rooms}")
    for player in players:
        if len(payments(player)) != 1:
            sys.exit(f"{player.name} has paid {payments(player)}")
    seen = [[line for line in player.lines if line.startswith(compared)] for player in players]
    seen = [lines for lines in seen if lines]  # players who were away at the end haven't seen it
    if not seen or any(lines != seen[0] for lines in seen):
        sys.exit(f"they saw different points: {seen}")


def run(game, *values):
    with tempfile.TemporaryDirectory() as folder:
        programs = []
        try:
            return game(folder, programs, *values)
        finally:
            for program in reversed(programs):
                program.end()


def main():
    left = troubles
    while True:
        left = run(wait if meets_in_waiting_room else play, left)
        for kind, times in absences.items():
            times.sort()
            say(f"{kind} {len(times)} times: back after {times[len(times) // 2]:.1f} s, at most {times[-1]:.1f} s")
        if left <= 0:
            break


if __name__ == "__main__":
    main()
