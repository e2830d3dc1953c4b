"""Souvenirs: animals. For their size and position, see souvenirs.py."""

from shapes import *
from souvenirs import BRASS, BRASS_DARK, LEAF, LEAF_DARK, leaves, shadow


def eye(x, y, r=4):
    return circle(x, y, r, INK) + circle(x + r * 0.3, y - r * 0.35, r * 0.36, "#FFFFFF")


def solid(p, d, light, dark, edge, lift=4):
    """A body with its own shadow along the lower edge."""
    return path(d, edge, transform=f"translate(0 {lift})") + path(d, p.fill(light, dark))


def horse(p):
    gold = ("#FFD98A", "#D08A2E", "#7A4A14")
    legs = "".join(path(f"M{x} 112h14l-3 44 3 14h-13l-3-14z", tone) for x, tone in ((56, "#9A6220"), (122, "#9A6220"), (70, "#C9822A"), (108, "#C9822A")))
    body = "M46 104c0-16 14-24 32-24h30c10-4 12-14 14-26 2-16 10-28 24-32l4-12 8 12c14 6 22 16 24 26 2 8-8 12-14 8l-16-4c-2 22-6 44-14 58-8 10-18 12-30 12H66c-14 0-20-8-20-18z"
    return (shadow(76, 20), path("M48 92c-20 0-26 18-24 44 2 14 0 20-6 26 20-4 26-20 24-38 0-10 4-18 12-20z", "#5E3410"), legs, *(box(x, 160, 16, 9, 3, "#3A200C") for x in (54, 68, 106, 120)), solid(p, body, *gold),
            path("M148 16c-18 6-28 22-30 42-2 10-6 16-12 20 14 2 22-4 26-16 4-16 10-26 22-32z", "#5E3410"), eye(160, 36), circle(177, 48, 2, INK), path("M72 80c10 6 28 6 38 0l6 32c-14 8-36 8-50 0z", "#A81F3C"), line("M70 88c14 6 32 6 42 0M66 106c16 8 36 8 50 0", SAFFRON, 4),
            line("M150 28l20 16M146 48l18-6", "#C9374C", 4), circle(150, 28, 4, SAFFRON), path("M68 112c2 8 2 8 4 0M84 116c2 8 2 8 4 0M100 115c2 8 2 8 4 0", SAFFRON))


def gazelle(p):
    body = "M48 104c0-14 12-20 28-20h26c10 0 14-10 16-24 2-12 8-22 18-24l8 0c12 2 22 10 26 16 2 6-4 10-10 8l-18-2c-2 18-4 36-10 46-6 10-16 12-26 12H66c-12 0-18-6-18-12z"
    return (shadow(66, 18), *(path(f"M{x} 110h8l-1 52h-7z", tone) + box(x, 160, 9, 7, 2, "#4A2C18") for x, tone in ((58, "#A8703A"), (116, "#A8703A"), (70, "#D9A066"), (106, "#D9A066"))), line("M50 96c-8-2-12 4-12 12", "#4A2C18", 6), solid(p, body, "#F5CB94", "#C98A4A", "#8F5A2A"),
            path("M56 112c18 6 46 6 60-2-2 6-8 8-16 8H66c-6 0-10-2-10-6z", "#FFF9EA"), line("M134 38C128 24 132 12 142 4M144 36c-2-12 2-22 14-28", "#4A3020", 5), line("M131 30l6 1M133 21l6 1M144 27l6 1", "#C9A87C", 2.4),
            path("M130 40l-20-8c2 10 8 14 18 14z", "#D9A066"), eye(152, 48), circle(168, 56, 2.6, INK), line("M124 62c6 4 12 4 18 2", "#2BB8A6", 5), circle(134, 68, 4, SAFFRON), *(oval(x, 168, 9, 4, LEAF) for x in (44, 140)))


def flamingo(p):
    return (oval(100, 166, 74, 24, "#12617C"), oval(100, 163, 72, 23, p.fill("#8FE4F5", "#1E8FB8")), line("M104 112v50", "#E5567A", 5), line("M92 110l-12 18 20 6", "#E5567A", 5), *(oval(104, 164, r, r * 0.3, "none", stroke="#FFFFFF", stroke_width=2, stroke_opacity=0.7) for r in (14, 26)),
            path("M40 92c-10 4-20 2-26-4 12-2 18-8 26-16z", "#D9486E"), solid(p, "M36 88c6-24 34-34 60-28 22 4 34 14 34 30 0 18-20 28-46 26-26 0-46-10-48-28z", "#FFB8CC", "#F0668A", "#B5305A"), path("M46 88c16-14 42-16 62-6-10 18-42 22-62 6z", "#F98AA8"), line("M58 90c12 6 24 6 36 0M66 98c8 4 18 4 26-2", "#FFD9E4", 3),
            line("M122 84c22-6 28-22 14-36-12-12-6-30 12-30", "#C93A66", 17), line("M122 82c22-6 28-22 14-36-12-12-6-30 12-30", "#FF9DB8", 13), circle(150, 20, 12, "#FF9DB8"), path("M156 12c14 0 20 8 18 22-4 2-6 0-8-4-2-4-6-6-12-6z", "#FFF3DC"), path("M168 22c6 2 8 6 6 14-6 0-8-4-9-8z", INK), eye(151, 17, 3.4),
            line("M30 176v-26M38 178v-34M166 178v-24", LEAF_DARK, 4), oval(38, 142, 3.4, 8, "#8A5A34"), oval(30, 146, 3, 7, "#8A5A34"), oval(166, 150, 3, 7, "#8A5A34"))


def nightingale(p):
    def rose(x, y, r):
        return circle(x, y + 2, r, "#7D1B2E") + circle(x, y, r, p.fill("#FF8E9E", "#C9374C")) + line(f"M{x - r * 0.5:.0f} {y}q{r * 0.5:.0f}-{r} {r} 0-{r * 0.4:.0f} {r * 0.8:.0f}-{r * 0.8:.0f} {r * 0.2:.0f}", "#8E1B30", 2.6)
    return (shadow(50, 18), path("M72 150h56l-8 24c-12 5-28 5-40 0z", "#0B4F56"), path("M72 146h56l-8 24c-12 5-28 5-40 0z", p.fill("#4FDCC8", "#14847C")), box(66, 140, 68, 10, 5, "#FFF3D8"), line("M100 142C96 112 64 116 44 98M100 142c2-26 26-24 48-40M100 142V112", "#6A4128", 6),
            leaves(p, ((40, 96, 14), (60, 110, 13), (150, 100, 14), (132, 116, 13), (100, 120, 14))), rose(34, 84, 14), rose(160, 88, 15), rose(112, 122, 11), path("M58 90L28 116l10 4 34-20z", "#7A4A2A"),
            solid(p, "M56 86c2-28 22-46 44-44 14 0 24 10 24 22 0 26-20 42-44 42-14 0-24-8-24-20z", "#D9A878", "#A8703A", "#6A4128"), path("M84 104c20-2 36-14 39-36 6 20-8 40-33 38z", "#FFF3DC"), path("M60 88c8-20 26-26 42-20-2 18-20 30-42 20z", "#8A5A34"), line("M68 86c10 2 18 0 26-8M74 92c8 2 14-1 20-6", "#C99A66", 2.6),
            path("M122 54l20-6-16 16z", SAFFRON), path("M123 62l14 4-14 2z", "#D9902A"), eye(112, 56), line("M88 106v8M98 105v9", "#D9902A", 3.4), *(path(f"M{x} {y}v-18l12-4v16", "none", stroke="#FFE08A", stroke_width=3.4) + oval(x - 3, y, 4.6, 3.4, "#FFE08A") + oval(x + 9, y - 5, 4.6, 3.4, "#FFE08A") for x, y in ((150, 38), (170, 62))))


def turtle(p):
    skin = ("#A6D65A", "#5C9A34", "#33641C")
    return (shadow(80, 22), path("M30 134c-12 2-20 10-18 16 10 0 18-4 24-10z", skin[1]), *(solid(p, f"M{x} 134h26c4 14 2 28-4 34h-20c-6-8-6-22-2-34z", *skin) for x in (42, 112)), solid(p, "M134 122c4-22 16-38 34-38 16 0 24 12 22 24-2 14-12 20-26 22-8 2-12 6-16 12z", *skin),
            path("M24 134c2-50 34-78 72-78s66 28 66 72c-6 14-24 20-66 20s-66-2-72-14z", "#5E3410", transform="translate(0 4)"), path("M24 132c2-50 34-78 72-78s66 28 66 72c-6 14-24 20-66 20s-66-2-72-14z", p.fill("#E8B766", "#8F5A24")),
            *(path(polygon(x, y, r, 6), "#C9822A") + path(polygon(x, y - 1, r * 0.72, 6), "#F5CB7A") for x, y, r in ((94, 84, 19), (58, 100, 16), (130, 100, 16), (94, 120, 17), (58, 130, 10), (130, 130, 10))),
            line("M24 134c20 14 118 16 138-6", "#FFE9B0", 6), eye(174, 100, 5), line("M178 116c4 2 8 0 10-4", "#33641C", 3), path("M150 84c4-10 18-14 28-6l-4 10z", "#FFF3D8"), circle(160, 78, 5, "#FF8E9E"), circle(170, 76, 5, SAFFRON))


def goldfish(p):
    def fish(x, y, scale, turn=0):
        return group(path("M-20 0c-12-12-22-12-26-8 4 6 4 14 0 20 6 2 16 0 26-12z", "#F07A1B"), path("M-24 0C-14-16 14-18 26 0 14 16-14 16-24 0z", "#B5301C", transform="translate(0 2)"), path("M-24 0C-14-16 14-18 26 0 14 16-14 16-24 0z", p.fill("#FFB04A", "#E5402A")), path("M-6-12c6-10 16-8 18-2z", "#F07A1B"), line("M8-8c-4 6-4 10 0 16", "#FFD98A", 2.4), eye(15, -3, 3.4), at=(x, y), scale=scale, turn=turn)
    return (shadow(64, 20), path("M46 66C18 88 20 150 62 168h76c42-18 44-80 16-102z", "#BFEFFF", opacity=0.45), path("M33 96c-10 34 4 62 31 70h72c27-8 41-36 31-70-30 8-104 8-134 0z", p.fill("#7FE0F5", "#2A93BC"), opacity=0.85), oval(100, 97, 67, 10, "#C8F6FF", opacity=0.9),
            *(circle(x, y, r, c) for x, y, r, c in ((70, 160, 6, "#FFF3D8"), (84, 163, 7, "#FF8E9E"), (100, 161, 6, "#2BB8A6"), (116, 163, 7, SAFFRON), (130, 160, 6, "#FFFFFF"))), line("M62 158c-4-14 6-20 2-34M136 158c6-12-4-18 2-30", "#2E9B57", 5), fish(92, 122, 1.0, -6), fish(128, 142, 0.62, 8),
            *(circle(x, y, r, "none", stroke="#FFFFFF", stroke_width=2) for x, y, r in ((126, 112, 4), (132, 104, 2.6))), path("M46 66C18 88 20 150 62 168h76c42-18 44-80 16-102z", "none", stroke="#FFFFFF", stroke_width=4, stroke_opacity=0.8), oval(100, 66, 54, 11, "none", stroke="#FFFFFF", stroke_width=5), path("M36 100c0-12 6-22 14-28l8 2c-8 10-12 20-12 34z", "#FFFFFF", opacity=0.7))


def spots(points, tone="#3A2416"):
    return "".join(oval(x, y, r, r * 0.8, tone) for x, y, r in points)


def cheetah(p):
    coat = ("#FFDD9A", "#E0A24A", "#8F5A1C")
    return (shadow(76, 20), line("M140 150c30 6 44-14 34-34-4-10 4-18 12-16", "#8F5A1C", 13), line("M140 148c30 6 44-14 34-34-4-10 4-18 12-16", "#F0BC6A", 10), line("M176 116c0-6 2-10 6-14", "#3A2416", 10),
            solid(p, "M58 166c-8-40 2-74 34-82 34-4 60 24 60 60 0 14-6 22-14 22z", *coat), spots(((120, 106, 5), (134, 118, 5), (112, 122, 5), (128, 136, 5.4), (142, 140, 4.6), (104, 138, 4.6), (116, 152, 5), (138, 156, 4.6))), *(solid(p, f"M{x} 120h18l2 40c0 8-24 8-24 0z", "#FFE6B0", "#E8B766", coat[2], 3) for x in (62, 86)), spots(((72, 130, 3), (94, 134, 3), (70, 144, 3), (96, 148, 3))),
            *(circle(x, 34, 12, coat[2]) + circle(x, 33, 8, "#FFC9A8") for x in (48, 108)), solid(p, "M36 62c0-26 18-38 42-38s42 12 42 38c0 22-16 38-42 38S36 84 36 62z", *coat), oval(78, 80, 22, 15, "#FFF9EA"), spots(((60, 36, 3.4), (78, 32, 3.4), (96, 36, 3.4), (46, 54, 3), (110, 54, 3), (68, 44, 2.6), (88, 44, 2.6))),
            eye(62, 60, 6), eye(94, 60, 6), line("M62 68c0 8 4 14 6 20M94 68c0 8-4 14-6 20", "#3A2416", 4), path("M71 74h14l-7 8z", "#C9374C"), line("M78 82c-2 6-8 6-10 2M78 82c2 6 8 6 10 2", "#3A2416", 2.6), path("M50 100c18 12 38 12 54 0l4 8c-20 14-42 14-60 0z", "#2BB8A6"), circle(78, 112, 6, SAFFRON))


def lion(p):
    stone, dark, edge = "#F1E4CC", "#B9A27C", "#7A6544"
    return (shadow(78, 24), path("M30 150h140v18H30z", edge, transform="translate(0 5)"), box(30, 148, 140, 20, 4, p.fill("#FFF3DC", "#D0B88E")), *(path(polygon(48 + i * 21, 158, 6, 4), "#2A7FC0") for i in range(6)), line("M148 146c26 0 26-30 12-38", edge, 10), line("M148 144c26 0 26-30 12-38", dark, 8), circle(158, 104, 9, dark),
            solid(p, "M62 148c0-44 26-64 58-58 26 4 36 26 34 58z", stone, dark, edge), *(solid(p, f"M{x} 110h18v34c6 0 8 6 4 8h-26c-4-4 0-8 4-8z", stone, dark, edge, 3) for x in (58, 88)),
            "".join(circle(76 + 40 * math.cos(a * math.pi / 6), 62 + 40 * math.sin(a * math.pi / 6), 15, edge) for a in range(12)), "".join(circle(76 + 39 * math.cos(a * math.pi / 6), 60 + 39 * math.sin(a * math.pi / 6), 14, p.fill("#E0CBA4", "#A88E62")) for a in range(12)),
            solid(p, "M44 60c0-22 14-32 32-32s32 10 32 32c0 20-12 34-32 34S44 80 44 60z", stone, "#CDB88E", edge, 3), oval(62, 56, 5, 5.6, edge), oval(90, 56, 5, 5.6, edge), line("M54 46l14 2M98 46l-14 2", edge, 4), path("M68 66h16l-8 9z", edge), line("M76 75c-3 8-12 8-14 2M76 75c3 8 12 8 14 2", edge, 3), line("M128 104c8 6 12 16 12 28", edge, 3, stroke_opacity=0.4),
            oval(32, 172, 10, 5, LEAF), oval(166, 174, 11, 5, LEAF_DARK))


def simurgh(p):
    """The Simurgh, with feathers of all colours."""
    tones = ("#F2502E", "#F4B63F", "#2BB8A6", "#3D8BEA", "#8A5BD0", "#E8487A")
    tail = "".join(line(f"M96 130C{60 - i * 12} {140 + i * 5} {40 - i * 4} {150 + i * 9} {10 + i * 17} {166 + i * 7}", tones[i], 9) + oval(10 + i * 17, 166 + i * 7, 10, 8, tones[i]) + circle(10 + i * 17, 166 + i * 7, 4, "#FFF3D8") for i in range(5))
    def wing(side):
        return "".join(group(path("M0 0C-8-30-6-64 8-92 20-62 18-28 12 0z", darker(tones[i % 6], 0.25)), path("M0-2C-6-30-4-60 7-86 16-60 14-28 9-2z", tones[i % 6]), at=(100 + side * 12, 106), turn=side * (18 + i * 15), scale=0.93) for i in range(6))
    return (shadow(72, 18, 104, 176), tail, wing(-1), wing(1), solid(p, "M72 122c-4-30 6-44 20-56 6-8 4-20 12-26 10-8 26-2 26 10 0 14-8 20-4 34 8 28 0 52-26 54-16 0-26-6-28-16z", "#FFE08A", "#F07A1B", "#8E2A14"),
            *(path(f"M{x} {y}q8 10 16 0", "none", stroke="#FFF3D8", stroke_width=3.4) for x, y in ((82, 100), (100, 98), (90, 114), (108, 112))), path("M126 42l20 8-18 6z", "#C9374C"), eye(116, 46, 4.6), *(line(f"M{108 + i * 4} 34q{i * 4 - 8}-12 {i * 7 - 10}-22", tones[i], 4) + circle(98 + i * 11, 11, 4.6, tones[i]) for i in range(4)),
            line("M90 136v14M106 136v14M84 151h12M100 151h12", "#E59A1C", 4.4), *(path("M0-9C2-3 3-2 9 0 3 2 2 3 0 9-2 3-3 2-9 0-3-2-2-3 0-9z", "#FFF3C8", transform=f"translate({x} {y})") for x, y in ((24, 30), (180, 26), (172, 130))))


def snowman(p):
    snow, shade = ("#FFFFFF", "#C9DDF2"), "#8FA9CC"
    return (oval(100, 168, 66, 20, "#DDEBFA"), oval(100, 165, 62, 17, "#FFFFFF"), *(circle(100, y + 4, r, shade) + circle(100, y, r, p.fill(*snow)) for y, r in ((134, 38), (86, 28), (48, 22))), line("M74 82L44 62M46 74l-2-12-12 2M126 82l32-16M150 58l8 8 2 10", "#6A4128", 5),
            path("M78 66c14 8 30 8 44 0l4 10c-8 5-16 7-22 7l8 30-16 2-8-32c-6 0-10-3-14-7z", "#8E1B30", transform="translate(0 2)"), path("M78 66c14 8 30 8 44 0l4 10c-8 5-16 7-22 7l8 30-16 2-8-32c-6 0-10-3-14-7z", "#E4536A"), line("M98 96l12-2M99 104l12-2", "#FFF3D8", 3), eye(92, 44, 3.4), eye(109, 44, 3.4), path("M100 50l24 6-24 4z", "#F07A1B"), line("M90 58c4 4 10 5 14 3", INK, 2.6),
            path("M72 32h56l-4 6H76z", "#5B2C8C"), path("M80 32c0-14 6-24 20-24s20 10 20 24z", p.fill("#A97BEB", "#5B2C8C")), box(79, 24, 42, 7, 2, SAFFRON), *(circle(100, y, 3.6, INK) for y in (118, 132, 146)), *(circle(x, y, 3, "#FFFFFF", opacity=0.9) for x, y in ((34, 30), (164, 40), (24, 110), (176, 120), (150, 14))))


CREATURES = (horse, gazelle, flamingo, nightingale, turtle, goldfish, cheetah, lion, simurgh, snowman)
