#include "Sight.h"

#include "platform/Clock.h"
#include "platform/GameTime.h"

#include <array>
#include <atomic>

namespace {

constexpr qint64 Moment = 300; // milliseconds, in which nobody sees, decides and presses
constexpr qint64 Kept = 128;   // pictures: no screen shows more in a moment

Sight all;
qint64 pressed = -2; // in this frame

std::atomic<qint64> begun = 0, shown = 0; // pictures
std::array<std::atomic<qint64>, Kept> shownAt;

}

void Sight::Comes()
{
    first = begun + 1;
    isAsked = GameTime::Frame() <= pressed + 1; // the back key is heard in the next frame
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

// One that is only grabbed begins, too, but nobody sees it.
void Sight::PictureIsShown()
{
    for (const qint64 now = Clock::Passed(); shown < begun; ++shown)
        shownAt[(shown + 1) % Kept] = now;
}
