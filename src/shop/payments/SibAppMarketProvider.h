#pragma once

#include "MarketProviderBehaviour.h"

#include <stdexcept>

class SibAppException : public std::runtime_error {
public:
    explicit SibAppException(const QString &message = {});
};

// The SibApp store, which uses links: one opens its app with the package, and another returns to the game
// with the id of the purchase.
class SibApp {
public:
    static constexpr const char *DeepLinkPrefix = "tavirel-sibapp://";

    static QString Version() { return QStringLiteral("1.0.0"); }
    static bool IsSibAppInstalled(); // only on Apple's phones
    static QString GenerateUrl(const QString &packageId, const QString &extraPayload);
    static void StartPurchase(const QString &packageId, const QString &extraPayload);
    // Returns false and logs an error if the app isn't installed.
    static bool PurchasePackage(const QString &packageId, const QString &extraPayload);
    // Returns the id in a link that has opened the game; empty for other links.
    static QString PurchaseIdIn(const QString &link);
};

// Not used by any build yet: the markets for Apple's phones aren't created.
class SibAppMarketProvider : public MarketProviderBehaviour {
public:
    SibAppMarketProvider() : MarketProviderBehaviour(MarketType::SibApp, "SibAppMarketProvider") {}

    void Init(const MarketServiceSetting &setting) override;
    bool PurchaseProduct(const VexaProduct &product) override;
    bool CheckLastPurchases() override;
    bool IsInitialized() const override { return SibApp::IsSibAppInstalled(); }

    void OnPurchaseDone(const QString &purchaseId);

private:
    Task Deliver(QString purchaseId);
    Task Restore();
};
