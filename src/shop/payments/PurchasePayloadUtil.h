#pragma once

#include "PaymentRecords.h"
#include "core/records/PurchasePayload.h"

// The text that travels with a purchase through its market: "tavirel|<player>|<product>", and behind a
// further "|" what an offer held when it was bought.
class PurchasePayloadUtil {
public:
    static QString GetPurchasePayload(const QString &productId, const QString &payload);
    static VexaProduct::Payloads GetDeveloperPayload(const QString &purchasePayload, const QString &payload);
    // What the offer held; null when nothing of it came back. The gateway carries this part alone.
    static std::unique_ptr<PurchasePayloadData> CheckPurchasePayload(const QString &rawPayload,
                                                                     bool haveSplitData);
};
