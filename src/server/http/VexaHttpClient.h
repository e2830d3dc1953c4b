#pragma once

#include "platform/records/Enumeration.h"
#include "server/settings/RequestType.h"

#include <QByteArray>
#include <QUrl>

#include <chrono>
#include <functional>
#include <map>

NAMED_ENUM(HttpErrorType, int, None, DnsFailure, Timeout, ConnectionFailure, TlsFailure, HttpStatus, Canceled,
           PluginFailure, Unknown)

// The game's HTTP client: texts for the API, files and textures, each with its own limit of parallel
// requests. All callbacks are optional and run on the main thread; after Shutdown() none is called.
class VexaHttpClient {
public:
    using ErrorType = HttpErrorType;
    using Headers = std::map<QString, QString>;
    using Milliseconds = std::chrono::milliseconds;
    enum class RequestClass { ApiText, FileDownload, TextureDownload };
    enum class RetryMode { UseApiSetting, Enabled, Disabled };

    struct TextRequest {
        RequestMethods method = RequestMethods::Get;
        QString url;
        Headers headers;
        QString bodyJson; // sent with Put and Post only
        Milliseconds timeout{};
    };

    struct Outcome {
        qint64 elapsedMs = 0;
        QString backend = QStringLiteral("Current");
        bool usedFallback = false;
    };
    // A response of any status.
    struct TextResponse : Outcome {
        int statusCode = 0;
        QString bodyText;
    };
    struct DownloadResponse : Outcome {
        QByteArray data;
    };
    // No response, or a download whose status isn't 2xx.
    struct Error : Outcome {
        ErrorType errorType = ErrorType::None;
        QString message;
        int statusCode = 0;
    };
    struct Progress {
        qint64 currentBytes = 0;
        qint64 totalBytes = -1; // -1 if unknown
    };

    // Whether to retry, and how long to wait before the first and later retries, in milliseconds.
    struct RetryPolicy {
        bool mayRetry = false;
        bool enableIdempotency = false;
        int maxAttempts = 3;
        int firstJitterMinMs = 300, firstJitterMaxMs = 800;
        int nextJitterMinMs = 1000, nextJitterMaxMs = 2000;
    };

    template <class Result>
    using Callback = std::function<void(const Result &)>;
    using OnRetry = std::function<void(int nextAttempt, const QString &reason)>;

    static void RequestText(const TextRequest &request, Callback<TextResponse> onDone,
                            Callback<Error> onError);
    // Retries if the server is busy or the connection fails. Each attempt has its own timeout.
    static void RequestTextWithRetry(const TextRequest &request, const RetryPolicy &policy, OnRetry onRetry,
                                     Callback<TextResponse> onDone, Callback<Error> onError);
    static void DownloadBytes(const QString &url, const Headers &headers, Milliseconds connectTimeout,
                              Milliseconds stallTimeout, RequestClass requestClass,
                              Callback<Progress> onProgress, Callback<DownloadResponse> onDone,
                              Callback<Error> onError);

    // Whether requests go through the phone's plug-in first. Without one, the game sends them itself.
    static bool IsNativeBackendEnabled();

    static bool IsIdle(); // no request is running or waiting
    // Drops all requests without calling back.
    static void Abandon();
    static void Shutdown(); // the same, and waits for open connections to end
    static inline int shutdowns = 0;
    // Connects VexaHttpClientBridge to this client.
    static void RegisterBridge();

    // "NotFound" for 404; the number if the status has no name.
    static QString StatusName(int status);

private:
    friend class NativeBackend;

    // Without the plug-in, or after it has failed (`usedFallback`).
    static void RequestTextCurrent(const TextRequest &request, Callback<TextResponse> onDone,
                                   Callback<Error> onError, bool usedFallback);
    static void DownloadBytesCurrent(const QString &url, const Headers &headers, Milliseconds connectTimeout,
                                     Milliseconds stallTimeout, RequestClass requestClass,
                                     Callback<Progress> onProgress, Callback<DownloadResponse> onDone,
                                     Callback<Error> onError, bool usedFallback);
    struct Sizes {
        qint64 request = 0, response = 0, decoded = -1;
    };
    static void LogResult(const Outcome &outcome, const QUrl &url, int status, ErrorType error,
                          const Sizes &sizes, const Headers &headers = {});
};
