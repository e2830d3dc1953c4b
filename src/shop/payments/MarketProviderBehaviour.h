#pragma once

#include "PaymentRecords.h"
#include "platform/SceneObject.h"

// A store or gateway that sells for money. It lives as long as the game.
class MarketProviderBehaviour : public SceneObject {
public:
    const MarketType market;

    virtual void Init(const MarketServiceSetting &setting) = 0;
    // True when the player can pay now: events tell how it ends. One that can't even begin says so with
    // FailOver, and another market may take the purchase.
    virtual bool PurchaseProduct(const VexaProduct &product) = 0;
    // Asks for what was paid and never arrived: it comes as new purchases do. False when nobody can be asked.
    virtual bool CheckLastPurchases() = 0;
    virtual bool IsInitialized() const = 0;

protected:
    MarketProviderBehaviour(MarketType market, const char *name) : market(market), name(name) {}

    // The product's name in this market; empty, and told as a failure, when it isn't sold here.
    QString SkuOf(const VexaProduct &product) const;
    void Succeed(VexaPurchase purchase) const; // the product has still its name in the market
    // Once the device keeps what the player was given. The market may only then forget a purchase: when the
    // game is killed before, it brings it again.
    void WhenKept(std::function<void()> job);
    void Fail(VexaPurchaseErrorType type, const QString &message = {}, const QString &productId = {}) const;
    bool FailOver(VexaPurchaseErrorType type, const QString &message, const VexaProduct &product) const;
    void Tell(const QString &key, const QString &message) const;
    void TellInitialized(bool isInitialized) const;
    void Log(const char *method, const QString &text) const;
    void Warn(const char *method, const QString &text) const;

private:
    const char *name; // in the log
};
