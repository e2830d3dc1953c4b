#include "PurchasePayloadUtil.h"

#include "core/store/PlayerData.h"
#include "platform/Guarded.h"

using namespace Qt::StringLiterals;

QString PurchasePayloadUtil::GetPurchasePayload(const QString &productId, const QString &payload)
{
    const QString start = u"tavirel|"_s + PlayerData::OwnId() + u'|' + productId;
    return payload.isEmpty() ? start : start + u'|' + payload;
}

VexaProduct::Payloads PurchasePayloadUtil::GetDeveloperPayload(const QString &purchasePayload,
                                                               const QString &payload)
{
    return { { MarketType::Myket, purchasePayload },
             { MarketType::CafeBazaar, purchasePayload },
             { MarketType::SibApp, purchasePayload },
             { MarketType::ZarinPal, payload.isEmpty() ? u""_s : payload },
             { MarketType::GooglePlay, {} },
             { MarketType::AppleStore, {} } };
}

std::unique_ptr<PurchasePayloadData> PurchasePayloadUtil::CheckPurchasePayload(const QString &rawPayload,
                                                                               bool haveSplitData)
{
    const QString payload = haveSplitData ? rawPayload.section(u'|', 3, 3) : rawPayload;
    std::unique_ptr<PurchasePayloadData> data;
    if (!payload.isEmpty())
        Guarded("CheckPurchasePayload",
                [&] { data = PurchasePayload::DeserializePayload(payload).GetPayload(); });
    return data;
}
