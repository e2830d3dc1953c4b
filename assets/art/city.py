"""The island of a city in the evening sky, and the clouds around it."""

import random

from shapes import *
from souvenirs import STEEP, diamond


def island():
    """A grid of 16 x 16 cells. Its centre is at 500, 330, and each cell is 55 wide."""
    p = Picture(1000, 860)
    chance = random.Random(7)
    x, y, half, cell = 500, 330, 462, 27.5
    low = y + half * STEEP
    shade = (f"M{x} {low + 16}L{x + half} {y + 16}"
             "C930 420 880 440 850 500S760 560 720 620 640 660 600 730 540 760 500 850z")
    rock = (f"M{x - half} {y + 16}L{x} {low + 16}V850"
            f"C470 770 430 740 400 720S330 620 280 610 200 540 150 500 80 420 {x - half} {y + 16}z")
    p.add(path(shade + rock, "#3B2B52"), path(shade + rock, p.fill("#9A6B62", "#4A3466"), opacity=0.9),
          path(shade, "#1E1838", opacity=0.35))
    for _ in range(26):
        a, b = chance.randint(130, 860), chance.randint(470, 640)
        if abs(a - 500) < 400 - (b - 440) * 1.5:
            p.add(path(f"M{a} {b}l{chance.randint(16, 34)}-8 {chance.randint(10, 20)} 12-18 12z", "#FFFFFF",
                       opacity=0.08))
    p.add(path(f"M{x - half} {y}L{x} {low}L{x + half} {y}v24L{x} {low + 26}L{x - half} {y + 24}z", "#1F7E45"),
          path(f"M{x} {low}L{x + half} {y}v24L{x} {low + 26}z", "#14593A"), path(diamond(x, y, half), "#E9D7AE"),
          path(diamond(x, y, half - 7), "#C9B080"), path(diamond(x, y, half - 12), "#69BC70"))
    fall = p.fill((0, "#E6FDFF", 0.95), (0.6, "#7FD4F0", 0.75), (1, "#7FD4F0", 0))
    p.add(path("M262 465l52 29v250q-26-60-52-44z", fall),
          line("M276 482v170M290 492v210M303 498v150", "#FFFFFF", 3, stroke_opacity=0.45),
          path("M256 458l64 36v8l-64-36z", "#BDF3FF"))
    for column in range(16):
        for row in range(16):
            a, b = x + (column - row) * cell, y + (column + row - 15) * cell * STEEP
            p.add(path(diamond(a, round(b, 1), cell - 0.7), "#78C878" if (column + row) % 2 else "#69BC70"))
    for _ in range(150):
        a, b = chance.randint(60, 940), chance.randint(80, 580)
        if abs(a - x) / half + abs(b - y) / (half * STEEP) < 0.95:
            flower = circle(a, b, 1.8, chance.choice(("#FFFFFF", "#FFE08A", "#FF9FB0")))
            p.add(line(f"M{a} {b}l-2-4M{a} {b}l2-4", "#4FA65C", 1.5) if chance.random() < 0.7 else flower)
    return p


def cloud(seed, width, height):
    chance = random.Random(seed)
    p = Picture(width, height)
    puffs = [(width * (0.14 + 0.72 * i / 6), height * (0.62 - 0.3 * math.sin(math.pi * i / 6) + chance.random() * 0.06),
              height * (0.17 + 0.17 * math.sin(math.pi * i / 6))) for i in range(7)]
    light = p.fill("#FFFFFF", "#C9D6F2")
    return p.add(*(circle(a, b + 5, r, "#8FA3D6") for a, b, r in puffs),
                 box(width * 0.08, height * 0.6, width * 0.84, height * 0.26, height * 0.13, "#A9B9E2"),
                 *(circle(a, b, r, light) for a, b, r in puffs),
                 box(width * 0.08, height * 0.58, width * 0.84, height * 0.24, height * 0.12, "#DCE5F8"))


def marker():
    """A cell of the grid, which the game tints while a souvenir is moved over it."""
    return Picture(110, 62).add(path(diamond(55, 31, 50), "#FFFFFF", opacity=0.75),
                                path(diamond(55, 31, 50), "none", stroke="#FFFFFF", stroke_width=3))


def pictures():
    yield "city/island", island()
    yield "city/cloud0", cloud(3, 420, 180)
    yield "city/cloud1", cloud(8, 300, 120)
    yield "city/cell", marker()
