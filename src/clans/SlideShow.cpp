#include "SlideShow.h"

#include "platform/GameTime.h"

#include <algorithm>
#include <cmath>

// Pauses while the banners aren't visible, but finishes the current slide.
Task SlideShow::BannerShowMove()
{
    while (true) {
        co_await Until([this] { return grid->ActiveInScene(); });
        co_await Run(StartProgressBar());
        for (NextMove(); canMoveToNextSlide; Move())
            co_await NextFrame();
    }
}

Task SlideShow::StartProgressBar()
{
    for (float left = waitTime; left > 0; left -= GameTime::FrameSeconds()) {
        progressBar = (waitTime - left) / waitTime;
        co_await EndOfFrame();
    }
}

void SlideShow::NextMove()
{
    moveTarget = grid->Position().x() - float(width());
    canMoveToNextSlide = true;
}

void SlideShow::Move()
{
    auto place = grid->Position();
    place.setX(place.x() + (moveTarget - place.x()) * std::min(1.0f, GameTime::FrameSeconds() * speed));
    if (std::abs(moveTarget - place.x()) < 1) {
        canMoveToNextSlide = false;
        images.at(currentIndex)->MoveToLast();
        currentIndex = (currentIndex + 1) % int(images.size());
        place.setX(moveTarget + float(width()));
    }
    grid->SetPosition(place);
}

#include "moc_SlideShow.cpp"
