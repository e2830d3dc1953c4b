#include "Tunes.h"

#include "Instruments.h"

#include <iterator>
#include <sstream>
#include <stdexcept>

namespace {

constexpr int BeatsInBar = 6;

const std::vector<Tune> Tunes{
    // A dance in Mahur, for the main menu.
    { "defaultMainMusic", Mahur, F4, 0.235,
      "0:2 2 4:2 4     5 4 3 2:3       3:2 2 1:2 2     3 2 1 0:3 "
      "0:2 2 4:2 5     7:2 6 5:2 4     5 4 3 2 1 2     1:2 0 0:3 "
      "0:2 2 4:2 4     5 4 3 2:3       3:2 2 1:2 2     3 2 1 0:3 "
      "0:2 2 4:2 5     7:2 8 7:2 5     4 5 4 3 2 1     0:3 0:3 "
      "7:2 7 8:2 7     6 7 6 5:3       6:2 6 7:2 6     5 6 5 4:3 "
      "5:2 5 6:2 5     4 5 4 3:3       4 3 2 3 2 1     2:3 1:3 "
      "7:2 7 8:2 7     6 7 6 5:3       6:2 6 7:2 6     5 6 5 4:3 "
      "5:2 4 3:2 2     3:2 2 1:2 2     1 2 3 2:2 1     0:6 ",
      "0 0 4 0 0 3 4 0  0 0 4 0 0 3 4 0  0 5 4 0 3 3 4 4  0 5 4 0 3 1 4 0", "D.tDt.", 0.6f, -17 },
    // Slow and quiet in Shur, so that players can think.
    { "inGameMusic", Shur, D4, 0.4,
      "0:4 1 2         1:3 0:3         -1:2 0 1:3      0:6 "
      "2:2 3 2:2 1     2:3 1:3         0 1 2 1:3       0:6 "
      "3:4 4 5         4:3 3:3         3 4 5 4:2 3     3:6 "
      "5:2 4 3:2 2     3:2 2 1:3       2 1 0 1:3       0:6 "
      "7:4 6 5         6:3 4:3         5:2 4 3:3       4 3 2 3:3 "
      "3:2 2 1:2 2     1:3 2 1 0       -1:2 1 0:3      0:6 ",
      "0 0 -1 0 0 0 -1 0 3 3 3 3 3 0 -1 0 0 -1 3 3 0 0 -1 0", "......", 0.8f, -20 },
    // On the tar, for the cities of souvenirs.
    { "cityMainMusic", Mahur, D4, 0.2,
      "4 4 4 5:2 4     3 4 3 2:3       2 2 2 3:2 2     1 2 1 0:3 "
      "4 4 4 5:2 6     7:3 5:3         4 5 4 3 2 1     0:6 "
      "7 7 7 8:2 7     6 7 6 5:3       5 5 5 6:2 5     4 5 4 3:3 "
      "3 3 3 4:2 3     2 3 2 1:3       2 3 2 1 2 1     0:6 ",
      "0 4 0 0 0 5 4 0 0 4 5 3 3 0 4 0", "D.tD.t", 0.3f, -17 },
    // Tunes that players can choose for their cities.
    { "shiraz", Mahur, D4, 0.3,
      "2:2 3 4:3       5:2 4 3:3       2 3 4 3:2 2     1:3 0:3 "
      "4:2 5 7:3       6:2 5 4:3       3 4 3 2:2 1     0:6 ",
      "0 3 4 0 0 5 4 0", "......", 0.6f, -18 },
    { "caravan", Shur, D4, 0.22,
      "0:2 1 2:2 1     0 1 0 -1:3      2:2 3 4:2 3     2 3 2 1:3 "
      "4:2 5 4:2 3     2 3 2 1:3       2:2 1 0:2 -1    0:6 ",
      "0 -1 0 0 3 0 -1 0", "D.tDt.", 0.3f, -17 },
    { "lanterns", Shur, D4, 0.42,
      "4:4 3 2         3:3 2:3         2:2 1 0:3       1:6 "
      "5:4 4 3         4:3 3:3         2 1 2 1:2 0     0:6 ",
      "0 0 -1 -1 3 3 -1 0", "......", 0.8f, -19 },
    { "dawn", Mahur, D4, 0.27,
      "0:2 1 2:2 3     4:3 3:3         2 3 4 5:2 4     3:3 2:3 "
      "4:2 5 6:2 5     4 5 4 3:3       2:2 3 2:2 1     0:6 ",
      "0 4 0 3 5 4 0 0", "......", 0.5f, -18 },
    { "bazaar", Shur, D4, 0.2,
      "0 1 2 3:2 2     1 2 1 0:3       2 3 4 5:2 4     3 4 3 2:3 "
      "5:2 4 3:2 2     3 2 1 2:3       1:2 0 -1:2 0    0:6 ",
      "0 -1 3 3 3 -1 -1 0", "D.tD.t", 0.3f, -17 },
    { "moon", Shur, D4, 0.4,
      "2:3 1:3         0:4 1 2         3:3 2:3         1:6 "
      "4:3 3:3         2:4 1 0         -1:3 1:3        0:6 ",
      "0 0 3 -1 3 0 -1 0", "......", 0.8f, -19 },
};

struct Sung {
    int step = 0;
    int beats = 1;
    bool rests = false;
};

std::istream &operator>>(std::istream &from, Sung &note)
{
    std::string text;
    if (from >> text) {
        note = { 0, 1, text == "." };
        if (const size_t colon = text.find(':'); colon != std::string::npos)
            note.beats = std::stoi(text.substr(colon + 1));
        if (!note.rests)
            note.step = std::stoi(text);
    }
    return from;
}

// Long notes are played as a quiet tremolo.
void Strike(Recording &to, Instruments &with, const Tune &tune, const Sung &note, double at)
{
    const double pitch = Pitch(tune.mode, tune.first, note.step);
    const float pan = with.Chance(-0.35f, 0.35f);
    to.Add(with.Santur(pitch, tune.soft), at, with.Chance(0.5f, 0.62f), pan);
    if (note.beats < 3)
        return;
    const double ends = at + note.beats * tune.beat * 0.7;
    float volume = 0.1f;
    for (double next = at + tune.beat; next < ends; next += 0.105, volume = std::min(volume * 1.12f, 0.2f))
        to.Add(with.Santur(pitch, 0.85f), next + with.Chance(0, 0.01f), volume, pan);
}

void Accompany(Recording &to, Instruments &with, const Tune &tune, int step, double at)
{
    const double low = Pitch(tune.mode, tune.first / 2, step);
    to.Add(with.Tar(low / (low > 250 ? 2 : 1), 0.75f), at, 0.42f, -0.25f);
    to.Add(with.Tar(Pitch(tune.mode, tune.first / 2, step + 4), 0.85f), at + 3 * tune.beat, 0.24f, 0.25f);
    for (int beat = 0; beat < BeatsInBar; ++beat) {
        const double now = at + beat * tune.beat + with.Chance(0, 0.006f);
        if (tune.drum[beat] == 'D')
            to.Add(with.Dum(), now, 0.2f, 0.1f);
        else if (tune.drum[beat] == 't')
            to.Add(with.Tak(), now, with.Chance(0.07f, 0.11f), 0.2f);
    }
}

}

Recording Tune::Play() const
{
    Instruments with;
    std::istringstream bars(ground), notes(melody);
    const std::vector<int> steps{ std::istream_iterator<int>(bars), {} };
    const double bar = BeatsInBar * beat, length = double(steps.size()) * bar;
    Recording recording(length, true);
    for (size_t i = 0; i < steps.size(); ++i)
        Accompany(recording, with, *this, steps[i], double(i) * bar);
    int beats = 0;
    for (Sung note; notes >> note; beats += note.beats) {
        if (!note.rests)
            Strike(recording, with, *this, note, beats * beat + with.Chance(0, 0.012f));
    }
    if (beats != int(steps.size()) * BeatsInBar)
        throw std::logic_error(name + " has bars of another length");
    for (double at = 0; at < length; at += 4 * bar) // a distant drone on the first note
        recording.Add(with.Bow(first / 2, 5 * bar), at, 0.05f, 0.4f);
    recording.AddRoom(0.2f);
    recording.Press(loudness);
    return recording;
}

const std::vector<Tune> &AllTunes()
{
    return Tunes;
}
