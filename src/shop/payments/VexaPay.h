#pragma once

#include "PaymentRecords.h"
#include "platform/Guarded.h"
#include "platform/Ref.h"

#include <functional>
#include <vector>

class MarketProviderBehaviour;
class SceneObject;
class VexaPayPurchaseFailOverSession;

// Tells whoever listens, in the order in which they came, until they are destroyed.
template <class Event>
class PaymentEvent {
public:
    using Job = std::function<void(const Event &)>;

    void Add(const Ref<SceneObject> &listener, Job job) { listeners.emplace_back(listener, std::move(job)); }
    void Raise(const Event &event)
    {
        ++raised;
        std::erase_if(listeners, [](const auto &each) { return !each.first; });
        for (const auto &[listener, job] : std::vector(listeners)) {
            if (listener)
                Guarded("Hearing of a payment", [&] { job(event); });
        }
    }
    int Raised() const { return raised; }

private:
    std::vector<std::pair<Ref<SceneObject>, Job>> listeners;
    int raised = 0;
};

// Sells for money, through whichever markets the build is made for. How a purchase ends its events tell: one
// that was paid may arrive in a later run of the game.
class VexaPay {
public:
    using Providers = std::map<MarketType, Ref<MarketProviderBehaviour>>; // some markets have none here

    static VexaPaySettings &Settings() { return VexaPaySettings::Current(); }
    // A player at home pays through the gateway, whatever store his build came from.
    static void UseMarketsOf(bool homeCountry);
    static void Configure();

    static bool CanPurchaseProduct(MarketType market);
    // False when nothing has begun and nobody was told why.
    static bool PurchaseProduct(const VexaProduct &product);
    // Asks all markets for what was paid and never arrived. False when none can be asked.
    static bool CheckLastPurchases();
    static void ClearFailOverSession();
    static const VexaProductData *GetProductDataWithId(const QString &id); // null, and logged, when unknown

    static inline PaymentEvent<VexaInitializationEvent> OnInitializationEvent;
    static inline PaymentEvent<VexaPurchase> OnPurchaseSucceededEvent;
    static inline PaymentEvent<VexaPurchaseError> OnFailedEvent;
    static inline PaymentEvent<VexaPurchaseEvent> OnNewEvent;

    // --- for the markets
    static void HandlePurchaseSuccess(const VexaPurchase &purchase);
    // Another market may try what one couldn't begin with.
    static void HandlePurchaseFailure(const VexaPurchaseError &error, const VexaProduct *attempted);

    static inline std::shared_ptr<VexaPayPurchaseFailOverSession> FailOverSession; // of the last purchase
    static inline Providers providers;

private:
    static Ref<MarketProviderBehaviour> ProviderOf(MarketType market, const char *method);
    static inline Ref<SceneObject> VexaPayObject; // holds the markets
};
