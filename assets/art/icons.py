"""Icons: white ones, which the screens tint, and coloured ones for what the player owns."""

from shapes import *


def cut(*d):
    """A shape with holes."""
    return path("".join(d), "#FFF", fill_rule="evenodd")


def pen(d, width=11):
    return line(d, "#FFF", width)


def gear():
    teeth = "".join(box(41, 3, 18, 24, 6, "#FFF", transform=f"rotate({angle} 50 50)") for angle in range(0, 360, 45))
    return teeth + cut("M50 15a35 35 0 1 0 0 70 35 35 0 0 0 0-70z", "M50 35a15 15 0 1 1 0 30 15 15 0 0 1 0-30z")


MARKS = {
    "gear": gear(),
    "menu": pen("M16 24h68M16 50h68M16 76h68", 12),
    "back": pen("M62 16 28 50l34 34", 14),
    "forward": pen("M38 16l34 34-34 34", 14),
    "down": pen("M16 36l34 34 34-34", 14),
    "close": pen("M24 24l52 52M76 24 24 76", 14),
    "plus": pen("M50 18v64M18 50h64", 15),
    "minus": pen("M18 50h64", 15),
    "check": pen("M16 54l24 24 44-52", 15),
    "shop": cut("M15 34h70a5 5 0 0 1 5 5l-6 46a10 10 0 0 1-10 8H26a10 10 0 0 1-10-8l-6-46a5 5 0 0 1 5-5z",
                "M35 48a15 15 0 0 0 30 0h-8a7 7 0 0 1-14 0z") + pen("M31 34c0-32 38-32 38 0", 8),
    "friends": cut("M36 47a18 18 0 1 0 0-36 18 18 0 0 0 0 36zM4 82c0-38 64-38 64 0 0 5-3 8-8 8H12c-5 0-8-3-8-8z",
                   "M70 48a14 14 0 1 0-8-26 26 26 0 0 1-3 23 14 14 0 0 0 11 3zM76 90h14c4 0 7-3 7-7 0-20-15-30-31-27 "
                   "8 6 13 16 12 27 0 3-1 5-2 7z"),
    "person": cut("M50 50a21 21 0 1 0 0-42 21 21 0 0 0 0 42zM12 84c0-40 76-40 76 0 0 5-3 8-8 8H20c-5 0-8-3-8-8z"),
    "home": cut("M44 11 9 43c-5 5-2 11 4 11h5v28a8 8 0 0 0 8 8h48a8 8 0 0 0 8-8V54h5c6 0 9-6 4-11L56 11a9 9 0 0 0-12 0z",
                "M41 90V66a9 9 0 0 1 18 0v24z"),
    "clan": cut("M50 5c12 8 24 12 38 13v28c0 24-15 40-38 49C27 86 12 70 12 46V18C26 17 38 13 50 5z",
                polygon(50, 47, 23, 5, 10)),
    "city": cut("M8 90V52a6 6 0 0 1 6-6h14v44zM34 90V40c0-14 12-16 16-30 4 14 16 16 16 30v50H57V72a7 7 0 0 0-14 0v18z",
                "M72 90V30l6-14 6 14v16h2a6 6 0 0 1 6 6v38z"),
    "cup": cut("M24 12h52v8h12c5 0 7 3 7 8-1 18-9 28-24 30-4 7-9 11-15 13v9h10a6 6 0 0 1 6 6v6H28v-6a6 6 0 0 1 6-6h10"
                  "v-9c-6-2-11-6-15-13C14 56 6 46 5 28c0-5 2-8 7-8h12z",
               "M24 29H14c1 10 5 16 11 18zM76 29h10c-1 10-5 16-11 18z"),
    "coin": cut("M50 8a42 42 0 1 0 0 84 42 42 0 0 0 0-84z", polygon(50, 50, 24, 5, 11)),
    "ticket": cut("M14 26h72a6 6 0 0 1 6 6v9a10 10 0 0 0 0 18v9a6 6 0 0 1-6 6H14a6 6 0 0 1-6-6v-9a10 10 0 0 0 0-18v-9a6 6 0 0 1 6-6z",
                  polygon(50, 51, 15, 5, 7)),
    "star": path("M46 9c2-4 6-4 8 0l11 23 25 4c4 1 6 5 3 8L75 62l4 25c1 5-3 7-6 5L50 80 27 92c-4 2-7 0-6-5l4-25L7 44c-3-3-1-7 "
                 "3-8l25-4z", "#FFF"),
    "lock": cut("M24 42h52a8 8 0 0 1 8 8v34a8 8 0 0 1-8 8H24a8 8 0 0 1-8-8V50a8 8 0 0 1 8-8z",
                "M50 56a8 8 0 0 0-4 15v8h8v-8a8 8 0 0 0-4-15z") + pen("M31 42V30a19 19 0 0 1 38 0v12", 10),
    "crown": path("M14 80h72v4a8 8 0 0 1-8 8H22a8 8 0 0 1-8-8zM5 32c-1-6 5-8 9-4l15 13 16-26c3-4 7-4 10 0l16 26 15-13c4-4 10-2 9 "
                  "4l-8 40H13z", "#FFF"),
    "chat": cut("M20 12h60a14 14 0 0 1 14 14v34a14 14 0 0 1-14 14H48L28 91c-3 3-7 1-7-3V74h-1A14 14 0 0 1 6 60V26a14 14 0 0 1 "
                "14-14z", "M29 37a6 6 0 1 0 0 12 6 6 0 0 0 0-12zM50 37a6 6 0 1 0 0 12 6 6 0 0 0 0-12zM71 37a6 6 0 1 0 0 12 6 6 0 "
                "0 0 0-12z"),
    "smile": cut("M50 6a44 44 0 1 0 0 88 44 44 0 0 0 0-88z",
                 "M34 33a7 7 0 1 1 0 14 7 7 0 0 1 0-14zM66 33a7 7 0 1 1 0 14 7 7 0 "
                 "0 1 0-14zM26 57h48c0 30-48 30-48 0z"),
    "search": pen("M42 14a28 28 0 1 0 0 56 28 28 0 0 0 0-56zM63 63l22 22", 13),
    "edit": path("M68 12c4-4 9-4 13 0l7 7c4 4 4 9 0 13l-8 8-20-20zM53 27l20 20-38 38-22 4c-2 0-3-1-3-3l4-21z",
                 "#FFF"),
    "info": cut("M50 6a44 44 0 1 0 0 88 44 44 0 0 0 0-88z", "M50 24a7 7 0 1 1 0 14 7 7 0 0 1 0-14zM43 45h14v31H43z"),
    "help": cut("M50 6a44 44 0 1 0 0 88 44 44 0 0 0 0-88z",
                "M50 66a6 6 0 1 1 0 12 6 6 0 0 1 0-12zM45 61c0-18 13-16 13-25 "
                "0-9-14-9-16 1H31c2-23 38-22 38 0 0 14-13 14-13 24z"),
    "warning": cut("M42 12c4-6 12-6 16 0l36 64c3 6-1 13-8 13H14c-7 0-11-7-8-13z",
                   "M43 36l3 24h8l3-24zM50 66a6 6 0 1 1 0 12 6 6 "
                   "0 0 1 0-12z"),
    "offline": pen("M12 40c24-20 52-20 76 0M28 58c14-12 30-12 44 0", 11) + circle(50, 76, 8, "#FFF") +
         pen("M16 14l70 74", 9),
    "signal": pen("M12 40c24-20 52-20 76 0M28 58c14-12 30-12 44 0", 11) + circle(50, 76, 8, "#FFF"),
    "retry": pen("M80 38A34 34 0 1 0 84 54", 12) + path("M88 12v30H58z", "#FFF", stroke="#FFF", stroke_width=4,
                                                        stroke_linejoin="round"),
    "music": path("M38 18c0-4 2-6 6-7l38-8c4-1 7 1 7 5v56a15 13 0 1 1-11-13V30l-29 6v42a15 13 0 1 1-11-13z", "#FFF"),
    "sound": path("M8 38h16l22-20c4-3 8-1 8 3v58c0 4-4 6-8 3L24 62H8c-3 0-4-1-4-4V42c0-3 1-4 4-4z", "#FFF")
             + pen("M67 36c8 8 8 20 0 28M79 22c16 16 16 40 0 56", 9),
    "muted": path("M8 38h16l22-20c4-3 8-1 8 3v58c0 4-4 6-8 3L24 62H8c-3 0-4-1-4-4V42c0-3 1-4 4-4z", "#FFF")
             + pen("M68 38l24 24M92 38 68 62", 9),
    "vibrate": cut("M36 10h28a8 8 0 0 1 8 8v64a8 8 0 0 1-8 8H36a8 8 0 0 1-8-8V18a8 8 0 0 1 8-8z", "M37 22v46h26V22z")
               + pen("M14 34v32M86 34v32", 8),
    "globe": pen("M50 9a41 41 0 1 0 0 82 41 41 0 0 0 0-82zM11 50h78M50 9c-26 24-26 58 0 82M50 9c26 24 26 58 0 82", 8),
    "mail": cut("M14 18h72a8 8 0 0 1 8 8v48a8 8 0 0 1-8 8H14a8 8 0 0 1-8-8V26a8 8 0 0 1 8-8z",
                "M16 30l34 26 34-26v9L50 66 16 39z"),
    "gift": cut("M12 30h76a5 5 0 0 1 5 5v13H7V35a5 5 0 0 1 5-5zM13 54h74v30a8 8 0 0 1-8 8H21a8 8 0 0 1-8-8z",
                "M45 30h10v62H45z") + pen("M50 30C20 30 22 4 38 10c8 3 12 20 12 20s4-17 12-20c16-6 18 20-12 20z", 8),
    "clock": cut("M50 6a44 44 0 1 0 0 88 44 44 0 0 0 0-88z", "M45 22h10v26l18 11-5 9-23-14z"),
    "robot": cut("M24 30h52a12 12 0 0 1 12 12v34a12 12 0 0 1-12 12H24a12 12 0 0 1-12-12V42a12 12 0 0 1 12-12z",
                 "M34 46a8 8 0 1 0 0 16 8 8 0 0 0 0-16zM66 46a8 8 0 1 0 0 16 8 8 0 0 0 0-16zM36 70h28v7H36z")
             + pen("M50 28V16", 7) + circle(50, 11, 7, "#FFF"),
    "cards": group(box(-25, -35, 50, 70, 9, "#FFF", opacity=0.55), at=(38, 50), turn=-14)
             + group(cut("M-16-35h32a9 9 0 0 1 9 9v52a9 9 0 0 1-9 9h-32a9 9 0 0 1-9-9v-52a9 9 0 0 1 9-9z",
                         "M0-20c-4 11-15 15-15 25 0 9 10 10 13 4 0 4-2 7-5 9H7c-3-2-5-5-5-9 3 6 13 5 13-4 0-10-11-14-15-25z"),
                     at=(62, 50), turn=12),
    "duel": pen("M18 82 74 22M82 82 26 22", 9) + path("M88 6 62 18l18 18zM12 6l26 12-18 18z", "#FFF")
            + pen("M12 66l22 22M88 66 66 88", 9),
    "play": path("M24 14c0-6 6-9 11-6l52 35c5 3 5 11 0 14L35 92c-5 3-11 0-11-6z", "#FFF"),
    "pause": box(20, 12, 22, 76, 8, "#FFF") + box(58, 12, 22, 76, 8, "#FFF"),
    "share": pen("M28 50 72 24M28 50l44 26", 9) + circle(25, 50, 15, "#FFF") + circle(74, 22, 15, "#FFF")
             + circle(74, 78, 15, "#FFF"),
    "copy": cut("M40 30h40a8 8 0 0 1 8 8v46a8 8 0 0 1-8 8H40a8 8 0 0 1-8-8V38a8 8 0 0 1 8-8z")
            + pen("M20 68h-2a4 4 0 0 1-4-4V18a6 6 0 0 1 6-6h40a4 4 0 0 1 4 4v2", 9),
    "send": path("M8 14c-2-5 2-8 6-6l76 37c4 2 4 8 0 10L14 92c-4 2-8-1-6-6l14-32 38-4-38-4z", "#FFF"),
    "mic": cut("M50 6a17 17 0 0 0-17 17v27a17 17 0 0 0 34 0V23A17 17 0 0 0 50 6z") +
         pen("M20 48c0 40 60 40 60 0M50 80v12", 9),
    "video": cut("M14 22h46a9 9 0 0 1 9 9v38a9 9 0 0 1-9 9H14a9 9 0 0 1-9-9V31a9 9 0 0 1 9-9z")
             + path("M74 44l16-12c3-2 6-1 6 3v30c0 4-3 5-6 3L74 56z", "#FFF"),
    "heart": path(HEART, "#FFF"),
    "unheart": cut(HEART, "M53 20 40 42l14 10-11 17 9 24 1-1-4-22 13-20-14-9 9-20z"),
    "trash": cut("M20 32h60l-5 52a9 9 0 0 1-9 8H34a9 9 0 0 1-9-8z", "M38 44l2 36h6l-2-36zM62 44l-2 36h-6l2-36z")
             + pen("M16 22h68M38 20c0-12 24-12 24 0", 9),
    "exit": pen("M56 14H26a8 8 0 0 0-8 8v56a8 8 0 0 0 8 8h30M44 50h44M70 30l20 20-20 20", 11),
    "bell": path("M50 8c5 0 8 3 8 8 14 4 20 14 20 28 0 16 3 20 9 26 4 4 2 8-3 8H16c-5 0-7-4-3-8 6-6 9-10 9-26 0-14 6-24 20-28 0-5 "
                 "3-8 8-8zM38 84h24c0 14-24 14-24 0z", "#FFF"),
    "eye": cut("M50 20c24 0 38 16 44 30-6 14-20 30-44 30S12 64 6 50c6-14 20-30 44-30z",
               "M50 33a17 17 0 1 0 0 34 17 17 0 0 0 0-34z")
           + circle(50, 50, 9, "#FFF"),
    "medal": pen("M34 8l16 32L66 8", 13) +
         cut("M50 36a28 28 0 1 0 0 56 28 28 0 0 0 0-56z", polygon(50, 64, 17, 5, 7.5)),
    "flag": pen("M20 10v82", 10) + path("M26 14c20-10 34 10 60 0v42c-26 10-40-10-60 0z", "#FFF"),
    "rows": pen("M34 24h52M34 50h52M34 76h52", 11) + circle(15, 24, 7, "#FFF") + circle(15, 50, 7, "#FFF") +
         circle(15, 76, 7, "#FFF"),
    "trophy": cut("M24 12h52v8h12c5 0 7 3 7 8-1 18-9 28-24 30-4 7-9 11-15 13v9h10a6 6 0 0 1 6 6v6H28v-6a6 6 0 0 1 6-6h10"
                  "v-9c-6-2-11-6-15-13C14 56 6 46 5 28c0-5 2-8 7-8h12z", polygon(50, 38, 17, 5, 8)),
    "micoff": pen("M50 13a12 12 0 0 0-12 12v24a12 12 0 0 0 24 0V25a12 12 0 0 0-12-12zM20 48c0 40 60 40 60 0M50 80v12", 8)
              + pen("M14 12l72 76", 9),
    "filter": path("M12 14h76c5 0 7 5 4 9L60 58v26c0 3-2 5-5 6l-10 3c-3 1-5-1-5-4V58L8 23c-3-4-1-9 4-9z", "#FFF"),
    "reply": pen("M40 20 14 46l26 26M18 46h36c22 0 32 12 32 36", 12),
    "send_left": group(path("M8 14c-2-5 2-8 6-6l76 37c4 2 4 8 0 10L14 92c-4 2-8-1-6-6l14-32 38-4-38-4z", "#FFF"),
                       at=(100, 0), scale="-1 1"),
    "pin": path("M34 6h32c4 0 5 5 2 7l-6 5v22l16 13c4 4 2 9-3 9H55v24l-5 10-5-10V62H25c-5 0-7-5-3-9l16-13V18l-6-5c-3-2-2-7 2-7z",
                "#FFF"),
    "phone": path("M30 8l14 4c4 1 6 4 6 8l-2 14c0 4-2 6-5 7l-8 4c4 10 12 18 22 22l4-8c1-3 4-5 7-5l14-2c4 0 7 2 8 6l4 14c1 4-1 8-4 10-10 8-20 10-30 6C36 78 20 62 12 38c-4-10-2-20 6-28 4-3 8-4 12-2z", "#FFF"),
    "mirror": path("M42 22v56L8 78zM58 22v56l34 0z", "#FFF", stroke="#FFF", stroke_width=4, stroke_linejoin="round") + line("M50 10v80", "#FFF", 6, stroke_dasharray="8 11"),
    "grow": pen("M58 14h28v28M86 14 58 42M42 86H14V58M14 86l28-28", 12),
    "dice": cut("M22 8h56a14 14 0 0 1 14 14v56a14 14 0 0 1-14 14H22A14 14 0 0 1 8 78V22A14 14 0 0 1 22 8z",
                *(f"M{x} {y - 8}a8 8 0 1 0 0 16 8 8 0 0 0 0-16z" for x, y in ((30, 30), (70, 30), (50, 50), (30, 70), (70, 70)))),
    "tap": path("M38 16a8 8 0 0 1 16 0v32l25 6c7 2 11 7 10 14l-4 20c-1 5-4 8-9 8H48c-4 0-7-2-9-5L18 64c-5-8 4-15 11-9l9 8z",
                "#FFF"),
    "news": cut("M14 14h60a6 6 0 0 1 6 6v58a6 6 0 0 0 6 6H20a12 12 0 0 1-12-12V20a6 6 0 0 1 6-6z",
                "M20 28h18v18H20zM46 28h22v7H46zM46 40h22v7H46zM20 54h48v7H20zM20 67h48v7H20z") + path("M84 34h4a6 6 0 0 1 6 6v36a8 8 0 0 1-10 8z", "#FFF"),
}


def disc(picture, light, dark, rim):
    """The base of all coin-like icons."""
    return (circle(50, 53, 45, darker(rim, 0.35)) + circle(50, 49, 45, rim) +
            circle(50, 49, 37, picture.fill(light, dark)) +
            line("M24 36a30 30 0 0 1 22-17", "#FFFFFF", 5, stroke_opacity=0.6))


def coin(p):
    return (disc(p, "#FFE08A", "#F2A92C", "#E08E14"),
            path(polygon(50, 50, 23, 5, 11), "#B86A0C", stroke="#B86A0C", stroke_width=4, stroke_linejoin="round"),
            path(polygon(50, 48, 23, 5, 11), "#FFF3C4", stroke="#FFF3C4", stroke_width=4, stroke_linejoin="round"))


def ticket(p):
    body = "M12 26h76a6 6 0 0 1 6 6v9a10 10 0 0 0 0 20v9a6 6 0 0 1-6 6H12a6 6 0 0 1-6-6v-9a10 10 0 0 0 0-20v-9a6 6 0 0 1 6-6z"
    return (group(path(body, "#1D6E96", transform="translate(0 5)"), path(body, p.fill("#8FE3FA", "#38A8DC")),
                  line("M32 33v36", "#FFFFFF", 4, stroke_dasharray="5 8", stroke_opacity=0.8),
                  path(polygon(62, 51, 15, 5, 7), "#FFFFFF", stroke="#FFFFFF", stroke_width=3,
                       stroke_linejoin="round"),
                  at=(-3, 12), turn=-10),)


def lucky(p):
    leaf = "M50 50C30 46 24 30 32 22c8-7 18 0 18 8 0-8 10-15 18-8 8 8 2 24-18 28z"
    leaves = "".join(f'<g transform="rotate({a} 50 50)">{path(leaf, p.fill("#7FE08E", "#27A35A"))}</g>' for a in (0, 90, 180, 270))
    return (line("M50 52c4 20 10 30 22 38", "#157A45", 8), group(path(leaf, "#157A45"), at=(0, 4)), leaves,
            circle(50, 50, 5, "#D8FBD2"))


def cup(p):
    bowl = "M26 12h48v18c0 20-8 34-24 36-16-2-24-16-24-36z"
    return (line("M26 20H13c-2 18 8 28 18 28M74 20h13c2 18-8 28-18 28", "#D9861A", 8),
            path("M43 62h14v14H43z", "#C9741A"),
            path("M30 76h40a5 5 0 0 1 5 5v11H25V81a5 5 0 0 1 5-5z", p.fill("#8B4A2B", "#5E2C1B")),
            path(bowl, p.fill("#FFE08A", "#EF9F25")),
            path("M34 16h9v18c0 10 2 18 6 24-10-4-15-14-15-28z", "#FFFFFF", opacity=0.45))


def xp(p):
    return (path(polygon(50, 54, 46, 6), "#5B2C86"), path(polygon(50, 49, 45, 6), p.fill("#B98AF0", "#7B44BE")),
            line("M28 66l22-20 22 20M28 47l22-20 22 20", "#FFFFFF", 10))


def crown(p):
    return (path(CROWN, "#A85F0B", transform="translate(0 4)"),
            path(CROWN, p.fill("#FFE08A", "#F0A428"), stroke="#F0A428",
            stroke_width=3, stroke_linejoin="round"), circle(50, 60, 7, POMEGRANATE), circle(28, 61, 5, TURQUOISE),
            circle(72, 61, 5, TURQUOISE), circle(50, 9, 6, "#FFE9A8"), circle(7, 23, 5, "#FFE9A8"),
            circle(93, 23, 5, "#FFE9A8"))


def gem(p):
    return (path("M26 18h48l20 24-44 48L6 42z", p.fill("#8DF0E0", "#1B9C8C")),
            path("M26 18l10 24H6zM74 18 64 42h30z", "#FFFFFF", opacity=0.35),
            path("M36 42h28L50 90z", "#FFFFFF", opacity=0.25))


def chest(p):
    return (box(8, 40, 84, 48, 8, p.fill("#B5622E", "#7A3A1D")),
            path("M8 44c0-40 84-40 84 0z", p.fill("#D68145", "#9A4E26")),
            box(8, 40, 84, 9, 0, SAFFRON), box(22, 18, 9, 70, 0, SAFFRON), box(69, 18, 9, 70, 0, SAFFRON),
            box(40, 34, 20, 24, 5, "#FFE08A"), circle(50, 45, 4, "#7A3A1D"))


def scalloped(p, light, dark):
    """The badge of a verified player."""
    return (path(polygon(50, 52, 47, 12, 40), darker(dark, 0.4), stroke=darker(dark, 0.4), stroke_width=4,
                 stroke_linejoin="round"),
            path(polygon(50, 49, 47, 12, 40), p.fill(light, dark), stroke=dark, stroke_width=2,
                 stroke_linejoin="round"),
            line("M30 50l14 15 27-30", "#FFFFFF", 11))


def medal(p, light, dark):
    """For the first three places of a ranking."""
    return (path("M24 4h20l12 34-18 8zM76 4H56L44 38l18 8z", POMEGRANATE), path("M24 4h20l6 17-9 25-3 0z", "#9C2338"),
            circle(50, 63, 33, darker(dark, 0.35)), circle(50, 60, 33, dark), circle(50, 60, 26, p.fill(light, dark)))


def vip(p, light, dark, plus):
    plate = "M50 5 88 20v32c0 22-16 36-38 43-22-7-38-21-38-43V20z"
    return (path(plate, darker(dark, 0.45), transform="translate(0 3)"), path(plate, p.fill(light, dark)),
            path("M24 39l13 10 13-20 13 20 13-10-6 28H30z", "#FFFFFF", stroke="#FFFFFF", stroke_width=3,
                 stroke_linejoin="round"),
            *((line("M50 74v14M43 81h14", "#FFFFFF", 5),) if plus else ()))


OWNED = {"coin": coin, "ticket": ticket, "lucky": lucky, "cup": cup, "xp": xp, "crown": crown, "gem": gem,
         "chest": chest}


def suit(d, light, dark):
    p = Picture(100, 100)
    return p.add(path(d, p.fill(light, dark)))


def no_trump(order, ace):
    """Hands without trumps: the arrow shows the order of the cards, and the ace is at its top or bottom."""
    p = Picture(100, 100)
    tone = ("#8A5BD0", "#5B2C8C") if order == "up" else ("#E2823B", "#A84A14")
    p.add(circle(50, 50, 47, p.fill(*tone)),
          circle(50, 50, 41, "none", stroke="#FFFFFF", stroke_width=2.5, stroke_opacity=0.45))
    arrow = "M30 78V26M16 40l14-15 14 15" if order == "up" else "M30 24v52M16 62l14 15 14-15"
    return p.add(line(arrow, "#FFFFFF", 9), lettering("A", 66, 18 if ace == "high" else 52, 30, "#FFF3C4", 0.5),
                 lettering("2", 66, 54 if ace == "high" else 20, 24, "#FFFFFF", 0.5, opacity=0.75))


def particles():
    star = Picture(64, 64)
    yield "star", star.add(path(polygon(32, 32, 30, 5, 13), "#FFFFFF", stroke="#FFFFFF", stroke_width=3,
                                stroke_linejoin="round"))
    spark = Picture(64, 64)
    glow = spark.fill((0, "#FFFFFF", 0.9), (0.35, "#FFFFFF", 0.35), (1, "#FFFFFF", 0), round_=True)
    yield "spark", spark.add(circle(32, 32, 32, glow),
                             path("M32 2c2 20 8 28 30 30-22 2-28 10-30 30-2-20-8-28-30-30C24 30 30 22 32 2z",
                                  "#FFFFFF"))
    soft = Picture(64, 64)
    yield "glow", soft.add(circle(32, 32, 32, soft.fill((0, "#FFFFFF", 1), (1, "#FFFFFF", 0), round_=True)))
    drop, flake = Picture(64, 64), Picture(64, 64)
    yield "rain", drop.add(path("M32 4c10 18 18 26 18 38a18 18 0 0 1-36 0c0-12 8-20 18-38z", drop.fill("#E6F9FF", "#5BB8EA")))
    arms = [tag("g", path("M29 32V4h6v28zM32 16l9-8 4 5-13 11-13-11 4-5z", "#FFFFFF"), transform=f"rotate({60 * i} 32 32)")
            for i in range(6)]
    yield "snow", flake.add(*arms)
    for name, light, dark in (("rose", "#FFC2D4", "#E0567F"), ("leaf", "#FFE08A", "#D9772A"), ("saffron", "#F4B5FF", "#8A48C9")):
        falling = Picture(64, 64)
        yield name, falling.add(path("M32 4c24 14 26 40 0 56C6 44 8 18 32 4z", falling.fill(light, dark)),
                                path("M32 12v42", "none", stroke=dark, stroke_width=2.5, stroke_opacity=0.6))
    yield "petal", Picture(64, 64).add(path("M32 4c24 14 26 40 0 56C6 44 8 18 32 4z", "#FFFFFF"))
    yield "confetti", Picture(64, 64).add(box(18, 8, 28, 48, 6, "#FFFFFF"))
    yield "ring", Picture(64, 64).add(circle(32, 32, 26, "none", stroke="#FFFFFF", stroke_width=7))
    yield "heart", Picture(64, 64).add(group(path(HEART, "#FFFFFF"), scale=0.64))


def pictures():
    for name, mark in MARKS.items():
        yield "icons/" + name, Picture(100, 100).add(mark)
    for name, draw in OWNED.items():
        picture = Picture(100, 100)
        yield "tokens/" + name, picture.add(*draw(picture))
    for name, tones in {"blue": ("#6FC1FF", "#1F7FE0"), "green": ("#7BE08C", "#1F9E55"),
                        "gold": ("#FFE08A", "#E59A1C")}.items():
        picture = Picture(100, 100)
        yield "badges/" + name, picture.add(*scalloped(picture, *tones))
    for place, tones in enumerate((("#FFE59A", "#E8971B"), ("#F4F8F8", "#93A9AC"), ("#F3B98A", "#B4632D")), 1):
        picture = Picture(100, 100)
        yield f"ui/medal{place}", picture.add(*medal(picture, *tones))
    for name, light, dark, plus in (("vip", "#FFD66B", "#DB8A12", False), ("vip_plus", "#C58BFF", "#6A2FB5", True)):
        picture = Picture(100, 100)
        yield "badges/" + name, picture.add(*vip(picture, light, dark, plus))
    red, black = ("#E24A60", "#B3243C"), ("#24504D", "#0C2523")
    yield "suits/del", suit(HEART, *red)
    yield "suits/pik", suit(SPADE, *black)
    yield "suits/khesht", suit(DIAMOND, *red)
    yield "suits/gishniz", suit(CLUB, *black)
    yield "suits/saras", no_trump("up", "low")
    yield "suits/naras", no_trump("down", "low")
    yield "suits/anaras", no_trump("down", "high")
    yield "suits/asaras", no_trump("up", "high")
    for name, picture in particles():
        yield "particles/" + name, picture
