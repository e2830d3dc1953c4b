#pragma once

#include "platform/records/Enumeration.h"

enum class PurchaseType : int;

NAMED_ENUM(GAResourceFlowType, int, Source = 1, Sink)
NAMED_ENUM(GameAnalyticsCurrencyType, int, Coin = 1, Ticket, Lucky, Vip, VipM, Cosmetic)
NAMED_ENUM(GAAdAction, int, Clicked = 1, Show, FailedShow, RewardReceived, Request, Loaded)

// Reports to the analytics service what the player earns, spends and pays.
class GameAnalyticsUtil {
public:
    // Reports which store the game comes from. Google Play and the App Store aren't reported.
    static void SetCustomDimension(PurchaseType store);
    static void NewResourceEvent(GAResourceFlowType flowType, GameAnalyticsCurrencyType currencyType,
                                 float amount, const QString &itemType, const QString &itemId);
    // Reports a payment with money.
    static void NewBusinessEvent(double price, const QString &itemType, const QString &itemId);
    // Reports an event of an ad. `placement` is the ad network's unit.
    static void NewAdEvent(GAAdAction action, const QString &type, const QString &network,
                           const QString &placement);
};
