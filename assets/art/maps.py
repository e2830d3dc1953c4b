"""The cities for offline games at night, each with its most famous building."""

import random

from shapes import *

WIDTH, HEIGHT, ROUND, FLOOR = 560, 440, 40, 372
LAMP = "#FFD98A"


def dome(x, y, r, h, fill, tip=SAFFRON):
    return (line(f"M{x} {y - h}v{-h * 0.2:.0f}", tip, 3.5) + circle(x, y - h * 1.1, 3.5, tip) +
            path(f"M{x - r * 0.86:.1f} {y}C{x - r * 1.3:.1f} {y - h * 0.42:.1f} {x - r * 0.62:.1f} {y - h * 0.7:.1f} {x} {y - h}"
                 f"C{x + r * 0.62:.1f} {y - h * 0.7:.1f} {x + r * 1.3:.1f} {y - h * 0.42:.1f} {x + r * 0.86:.1f} {y}z", fill))


def arch(x, y, width, height, fill, **more):
    """A pointed arch for doors and windows; x, y is the middle of its base."""
    w = width / 2
    return path(f"M{x - w} {y}V{y - height * 0.55:.1f}C{x - w} {y - height * 0.85:.1f} {x - w * 0.3:.1f} {y - height * 0.9:.1f} {x} {y - height}"
                f"C{x + w * 0.3:.1f} {y - height * 0.9:.1f} {x + w} {y - height * 0.85:.1f} {x + w} {y - height * 0.55:.1f}V{y}z", fill, **more)


def arches(xs, y, width, height, fill):
    return "".join(arch(x, y, width, height, fill) for x in xs)


def minaret(x, y, height, fill, light):
    return (path(f"M{x - 9} {y}L{x - 7} {y - height}h14l2 {height}z", fill) +
            box(x - 12, y - height - 8, 24, 10, 3, light) +
            arch(x, y - height - 8, 13, 26, fill) + dome(x, y - height - 26, 8, 16, light) +
            box(x - 9, y - height * 0.45, 18, 5, 2, light))


def cypress(x, y, height, fill):
    w = height * 0.14
    return path(f"M{x} {y - height}C{x + w * 1.5:.1f} {y - height * 0.5:.1f} {x + w * 1.2:.1f} {y - 8} {x} {y}"
                f"C{x - w * 1.2:.1f} {y - 8} {x - w * 1.5:.1f} {y - height * 0.5:.1f} {x} {y - height}z", fill)


def hills(points, fill, **more):
    """Mountains from edge to edge, whose base is covered by the ground."""
    d = f"M0 {FLOOR + 10}V{points[0]}"
    step = WIDTH / (len(points) - 1)
    for i in range(1, len(points)):
        x = step * i
        d += f"C{x - step / 2:.0f} {points[i - 1]} {x - step / 2:.0f} {points[i]} {x:.0f} {points[i]}"
    return path(d + f"V{FLOOR + 10}z", fill, **more)


def peaks(points, fill, **more):
    return path(f"M0 {FLOOR + 10}L" + "L".join(f"{x} {y}" for x, y in points) + f"L{WIDTH} {FLOOR + 10}z", fill,
                **more)


def ground(fill, y=FLOOR):
    return path(f"M0 {y}H{WIDTH}V{HEIGHT - ROUND}A{ROUND} {ROUND} 0 0 1 {WIDTH - ROUND} {HEIGHT}H{ROUND}A{ROUND} {ROUND} 0 0 1 0 {HEIGHT - ROUND}z", fill)


def shimmer(seed, colour, count=22):
    """Reflections on water."""
    chance = random.Random(seed)
    return "".join(line(f"M{x} {FLOOR + 8 + i * 2.4:.0f}h{chance.randint(14, 60)}", colour, 2.6, stroke_opacity=0.15 +
                        0.3 * chance.random())
                   for i in range(count) for x in [chance.randint(50, WIDTH - 120)])


def sky(p, seed, top, middle, low, moon, stars=34):
    chance = random.Random(seed)
    x, y, r = moon
    glow = p.fill((0, "#FFF3C8", 0.55), (0.35, "#FFE2A0", 0.2), (1, "#FFE2A0", 0), round_=True)
    p.add(box(0, 0, WIDTH, HEIGHT - 4, ROUND, p.fill((0, top), (0.5, middle), (0.86, low))))
    for _ in range(stars):
        p.add(circle(chance.randint(20, WIDTH - 20), chance.randint(16, 220), chance.choice((1.2, 1.6, 2.4)),
                     "#FFFFFF", opacity=0.4 + chance.random() * 0.5))
    p.add(circle(x, y, r * 2.6, glow), circle(x, y, r, p.fill("#FFFBE8", "#FFE2A0")))


def rasht(p):
    sky(p, 1, "#0C3A4A", "#1E7F7E", "#8FD3A9", (440, 84, 34))
    p.add(hills((250, 210, 250, 190, 240), "#1D6B5E", opacity=0.7), hills((300, 270, 296, 260, 300), "#15554B"))
    wall, shade = p.fill("#FFF6E2", "#E4CFA6"), "#C8AE80"
    p.add(box(96, 268, 368, 104, 4, wall), box(90, 260, 380, 12, 4, shade), box(244, 150, 72, 222, 4, wall),
          box(238, 142, 84, 12, 4, shade),
          path("M246 142h68l-12-30h-44z", "#B5472F"), box(262, 86, 36, 28, 4, wall),
          path("M256 86h48l-24-34z", "#B5472F"), line("M280 52V34", SAFFRON, 3),
          circle(280, 186, 21, shade), circle(280, 186, 17, "#FFFDF2"), line("M280 186V174M280 186h9", INK, 3.5),
          arches((124, 166, 208, 352, 394, 436), 346, 24, 50, LAMP), arch(280, 372, 40, 78, "#6A4526"),
          arch(280, 372, 28, 62, LAMP))
    p.add(ground("#0E3B36"), *(circle(x, 366, r, "#17614F") for x, r in ((20, 34), (66, 24), (500, 28), (544, 36))),
          *(line(f"M{x} {y}l-5 16", "#CDEFF0", 2.2,
                 stroke_opacity=0.5) for x, y in ((60, 60), (130, 120), (190, 50), (340, 90), (400, 170), (500, 150),
                                                  (90, 200), (500, 40))),
          box(0, 396, WIDTH, 5, 0, "#1B5A50"))


def tabriz(p):
    sky(p, 2, "#1C1647", "#6B2C6E", "#F08A6B", (116, 88, 32))
    p.add(peaks(((0, 270), (70, 200), (130, 240), (220, 160), (300, 226), (390, 176), (470, 240), (560, 196)),
                "#5A2A66", opacity=0.8),
          hills((300, 280, 310, 284, 300), "#3A1D4E"))
    wall, shade = p.fill("#FFE9D0", "#D9A884"), "#B07A5E"
    p.add(path("M180 372V262h200v110z", wall), path("M168 262h224l-14-16H182z", shade),
          box(214, 186, 132, 62, 4, wall), path("M204 186h152l-16-16H220z", shade),
          dome(280, 172, 44, 56, p.fill("#4FB3C6", "#1F6F8E")), arches((206, 242, 318, 354), 348, 24, 56, LAMP),
          arch(280, 372, 46, 92, "#7A4A3C"),
          arch(280, 372, 34, 76, LAMP), arches((238, 280, 322), 238, 20, 38, LAMP))
    p.add(ground(p.fill("#2B3F7A", "#151B44")), shimmer(5, "#FFD9A8"), path("M150 372h260l14 10H136z", "#4A2A52"),
          *(cypress(x, 376, h, "#1C1240") for x, h in ((66, 110), (100, 84), (462, 88), (500, 116))))


def isfahan(p):
    sky(p, 3, "#0B1E4E", "#27529E", "#8FC1E8", (452, 86, 34))
    p.add(peaks(((0, 250), (90, 190), (160, 236), (260, 170), (360, 240), (450, 200), (560, 250)), "#2B4A8E",
                opacity=0.7))
    p.add(box(206, 190, 148, 90, 3, p.fill("#E9CE98", "#B98549")), box(200, 188, 160, 9, 3, "#2BA39A"),
          arches((232, 264, 296, 328), 254, 18, 40, "#1F6F8E"), dome(280, 196, 66, 98, p.fill("#F6E3B8", "#D9A860")),
          *(line(f"M{280 + x} 190C{280 + x * 1.5:.0f} 160 {280 + x * 0.7:.0f} 130 280 100", "#2BA39A", 3.5,
                 stroke_opacity=0.7) for x in (-44, -16, 16, 44)),
          minaret(176, 284, 110, "#E9CE98", "#2BA39A"), minaret(384, 284, 110, "#E9CE98", "#2BA39A"))
    stone, dark = p.fill("#F2CF96", "#B98549"), "#7A5227"
    p.add(box(0, 262, WIDTH, 122, 0, stone), box(0, 256, WIDTH, 9, 0, "#FFE6B8"),
          box(0, 312, WIDTH, 5, 0, dark, opacity=0.5),
          arches(range(20, 560, 40), 308, 24, 36, dark), arches(range(20, 560, 40), 307, 17, 29, LAMP),
          arches(range(40, 560, 80), 382, 50, 60, "#18305F"),
          *(path(f"M{x - 12} 384l6-20h12l6 20z", dark) for x in range(0, 561, 80)))
    p.add(ground(p.fill("#2A63A8", "#0E2450"), 382), tag("g", shimmer(8, "#FFE2A0"), transform="translate(0 8)"))


def shiraz(p):
    sky(p, 4, "#3A1247", "#B5365A", "#F9A65E", (120, 92, 36))
    p.add(peaks(((0, 280), (80, 220), (170, 262), (250, 206), (350, 266), (440, 214), (560, 270)), "#7C2A55",
                opacity=0.75), hills((318, 296, 320, 300, 318), "#4F1B44"))
    stone = p.fill("#FFF1DA", "#E2B48C")
    p.add(dome(280, 212, 84, 72, p.fill("#39B5A7", "#17706F")),
          path("M206 190Q280 150 354 190v26H206z", p.fill("#39B5A7", "#17706F")),
          box(192, 212, 176, 20, 5, stone), box(184, 230, 192, 9, 4, "#B07C5A"),
          *(box(x - 7, 238, 14, 118, 4, stone) + box(x - 11, 238, 22, 9, 3, "#FFF8EC") for x in (200, 240, 320, 360)),
          circle(280, 300, 46, p.fill((0, LAMP, 0.7), (1, LAMP, 0), round_=True)),
          box(252, 326, 56, 30, 5, "#FFFDF4"), box(246, 320, 68, 10, 4, stone),
          box(172, 354, 216, 10, 3, stone), box(152, 362, 256, 12, 3, "#D9A47C"))
    p.add(ground("#2A0F30"),
          *(cypress(x, 380, h, "#1B1030") for x, h in ((48, 170), (90, 128), (128, 92), (436, 96), (474, 134),
                                                       (516, 176))),
          *(circle(x, y, r, "#E8506A") + circle(x - 1, y - 1, r * 0.45, "#FFB3B8") for x, y, r in
            ((70, 404, 8), (110, 414, 6), (160, 402, 7), (222, 412, 6), (338, 412, 6), (396, 402, 8), (452, 414, 7),
             (500, 402, 7))))


def yazd(p):
    sky(p, 5, "#2B1B4A", "#A0522D", "#F6C26B", (446, 90, 40))
    p.add(hills((300, 270, 310, 276, 304), "#B5733A", opacity=0.6))
    clay, shade, slit = p.fill("#F0BE82", "#C07F45"), "#9A5E30", "#5A3018"

    def catcher(x, width, top):
        slots = "".join(box(x + 8 + i * (width - 16) / 4, top + 20, (width - 16) / 4 - 5, 62, 4,
                            slit) for i in range(4))
        return box(x, top, width, 372 - top, 4, clay) + box(x - 5, top - 4, width + 10, 12, 4,
                                                            shade) + slots + box(x, top + 92, width, 6, 0, shade)

    p.add(catcher(74, 74, 150), catcher(408, 84, 126), box(30, 278, 500, 96, 4, clay),
          box(24, 272, 512, 10, 4, shade),
          box(200, 196, 160, 178, 4, clay), box(194, 188, 172, 12, 4, shade), arch(280, 374, 96, 160, slit),
          arch(280, 374, 76, 134, p.fill(LAMP, "#E08A2E")),
          minaret(214, 192, 92, "#E2A765", "#2BA39A"), minaret(346, 192, 92, "#E2A765", "#2BA39A"),
          arches((62, 106, 150, 410, 454, 498), 352, 26, 54, slit),
          arches((62, 106, 150, 410, 454, 498), 352, 17, 42, LAMP))
    p.add(ground("#4A2616"), box(0, 394, WIDTH, 4, 0, "#6B3A20"))


def kashan(p):
    sky(p, 6, "#1E1550", "#6A3FA0", "#F2A6B4", (112, 86, 34))
    p.add(peaks(((0, 260), (100, 190), (190, 250), (290, 200), (400, 256), (480, 206), (560, 250)), "#5A3A90",
                opacity=0.6))
    clay, shade = p.fill("#FBE2C4", "#D6A27C"), "#A8704E"
    bumps = "".join(dome(x, 250 + abs(x - 280) * 0.1, 27, 40, clay) +
                    arch(x, 249 + abs(x - 280) * 0.1, 13, 17, LAMP) for x in (190, 235, 325, 370))
    p.add(bumps, dome(280, 250, 56, 108, clay), *(arch(x, 214, 15, 24, LAMP) for x in (256, 280, 304)),
          path("M150 250h260v124H150z", clay), box(140, 246, 280, 11, 4, shade),
          arch(280, 374, 110, 112, shade), arch(280, 374, 92, 94, p.fill(LAMP, "#E58A4A")),
          arches((186, 374), 344, 40, 64, shade), arches((186, 374), 344, 28, 50, LAMP),
          box(40, 300, 110, 74, 3, clay), box(410, 300, 110, 74, 3, clay),
          arches((74, 116, 444, 486), 356, 24, 42, LAMP))
    p.add(ground(p.fill("#3A4FA0", "#1A1A52")), shimmer(3, "#FFD3C0", 14),
          *(circle(x, y, r, "#F27D95") +
            circle(x, y, r * 0.4, "#FFD3DC") for x, y, r in ((30, 366, 13), (60, 374, 10), (14, 384, 10),
                                                             (500, 374, 10), (530, 364, 13), (548, 382, 10))))


def kerman(p):
    sky(p, 7, "#171C4B", "#7A3B5C", "#F09A4F", (440, 90, 36))
    p.add(peaks(((0, 250), (70, 206), (150, 250), (240, 190), (340, 236), (430, 186), (560, 240)), "#6A3552",
                opacity=0.75))
    clay, shade = p.fill("#EDB27C", "#A9653A"), "#7F4526"

    def wall(x, y, width, height):
        teeth = "".join(box(x + i * 16, y - 10, 9, 12, 2, clay) for i in range(int(width / 16) + 1))
        return teeth + box(x, y, width, height, 2, clay)

    p.add(path("M120 372C150 280 210 250 290 240s140 50 170 132z", shade), wall(236, 148, 92, 110),
          wall(268, 112, 40, 40), arch(288, 200, 22, 36, LAMP),
          arch(288, 142, 14, 22, LAMP), wall(176, 222, 210, 60), *(wall(x, 204, 34, 80) for x in (168, 368)),
          arches((212, 250, 326, 352), 262, 14, 24, LAMP),
          wall(96, 298, 370, 78), *(wall(x, 280, 44, 96) for x in (88, 262, 434)), arch(284, 376, 28, 62, "#4A2616"),
          arch(284, 376, 18, 50, LAMP),
          arches((150, 196, 348, 396), 344, 15, 26, LAMP))
    palm = lambda x, h: (line(f"M{x} 384C{x + 6} {384 - h * 0.5:.0f} {x - 4} {384 - h * 0.8:.0f} {x} {384 - h}",
                              "#2A1A22", 7) +
                         "".join(line(f"M{x} {384 - h}q{a} {b} {a * 1.8:.0f} {b + 26}", "#1F3A2C", 7) for a, b in
                                 ((-22, -20), (22, -20), (-26, -2), (26, -2), (-10, -30), (10, -30))))
    p.add(ground("#32182A"), palm(46, 96), palm(80, 68), palm(504, 104))


def mashhad(p):
    sky(p, 8, "#0A2A3C", "#14695F", "#7FD0A0", (450, 78, 30))
    p.add(hills((280, 250, 290, 240, 280), "#125048", opacity=0.8))
    gold, shade = p.fill("#FFF0B8", "#E39A1C"), "#B56E10"
    tiles = p.fill("#49C0C4", "#1A6E8C")
    p.add(circle(300, 200, 180, p.fill((0, LAMP, 0.4), (1, LAMP, 0), round_=True)), dome(330, 236, 62, 104, gold),
          box(277, 232, 106, 60, 3, gold), box(277, 242, 106, 9, 0, "#1F6F8E"),
          arches((372,), 284, 14, 24, "#1F6F8E"),
          minaret(236, 300, 170, "#F0B23C", "#FFE9A8"), minaret(436, 300, 150, "#F0B23C", "#FFE9A8"),
          box(50, 290, 460, 84, 3, p.fill("#FBEBCB", "#D2AC74")), box(44, 284, 472, 9, 3, "#1F6F8E"),
          arches((78, 118, 158, 402, 442, 482), 366, 28, 58, "#1F6F8E"),
          arches((78, 118, 158, 402, 442, 482), 366, 19, 46, LAMP), box(200, 214, 160, 160, 3, tiles),
          box(208, 222, 144, 152, 3, gold),
          arch(280, 374, 116, 138, shade), arch(280, 374, 98, 118, p.fill("#8FE0D8", "#1F8A8E")),
          arch(280, 374, 40, 60, LAMP))
    p.add(ground("#0B2E34"), box(0, 392, WIDTH, 4, 0, "#16504F"),
          *(line(f"M{x} {y}q7-8 13 0 7-8 13 0", "#F2FFF9", 3) for x, y in ((110, 120), (150, 92), (76, 160))))


def tehran(p):
    sky(p, 9, "#0E1440", "#3F4F9E", "#F0A08C", (110, 84, 32))
    p.add(peaks(((0, 230), (70, 170), (120, 206), (210, 100), (300, 200), (360, 160), (450, 210), (560, 170)),
                "#4A5596"),
          path("M210 100l-34 46 16-6 14 12 12-14 14 12 16-4z", "#F4F6FF"),
          path("M360 160l-18 18 14-3 8 8 10-8 8 2z", "#F4F6FF"), hills((300, 280, 310, 286, 300), "#2C3470"))
    chance = random.Random(4)
    for x in range(6, 552, 36):
        top = chance.randint(262, 330)
        p.add(box(x, top, 30, 374 - top, 3, "#232A5C"),
              *(box(x + 6 + a * 11, top + 9 + b * 14, 6, 7, 1, LAMP, opacity=0.9)
                                                         for a in (0,
                                                                   1) for b in range(int((360 - top) / 14)) if chance.random() < 0.6))
    p.add(path("M462 374l6-200h8l6 200z", "#B9C3E6"),
          path("M452 176c0-16 12-22 20-22s20 6 20 22l-8 12h-24z", "#DCE3FA"), line("M472 154v-52", "#E9EEFF", 4),
          circle(472, 100, 3.5, POMEGRANATE))
    marble, shade = p.fill("#FFFFFF", "#C9CDE4"), "#8E95BE"
    p.add(path("M156 374C222 350 238 290 240 196v-44h80v44c2 94 18 154 84 178h-66c-14-66-34-96-58-96s-44 30-58 96z",
               marble),
          path("M262 280q18-22 36 0l-4-84h-28z", shade),
          *(line(f"M{x} 160v70", shade, 4) for x in (256, 272, 288, 304)), box(234, 140, 92, 14, 3, "#FFFFFF"),
          box(246, 128, 68, 14, 3, marble),
          path("M198 374c20-6 34-50 40-96M362 374c-20-6-34-50-40-96", "none", stroke=shade, stroke_width=3))
    p.add(ground("#12153A"), box(0, 392, WIDTH, 4, 0, "#2A3170"),
          circle(280, 370, 60, p.fill((0, LAMP, 0.35), (1, LAMP, 0), round_=True)))


def persepolis(p):
    sky(p, 10, "#171238", "#7A3E3A", "#F5B95A", (442, 96, 44))
    p.add(peaks(((0, 240), (90, 190), (170, 230), (280, 180), (380, 226), (470, 180), (560, 220)), "#6B3840",
                opacity=0.7))
    stone, shade = p.fill("#FCE0AE", "#C58A4C"), "#8A5628"

    def column(x, top, width=20):
        return (box(x - width / 2, top, width, 350 - top, 2, stone) +
                "".join(line(f"M{x + d} {top + 14}V344", shade, 1.8, stroke_opacity=0.6) for d in (-4, 2)) +
                path(f"M{x - width} {top}h{width * 2}l-5 14h{10 - width * 2}z", stone) +
                box(x - width * 0.8, 342, width * 1.6, 12, 3, shade))

    p.add(*(column(x, t) for x, t in ((60, 150), (112, 126), (164, 140), (500, 134), (452, 116))),
          box(214, 190, 54, 168, 3, stone), box(330, 190, 54, 168, 3, stone), box(204, 168, 190, 26, 4, stone),
          path("M198 168h202l-10-14H208z", shade),
          box(268, 194, 62, 164, 0, "#3A1F2C"),
          circle(299, 290, 60, p.fill((0, LAMP, 0.75), (1, LAMP, 0), round_=True)))
    for x, way in ((241, 1), (357, -1)):  # the winged guards of the gate
        p.add(tag("g",
                  path("M-16 104C-18 60-14 40-2 30c-4-16 14-20 18-8 2 10-2 16-6 18 8 8 8 30 8 64H8V74H0v30z", shade),
                  path("M-14 52C-30 34-20 16-4 14c-8 10-2 22 6 30z", shade),
                  transform=f"translate({x} 250) scale({way} 1)"))
    p.add(*(box(90 - i * 26, 354 + i * 9, 380 + i * 52, 10, 2, mix("#E0A763", "#6A3B1E", i / 3)) for i in range(3)),
          ground("#2C1620", 380),
          *(path(f"M{x - 9} 392h18l-4-12h-10z", shade) +
            path(f"M{x} 352c8 12 8 18 6 24-3 6-9 6-12 0-2-6-2-12 6-24z", "#FFB347") for x in (36, 524)))


def locked(p):
    sky(p, 11, "#10292B", "#1D4A49", "#3C736B", (440, 90, 30), 20)
    p.add(hills((280, 240, 290, 250, 280), "#193F3F"), dome(280, 250, 70, 100, "#143536", "#143536"),
          box(190, 246, 180, 128, 4, "#143536"), minaret(160, 372, 190, "#143536", "#143536"),
          minaret(400, 372, 190, "#143536", "#143536"), ground("#0D2627"),
          circle(280, 226, 74, "#0A2022", opacity=0.85),
          circle(280, 226, 74, "none", stroke=SAFFRON, stroke_width=5),
          line("M258 214v-16a22 22 0 0 1 44 0v16", SAFFRON, 9),
          box(246, 212, 68, 54, 11, p.fill("#FFE08A", "#E59A1C")),
          circle(280, 234, 7, "#6A3B08"), line("M280 236v12", "#6A3B08", 6))


def pictures():
    for draw in (rasht, tabriz, isfahan, shiraz, yazd, kashan, kerman, mashhad, tehran, persepolis, locked):
        picture = Picture(WIDTH, HEIGHT)
        draw(picture)
        yield "maps/" + draw.__name__, picture
