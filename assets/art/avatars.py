"""The portraits for players. Each is a line in CAST; a new line gets the next number."""

from people import *

# background, skin, hair style and colour, clothes and their colour; then the details
CAST = [
    ("#3B9BD6", OLIVE, "short", BLACK, "shirt", "#F4F1E6", dict(beard="stubble")),
    ("#E8843C", FAIR, "side", CHESTNUT, "hood", "#2F7F77", dict(glasses="round")),
    ("#7A5BC8", ROSY, "long", BLACK, "neck", "#F2B33D", dict(mouth="lips", lashes=True)),
    ("#2BAE8E", OLIVE, "veil", "#C9374C", "neck", "#8E2239", dict(lashes=True)),
    ("#D9506A", FAIR, "bob", AUBURN, "neck", "#FFF1DC", dict(glasses="square", mouth="lips", lashes=True)),
    ("#4667C9", TAN, "curly", BLACK, "tee", "#F4B63F", dict(mouth="grin")),
    ("#C99A3A", OLIVE, "", GREY, "vest", "#6B3F2A", dict(hat=("felt", "#3C3230"), beard="moustache", brow=GREY)),
    ("#56B4C9", ROSY, "veil", "#F4E3C8", "neck", "#4C88A0", dict(eyes="happy", lashes=True)),
    ("#8A4FB5", BROWN, "afro", BLACK, "neck", "#F07A4A", dict(mouth="lips", lashes=True)),
    ("#E2A52E", FAIR, "quiff", SANDY, "suit", "#2D4A7C", dict(mouth="side")),
    ("#3E8E5A", OLIVE, "bald", BLACK, "tee", "#F4F1E6", dict(beard="full", brow=CHESTNUT)),
    ("#F0758C", FAIR, "buns", "#7A3C8F", "neck", "#5BC0EB", dict(mouth="grin", eyes="happy")),
    ("#2F6FAF", TAN, "short", BLACK, "suit", "#27313F", dict(glasses="sun", mouth="side")),
    ("#D96B3A", OLIVE, "", BLACK, "robe", "#1F7F74",
     dict(hat=("turban", "#F6EBD2"), beard="long", beard_colour=WHITE, brow=GREY)),
    ("#46B08C", ROSY, "tail", CHESTNUT, "tee", "#C9374C", dict(hat=("band", "#FFF1DC"), eyes="happy")),
    ("#6A78D6", FAIR, "spiky", "#F07A3C", "hood", "#23304F", dict(mouth="grin")),
    ("#B9476B", OLIVE, "long", CHESTNUT, "neck", "#3FA796",
     dict(hat=("flower", "#FFF3F0"), mouth="lips", lashes=True)),
    ("#DDA83A", BROWN, "short", BLACK, "shirt", "#C94B3C", dict(hat=("cap", "#24618E"), mouth="grin")),
    ("#3D8CA8", FAIR, "sides", WHITE, "vest", "#8A5A35",
     dict(glasses="round", beard="moustache", beard_colour=WHITE, brow=GREY)),
    ("#7F9E3C", TAN, "veil", "#5A3C8F", "neck", "#3B2763", dict(glasses="round", lashes=True)),
    ("#E5734F", ROSY, "bun", BLACK, "robe", "#7A3FA0", dict(mouth="calm", eyes="closed", lashes=True)),
    ("#3F79C9", OLIVE, "curly", CHESTNUT, "hood", "#E9B44C", dict(hat=("headphones", "#E14F62"), eyes="happy")),
    ("#4FA36A", FAIR, "fringe", BLACK, "shirt", "#F6F2E4", dict(mouth="smile", lashes=True)),
    ("#9A5BBE", TAN, "", BLACK, "suit", "#3A2C58", dict(hat=("brim", "#D9C29A"), beard="goatee", mouth="side")),
    ("#D6556A", OLIVE, "short", BLACK, "chef", "#FFFFFF",
     dict(hat=("chef", "#FFFFFF"), beard="curled", mouth="calm")),
    ("#38A89D", BROWN, "braids", BLACK, "neck", "#F4B63F", dict(hat=("band", "#C9374C"), mouth="grin", lashes=True)),
    ("#E09A3A", FAIR, "", AUBURN, "scarf", "#3C6FB0",
     dict(hat=("beanie", "#C9374C"), beard="full", beard_colour=AUBURN, brow=AUBURN)),
    ("#5B6BC0", ROSY, "long", SANDY, "neck", "#E86A92", dict(hat=("beanie", "#5FC3B0"), eyes="wink")),
    ("#3C9A78", OLIVE, "side", BLACK, "suit", "#6A1F33", dict(beard="stubble", mouth="side")),
    ("#CF7A2F", TAN, "long", BLACK, "robe", "#A8243F", dict(hat=("tiara", ""), mouth="lips", lashes=True)),
    ("#5AA0D8", FAIR, "bob", "#3D5BA9", "hood", "#F6D05E", dict(eyes="happy", mouth="grin")),
    ("#A2415E", OLIVE, "", BLACK, "robe", "#14474A", dict(hat=("crown", ""), beard="full", joined=True)),
    ("#76A843", BROWN, "bald", BLACK, "tee", "#E9E4D4", dict(glasses="square", beard="goatee")),
    ("#3673A5", FAIR, "short", GREY, "suit", "#1F3C66",
     dict(hat=("captain", ""), beard="full", beard_colour=GREY, brow=GREY)),
    ("#D88AA6", ROSY, "curly", AUBURN, "neck", "#4D8F6B", dict(mouth="lips", lashes=True, freckles=True)),
    ("#6550A8", OLIVE, "short", BLACK, "robe", "#E3B23C", dict(hat=("scholar", "#26233A"), glasses="round")),
    ("#2E9C84", TAN, "", BLACK, "vest", "#B5472F", dict(hat=("plume", "#2B5FA0"), beard="curled", joined=True)),
    ("#F0A04B", "cat"), ("#4FA7B8", "fox"), ("#8E6BC4", "owl"), ("#5A9F56", "lion"), ("#D96C7B", "panda"),
        ("#4B83CC", "bear"),
    ("#2BB8A6", ROSY, "short", CHESTNUT, "tee", "#F4B63F", dict(mouth="smile")),  # 43: the default
    ("#C4577B", FAIR, "veil", "#2F9E8F", "neck", "#1C6F68", dict(mouth="grin", eyes="happy")),
    ("#4C9ED9", DARK, "short", BLACK, "shirt", "#F2994A", dict(mouth="grin", beard="stubble")),
    ("#E0B040", OLIVE, "braids", CHESTNUT, "robe", "#2F7F9E", dict(hat=("bow", "#E14F62"), eyes="wink")),
    ("#57A773", "rabbit"),
]

LOW = 8  # offset of the clothes below their drawn position; their edge follows that of the portrait
SHOULDERS = "M24.3 157.3C38 147 66 150 80 146h40c14 4 42 1 55.7 11.3A100 100 0 0 1 24.3 157.3z"


def clothes(kind, colour, skin):
    dark, light = darker(colour, 0.2), lighter(colour, 0.35)
    neck = path("M84 122h32v28q-16 16-32 0z", darker(skin, 0.14))
    body = path(SHOULDERS, colour)
    return {
        "tee": body + neck + line("M82 148q18 20 36 0", dark, 4),
        "neck": body + path("M76 147q24 40 48 0z", skin) + neck + circle(100, 170, 4, SAFFRON),
        "shirt": body + neck +
            path("M82 145l18 20-16 12-10-28zM118 145l-18 20 16 12 10-28z", light if light != "#FFFFFF" else dark)
                 + line("M100 168v22", dark, 2.5),
        "hood": path("M52 160C50 132 76 128 100 128s50 4 48 32z", dark) + body + neck +
            line("M84 152q-4 14-2 24M116 152q4 14 2 24", light, 4),
        "suit": body + path("M80 146h40l-20 44z", "#F7F4EA") + neck +
            path("M95 160h10l5 20-10 11-10-11z", POMEGRANATE)
                + path("M78 147l22 44-32-22zM122 147l-22 44 32-22z", dark),
        "vest": path(SHOULDERS, "#F3E8D2") + neck + path("M50 150l26-4 19 45-27-6zM150 150l-26-4-19 45 27-6z", colour)
                + line("M62 157l13 26M138 157l-13 26", SAFFRON, 2.5),
        "robe": body + neck + path("M78 146l22 36 22-36 10 3-32 42-32-42z", SAFFRON) + circle(62, 172, 3.5, light) +
            circle(138, 172, 3.5, light)
                + circle(48, 164, 2.5, light) + circle(152, 164, 2.5, light),
        "chef": body + neck + path("M80 147l20 14 20-14 4 9-24 16-24-16z", POMEGRANATE) +
            circle(88, 184, 3, "#B8C2C6") + circle(112, 184, 3, "#B8C2C6"),
        "scarf": body + path("M64 140q36 22 72 0l6 14q-42 26-84 0z", POMEGRANATE) +
            path("M112 158h18l6 32h-20z", darker(POMEGRANATE)),
    }[kind]


COVERING = ("turban", "plume", "felt", "brim", "cap", "beanie", "chef", "captain", "scholar")  # hats over all hair
SIDEBURNS = "M-42 8c-5-12-3-24 2-30l8 4c-6 8-7 16-10 26zM42 8c5-12 3-24-2-30l-8 4c6 8 7 16 10 26z"


def seen_hair(style, colour, worn, bearded):
    """The hair in front of the face that a hat leaves visible."""
    if worn not in COVERING:
        return hair_before(style, colour)
    return path(SIDEBURNS, colour) if style or bearded else ""


def person(p, skin, hair, colour, kind, cloth, more):
    worn, tone = more.get("hat", ("", ""))
    bearded = more.get("beard", "")
    if hair == "veil":
        behind, before = veil(colour)
        brow = BLACK
    else:
        behind, before = hair_behind(hair, colour), seen_hair(hair, colour, worn, bearded)
        brow = GREY if colour in (GREY, WHITE) else darker(colour, 0.2)
    face = features(skin, more.get("mouth", "smile"), more.get("eyes", "open"), more.get("brow", brow),
                    "lashes" in more, "joined" in more)
    freckles = [circle(x, y, 1.5, darker(skin, 0.3)) for x, y in ((-24, 9), (-18, 12), (24, 9), (18, 12))]
    smile = line("M-10 23q10 9 20 0", "#8E2F38", 3.2) if bearded in ("full", "long") else ""
    tall = worn in ("chef", "plume", "crown")
    at = dict(at=(100, 108), scale=1.02) if tall else dict(at=(100, 101), scale=1.18)
    p.add(group(behind, **at), group(clothes(kind, cloth, skin), at=(0, LOW)),
          group(skull(skin, ears=hair != "veil"), face, *(freckles if "freckles" in more else ()),
                beard(bearded, more.get("beard_colour", colour)), smile, before, glasses(more.get("glasses", "")),
                hat(worn, tone or SAFFRON), **at))


def animal(p, kind):
    coat, light, inner = {"cat": ("#8C8FA3", "#F4F1F5", "#F0A0B0"), "fox": ("#E8763A", "#FFF3E4", "#4A2C22"),
                          "owl": ("#9A6B45", "#F3DDB8", "#6B4528"),
                          "lion": ("#F0B552", "#FFE9BE", "#B5622E"), "panda": ("#FFFFFF", "#FFFFFF", "#2A2A33"),
                          "bear": ("#9A6440", "#E8C8A0", "#6B4128"),
                          "rabbit": ("#F3E6DA", "#FFFFFF", "#F0A0B0")}[kind]
    dark = darker(coat, 0.15)
    eye = lambda x, y=0: oval(x, y, 6, 7.5, "#241A20") + circle(x + 2, y - 3, 2.3, "#FFFFFF")
    eyes = eye(-19) + eye(19)
    ear = inner if kind == "panda" else coat
    round_ears = "".join(circle(x, -40, 17, ear) + circle(x, -40, 9, inner) for x in (-38, 38))
    pointed = path("M-50-10L-46-66-8-44zM50-10L46-66 8-44z",
                   coat) + path("M-42-22L-40-54-18-42zM42-22L40-54 18-42z", inner)
    face = path("M-52 2C-52-32-28-50 0-50S52-32 52 2C52 34 28 50 0 50S-52 34-52 2z", coat)
    nose = path("M-7 12h14c0 6-4 9-7 9s-7-3-7-9z", "#3A2228")
    mouth = line("M0 20v5M-11 25q6 8 11 0 5 8 11 0", "#3A2228", 3)
    whiskers = line("M-34 18l-20-4M-34 25l-20 3M34 18l20-4M34 25l20 3", darker(coat, 0.4), 2.2)
    muzzle = oval(0, 24, 24, 17, light)
    body = path(SHOULDERS, dark) + path("M74 148q26 40 52 0z", light)
    drawn = {
        "cat": pointed + face + muzzle + eyes + nose + mouth + whiskers + line("M-8-42v12M0-44v14M8-42v12", dark, 4),
        "fox": pointed + face + path("M-52 6C-40 2-20 8 0 30 20 8 40 2 52 6 50 34 28 50 0 50S-50 34-52 6z", light) +
             eyes + nose + mouth,
        "owl": path("M-46-20L-50-62-16-44H16L50-62 46-20z", coat) + face + circle(-20, -4, 22, light) +
             circle(20, -4, 22, light)
               + circle(-20, -4, 13, SAFFRON) + circle(20, -4, 13, SAFFRON) + circle(-20, -4, 7.5, "#241A20") +
             circle(20, -4, 7.5, "#241A20")
               + circle(-17, -7, 2.6, "#FFFFFF") + circle(23, -7, 2.6, "#FFFFFF") +
             path("M-8 10h16L0 26z", "#E8843C"),
        "lion": path(polygon(0, 0, 74, 14, 60), inner, stroke=inner, stroke_width=8, stroke_linejoin="round")
                + circle(-36, -36, 13, coat) + circle(36, -36, 13, coat) + face + muzzle + eyes + nose + mouth,
        "panda": round_ears + face + oval(-20, 1, 14, 17, inner, transform="rotate(20 -20 1)") +
             oval(20, 1, 14, 17, inner, transform="rotate(-20 20 1)")
                 + circle(-18, 0, 6.5, "#FFFFFF") + circle(18, 0, 6.5, "#FFFFFF") + circle(-17, 1, 4.8, "#241A20") +
             circle(17, 1, 4.8, "#241A20") + nose + mouth,
        "bear": round_ears + face + muzzle + eyes + nose + mouth,
        "rabbit": oval(-20, -62, 12, 32, coat, transform="rotate(-8 -20 -62)") +
             oval(20, -62, 12, 32, coat, transform="rotate(8 20 -62)")
                  + oval(-20, -60, 6, 23, inner, transform="rotate(-8 -20 -60)") +
             oval(20, -60, 6, 23, inner, transform="rotate(8 20 -60)")
                  + face + muzzle + eyes + path("M-6 13h12l-6 7z", inner) + mouth +
             oval(-32, 16, 8, 5, inner, opacity=0.5) + oval(32, 16, 8, 5, inner, opacity=0.5),
    }[kind]
    p.add(group(body if kind != "panda" else path(SHOULDERS, inner), at=(0, LOW)),
          group(drawn, at=(100, 116 if kind == "rabbit" else 104),
                scale=0.96 if kind in ("lion", "rabbit") else 1.12))


def portrait(ground, *who):
    p = Picture(200, 200)
    p.add(circle(100, 100, 100, p.fill(lighter(ground, 0.3), ground)), circle(100, 92, 74, "#FFFFFF", opacity=0.13))
    if len(who) == 1:
        animal(p, who[0])
    else:
        person(p, *who)
    return p


def pictures():
    for number_, entry in enumerate(CAST):
        yield f"avatars/{number_}", portrait(*entry)
