#include "StatusInfo.h"

#include "PlayerPanels.h"
#include "VerificationManager.h"
#include "VipStatus.h"
#include "platform/ui/Picture.h"
#include "player/BasePlayer.h"
#include "stage/LazyScreen.h"

void StatusInfo::VerifyInfo()
{
    isVip = false;
    mark = PlayerPanels::instance->basePlayer->verifyClientImage->Source();
    daysLeft = VerificationManager::DaysLeft();
    Panels::instance->OpenPopup(panel);
}

void StatusInfo::VipInfo()
{
    isVip = true;
    mark = PlayerPanels::instance->basePlayer->vipImage->Source();
    daysLeft = VipStatus::DaysLeft();
    Panels::instance->OpenPopup(panel);
}

#include "moc_StatusInfo.cpp"
