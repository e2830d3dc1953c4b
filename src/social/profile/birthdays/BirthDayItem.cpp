#include "BirthDayItem.h"

#include "BirthDayUIHelper.h"
#include "player/BasePlayer.h"
#include "player/ExposedLook.h"

void BirthDayItem::SetData(const ClientExposedData &player)
{
    clientExposedData = player;
    basePlayer->PlayerSetup(LookOf(player), { .particles = false });
}

void BirthDayItem::OnClickSendBirthDayGift()
{
    BirthDayUIHelper::Instance->OpenSendGiftPanel(clientExposedData);
}

void BirthDayItem::OnClickSendBirthDayMessage()
{
    BirthDayUIHelper::Instance->OpenSendMessagePanel(clientExposedData);
}

#include "moc_BirthDayItem.cpp"
