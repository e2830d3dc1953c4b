#pragma once

#include "ServiceSettings.h"
#include "server/http/VexaHttpClientBridge.h"

struct LoadBalancerData {
    QString Address; // host and port
    VNRPlexoConnection::ConnectionProtocol Protocol{};

    void Fields(auto &list) { list.AnyCase()("Address", Address)("Protocol", Protocol); }
};

struct LoadBalancerResponse {
    Nullable<LoadBalancerData> Data;

    void Fields(auto &list) { list.AnyCase()("Data", Data); }
    // Throws when there is none.
    ServerAddress Server() const;
};

struct LoadBalancerError {
    QString Message;

    void Fields(auto &list) { list.AnyCase()("Message", Message); }
};

// Asks an HTTP service which real-time server a client shall use.
class LoadBalancerUtil {
public:
    using OnResponse = std::function<void(const LoadBalancerResponse &)>;
    using OnError = std::function<void(const QString &error)>;

    // The service is a word in the path: "realtime", "chat" or "voice". One of the callbacks follows; when
    // the first fails, the second comes too.
    static void GetAddress(const ServiceSettings &settings, const QString &service, bool isTest,
                           const OnResponse &onResponse, const OnError &onError);

private:
    static QString FormatTransportError(const VexaHttpClientBridge::Error &error);
};
