#include "CinemaSnapScroll.h"

void CinemaSnapScroll::Created()
{
    SnapScrollHelper::Created();
    On(Ref(this), &SnapScrollHelper::ClosestSnapPositionChanged, [this](int card) { shown = card; });
}

void CinemaSnapScroll::Enabled()
{
    SnapScrollHelper::Enabled();
    StartTask(advancing, Advance());
}

Task CinemaSnapScroll::Advance()
{
    for (size_t next = 0;;) {
        co_await Seconds(autoSnapWait);
        if (children.empty())
            continue;
        next = (next + 1) % children.size();
        if (const auto card = children.at(next))
            ScrollTo(card, true, true, true);
    }
}

#include "moc_CinemaSnapScroll.cpp"
