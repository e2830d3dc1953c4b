#include "AppMetricaManager.h"

#include "core/config/Authored.h"
#include "core/config/VexaPaySettings.h"
#include "platform/Guarded.h"
#include "platform/services/Analytics.h"
#include "platform/services/Preferences.h"

#include <QDebug>

#include <algorithm>
#include <cmath>

using namespace Qt::StringLiterals;

namespace {

struct Receipt {
    QString transactionId;
    QString signature;

    void Fields(FieldList &list) { list("transaction_id", transactionId)("signature", signature); }
};

struct Revenue {
    qint64 priceMicros = 0;
    QString currency = "USD";
    QString productId;
    int quantity = 0;
    QString payload;
    Nullable<Receipt> receipt;

    void Fields(FieldList &list)
    {
        list("price_micros", priceMicros)("currency", currency)("product_id", productId);
        list("quantity", quantity)("payload", payload)("receipt", receipt);
    }
};

struct AdRevenue {
    double revenue = 0;
    QString currency;
    QString adNetwork;
    std::map<QString, QString> payload;
    QString adType;

    void Fields(FieldList &list)
    {
        list("revenue", revenue)("currency", currency)("ad_network", adNetwork);
        list("payload", payload)("ad_type", adType);
    }
};

// Logged only once, because most builds have no such service.
bool IsActivated()
{
    static bool told = false;
    if (!Analytics::sink && !std::exchange(told, true))
        qInfo("AppMetrica Is Not Activated");
    return bool(Analytics::sink);
}

template <class Record>
void Send(const char *operation, const QString &event, const Record &record)
{
    if (IsActivated())
        Guarded(operation, [&] { Analytics::Send(event, ToJson(record)); });
}

QString ClientId()
{
    return Preferences::Text(u"client_id"_s, u""_s);
}

}

// Only a build without a store reports its sales channel.
void AppMetricaManager::Init()
{
    if (!IsActivated() || VexaPaySettings::CurrentPurchaseType() != PurchaseType::vexaPay)
        return;
    const auto ids = FromJson<std::map<QString, QString>>(Authored(u"AppMetricaSettings"_s));
    const QString id = ids.at(u"currentTrackingId"_s);
    if (id.isEmpty())
        return;
    Analytics::Send(u"preload_tracking_id"_s, ToJson(id));
    qInfo("AppMetrica Tracking ID Sets to [%s]", qPrintable(id));
}

void AppMetricaManager::ReportRevenue(const QString &productId, double price, const QString &transactionId,
                                      const QString &signature, int quantity, const QString &payload)
{
    Revenue revenue{ .priceMicros = std::llround(price * 1'000'000),
                     .productId = productId,
                     .quantity = quantity,
                     .payload = payload };
    if (!transactionId.isEmpty() || !signature.isEmpty())
        revenue.receipt = Receipt{ transactionId, signature };
    Send("AppMetricaManager -> ReportRevenue", u"revenue"_s, revenue);
}

void AppMetricaManager::ReportAdRevenue(const QString &adNetwork, const QString &adType,
                                        const std::map<QString, QString> &payload, double revenue,
                                        const QString &currency)
{
    Send("AppMetricaManager -> ReportAdRevenue", u"ad_revenue"_s,
         AdRevenue{ revenue, currency, adNetwork, payload, adType });
}

void AppMetricaManager::ReportEvent(const QString &message, const QString &marketType, const QString &payload)
{
    Send("AppMetricaManager -> ReportEvent", message,
         ReportEventPayload{ .ClientId = ClientId(), .PurchaseType = marketType, .Payload = payload });
}

void AppMetricaManager::ReportAdEvent(const QString &message, const QString &provider, const QString &id)
{
    const QString store = NameOf(VexaPaySettings::CurrentPurchaseType());
    Send("AppMetricaManager -> ReportAdEvent", message,
         ReportEventPayload{ ClientId(), store, provider, id });
}

void AppMetricaManager::CheckLevelReport(int level)
{
    static constexpr int Milestones[] = { 3, 5, 7, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 110 };
    if (std::ranges::find(Milestones, level) != std::end(Milestones))
        ReportEvent(u"ReachLevel_%1"_s.arg(level), NameOf(VexaPaySettings::CurrentPurchaseType()));
}
