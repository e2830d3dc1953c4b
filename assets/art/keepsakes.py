"""Souvenirs: things for the table and the shelf. For their size and position, see souvenirs.py."""

from shapes import *
from souvenirs import BRASS, BRASS_DARK, BRASS_DEEP, LEAF, LEAF_DARK, block, diamond, shadow


def bowl(p, y, light, dark, edge):
    return (path(f"M26 {y}h148c-4 32-30 52-74 52s-70-20-74-52z", edge, transform="translate(0 4)"), path(f"M26 {y}h148c-4 32-30 52-74 52s-70-20-74-52z", p.fill(light, dark)),
            line(f"M36 {y + 18}c36 14 92 14 128 0", "#FFF3D8", 4), *(path(polygon(x, y + 34, 7, 8, 4), "#FFE08A") for x in (68, 100, 132)), box(22, y - 4, 156, 9, 4, "#FFF3D8"))


def nuts(p):
    def pistachio(x, y, turn):
        return group(oval(0, 2, 12, 9, "#8F6A34"), oval(0, 0, 12, 9, "#F1DDB0"), oval(2, 0, 8, 4.6, "#8FBF4A"), at=(x, y), turn=turn)
    def almond(x, y, turn):
        return group(path("M-13 0C-6-10 6-10 14 0 6 10-6 10-13 0z", "#6A3414", transform="translate(0 2)"), path("M-13 0C-6-10 6-10 14 0 6 10-6 10-13 0z", "#C9743A"), line("M-7-2h14M-5 3h10", "#8A4A1E", 1.8), at=(x, y), turn=turn)
    def raisin(x, y):
        return oval(x, y + 1, 7, 5.4, "#3A0E24") + oval(x, y, 6.4, 4.8, "#7D2A4A")
    heap = [(52, 100), (76, 92), (100, 96), (124, 92), (148, 100), (64, 80), (88, 76), (112, 76), (136, 80), (76, 64), (100, 60), (124, 64), (100, 46)]
    return (shadow(72, 22), path("M34 112c8-44 38-72 66-72s58 28 66 72z", "#5E2C12"), *((pistachio, almond)[i % 2](x, y, i * 47) for i, (x, y) in enumerate(heap)), *(raisin(x, y) for x, y in ((64, 94), (90, 88), (112, 90), (138, 92), (88, 64), (112, 66))), *bowl(p, 108, "#6FB0FF", "#1F50B0", "#0B2A63"))


def sweets(p):
    def cake(x, y, light, dark, top):
        return path(diamond(x, y + 7, 17), darker(dark, 0.3)) + path(diamond(x, y + 3, 17), dark) + path(diamond(x, y - 3, 17), light) + oval(x, y - 4, 6, 3.6, top)
    return (shadow(84, 34, 100, 160), oval(100, 152, 88, 42, BRASS_DEEP), oval(100, 146, 88, 42, p.fill("#FFF0B8", BRASS_DARK)), oval(100, 144, 76, 34, "#D9A23A"), oval(100, 143, 74, 32, p.fill("#FFE9A8", "#E0B04A")),
            *(cake(x, y, *tones) for x, y, tones in ((100, 118, ("#FFE0A0", "#C9822A", "#5CAB4A")), (72, 132, ("#FFFFFF", "#E0D3C0", "#FF8E9E")), (128, 132, ("#FFFFFF", "#E0D3C0", "#5CAB4A")), (44, 144, ("#FFC9D6", "#D9688A", "#FFFFFF")),
                                                      (100, 144, ("#FFE0A0", "#C9822A", "#C9374C")), (156, 144, ("#FFC9D6", "#D9688A", "#FFFFFF")), (72, 158, ("#FFE0A0", "#C9822A", "#5CAB4A")), (128, 158, ("#FFE0A0", "#C9822A", "#5CAB4A")), (100, 168, ("#FFFFFF", "#E0D3C0", "#FF8E9E")))),
            *(cake(x, y, *tones) for x, y, tones in ((86, 108, ("#FFFFFF", "#E0D3C0", "#FF8E9E")), (114, 108, ("#FFC9D6", "#D9688A", "#FFFFFF")), (100, 118, ("#FFE0A0", "#C9822A", "#5CAB4A")), (100, 92, ("#FFE0A0", "#C9822A", "#C9374C")))))


def daf(p):
    rings = "".join(circle(100 + 71 * math.cos(a * math.pi / 10), 92 + 71 * math.sin(a * math.pi / 10), 6, "none", stroke=BRASS, stroke_width=3) for a in range(20))
    return (shadow(62, 20), circle(104, 98, 80, "#5E2C12"), circle(100, 92, 80, p.fill("#D6773C", "#8A3B1A")), circle(100, 92, 71, "#5E2C12"), rings, circle(100, 92, 64, "#C9A87C"), circle(100, 90, 64, p.fill("#FFF9EA", "#E8D3A8")),
            circle(100, 90, 50, "none", stroke="#C9374C", stroke_width=3), *(group(path("M0-46c6 6 6 14 0 20-6-6-6-14 0-20z", "#2BB8A6"), circle(0, -20, 3, "#C9374C"), at=(100, 90), turn=i * 45) for i in range(8)), path(polygon(100, 90, 17, 8, 9), "#2A7FC0"), circle(100, 90, 6, SAFFRON),
            path("M56 50c10-12 24-18 38-20-14 10-26 24-32 42-8-6-10-14-6-22z", "#FFFFFF", opacity=0.5))


def books(p):
    def book(y, light, dark, left=24, right=176):
        return (path(f"M{left} {y}l76-30 {right - left - 76} 30-{(right - left) / 2:.0f} 34z", darker(dark, 0.4), transform="translate(0 15)") + path(f"M{left} {y + 2}L100 {y + 34}v13L{left} {y + 15}z", "#FFF3DC") + path(f"M{right} {y + 2}L100 {y + 34}v13L{right} {y + 15}z", "#D9C39A") +
                path(f"M{left} {y}l76-30 76 30-76 34z", p.fill(light, dark)))
    return (shadow(86, 36), book(152, "#4FDCC8", "#14847C"), book(130, "#8A5BD0", "#43207A"), path("M100 128L22 96V46c26-12 56-8 78 12z", "#8E1B30", transform="translate(0 8)"), path("M100 128l78-32V46c-26-12-56-8-78 12z", "#6E0F24", transform="translate(0 8)"),
            path("M100 126C78 106 48 102 26 110V44c24-10 54-6 74 14z", p.fill("#FFFFFF", "#F1DDB0", x=1, y=0)), path("M100 126c22-20 52-24 74-16V44c-24-10-54-6-74 14z", p.fill("#E8D0A0", "#FFF9EA", x=1, y=0)), line("M100 58v68", "#C9A87C", 3),
            *(line(f"M{38} {60 + i * 11}q24-5 48 {6 + i}", "#8A6A44", 2.6, stroke_opacity=0.7) for i in range(4)), *(line(f"M{162} {60 + i * 11}q-24-5-48 {6 + i}", "#8A6A44", 2.6, stroke_opacity=0.7) for i in range(4)), path("M124 54c10-6 22-8 34-8l0 2c-12 0-22 2-32 8z", "#C9374C"),
            line("M100 58c4 40 20 60 16 98", "#C9374C", 5), circle(44, 34, 9, "#C9374C"), circle(44, 33, 5, "#FF8E9E"), path("M52 38c8 0 12 4 14 10-8 2-14-2-14-10z", LEAF))


def hourglass(p):
    glass = "M64 42h72c0 30-24 40-28 56 4 16 28 26 28 56H64c0-30 24-40 28-56-4-16-28-26-28-56z"
    return (shadow(56, 20), oval(100, 168, 56, 17, BRASS_DEEP), oval(100, 162, 56, 17, p.fill("#FFF0B8", BRASS_DARK)), *(box(x, 34, 9, 126, 4, BRASS_DEEP) + box(x, 34, 5, 126, 3, BRASS) for x in (44, 147)), path(glass, "#DDFBFF", opacity=0.55), path("M70 66h60c-4 14-18 22-24 32h-12c-6-10-20-18-24-32z", p.fill("#FFD98A", "#E0963A")),
            line("M100 98v38", "#F0B04A", 4), path("M68 152c4-14 18-20 32-24 14 4 28 10 32 24z", p.fill("#FFD98A", "#D9822A")), path(glass, "none", stroke="#FFFFFF", stroke_width=4, stroke_opacity=0.9), line("M74 50c2 12 8 20 14 26", "#FFFFFF", 5, stroke_opacity=0.8), oval(100, 38, 56, 15, BRASS_DEEP), oval(100, 32, 56, 15, p.fill("#FFF0B8", BRASS_DARK)), oval(100, 30, 42, 9, "#E0A83A"), path(polygon(100, 0, 20, 8, 10), "#2BB8A6", transform="translate(0 30) scale(1 .4)"))


def lamp(p):
    glow = p.fill((0, "#C9A4F5", 0.8), (1, "#C9A4F5", 0), round_=True)
    body = "M40 122c6-26 34-36 64-34 26 0 40 8 58 6 12-2 20-10 28-22 2 22-8 42-28 52-10 18-34 28-62 28-34 0-56-10-60-30z"
    return (shadow(62, 18), circle(150, 44, 46, glow), path("M178 74c-22-2-30-16-18-28 12-10 2-20-10-16 8-16 34-12 34 8 0 14-14 16-10 24 2 4 6 6 4 12z", p.fill("#E3CDF7", "#8A5BD0"), opacity=0.85), path("M60 168c6-14 26-18 40-18s34 4 40 18c-20 8-60 8-80 0z", BRASS_DEEP), path("M64 164c6-12 24-16 36-16s30 4 36 16c-18 7-54 7-72 0z", p.fill(BRASS, BRASS_DARK)),
            line("M46 112c-34-18-36 24-8 30", BRASS_DEEP, 13), line("M46 110c-34-18-36 24-8 30", BRASS, 8), path(body, BRASS_DEEP, transform="translate(0 4)"), path(body, p.fill((0, "#FFF3C8"), (0.5, "#F4C04A"), (1, "#A8641A"))), path("M72 92c4-14 14-20 28-20s24 6 28 20c-16 6-40 6-56 0z", p.fill(BRASS, BRASS_DARK)), circle(100, 66, 7, BRASS_DEEP), circle(100, 64, 7, "#C9374C"),
            line("M50 118c30 12 70 12 104-4", BRASS_DEEP, 3.4), *(circle(x, y, 5, tone) for x, y, tone in ((70, 128, "#2BB8A6"), (92, 132, "#C9374C"), (114, 131, "#2BB8A6"), (134, 126, "#C9374C"))), path("M56 106c10-8 22-10 34-10-12 6-22 12-28 20z", "#FFFFFF", opacity=0.6), *(path("M0-9C2-3 3-2 9 0 3 2 2 3 0 9-2 3-3 2-9 0-3-2-2-3 0-9z", "#FFF3C8", transform=f"translate({x} {y})") for x, y in ((122, 22), (180, 18), (26, 76))))


def crown(p):
    shape = "M30 62l32 30L100 24l38 68 32-30-14 84c-26 14-86 14-112 0z"
    return (shadow(72, 24), path("M26 150c22-12 126-12 148 0 8 12 0 22-8 24-40 8-92 8-132 0-8-2-16-12-8-24z", "#6E0F24"), path("M26 146c22-12 126-12 148 0 8 12 0 22-8 24-40 8-92 8-132 0-8-2-16-12-8-24z", p.fill("#F2687E", "#8E1B30")), *(line(f"M{x} {y}l{d} 8", SAFFRON, 5) for x, y, d in ((28, 150, -10), (172, 150, 10))), path("M52 140c4-50 24-74 48-84 24 10 44 34 48 84z", "#8E1B30"),
            path(shape, BRASS_DEEP, transform="translate(0 4)"), path(shape, p.fill((0, "#FFF6D0"), (0.5, "#FFD04A"), (1, "#C97A1A"))), box(42, 128, 116, 20, 9, BRASS_DEEP), box(42, 125, 116, 20, 9, p.fill("#FFF0B8", "#E0A02A")), *(path(polygon(x, 135, 7, 6), tone) for x, tone in ((62, "#2BB8A6"), (81, "#C9374C"), (100, "#3D8BEA"), (119, "#C9374C"), (138, "#2BB8A6"))),
            path("M100 66c10 12 14 22 0 40-14-18-10-28 0-40z", "#C9374C"), path("M100 72c4 8 6 14 0 24-4-8-4-16 0-24z", "#FF9EAE"), *(circle(x, y + 2, 9, BRASS_DEEP) + circle(x, y, 9, p.fill("#FFFFFF", "#C9D6F2")) for x, y in ((30, 58), (100, 20), (170, 58))), *(circle(x, 112, 5, "#FFFFFF") for x in (66, 134)), path("M44 82l18 16-4 20z", "#FFFFFF", opacity=0.5))


def chest(p):
    wood = p.fill("#C9743A", "#7A3A1D")
    coins = "".join(oval(x, y + 3, 12, 7, BRASS_DEEP) + oval(x, y, 12, 7, p.fill("#FFF0B8", "#E59A1C")) for x, y in ((56, 92), (80, 84), (104, 82), (128, 86), (148, 92), (68, 78), (92, 70), (116, 70), (138, 78)))
    return (shadow(82, 26), path("M28 90C22 40 46 20 100 20s78 20 72 70z", "#3A1810"), path("M34 88C30 46 50 28 100 28s70 18 66 60z", "#5E2C1B"), path("M28 70C26 34 48 14 100 14s74 20 72 56l-8 4c0-30-18-48-64-48S36 44 36 74z", wood), path("M60 20v30M140 20v30", "none", stroke=BRASS_DARK, stroke_width=9), coins, path(polygon(84, 78, 10, 6), "#2BB8A6"), path(polygon(84, 76, 6, 6), "#8FF0E2"), path(polygon(126, 74, 10, 5), "#C9374C"), path(polygon(126, 72, 5, 5), "#FF9EAE"), line("M44 92c10 14 22 14 30 2", "#FFFFFF", 5),
            path("M22 94h156l-8 70c-40 10-100 10-140 0z", "#3A1810", transform="translate(0 4)"), path("M22 94h156l-8 70c-40 10-100 10-140 0z", wood), line("M28 118h144M30 142h140", "#5E2C1B", 3, stroke_opacity=0.6), *(path(f"M{x} 94h14l{d} 76h-14z", p.fill(BRASS, BRASS_DARK)) for x, d in ((46, 2), (140, -2))), box(20, 90, 160, 10, 4, p.fill("#FFF0B8", BRASS_DARK)), box(84, 88, 32, 38, 7, BRASS_DEEP), box(84, 86, 32, 37, 7, p.fill("#FFF0B8", "#E59A1C")), circle(100, 102, 5, INK), path("M98 102h4l3 12h-10z", INK))


def kite(p):
    return (shadow(44, 14, 96, 176), line("M100 122c-30 10 20 24-8 36-16 8 6 14 4 20", "#FFF3D8", 3.4), *(path(f"M{x} {y}l-13-7v14zM{x} {y}l13-7v14z", tone) for x, y, tone in ((88, 130, "#2BB8A6"), (104, 142, SAFFRON), (88, 158, "#F2687E"))),
            group(path("M0-78L54-10 0 64-54-10z", "#3A1A4A", transform="translate(2 5)"), path("M0-78L54-10H0z", "#F4B63F"), path("M0-78L-54-10H0z", "#F2687E"), path("M0 64L-54-10H0z", "#8A5BD0"), path("M0 64L54-10H0z", "#2BB8A6"), line("M0-78V64M-54-10H54", "#FFF9EA", 4), circle(0, -10, 19, "#FFF9EA"), circle(-7, -13, 3, INK), circle(7, -13, 3, INK), line("M-8-5c4 7 12 7 16 0", INK, 3), path("M-8-58L-34-24l6 2L0-54z", "#FFFFFF", opacity=0.35), at=(108, 66), turn=14),
            *(line(d, "#FFFFFF", 4, stroke_opacity=0.6) for d in ("M14 50q12-8 24 0", "M20 90q10-6 20 0", "M166 120q10-6 20 0")))


def table(p):
    def plate(x, y, tone):
        return oval(x, y + 3, 16, 9, "#8F9AB0") + oval(x, y, 16, 9, "#FFFFFF") + path(f"M{x - 12} {y}q12-20 24 0-12 7-24 0z", tone)
    grass = "".join(line(f"M{84 + i * 4} 104q{(i - 4) * 1.6:.0f}-20 {(i - 4) * 3}-34", ("#4FBF7B", "#2E9B57")[i % 2], 4) for i in range(9))
    return (path(diamond(100, 158, 96), NIGHT, opacity=0.3), path("M4 146l96-54 96 54v14l-96 54-96-54z", "#0F6A60"), path(diamond(100, 146, 96), "#2BB8A6"), path(diamond(100, 146, 86), "#FFF9EA"), path(diamond(100, 146, 78), p.fill("#FFFFFF", "#E8F4EE")), *(path(polygon(100 + s * (16 + i * 20), 104 + i * 11 if t else 188 - i * 11, 5, 4), "#C9374C") for s in (-1, 1) for t in (0, 1) for i in range(4)),
            box(80, 100, 40, 16, 6, "#C9D6E8"), grass, path("M78 96h44v8H78z", "#C9374C"), box(40, 98, 8, 34, 3, "#FFF3D8"), path("M44 80c8 8 6 16 0 18-6-2-8-10 0-18z", "#FFB04A"), box(152, 98, 8, 34, 3, "#FFF3D8"), path("M156 80c8 8 6 16 0 18-6-2-8-10 0-18z", "#FFB04A"),
            plate(66, 144, "#C9374C"), plate(134, 144, "#8F3A14"), plate(100, 134, "#E0B04A"), plate(84, 168, "#7D2A4A"), circle(122, 164, 9, "#7D1B2E"), circle(121, 162, 9, p.fill("#FF8E9E", "#C9374C")), circle(136, 166, 8, p.fill("#F2687E", "#A81F3C")), *(oval(x, y, 6, 8, tone) for x, y, tone in ((98, 184, "#FFD66B"), (110, 182, "#8FB7E8"), (104, 174, "#FFB0BE"))))


def rocket(p):
    def burst(x, y, r, tone):
        return "".join(group(line(f"M0-{r * 0.35:.0f}V-{r * 0.85:.0f}", tone, 4), circle(0, -r, 3.6, lighter(tone, 0.4)), at=(x, y), turn=i * 36) for i in range(10)) + circle(x, y, r * 0.16, "#FFFFFF")
    return (shadow(60, 20), burst(52, 48, 40, "#FF8E9E"), burst(150, 40, 34, "#FFD66B"), burst(106, 84, 28, "#7FE0F5"), path("M42 134h116l-8 36c-30 8-70 8-100 0z", "#5E2C1B", transform="translate(0 4)"), path("M42 134h116l-8 36c-30 8-70 8-100 0z", p.fill("#D68145", "#9A4E26")), line("M46 146h108M48 160h104", "#7A3A1D", 3),
            *(group(line("M0 0v40", "#FFF3D8", 3), box(-9, -44, 18, 46, 4, darker(tone, 0.35), transform="translate(0 2)"), box(-9, -44, 18, 46, 4, tone), line("M-9-30h18M-9-14h18", "#FFF3D8", 4), path("M-12-44L0-66l12 22z", SAFFRON), at=(x, 128), turn=turn) for x, turn, tone in ((66, -12, "#C9374C"), (134, 12, "#2A7FC0"), (100, 0, "#7B4FC0"))), box(38, 130, 124, 9, 4, BRASS))


KEEPSAKES = (nuts, sweets, daf, books, hourglass, lamp, crown, chest, kite, table, rocket)
