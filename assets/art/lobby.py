"""The pictures of the kinds of online games."""

import cards
import treasures
from shapes import *

WIDTH, HEIGHT = 420, 300


def card(p, rank, suit_index, x, y, scale, turn):
    """One of the game's own pictures, centred at x, y."""
    face = Picture(cards.WIDTH, cards.HEIGHT)
    face.definitions = p.definitions
    cards.classic(rank, suit_index, face)
    middle = group(*face.content, at=(-cards.WIDTH / 2, -cards.HEIGHT / 2))
    shadow = box(-cards.WIDTH / 2 + 2, -cards.HEIGHT / 2 + 14, cards.WIDTH - 4, cards.HEIGHT - 8, 34, NIGHT, opacity=0.25)
    return group(shadow, middle, at=(x, y), scale=scale, turn=turn)


def zize(p):
    """Two against two: four aces, and a king."""
    hand = (("A", 1, -2), ("A", 0, -1), ("A", 3, 0), ("A", 2, 1), ("K", 0, 2))
    return (card(p, rank, suit, 210 + place * 60, 138 + place * place * 8, 0.44, place * 9) for rank, suit, place in hand)


def duel(p):
    """A duel: two kings with swords."""
    swords = line("M18 82 74 22M82 82 26 22M16 66l18 18M84 66 66 84", INK, 9) + path("M88 6 62 18l18 18zM12 6l26 12-18 18z", INK)
    return (card(p, "K", 3, 136, 148, 0.56, -12), card(p, "K", 1, 284, 148, 0.56, 12),
            circle(210, 178, 60, "#7D1B2E"), circle(210, 178, 53, p.fill("#FFD477", "#E8961F")),
            group(swords, at=(177, 145), scale=0.66))


def clanwar(p):
    """Clan wars: a cup between two banners."""
    def banner(x, light, dark, turn):
        cloth = path("M-52-96H52V60L0 92-52 60z", p.fill(light, dark))
        return group(line("M-62-102H62", SAFFRON, 10), cloth, path(polygon(0, -18, 30, 8, 22), SAFFRON), at=(x, 146), turn=turn)

    return (banner(104, "#3E7BD0", "#1D3F86", -7), banner(316, "#D6475D", "#8E2239", 7),
            treasures.token(p, "cup", 210, 152, 2.1))


def pictures():
    for draw in (zize, duel, clanwar):
        picture = Picture(WIDTH, HEIGHT).add()
        picture.add(*draw(picture))
        yield "maps/" + draw.__name__, picture
        yield "hot/" + draw.__name__, picture
