#pragma once

#include "platform/records/Record.h"

// The player and the store that an event belongs to.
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

// Access to the analytics service AppMetrica. Without it, events are lost.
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
    static void CheckLevelReport(int level); // reports some levels as milestones
};
