#pragma once

#include "platform/records/Record.h"

// Who reports an event, and from which store.
struct ReportEventPayload {
    QString ClientId;
    QString PurchaseType;
    QString AdProvider;
    QString Payload;

    void Fields(auto &list)
    {
        list("client_id", ClientId)("purchase_type", PurchaseType)("ad_provider", AdProvider);
        list("payload", Payload);
    }
};

// The game's door to the AppMetrica analytics service. What happens while there is none is not kept.
class AppMetricaManager {
public:
    static void Init(); // when the main scene starts
    static void ReportRevenue(const QString &productId, double price, const QString &transactionId,
                              const QString &signature, int quantity, const QString &payload);
    static void ReportAdRevenue(const QString &adNetwork, const QString &adType,
                                const std::map<QString, QString> &payload, double revenue,
                                const QString &currency);
    static void ReportEvent(const QString &message, const QString &marketType = {},
                            const QString &payload = {});
    static void ReportAdEvent(const QString &message, const QString &provider, const QString &id);
    static void CheckLevelReport(int level); // some levels are milestones
};
