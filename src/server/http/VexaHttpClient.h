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

// The game's own way to HTTP: texts for the API, files and textures, each with a limit of its own for how
// many are under way. All callbacks run on the main thread; none when the game has ended. Any may be left
// out.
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
    // A reply of any status.
    struct TextResponse : Outcome {
        int statusCode = 0;
        QString bodyText;
    };
    struct DownloadResponse : Outcome {
        QByteArray data;
    };
    // No reply, or a download of another status than 2xx.
    struct Error : Outcome {
        ErrorType errorType = ErrorType::None;
        QString message;
        int statusCode = 0;
    };
    struct Progress {
        qint64 currentBytes = 0;
        qint64 totalBytes = -1; // -1 when it isn't known
    };

    // Who may repeat a request, and how long to wait before it: first and later pauses, in milliseconds.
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
    // Repeats what a busy server or a bad connection refused. Its attempts have time-outs of their own.
    static void RequestTextWithRetry(const TextRequest &request, const RetryPolicy &policy, OnRetry onRetry,
                                     Callback<TextResponse> onDone, Callback<Error> onError);
    static void DownloadBytes(const QString &url, const Headers &headers, Milliseconds connectTimeout,
                              Milliseconds stallTimeout, RequestClass requestClass,
                              Callback<Progress> onProgress, Callback<DownloadResponse> onDone,
                              Callback<Error> onError);

    // Whether a phone's plug-in is asked first. Where there is none, the game sends by itself after all.
    static bool IsNativeBackendEnabled();

    static bool IsIdle(); // nothing runs or waits
    // What runs or waits ends without callbacks.
    static void Abandon();
    static void Shutdown(); // the same, and waits until it has ended
    static inline int shutdowns = 0;
    // Lets the modules that know only the bridge reach this client.
    static void RegisterBridge();

    // "NotFound" for 404; the number when a status has no name.
    static QString StatusName(int status);

private:
    friend class NativeBackend;

    // By the game itself; as a fallback, after the plug-in has failed.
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
