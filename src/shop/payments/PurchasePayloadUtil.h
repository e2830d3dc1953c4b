#pragma once

#include "PaymentRecords.h"
#include "core/records/PurchasePayload.h"

// The text that a market returns with a purchase: "tavirel|<player>|<product>". Another "|" and the contents
// follow for an offer, because it may have changed since.
class PurchasePayloadUtil {
public:
    static QString GetPurchasePayload(const QString &productId, const QString &payload);
    static VexaProduct::Payloads GetDeveloperPayload(const QString &purchasePayload, const QString &payload);
    // Returns the contents of an offer; null if there are none. The gateway only returns this part.
    static std::unique_ptr<PurchasePayloadData> CheckPurchasePayload(const QString &rawPayload,
                                                                     bool haveSplitData);
};
