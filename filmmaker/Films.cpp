#include "Film.h"

using namespace Qt::StringLiterals;

namespace {

constexpr double CardWidth = 66;
const QColor Light(0xFFE2A0);

struct Place {
    double x, y;
};
// By seat: the player, right, opposite, left.
constexpr Place Felt[]{ { 0, 50 }, { 60, 4 }, { 0, -46 }, { -60, 0 } };
constexpr Place Hand[]{ { 0, 260 }, { 380, 0 }, { 0, -260 }, { -380, 0 } };

QString Card(int index)
{
    return u"cards/classic/%1"_s.arg(index);
}

// Plays the cards of a trick, starting with seat `first`. Cards that were played before the video begins are
// already there.
void AddTrick(Film &film, double at, std::vector<int> cards, int first, int winner, double pause = 0.22)
{
    const double taken = at + 4 * pause + 0.75;
    for (size_t i = 0; i < cards.size(); ++i) {
        const size_t seat = (size_t(first) + i) % 4;
        const double comes = at + double(i) * pause, lean = double(int(cards[i] * 7 % 15) - 7);
        const auto [x, y] = Felt[seat];
        film.actors.push_back({ Card(cards[i]),
                                CardWidth,
                                { { comes, Hand[seat].x, Hand[seat].y, 1, lean + 40, 0 },
                                  { comes + 0.01, Hand[seat].x, Hand[seat].y, 1, lean + 40 },
                                  { comes + 0.3, x, y, 1, lean },
                                  { taken, x, y, 1, lean },
                                  { taken + 0.4, Hand[winner].x, Hand[winner].y, 0.8, lean } } });
        if (comes + 0.2 >= 0)
            film.cues.push_back({ comes + 0.2, u"card%1"_s.arg(i), 0.8f });
    }
    film.cues.push_back({ taken, u"take0"_s, 0.7f });
}

// An object that pops up and stays.
Actor Pops(const QString &picture, double width, double at, double x, double y, double turn = 0)
{
    return { picture,
             width,
             { { at, x, y + 30, 0.2, turn - 14, 0 },
               { at + 0.22, x, y - 8, 1.12, turn + 5 },
               { at + 0.4, x, y, 1, turn } } };
}

void AddConfetti(Film &film, double at)
{
    static const QString kinds[]{ u"particles/confetti"_s, u"particles/star"_s, u"particles/petal"_s };
    static const QColor tones[]{ QColor(0xF4B63F), QColor(0xFF8E9E), QColor(0x2BB8A6), QColor(0xFFF9EA) };
    for (int i = 0; i < 16; ++i) {
        const double x = -270 + i * 36, late = (i * 5 % 7) * 0.12;
        film.actors.push_back(
            { kinds[i % 3],
              double(18 + i * 7 % 14),
              { { at + late, x, -190, 1, 0 },
                { at + late + 2.4, x + (i % 2 ? 40 : -40), 190, 1, i % 2 ? 300.0 : -300.0 } },
              tones[i % 4] });
    }
}

Film Kot()
{
    Film film{ .name = u"kot"_s,
               .upper = QColor(0xD9506A),
               .lower = QColor(0x4A1030),
               .ground = u"backgrounds/felt_cloth"_s,
               .seconds = 9,
               .cover = 7.4 };
    film.cues = { { 0, u"caravan"_s, 0.35f } };
    AddTrick(film, -0.5, { 24, 14, 25, 17 }, 0, 2, 0.16);
    AddTrick(film, 1.4, { 37, 30, 28, 38 }, 2, 0, 0.16);
    AddTrick(film, 3.3, { 50, 41, 51, 44 }, 0, 2, 0.16);
    film.actors.push_back(
        { u"particles/glow"_s, 620, { { 5.4, -60, 10, 0.4, 0, 0 }, { 6.1, -60, 10, 1, 0, 0.9 } }, Light });
    film.actors.push_back({ Card(11), 104, { { 5.5, -420, 60, 1, -60 }, { 6.1, -130, 24, 1, -16 } } });
    film.actors.push_back(
        { Card(12), 104, { { 5.2, -60, 280, 1, 30 }, { 5.8, -50, 10, 1.5, 6 }, { 6.2, -50, 14, 1.25, 6 } } });
    film.actors.push_back(Pops(u"stickers/shah_wow"_s, 210, 6.2, 128, 20));
    film.cues.push_back({ 5.6, u"card0"_s, 1 });
    film.cues.push_back({ 6.1, u"achivmentDone"_s, 0.8f });
    AddConfetti(film, 6.2);
    return film;
}

Film Lesson()
{
    Film film{ .name = u"lesson"_s,
               .upper = QColor(0x23A283),
               .lower = QColor(0x0D4A44),
               .ground = u"backgrounds/isfahan_cloth"_s,
               .seconds = 9,
               .cover = 7.2 };
    film.cues = { { 0, u"shiraz"_s, 0.35f } };
    film.actors.push_back(Pops(u"suits/del"_s, 74, -0.4, -226, -96)); // the trump suit
    film.actors.push_back(
        { u"particles/glow"_s, 380, { { 4.6, 150, 10, 0.3, 0, 0 }, { 5.2, 150, 10, 1, 0, 1 } }, Light });
    film.actors.push_back(
        { Card(24), CardWidth * 1.5, { { -0.2, 0, 280, 1, 20 }, { 0.2, -78, 24, 1, -10 } } });
    film.actors.push_back({ Card(21), CardWidth * 1.5, { { 1.4, 380, 0, 1, 30 }, { 1.8, -8, 8, 1, -3 } } });
    film.actors.push_back({ Card(25), CardWidth * 1.5, { { 2.8, 0, -280, 1, -20 }, { 3.2, 62, 12, 1, 5 } } });
    film.actors.push_back(
        { Card(0),
          CardWidth * 1.5,
          { { 4.4, 380, 60, 1, 60 }, { 4.9, 142, 20, 1.35, 14 }, { 5.3, 142, 24, 1.15, 12 } } });
    film.actors.push_back(Pops(u"stickers/nasim_wink"_s, 150, 6, 214, -62));
    for (const double at : { 0.1, 1.7, 3.1, 4.8 })
        film.cues.push_back({ at, u"card1"_s, 1 });
    film.cues.push_back({ 5, u"magic"_s, 0.7f });
    return film;
}

Film Duel()
{
    Film film{ .name = u"duel"_s,
               .upper = QColor(0x8A5FD0),
               .lower = QColor(0x2C1658),
               .ground = u"backgrounds/kashan_cloth"_s,
               .seconds = 8,
               .cover = 6.9 };
    film.cues = { { 0, u"lanterns"_s, 0.35f } };
    film.actors.push_back(
        { u"stickers/babak_wink"_s,
          170,
          { { -0.4, -400, 40 }, { 0.2, -190, 40 }, { 5.6, -190, 40 }, { 5.7, -190, 40, 1, 0, 0 } } });
    film.actors.push_back(
        { u"stickers/nasim_wink"_s,
          170,
          { { -0.2, 400, 40 }, { 0.4, 190, 40 }, { 5.6, 190, 40 }, { 5.7, 190, 40, 1, 0, 0 } } });
    const std::pair<int, int> rounds[]{ { 36, 34 }, { 9, 10 }, { 49, 12 } };
    double at = 1.2;
    for (const auto &[his, hers] : rounds) {
        const double gone = at + 1.2;
        film.actors.push_back({ Card(his),
                                84,
                                { { at, -160, 300, 1, -60 },
                                  { at + 0.35, -44, 6, 1, -9 },
                                  { gone, -44, 6, 1, -9 },
                                  { gone + 0.3, -44, -280, 1, -9 } } });
        film.actors.push_back({ Card(hers),
                                84,
                                { { at + 0.3, 160, 300, 1, 60 },
                                  { at + 0.65, 44, 6, 1, 9 },
                                  { gone, 44, 6, 1, 9 },
                                  { gone + 0.3, 44, -280, 1, 9 } } });
        film.cues.push_back({ at + 0.3, u"card2"_s, 1 });
        film.cues.push_back({ at + 0.6, u"card3"_s, 1 });
        at += 1.5;
    }
    film.actors.push_back(
        { u"particles/glow"_s, 460, { { 5.6, 150, 0, 0.3, 0, 0 }, { 6.2, 150, 0, 1, 0, 1 } }, Light });
    film.actors.push_back(Pops(u"stickers/babak_sleep"_s, 150, 5.6, -190, 50));
    film.actors.push_back(Pops(u"stickers/nasim_laugh"_s, 210, 5.6, 150, 20));
    film.actors.push_back(Pops(u"tokens/cup"_s, 92, 6.1, -10, 40, -6));
    film.cues.push_back({ 5.6, u"lvlUp"_s, 0.7f });
    AddConfetti(film, 5.6);
    return film;
}

Film Tea()
{
    Film film{ .name = u"tea"_s, .ground = u"maps/shiraz"_s, .seconds = 9, .cover = 6.5 };
    film.cues = { { 0, u"shiraz"_s, 0.5f } };
    film.actors = {
        { u"city/cloud0"_s, 190, { { 0, -260, -126 }, { 9, -120, -132 } } },
        { u"souvenirs/balloon"_s, 90, { { 0, 330, -10, 1, 6 }, { 9, 160, -60, 0.9, -6 } } },
        { u"city/cloud1"_s, 150, { { 0, 260, -110 }, { 9, 150, -116 } } },
        Pops(u"souvenirs/samovar"_s, 130, 0.8, -196, 70),
        Pops(u"souvenirs/roses"_s, 96, 1.5, 232, 100),
        Pops(u"stickers/shah_tea"_s, 190, 2.3, -60, 56),
        Pops(u"stickers/nasim_tea"_s, 180, 3.1, 112, 60),
    };
    for (int i = 0; i < 4; ++i)
        film.actors.push_back({ Card(12 + 13 * i),
                                70,
                                { { 4.4 + i * 0.15, -330, 250, 1, -90 },
                                  { 5 + i * 0.15, -40 + i * 34.0, 128, 1, -18 + i * 12.0 } } });
    for (const double at : { 0.8, 1.5, 2.3, 3.1 })
        film.cues.push_back({ at, u"bubble"_s, 0.5f });
    return film;
}

Actor Stands(const QString &picture, double width, double x, double y, double turn = 0)
{
    return { picture, width, { { 0, x, y, 1, turn } } };
}

Actor Shines(double width)
{
    return { u"particles/glow"_s, width, { { 0, 0, 0, 1, 0, 0.9 } }, Light };
}

Film Garden()
{
    return { .name = u"garden"_s,
             .ground = u"maps/rasht"_s,
             .actors = {
                 Shines(560), Stands(u"city/cloud0"_s, 210, 180, -90),
                 Stands(u"city/cloud1"_s, 180, -200, -40), Stands(u"souvenirs/balloon"_s, 130, -186, -34),
                 Stands(u"souvenirs/pavilion"_s, 250, 0, 20), Stands(u"souvenirs/cat"_s, 120, 178, 76),
                 Stands(u"souvenirs/roses"_s, 90, -150, 104) } };
}

Film Treasure()
{
    return { .name = u"treasure"_s,
             .ground = u"maps/persepolis"_s,
             .actors = { Shines(620), Stands(u"souvenirs/simurgh"_s, 210, 120, -30),
                         Stands(u"souvenirs/lion"_s, 170, -170, 60),
                         Stands(u"treasures/gift_violet"_s, 150, 10, 82),
                         Stands(u"tokens/crown"_s, 80, -20, -88, -14) } };
}

Film Clans()
{
    return { .name = u"clans"_s,
             .upper = QColor(0x3F7FD0),
             .lower = QColor(0x142F63),
             .ground = u"backgrounds/tabriz_cloth"_s,
             .actors = { Shines(660), Stands(u"flags/1"_s, 150, -150, 0, -10),
                         Stands(u"flags/4"_s, 150, 150, 0, 10), Stands(u"tokens/cup"_s, 170, 0, 20) } };
}

Film Invitation()
{
    return { .name = u"invitation"_s,
             .upper = QColor(0xF0A63A),
             .lower = QColor(0x9A4A1C),
             .ground = u"backgrounds/tehran_cloth"_s,
             .actors = { Shines(640), Stands(Card(25), 110, -150, 20, -18), Stands(Card(12), 110, -80, 6, -4),
                         Stands(u"stickers/babak_love"_s, 190, 110, 30) } };
}

// The cover of a tune for cities, or of a group of them. Only its middle is visible.
Film Tune(const QString &name, const QString &ground, const QString &souvenir)
{
    return { .name = u"tune_"_s + name,
             .ground = ground,
             .actors = { Shines(460), Stands(souvenir, 230, 0, 6) } };
}
}

const std::vector<Film> &Film::All()
{
    static const std::vector films{ Kot(),
                                    Lesson(),
                                    Duel(),
                                    Tea(),
                                    Garden(),
                                    Treasure(),
                                    Clans(),
                                    Invitation(),
                                    Tune(u"shiraz"_s, u"maps/shiraz"_s, u"souvenirs/tar"_s),
                                    Tune(u"caravan"_s, u"maps/yazd"_s, u"souvenirs/camel"_s),
                                    Tune(u"lanterns"_s, u"maps/isfahan"_s, u"souvenirs/lantern"_s),
                                    Tune(u"dawn"_s, u"maps/shiraz"_s, u"souvenirs/fountain"_s),
                                    Tune(u"bazaar"_s, u"maps/tabriz"_s, u"souvenirs/samovar"_s),
                                    Tune(u"moon"_s, u"maps/isfahan"_s, u"souvenirs/peacock"_s),
                                    Tune(u"garden"_s, u"maps/rasht"_s, u"souvenirs/roses"_s),
                                    Tune(u"road"_s, u"maps/yazd"_s, u"souvenirs/windtower"_s),
                                    Tune(u"night"_s, u"maps/isfahan"_s, u"souvenirs/cat"_s) };
    return films;
}
