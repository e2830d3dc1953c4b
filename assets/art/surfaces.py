"""Backgrounds: the lattice, the town on the home screen and rays of light; also the logo and the game's icon."""

from shapes import *


def lattice(columns, rows, cell, colours, thickness):
    """A lattice of eight-pointed stars and crosses; `colours` returns the colour for a height from 0 to 1."""
    half = cell / 2
    star = polygon(0, 0, half * 0.62, 8, half * 0.475, 22.5)
    rays = []
    for i in range(8):
        angle = math.radians(45 * i + 22.5)
        x, y = math.cos(angle), math.sin(angle)
        far = half / max(abs(x), abs(y))
        rays.append(f"M{half * 0.62 * x:.1f} {half * 0.62 * y:.1f}L{far * x:.1f} {far * y:.1f}")
    unit = star + "".join(rays) + polygon(0, 0, half * 0.3, 8, half * 0.19, 0.0)
    unit += "".join(polygon(x, y, half * 0.26, 4, None, 0.0) for x in (-half, half) for y in (-half, half))
    return "".join(path(unit, stroke=colours(row / rows), stroke_width=thickness,
                        transform=f"translate({column * cell:.0f} {row * cell:.0f})")
                   for row in range(rows) for column in range(columns))


def ground(*stops, line, share):
    """A gradient's stops, and an opaque colour for faint lines on it: Qt needs ten times as long for transparent
    ones."""
    def colours(place):
        for (start, upper), (end, lower) in zip(stops, stops[1:]):
            if place <= end:
                return mix(mix(upper, lower, (place - start) / (end - start)), line, share)
        return mix(stops[-1][1], line, share)
    return stops, colours


def logo(text, width):
    p = Picture(width, 190)
    outline = LETTERING[text]
    scale = 150 / max(outline[1], 76 if text == "Tavirel" else 0)
    x = (width - outline[0] * scale) / 2

    def letters(y, fill, **more):
        return group(path(outline[2], fill, **more), at=(x, y), scale=scale)

    return p.add(letters(26, "#04191B", stroke="#04191B", stroke_width=9, stroke_linejoin="round"),
                 letters(20, "#7A3A08", stroke="#7A3A08", stroke_width=6, stroke_linejoin="round"),
                 letters(13, p.fill((0, "#FFFDF3"), (0.5, "#FFE9B0"), (1, "#F7B93F"))))


def app_icon():
    p = Picture(512, 512)
    p.add(box(0, 0, 512, 512, 116, p.fill("#1A7F6D", "#08302F")),
          group(path(polygon(256, 256, 236, 8, 182), "none", stroke="#BFF0E2", stroke_width=7, stroke_opacity=0.2)))
    for turn, x, d, tone in ((-17, 190, HEART, POMEGRANATE), (13, 312, SPADE, INK)):
        p.add(group(box(-96, -136, 192, 284, 30, "#04191B", opacity=0.35),
                    box(-96, -144, 192, 284, 30, p.fill("#FFFEF8", "#F4E6C6")),
                    group(path(d, tone), at=(-62, -62), scale=1.24), at=(x, 282), turn=turn))
    return p.add(group(path(CROWN, "#8A4A06", transform="translate(0 6)"),
                       path(CROWN, p.fill("#FFE9A8", "#F0A428"), stroke="#F0A428", stroke_width=4,
                            stroke_linejoin="round"),
                       circle(50, 60, 7, POMEGRANATE), at=(171, 22), scale=1.7))


def spinner():
    """A spinner: eight dots, each fainter than the one before."""
    p = Picture(100, 100)
    for i in range(8):
        angle = math.radians(45 * i)
        p.add(circle(50 + 37 * math.cos(angle), 50 + 37 * math.sin(angle), 5 + i * 0.7, "#FFFFFF", opacity=0.15 +
                     i * 0.12))
    return p


def ring():
    """The ring that expands around a player."""
    return Picture(240, 240).add(circle(120, 120, 110, "none", stroke="#FFFFFF", stroke_width=15))


def skyline():
    """The town at the bottom of the home screen."""
    from maps import cypress, dome, minaret, arch
    p = Picture(720, 420)
    far, near, lamp = "#0E4844", "#0B3B3B", "#FFD98A"
    p.add(path("M0 420V250C60 230 90 190 150 196S260 250 330 214 450 150 520 180 640 236 720 196V420z", "#11574F",
               opacity=0.7))
    for x, y, r, h in ((120, 292, 44, 66), (600, 286, 52, 76), (352, 300, 36, 52)):
        p.add(dome(x, y, r, h, far, far), box(x - r - 14, y - 3, 2 * r + 28, 140, 4, far))
    p.add(*(minaret(x, 420, h, far, far) for x, h in ((52, 190), (190, 170), (520, 190), (680, 200))))
    p.add(path("M0 420V338h70v-20h90v26h74v-34h60v26h90v-30h96v24h70v-20h88v34h82v76z", near),
          dome(264, 312, 26, 38, near, near), dome(432, 308, 40, 58, near, near),
          *(cypress(x, 420, h, "#092F31") for x, h in ((18, 150), (44, 112), (226, 118), (566, 122), (696, 156),
                                                       (668, 112))),
          *(arch(x, y, 11, 20, lamp, opacity=o) for x, y, o in ((92, 364, 0.8), (118, 364, 0.5), (142, 392, 0.7),
                                                                (196, 382, 0.6), (254, 350, 0.85), (276, 350, 0.85),
                                                                (330, 376, 0.5),
                                                              (412, 348, 0.8), (432, 348, 0.8), (452, 348, 0.8),
                                                                (506, 372, 0.6), (604, 352, 0.75), (628, 352, 0.5),
                                                                (612, 392, 0.6))))
    return p.add(box(0, 300, 720, 120, 0, p.fill((0, "#071F22", 0), (1, "#071F22", 0.9))))


def rays():
    """The rotating rays behind rewards."""
    p = Picture(600, 600)
    light = p.fill((0, "#FFFFFF", 0.75), (0.55, "#FFFFFF", 0.3), (1, "#FFFFFF", 0), round_=True, at=(0.5, 0.5))
    wedges = "".join("M300 300" + "".join(f"L{300 + 298 * math.cos(a):.0f} {300 + 298 * math.sin(a):.0f}" for a in
                                          (math.radians(30 * i - 7), math.radians(30 * i + 7))) + "z" for i in range(12))
    return p.add(path(wedges + "M0 0h1v1zM600 600h-1v-1z", light))


def pictures():
    yield "look/skyline", skyline()
    yield "look/skyline_beside", skyline().flipped()
    yield "ui/spinner", spinner()
    yield "ui/ring", ring()
    yield "look/rays", rays()
    yield "look/logo_fa", logo("تاویرل", 460)
    yield "look/logo_en", logo("Tavirel", 660)
    yield "look/icon", app_icon()
