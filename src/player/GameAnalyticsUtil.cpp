#include "GameAnalyticsUtil.h"

#include "OwnPlayer.h"
#include "core/config/VexaPaySettings.h"
#include "platform/records/Record.h"
#include "platform/services/Analytics.h"

using namespace Qt::StringLiterals;

namespace {

struct ResourceEvent {
    GAResourceFlowType flow;
    QString currency;
    float amount = 0;
    QString itemType;
    QString itemId;

    void Fields(FieldList &list)
    {
        list("flow", flow)("currency", currency)("amount", amount)("item_type", itemType)("item_id", itemId);
    }
};

struct BusinessEvent {
    qint64 amount = 0; // in hundredths
    QString itemType;
    QString itemId;
    QString currency = "USD";
    QString cartType = "ShopPurchase";

    void Fields(FieldList &list)
    {
        list("currency", currency)("amount", amount)("item_type", itemType)("item_id", itemId);
        list("cart_type", cartType);
    }
};

struct AdvertEvent {
    GAAdAction action;
    QString type;
    QString network;
    QString placement;

    void Fields(FieldList &list)
    {
        list("ad_action", action)("ad_type", type)("ad_sdk_name", network)("ad_placement", placement);
    }
};

QString CurrencyName(GameAnalyticsCurrencyType type)
{
    using enum GameAnalyticsCurrencyType;
    return type == Vip || type == VipM ? NameOf(type).toUpper() : NameOf(type);
}

}

void GameAnalyticsUtil::SetCustomDimension(PurchaseType store)
{
    static const std::map<PurchaseType, QString> Names{ { PurchaseType::vexaPay, u"Direct"_s },
                                                        { PurchaseType::cafebazaar, u"CafeBazzar"_s },
                                                        { PurchaseType::myket, u"Myket"_s },
                                                        { PurchaseType::sibApp, u"SibApp"_s } };
    if (const auto name = Names.find(store); name != Names.end())
        Analytics::Send(u"custom_dimension_01"_s, ToJson(name->second));
}

void GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType flowType, GameAnalyticsCurrencyType currencyType,
                                         float amount, const QString &itemType, const QString &itemId)
{
    const bool isTicket = currencyType == GameAnalyticsCurrencyType::Ticket;
    if (isTicket && !(amount <= float(OwnPlayer::MaxTicket())))
        return;
    Analytics::Send(u"resource"_s,
                    ToJson(ResourceEvent{ flowType, CurrencyName(currencyType), amount, itemType, itemId }));
}

void GameAnalyticsUtil::NewBusinessEvent(double price, const QString &itemType, const QString &itemId)
{
    Analytics::Send(u"business"_s, ToJson(BusinessEvent{ qint64(price * 100), itemType, itemId }));
}

void GameAnalyticsUtil::NewAdEvent(GAAdAction action, const QString &type, const QString &network,
                                   const QString &placement)
{
    Analytics::Send(u"ad"_s, ToJson(AdvertEvent{ action, type, network, placement }));
}
