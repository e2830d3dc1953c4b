"""The tables' backgrounds: for each city a tile that is repeated up to the window's edges, and a cloth with the same
ornament. The game dyes both in a colour from the city's configuration."""

from shapes import *
from surfaces import lattice

TILE, CLOTH, THREAD = 120, (600, 520), "#FFE9B8"


def petals(count, inner, outer, width, turn=0.0):
    """Petals around the centre, from one radius to another."""
    def point(radius, angle):
        return f"{radius * math.sin(angle):.1f} {-radius * math.cos(angle):.1f}"
    d = ""
    for i in range(count):
        angle = math.radians(turn + 360 * i / count)
        side, belly = math.atan2(width, (inner + outer) / 2), inner + (outer - inner) * 0.55
        d += (f"M{point(inner, angle)}Q{point(belly, angle - side)} {point(outer, angle)}"
              f"Q{point(belly, angle + side)} {point(inner, angle)}z")
    return d


def ring(radius):
    return f"M{-radius} 0a{radius} {radius} 0 1 0 {2 * radius} 0a{radius} {radius} 0 1 0 {-2 * radius} 0z"


def star(corners, radius, inner, turn=-90.0):
    return polygon(0, 0, radius, corners, inner, turn)


def square(radius, turn=-90.0):
    return polygon(0, 0, radius, 4, None, turn)


DROP = "M20-46C36-32 28-18 20-8 34 8 30 44 0 46-34 46-36 8-16-10-4-20 14-26 20-46z"

# What each city is known for, around 0, 0 with a radius of 50, and a small ornament between the large ones.
ORNAMENTS = {
    "felt": (star(8, 50, 38, 22.5) + star(8, 25, 16, 0.0), square(15, 0.0)),
    "rasht": (petals(4, 6, 48, 21, 45) + petals(4, 12, 34, 7, 45) + ring(4), petals(4, 2, 18, 8)),  # tea leaves
    "tabriz": (square(50) + square(38) + square(25) + petals(4, 3, 17, 7), square(17) + square(8)),  # carpets
    "isfahan": (star(8, 50, 38) + star(8, 36, 18) + ring(9), star(4, 20, 8)),  # tiles
    "shiraz": (petals(5, 10, 48, 34) + petals(5, 8, 33, 20, 36) + ring(8), petals(5, 3, 17, 10)),  # roses
    "yazd": (star(16, 50, 34) + ring(27) + ring(20) + star(8, 17, 9), star(8, 15, 8)),  # the sun
    "kashan": (petals(6, 6, 49, 20) + petals(6, 20, 40, 8, 30) + ring(11), petals(3, 2, 18, 9)),  # rose water
    "kerman": (DROP + ring(17) + petals(5, 3, 14, 8), petals(4, 4, 17, 6, 45) + ring(4)),  # shawls
    "mashhad": (square(50, 0.0) + square(50, 45.0) + petals(8, 8, 31, 12) + ring(6), star(8, 16, 11)),  # the shrine
    "tehran": (polygon(0, 0, 50, 6) + polygon(0, 0, 38, 6) + "M0 0V38M0 0L-32.9-19M0 0L32.9-19" +
               polygon(0, 0, 16, 6), polygon(0, 0, 14, 6)),  # towers
    "persepolis": (ring(50) + petals(12, 14, 47, 16) + ring(12) + ring(5), ring(14) + petals(4, 3, 12, 5)),  # its reliefs
}


def tile(large, small):
    """A large ornament in the middle, and a quarter of the small one in each corner."""
    p = Picture(TILE, TILE)

    def at(x, y, d, scale, width):
        return group(path(d, stroke="#FFFFFF", stroke_width=width / scale, stroke_linejoin="round"), at=(x, y),
                     scale=scale)

    return p.add(at(TILE / 2, TILE / 2, large, 0.8, 2), *(at(x, y, small, 0.8, 2) for x in (0, TILE) for y in (0, TILE)))


def around(count, radius, straight):
    """Evenly spaced points on a long oval, with their angles."""
    half = 2 * straight
    whole = 2 * math.pi * radius + 2 * half
    for i in range(count):
        way = whole * i / count + straight  # clockwise from the middle of the upper side
        side, rest = divmod(way, whole / 2)
        turn = max(0.0, rest - half) / radius
        x = min(rest, half) - straight + radius * math.sin(turn)
        y = -radius * math.cos(turn)
        yield (x, y, math.degrees(turn)) if side % 2 == 0 else (-x, -y, math.degrees(turn) + 180)


def cloth(large, small):
    """An oval cloth with a woven edge and a medallion, which is visible between two tricks."""
    width, height = CLOTH
    p = Picture(width, height)

    def edge(inset, thickness, opacity):
        return box(inset, inset, width - 2 * inset, height - 2 * inset, height / 2 - inset, stroke=THREAD,
                   stroke_width=thickness, stroke_opacity=opacity)

    def ornament(x, y, d, scale, opacity, turn=0.0):
        return group(path(d, stroke=THREAD, stroke_width=2.2 / scale, stroke_opacity=opacity,
                          stroke_linejoin="round"), at=(x, y), scale=scale, turn=turn)

    return p.add(box(0, 0, width, height, height / 2, p.fill((0, "#000000", 0.36), (1, "#000000", 0.2))),
                 edge(3, 4, 0.5), edge(12, 1.6, 0.34), edge(48, 1.6, 0.34),
                 *(ornament(width / 2 + x, height / 2 + y, small, 0.75, 0.4, turn)
                   for x, y, turn in around(36, height / 2 - 30, (width - height) / 2)),
                 ornament(width / 2, height / 2, large, 2.5, 0.36),
                 *(ornament(width / 2 + x, height / 2, small, 1.5, 0.36) for x in (-165, 165)))


def pictures():
    yield "look/lattice", Picture(TILE, TILE).add(group(lattice(1, 1, TILE, lambda _: "#FFFFFF", 2.2),
                                                        at=(TILE / 2, TILE / 2)))
    for name, (large, small) in ORNAMENTS.items():
        yield "backgrounds/" + name, tile(large, small)
        yield f"backgrounds/{name}_cloth", cloth(large, small)
