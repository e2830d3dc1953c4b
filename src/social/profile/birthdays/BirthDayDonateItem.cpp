#include "BirthDayDonateItem.h"

#include "BirthDayUIHelper.h"

void BirthDayDonateItem::Pressing()
{
    BirthDayUIHelper::Instance->OnSelectDonateTicketItem(index);
}

#include "moc_BirthDayDonateItem.cpp"
