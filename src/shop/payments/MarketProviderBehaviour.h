#pragma once

#include "PaymentRecords.h"
#include "platform/SceneObject.h"

// A store or a payment gateway. It exists as long as the game runs.
class MarketProviderBehaviour : public SceneObject {
public:
    const MarketType market;

    virtual void Init(const MarketServiceSetting &setting) = 0;
    // Returns true if the payment has started. Events report its result. If it can't start, the provider
    // calls FailOver, so that another market can try.
    virtual bool PurchaseProduct(const VexaProduct &product) = 0;
    // Reports purchases that were paid, but not delivered, like new ones. Returns false if it can't.
    virtual bool CheckLastPurchases() = 0;
    virtual bool IsInitialized() const = 0;

protected:
    MarketProviderBehaviour(MarketType market, const char *name) : market(market), name(name) {}

    // Returns the product's id in this market. If it has none, reports a failure and returns an empty text.
    QString SkuOf(const VexaProduct &product) const;
    void Succeed(VexaPurchase purchase) const; // `purchase` has the market's id of the product
    // Runs `job` once the device has stored the delivered items. The market may only forget a purchase after
    // that, because it has to deliver it again if the game is closed before.
    void WhenKept(std::function<void()> job);
    void Fail(VexaPurchaseErrorType type, const QString &message = {}, const QString &productId = {}) const;
    bool FailOver(VexaPurchaseErrorType type, const QString &message, const VexaProduct &product) const;
    void Tell(const QString &key, const QString &message) const;
    void TellInitialized(bool isInitialized) const;
    void Log(const char *method, const QString &text) const;
    void Warn(const char *method, const QString &text) const;

private:
    const char *name; // for the log
};
