"""Runs several real programs for a test."""
import random
import socket
import subprocess
import sys
import threading
import time

start = time.monotonic()


def say(text):
    print(f"{time.monotonic() - start:7.1f} {text}", flush=True)


claims = []  # held until the test ends, so that tests that run at the same time use other ports


def free_ports():
    """Returns the first of twenty free ports in a row, below 32768: the system uses those above for outgoing
    connections."""
    while True:
        first = random.randrange(20000, 32000, 21)
        claim = socket.socket(socket.AF_INET, socket.SOCK_STREAM)
        try:
            claim.bind(("127.0.0.1", first + 20))
            for port in range(first, first + 20):
                for kind in socket.SOCK_STREAM, socket.SOCK_DGRAM:
                    with socket.socket(socket.AF_INET, kind) as probe:
                        probe.bind(("127.0.0.1", port))
            claims.append(claim)
            return first
        except OSError:
            claim.close()


class Program:
    """A program that can be killed and started again."""

    def __init__(self, name, command, environment):
        self.name, self.command, self.environment = name, command, environment
        self.lines = []
        self.run()

    def run(self):
        self.process = subprocess.Popen(self.command, env=self.environment, stdout=subprocess.PIPE,
                                        stderr=open(f"{self.environment['LOGS']}/{self.name}.log", "a"), text=True,
                                        start_new_session=True)  # not stopped together with others
        threading.Thread(target=self.read, args=[self.process], daemon=True).start()

    def read(self, process):
        for line in process.stdout:
            self.lines.append(line.strip())
            say(f"{self.name}: {line.strip()}")
            self.hear(line.strip())

    def hear(self, line):
        pass

    def wait(self, beginning, seconds, after=0):
        """Returns the first line that starts like this, ignoring the first `after` lines."""
        end = time.monotonic() + seconds
        while True:
            for line in self.lines[after:]:
                if line.startswith(beginning):
                    return line
            if time.monotonic() > end or self.process.poll() is not None:
                self.fail(f"{self.name} never printed \"{beginning}\"")
            time.sleep(0.05)

    def check(self):
        if self.process.poll() is not None:
            self.fail(f"{self.name} exited unexpectedly: {self.process.returncode}")

    def fail(self, why):
        with open(f"{self.environment['LOGS']}/{self.name}.log", errors="replace") as log:
            sys.exit("".join(log.readlines()[-40:]) + why)

    def end(self):
        self.process.kill()
        self.process.wait()
