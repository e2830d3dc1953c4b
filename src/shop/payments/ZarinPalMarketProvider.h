#pragma once

#include "MarketProviderBehaviour.h"

// A payment, as the game's server stores it.
struct PurchaseInfo {
    QString Token;
    int Amount = 0;
    QString ItemId;
    QString Payload;
    bool IsVerified = false;

    void Fields(auto &list)
    {
        list("token", Token)("amount", Amount)("item_id", ItemId)("payload", Payload);
        list("is_verified", IsVerified);
    }
};

// A request to the gateway, and its response.
struct PayRequest {
    QString MerchantID;
    int Amount = 0;
    QString Description;
    QString CallbackURL;
    QString Currency = QStringLiteral("IRT");

    void Fields(auto &list)
    {
        list("merchant_id", MerchantID)("amount", Amount)("description", Description);
        list("callback_url", CallbackURL)("currency", Currency);
    }
};

struct PayResponseData {
    int StatusCode = 0;
    QString Message;
    QString Authority; // identifies the payment
    QString FeeType;
    int Fee = 0;

    void Fields(auto &list)
    {
        list("code", StatusCode)("message", Message)("authority", Authority)("fee_type", FeeType)("fee", Fee);
    }
};

struct PayResponse {
    Nullable<PayResponseData> Data;

    void Fields(auto &list) { list("data", Data); }
};

// Sells through a payment gateway: the player pays on its page in the browser, and the game's server verifies
// the payment. If the game is closed meanwhile, the purchase is delivered after the next start.
class ZarinPalMarketProvider : public MarketProviderBehaviour {
public:
    ZarinPalMarketProvider() : MarketProviderBehaviour(MarketType::ZarinPal, "ZarinPalMarketProvider") {}

    static constexpr int LeastCost = 1000; // Toman

    void Init(const MarketServiceSetting &setting) override;
    bool PurchaseProduct(const VexaProduct &product) override;
    bool CheckLastPurchases() override;
    bool IsInitialized() const override { return true; }

private:
    Task Pay(PayRequest request, QString productId, QString sku, QString payload);
    Task Verify(QString authority, QString productId);
    Task Restore();
    Task Deliver(QString token);
    void Succeed(const PurchaseInfo &payment) const;

    MarketServiceSetting setting;
    TaskHandle paying;
};
