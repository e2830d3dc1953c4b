"""Reactions that players can show at the table: faces, and things from a tea-house."""

from shapes import *


def face(p, *features, light="#FFE68A", dark="#F3A92B"):
    return (circle(50, 53, 45, darker(dark, 0.3)), circle(50, 49, 45, dark), circle(50, 48, 41, p.fill(light, dark)),
            oval(38, 20, 15, 7, "#FFFFFF", opacity=0.45, transform="rotate(-24 38 20)"), *features)


def eyes(y=42, size=6):
    return circle(33, y, size, INK) + circle(67, y, size, INK)


def laugh(p):
    return face(p, line("M22 42c4-9 16-9 20 0M58 42c4-9 16-9 20 0", INK, 6),
                path("M22 54h56c0 36-56 36-56 0z", "#7D1B2E"), path("M26 54h48c0 9-48 9-48 0z", "#FFFFFF"),
                path("M35 75c8-8 22-8 30 0-8 8-22 8-30 0z", "#F0627A"),
                path("M14 46c-9 10-9 20-2 20 8 0 8-9 2-20zM86 46c9 10 9 20 2 20-8 0-8-9-2-20z", "#5EC7F2"))


def wow(p):
    return face(p, line("M22 26c4-6 12-7 17-4M61 22c5-3 13-2 17 4", INK, 5), circle(33, 42, 9, "#FFFFFF"), circle(67, 42, 9, "#FFFFFF"),
                eyes(43, 5), oval(50, 71, 12, 15, "#7D1B2E"), oval(50, 78, 8, 6, "#F0627A"))


def cry(p):
    return face(p, line("M21 32l17-5M79 32l-17-5", INK, 5), eyes(44),
                path("M27 50c-9 18-9 30 2 30s11-12 2-30zM73 50c-9 18-9 30 2 30s11-12 2-30z", p.fill("#A6E6FF", "#3FA9DC")),
                path("M37 76c4-15 22-15 26 0z", "#7D1B2E"))


def angry(p):
    return face(p, line("M20 30l20 11M80 30 60 41", INK, 7), eyes(49), line("M32 76c10-12 26-12 36 0", INK, 7),
                light="#FF9A6B", dark="#D93A2F")


def cool(p):
    return face(p, path("M12 34h76v8c0 18-30 20-36 3h-4c-6 17-36 15-36-3z", INK),
                line("M22 41l9-3M62 41l9-3", "#FFFFFF", 4, stroke_opacity=0.7), line("M32 68c10 12 28 10 36-3", INK, 6))


def tea(p):
    glass = "M30 30h40c-2 12-8 16-8 24s7 12 4 22c-2 7-30 7-32 0-3-10 4-14 4-22s-6-12-8-24z"
    return (line("M40 20c-6-7 5-9 0-16M58 20c-6-7 5-9 0-16", "#FFFFFF", 5, stroke_opacity=0.75),
            oval(50, 84, 42, 11, darker(SAFFRON, 0.35)), oval(50, 81, 42, 11, p.fill("#FFFFFF", "#E4D5B0")),
            oval(50, 80, 26, 5, SAFFRON), path(glass, p.fill("#F6C074", "#A8330F")),
            path("M30 30h40l-2 8H32z", "#FFFFFF", opacity=0.55), line("M37 42c3 7 6 9 5 15s-5 9-4 15", "#FFFFFF", 4, stroke_opacity=0.5),
            box(76, 70, 10, 9, 2, "#FFFFFF"))


def rose(p):
    return (line("M50 50c2 18-2 30-6 44", "#1F7E45", 7), path("M48 72c10-16 26-14 32-8-6 12-22 18-32 8z", p.fill("#5CCB77", "#1F8A49")),
            circle(50, 34, 29, darker(POMEGRANATE, 0.3)), path("M21 30c0-20 58-20 58 0 0 22-14 34-29 34S21 52 21 30z", p.fill("#F2687E", "#B3243C")),
            path("M30 24c6-16 34-16 40 0-4 14-36 14-40 0z", "#FF8E9E"), path("M38 22c4-9 20-9 24 0-3 8-21 8-24 0z", "#C9374C"),
            line("M24 38c10 14 42 14 52 0M32 50c10 7 26 7 36 0", "#8E1B30", 4, stroke_opacity=0.6))


def nazar(p):
    """An amulet against the evil eye."""
    return (circle(50, 53, 43, "#0E2A6B"), circle(50, 49, 43, p.fill("#4E86F0", "#1C45B0")), circle(50, 49, 27, "#FFFFFF"),
            circle(50, 49, 18, "#6FC8F5"), circle(50, 49, 10, INK), oval(34, 21, 14, 6, "#FFFFFF", opacity=0.5, transform="rotate(-28 34 21)"))


def love(p):
    return (group(path(HEART, darker(POMEGRANATE, 0.3)), at=(0, 5)), path(HEART, p.fill("#FF7A8C", "#C9374C")),
            oval(31, 32, 12, 8, "#FFFFFF", opacity=0.55, transform="rotate(-34 31 32)"))


def like(p, turned=False):
    light, dark = ("#9AB4C9", "#56758F") if turned else ("#FFE68A", "#F3A92B")
    hand = (path("M36 44c10-8 14-20 15-33 12-3 18 8 14 27h20c12 0 12 16 3 17 8 3 6 15-3 15 6 4 3 14-5 14 3 6-2 11-9 11H52c-8 0-12-3-16-6z",
                 p.fill(light, dark)),
            line("M70 55h16M70 70h13M68 84h9", darker(dark, 0.3), 4, stroke_opacity=0.6), box(8, 42, 24, 50, 7, "#2BB8A6" if not turned else "#C9374C"))
    return (tag("g", *hand, transform="rotate(180 50 52)") if turned else group(*hand),)


def dislike(p):
    return like(p, turned=True)


def question(p):
    return (circle(50, 53, 45, darker("#7B4FC0", 0.3)), circle(50, 49, 45, p.fill("#B78BEF", "#7B4FC0")),
            line("M36 38c2-22 32-20 30-2-1 12-16 12-16 25", "#FFFFFF", 11), circle(50, 76, 7, "#FFFFFF"))


def pictures():
    for draw in (laugh, cool, wow, cry, angry, tea, rose, nazar, love, like, dislike, question):
        picture = Picture(100, 100)
        yield "reactions/" + draw.__name__, picture.add(*draw(picture))
