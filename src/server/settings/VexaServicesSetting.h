#pragma once

#include "RequestType.h"
#include "core/config/VexaPaySettings.h"

NAMED_ENUM(ServerType, int, offline, online)
NAMED_ENUM(Publisher, int, googlePlay, appStore, cafebazaar, sibApp, myket)
NAMED_ENUM(LogLevel, int, none = 1, errors, results, all)

// How the game reaches its servers, and for which store it is built: assets/config/VexaServicesSetting.json.
// The remote configuration overrides some values.
class VexaServicesSetting {
public:
    struct ApiLink {
        RequestType requestType = RequestType::register_;
        QString server; // overrides the default server
        QString link;

        void Fields(auto &list) { list("requestType", requestType)("server", server)("link", link); }
    };

    ServerType serverUse = ServerType::offline;
    int logLevel = 0; // bits
    QString offlineUrl;
    QString onlineUrl;
    QString productToken;
    float timeout = 6; // seconds
    bool useHttpRetry = false;
    int httpRetryMaxAttempts = 3;
    int httpRetryFirstJitterMinMs = 300;
    int httpRetryFirstJitterMaxMs = 800;
    int httpRetryNextJitterMinMs = 1000;
    int httpRetryNextJitterMaxMs = 2000;
    bool useNativeHttpBackendAndroid = false;
    bool useNativeHttpBackendIos = false;
    Publisher publisher = Publisher::googlePlay;
    float duelVersion = 0;
    int showAdLimitTimerDuration = 86400; // seconds
    std::vector<ApiLink> api;

    void Fields(FieldList &list);

    // The URL of an operation; "null" if it has none.
    QString GetApiLinkThreadSafe(RequestType kind) const;
    // The same, with parameters for the game and the player.
    QString GetApiLink(RequestType kind) const;
    // Whether a request is sent with the game's token instead of the player's.
    static bool NeedProductToken(RequestType kind);
    bool IsLog(LogLevel level) const;
    static PurchaseType GetPurchaseType(MarketType market)
    {
        return VexaPaySettings::GetPurchaseType(market);
    }
    static PurchaseType CurrentPurchaseType() { return VexaPaySettings::CurrentPurchaseType(); }
    static QString Uid(); // the player's id, or "none"
    // Any value from the file, even without a field of its own. Throws if there is none.
    static QString Get(const QString &key);

private:
    const ApiLink *Link(RequestType kind) const;
    QString Base(const ApiLink &link) const;
};

class VexaServices {
public:
    // Read on first use.
    static VexaServicesSetting &Setting();
    // Whether there is a network connection. Sends no request.
    static bool IsConnected();
    static void Reload();
};
