#include "StatusInfo.h"

#include "UIManager.h"
#include "VerificationManager.h"
#include "VipManager.h"
#include "platform/ui/Picture.h"
#include "stage/Later.h"
#include "table/BasePlayer.h"

void StatusInfo::VerifyInfo()
{
    isVip = false;
    mark = UIManager::instance->basePlayer->verifyClientImage->Source();
    daysLeft = VerificationManager::DaysLeft();
    Panels::instance->OpenPopup(panel);
}

void StatusInfo::VipInfo()
{
    isVip = true;
    mark = UIManager::instance->basePlayer->vipImage->Source();
    daysLeft = VipManager::DaysLeft();
    Panels::instance->OpenPopup(panel);
}

#include "moc_StatusInfo.cpp"
