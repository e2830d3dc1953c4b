#include "Effects.h"

#include "Instruments.h"
#include "Pitch.h"

namespace {

// Only notes that occur in both tunes, so that effects don't clash with the music.
double Note(int step)
{
    constexpr std::array Fitting{ 0, 1, 2, 4, 5 };
    const int octave = step >= 0 ? step / 5 : (step - 4) / 5;
    return Pitch(Mahur, F4, Fitting[size_t(step - 5 * octave)] + 7 * octave);
}

void Strings(Recording &to, Instruments &with, const std::vector<int> &notes, double apart, double from = 0,
             float soft = 0.6f)
{
    float volume = 0.7f;
    for (const int note : notes) {
        to.Add(with.Santur(Note(note), soft), from, volume, with.Chance(-0.3f, 0.3f));
        from += apart;
        volume = std::min(1.0f, volume + 0.08f);
    }
}

void Coins(Recording &to, Instruments &with, int count, double apart)
{
    for (int i = 0; i < count; ++i)
        to.Add(with.Coin(with.Chance(2300, 3300)), i * apart * with.Chance(0.8f, 1.2f), with.Chance(0.5f, 1));
}

// A wheel or dice: knocks at increasing or decreasing intervals.
void Knocks(Recording &to, Instruments &with, double seconds, double apart, double growth, double pitch)
{
    for (double at = 0; at < seconds; at += apart, apart *= growth)
        to.Add(with.Wood(pitch * with.Chance(0.94f, 1.06f), 0.2f), at, with.Chance(0.6f, 1));
}

// A card slides over the table, and lands.
void Card(Recording &to, Instruments &with, double at, double seconds, float landing)
{
    to.Add(with.Slide(seconds, with.Chance(1500, 2100), with.Chance(2600, 3600), 0.45f), at, 0.4f);
    to.Add(with.Slide(0.05, 1900, 500, 0.05f), at + seconds * 0.8, landing);
    to.Add(with.Drop(190, 120, 0.06), at + seconds * 0.8, landing * 0.35f);
}

void Click(Recording &to, Instruments &with, double pitch)
{
    to.Add(with.Wood(pitch, 0.3f), 0);
    to.Add(with.Muted(pitch / 2), 0, 0.25f);
}

const std::vector<Effect> Effects{
    // The cards
    { "card", 0.26, -8, [](auto &to, auto &with, int i) { Card(to, with, 0, 0.09 + 0.012 * i, 0.9f); }, 5,
      0.04f },
    { "deal", 0.17, -13, [](auto &to, auto &with, int) { Card(to, with, 0, 0.07, 0.35f); }, 4, 0.03f },
    { "take", 0.5, -10,
      [](auto &to, auto &with, int i) {
          for (int card = 0; card < 4; ++card)
              Card(to, with, card * (0.045 + 0.008 * i), 0.12, card == 3 ? 0.8f : 0.2f);
      },
      3, 0.05f },
    { "booorAudio", 0.75, -10,
      [](auto &to, auto &with, int) {
          for (int card = 0; card < 13; ++card)
              to.Add(with.Slide(0.035, 2200 + 90 * card, 1200, 0.1f), 0.032 * card,
                     0.5f + 0.03f * float(card));
          Card(to, with, 0.46, 0.12, 0.9f);
      },
      1, 0.05f },
    { "hokm", 1.5, -7,
      [](auto &to, auto &with, int i) {
          to.Add(with.Dum(), 0, 0.9f);
          to.Add(with.Tak(), 0.16 + 0.04 * i, 0.25f);
          Strings(to, with, { i, i + 2, 5 + i % 2 }, 0.08, 0.02);
      },
      3 },
    { "hokmChoise", 0.9, -10, [](auto &to, auto &with, int) { Strings(to, with, { 2, 5 }, 0.09); } },
    { "uhakem", 1.8, -7,
      [](auto &to, auto &with, int) {
          to.Add(with.Dum(), 0);
          to.Add(with.Dum(), 0.36, 0.8f);
          to.Add(with.Rings(0.5), 0.36, 0.15f);
          Strings(to, with, { 0, 2, 3, 5, 7 }, 0.09);
      } },
    { "uTurn", 0.8, -12, [](auto &to, auto &with, int) { Strings(to, with, { 3, 5 }, 0.11, 0, 0.8f); } },
    { "breake", 0.9, -3,
      [](auto &to, auto &with, int) {
          to.Add(with.Dum(2), 0);
          to.Add(with.Tak(), 0.005, 0.7f);
          to.Add(with.Wood(310, 1), 0, 0.6f);
          to.Add(with.Rings(0.6), 0.03, 0.3f);
      } },
    { "dontPlay", 0.4, -6,
      [](auto &to, auto &with, int) {
          to.Add(with.Muted(Note(-4)), 0);
          to.Add(with.Muted(Note(-5)), 0.11);
      } },
    { "startGame", 1.9, -6,
      [](auto &to, auto &with, int) {
          for (const double at : { 0.0, 0.36, 0.54 })
              to.Add(with.Dum(), at, 0.9f);
          for (const double at : { 0.18, 0.27, 0.45 })
              to.Add(with.Tak(), at, 0.4f);
          Strings(to, with, { 0, 3, 5, 8 }, 0.09, 0.54);
      } },
    { "match", 1.2, -9, [](auto &to, auto &with, int) { Strings(to, with, { 0, 3, 5 }, 0.12); } },

    // Buttons and panels
    { "buttonClick", 0.16, -8, [](auto &to, auto &with, int) { Click(to, with, 880); }, 1, 0.03f },
    { "buttonClickUp", 0.16, -8, [](auto &to, auto &with, int) { Click(to, with, 1047); }, 1, 0.03f },
    { "buttonClickDown", 0.16, -8, [](auto &to, auto &with, int) { Click(to, with, 698); }, 1, 0.03f },
    { "back", 0.2, -9,
      [](auto &to, auto &with, int) {
          to.Add(with.Wood(698, 0.3f), 0);
          to.Add(with.Wood(523, 0.4f), 0.05, 0.7f);
      },
      1, 0.04f },
    { "snap", 0.14, -8, [](auto &to, auto &with, int) { to.Add(with.Wood(1568, 0.1f), 0); }, 1, 0.05f },
    { "selectItem", 0.6, -12,
      [](auto &to, auto &with, int) {
          Click(to, with, 880);
          Strings(to, with, { 4 }, 0, 0.01, 0.8f);
      } },
    { "mainMenu", 1.8, -10,
      [](auto &to, auto &with, int) { Strings(to, with, { -5, 0, 2, 3 }, 0.05, 0, 0.8f); }, 1, 0.2f },
    { "votingOpenPanel", 0.9, -12,
      [](auto &to, auto &with, int) {
          to.Add(with.Slide(0.3, 400, 1400, 0.6f), 0, 0.4f);
          Strings(to, with, { 3 }, 0, 0.18);
      } },
    { "votingLike", 0.6, -12, [](auto &to, auto &with, int) { Strings(to, with, { 3, 6 }, 0.07); } },
    { "votingDisLike", 0.6, -12, [](auto &to, auto &with, int) { Strings(to, with, { 3, 0 }, 0.07); } },
    { "votingShowResult", 1.2, -9,
      [](auto &to, auto &with, int) { Strings(to, with, { 3, 4, 5, 8 }, 0.1); } },
    { "tutorial3DSign", 0.9, -14, [](auto &to, auto &with, int) { Strings(to, with, { 7 }, 0, 0, 0.8f); }, 1,
      0.25f },

    // Talk
    { "bubble", 0.13, -12, [](auto &to, auto &with, int) { to.Add(with.Drop(320, 900, 0.1), 0); }, 1, 0.05f },
    { "emojiVisitors", 0.25, -12,
      [](auto &to, auto &with, int) {
          to.Add(with.Drop(420, 1000, 0.09), 0);
          to.Add(with.Drop(560, 1300, 0.09), 0.09, 0.8f);
      },
      1, 0.05f },
    { "friendPrivateChatReceived", 0.8, -10,
      [](auto &to, auto &with, int) {
          to.Add(with.Drop(380, 800, 0.08), 0, 0.6f);
          Strings(to, with, { 5, 7 }, 0.1, 0.06);
      } },
    { "notif", 1.1, -10,
      [](auto &to, auto &with, int i) {
          const std::vector<int> calls[]{ { 5, 3 }, { 3, 5, 7 }, { 7, 5, 6 }, { 2, 5 }, { 5, 5, 8 } };
          Strings(to, with, calls[i], 0.11);
      },
      5 },

    // Gains and losses
    { "exp", 0.12, -11, [](auto &to, auto &with, int) { to.Add(with.Wood(1397, 0.5f), 0); }, 1, 0.05f },
    { "scoreUp", 0.9, -10, [](auto &to, auto &with, int) { Strings(to, with, { 5, 7 }, 0.08); } },
    { "lvlUp", 2.3, -6,
      [](auto &to, auto &with, int) {
          Strings(to, with, { 0, 2, 3, 5, 7, 8, 10 }, 0.1);
          for (const double at : { 0.0, 0.3, 0.6 })
              to.Add(with.Dum(), at, 0.8f);
          to.Add(with.Rings(0.8), 0.6, 0.25f);
      } },
    { "achivmentDone", 1.9, -7,
      [](auto &to, auto &with, int) {
          Strings(to, with, { 3, 5, 3, 5, 8 }, 0.11);
          to.Add(with.Dum(), 0.44, 0.8f);
      } },
    { "changeBorder", 1.5, -11,
      [](auto &to, auto &with, int) { Strings(to, with, { 5, 6, 7, 8, 9, 10 }, 0.055); }, 1, 0.25f },
    { "collectCoin", 0.45, -14, [](auto &to, auto &with, int) { Coins(to, with, 1, 0); } },
    { "collect", 0.6, -13, [](auto &to, auto &with, int) { Coins(to, with, 3, 0.06); } },
    { "collectCoins", 1.2, -12, [](auto &to, auto &with, int) { Coins(to, with, 12, 0.06); } },
    { "buyItem", 1.1, -9,
      [](auto &to, auto &with, int) {
          Coins(to, with, 2, 0.07);
          Strings(to, with, { 3, 5 }, 0.09, 0.12);
      } },
    { "losingLightClip", 1.3, -10,
      [](auto &to, auto &with, int) { Strings(to, with, { 4, 3, 1, 0 }, 0.14, 0, 0.85f); } },

    // Luck and feasts
    { "lucky", 1.4, -9, [](auto &to, auto &with, int) { Strings(to, with, { 5, 8, 7, 10 }, 0.08); }, 1,
      0.2f },
    { "zing", 1.1, -11, [](auto &to, auto &with, int) { Strings(to, with, { 10, 13 }, 0.03, 0, 0.2f); }, 1,
      0.3f },
    { "magic", 1.8, -9,
      [](auto &to, auto &with, int) {
          Strings(to, with, { 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12 }, 0.035, 0, 0.4f);
      },
      1, 0.3f },
    { "vipEnter", 2.6, -7,
      [](auto &to, auto &with, int) {
          to.Add(with.Bow(Note(-5), 2.2), 0, 0.35f);
          Strings(to, with, { 0, 3, 5, 7, 8 }, 0.13);
          to.Add(with.Dum(), 0.52, 0.7f);
      },
      1, 0.25f },
    { "vipError", 0.5, -5,
      [](auto &to, auto &with, int) {
          for (const double at : { 0.0, 0.14 }) {
              to.Add(with.Wood(260, 1), at);
              to.Add(with.Muted(Note(-5)), at, 0.7f);
          }
      } },
    { "spin", 3, -12, [](auto &to, auto &with, int) { Knocks(to, with, 2.8, 0.035, 1.055, 1100); }, 1,
      0.05f },
    { "goldenSpin", 3.4, -10,
      [](auto &to, auto &with, int) {
          Knocks(to, with, 2.8, 0.035, 1.055, 1320);
          Strings(to, with, { 0, 2, 3, 5, 7, 8, 10 }, 0.32, 0.2);
      } },
    { "spinWheelEnter", 1.3, -11,
      [](auto &to, auto &with, int) {
          to.Add(with.Slide(0.5, 300, 1800, 0.7f), 0, 0.5f);
          Strings(to, with, { 5, 7, 8 }, 0.06, 0.35);
      } },
    { "dicePress", 0.5, -11, [](auto &to, auto &with, int) { Knocks(to, with, 0.35, 0.03, 1.2, 1500); }, 1,
      0.06f },
    { "autoDiceAudioClip", 0.9, -11,
      [](auto &to, auto &with, int) { Knocks(to, with, 0.75, 0.03, 1.1, 1500); }, 1, 0.06f },

    // Again and again while time runs out
    { "timerAlarm", 1, -11,
      [](auto &to, auto &with, int) {
          to.Add(with.Wood(880, 0.6f), 0.02);
          to.Add(with.Wood(698, 0.6f), 0.52, 0.7f);
      },
      1, 0.03f, true },
};

}

const std::vector<Effect> &AllEffects()
{
    return Effects;
}
