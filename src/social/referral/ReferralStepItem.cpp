#include "ReferralStepItem.h"

#include "ReferralManager.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/Caption.h"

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

QStringList ReferralStepItem::PicturesOf(const ReferralDataItem &step)
{
    if (step.ItemID == u"double_avatar"_s)
        return { u"avatars/"_s + step.ItemCount.section(u'-', 0, 0),
                 u"avatars/"_s + step.ItemCount.section(u'-', 1, 1) };
    if (step.ItemID == u"border"_s)
        return { u"borders/legendary"_s + step.ItemCount };
    if (step.ItemID == u"vip"_s)
        return { u"badges/vip_plus"_s };
    if (step.ItemID == u"coin"_s || step.ItemID == u"ticket"_s)
        return { u"tokens/"_s + step.ItemID };
    return {};
}

void ReferralStepItem::ShowReward(const ReferralDataItem &step)
{
    const QStringList pictures = PicturesOf(step);
    picture = pictures.value(0);
    secondPicture = pictures.value(1);
    const bool isSum = step.ItemID == u"coin"_s || step.ItemID == u"ticket"_s;
    amount = isSum                     ? NumberExtensionsUtil::Grouped(step.ItemCount)
             : step.ItemID == u"vip"_s ? step.ItemCount
                                       : QString();
}

void ReferralStepItem::OnClickClaimReward()
{
    ReferralManager::Instance->TakeGift(giftId);
}

#include "moc_ReferralStepItem.cpp"
