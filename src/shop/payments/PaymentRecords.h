#pragma once

#include "ProductSettings.h"

// What travels between the shop, the payment library and the markets.

// Only the first two let another market try.
NAMED_ENUM(VexaPurchaseErrorType, int, None, MarketNotInstalled, MarketNotInitialized, PurchaseFailed = 100,
           PurchaseNotVerified = 102, ProductNotFound = 200, ProductDataNotFound = 250, ConsumeFailed = 300,
           QueryPurchasesFailed = 400, QueryPurchasesEmpty, QuerySkusFailed = 500, NeedAuthorization = 1000)
NAMED_ENUM(VexaPurchaseState, int, None, Purchased, Canceled, Refunded)

// What the shop asks a market to sell.
struct VexaProduct {
    // What each market gives back with the purchase.
    using Payloads = std::map<MarketType, QString>;

    VexaProduct(MarketType marketType, const QString &productId, int cost, const QString &description,
                Payloads developerPayloads = {});

    MarketType marketType;
    QString ProductId;
    int Cost; // in the gateway's currency
    QString Description;
    Payloads DeveloperPayloads;

    QString GetPayloadForMarket(MarketType market) const; // else that of its own market
    QString ToString() const;                             // for the log
};

// What was bought, wherever.
struct VexaPurchase {
    VexaPurchaseState PurchaseState = VexaPurchaseState::Purchased;
    MarketType marketType = MarketType::None;
    QString OrderId;
    QString ProductId; // the game's own name for it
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

// Something that only the analytics want to know.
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
    std::map<QString, int> Items; // how much of what

    void Fields(auto &list) { list("id", Id)("market", marketType)("items", Items); }
};

// Who knows it can show to the server that he has paid: of such a text the log has only the beginning.
QString ShortenedToken(const QString &token);
