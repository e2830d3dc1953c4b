"""The 52 faces in two styles, and the backs. Order: hearts, spades, clubs, diamonds, each from 2 to the ace."""

from people import *
from surfaces import ground as ground_of, lattice

WIDTH, HEIGHT = 296, 424
SUITS = ("del", HEART, POMEGRANATE), ("pik", SPADE, "#1B3F4A"), ("gishniz", CLUB,
                                                                 "#14594A"), ("khesht", DIAMOND, "#D9622B")
RANKS = ("2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K", "A")


def sheet(p, light, dark, edge):
    """The paper, with an edge to separate it from the cards below. The picture's rim stays empty, because it would
    look jagged when the card is rotated."""
    return box(4.5, 4.5, WIDTH - 9, HEIGHT - 9, 31, p.fill(light, dark), stroke=edge, stroke_width=3)


def suit(d, x, y, size, fill, **more):
    return group(path(d, fill, **more), at=(x - size / 2, y - size / 2), scale=size / 100)


def index(rank, d, ink, x=50):
    """Rank and suit, in the corner that is visible in a hand of cards."""
    width, _, outline = LETTERING[rank]
    height = 80 / 72
    narrow = min(height, 78 / width)
    return (tag("g", path(outline, ink),
                transform=f"translate({x - width * narrow / 2:.1f} 22) scale({narrow:.3f} {height:.3f})") +
            suit(d, x, 144, 58, ink))


# --- court cards: a page with a plume, a lady and a king, in the style of old miniatures

def court(p, rank, suit_index):
    """Fills 180 x 286."""
    robe, trim, ground = (("#C9374C", SAFFRON, "#F7D9C4"), ("#2B5FA0", "#F3E3C0", "#CFE0E8"),
                          ("#1F8A6E", SAFFRON, "#D3EAD9"),
                          ("#E08A2E", "#8E2239", "#FBE3B4"))[suit_index]
    skin = (ROSY, OLIVE, FAIR, OLIVE)[suit_index]
    hair = (BLACK, BLACK, CHESTNUT, AUBURN)[suit_index]
    dark = darker(robe, 0.25)
    arch = "M4 290V104C4 50 68 40 90-8c22 48 86 58 86 112v186z"
    body = "M4 290V254c8-30 48-32 66-40h40c18 8 58 10 66 40v36z"
    back = path(arch, p.fill(lighter(ground, 0.4), ground)) + "".join(
        line(polygon(90, 118, r, 8, r * 0.77), trim, 2.5, stroke_opacity=0.5) for r in (80, 66))
    clothes = (path(body, p.fill(robe, dark)) + path("M74 200h32v24q-16 14-32 0z", darker(skin, 0.14)) +
               path("M62 216l28 48 28-48 15 4-43 70-43-70z", trim) + circle(40, 258, 5, trim) +
               circle(140, 258, 5, trim) +
               circle(28, 276, 3.5, trim) + circle(152, 276, 3.5, trim) + circle(54, 276, 3.5, trim) +
               circle(126, 276, 3.5, trim))
    head = dict(at=(90, 148), scale=1.36)
    if rank == "J":
        face = (hair_behind("bob", hair), skull(skin), features(skin, "smile", brow=hair), hair_before("bob", hair),
                hat("plume", robe))
        hand = line("M164 288V120", "#7A4A24", 7) + path("M164 72c14 18 12 34 0 48-12-14-14-30 0-48z",
                                                         "#DCE6EA") + circle(164, 124, 7, trim)
    elif rank == "Q":
        veil_back = path("M-50 92C-62 20-56-62 0-62S62 20 50 92z", lighter(robe, 0.3))
        face = (veil_back, hair_behind("long", hair), skull(skin), features(skin, "lips", brow=hair, lashes=True),
                hair_before("long", hair),
                hat("tiara"), circle(-39, 14, 4, SAFFRON), circle(39, 14, 4, SAFFRON))
        petals = "".join(circle(148 + 10 * math.cos(a), 226 + 10 * math.sin(a), 9,
                                "#E8566B") for a in (0, 1.257, 2.513, 3.77, 5.027))
        hand = line("M148 230q4 26-8 56", "#2F7A4C", 5) + petals + circle(148, 226, 7, SAFFRON)
    else:
        face = (hair_behind("bob", hair), skull(skin), features(skin, "calm", brow=hair, joined=True),
                beard("long", hair), hat("crown"))
        hand = line("M160 288V216", SAFFRON, 8) + circle(160, 206, 13, trim) + circle(160, 206, 6, POMEGRANATE)
    if rank == "Q":
        return back + group(face[0], face[1], **head) + clothes + group(*face[2:], **head) + hand
    return back + group(face[0], **head) + clothes + hand + group(*face[1:], **head)


def classic(rank, suit_index, p=None):
    """Ivory paper with one large symbol, for good readability."""
    _, d, _ = SUITS[suit_index]
    red = suit_index in (0, 3)
    ink = POMEGRANATE if red else INK
    p = p or Picture(WIDTH, HEIGHT)
    deep = p.fill(lighter(ink, 0.16), darker(ink, 0.12))
    p.add(sheet(p, "#FFFEF9", "#F7ECD4", "#C5B48C"), index(rank, d, ink))
    if rank in "JQK":
        return p.add(group(court(p, rank, suit_index), at=(100, 114), scale=1.01))
    if rank == "A":
        return p.add(line(polygon(186, 284, 94, 8, 72), SAFFRON, 5, stroke_opacity=0.8),
                     line(polygon(186, 284, 80, 8, 61), SAFFRON, 2, stroke_opacity=0.6),
                     suit(d, 186, 284, 100, deep))
    return p.add(line(polygon(188, 294, 97, 8, 76), "#E3D0A0", 3, stroke_opacity=0.55), suit(d, 188, 296, 146, deep))


SPOTS = {  # positions of the symbols in a field of 100 x 100
    2: ((50, 16), (50, 84)), 3: ((50, 14), (50, 50), (50, 86)), 4: ((22, 16), (78, 16), (22, 84), (78, 84)),
    5: ((22, 16), (78, 16), (50, 50), (22, 84), (78, 84)),
         6: ((22, 14), (78, 14), (22, 50), (78, 50), (22, 86), (78, 86)),
    7: ((22, 12), (78, 12), (50, 31), (22, 50), (78, 50), (22, 88), (78, 88)),
    8: ((22, 10), (78, 10), (50, 30), (22, 50), (78, 50), (50, 70), (22, 90), (78, 90)),
    9: ((22, 9), (78, 9), (22, 36), (78, 36), (50, 50), (22, 64), (78, 64), (22, 91), (78, 91)),
    10: ((22, 9), (78, 9), (50, 22), (22, 36), (78, 36), (22, 64), (78, 64), (50, 78), (22, 91), (78, 91)),
}


def modern(rank, suit_index):
    """One colour per suit, a coloured edge, and the traditional arrangement of symbols."""
    _, d, tone = SUITS[suit_index]
    p = Picture(WIDTH, HEIGHT)
    pale = mix(tone, "#FFFFFF", 0.88)
    p.add(sheet(p, "#FFFFFF", pale, mix(tone, "#B9AE98", 0.55)),
          path("M35 6h57v412H35A29 29 0 0 1 6 389V35A29 29 0 0 1 35 6z",
               p.fill(lighter(tone, 0.12), darker(tone, 0.12))), index(rank, d, "#FFFFFF", 48))
    if rank in "JQK":
        return p.add(group(court(p, rank, suit_index), at=(106, 64), scale=0.99),
                     line("M104 372h180", tone, 3, stroke_opacity=0.5),
                     suit(d, 194, 388, 30, tone))
    if rank == "A":
        return p.add(circle(194, 212, 84, pale, stroke=tone, stroke_width=4),
                     line(polygon(194, 212, 74, 12, 62), tone, 2.5, stroke_opacity=0.6),
                     suit(d, 194, 212, 96, tone))
    size = 78 if int(rank) < 4 else 62 if int(rank) < 7 else 54
    return p.add(*(suit(d, 106 + 1.76 * x, 34 + 3.56 * y, size, tone) for x, y in SPOTS[int(rank)]))


# --- backs

def back(ground, deep, trim, middle):
    p = Picture(WIDTH, HEIGHT)
    _, colours = ground_of((0, ground), (1, deep), line=trim, share=0.34)
    field = tag("g", lattice(3, 5, 74, colours, 2.6), transform="translate(74 64)")
    p.add(sheet(p, "#FFFEF9", "#F4E8CC", "#C5B48C"), box(17, 17, WIDTH - 34, HEIGHT - 34, 20, p.fill(ground, deep)),
          field, box(21, 21, WIDTH - 42, HEIGHT - 42, 17, "none", stroke=deep, stroke_width=13),
          box(27, 27, WIDTH - 54, HEIGHT - 54, 14, "none", stroke=trim, stroke_width=3.5))
    for x, y in ((27, 27), (WIDTH - 27, 27), (27, HEIGHT - 27), (WIDTH - 27, HEIGHT - 27)):
        p.add(path(polygon(x, y, 14, 8, 10.5), trim))
    return p.add(path(polygon(148, 212, 78, 8, 60), deep), line(polygon(148, 212, 78, 8, 60), trim, 4),
                 line(polygon(148, 212, 62, 8, 48), trim, 2),
                 middle)


def backs():
    yield back("#A82B45", "#6A142C", SAFFRON, group(path(CROWN, SAFFRON), at=(114, 176), scale=0.68))
    yield back("#1F8F80", "#0B4A48", "#F6E3B0", suit(SPADE, 148, 212, 72, "#F6E3B0"))
    yield back("#3E63B8", "#1B2C6B", "#E6ECFF", suit(HEART, 148, 214, 72, "#E6ECFF"))
    yield back("#3A3350", "#17132A", "#E9B44C",
               path(polygon(148, 212, 40, 5, 17), "#E9B44C", stroke="#E9B44C", stroke_width=6,
                    stroke_linejoin="round"))


def pictures():
    for style, draw in (("classic", classic), ("modern", modern)):
        for place in range(52):
            yield f"cards/{style}/{place}", draw(RANKS[place % 13], place // 13)
    for number_, picture in enumerate(backs()):
        yield f"cardbacks/{number_}", picture
