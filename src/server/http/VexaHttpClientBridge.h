#pragma once

#include "VexaHttpClient.h"

// HTTP for the remote configuration and the real-time services: they name the method as text and share a
// short timeout. The program registers what sends their requests, at present the game's own client.
class VexaHttpClientBridge {
public:
    using TextResponse = VexaHttpClient::TextResponse;
    using Error = VexaHttpClient::Error;
    using Headers = VexaHttpClient::Headers;
    using Milliseconds = VexaHttpClient::Milliseconds;
    using OnDone = std::function<void(const TextResponse &)>;
    using OnError = std::function<void(const Error &)>;
    // The method is given by name; an unknown one means "Get".
    using Handler = std::function<void(const QString &method, const QString &url, const Headers &headers,
                                       const QString &bodyJson, Milliseconds timeout, const OnDone &onDone,
                                       const OnError &onError)>;

    static inline Milliseconds PluginTimeout{ 5000 };
    static inline Handler RequestTextHandler;

    static void RequestText(const QString &method, const QString &url, const Headers &headers,
                            const QString &bodyJson, Milliseconds timeout, const OnDone &onDone,
                            const OnError &onError);
};
