"""Souvenirs: gardens and houses. For their size and position, see souvenirs.py."""

from maps import LAMP, arch, dome
from shapes import *
from souvenirs import BRASS, BRASS_DARK, LEAF, LEAF_DARK, block, diamond, leaves, on_wall, shadow

CLAY, CLAY_SHADE, CLAY_TOP, WOOD = "#F0C48E", "#BF8A56", "#FFE0B4", "#6A4128"


def bed(*content):
    """A flower bed with a border of stones."""
    return (path(diamond(100, 162, 84), NIGHT, opacity=0.25), path(diamond(100, 158, 80), "#B9A67C"),
            path(diamond(100, 153, 80), "#F4EAD2"), path(diamond(100, 153, 70), "#6A4526"),
            path(diamond(100, 151, 68), "#8A5A38"), *content)


def tulips(p):
    def tulip(x, y, light, dark):
        cup = f"M{x - 11} {y - 12}l6 6 5-10 5 10 6-6c3 16-2 26-11 26s-14-10-11-26z"
        return (line(f"M{x} {y + 10}V{y + 50}", LEAF_DARK, 4) +
                path(f"M{x} {y + 48}c-16-8-16-24-14-32 10 6 14 18 14 32zM{x} {y + 48}c14-6 16-18 14-28-10 6-14 16-14 28z", LEAF) +
                path(cup, darker(dark, 0.3), transform="translate(0 3)") + path(cup, p.fill(light, dark)))
    red, gold, white = ("#FF8E9E", "#C9374C"), ("#FFE9A8", "#F07A1B"), ("#FFFFFF", "#E8B6DA")
    return bed(*(tulip(x, y, *tone) for x, y, tone in (
        (100, 72, red), (72, 84, gold), (128, 84, white), (44, 96, red), (156, 96, gold), (100, 94, white), (72, 110, red),
        (128, 110, red), (100, 124, gold))))


def palm(p):
    fronds = ((-50, 58, -6), (50, 58, -6), (-80, 26, -36), (80, 26, -36), (-70, -14, -54), (70, -14, -54), (-30, -40, -66), (30, -40, -66))
    crown = "".join(path(f"M100 62Q{100 + x * 0.5:.0f} {62 + lift} {100 + x} {62 + y}Q{100 + x * 0.62:.0f} {62 + lift * 0.1 + 6:.0f} 100 76z", tone)
                    for (x, y, lift), tone in zip(fronds, ("#1F7E45", "#1A6C3A", "#2E9B57", "#238048", "#3FAE69", "#2E9B57", "#5CCB77", "#4FBF7B")))
    return (shadow(56, 22), path("M90 166c8-34 8-70 4-102h14c-2 34 0 68 10 102-8 6-20 6-28 0z", "#6A4128", transform="translate(0 3)"),
            path("M90 164c8-34 8-70 4-102h14c-2 34 0 68 10 102-8 6-20 6-28 0z", p.fill("#C98A54", "#8A5A34", x=1, y=0)),
            *(line(f"M{94 - i * 0.6:.0f} {78 + i * 14}q8 6 {15 + i * 1.6:.0f} 0", "#5E3A20", 3, stroke_opacity=0.6) for i in range(6)),
            crown, *(circle(x, y + 2, 7, "#7A3A14") + circle(x, y, 7, p.fill("#F0A04A", "#B5561C")) for x, y in (
                (84, 80), (95, 88), (108, 86), (118, 78), (101, 76))),
            oval(74, 168, 12, 6, LEAF), oval(128, 170, 10, 5, LEAF_DARK))


def willow(p):
    strands = "".join(line(f"M{x} {top}C{x - 6} {top + 30} {x + 6} {low - 30} {x} {low}", tone, 7)
                      for x, top, low, tone in ((24, 84, 146, "#2E9B57"), (38, 66, 158, "#4FBF7B"), (54, 60, 150, "#2E9B57"),
                                                (148, 60, 152, "#238048"), (162, 66, 158, "#3FAE69"), (176, 84, 144, "#238048"),
                                                (72, 64, 128, "#5CCB77"), (130, 64, 132, "#3FAE69"), (100, 66, 116, "#5CCB77")))
    return (path(diamond(100, 164, 88), "#12617C"), path(diamond(100, 161, 86), p.fill("#8FE4F5", "#1E8FB8")),
            line("M40 164h26M128 180h24M92 186h16", "#FFFFFF", 3, stroke_opacity=0.5), oval(100, 160, 34, 14, LEAF_DARK),
            oval(100, 157, 34, 14, LEAF), path("M88 158c8-30 4-60-2-84h26c-6 26-6 56 4 84z", "#6A4128"),
            path("M92 156c6-28 4-56 0-80h12c-4 26-4 54 2 80z", "#9A6A42"),
            leaves(p, ((50, 64, 30), (150, 64, 30), (76, 42, 32), (124, 42, 32), (100, 34, 32), (100, 62, 34)), "#6FD58A", "#238048"),
            strands)


def sunflowers(p):
    def flower(x, y, r):
        petals = "".join(group(oval(0, -r * 1.05, r * 0.34, r * 0.62, "#FFD23F" if i % 2 else "#F4A81C"), at=(x, y), turn=i * 30) for i in range(12))
        return (line(f"M{x} {y}Q{x + 4} {y + 40} {x * 0.6 + 40:.0f} 160", LEAF_DARK, 6) + petals +
                circle(x, y + 1, r * 0.8, "#5E2C12") + circle(x, y, r * 0.74, p.fill("#9A5A28", "#5E2C12")) +
                "".join(circle(x + r * 0.4 * math.cos(a), y + r * 0.4 * math.sin(a), 2, "#FFC15C", opacity=0.8) for a in range(6)))
    return (shadow(60, 22), oval(100, 164, 50, 15, LEAF_DARK), flower(58, 78, 22), flower(144, 84, 20),
            path("M66 130c-20-10-34-4-40 4 14 10 30 8 40-4zM136 128c16-14 32-12 40-4-12 12-28 14-40 4z", LEAF), flower(100, 46, 28),
            path("M100 138c-18-14-36-8-44 2 16 10 34 10 44-2zM102 130c14-14 34-10 42 0-14 12-32 12-42 0z", "#4FBF7B"),
            *(oval(x, 160, 12, 8, LEAF) for x in (68, 92, 116, 136)))


def saffron(p):
    def crocus(x, y):
        petal = "M0 6C-12 0-14-16-8-24-2-18 0-8 0 6z"
        return group(line("M0 4v18", "#3FAE69", 3), line("M-3 20c-6-6-8-14-8-20M3 20c6-6 8-14 8-20", LEAF, 2.6),
                     path(petal, "#7B4FC0"), path(petal, "#5B2C8C", transform="scale(-1 1)"), path("M0 8C-8-2-8-16 0-26 8-16 8-2 0 8z", p.fill("#C9A4F5", "#8A5BD0")),
                     line("M0-8v-14M-1-8l-6-12M1-8l6-12", "#F2502E", 2.6), at=(x, y))
    rows = [(100 + (i - j) * 17, 108 + (i + j) * 9.6) for j in range(5) for i in range(5)]
    return bed(*(line(f"M{36 + i * 16} {151 - i * 9}l64 36", "#6A4526", 3, stroke_opacity=0.5) for i in range(5)),
               *(crocus(round(x), round(y)) for x, y in sorted(rows, key=lambda at: at[1])))


def arbour(p):
    def grapes(x, y, tone):
        return "".join(circle(x + a, y + b, 5.4, darker(tone, 0.35)) + circle(x + a - 0.6, y + b - 1, 4.8, tone) + circle(x + a - 2, y + b - 2.6, 1.4, "#FFFFFF", opacity=0.7)
                       for a, b in ((-6, 0), (0, -2), (6, 0), (-3, 7), (3, 7), (0, 14)))
    posts = ((20, 150), (100, 194 - 4), (180, 150), (100, 112))
    return (shadow(88, 46), path(diamond(100, 156, 74), "#E9D7AE"), path(diamond(100, 156, 62), "#D9C08A"),
            box(posts[3][0] - 5, 50, 10, 64, 3, "#7A4A2A"), *(box(x - 6, y - 92, 12, 92, 3, "#6A4128") + box(x - 6, y - 92, 6, 92, 3, "#B5763E") for x, y in posts[:3]),
            path("M64 148l36-20 36 20-36 20z", "#9A4E26"), path("M64 148v10l36 20 36-20v-10l-36 20z", "#7A3A1D"),
            oval(100, 146, 16, 8, "#FFF3D8"), circle(94, 142, 5, "#C9374C"), circle(104, 141, 5, SAFFRON), circle(100, 138, 5, "#7B4FC0"),
            path(diamond(100, 60, 92), "#1F7E45"), path(diamond(100, 54, 92), "#2E9B57"),
            leaves(p, ((30, 54, 18), (60, 38, 20), (100, 20, 20), (140, 38, 20), (170, 54, 18), (60, 66, 20), (140, 66, 20), (100, 84, 22), (100, 50, 26))),
            *(grapes(x, y, tone) for x, y, tone in ((40, 78, "#8A5BD0"), (72, 96, "#A6D65A"), (104, 108, "#8A5BD0"), (134, 94, "#8A5BD0"), (164, 76, "#A6D65A"))))


def pool(p):
    return (path(diamond(100, 166, 96), NIGHT, opacity=0.25), path(diamond(100, 163, 94), "#B9A67C"), path(diamond(100, 156, 94), "#FFF9EA"),
            *(path(polygon(100 + s * (14 + i * 17), round(108 + i * 9.5) if t else round(204 - i * 9.5), 6, 4), "#2A7FC0") for s in (-1, 1) for t in (0, 1) for i in range(5)),
            path(diamond(100, 156, 72), "#0F5F80"), path(diamond(100, 160, 66), p.fill("#7CF0EE", "#17A0B4")),
            path(polygon(100, 0, 30, 8, 20, 22.5), "#FFFFFF", opacity=0.35, transform="translate(0 160) scale(1 .56)"),
            path(polygon(100, 0, 20, 8, 12, 22.5), "#FFE08A", opacity=0.7, transform="translate(0 160) scale(1 .56)"),
            *(line(d, "#FFFFFF", 3, stroke_opacity=0.7) for d in ("M56 158h20M126 166h22M92 184h16M104 136h14")),
            *(oval(x, y + 2, 13, 7, "#1A6C3A") + oval(x, y, 13, 7, LEAF) for x, y in ((64, 172), (134, 148))),
            *(path(f"M{x} {y}c-10-2-12-10-10-14 4 0 6 2 7 4 0-6 2-8 3-10 1 2 3 4 3 10 1-2 3-4 7-4 2 4 0 12-10 14z", p.fill("#FFFFFF", "#FF9FB8")) for x, y in ((64, 170), (134, 146))))


def gate(p):
    wall = p.fill("#FFE7BF", "#E0B27A")
    return (shadow(88, 34), path("M8 92h184v80H8z", "#8F5A34", transform="translate(0 5)"), box(8, 92, 184, 80, 4, wall),
            box(46, 40, 108, 132, 5, wall), box(46, 40, 108, 10, 4, "#2A7FC0"), box(4, 86, 42, 9, 3, "#2BB8A6"), box(154, 86, 42, 9, 3, "#2BB8A6"),
            *(path(polygon(58 + i * 14, 45, 5, 4), "#FFE08A") for i in range(7)),
            arch(100, 172, 74, 118, "#1B4E8E"), arch(100, 172, 62, 104, "#2BB8A6"), arch(100, 172, 52, 92, "#F8E6C0"),
            path("M76 172c2-30 10-46 24-56 14 10 22 26 24 56z", "#69BC70"), path("M92 172l6-44h4l6 44z", "#E9D7AE"),
            *(path(f"M{x} 150c6 8 6 14 2 20h-4c-4-6-4-12 2-20z", LEAF_DARK) for x in (82, 118)),
            *(path(polygon(x, y, 7, 8, 4), "#FFFFFF") for x, y in ((62, 68), (138, 68), (100, 60))),
            *(arch(x, 156, 18, 40, "#D9A066") + arch(x, 156, 12, 30, "#B5763E") for x in (26, 174)),
            leaves(p, ((16, 84, 13), (32, 80, 11), (170, 82, 12), (186, 86, 12))),
            *(circle(x, y, 4.5, "#FF8E9E") for x, y in ((14, 80), (30, 76), (172, 78), (186, 84))))


def mill(p):
    return (path(diamond(112, 168, 84), "#12617C"), path(diamond(112, 165, 82), p.fill("#8FE4F5", "#1E8FB8")),
            block(82, 140, 62, 62, "#E0B283", CLAY, CLAY_SHADE), on_wall(-1, 20, 140, arch(20, -6, 20, 38, WOOD), arch(46, -22, 12, 20, LAMP)),
            path("M12 80L82 26l70 54-70 42z", "#7A3A1D"), path("M12 76L82 22v60l-8 34z", "#C9632B"), path("M152 76L82 22v60l8 34z", "#9A4618"),
            *(line(f"M{24 + i * 14} {80 - i * 10}l{8 + i * 3} {20 + i * 3}", "#8A3A14", 2.4, stroke_opacity=0.6) for i in range(4)),
            group(circle(0, 0, 43, WOOD), circle(0, -1, 40, "#B5763E"), circle(0, -1, 30, "#5E3A20"), circle(0, -1, 30, "#8FD8EE", opacity=0.35),
                  *(group(box(-3.4, -46, 6.8, 40, 2, "#D9955A"), box(-9, -50, 18, 9, 2, "#8A5A34"), turn=i * 45) for i in range(8)), circle(0, 0, 9, WOOD), circle(0, -1, 5, SAFFRON), at=(140, 138)),
            line("M118 172q10 8 22 0t22 0M104 186q8 6 18 0", "#FFFFFF", 4, stroke_opacity=0.8), path("M150 84l18-6 4 8-18 8z", "#7FD4F0"),
            line("M166 88c10 10 12 30 8 52", "#DDFBFF", 7, stroke_opacity=0.85))


def palace(p):
    """A palace whose columns are reflected in the water."""
    def columns(y, height, tone):
        return "".join(box(16 + i * 24, y - height, 9, height, 2, tone) + box(13 + i * 24, y - height, 15, 5, 2, "#C9632B") for i in range(8))
    return (path(diamond(100, 168, 98), "#B9A67C"), path(diamond(100, 165, 96), "#F4EAD2"), path("M32 166l68-26 68 26-68 38z", "#12617C"),
            path("M36 168l64-24 64 24-64 34z", p.fill("#5CC8E6", "#1B7DA8")), *(line(f"M{48 + i * 15} 166v{10 + (i if i < 4 else 7 - i) * 4}", "#FFE0B0", 4, stroke_opacity=0.35) for i in range(8)),
            box(30, 74, 140, 74, 3, "#8F4A26"), box(34, 78, 132, 70, 3, p.fill("#E8784A", "#A83A28")), arch(100, 148, 38, 62, "#1B4E8E"), arch(100, 148, 28, 50, LAMP),
            *(arch(x, 140, 16, 30, "#FFD98A", opacity=0.8) for x in (52, 148)), columns(150, 86, p.fill("#FFF0D2", "#D9A878")),
            box(4, 146, 192, 10, 3, "#B9A67C"), box(4, 143, 192, 8, 3, "#FFF9EA"),
            path("M2 66l26-24h144l26 24z", "#7A3A1D"), path("M2 62l26-24h144l26 24z", p.fill("#D9955A", "#9A5A2E")), box(0, 60, 200, 7, 3, "#2BB8A6"),
            *(path(polygon(14 + i * 24.6, 63.5, 4, 4), "#FFE08A") for i in range(8)), box(78, 20, 44, 20, 3, "#D9955A"), dome(100, 22, 16, 18, "#2BB8A6"))


def column(p):
    stone, shade = p.fill("#FFF3DC", "#C9A87C", x=1, y=0), "#8F7048"
    bull = "M0 0c-4-14-20-18-32-14-10 2-16 10-24 12-4 0-6 6-2 9 6 4 14 2 18 0 4 8 12 12 20 12h20z"
    return (shadow(54, 24), path(diamond(100, 168, 52), shade), path(diamond(100, 160, 52), "#F4E3C0"), box(66, 140, 68, 18, 8, shade), box(66, 136, 68, 18, 8, stone),
            box(78, 58, 44, 82, 4, shade), box(78, 56, 44, 82, 4, stone), *(line(f"M{86 + i * 7} 62v72", shade, 2.2, stroke_opacity=0.55) for i in range(5)),
            path("M72 60c0-10 12-10 12-18h32c0 8 12 8 12 18z", stone), line("M74 60h52", shade, 3),
            group(path(bull, shade, transform="translate(0 3)"), path(bull, stone), line("M-40-13c-4-8 0-14 6-16", shade, 4), circle(-38, -4, 2.6, INK), line("M-24-12c-2 8 0 14 6 18", shade, 2.6), at=(100, 38)),
            group(path(bull, shade, transform="translate(0 3)"), path(bull, stone), line("M-40-13c-4-8 0-14 6-16", shade, 4), circle(-38, -4, 2.6, INK), line("M-24-12c-2 8 0 14 6 18", shade, 2.6), at=(100, 38), scale="-1 1"),
            oval(62, 172, 10, 5, LEAF), oval(142, 170, 9, 5, LEAF_DARK), path("M124 154l14-6 8 8-12 6z", "#E0C79A"))


def caravanserai(p):
    def battlements(side, x, y, count):
        return on_wall(side, x, y, *(path(f"M{i * 14} 0v-10q4-6 8 0v10z", CLAY if side < 0 else CLAY_SHADE) for i in range(count)))
    return (shadow(96, 52), block(100, 152, 92, 52, "#C99A66", CLAY, CLAY_SHADE), path(diamond(100, 102, 70), "#8A5A34"), path(diamond(100, 108, 62), "#E9D0A0"),
            *(circle(x, y, 5, tone) for x, y, tone in ((84, 104, "#C9374C"), (112, 100, "#2BB8A6"), (100, 118, SAFFRON))), path("M92 108l8-4 8 4-8 5z", "#7FD4F0"),
            battlements(-1, 8, 100, 7), battlements(1, 102, 151, 7),
            on_wall(-1, 8, 152, *(arch(15 + i * 17, -4, 12, 30, WOOD) + arch(15 + i * 17, -4, 7, 22, LAMP) for i in (0, 1, 3, 4))),
            on_wall(1, 100, 203, *(arch(15 + i * 17, -4, 12, 30, "#4A2C18") + arch(15 + i * 17, -4, 7, 22, "#E8B766") for i in (0, 1, 3, 4))),
            on_wall(-1, 41, 169, box(0, -68, 28, 66, 2, CLAY_TOP), arch(14, -3, 20, 50, "#1B4E8E"), arch(14, -3, 13, 38, "#3A2416"), box(0, -68, 28, 6, 0, "#2BB8A6")),
            on_wall(1, 133, 186, box(0, -64, 28, 62, 2, "#D9A878"), arch(14, -3, 20, 48, "#153C70"), arch(14, -3, 13, 36, "#2A180E"), box(0, -64, 28, 6, 0, "#1A8478")),
            *(box(x - 9, y - 62, 18, 62, 8, CLAY_SHADE) + box(x - 9, y - 62, 12, 62, 6, CLAY) + oval(x, y - 62, 10, 5, CLAY_TOP) for x, y in ((10, 152), (190, 152), (100, 202))))


def stall(p):
    def heap(x, y, tone):
        return oval(x, y + 3, 13, 6, "#7A4A2A") + path(f"M{x - 12} {y}q12-26 24 0-12 8-24 0z", p.fill(lighter(tone, 0.3), tone))
    return (shadow(78, 34), box(28, 60, 7, 104, 3, WOOD), box(165, 60, 7, 104, 3, WOOD), box(36, 72, 128, 66, 2, "#5E2C1B"), box(42, 84, 116, 5, 2, "#B5763E"),
            *(path(f"M{50 + i * 18} 84v-12q6-5 12 0v12z", tone) for i, tone in enumerate(("#2BB8A6", "#FFF3D8", "#C9374C", "#8FB7E8", SAFFRON, "#7B4FC0"))),
            *(line(f"M{56 + i * 22} 92q4 12 0 22", tone, 5) for i, tone in enumerate(("#C9374C", LEAF, "#C9374C", "#FFE9A8", "#C9374C"))),
            box(20, 136, 160, 34, 5, "#7A3A1D"), box(20, 132, 160, 32, 5, p.fill("#D68145", "#9A4E26")), *(line(f"M{44 + i * 28} 136v26", "#7A3A1D", 2.4) for i in range(5)),
            *(heap(x, 134, tone) for x, tone in ((38, "#E59A1C"), (69, "#C9374C"), (100, "#7A4A1D"), (131, "#F4D03F"), (162, "#4FA65C"))),
            *(path(f"M{12 + i * 22} 66L{22 + i * 19.5:.0f} 28H{41.5 + i * 19.5:.0f}L{34 + i * 22} 66q-11 16-22 0z", ("#C9374C", "#FFF9EA")[i % 2]) for i in range(8)),
            box(20, 24, 160, 7, 3, "#8E1B30"))


def cottage(p):
    return (shadow(90, 40), *(box(x, y, 9, 30, 2, WOOD) for x, y in ((22, 146), (60, 164), (132, 164), (168, 146), (96, 176))), block(96, 138, 78, 10, "#C98A54", "#9A6A42", "#6A4128"),
            block(96, 130, 60, 48, "#FFF9EA", "#FFF3DC", "#D9C3A0"), on_wall(-1, 36, 130, box(8, -38, 20, 34, 2, "#2A7FC0"), box(12, -34, 12, 28, 1, "#1B4E8E"), box(38, -34, 14, 16, 2, LAMP), line("M45-34v16M38-26h14", "#FFF9EA", 2)),
            on_wall(1, 96, 163, box(12, -34, 14, 16, 2, "#E8B766"), box(36, -34, 14, 16, 2, "#E8B766")),
            path("M8 92L96 8l88 84-88 52z", "#7A5A24"), path("M8 88L96 4v76l-10 60z", p.fill("#F0D27A", "#C99A3A")), path("M184 88L96 4v76l10 60z", p.fill("#C99A3A", "#8F6A24")),
            *(line(f"M{80 - i * 16} {24 + i * 15}l{6 - i} {50 + i * 4}", "#A87A2A", 2.6, stroke_opacity=0.6) for i in range(4)), *(line(f"M{112 + i * 16} {24 + i * 15}l{i - 6} {50 + i * 4}", "#6A4A18", 2.6, stroke_opacity=0.5) for i in range(4)),
            line("M84 10l12-8 12 8", "#FFE9A8", 6), leaves(p, ((20, 172, 13), (36, 178, 11), (160, 178, 13), (176, 172, 11))), *(circle(x, y, 4, "#FFB0BE") for x, y in ((18, 168), (34, 174), (162, 174))))


def lighthouse(p):
    return (path(diamond(100, 170, 78), "#12617C"), path(diamond(100, 167, 76), p.fill("#7FD4F0", "#1E8FB8")), path("M46 168l24-22h62l22 20-30 22H74z", "#6A709A"), path("M54 162l22-20h50l22 18-28 18H76z", "#9AA3C8"),
            path("M6 6L96 34 6 62z", "#FFF3B8", opacity=0.35), path("M194 6l-90 28 90 28z", "#FFF3B8", opacity=0.35),
            path("M76 160l8-104h32l8 104c-14 8-34 8-48 0z", "#8E1B30", transform="translate(0 3)"), path("M76 158l8-104h32l8 104c-14 8-34 8-48 0z", p.fill("#FFFFFF", "#C9CDE4", x=1, y=0)),
            *(path(f"M{82.6 - y * 0.04:.1f} {y}h{34.8 + y * 0.08:.1f}l1.5 20h-{37.8 + y * 0.08:.1f}z", p.fill("#F2687E", "#A81F3C", x=1, y=0)) for y in (66, 106)), arch(100, 160, 16, 26, "#5E2C1B"),
            box(76, 48, 48, 9, 3, "#173A78"), box(86, 24, 28, 26, 4, "#FFE08A"), box(96, 24, 8, 26, 0, "#FFFFFF"), line("M86 26v22M114 26v22", "#173A78", 3), path("M80 26l20-20 20 20z", "#C9374C"), circle(100, 5, 4, SAFFRON),
            line("M34 176q8 6 16 0M146 178q8 6 16 0", "#FFFFFF", 3.4, stroke_opacity=0.8))


def icehouse(p):
    rings = "".join(path(f"M{100 - w:.0f} {y}q{w:.0f} {w * 0.46:.0f} {2 * w:.0f} 0", "none", stroke=CLAY_SHADE, stroke_width=3.4) for w, y in ((69, 140), (60, 120), (51, 100), (42, 80), (32, 60), (21, 41)))
    return (shadow(88, 40), block(100, 164, 84, 12, "#D9A878", CLAY, CLAY_SHADE), path("M24 156C34 96 64 50 92 14h16c28 36 58 82 68 142-40 26-112 26-152 0z", CLAY_SHADE, transform="translate(0 4)"),
            path("M24 154C34 96 64 50 92 14h16c28 36 58 82 68 140-40 26-112 26-152 0z", p.fill((0, CLAY_TOP), (0.5, CLAY), (1, "#B57F4A"), x=1, y=0)), rings, oval(100, 14, 9, 4, "#6A4128"),
            arch(70, 172, 34, 52, CLAY_TOP), arch(70, 172, 24, 42, "#23486B"), *(path(f"M{x} {y}l9-5 9 5-9 5zM{x} {y}v9l9 5v-9zM{x + 18} {y}v9l-9 5v-9z", tone) for x, y, tone in ((60, 158, "#DDFBFF"), (118, 178, "#BFEFFF"), (134, 172, "#E8FDFF"))))


def fortress(p):
    def tower(x, y, r, h):
        teeth = "".join(path(f"M{x - r + i * r * 0.5:.1f} {y - h}v-9q{r * 0.16:.1f}-6 {r * 0.32:.1f} 0v9z", CLAY) for i in range(4))
        return (path(f"M{x - r} {y}V{y - h}H{x + r}V{y}q-{r} {r * 0.7:.0f}-{2 * r} 0z", p.fill((0, CLAY_TOP), (0.45, CLAY), (1, "#A8743E"), x=1, y=0)) + teeth + oval(x, y - h, r, r * 0.36, "#D9A878") +
                arch(x, y - h * 0.45, r * 0.5, r * 0.9, "#5E3A20"))
    return (shadow(98, 54), tower(100, 112, 18, 62), block(100, 150, 86, 44, "#D9B080", CLAY, CLAY_SHADE), block(100, 104, 44, 34, "#E9C79A", "#F5D0A0", "#C99A66"), block(100, 70, 22, 26, CLAY_TOP, "#F5D0A0", "#C99A66"),
            on_wall(-1, 56, 104, arch(16, -6, 10, 18, WOOD), arch(32, -6, 10, 18, LAMP)), on_wall(1, 100, 129, arch(14, -6, 10, 18, "#E8B766"), arch(30, -6, 10, 18, "#4A2C18")), on_wall(-1, 78, 70, arch(11, -4, 8, 15, LAMP)),
            *(path(f"M{x} {y}v-12q4-4 8 0v12z", CLAY) for x, y in ((24, 110), (40, 119), (56, 128))), line("M100 44V22", WOOD, 3.4), path("M100 22l24 6-24 8z", "#C9374C"),
            tower(16, 152, 16, 64), tower(184, 152, 16, 64), tower(72, 186, 14, 62), tower(128, 186, 14, 62), path("M84 192v-34h32v34q-16 9-32 0z", CLAY), arch(100, 196, 22, 32, "#3A2416"))


def oven(p):
    return (shadow(76, 34), block(100, 162, 74, 16, "#D9A878", CLAY, CLAY_SHADE), path("M38 146c0-52 24-82 62-82s62 30 62 82c-30 24-94 24-124 0z", "#8F5A34", transform="translate(0 4)"),
            path("M38 144c0-52 24-82 62-82s62 30 62 82c-30 24-94 24-124 0z", p.fill((0, CLAY_TOP), (0.5, CLAY), (1, "#B57F4A"), x=1, y=0)), *(box(x, y, 16, 8, 2, "#D9A066") for x, y in ((54, 92), (128, 88), (48, 122), (138, 120), (84, 70))),
            arch(100, 156, 62, 66, "#7A3A1D"), arch(100, 156, 50, 54, "#2A120A"), path("M80 154c-6-16 6-22 6-34 8 6 8 14 10 20 4-10 2-18 8-26 4 14 18 22 14 40-10 6-28 6-38 0z", p.fill("#FFF3A8", "#F2502E")), path("M90 154c-2-10 4-14 8-22 6 8 12 14 8 22z", "#FFF8D0"),
            path("M118 172l54-26c10 2 16 8 12 14l-54 26c-10 0-16-8-12-14z", "#A8642A"), path("M118 168l54-26c10 2 16 8 12 14l-54 26c-10 0-16-8-12-14z", p.fill("#FFDD9A", "#E0963A")), *(line(f"M{130 + i * 11} {170 - i * 5}l6 5", "#B5651C", 3) for i in range(4)),
            box(88, 38, 24, 28, 5, CLAY_SHADE), box(88, 38, 15, 28, 5, CLAY), line("M98 32c-8-8 8-12 0-22", "#FFFFFF", 5, stroke_opacity=0.6))


def dhow(p):
    return (path(diamond(100, 170, 94), "#12617C"), path(diamond(100, 167, 92), p.fill("#7FD4F0", "#1E8FB8")), line("M92 150L96 10", WOOD, 6), path("M98 14c46 26 74 66 82 112-30-8-58-8-84 2z", p.fill("#FFFFFF", "#E0D3B8")),
            path("M98 14c46 26 74 66 82 112-10-2-18-4-28-4C144 82 126 46 98 14z", "#F4EAD2"), path("M116 66c18 18 32 38 40 58l8 0C156 92 140 66 120 42z", "#C9374C", opacity=0.85), path("M88 34C58 58 38 88 30 122c20-6 38-6 58 0z", p.fill("#FFF3D8", "#D9C39A")), line("M96 10l18 4", "#C9374C", 6),
            path("M10 128c22 10 146 12 182-8-8 34-26 54-44 58H54C30 172 14 152 10 128z", "#3A1810", transform="translate(0 4)"), path("M10 128c22 10 146 12 182-8-8 34-26 54-44 58H54C30 172 14 152 10 128z", p.fill("#C9703A", "#7A3A1D")),
            line("M14 138c40 12 130 12 172-4", "#2BB8A6", 7), line("M26 156c40 10 110 10 148-4", "#5E2C1B", 3, stroke_opacity=0.6), *(circle(x, y, 5, "#FFE08A") for x, y in ((60, 153), (100, 156), (140, 152))),
            line("M20 182q10 8 20 0t20 0M128 188q10 8 20 0t20 0", "#FFFFFF", 4.4, stroke_opacity=0.85))


GARDENS = (tulips, palm, willow, sunflowers, saffron, arbour, pool, gate, mill, palace, column, caravanserai, stall, cottage, lighthouse, icehouse,
           fortress, oven, dhow)
