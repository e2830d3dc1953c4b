"""Things to buy, win and give: coins, presents, chests, the piggy bank, the wheel of fortune; and the clans' stones,
flags and trophies."""

import icons
from shapes import *

GOLD, GOLD_DARK, GOLD_DEEP = "#FFE08A", "#EF9F25", "#9A5408"


def token(p, name, x, y, scale, turn=0):
    """A coin, ticket or the like from icons.py, centred at x, y."""
    return group(group(*icons.OWNED[name](p), at=(-50, -50)), at=(x, y), scale=scale, turn=turn)


def lying(p, x, y, r):
    """A coin on a heap, seen from the front and a little from above."""
    return (oval(x, y + r * 0.28, r, r * 0.42, GOLD_DEEP) + oval(x, y + r * 0.16, r, r * 0.42, GOLD_DARK) +
            oval(x, y, r, r * 0.42, p.fill("#FFF0B8", "#F7BC45")) +
            oval(x, y, r * 0.66, r * 0.26, "none", stroke="#D98E1C", stroke_width=r * 0.08))


def stack(p, x, y, count, r=30):
    return "".join(lying(p, x + (i % 3 - 1) * 1.5, y - i * r * 0.3, r) for i in range(count))


def heap(p, x, y, width, rows, r=20):
    """Coins piled up to a hill."""
    drawn = []
    for row in range(rows):
        count = max(1, round((width - row * width / rows) / (r * 1.35)))
        left = x - (count - 1) * r * 0.675
        drawn += [lying(p, left + i * r * 1.35, y - row * r * 0.55 - (i % 2) * 3, r) for i in range(count)]
    return "".join(drawn)


def ground(x=100, y=178, rx=84, ry=14):
    return oval(x, y, rx, ry, NIGHT, opacity=0.28)


def coins1(p):
    return ground(), stack(p, 66, 158, 2), stack(p, 134, 160, 1), token(p, "coin", 104, 104, 0.98, -10)


def coins2(p):
    return (ground(), stack(p, 58, 160, 4), stack(p, 144, 162, 3), stack(p, 100, 168, 6),
            token(p, "coin", 138, 72, 0.74, 14), token(p, "coin", 60, 60, 0.5, -16))


def coins3(p):
    """An overfull purse."""
    purse = "M62 72C18 104 14 178 62 182h76c48-4 44-78 0-110z"
    return (ground(), heap(p, 100, 62, 76, 3, 18), token(p, "coin", 76, 38, 0.46, -18),
            token(p, "coin", 124, 42, 0.42, 16),
            path(purse, "#6E1527", transform="translate(0 4)"), path(purse, p.fill("#E4536A", "#9C2038")),
            path("M50 66c30-14 70-14 100 0l-12 18c-24-8-52-8-76 0z", p.fill("#F2788B", "#B92E48")),
            path("M34 120c4-18 14-30 24-36-8 16-12 34-10 60-8 2-16-10-14-24z", "#FFFFFF", opacity=0.22),
            line("M58 84c28 9 56 9 84 0", SAFFRON, 8), circle(100, 90, 8, GOLD), circle(100, 90, 4, POMEGRANATE),
            path(polygon(100, 136, 27, 8, 19), GOLD_DEEP, transform="translate(0 2)"),
            path(polygon(100, 136, 27, 8, 19), p.fill(GOLD, GOLD_DARK)),
            path(polygon(100, 136, 13, 5, 6), "#9C2038"), stack(p, 32, 172, 1, 20), stack(p, 168, 172, 2, 18))


def open_chest(p, inside, light="#C9743A", dark="#7A3A1D"):
    """An open chest; `inside` is drawn between its lid and its front."""
    lid = "M26 98V66c0-52 148-52 148 0v32z"
    return (ground(), path(lid, darker(dark, 0.35)), path("M36 98V70c0-40 128-40 128 0v28z", "#3B1810"),
            path("M26 66c0-52 148-52 148 0l-10 4c0-40-128-40-128 0z", p.fill(lighter(light), dark)),
            path("M46 41c6-6 12-9 18-11v20l-16 8zM154 41c-6-6-12-9-18-11v20l16 8z", GOLD_DARK), inside,
            box(18, 102, 164, 76, 12, darker(dark, 0.35)), box(18, 98, 164, 74, 12, p.fill(light, dark)),
            line("M30 123h140M30 147h140", darker(dark, 0.1), 3, stroke_opacity=0.55),
            box(18, 98, 164, 13, 6, p.fill(GOLD, GOLD_DARK)), box(40, 98, 16, 74, 0, p.fill(GOLD, GOLD_DARK)),
            box(144, 98, 16, 74, 0, p.fill(GOLD, GOLD_DARK)), box(78, 92, 44, 48, 10, GOLD_DEEP),
            box(78, 89, 44, 47, 10, p.fill("#FFF0B8", GOLD_DARK)),
            circle(100, 108, 7, "#5E2C1B"), path("M97 110h6l3 15h-12z", "#5E2C1B"))


def coins4(p):
    return open_chest(p, heap(p, 100, 98, 130, 5, 21) + token(p, "coin", 70, 50, 0.5, -14) +
                      token(p, "coin", 126, 46, 0.56, 12))


def coins5(p):
    treasure = (heap(p, 100, 96, 136, 5, 21) + token(p, "crown", 100, 43, 0.8, -6) +
                token(p, "gem", 50, 66, 0.42, -14) +
                token(p, "gem", 152, 68, 0.4, 16))
    return (*open_chest(p, treasure, "#8A5BD0", "#43207A"), stack(p, 24, 176, 3, 19), stack(p, 178, 178, 2, 19),
            stack(p, 54, 184, 1, 17),
            token(p, "coin", 150, 168, 0.36, 10))


def tickets1(p):
    return ground(), token(p, "ticket", 96, 120, 1.1, -14), token(p, "ticket", 106, 92, 1.25, 8)


def tickets2(p):
    fan = "".join(group(token(p, "ticket", 0, -74, 1.04, -80), at=(100, 172),
                        turn=turn) for turn in (-40, -20, 0, 20, 40))
    return ground(), fan, box(70, 140, 60, 32, 12, darker(POMEGRANATE, 0.3)), box(70, 136, 60, 31, 12,
                                                                                  p.fill("#F2687E", "#B3243C")), token(p, "lucky", 100, 152, 0.3)


def tickets3(p):
    full = "".join(token(p, "ticket", 54 + i * 19, 74 - (i % 2) * 12, 0.95, -96 + i * 9) for i in range(6))
    return open_chest(p, full, "#35C2B2", "#0F6A63")


def present(p, light, dark, ribbon=(GOLD, GOLD_DARK)):
    shade, band = darker(dark, 0.3), p.fill(*ribbon)
    bow = "M100 62C70 62 40 50 46 28c6-20 46-4 54 34z"
    return (ground(), box(34, 88, 132, 90, 12, shade), box(34, 84, 132, 88, 12, p.fill(light, dark)),
            box(34, 84, 132, 18, 0, shade, opacity=0.35),
            box(86, 84, 28, 88, 0, band), path("M44 96h10v66H44z", "#FFFFFF", opacity=0.22),
            box(24, 62, 152, 34, 10, shade), box(24, 58, 152, 33, 10,
                                                 p.fill(lighter(light, 0.15), mix(light, dark, 0.5))),
            box(84, 58, 32, 33, 0, band), path(bow, darker(ribbon[1], 0.25), transform="translate(0 3)"),
            mirrored(path(bow, band), path("M92 54C74 52 58 44 60 34c6-6 26 2 32 20z", darker(ribbon[1], 0.3)),
                     width=200),
            path("M86 52h28v16H86z", darker(ribbon[1], 0.2)), box(87, 44, 26, 24, 9, band))


def pig(p):
    """Painted clay, with a rug on its back."""
    skin, dark, deep = p.fill("#FFC2CC", "#EE7F95"), "#D95F79", "#A83C56"
    ear = "M50 66C36 40 44 22 56 26c12 4 22 18 26 30z"
    return (ground(104, 180, 78, 13), line("M176 108c16-2 18-22 6-22-10 0-8 14 4 14", dark, 6),
            *(box(x, 142, 26, 38, 11, tone) for x, tone in ((52, deep), (146, deep), (68, dark), (128, dark))),
            *(box(x, 172, 26, 9, 4, deep) for x in (68, 128)),
            oval(108, 112, 74, 56, deep), oval(108, 108, 74, 55, skin), oval(120, 74, 34, 10, "#FFFFFF", opacity=0.35),
            path("M96 57c18-6 44-4 58 6 10 24 8 58-2 82-16 8-40 8-54 2 6-30 6-60-2-90z", GOLD_DEEP,
                 transform="translate(0 4)"),
            path("M96 57c18-6 44-4 58 6 10 24 8 58-2 82-16 8-40 8-54 2 6-30 6-60-2-90z", p.fill("#2BB8A6", "#0F7268")),
            path("M101 68c16-5 36-4 48 4M106 138c14 4 30 4 44-1", "none", stroke=SAFFRON, stroke_width=5),
            path(polygon(127, 104, 24, 8, 16), GOLD_DARK), path(polygon(127, 104, 15, 8, 10), POMEGRANATE),
            circle(127, 104, 5, GOLD),
            box(112, 49, 34, 8, 4, "#5B1C2E"), token(p, "coin", 129, 30, 0.44, 8), box(108, 52, 42, 8, 4, "#0F7268"),
            path(ear, deep, transform="translate(-8 2)"), path(ear, dark, transform="translate(-8 0)"),
            path("M48 58C40 42 44 34 50 36c8 4 12 10 16 18z", "#FFC2CC"),
            oval(56, 98, 40, 38, deep), oval(56, 95, 40, 38, skin), oval(40, 110, 21, 17, deep),
            oval(40, 107, 21, 16, "#FFB0BE"),
            oval(33, 107, 4, 6, deep), oval(47, 107, 4, 6, deep), circle(42, 80, 6, INK), circle(44, 78, 2, "#FFFFFF"),
            circle(72, 82, 6, INK),
            circle(74, 80, 2, "#FFFFFF"), oval(82, 100, 8, 5, "#F0506E", opacity=0.4),
            line("M52 126c8 5 16 2 19-5", deep, 4))


def hammer(p):
    return (group(box(-9, -20, 18, 120, 8, "#5E2C1B"), box(-9, -20, 13, 120, 7, p.fill("#D68145", "#9A4E26")),
                  box(-48, -66, 96, 52, 14, GOLD_DEEP), box(-48, -70, 96, 50, 14, p.fill("#FFF0B8", GOLD_DARK)),
                  box(-30, -70, 10, 50, 0, POMEGRANATE), box(20, -70, 10, 50, 0, POMEGRANATE), at=(92, 92), turn=38),)


def gift_card(p):
    """A gift card with a code."""
    star = path(polygon(0, 0, 62, 8, 47, 22.5), "none", stroke="#FFE08A", stroke_width=2.4)
    return (box(4, 12, 312, 186, 26, "#04191B", opacity=0.35),
            box(4, 4, 312, 188, 26, p.fill("#1F9484", "#0A3F42", x=1)),
            *(group(star, at=(x, y), opacity=0.2) for x, y in ((60, 40), (182, 40), (304, 40), (121, 130), (243, 130))),
            box(4, 4, 312, 188, 26, "none", stroke=GOLD, stroke_width=4),
            box(222, 4, 26, 188, 0, p.fill("#F2687E", "#B3243C")),
            mirrored(path("M235 98c-28-2-52-14-46-32 6-16 40-4 46 32z", p.fill("#FF8E9E", "#C9374C")), width=470),
            circle(235, 98, 10, GOLD),
            token(p, "coin", 62, 66, 0.78), token(p, "ticket", 136, 70, 0.72),
            *(box(30 + i * 46, 140, 36, 22, 7, "#FFFFFF", opacity=0.5) for i in range(4)))


def medallion(p):
    """The token of tournaments: a cup on enamel, as large as a coin."""
    beads = (circle(100 + 81 * math.cos(turn), 98 + 81 * math.sin(turn), 4, "#FFF0B8")
             for turn in (at * math.pi / 14 for at in range(28)))
    return (group(icons.disc(p, "#2FC2AE", "#0E6A66", "#D9861A"), scale=2), *beads,
            path(polygon(100, 98, 70, 16, 46), "#FFFFFF", opacity=0.14), token(p, "cup", 100, 98, 1))


TREASURES = {"coins1": coins1, "coins2": coins2, "coins3": coins3, "coins4": coins4, "coins5": coins5,
             "tickets1": tickets1,
             "tickets2": tickets2, "tickets3": tickets3, "pig": pig, "hammer": hammer, "medallion": medallion,
             "gift_red": lambda p: present(p, "#F2687E", "#B3243C"),
             "gift_green": lambda p: present(p, "#4FDCC8", "#128073", ("#FFF6DC", "#E4C27A")),
             "gift_violet": lambda p: present(p, "#A97BEB", "#5B2C8C"),
             "gift_gold": lambda p: present(p, "#FFE08A", "#E08E14", ("#F2687E", "#B3243C"))}


def wheel(tones, seam):
    """Eight fields, the first one at the top; prizes are placed on them."""
    p = Picture(600, 600)
    p.add(circle(300, 300, 290, "#04191B"))
    for i in range(8):
        a, b = (math.radians(45 * (i + d) - 90) for d in (-0.5, 0.5))
        tone = tones[i % len(tones)]
        field = (f"M300 300L{300 + 286 * math.cos(a):.1f} {300 + 286 * math.sin(a):.1f}"
                 f"A286 286 0 0 1 {300 + 286 * math.cos(b):.1f} {300 + 286 * math.sin(b):.1f}z")
        p.add(path(field, tone))
    p.add(circle(300, 300, 286, p.fill((0, "#FFFFFF", 0.3), (0.55, "#FFFFFF", 0.08), (0.8, "#000000", 0),
                                       (1, "#000000", 0.34), round_=True)))
    for i in range(8):
        a = math.radians(45 * i - 67.5)
        p.add(line(f"M300 300L{300 + 286 * math.cos(a):.1f} {300 + 286 * math.sin(a):.1f}", seam, 5))
    return p


def wheel_frame(light, dark, lamp):
    """The fixed ring of lamps around the wheel."""
    p = Picture(700, 700)
    p.add(circle(350, 356, 318, "none", stroke="#04191B", stroke_width=60, stroke_opacity=0.35),
          circle(350, 350, 312, "none", stroke=darker(dark, 0.45), stroke_width=58),
          circle(350, 350, 312, "none", stroke=p.fill(light, dark), stroke_width=48),
          circle(350, 350, 332, "none", stroke="#FFFFFF", stroke_width=4, stroke_opacity=0.5),
          circle(350, 350, 290, "none", stroke=darker(dark, 0.3), stroke_width=6))
    for i in range(24):
        a = math.radians(15 * i)
        x, y = 350 + 312 * math.cos(a), 350 + 312 * math.sin(a)
        p.add(circle(x, y, 13, darker(dark, 0.4)), circle(x, y, 10, lamp if i % 2 else "#FFFFFF"),
              circle(x - 3, y - 3, 3, "#FFFFFF"))
    return p


def wheel_pointer():
    p = Picture(120, 140)
    drop = "M60 134C40 96 10 80 10 50a50 50 0 0 1 100 0c0 30-30 46-50 84z"
    return p.add(path(drop, "#4A0E1B", transform="translate(0 4)"),
                 path(drop, p.fill("#FF7E92", "#A81F3C"), stroke=GOLD, stroke_width=6),
                 circle(60, 50, 23, GOLD_DEEP), circle(60, 48, 22, p.fill("#FFF0B8", GOLD_DARK)),
                 path(polygon(60, 48, 13, 5, 6), "#FFFFFF"))


STONES = {  # clans can activate them for a day; each has its own cut
    "duels": ("#FF9A6B", "#C0392B", 6, "M50 50C42 38 29 38 29 50s13 12 21 0 21-12 21 0-13 12-21 0z"),
    "donations": ("#7FE08E", "#1A8A4A", 8, "M50 34v32M34 50h32"),
    "score": ("#FFE08A", "#E08E14", 5, "M36 58l14-16 14 16M36 72l14-16 14 16"),
    "shelter": ("#7FB6FF", "#2A56B8", 7, "M50 32l16 7v12c0 9-7 14-16 18-9-4-16-9-16-18V39z"),
    "special": ("#D2A0FF", "#6A31B0", 10, "M50 32v36M32 50h36M38 38l24 24M62 38 38 62"),
}


def stone(p, light, dark, corners, mark):
    outer, inner = polygon(50, 50, 45, corners), polygon(50, 50, 30, corners)
    rays = "".join(f"M50 50L{50 + 45 * math.cos(a):.1f} {50 + 45 * math.sin(a):.1f}" for a in
                   (math.radians(360 * i / corners - 90) for i in range(corners)))
    return (path(outer, darker(dark, 0.5), transform="translate(0 5)", stroke=darker(dark, 0.5), stroke_width=5,
                 stroke_linejoin="round"),
            path(outer, p.fill(light, dark), stroke=dark, stroke_width=5, stroke_linejoin="round"),
            path(rays, stroke="#FFFFFF", stroke_width=2, stroke_opacity=0.4),
            path(inner, p.fill(lighter(light, 0.3), mix(light, dark, 0.6))),
            line(mark, "#FFFFFF", 6))


BIRD = "M18 60c10 2 16-2 20-10 4-16 16-24 28-20l16-8-6 16c4 22-10 38-30 38l-6 12-2-12C28 74 20 68 18 60z"
SUN = polygon(50, 50, 42, 16, 28)
MOON = "M62 14a38 38 0 1 0 0 72 32 32 0 1 1 0-72z"
TREE = "M50 6c18 24 22 50 14 70H54v14h-8V76H36C28 56 32 30 50 6z"
BOLT = "M58 6 22 56h22l-8 38 42-54H54z"
FLAGS = (("#F2687E", "#A81F3C", BIRD), ("#4FDCC8", "#0F6A63", TREE), ("#FFD66B", "#D9831A", SUN),
         ("#7FA4FF", "#2A3FA8", MOON),
         ("#B98AF0", "#5B2C8C", icons.CROWN), ("#5BD98A", "#14703C", CLUB), ("#FF9A6B", "#B5401F", BOLT),
         ("#5C7F8A", "#16323C", SPADE))


CLOTH = "M12 14h136v112c0 10-4 16-12 22l-56 36-56-36c-8-6-12-12-12-22z"


def flag(p, light, dark, mark, index):
    cloth = CLOTH
    half = "M80 14h68v112c0 10-4 16-12 22l-56 36z" if index % 2 else "M12 74l136-40v50L12 124z"
    return (path(cloth, "#04191B", opacity=0.4, transform="translate(0 6)"),
            path(cloth, p.fill(light, dark), stroke=GOLD, stroke_width=7, stroke_linejoin="round"),
            path(half, "#000000", opacity=0.16), box(2, 4, 156, 18, 9, GOLD_DEEP),
            box(2, 2, 156, 16, 8, p.fill("#FFF0B8", GOLD_DARK)),
            group(path(mark, darker(dark, 0.4), transform="translate(0 4)"), path(mark, "#FFF6DC"), at=(27, 38),
                  scale=1.06))


HEMS = (("#E8B27A", "#8A4B1E", 0), ("#F4F8F8", "#7E949E", 1), ("#FFF0B8", "#E0901A", 3), ("#8FF0E2", "#12746A", 3),
        ("#E3C4FF", "#6A33A8", 5))


def hem(p, light, dark, gems):
    """The edge of a strong clan's flag: the higher its level, the more gems."""
    at = ((80, 184), (12, 120), (148, 120), (12, 60), (148, 60))[:gems]
    return (path(CLOTH, stroke=darker(dark, 0.45), stroke_width=17, stroke_linejoin="round"),
            path(CLOTH, stroke=p.fill(light, dark), stroke_width=11, stroke_linejoin="round"),
            box(0, 3, 160, 20, 10, darker(dark, 0.4)), box(0, 0, 160, 19, 9, p.fill(light, dark)),
            *(path(polygon(x, y, 11, 6, 10), POMEGRANATE, stroke=darker(dark, 0.45), stroke_width=3) for x, y in at))


def booster(p):
    return (path(polygon(50, 54, 46, 8, 39), "#6B2406"), path(polygon(50, 49, 46, 8, 39), p.fill("#FFB35C", "#D9481F")),
            path(BOLT, "#7A1F08", transform="translate(0 3)"), path(BOLT, p.fill("#FFFBE0", "#FFD65C")))


HONOURS = (("#F3B98A", "#B4632D"), ("#F4F8F8", "#93A9AC"), ("#FFE08A", "#EF9F25"))


def honour(p, light, dark, level, clan):
    """A trophy in bronze, silver or gold, with a star for players and a crown for clans."""
    deep = darker(dark, 0.4)
    bowl = "M52 26h96v42c0 42-20 66-48 72-28-6-48-30-48-72z"
    mark = (path(CROWN, deep, transform="translate(68 44) scale(.64)") if clan else
            path(polygon(100, 74, 28, 5, 12), deep, stroke=deep, stroke_width=5, stroke_linejoin="round"))
    gems = [circle(100 + x, 169, 6, POMEGRANATE) for x in ((0,), (-12, 12), (-22, 0, 22))[level]]
    return (ground(rx=62), line("M54 44H26c-4 38 14 56 40 58M146 44h28c4 38-14 56-40 58", deep, 15),
            line("M54 42H26c-4 38 14 56 40 58M146 42h28c4 38-14 56-40 58", dark, 10),
            path("M88 132h24v26H88z", dark), path(bowl, deep, transform="translate(0 5)"),
            path(bowl, p.fill(light, dark)), box(46, 18, 108, 16, 8, p.fill(light, dark), stroke=dark, stroke_width=2),
            path("M64 40h14v34c0 20 4 34 12 46-18-9-26-26-26-50z", "#FFFFFF", opacity=0.5), mark,
            box(56, 152, 88, 32, 9, p.fill("#8B4A2B", "#5E2C1B")), *gems)


def pictures():
    for name, draw in TREASURES.items():
        picture = Picture(200, 200)
        yield "treasures/" + name, picture.add(*draw(picture))
    card = Picture(320, 204)
    yield "treasures/card", card.add(*gift_card(card))
    yield "wheel/silver", wheel(("#D43F57", "#F0A93A", "#22A594", "#7448BC"), "#FFF6DC")
    yield "wheel/golden", wheel(("#5A2391", "#F2B13C"), "#FFF0B8")
    yield "wheel/silver_frame", wheel_frame("#F4F8F8", "#8FA3AB", "#8FF0E2")
    yield "wheel/golden_frame", wheel_frame("#FFE9A8", "#E0901A", "#FF8E9E")
    yield "wheel/pointer", wheel_pointer()
    for name, cut in STONES.items():
        picture = Picture(100, 100)
        yield "stones/" + name, picture.add(*stone(picture, *cut))
    for index, looks in enumerate(FLAGS):
        picture = Picture(160, 196)
        yield f"flags/{index}", picture.add(*flag(picture, *looks, index))
    for index, looks in enumerate(HEMS, 1):
        picture = Picture(160, 196)
        yield f"flags/border{index}", picture.add(*hem(picture, *looks))
    for index in range(6):
        picture = Picture(200, 200)
        yield f"cups/{index + 1}", picture.add(*honour(picture, *HONOURS[index % 3], index % 3, index > 2))
    picture = Picture(100, 100)
    yield "tokens/booster", picture.add(*booster(picture))
