"""Souvenirs: buildings and furniture. Each stands on one cell of the city's grid, which is as wide as the picture and
has its centre at 100, 160."""

from maps import LAMP, arch, dome
from shapes import *

STEEP = 0.56  # height of a cell, relative to its width
LEAF, LEAF_DARK = "#5CCB77", "#1F7E45"
BRASS, BRASS_DARK, BRASS_DEEP = "#FFE3A0", "#D9902A", "#87500E"


def shadow(rx=70, ry=26, x=104, y=166):
    return oval(x, y, rx, ry, NIGHT, opacity=0.3)


def diamond(x, y, half):
    return f"M{x - half:.1f} {y}L{x} {y - half * STEEP:.1f}L{x + half:.1f} {y}L{x} {y + half * STEEP:.1f}z"


def block(x, y, half, height, top, left, right):
    """The walls of a house on a diamond-shaped base, with light on the left wall."""
    low = y + half * STEEP
    return (path(f"M{x - half} {y}L{x} {low:.1f}V{low - height:.1f}L{x - half} {y - height}z", left) +
            path(f"M{x + half} {y}L{x} {low:.1f}V{low - height:.1f}L{x + half} {y - height}z", right) +
            path(diamond(x, y - height, half), top))


def on_wall(side, x, y, *content):
    """Upright shapes on the left (-1) or right (1) wall of a block."""
    return tag("g", *content, transform=f"matrix(1 {-side * STEEP} 0 1 {x} {y})")


def leaves(p, points, light=LEAF, dark=LEAF_DARK):
    """A tree's crown, lit from above."""
    return ("".join(circle(x, y + 4, r, darker(dark, 0.25)) for x, y, r in points) +
            "".join(circle(x, y, r, p.fill(light, dark)) for x, y, r in points))


def samovar(p):
    body = "M62 84c-10 22-4 44 18 50h40c22-6 28-28 18-50z"
    brass = p.fill((0, BRASS_DARK), (0.35, "#FFF3C8"), (0.6, BRASS), (1, "#A8641A"), x=1, y=0)
    return (shadow(66), oval(100, 168, 62, 20, BRASS_DEEP), oval(100, 163, 62, 20, brass),
            oval(100, 162, 46, 13, "#C9802A", opacity=0.5),
            path("M74 162c2-10 10-12 14-18h24c4 6 12 8 14 18z", BRASS_DARK), path("M88 128h24v18H88z", brass),
            line("M62 92c-20-6-22 18-4 22M138 92c20-6 22 18 4 22", BRASS_DARK, 6),
            path(body, BRASS_DEEP, transform="translate(0 3)"),
            path(body, brass), path("M56 80h88l-6 8H62z", BRASS_DEEP), path("M60 72h80l4 9H56z", brass),
            oval(100, 108, 17, 15, "#2BB8A6"),
            path(polygon(100, 108, 12, 8, 8), "#FFF3C8"), box(76, 60, 48, 13, 5, BRASS_DARK),
            box(95, 128, 10, 12, 3, BRASS_DEEP),
            path("M74 60c-12-4-14-26 26-28 40 2 38 24 26 28z", p.fill("#FFFFFF", "#CFE0EC")),
            path("M126 44l18-8-8 20-12 2z", "#E4EEF4"),
            line("M74 42c-14-2-14 14-2 14", "#CFE0EC", 5), path(polygon(98, 46, 9, 6, 5), "#C9374C"),
            circle(100, 29, 6, "#2A56B8"),
            line("M86 20c-6-7 5-9 0-16M112 18c-6-7 5-9 0-16", "#FFFFFF", 4, stroke_opacity=0.6))


def fountain(p):
    water = p.fill("#8FF0F5", "#1E8FB8")
    return (shadow(86, 42), path(polygon(100, 0, 88, 8, None, 22.5), "#8DA3A0",
                                 transform="translate(0 168) scale(1 .52)"),
            tag("g", path(polygon(100, 0, 88, 8, None, 22.5), "#F4EAD2"),
                path(polygon(100, 0, 74, 8, None, 22.5), "#12617C"),
                transform="translate(0 156) scale(1 .52)"),
            tag("g", path(polygon(100, 0, 72, 8, None, 22.5), water), transform="translate(0 160) scale(1 .48)"),
            *(oval(100, 160, r, r * 0.42, "none", stroke="#FFFFFF", stroke_width=2,
                   stroke_opacity=0.5) for r in (30, 48)),
            path("M90 158l4-42h12l4 42z", "#E4D5B0"), oval(100, 118, 36, 11, "#B9A67C"),
            oval(100, 113, 36, 11, "#F4EAD2"), oval(100, 113, 29, 7, water),
            path("M95 112l2-26h6l2 26z", "#F4EAD2"),
            *(line(d, "#DDFBFF", w, stroke_opacity=o) for d, w, o in
              (("M100 86V44", 6, 0.95), ("M99 62C90 36 68 44 62 84M101 62c9-26 31-18 37 22", 4.5, 0.85),
               ("M98 74c-8-20-24-14-30 30M102 74c8-20 24-14 30 30", 3, 0.6),
               ("M68 116c-6 4-8 18-10 32M132 116c6 4 8 18 10 32M84 122v26M116 122v26", 3, 0.7))),
            *(circle(x, y, r, "#FFFFFF") for x, y, r in ((100, 38, 4), (60, 90, 3), (141, 90, 3), (76, 44, 2.5),
                                                         (126, 46, 2.5))),
            *(circle(x, y, 5, c) for x, y, c in ((60, 164, "#FF8E9E"), (138, 158, "#FFD66B"), (124, 172, "#FF8E9E"))))


def cypress(p):
    return (shadow(46, 20), path("M94 140h12v24c-4 3-8 3-12 0z", "#7A4A2A"),
            path("M100 8c34 48 42 104 22 138-12 10-32 10-44 0C58 112 66 56 100 8z", darker(LEAF_DARK, 0.3),
                 transform="translate(0 4)"),
            path("M100 8c34 48 42 104 22 138-12 10-32 10-44 0C58 112 66 56 100 8z",
                 p.fill("#4FBF7B", "#11593A", x=0.6)),
            line("M98 34c-12 24-18 50-18 80M104 52c8 20 12 44 8 78M94 84c-2 16-2 30 2 46", "#9BEBB0", 5,
                 stroke_opacity=0.35),
            *(circle(x, y, 8, LEAF) + circle(x, y - 4, 5, c) for x, y, c in ((62, 160, "#FFD66B"), (78, 170, "#FF8E9E"),
                                                                             (124, 170, "#FFFFFF"), (140, 160, "#FF8E9E"))))


def orange(p):
    crown = ((66, 78, 30), (134, 78, 30), (100, 50, 34), (82, 96, 28), (120, 98, 28), (100, 76, 36))
    fruit = ((66, 66), (94, 40), (128, 58), (84, 88), (116, 96), (142, 86), (60, 94), (104, 68))
    return (shadow(50, 22), path("M94 106h12l2 36H92z", "#8A5A34"),
            path("M66 132h68l-8 38c-16 8-36 8-52 0z", "#123E8A"),
            path("M66 130h68l-8 36c-16 8-36 8-52 0z", p.fill("#5E9BFF", "#1F50B0")), oval(100, 131, 34, 9, "#F4EAD2"),
            oval(100, 131, 28, 6, "#6A4526"),
            *(path(polygon(x, 152, 8, 4), "#FFFFFF", opacity=0.9) for x in (80, 100, 120)), leaves(p, crown),
            *(circle(x, y + 2, 9, "#A84A0E") + circle(x, y, 9, p.fill("#FFC15C", "#F07A1B")) +
              circle(x - 3, y - 3, 2.4, "#FFFFFF", opacity=0.8) for x, y in fruit))


def windtower(p):
    """A wind tower, which cools the house below."""
    left, right, top = "#F3CFA0", "#C4905E", "#FFE5C2"
    slots = "".join(box(x, -58, 6, 46, 3, "#6A4128") for x in (7, 18, 29))
    return (shadow(84, 44), block(100, 154, 76, 48, top, left, right), path(diamond(100, 106, 62), "#E0B283"),
            on_wall(-1, 24, 154, arch(22, -4, 22, 34, "#6A4128"), arch(52, -8, 12, 20, LAMP)),
            on_wall(1, 100, 196, arch(24, -10, 12, 20, LAMP), arch(48, -10, 12, 20, LAMP)),
            block(106, 108, 44, 84, top, left, right), on_wall(-1, 62, 108, slots, box(0, -70, 44, 5, 0, "#2BB8A6")),
            on_wall(1, 106, 132.6, slots, box(0, -70, 44, 5, 0, "#1A8478")), path(diamond(106, 24, 34), "#D9A878"),
            path(diamond(106, 24, 22), "#8A5A38"))


def pavilion(p):
    """A blue dome on white walls."""
    tiles = "".join(path(polygon(x, y, 5, 4), "#FFE08A") for x, y in ((76, 62), (92, 66), (108, 66), (124, 62),
                                                                      (84, 48), (100, 50), (116, 48)))
    return (shadow(86, 46), block(100, 156, 80, 12, "#E4D5B0", "#CDBB90", "#A8956A"),
            block(100, 142, 64, 56, "#FFFFFF", "#FFF9EA", "#D5C8A8"),
            on_wall(-1, 36, 142, box(0, -54, 64, 7, 0, "#2A7FC0"), arch(18, -2, 18, 36, "#1B4E8E"),
                    arch(46, -2, 18, 36, "#1B4E8E"),
                    arch(18, -2, 10, 26, LAMP), arch(46, -2, 10, 26, LAMP)),
            on_wall(1, 100, 177.8, box(0, -54, 64, 7, 0, "#1F6098"), arch(18, -2, 18, 36, "#153C70"),
                    arch(46, -2, 18, 36, "#153C70"),
                    arch(18, -2, 10, 26, "#E8B766"), arch(46, -2, 10, 26, "#E8B766")),
            oval(100, 84, 46, 18, "#1F6098"), path("M54 70h92v14c0 24-92 24-92 0z", "#2A7FC0"),
            oval(100, 71, 46, 15, "#FFF9EA"),
            dome(100, 76, 46, 62, p.fill("#5BE0D8", "#14788C", x=0.7)), tiles,
            path("M70 44c4-12 12-20 20-24-8 14-12 26-12 40-6-2-8-8-8-16z", "#FFFFFF", opacity=0.45))


def tower(p):
    """The white tower at the entrance of the capital."""
    marble, shade = p.fill("#FFFFFF", "#C9CDE4", x=0.8), "#8E95BE"
    leg = "M30 168C68 142 78 108 80 62V34h40v28c2 46 12 80 50 106h-40c-6-30-16-48-30-48s-24 18-30 48z"
    return (shadow(86, 34), path(diamond(100, 162, 90), "#6FA36B"), path(diamond(100, 160, 80), "#8CCB86"),
            path(leg, "#6A709A", transform="translate(0 5)"), path(leg, marble),
            path("M82 106q18-26 36 0l-4-40H86z", shade),
            *(line(f"M{x} 44v46", "#FFFFFF", 3, stroke_opacity=0.8) for x in (92, 100, 108)),
            box(74, 24, 52, 12, 3, "#FFFFFF"), box(74, 32, 52, 5, 2, shade), box(82, 14, 36, 11, 3, marble),
            *(box(86 + i * 8, 17, 4, 6, 1, "#2A7FC0") for i in range(4)),
            path("M52 166c14-10 22-32 25-60M148 166c-14-10-22-32-25-60", "none", stroke=shade, stroke_width=3),
            *(circle(x, y, 5, c) for x, y, c in ((44, 172, "#FF8E9E"), (62, 182, "#FFD66B"), (100, 190, "#FF8E9E"),
                                                 (138, 182, "#FFD66B"), (156, 172, "#FF8E9E"))))


def bridge(p):
    wall, shade = p.fill("#FFE0B0", "#D9A066"), "#8F5A34"
    return (path(diamond(100, 160, 96), "#0F5F80"), path(diamond(100, 157, 94), p.fill("#5CC8E6", "#1B7DA8")),
            *(line(d, "#FFFFFF", 2.6, stroke_opacity=0.5) for d in ("M40 158h22M118 186h24M90 196h16M146 166h20M60 178h14")),
            box(10, 112, 180, 56, 6, shade), box(10, 106, 180, 56, 6, wall),
            *(arch(x, 164, 24, 40, "#1B5A78") for x in (32, 66, 100, 134, 168)),
            *(arch(x, 164, 17, 31, "#FFC873", opacity=0.75) for x in (32, 66, 100, 134, 168)),
            box(4, 100, 192, 10, 3, shade), box(4, 96, 192, 9, 3, "#FFF0D2"),
            box(16, 66, 168, 32, 4, wall), *(arch(22 + i * 17.4, 96, 11, 24, "#7A4A2A") for i in range(10)),
            box(12, 60, 176, 8, 3, "#FFF0D2"),
            box(78, 40, 44, 58, 4, wall), arch(100, 98, 24, 44, "#7A4A2A"), arch(100, 98, 16, 34, LAMP),
            box(74, 34, 52, 8, 3, "#FFF0D2"),
            *(oval(x, 172, 11, 3.4, LAMP, opacity=0.5) for x in (32, 66, 100, 134, 168)))


def lantern(p):
    glow = p.fill((0, "#FFE9A8", 0.85), (0.5, "#FFC95C", 0.25), (1, "#FFC95C", 0), round_=True)
    pane = "M76 58h48l10 54c-10 12-58 12-68 0z"
    return (shadow(44, 18), oval(100, 160, 70, 26, LAMP, opacity=0.22), circle(100, 86, 84, glow),
            oval(100, 168, 32, 12, BRASS_DEEP), oval(100, 163, 32, 12, BRASS_DARK),
            path("M94 118h12v46H94z", BRASS_DARK),
            path(pane, BRASS_DEEP, transform="translate(0 4)"), path(pane, p.fill("#FFF3B8", "#FF9F3A")),
            path("M76 58h16l-4 60c-10 0-18-2-22-6z", "#E4536A", opacity=0.85),
            path("M124 58h-16l4 60c10 0 18-2 22-6z", "#2BB8A6", opacity=0.9),
            line("M76 58l-10 54M92 58l-4 60M108 58l4 60M124 58l10 54M70 86h60", BRASS_DARK, 4.5),
            path("M68 60c2-22 18-30 32-34 14 4 30 12 32 34z", p.fill(BRASS, BRASS_DARK)),
            box(64, 56, 72, 8, 4, BRASS_DEEP), box(62, 110, 76, 10, 5, BRASS_DARK),
            circle(100, 18, 9, "none", stroke=BRASS_DARK, stroke_width=5),
            *(path(polygon(x, 47, 5, 4), BRASS_DEEP) for x in (84, 100, 116)))


def carpet(p):
    def rug(x, half, y=140):
        return f"M{x - half} {y}C{x - half * 0.6:.0f} {y - half * 0.5:.0f} {x - half * 0.3:.0f} {y - half * 0.36:.0f} {x} {y - half * STEEP:.0f}L{x + half} {y}L{x} {y + half * STEEP:.0f}z"
    fringe = "".join(line(f"M{100 + t * 92:.0f} {192 - t * 51.5:.0f}l5 8M{100 - t * 92:.0f} {192 - t * 51.5:.0f}l-5 8",
                          "#FFF3D8", 3) for t in (i / 12 for i in range(13)))
    return (oval(100, 176, 80, 22, NIGHT, opacity=0.3),
            tag("g", fringe, path(rug(100, 94), "#5E1222", transform="translate(0 6)"), path(rug(100, 94), "#B3243C"),
                path(rug(100, 82), SAFFRON), path(rug(100, 77), "#173A78"),
            path(rug(100, 62), "#E4536A"), path(rug(100, 58), p.fill("#C9374C", "#8E1B30")),
            *(path(diamond(x, y, 9), "#FFE08A") for x, y in ((32, 140), (168, 140), (100, 102), (100, 178), (66, 121),
                                                             (134, 121), (66, 159), (134, 159))),
            path(diamond(100, 140, 34), "#FFE08A"), path(diamond(100, 140, 28), "#173A78"),
                path(diamond(100, 140, 17), "#2BB8A6"), path(diamond(100, 140, 8), "#FFF3D8"),
            transform="translate(0 -20)"),
            *(line(d, "#FFFFFF", 3.4, stroke_opacity=0.55) for d in ("M28 160h34M52 172h30M128 170h36",
                                                                     "M20 60q10-6 18 0M150 56q10-6 20 0")),
            group(path("M0-14C3-4 4-3 14 0 4 3 3 4 0 14-3 4-4 3-14 0-4-3-3-4 0-14z", "#FFF3C8"), at=(150, 72)),
            group(path("M0-9C2-3 3-2 9 0 3 2 2 3 0 9-2 3-3 2-9 0-3-2-2-3 0-9z", "#FFF3C8"), at=(44, 84)))


def vase(p):
    jar = "M82 60c0 12-34 20-34 58 0 32 20 50 52 50s52-18 52-50c0-38-34-46-34-58z"
    clay = p.fill((0, "#2458B8"), (0.3, "#6FB0FF"), (1, "#123E8A"), x=1, y=0)
    def flower(x, y, tone):
        return "".join(circle(x + 8 * math.cos(a), y + 8 * math.sin(a), 7,
                              tone) for a in (0, 1.257, 2.513, 3.77, 5.027)) + circle(x, y, 5, SAFFRON)
    return (shadow(54, 20), line("M96 58C92 40 78 34 70 24M102 58V22M106 58c4-16 16-20 26-30", LEAF_DARK, 4.5),
            path("M84 42c-14-2-20 4-22 10 10 4 20 0 22-10zM116 44c12-4 20 0 24 6-10 6-20 4-24-6z", LEAF),
            flower(68, 22, "#FF8E9E"), flower(102, 16, "#FFFFFF"), flower(134, 26, "#FF8E9E"),
            path(jar, "#0B2A63", transform="translate(0 4)"), path(jar, clay),
            oval(100, 60, 20, 6, "#FFF9EA"), oval(100, 60, 14, 3.6, "#0B2A63"),
            line("M70 88c20 8 40 8 60 0M56 142c24 14 64 14 88 0", "#FFF9EA", 5),
            *(path(polygon(x, y, 13, 8, 8), "#FFF9EA") + circle(x, y, 4, SAFFRON) for x,
              y in ((100, 118), (69, 112), (131, 112))),
            path("M62 100c4-10 10-16 18-20-4 16-6 40 0 66-14-8-22-26-18-46z", "#FFFFFF", opacity=0.25))


def pomegranates(p):
    def fruit(x, y, r, open_=False):
        crown = path(f"M{x - r * 0.3} {y - r * 0.85}"
                     f"l-{r * 0.12}-{r * 0.4} {r * 0.25} {r * 0.16} {r * 0.17}-{r * 0.26} {r * 0.17} {r * 0.26} {r * 0.25}-{r * 0.16}-{r * 0.12} {r * 0.4}z", "#A81F3C")
        seeds = "".join(circle(x + r * a, y + r * b, r * 0.14, "#FF4F70") +
                        circle(x + r * a - 1.4, y + r * b - 1.6, r * 0.045, "#FFFFFF")
                        for a, b in ((-0.34, -0.1), (0, -0.2), (0.32, -0.1), (-0.2, 0.16), (0.14, 0.14), (0.4, 0.2),
                                     (-0.02, 0.42), (-0.36, 0.4), (0.28, 0.46)))
        return (circle(x, y + 3, r, "#6E0F24") + circle(x, y, r, p.fill("#FF7E8E", "#B3203A")) + crown +
                (path(polygon(x, y + r * 0.12, r * 0.74, 9, r * 0.6), "#FFE9C8") +
                 seeds if open_ else oval(x - r * 0.4, y - r * 0.4, r * 0.2, r * 0.32, "#FFFFFF", opacity=0.5)))
    return (shadow(76, 24), fruit(54, 92, 27), fruit(148, 92, 28), fruit(74, 62, 26), fruit(128, 60, 27),
            fruit(100, 88, 36, True), path("M146 62c16-12 28-8 34 0-12 10-26 10-34 0z", LEAF),
            path("M24 116h152c-4 34-32 54-76 54s-72-20-76-54z", "#0B4F56"),
            path("M24 112h152c-4 34-32 54-76 54s-72-20-76-54z", p.fill("#4FDCC8", "#14847C")),
            line("M32 130c40 16 96 16 136 0", "#FFF3D8", 4), *(path(polygon(x, y, 8, 8, 5), "#FFE08A") for x,
                                                               y in ((64, 148), (100, 153), (136, 148))),
            box(20, 108, 160, 9, 4, "#FFF3D8"))


def roses(p):
    def rose(x, y, r, light="#FF8E9E", dark="#C9374C"):
        return (circle(x, y + 2, r, darker(dark, 0.35)) + circle(x, y, r, p.fill(light, dark)) +
                line(f"M{x - r * 0.5} {y - r * 0.1}c{r * 0.2}-{r * 0.7} {r * 0.9}-{r * 0.6} {r} 0-{r * 0.1} {r * 0.6}-{r * 0.8} {r * 0.5}-{r * 0.7} 0 {r * 0.1}-{r * 0.3} {r * 0.4}-{r * 0.3} {r * 0.4} 0", darker(dark, 0.3), r * 0.14))
    bush = ((44, 128, 28), (156, 128, 28), (70, 96, 32), (130, 96, 32), (100, 74, 32), (100, 132, 36), (70, 146, 26),
            (130, 146, 26))
    return (shadow(84, 32), leaves(p, bush),
            *(rose(x, y, r) for x, y, r in ((100, 58, 18), (62, 88, 17), (140, 90, 18), (36, 128, 14), (106, 104, 19),
                                            (166, 130, 14), (74, 136, 17), (132, 142, 17))),
            rose(84, 166, 10, "#FFE08A", "#E59A1C"), rose(150, 162, 9, "#FFFFFF", "#D9C9E8"))


def camel(p):
    coat, dark = p.fill("#F0C68A", "#C98A4A"), "#8F5A2A"
    body = "M40 112c0-22 16-30 30-28 4-24 14-36 26-36s20 14 24 36c10 2 20 0 24-12l8-34c2-12 28-14 36-4l6 8c2 6-4 8-10 8l-12 2-8 40c-4 22-18 34-34 34H60c-14 0-20-6-20-14z"
    legs = ((54, dark), (122, dark), (68, "#D9A066"), (110, "#D9A066"))
    return (shadow(80, 20), *(path(f"M{x} 108h13l-2 50 3 12h-14z", tone) for x, tone in legs),
            line("M42 104c-10 8-10 22-8 32", dark, 5), circle(34, 138, 5, dark),
            path(body, dark, transform="translate(0 4)"), path(body, coat), path("M160 30l2-10 7 9z", "#C98A4A"),
            circle(174, 40, 3.6, INK), line("M180 50l8-2", dark, 3),
            path("M66 82c20 10 40 10 58 0l10 40c-26 12-52 12-78 0z", "#6E1527", transform="translate(0 3)"),
            path("M66 82c20 10 40 10 58 0l10 40c-26 12-52 12-78 0z", p.fill("#F2687E", "#A81F3C")),
            line("M62 96c24 10 44 10 66 0M58 112c26 12 50 12 74 0", SAFFRON, 5),
            *(path(polygon(x, y, 6, 4), "#FFF3D8") for x, y in ((78, 107), (95, 110), (112, 107))),
            *(line(f"M{x} {y}v9", SAFFRON, 3) for x, y in ((58, 125), (70, 129), (82, 131), (95, 132), (108, 131),
                                                           (120, 129), (132, 125))),
            line("M150 64c8 6 18 6 24 2", "#2BB8A6", 6), circle(160, 72, 5, SAFFRON))


def peacock(p):
    feathers = []
    for count, reach, size in ((11, 84, 11), (9, 64, 9), (7, 45, 7)):
        for i in range(count):
            a = math.radians(-180 + 12 + i * 156 / (count - 1))
            x, y = 100 + reach * math.cos(a), 134 + reach * 1.08 * math.sin(a)
            feathers.append(line(f"M100 134L{x:.0f} {y:.0f}", "#1F8A5A", 7) +
                            oval(x, y, size + 3, size + 3, "#14703C") + oval(x, y, size, size, "#5BD98A") +
                            oval(x, y, size * 0.66, size * 0.66, "#FFD66B") +
                            oval(x, y, size * 0.42, size * 0.42, "#1F50B0"))
    neck = "M84 164c-14-14-12-36 2-48 8-8 6-16 6-24 0-14 22-14 22 2 0 12-4 18 4 28 12 16 8 34-6 42z"
    return (shadow(66, 20), *feathers, line("M92 160v16M108 160v16M86 177h10M104 177h10", "#E59A1C", 4),
            path(neck, "#0E2A6B", transform="translate(2 2)"), path(neck, p.fill("#4FB6F0", "#1C45B0")),
            path("M112 88l14 4-13 5z", SAFFRON), circle(106, 88, 3.4, INK), circle(107, 87, 1.2, "#FFFFFF"),
            line("M98 78l-6-12M103 76v-13M108 78l6-11", "#4FB6F0", 2.6),
            *(circle(x, y, 3.4, "#8FF0E2") for x, y in ((91, 65), (103, 62), (115, 66))),
            line("M88 132c8 6 16 6 24 0M86 146c8 7 20 7 28 0", "#8FF0E2", 3, stroke_opacity=0.7))


def tar(p):
    wood, dark = p.fill("#D6773C", "#8A3B1A"), "#4A1E0E"
    belly = "M0 8C-26 6-34-16-28-30c4-8 12-8 12-14S-26-62-18-74C-8-84 8-84 18-74s-2 24-2 30 8 6 12 14C34-16 26 6 0 8z"
    return (shadow(72, 24), path("M30 150c20-12 120-12 140 0 8 14 0 26-8 28-40 8-84 8-124 0-8-2-16-14-8-28z",
                                 "#3C1A66"), path("M30 146c20-12 120-12 140 0 8 14 0 26-8 28-40 8-84 8-124 0-8-2-16-14-8-28z", p.fill("#A97BEB", "#5B2C8C")),
            line("M38 164c40 8 84 8 124 0", SAFFRON, 4), *(line(f"M{x} {y}l{d} 8", SAFFRON, 4) for x, y,
                                                           d in ((30, 150, -8), (170, 150, 8))),
            group(box(-6, -130, 12, 64, 3, dark), box(-5, -130, 7, 64, 2, "#B5622E"), box(-10, -146, 20, 26, 6, dark),
                  *(line(f"M{-16 if i % 2 else 10} {-140 + i * 5}h6", "#FFF3D8", 4) for i in range(4)),
                  path(belly, dark, transform="translate(0 4)"), path(belly, wood),
                  path("M0 0c-18-2-22-14-19-24 5-10 33-10 38 0 3 10-1 22-19 24z", "#FFF3D8"),
                  path("M0-50c-11 0-14-10-10-18 5-7 15-7 20 0 4 8 1 18-10 18z", "#FFF3D8"),
                  *(line(f"M{x}-130V-12", "#FFE9A8", 1.3) for x in (-3, 0, 3)), box(-8, -17, 16, 4, 2, dark),
                  *(box(-6, y, 12, 2, 0, "#FFF3D8") for y in range(-120, -78, 10)), at=(104, 160), turn=18, scale=1.06))


def backgammon(p):
    def half(x, y, tone):  # a board on the ground: one half after the other
        points = "".join(path(f"M{-36 + i * 12} 34h12l-6-30zM{-36 + i * 12}-34h12l-6 30z",
                              ("#E4536A", "#FFF3D8")[i % 2]) for i in range(6))
        return tag("g", box(-44, -42, 88, 84, 5, "#5E2C1B"), box(-38, -36, 76, 72, 2, tone), points,
                   transform=f"matrix(.74 .41 -.74 .41 {x} {y})")
    def man(x, y, light, dark):
        return oval(x, y + 4, 9, 5.4, darker(dark, 0.4)) + oval(x, y, 9, 5.4, p.fill(light, dark))
    def die(x, y):
        return block(x, y, 11, 13, "#FFFFFF", "#F1E6CE", "#CDBB90") + oval(x, y - 13, 2.4, 1.6,
                                                                           "#C9374C") + circle(x - 6, y - 3, 1.6, INK) + circle(x + 5, y + 1, 1.6, INK) + circle(x + 7, y - 6, 1.6, INK)
    return (shadow(94, 46, 100, 158), path("M8 138l64-36 118 66-64 36z", "#3A1810", transform="translate(0 4)"),
            half(68, 134, "#8F4A26"), half(132, 170, "#8F4A26"),
            *(man(x, y, "#FFFFFF", "#D9C9A3") for x, y in ((62, 112), (74, 119), (120, 196), (36, 140), (36, 134))),
            *(man(x, y, "#5C7F8A", "#12312F") for x, y in ((164, 158), (152, 151), (152, 145), (58, 152), (104, 170))),
            die(90, 134), die(128, 156))


def cat(p):
    fur, shade = p.fill("#FFFFFF", "#E0D3E8"), "#B7A3C9"
    body = "M60 166c-14-34-4-66 40-68 44 2 54 34 40 68-20 10-60 10-80 0z"
    head = "M54 66l-6-40 26 16c16-6 36-6 52 0l26-16-6 40c10 36-14 50-46 50s-56-14-46-50z"
    return (shadow(66, 20), path("M134 160c30 6 44-16 34-36-4-8-16-4-12 6 4 12-10 18-26 12z", shade),
            path("M134 156c30 6 44-16 34-36-4-8-16-4-12 6 4 12-10 18-26 12z", fur),
            path(body, shade, transform="translate(0 5)"), path(body, fur),
            *(oval(x, 166, 17, 10, shade) + oval(x, 163, 17, 10, "#FFFFFF") for x in (80, 120)),
            line("M100 128v30", shade, 3),
            path("M62 106c22 16 54 16 76 0l-2 14c-20 12-52 12-72 0z", p.fill("#4FDCC8", "#14847C")),
            path(head, shade, transform="translate(0 4)"), path(head, fur),
            path("M55 36l12 10-10 8zM145 36l-12 10 10 8z", "#FFB0BE"),
            *(oval(x, 70, 11, 12, "#2A56B8") + oval(x, 70, 11, 12, "none", stroke=shade, stroke_width=2) +
              oval(x, 71, 4.4, 9, INK) + circle(x + 4, 66, 3, "#FFFFFF") for x in (78, 122)),
            path("M94 86h12l-6 7z", "#FF7E92"), line("M100 93c-2 8-12 8-14 2M100 93c2 8 12 8 14 2M52 84H34M54 92l-18 6"
                                                     "M148 84h18M146 92l18 6", "#8E7AA3", 2.6),
            circle(100, 122, 9, BRASS_DEEP), circle(100, 120, 9, p.fill("#FFF0B8", BRASS_DARK)))


def balloon(p):
    gores = "".join(path(f"M100 4C{100 + a * 66:.0f} 4 {100 + a * 66:.0f} 70 {100 + a * 13:.0f} 112H{100 + b * 13:.0f}"
                         f"C{100 + b * 66:.0f} 70 {100 + b * 66:.0f} 4 100 4z", tone)
                    for a, b, tone in ((-1.3, -0.8, "#C9374C"), (-0.8, -0.28, "#FFD66B"), (-0.28, 0.28, "#2BB8A6"),
                                       (0.28, 0.8, "#FFD66B"), (0.8, 1.3, "#A81F3C")))
    return (shadow(40, 14, 100, 178), gores, path("M30 52c40 14 100 14 140 0l-1 14c-40 14-98 14-138 0z", "#173A78"),
            *(path(polygon(x, y, 6, 4), "#FFF3D8") for x, y in ((46, 63), (72, 68), (100, 70), (128, 68), (154, 63))),
            path("M58 24c8-10 18-14 26-16-14 20-16 50-8 84C56 70 48 44 58 24z", "#FFFFFF", opacity=0.3),
            line("M84 112l4 26M116 112l-4 26M100 112v22", "#5E2C1B", 2.4), box(84, 134, 32, 24, 7, "#5E2C1B"),
            box(84, 132, 32, 23, 7, p.fill("#D68145", "#9A4E26")), line("M86 141h28M86 148h28", "#7A3A1D", 2),
            box(82, 130, 36, 6, 3, BRASS))


def teahouse(p):
    """A bench with a rug, cushions and tea."""
    def glass(x, y):
        return oval(x, y + 5, 9, 4, "#FFF3D8") + path(f"M{x - 5} {y - 8}h10l-2 13h-6z",
                                                      "#C9501B") + box(x - 5, y - 10, 10, 4, 1, "#FFE9C8")
    return (shadow(92, 48), *(box(x, y, 8, 26, 3, "#5E2C1B") for x, y in ((10, 142), (96, 186 - 14), (182, 142))),
            block(100, 148, 88, 14, "#9A4E26", "#B5622E", "#7A3A1D"),
            path(diamond(100, 133, 80), "#8E1B30"), path(diamond(100, 133, 72), SAFFRON),
            path(diamond(100, 133, 67), "#C9374C"), path(diamond(100, 133, 34), "#173A78"),
            path(diamond(100, 133, 24), "#FFE08A"),
            path("M14 126L98 78l2 4v-26l-4-2L12 102z", "#7A3A1D"), path("M186 126L102 78v-24l84 48z", "#9A4E26"),
            *(line(f"M{x} {y}v20", "#5E2C1B", 3) for x, y in ((124, 70), (146, 83), (168, 95), (76, 70), (54, 83),
                                                              (32, 95))),
            *(group(box(-19, -13, 38, 26, 10, darker(tone, 0.3), transform="translate(0 3)"),
                    box(-19, -13, 38, 26, 10, tone), path(polygon(0, 0, 7, 4), "#FFF3D8"), at=(x, y), turn=turn)
              for x, y, turn, tone in ((48, 112, -28, "#2BB8A6"), (78, 94, -28, "#7B4FC0"), (124, 95, 28, "#2BB8A6"),
                                       (154, 112, 28, "#7B4FC0"))),
            oval(100, 138, 27, 14, BRASS_DEEP), oval(100, 135, 27, 14, p.fill("#FFF0B8", BRASS_DARK)), glass(88, 134),
            glass(113, 136), path("M93 118h14c6 8 5 18-1 20H94c-6-2-7-12-1-20z", "#FFFFFF"),
            line("M106 124l8-5", "#FFFFFF", 4), circle(100, 115, 3.4, "#2A56B8"))


SOUVENIRS = (samovar, fountain, cypress, orange, windtower, pavilion, tower, bridge, lantern, carpet, vase,
             pomegranates, roses, camel, peacock, tar,
             backgammon, cat, balloon, teahouse)


def pictures():
    from creatures import CREATURES  # they use the functions above
    from gardens import GARDENS
    from keepsakes import KEEPSAKES
    for draw in SOUVENIRS + GARDENS + CREATURES + KEEPSAKES:
        picture = Picture(200, 220)
        yield "souvenirs/" + draw.__name__, picture.add(*draw(picture))
