#pragma once

#include "ProductSettings.h"

// Records that the shop, the payment library and the markets exchange.

// Another market can only try after MarketNotInstalled and MarketNotInitialized.
NAMED_ENUM(VexaPurchaseErrorType, int, None, MarketNotInstalled, MarketNotInitialized, PurchaseFailed = 100,
           PurchaseNotVerified = 102, ProductNotFound = 200, ProductDataNotFound = 250, ConsumeFailed = 300,
           QueryPurchasesFailed = 400, QueryPurchasesEmpty, QuerySkusFailed = 500, NeedAuthorization = 1000)
NAMED_ENUM(VexaPurchaseState, int, None, Purchased, Canceled, Refunded)

// A product that a market is to sell.
struct VexaProduct {
    // The text that each market returns with the purchase.
    using Payloads = std::map<MarketType, QString>;

    VexaProduct(MarketType marketType, const QString &productId, int cost, const QString &description,
                Payloads developerPayloads = {});

    MarketType marketType;
    QString ProductId;
    int Cost; // in the gateway's currency
    QString Description;
    Payloads DeveloperPayloads;

    QString GetPayloadForMarket(MarketType market) const; // by default that of `marketType`
    QString ToString() const;                             // for the log
};

// A purchase in any market.
struct VexaPurchase {
    VexaPurchaseState PurchaseState = VexaPurchaseState::Purchased;
    MarketType marketType = MarketType::None;
    QString OrderId;
    QString ProductId; // the game's id, not the market's
    QString DeveloperPayload;
    qint64 PurchaseTime = 0; // milliseconds since 1970
    QString PurchaseToken;

    QString ToString() const; // for the log
};

struct VexaPurchaseError {
    MarketType marketType = MarketType::None;
    VexaPurchaseErrorType Type = VexaPurchaseErrorType::None;
    QString Message;
    QString ProductId;
};

// An event for the analytics only.
struct VexaPurchaseEvent {
    MarketType marketType = MarketType::None;
    QString Key;
    QString Message;
};

struct VexaInitializationEvent {
    MarketType marketType = MarketType::None;
    bool IsInitialized = false;
};

// What a purchase is for. The server checks it before the player pays.
struct VexaPurchaseItemInfo {
    QString Id;
    MarketType marketType = MarketType::None;
    std::map<QString, int> Items; // amounts by item

    void Fields(auto &list) { list("id", Id)("market", marketType)("items", Items); }
};

// Returns the beginning of a token for the log. The whole token would prove the payment to the server.
QString ShortenedToken(const QString &token);
