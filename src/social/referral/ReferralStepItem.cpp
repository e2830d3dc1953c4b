#include "ReferralStepItem.h"

#include "ReferralManager.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/Say.h"

using namespace Qt::StringLiterals;

void ReferralStepItem::Init(int stepIndex, const ReferralDataItem &step, bool done, bool last)
{
    giftId = step.GiftID;
    number = stepIndex + 1;
    isLast = last;
    levelDone = done;
    waitForClaimReward = step.Status == ReferralItemStatus::ReadyToClaim;
    alreadyClaimedReward = step.Status == ReferralItemStatus::AlreadyClaimed && !last;
    levelDescription->SetWords({ step.DescriptionEn, step.DescriptionFa });
    ShowReward(step);
}

void ReferralStepItem::ShowReward(const ReferralDataItem &step)
{
    const QString &count = step.ItemCount;
    for (QProperty<QString> *shown : { &picture, &secondPicture, &amount })
        *shown = QString();
    if (step.ItemID == u"coin"_s || step.ItemID == u"ticket"_s) {
        picture = u"tokens/"_s + step.ItemID;
        amount = NumberExtensionsUtil::Grouped(count);
    } else if (step.ItemID == u"double_avatar"_s) {
        picture = u"avatars/"_s + count.section(u'-', 0, 0);
        secondPicture = u"avatars/"_s + count.section(u'-', 1, 1);
    } else if (step.ItemID == u"border"_s) {
        picture = u"borders/legendary"_s + count;
    } else if (step.ItemID == u"vip"_s) {
        picture = u"badges/vip_plus"_s;
        amount = count;
    }
}

void ReferralStepItem::OnClickClaimReward()
{
    ReferralManager::Instance->TakeGift(giftId);
}

#include "moc_ReferralStepItem.cpp"
