#include "SortCardRotation.h"

#include "CardHelper.h"

std::vector<Ref<CardHelper>> SortCardRotation::Cards() const
{
    return FindAll<CardHelper>();
}

void SortCardRotation::ChangePos(float turn)
{
    StopTask(fanning);
    if (ActiveInScene())
        StartTask(fanning, SortRotation(turn));
}

void SortCardRotation::ResetPos()
{
    StopTask(fanning);
    for (const auto &card : Cards()) {
        card->speed = float(speed);
        card->GlideTo({});
        card->TurnTo(face);
    }
}

void SortCardRotation::Settle()
{
    StopTask(fanning);
    const auto cards = Cards();
    for (size_t i = 0; i < cards.size(); ++i) {
        Place(cards[i], int(i), int(cards.size()));
        cards[i]->Settle();
    }
}

// Fewer cards are further apart; the fan stays centred.
void SortCardRotation::Place(const Ref<CardHelper> &card, int number, int count) const
{
    const float step = x_ + (widest - x_) * std::clamp((13 - count) / 10.0f, 0.0f, 1.0f);
    const float fromMiddle = number - (count - 1) / 2.0f;
    const float height = y_ * (1 - fromMiddle * fromMiddle / 36);
    card->speed = float(speed);
    card->GlideTo({ fromMiddle * step, height });
    card->TurnTo(face - fromMiddle * rot);
}

Task SortCardRotation::SortRotation(float turn)
{
    const auto cards = Cards();
    for (size_t i = 0; i < cards.size(); ++i) {
        if (!cards[i] || cards[i]->ParentObject() != this)
            continue; // has been played meanwhile
        Place(cards[i], int(i), int(cards.size()));
        if (turn != 0)
            cards[i]->TurnIn(turn);
        if (delay > 0)
            co_await Seconds(delay);
    }
}

#include "moc_SortCardRotation.cpp"
