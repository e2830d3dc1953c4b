#include "BirthDayButton.h"

#include "BirthDayUIHelper.h"
#include "player/BasePlayer.h"

void BirthDayButton::Created()
{
    Button::Created();
    BirthDayUIHelper::Instance->Add(this);
}

void BirthDayButton::Pressing()
{
    BirthDayUIHelper::Instance->OpenBirthDaysPanel();
}

#include "moc_BirthDayButton.cpp"
