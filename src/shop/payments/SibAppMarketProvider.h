#pragma once

#include "MarketProviderBehaviour.h"

#include <stdexcept>

class SibAppException : public std::runtime_error {
public:
    explicit SibAppException(const QString &message = {});
};

// The SibApp store, which sells through links: one opens its app with the package, another brings the player
// back with the purchase's id.
class SibApp {
public:
    static constexpr const char *DeepLinkPrefix = "tavirel-sibapp://";

    static QString Version() { return QStringLiteral("1.0.0"); }
    static bool IsSibAppInstalled(); // on phones of Apple only
    static QString GenerateUrl(const QString &packageId, const QString &extraPayload);
    static void StartPurchase(const QString &packageId, const QString &extraPayload);
    static bool PurchasePackage(const QString &packageId, const QString &extraPayload); // false, and logged
    // The id in the link with which the game was opened; none in any other.
    static QString PurchaseIdIn(const QString &link);
};

// No build sells through it yet: the markets of phones of Apple aren't created.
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
