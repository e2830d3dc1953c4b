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
    // Throws if there is none.
    ServerAddress Server() const;
};

struct LoadBalancerError {
    QString Message;

    void Fields(auto &list) { list.AnyCase()("Message", Message); }
};

// Asks a web service for the address of a real-time server.
class LoadBalancerUtil {
public:
    using OnResponse = std::function<void(const LoadBalancerResponse &)>;
    using OnError = std::function<void(const QString &error)>;

    // `service` is part of the URL: "realtime", "chat" or "voice". Calls one of the callbacks; if onResponse
    // throws, onError is called as well.
    static void GetAddress(const ServiceSettings &settings, const QString &service, bool isTest,
                           const OnResponse &onResponse, const OnError &onError);

private:
    static QString FormatTransportError(const VexaHttpClientBridge::Error &error);
};
