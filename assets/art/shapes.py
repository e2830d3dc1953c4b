"""Functions for all pictures: colours, SVG elements supported by QtSvg, and prepared lettering."""

import math
from pathlib import Path

TURQUOISE, SAFFRON, POMEGRANATE = "#2BB8A6", "#F4B63F", "#C9374C"
NIGHT, INK = "#08262A", "#12312F"

SPADE = ("M50 6C38 30 10 42 10 64c0 14 10 22 21 22 7 0 12-3 15-8-1 9-5 13-12 17h32c-7-4-11-8-12-17 3 5 8 8 15 8 "
         "11 0 21-8 21-22C90 42 62 30 50 6z")
HEART = "M50 92C22 70 8 54 8 34 8 20 18 10 30 10c9 0 16 5 20 13 4-8 11-13 20-13 12 0 22 10 22 24 0 20-14 36-42 58z"
DIAMOND = "M50 4C60 24 72 38 88 50 72 62 60 76 50 96 40 76 28 62 12 50 28 38 40 24 50 4z"
CLUB = ("M50 6c-12 0-21 9-21 20 0 6 2 10 6 14-3-1-6-2-9-2C15 38 6 47 6 58s9 21 20 21c8 0 15-4 19-11-1 13-5 20-13 "
        "26h36c-8-6-12-13-13-26 4 7 11 11 19 11 11 0 20-10 20-21s-9-20-20-20c-3 0-6 1-9 2 4-4 6-8 6-14C71 15 62 6 "
        "50 6z")
CROWN = "M8 78h84v12H8zM6 24l22 20L50 10l22 34 22-20-10 46H16z"


def number(value):
    if not isinstance(value, float):
        return str(value)
    return f"{value:.{1 if abs(value) > 1 else 3}f}".rstrip("0").rstrip(".")


def tag(name, *content, **attributes):
    """An element; `stroke_width=3` becomes stroke-width="3"."""
    text = "".join(f' {key.rstrip("_").replace("_", "-")}="{number(value)}"'
                   for key, value in attributes.items() if value is not None)
    inside = "".join(content)
    return f"<{name}{text}>{inside}</{name}>" if inside else f"<{name}{text}/>"


def path(d, fill="none", **more):
    return tag("path", d=d, fill=fill, **more)


def line(d, stroke, width, **more):
    return path(d, stroke=stroke, stroke_width=width, stroke_linecap="round", stroke_linejoin="round", **more)


def circle(x, y, r, fill="none", **more):
    return tag("circle", cx=x, cy=y, r=r, fill=fill, **more)


def oval(x, y, rx, ry, fill="none", **more):
    return tag("ellipse", cx=x, cy=y, rx=rx, ry=ry, fill=fill, **more)


def box(x, y, width, height, radius=0, fill="none", **more):
    return tag("rect", x=x, y=y, width=width, height=height, rx=radius or None, fill=fill, **more)


def group(*content, at=None, scale=None, turn=None, **more):
    steps = []
    if at:
        steps.append(f"translate({number(at[0])} {number(at[1])})")
    if turn:
        steps.append(f"rotate({number(turn)})")
    if scale:
        steps.append(f"scale({scale if isinstance(scale, str) else f'{scale:.4g}'})")
    return tag("g", *content, transform=" ".join(steps) or None, **more)


def mirrored(*content, width=100):
    """The content, and its mirror image."""
    return "".join(content) + tag("g", *content, transform=f"translate({width} 0) scale(-1 1)")


def polygon(x, y, radius, corners, inner=None, turn=-90.0):
    """The path of a regular polygon, or of a star if `inner` is given."""
    points = []
    count = corners * (2 if inner else 1)
    for i in range(count):
        r = inner if inner and i % 2 else radius
        angle = math.radians(turn + 360 * i / count)
        points.append(f"{x + r * math.cos(angle):.1f} {y + r * math.sin(angle):.1f}")
    return "M" + "L".join(points) + "z"


def mix(colour, other, share):
    """A mix of two colours."""
    pairs = [(int(colour[i:i + 2], 16), int(other[i:i + 2], 16)) for i in (1, 3, 5)]
    return "#" + "".join(f"{round(a + (b - a) * share):02X}" for a, b in pairs)


def lighter(colour, share=0.25):
    return mix(colour, "#FFFFFF", share)


def darker(colour, share=0.25):
    return mix(colour, "#000000", share)


LETTERING = {}
for entry in Path(__file__).with_name("lettering.txt").read_text(encoding="utf-8").splitlines():
    text, width, height, outline = entry.split("\t")
    LETTERING[text] = (float(width), float(height), outline)


def lettering(text, x, y, height, fill, align=0.0, **more):
    """A text from lettering.txt with its upper left corner at x, y; with `align` 0.5, it is centred there."""
    width, full, outline = LETTERING[text]
    scale = height / (72 if len(text) < 3 else full)
    return group(path(outline, fill), at=(x - width * scale * align, y), scale=scale, **more)


class Picture:
    """A single picture. Gradients are defined where they are used."""

    def __init__(self, width, height):
        self.size = width, height
        self.definitions = {}
        self.content = []

    def add(self, *content):
        self.content += content
        return self

    def flipped(self):
        """Mirrored horizontally."""
        self.content = [tag("g", *self.content, transform=f"translate({self.size[0]} 0) scale(-1 1)")]
        return self

    def fill(self, *stops, x=0, y=1, round_=False, at=(0.5, 0.5), reach=0.5):
        """A gradient that can be used as a colour, by default from top to bottom. Stops are a colour, (position,
        colour) or (position, colour, opacity)."""
        marks = []
        for i, stop in enumerate(stops):
            place, colour, *opacity = stop if isinstance(stop, tuple) else (i / (len(stops) - 1), stop)
            marks.append(tag("stop", offset=f"{place:.3g}", stop_color=colour,
                             stop_opacity=opacity[0] if opacity else None))
        if round_:
            made = ("radialGradient", dict(cx=at[0], cy=at[1], r=reach), marks)
        else:
            made = ("linearGradient", dict(x1=0, y1=0, x2=x, y2=y), marks)
        key = str(made)
        if key not in self.definitions:
            name = "g" + str(len(self.definitions))
            self.definitions[key] = name, tag(made[0], *marks, id=name, **{k: f"{v:.3g}" for k, v in made[1].items()})
        return f"url(#{self.definitions[key][0]})"

    def text(self):
        width, height = self.size
        defined = tag("defs", *(text for _, text in self.definitions.values())) if self.definitions else ""
        return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" '
                f'viewBox="0 0 {width} {height}">{defined}{"".join(self.content)}</svg>')
