#pragma once

#include "platform/records/Enumeration.h"

enum class PurchaseType : int;

NAMED_ENUM(GAResourceFlowType, int, Source = 1, Sink)
NAMED_ENUM(GameAnalyticsCurrencyType, int, Coin = 1, Ticket, Lucky, Vip, VipM, Cosmetic)
NAMED_ENUM(GAAdAction, int, Clicked = 1, Show, FailedShow, RewardReceived, Request, Loaded)

// Tells the analytics what the player earns, spends and pays.
class GameAnalyticsUtil {
public:
    // From which store the player has the game; those of the phones' makers go without saying.
    static void SetCustomDimension(PurchaseType store);
    static void NewResourceEvent(GAResourceFlowType flowType, GameAnalyticsCurrencyType currencyType,
                                 float amount, const QString &itemType, const QString &itemId);
    // Something was paid for with money.
    static void NewBusinessEvent(double price, const QString &itemType, const QString &itemId);
    // Something happened to an advert of this type; its placement is the network's unit.
    static void NewAdEvent(GAAdAction action, const QString &type, const QString &network,
                           const QString &placement);
};
