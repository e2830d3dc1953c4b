"""Faces made of a few shapes, relative to the centre of the head, which is 76 wide and reaches from -46 to 46."""

from shapes import *

FAIR, ROSY, OLIVE, TAN, BROWN, DARK = "#FBD9BD", "#F6C6A0", "#E8B088", "#CF9060", "#A9683F", "#7A4528"
BLACK, CHESTNUT, AUBURN, SANDY, GREY, WHITE = "#2A2226", "#5A3524", "#9A4524", "#D9A557", "#A9AEB4", "#EDEBE6"

HEAD = "M-38-8C-38-36-22-46 0-46S38-36 38-8C38 22 22 46 0 46S-38 22-38-8z"


def skull(skin, ears=True):
    sides = circle(-38, 2, 8, darker(skin, 0.1)) + circle(38, 2, 8, darker(skin, 0.1)) if ears else ""
    return sides + path(HEAD, skin)


def features(skin, mouth="smile", eyes="open", brow=BLACK, lashes=False, joined=False):
    """Eyes, brows, nose, cheeks and mouth."""
    drawn = [oval(-25, 15, 7, 4.5, "#F0606A", opacity=0.28), oval(25, 15, 7, 4.5, "#F0606A", opacity=0.28)]
    for side in (-1, 1):
        x = 15 * side
        if eyes == "open":
            drawn += [oval(x, 1, 4.8, 6.4, "#2A1F24"), circle(x + 1.6, -1.6, 1.8, "#FFFFFF")]
            if lashes:
                drawn.append(line(f"M{x + 4 * side}-4l{4 * side}-3.5", "#2A1F24", 2.2))
        elif eyes == "closed":
            drawn.append(line(f"M{x - 6} 1q6 6 12 0", "#2A1F24", 3))
        elif eyes == "happy":
            drawn.append(line(f"M{x - 6} 3q6-8 12 0", "#2A1F24", 3.2))
        elif eyes == "wink":
            drawn.append(oval(x, 1, 4.8, 6.4, "#2A1F24") + circle(x + 1.6, -1.6, 1.8, "#FFFFFF") if side < 0
                         else line(f"M{x - 6} 2q6-6 12 0", "#2A1F24", 3.2))
        drawn.append(line(f"M{x - 8}-12q8-6 16 0", brow, 3.4))
    if joined:
        drawn.append(line("M-7-12q7 4 14 0", brow, 3))
    drawn.append(line("M-2 8q-3 6 3 6", darker(skin, 0.25), 2.4))
    drawn.append({
        "smile": line("M-10 23q10 9 20 0", "#8E2F38", 3.4),
        "grin": path("M-13 21h26c0 18-26 18-26 0z", "#7A1F2C") + path("M-10 21h20v4H-10z", "#FFFFFF"),
        "calm": line("M-7 25q7 4 14 0", "#8E2F38", 3.2),
        "lips": path("M-8 24c4-5 6-3 8-2 2-1 4-3 8 2-4 6-12 6-16 0z", "#C9374C"),
        "side": line("M-5 26q9 1 14-5", "#8E2F38", 3.4),
    }[mouth])
    return "".join(drawn)


def curls(points, radius, colour):
    return "".join(circle(x, y, radius, colour) for x, y in points)


TOP = "M-41 0C-48-38-28-58 1-58S48-38 41 0C40-12 36-21 29-27 12-19-12-19-29-27-36-21-40-12-41 0z"


def hair_behind(style, colour):
    shade = darker(colour, 0.18)
    return {
        "long": path("M-46 66C-54 20-50-56 0-56S54 20 46 66C30 74-30 74-46 66z", shade),
        "bob": path("M-46 34C-54-10-44-56 0-56S54-10 46 34C34 42-34 42-46 34z", shade),
        "afro": curls([(0, -38), (-30, -28), (30, -28), (-44, 0), (44, 0), (-16, -44), (16, -44), (-38, 22),
                       (38, 22)], 22, shade),
        "bun": circle(0, -62, 17, colour) + line("M-12-60q12 10 24 0", shade, 3),
        "buns": circle(-36, -46, 15, colour) + circle(36, -46, 15, colour),
        "tail": path("M26-40C66-44 70 10 52 44 50 20 40-6 26-20z", shade),
        "braids": line("M-40 10v52M40 10v52", colour, 15) +
            line("M-46 22l12 6M-46 36l12 6M-46 50l12 6M34 28l12-6M34 42l12-6M34 56l12-6",
                                                                 shade, 2.5),
    }.get(style, "")


def hair_before(style, colour):
    light = lighter(colour, 0.12)
    parted = path("M-41 6C-50-36-30-58 0-58S50-36 41 6C42-14 30-30 4-40-8-28-36-18-41 6z", colour)
    return {
        "short": path(TOP, colour) + line("M-20-46q14-7 30-4", light, 3),
        "side": path("M-41 2C-50-34-32-60 4-59 38-58 48-30 41 2 38-14 34-20 29-25 6-14-16-18-24-34-30-22-40-16-41 2z",
                     colour)
                + line("M-8-50q18-4 30 8", light, 3),
        "quiff": path("M-40 0C-44-24-42-38-32-44-36-66 6-76 30-60 42-52 46-28 40 0 38-16 34-24 28-30 8-24-14-24-28-30-34-24-38-14-40 0z",
                      colour) + line("M-20-56q20-10 38 0", light, 3),
        "spiky": path("M-41 0L-50-22-41-26-46-46-31-42-32-60-16-52-8-68 2-53 16-66 18-50 34-58 32-42 46-46 41-27 50-22 41 0C38-14 34-22 29-26L20-20 "
                      "11-27 0-19-11-27-20-20-29-26C-36-22-39-12-41 0z", colour, stroke=colour, stroke_width=3,
                      stroke_linejoin="round"),
        "curly": curls([(-38, -12), (-34, -30), (-20, -43), (0, -48), (20, -43), (34, -30), (38, -12), (-10, -34),
                        (10, -34)], 13, colour)
                 + curls([(-22, -46), (2, -51), (24, -44)], 4, light),
        "sides": path("M-42 10c-6-16-2-30 4-34 2 12 0 22-4 34zM42 10c6-16 2-30-4-34-2 12 0 22 4 34z", colour)
                 + oval(-10, -36, 10, 4, "#FFFFFF", opacity=0.35),
        "bald": oval(-10, -36, 10, 4, "#FFFFFF", opacity=0.35),
        "long": parted, "bob": parted, "braids": parted, "tail": path(TOP, colour), "buns": parted,
            "bun": path(TOP, colour),
        "afro": curls([(-30, -34), (-14, -44), (6, -46), (26, -38), (38, -22), (-40, -18)], 13, colour),
        "fringe": path("M-42 20C-52-34-34-58 0-58S52-34 42 20C40 6 38-4 36-14H-36C-38-4-40 6-42 20z", colour) +
            line("M-18-46q16-7 34 0", light, 3),
    }.get(style, "")


def beard(style, colour):
    dark = darker(colour, 0.12)
    moustache = path("M0 15c-7-5-19-3-25 6 10 5 20 4 25-1 5 5 15 6 25 1C19 12 7 10 0 15z", dark)
    whole = ("M-39-4C-38 32-24 {low} 0 {low}S38 32 39-4C36 8 30 14 20 15 8 11-8 11-20 15-30 14-36 8-39-4z"
             "M-11 22q11 9 22 0 0 9-11 9t-11-9z")
    return {
        "full": path(whole.format(low=58), colour, fill_rule="evenodd"),
        "long": path(whole.format(low=84), colour, fill_rule="evenodd") +
            line("M-12 44q3 14 8 20M12 44q-3 14-8 20", dark, 2.5),
        "moustache": moustache,
        "curled": line("M0 17C-10 10-16 22-28 20q-6-2-4-8M0 17C10 10 16 22 28 20q6-2 4-8", colour, 6),
        "goatee": path("M-10 32h20c2 14-4 22-10 22s-12-8-10-22z", colour) + moustache,
        "stubble": path(whole.format(low=48), colour, fill_rule="evenodd", opacity=0.25),
    }.get(style, "")


def glasses(style):
    return {
        "round": circle(-15, 1, 12, "#FFFFFF", fill_opacity=0.25, stroke="#3A2A24", stroke_width=3.4)
                 + circle(15, 1, 12, "#FFFFFF", fill_opacity=0.25, stroke="#3A2A24", stroke_width=3.4) +
            line("M-3 0q3-3 6 0", "#3A2A24", 3),
        "square": box(-29, -9, 25, 20, 6, "#FFFFFF", fill_opacity=0.25, stroke="#1D2A3A", stroke_width=4)
                  + box(4, -9, 25, 20, 6, "#FFFFFF", fill_opacity=0.25, stroke="#1D2A3A", stroke_width=4) +
            line("M-4-1h8", "#1D2A3A", 3.4),
        "sun": path("M-32-9h28c0 16-4 21-14 21s-14-7-14-21zM4-9h28c0 14-4 21-14 21S4 7 4-9z", "#1B1B26") +
            line("M-6-7H6", "#1B1B26", 4)
               + line("M-26-4l6 0M10-4l6 0", "#FFFFFF", 2.5, stroke_opacity=0.6),
    }.get(style, "")


def hat(style, colour=SAFFRON):
    dark, light = darker(colour, 0.25), lighter(colour, 0.2)
    return {
        "turban": path("M-44-16C-58-52-26-72 0-72S58-52 44-16C24-32-24-32-44-16z", colour)
                  + line("M-40-28Q-10-60 30-64M-30-26Q6-50 44-46M-44-44Q-24-62 4-70", dark, 3)
                  + path("M0-54c-6 8-6 14 0 19 6-5 6-11 0-19z", SAFFRON) + circle(0, -41, 3.4, POMEGRANATE),
        "plume": path("M-44-16C-58-52-26-72 0-72S58-52 44-16C24-32-24-32-44-16z", colour)
                 + line("M-40-28Q-10-60 30-64M-30-26Q6-50 44-46", dark, 3) +
            path("M4-60C-2-92 22-100 34-92 20-88 18-72 10-58z", "#FFF3D8")
                 + circle(4, -52, 7, SAFFRON) + circle(4, -52, 3, TURQUOISE),
        "felt": path("M-37-24C-38-50-32-68 0-68S38-50 37-24C18-32-18-32-37-24z", colour) +
            path("M-38-30Q0-42 38-30v9Q0-33-38-21z", dark),
        "brim": path("M-32-34C-32-66-20-72-8-68q8 4 16 0c14-4 24 6 24 34z", colour) +
            path("M-32-42Q0-50 32-42v9Q0-41-32-33z", dark)
                + path("M-60-26Q0-50 60-26Q30-20 0-24T-60-26z", light),
        "cap": path("M-40-20C-44-52-26-64 0-64S44-52 40-20C20-30-20-30-40-20z", colour) +
            path("M-6-31C20-36 52-32 62-20 44-18 20-22-4-22z", dark)
               + circle(0, -63, 4, dark),
        "beanie": path("M-41-18C-46-54-24-66 0-66S46-54 41-18z", colour) +
            path("M-43-30Q0-42 43-30v13Q0-28-43-17z", light)
                  + circle(0, -68, 10, light),
        "chef": curls([(-24, -62), (0, -70), (24, -62)], 20, "#FFFFFF") + path("M-34-58h68v28Q0-38-34-30z", "#FFFFFF")
                + path("M-34-40Q0-48 34-40v10Q0-38-34-30z", "#DCE3E6"),
        "crown": group(path(CROWN, SAFFRON, stroke=darker(SAFFRON), stroke_width=3, stroke_linejoin="round"),
                       circle(50, 60, 7, POMEGRANATE),
                       circle(28, 61, 5, TURQUOISE), circle(72, 61, 5, TURQUOISE), at=(-38, -88), scale=0.76),
        "headphones": line("M-42 2C-50-70 50-70 42 2", colour, 7) + box(-52, -10, 16, 28, 8, dark) +
            box(36, -10, 16, 28, 8, dark),
        "band": path("M-41-22Q0-42 41-22v10Q0-32-41-12z", colour),
        "flower": "".join(circle(30 + 8 * math.cos(a), -34 + 8 * math.sin(a), 6.5,
                                 colour) for a in (0, 1.257, 2.513, 3.77, 5.027))
                  + circle(30, -34, 5, SAFFRON),
        "scholar": path("M-32-36h64v16Q0-32-32-20z", dark) + path("M0-74l58 22L0-32l-58-20z", colour) +
            line("M40-50v26", SAFFRON, 3.4)
                   + circle(40, -22, 5, SAFFRON),
        "bow": path("M14-48l-22-12v24zM14-48l22-12v24z", colour) + circle(14, -48, 6, dark),
        "tiara": path("M-30-34Q0-50 30-34L24-48 14-42 0-60-14-42-24-48z", SAFFRON) + circle(0, -46, 4, POMEGRANATE),
        "captain": path("M-40-26C-46-48-40-64 0-64S46-48 40-26z", "#FFFFFF") +
            path("M-40-32Q0-46 40-32v10Q0-34-40-22z", NIGHT)
                   + path("M-30-24Q0-36 30-24 16-12 0-14T-30-24z", "#20303A") + circle(0, -48, 6, SAFFRON),
    }.get(style, "")


def veil(colour):
    """A headscarf: the part behind the face, and its edge in front."""
    dark = darker(colour, 0.16)
    behind = path("M-45 64C-62 10-54-62 0-62S62 10 45 64C20 78-20 78-45 64z", colour)
    before = path("M-46 8C-50-44-30-60 0-60S50-44 46 8C46 34 26 62 0 64-26 62-46 34-46 8zM-34-2C-34 26-18 47 0 47S34 26 34-2C34-28 20-38 0-38"
                  "S-34-28-34-2z", colour, fill_rule="evenodd")
    return behind, before + line("M-38 34Q-8 70 34 56M-44 48Q-20 74 8 74", dark, 3)
