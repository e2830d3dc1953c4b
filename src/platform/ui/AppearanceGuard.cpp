#include "AppearanceGuard.h"

#include "platform/Clock.h"
#include "platform/GameTime.h"

#include <array>
#include <atomic>

namespace {

constexpr qint64 Moment = 300; // milliseconds that players need to see something and react
constexpr qint64 Kept = 128;   // frames; no display shows more within a Moment

AppearanceGuard all;
qint64 pressed = -2; // the frame of the last press

std::atomic<qint64> begun = 0, shown = 0; // numbers of frames
std::array<std::atomic<qint64>, Kept> shownAt;

}

void AppearanceGuard::OnShown()
{
    first = begun + 1;
    isAsked = GameTime::Frame() <= pressed + 1; // the back key is handled in the next frame
}

void AppearanceGuard::OnAllShown()
{
    all.OnShown();
}

void AppearanceGuard::Close()
{
    all = {};
}

bool AppearanceGuard::AcceptsPresses() const
{
    return IsKnown() && all.IsKnown();
}

bool AppearanceGuard::IsKnown() const
{
    if (shown < first)
        return false;
    const qint64 age = Clock::Monotonic() - shownAt[first % Kept];
    return isAsked || shown >= first + Kept || age < 0 || age >= Moment;
}

void AppearanceGuard::OnPressed()
{
    pressed = GameTime::Frame();
}

void AppearanceGuard::OnFrameBegun()
{
    ++begun;
}

// A frame that is only grabbed counts as begun, so this can advance by several.
void AppearanceGuard::OnFrameShown()
{
    for (const qint64 now = Clock::Monotonic(); shown < begun; ++shown)
        shownAt[(shown + 1) % Kept] = now;
}
