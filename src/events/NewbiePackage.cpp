#include "NewbiePackage.h"

#include "core/records/PurchasePayloads.h"

using namespace Qt::StringLiterals;

int NewbiePackage::Percent() const
{
    return price < 1 ? 0 : qMax(0, 100 - int(qint64(discountPercent) * 100 / price));
}

NewbieOfferPayloadData NewbiePackage::Payload() const
{
    NewbieOfferPayloadData payload;
    payload.AvatarIndex = payload.StickerPackIndex = payload.BackCardIndex = payload.FrontCardIndex = -1;
    payload.Price = discountPercent;
    const std::pair<QStringView, int *> numbers[] = {
        { u"coin", &payload.CoinAmount },         { u"ticket", &payload.TicketAmount },
        { u"vip", &payload.VipDuration },         { u"lucky", &payload.LuckyAmount },
        { u"avatar", &payload.AvatarIndex },      { u"sticker_pack", &payload.StickerPackIndex },
        { u"back_card", &payload.BackCardIndex }, { u"front_card", &payload.FrontCardIndex },
    };
    for (const ConfigItem &reward : rewards) {
        if (reward.item == u"double_avatar"_s)
            payload.DoubleAvatarIndex = reward.item_count;
        for (const auto &[item, field] : numbers) {
            bool isNumber = false;
            const int value = reward.item_count.toInt(&isNumber);
            if (isNumber && reward.item == item)
                *field = value;
        }
    }
    return payload;
}
