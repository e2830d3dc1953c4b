"""Borders for portraits: one for every ten levels, the king's, and the legendary ones. The opening has a radius of
100 in a picture of 240."""

from shapes import *

SIZE, MIDDLE = 240, 120


def ring(p, light, dark, width=16, rim=None):
    """A band around the opening, lit from above."""
    r = 97 + width / 2
    return (circle(MIDDLE, MIDDLE, r, "none", stroke=rim or darker(dark, 0.4), stroke_width=width + 5) +
            circle(MIDDLE, MIDDLE, r, "none", stroke=p.fill(light, dark), stroke_width=width) +
            circle(MIDDLE, MIDDLE, r - width / 2 + 2.5, "none", stroke="#FFFFFF", stroke_width=2.5,
                   stroke_opacity=0.45))


def around(count, draw, start=-90.0, radius=105.0):
    """A shape repeated around the ring, pointing outwards."""
    marks = []
    for i in range(count):
        angle = start + 360 * i / count
        x, y = MIDDLE + radius * math.cos(math.radians(angle)), MIDDLE + radius * math.sin(math.radians(angle))
        marks.append(tag("g", draw(i), transform=f"translate({x:.1f} {y:.1f}) rotate({angle + 90:.1f})"))
    return "".join(marks)


def jewel(colour, size=9):
    return (circle(0, 0, size + 3, "#FFF1C2") + circle(0, 0, size, darker(colour, 0.15)) +
            circle(0, -1, size - 2, colour) +
            circle(-size * 0.3, -size * 0.4, size * 0.28, "#FFFFFF", opacity=0.8))


def level(tier):
    light, dark, gem = (("#4E8C84", "#2A5C57", None), ("#D69A63", "#8A5226", None), ("#E8EEF0", "#8FA3AB", None),
                        ("#FFE08A", "#D98E1C", None),
                        ("#7BE6D5", "#15877A", "#FFF1C2"), ("#7FB6FF", "#2A56B8", "#FFE08A"),
                        ("#D2A0FF", "#6A31B0", "#FFE08A"),
                        ("#FF9A9F", "#A81F3C", "#FFE08A"))[tier]
    p = Picture(SIZE, SIZE)
    p.add(ring(p, light, dark, 10 + tier if tier < 4 else 15))
    if tier in (1, 2, 3):
        p.add(around(4 * tier, lambda i: path(polygon(0, 0, 5 + tier, 4), lighter(light, 0.5)), radius=102 +
                     tier / 2))
    if gem:
        leaf = path("M0-16C10-8 10 4 0 10-10 4-10-8 0-16z", SAFFRON, stroke="#8A5A12", stroke_width=2)
        p.add(around(8, lambda i: jewel(gem, 7) if i % 2 else leaf, radius=105))
    if tier == 7:
        p.add(group(path(CROWN, SAFFRON, stroke="#8A5A12", stroke_width=5, stroke_linejoin="round"),
                    circle(50, 60, 8, POMEGRANATE), at=(95, -4), scale=0.5))
    return p


def precious(light, dark, gem, points):
    """For the highest levels: a double band with stones."""
    p = Picture(SIZE, SIZE)
    ray = path("M-7 6L0-15 7 6z", p.fill("#FFFFFF", dark))
    return p.add(around(points, lambda i: ray, 180 / points - 90, 107), ring(p, light, dark, 16),
                 circle(MIDDLE, MIDDLE, 105, "none", stroke="#FFFFFF", stroke_width=2, stroke_opacity=0.55),
                 around(points, lambda i: jewel(gem, 5.5 if i % 2 else 8), radius=105))


def king():
    p = Picture(SIZE, SIZE)
    rays = path("M-9 5L0-14 9 5z", p.fill("#FFF1C2", "#F0A428"))
    return p.add(around(24, lambda i: rays, radius=106), ring(p, "#FFF1C2", "#E0901A", 10),
                 around(12, lambda i: jewel((POMEGRANATE, TURQUOISE)[i % 2], 4), 15, 102),
                 group(path(CROWN, "#8A4A06", transform="translate(0 5)"),
                       path(CROWN, p.fill("#FFF1C2", "#F0A428"), stroke="#B86A0C", stroke_width=4,
                                                                                 stroke_linejoin="round"),
                       circle(50, 60, 8, POMEGRANATE), circle(27, 61, 5, TURQUOISE), circle(73, 61, 5, TURQUOISE),
                       at=(84, -8), scale=0.72))


def legendary(number_):
    """The legendary ones: flame, ice, garden, night, peacock, dragon's gold."""
    p = Picture(SIZE, SIZE)
    if number_ == 0:
        flame = path("M0-16C4-6 12-4 11 6 10 14-10 14-11 6-12 0-6-4-5-9-2-8-1-12 0-16z", p.fill("#FFE66B", "#F0502A"))
        return p.add(around(18, lambda i: tag("g", flame, transform=f"scale({0.85 if i % 2 else 0.62})"), radius=107),
                     ring(p, "#FFB347", "#B5261E", 6))
    if number_ == 1:
        shard = path("M-7 8L-3-14 1-4 5-17 9 8z", p.fill("#FFFFFF", "#6FC4F0"))
        return p.add(around(20, lambda i: tag("g", shard, transform="scale(0.85)"), radius=105),
                     ring(p, "#E6F9FF", "#3E93D6", 7))
    if number_ == 2:
        leaf = path("M0-12C9-7 9 5 0 10-9 5-9-7 0-12z", "#3FA35E")
        rose = circle(0, 0, 10, "#F27D95") + circle(-2, -2, 6.5, "#E14F6C") + circle(-1, -1, 3, "#A82443")
        return p.add(ring(p, "#8B5A34", "#5C3618", 7),
                     around(24, lambda i: tag("g", leaf, transform=f"rotate({40 if i % 2 else -40})"), radius=105),
                     around(8, lambda i: rose, 22.5, 106))
    if number_ == 3:
        star = path(polygon(0, 0, 7, 5, 3), "#FFE9A8")
        return p.add(ring(p, "#5468C8", "#1A1F5C", 16),
                     around(16, lambda i: star if i % 2 else circle(0, 0, 2, "#FFFFFF"), radius=105),
                     path("M196 26a24 24 0 1 0 20 38 20 20 0 0 1-20-38z", "#FFE9A8", stroke="#8A6A22",
                          stroke_width=3))
    if number_ == 4:
        eye = oval(0, -2, 9, 14, "#1F8F80") + oval(0, -4, 6, 8, SAFFRON) + oval(0, -4, 3.4, 4.6, "#23409A")
        return p.add(around(22, lambda i: tag("g", eye, transform="scale(0.85)"), radius=107),
                     ring(p, "#43D1BD", "#0F5F6E", 4))
    scale_ = path("M-11-9h22v8c0 8-6 12-11 14-5-2-11-6-11-14z", p.fill("#FFE08A", "#C9741A"), stroke="#7A3A08",
                  stroke_width=2)
    return p.add(around(26, lambda i: scale_, radius=108), around(4, lambda i: jewel("#E14F62", 9), 45, 108),
                 ring(p, "#FFD978", "#A85F0B", 5))


def pictures():
    for tier in range(8):
        yield f"borders/level{tier}", level(tier)
    yield "borders/silver", precious("#F7FBFC", "#8EA3AC", "#4FB3E8", 12)
    yield "borders/gold", precious("#FFE9A0", "#D08A16", "#E14F62", 16)
    yield "borders/violet", precious("#DDB5FF", "#6428AE", "#43D1BD", 20)
    yield "borders/king", king()
    for number_ in range(6):
        yield f"borders/legendary{number_}", legendary(number_)
