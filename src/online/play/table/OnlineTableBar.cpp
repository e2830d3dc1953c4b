#include "OnlineTableBar.h"

#include "look/Label.h"

void OnlineTableBar::ShowCardsUp(int secondsLeft)
{
    cardsUp->SetActive(secondsLeft > 0);
    cardsUpTimer->SetText(QString::number(secondsLeft));
}

#include "moc_OnlineTableBar.cpp"
