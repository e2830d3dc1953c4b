#pragma once

#include "VexaHttpClient.h"

#include <memory>

// Sends requests through a plug-in for the phone's own HTTP, which answers in JSON. If the plug-in fails or
// doesn't answer, the game sends the request itself.
class NativeBackend {
public:
    template <class Result>
    using Callback = VexaHttpClient::Callback<Result>;

    static void RequestText(const VexaHttpClient::TextRequest &request,
                            Callback<VexaHttpClient::TextResponse> onDone,
                            Callback<VexaHttpClient::Error> onError);
    static void
    DownloadBytes(const QString &url, const VexaHttpClient::Headers &headers,
                  VexaHttpClient::Milliseconds connectTimeout, VexaHttpClient::Milliseconds stallTimeout,
                  VexaHttpClient::RequestClass requestClass, Callback<VexaHttpClient::Progress> onProgress,
                  Callback<VexaHttpClient::DownloadResponse> onDone, Callback<VexaHttpClient::Error> onError);
    static void DropPending(); // without callbacks

private:
    struct Request;
    struct Response;
    struct Pending;

    static void Start(const char *operation, Request request, Pending pending);
    static void FallBackWhenSilent(const QString &id);
    static void FallBack(const Pending &pending);
    static void Hear(const QString &event, const QString &json);
    static void HandleNativeComplete(const QString &json);
    static void HandleNativeProgress(const QString &json);
    static void Succeed(const Pending &pending, const Response &response);
    static void ReadDownload(const Pending &pending, const Response &response);
    static void Fail(const Pending &pending, const Response &response);
};
