"""Stickers for the chat: each pack shows one person in eight moods."""

import avatars
import reactions
from shapes import *

PACKS = {"shah": (31, "#7B4FC0"), "nasim": (3, "#2BB8A6"), "babak": (17, "#F4B63F")}  # portrait, and clothes


def with_thing(p, draw, x=118, y=104, scale=0.86, turn=0):
    """An object from the reactions in the person's hand."""
    return group(*draw(p), at=(x, y), scale=scale, turn=turn)


def hearts(p):
    tone = p.fill("#FF8E9E", "#D4304C")
    return "".join(group(path(HEART, "#7A1226", transform="translate(0 6)"), path(HEART, tone), at=at, scale=scale,
                         turn=turn)
                   for at, scale, turn in (((146, 16), 0.42, 14), ((8, 44), 0.32, -16), ((164, 78), 0.26, 10)))


def sleep(p):
    return "".join(group(line("M0 0h26L0 30h26", "#14305E", 14), line("M0 0h26L0 30h26", "#BFE3FF", 7), at=at,
                         scale=scale)
                   for at, scale in (((140, 54), 0.6), ((156, 26), 0.85), ((160, -6 + 10), 0.5)))


def tears(p):
    drop = p.fill("#C8F1FF", "#3FA9DC")
    return mirrored(path("M36 96c-18 16-20 34-6 36 14 0 14-18 6-36z", drop, stroke="#1B6FA0", stroke_width=2.5),
                    width=200)


def surprise(p):
    return (group(path(polygon(0, 0, 34, 9, 24), "#8A4A06", transform="translate(0 3)"),
                  path(polygon(0, 0, 34, 9, 24), p.fill("#FFE98A", "#F4A728")),
                  line("M0-15v15", "#A81F3C", 8), circle(0, 13, 4.6, "#A81F3C"), at=(162, 42), turn=10))


def ace(p):
    return group(box(-30, -42, 60, 86, 9, "#04191B", opacity=0.35),
                 box(-30, -45, 60, 86, 9, p.fill("#FFFFFF", "#F4E6C6"), stroke="#CDBB90", stroke_width=2),
                 lettering("A", -24, -39, 18, POMEGRANATE), group(path(HEART, POMEGRANATE), at=(-20, -20), scale=0.42),
                 at=(156, 142), turn=14)


MOODS = {
    "laugh": (dict(eyes="happy", mouth="grin"), tears),
    "love": (dict(eyes="happy", mouth="smile"), hearts),
    "wink": (dict(eyes="wink", mouth="side"), None),
    "sleep": (dict(eyes="closed", mouth="calm"), sleep),
    "wow": (dict(eyes="open", mouth="grin"), surprise),
    "ace": (dict(eyes="happy", mouth="grin"), ace),
    "tea": (dict(eyes="closed", mouth="smile"), lambda p: with_thing(p, reactions.tea)),
    "rose": (dict(eyes="happy", mouth="smile"), lambda p: with_thing(p, reactions.rose, 124, 92, 0.8, 16)),
}


def moods(pack, who, cloth):
    skin, hair, colour, kind, _, more = who[1:]
    for mood, (face, extra) in MOODS.items():
        p = Picture(200, 200)
        avatars.person(p, skin, hair, colour, kind, cloth, {**more, **face})
        yield f"stickers/{pack}_{mood}", p.add(extra(p)) if extra else p


def pictures():
    for pack, (number_, cloth) in PACKS.items():
        yield from moods(pack, avatars.CAST[number_], cloth)
