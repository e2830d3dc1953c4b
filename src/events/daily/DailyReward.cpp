#include "DailyReward.h"

#include "DailyRewardManager.h"
#include "platform/ui/Picture.h"

using namespace Qt::StringLiterals;

void DailyReward::Init(const DailyRewardItem &day)
{
    item = day;
    dailyId = day.dailyId;
    wasClaim = day.wasClaim;
    isLock = day.isLock;
    readyToClaim = day.readyToClaim;
    if (!Show({ day.giftRewardType, QString::number(day.dailyValue) }))
        return;
    if (day.giftRewardType == GiftRewardType::coin)
        picture->SetSource(day.dailyValue > 5000 ? u"treasures/coins5"_s : u"treasures/coins2"_s);
    else if (day.giftRewardType == GiftRewardType::ticket)
        picture->SetSource(day.dailyValue > 1000 ? u"treasures/tickets3"_s : u"treasures/tickets2"_s);
}

void DailyReward::OnClickItem()
{
    if (!readyToClaim)
        return;
    readyToClaim = false;
    DailyRewardManager::instance->TakeDay(item);
}

#include "moc_DailyReward.cpp"
