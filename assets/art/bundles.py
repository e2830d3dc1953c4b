"""Packs the content that the game downloads from its server: bundles.py <folder>

Each bundle is a .tar.gz with pictures and a pack.json that lists them: see AssetBundlePack. To be downloaded at the
start, a new one also needs a step in assets/config/features/content.json."""

import gzip
import io
import json
import sys
import tarfile
from pathlib import Path

import avatars
import cards
import icons
import stickers
from people import *

PORTRAITS = {  # by number, beyond those of the game itself
    100: ("#C9374C", OLIVE, "", BLACK, "robe", "#F4B63F", dict(hat=("plume", "#7A3FA0"), beard="goatee", eyes="wink")),
    101: ("#2BB8A6", ROSY, "long", AUBURN, "neck", "#8E2239", dict(hat=("tiara", ""), mouth="smile", lashes=True)),
    102: ("#7A5BC8", BROWN, "curly", BLACK, "hood", "#F2B33D", dict(glasses="sun", mouth="grin")),
    103: ("#E5734F", FAIR, "veil", "#FFF1DC", "neck", "#2F7F77", dict(eyes="happy", lashes=True)),
    104: ("#3B9BD6", TAN, "", GREY, "suit", "#1F3C66", dict(hat=("captain", ""), glasses="round", beard="moustache")),
    105: ("#46B08C", OLIVE, "braids", BLACK, "robe", "#C9374C", dict(hat=("flower", "#FFF3F0"), mouth="lips", lashes=True)),
}
BACKS = {10: ("#7A3FA0", "#3B1C5A", "#F4C9FF", cards.HEART), 11: ("#C9632B", "#6B2A0F", "#FFE3A8", cards.CLUB)}
STICKERS = {  # downloaded one by one, when a player sees them: the person, clothes, names and price
    10: ("taraneh", 16, "#7A3FA0", "Taraneh sings", "ترانه می‌خواند", dict(price=4000)),
    11: ("captain", 33, "#1F3C66", "The captain", "ناخدا", dict(price=30, ticketFee=True)),
    12: ("lady", 29, "#A8243F", "The lady of the palace", "بانوی کاخ", dict(stickerType="rare")),
}
GRADES = {"Bronze": ("#E8A56B", "#8E4A1E"), "Silver": ("#F2F6FA", "#8896A8"), "Gold": ("#FFE08A", "#C77A12")}


def night(rank, suit_index):
    """Dark cards with light symbols."""
    _, d, _ = cards.SUITS[suit_index]
    ink = "#FF9AA8" if suit_index in (0, 3) else "#BFE9E2"
    p = Picture(cards.WIDTH, cards.HEIGHT)
    p.add(cards.sheet(p, "#23486B", "#10233D", SAFFRON), cards.index(rank, d, ink))
    if rank in "JQK":
        return p.add(group(cards.court(p, rank, suit_index), at=(100, 114), scale=1.01))
    return p.add(line(polygon(188, 294, 97, 8, 76), SAFFRON, 3, stroke_opacity=0.6), cards.suit(d, 188, 296, 146, ink))


def trophy(light, dark):
    p = Picture(100, 100)
    return p.add(circle(50, 50, 48, p.fill((0, light, 0.5), (1, light, 0), round_=True)),
                 path("M24 14h52v8h12c5 0 7 3 7 8-1 18-9 28-24 30-4 7-9 11-15 13v7h10a6 6 0 0 1 6 6v6H28v-6a6 6 0 0 1 "
                      "6-6h10v-7c-6-2-11-6-15-13C14 58 6 48 5 30c0-5 2-8 7-8h12z", p.fill(light, dark), stroke=dark,
                      stroke_width=2.5),
                 path(polygon(50, 40, 14, 5, 6), "#FFFFFF", opacity=0.75))


def portraits():
    pictures = {f"avatars/{id_}": avatars.portrait(*who) for id_, who in PORTRAITS.items()}
    return pictures, {"avatars": [dict(avatarId=id_, avatarType="Rare", avatarSprite=f"avatars/{id_}", avatarPrice=1500,
                                       avatarNewItem=True) for id_ in PORTRAITS]}


def evening():
    pictures = {f"cards/night/{place}": night(cards.RANKS[place % 13], place // 13) for place in range(52)}
    suits = [f"suits/night/{place}" for place in range(4)]
    for name, mark, tones in zip(suits, (icons.HEART, icons.SPADE, icons.DIAMOND, icons.CLUB),
                                 (("#FF9AA8", "#A8243F"), ("#5B9BD0", "#10233D")) * 2):
        pictures[name] = icons.suit(mark, *tones)
    for id_, (ground, deep, trim, mark) in BACKS.items():
        pictures[f"cardbacks/{id_}"] = cards.back(ground, deep, trim, cards.suit(mark, 148, 212, 72, trim))
    return pictures, {
        "frontCards": [dict(id=2, type="Rare", price=6000, newItem=True,
                            frontSprites=[f"cards/night/{place}" for place in range(52)], khalSprites=suits)],
        "backCards": [dict(id=id_, type="Rare", price=3000, newItem=True, sprite=f"cardbacks/{id_}") for id_ in BACKS]}


def cups():
    pictures = {f"cups/{grade.lower()}": trophy(*colours) for grade, colours in GRADES.items()}
    names = {"Bronze": "برنز", "Silver": "نقره", "Gold": "طلا"}
    return pictures, {"cups": [dict(id=100 + place, sprite=f"cups/{grade.lower()}", cupType="Client", cupLevelType=grade,
                                    descriptionEn=f"{grade} cup of the evening games",
                                    descriptionFa=f"جام {names[grade]} بازی‌های شبانه")
                               for place, grade in enumerate(GRADES)]}


def garland(p, *strings):
    """Lamps of coloured glass on strings. For each string: x, y, x, y, sag, and the number of lamps."""
    drawn = []
    for x0, y0, x1, y1, sag, count in strings:
        drawn.append(line(f"M{x0} {y0}Q{(x0 + x1) / 2} {(y0 + y1) / 2 + 2 * sag} {x1} {y1}", "#04191B", 4,
                          stroke_opacity=0.55))
        for place in range(count):
            t = (place + 0.5) / count
            x, y = x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + 4 * sag * t * (1 - t)
            tone = (SAFFRON, "#FF7A8C", "#5BD3C2", "#C9A4F5")[place % 4]
            drawn.append(circle(x, y + 20, 34, p.fill((0, tone, 0.5), (1, tone, 0), round_=True)))
            drawn.append(box(x - 5, y - 1, 10, 8, 3, "#8A5A2B"))
            drawn.append(path(f"M{x - 9:.1f} {y + 8:.1f}h18c8 10 6 24-9 32-15-8-17-22-9-32z",
                              p.fill(lighter(tone, 0.5), tone), stroke=darker(tone, 0.3), stroke_width=2))
    return drawn


def season():
    """The seasonal theme: lamps on the home screen, and a splash screen."""
    home = Picture(720, 360)
    # Over the cards, between the shortcuts at both sides.
    home.add(*garland(home, (128, -8, 354, -8, 22, 4), (366, -8, 592, -8, 22, 4)))
    splash = Picture(720, 1560)
    splash.add(box(0, 0, 720, 1560, 0, splash.fill("#1B1440", "#3A2366", "#8A3F6B")),
               *(circle((place * 197) % 720, (place * 331) % 900, 1.5 + place % 3, "#FFF3D6", opacity=0.3 + place % 5 / 9)
                 for place in range(70)),
               circle(560, 250, 66, "#FFE9B0"), circle(588, 236, 58, "#281A4F"),
               *garland(splash, (-20, 60, 400, 60, 120, 6), (330, 40, 740, 40, 140, 6)))
    return {"season/lamps": home, "season/splash": splash}, {
        "splashScreen": "season/splash",
        "themeModel": dict(canApplyTheme=True, spritePool={}, instantiatableObjectPool={"home_sides": "season/lamps"})}


def catalogue():
    """All bundles, except for the stickers, which are downloaded later."""
    return {}, {"stickerPacks": [dict(id=id_, nameEn=en, nameFa=fa, contentType="URL", baseUrl="bundles", **more)
                                 for id_, (_, _, _, en, fa, more) in STICKERS.items()]}


def sticker_pack(id_):
    name, who, cloth, en, fa, more = STICKERS[id_]
    pictures = dict(stickers.moods(name, avatars.CAST[who], cloth))
    items = [dict(id=place, sprite=sprite) for place, sprite in enumerate(pictures)]
    return pictures, {"stickerPacks": [dict(id=id_, nameEn=en, nameFa=fa, contentType="Bundle", stickerItems=items, **more)]}


def write(file, pictures, pack):
    file.parent.mkdir(parents=True, exist_ok=True)
    packed = io.BytesIO()
    with tarfile.open(fileobj=packed, mode="w", format=tarfile.USTAR_FORMAT) as archive:
        for name, text in [("pack.json", json.dumps(pack, ensure_ascii=False)),
                           *((name + ".svg", picture.text()) for name, picture in pictures.items())]:
            entry = tarfile.TarInfo(name)
            content = text.encode("utf-8")
            entry.size = len(content)
            archive.addfile(entry, io.BytesIO(content))
    file.write_bytes(gzip.compress(packed.getvalue(), mtime=0))


def main(folder):
    for name, make in {"portraits": portraits, "evening": evening, "cups": cups, "stickers": catalogue, "season": season}.items():
        write(folder / name, *make())
    for id_ in STICKERS:
        write(folder / "android" / str(id_), *sticker_pack(id_))
    files = "".join(f'<file alias="{file.relative_to(folder)}">{file}</file>'
                    for file in sorted(folder.rglob("*")) if file.is_file() and not file.suffix)
    (folder / "bundles.qrc").write_text(f"<RCC><qresource prefix='/bundles'>{files}</qresource></RCC>\n")


if __name__ == "__main__":
    sys.dont_write_bytecode = True
    main(Path(sys.argv[1]))
