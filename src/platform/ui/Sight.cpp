#include "Sight.h"

#include "platform/Clock.h"
#include "platform/GameTime.h"

#include <array>
#include <atomic>

namespace {

constexpr qint64 Moment = 300; // milliseconds that players need to see something and react
constexpr qint64 Kept = 128;   // frames; no display shows more within a Moment

Sight all;
qint64 pressed = -2; // the frame of the last press

std::atomic<qint64> begun = 0, shown = 0; // numbers of frames
std::array<std::atomic<qint64>, Kept> shownAt;

}

void Sight::Comes()
{
    first = begun + 1;
    isAsked = GameTime::Frame() <= pressed + 1; // the back key is handled in the next frame
}

void Sight::AllComes()
{
    all.Comes();
}

void Sight::Close()
{
    all = {};
}

bool Sight::TakesPresses() const
{
    return IsKnown() && all.IsKnown();
}

bool Sight::IsKnown() const
{
    if (shown < first)
        return false;
    const qint64 age = Clock::Passed() - shownAt[first % Kept];
    return isAsked || shown >= first + Kept || age < 0 || age >= Moment;
}

void Sight::NotePress()
{
    pressed = GameTime::Frame();
}

void Sight::PictureBegins()
{
    ++begun;
}

// A frame that is only grabbed counts as begun, so this can advance by several.
void Sight::PictureIsShown()
{
    for (const qint64 now = Clock::Passed(); shown < begun; ++shown)
        shownAt[(shown + 1) % Kept] = now;
}
