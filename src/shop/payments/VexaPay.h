#pragma once

#include "PaymentRecords.h"
#include "platform/Guarded.h"
#include "platform/Ref.h"

#include <functional>
#include <vector>

class MarketProviderBehaviour;
class SceneObject;
class VexaPayPurchaseFailOverSession;

// Calls its listeners in the order in which they were added, until they are destroyed.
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
                Guarded("Handling a payment event", [&] { job(event); });
        }
    }
    int Raised() const { return raised; }

private:
    std::vector<std::pair<Ref<SceneObject>, Job>> listeners;
    int raised = 0;
};

// Sells products for money through the markets of this build. Events report the results. A paid purchase may
// only arrive after a restart.
class VexaPay {
public:
    using Providers = std::map<MarketType, Ref<MarketProviderBehaviour>>; // null if not available here

    static VexaPaySettings &Settings() { return VexaPaySettings::Current(); }
    // Players in the home country pay through the gateway, even if their build comes from a foreign store.
    static void UseMarketsOf(bool homeCountry);
    static void Configure();

    static bool CanPurchaseProduct(MarketType market);
    // Returns false if no payment has started, and no failure was reported.
    static bool PurchaseProduct(const VexaProduct &product);
    // Asks all markets for purchases that were paid, but not delivered. Returns false if that isn't possible.
    static bool CheckLastPurchases();
    static void ClearFailOverSession();
    static const VexaProductData *GetProductDataWithId(const QString &id); // null and logged if unknown

    static inline PaymentEvent<VexaInitializationEvent> OnInitializationEvent;
    static inline PaymentEvent<VexaPurchase> OnPurchaseSucceededEvent;
    static inline PaymentEvent<VexaPurchaseError> OnFailedEvent;
    static inline PaymentEvent<VexaPurchaseEvent> OnNewEvent;

    // --- called by the markets
    static void HandlePurchaseSuccess(const VexaPurchase &purchase);
    // Another market may try if this one couldn't start.
    static void HandlePurchaseFailure(const VexaPurchaseError &error, const VexaProduct *attempted);

    static inline std::shared_ptr<VexaPayPurchaseFailOverSession> FailOverSession; // for the last purchase
    static inline Providers providers;

private:
    static Ref<MarketProviderBehaviour> ProviderOf(MarketType market, const char *method);
    static inline Ref<SceneObject> VexaPayObject; // parent of the markets
};
