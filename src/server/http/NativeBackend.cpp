#include "NativeBackend.h"

#include "platform/MainThread.h"
#include "platform/records/Record.h"
#include "platform/services/NativeBridge.h"

#include <QCoreApplication>
#include <QFile>
#include <QThreadPool>
#include <QTimer>

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;

namespace {

const QString Plugin = u"com.vexamoor.nativehttp.VexaNativeHttpClient"_s;
constexpr auto Grace = 5s; // added to a request's timeout, before the plug-in counts as stuck

struct Header {
    QString key;
    QString value;

    void Fields(FieldList &list) { list("key", key)("value", value); }
};

struct ProgressReport {
    QString requestId;
    qint64 currentBytes = 0;
    qint64 totalBytes = 0;

    void Fields(FieldList &list)
    {
        list("requestId", requestId)("currentBytes", currentBytes)("totalBytes", totalBytes);
    }
};

int AtLeastOne(VexaHttpClient::Milliseconds time)
{
    return int(std::clamp<qint64>(time.count(), 1, std::numeric_limits<int>::max()));
}

std::vector<Header> Sendable(const VexaHttpClient::Headers &headers)
{
    std::vector<Header> sent;
    for (const auto &[key, value] : headers) {
        if (!key.isEmpty() && !value.isEmpty())
            sent.push_back({ key, value });
    }
    return sent;
}

HttpErrorType ParseErrorType(const QString &text)
{
    return EnumFrom<HttpErrorType>(text, Qt::CaseInsensitive).value_or(HttpErrorType::Unknown);
}

// Throws if the file can't be read.
QByteArray ReadAndDeleteTempFile(const QString &path)
{
    if (path.isEmpty())
        throw std::runtime_error("Native download returned no temp file path.");
    QFile file(path);
    if (!file.open(QFile::ReadOnly))
        throw std::runtime_error(file.errorString().toStdString());
    const QByteArray data = file.readAll();
    if (!file.remove())
        qWarning("VexaHttpClient could not delete temp response file: %s", qPrintable(file.errorString()));
    return data;
}

template <class Callback, class Result>
void Tell(const Callback &callback, const Result &result)
{
    if (callback)
        callback(result);
}

}

struct NativeBackend::Request {
    QString requestId;
    QString method = u"GET"_s;
    QString url;
    QString requestClass;
    int timeoutMs = 1;
    int connectTimeoutMs = 1;
    int stallTimeoutMs = 1;
    std::vector<Header> headers;
    QString bodyJson = u""_s;

    void Fields(FieldList &list)
    {
        list("requestId", requestId)("method", method)("url", url)("requestClass", requestClass);
        list("timeoutMs", timeoutMs)("connectTimeoutMs", connectTimeoutMs)("stallTimeoutMs", stallTimeoutMs);
        list("headers", headers)("bodyJson", bodyJson);
    }
};

struct NativeBackend::Response {
    QString requestId;
    bool success = false;
    int statusCode = 0;
    QString errorType;
    QString errorMessage;
    qint64 elapsedMs = 0;
    QString bodyText;
    QString tempFilePath;
    QString backend;

    void Fields(FieldList &list)
    {
        list("requestId", requestId)("success", success)("statusCode", statusCode)("errorType", errorType);
        list("errorMessage", errorMessage)("elapsedMs", elapsedMs)("bodyText", bodyText);
        list("tempFilePath", tempFilePath)("backend", backend);
    }

    VexaHttpClient::Outcome Outcome() const { return { .elapsedMs = elapsedMs, .backend = backend }; }
};

// What is needed to call back, or to repeat the request without the plug-in.
struct NativeBackend::Pending {
    bool isDownload = false;
    VexaHttpClient::TextRequest request; // a download's address and headers, too
    VexaHttpClient::Milliseconds connectTimeout{};
    VexaHttpClient::Milliseconds stallTimeout{};
    VexaHttpClient::RequestClass requestClass = VexaHttpClient::RequestClass::ApiText;
    Callback<VexaHttpClient::TextResponse> textDone;
    Callback<VexaHttpClient::Progress> progress;
    Callback<VexaHttpClient::DownloadResponse> downloadDone;
    Callback<VexaHttpClient::Error> onError;
    int signs = 0; // progress reports since it was sent

    static inline std::map<QString, Pending> requests; // by id
    static inline int lastId = 0;
};

void NativeBackend::RequestText(const VexaHttpClient::TextRequest &request,
                                Callback<VexaHttpClient::TextResponse> onDone,
                                Callback<VexaHttpClient::Error> onError)
{
    const int limit = AtLeastOne(request.timeout);
    Start("requestText",
          { .method = NameOf(request.method).toUpper(),
            .url = request.url,
            .requestClass = u"ApiText"_s,
            .timeoutMs = limit,
            .connectTimeoutMs = limit,
            .stallTimeoutMs = limit,
            .headers = Sendable(request.headers),
            .bodyJson = request.bodyJson.isNull() ? u""_s : request.bodyJson },
          { .request = request,
            .stallTimeout = request.timeout,
            .textDone = std::move(onDone),
            .onError = std::move(onError) });
}

void NativeBackend::DownloadBytes(const QString &url, const VexaHttpClient::Headers &headers,
                                  VexaHttpClient::Milliseconds connectTimeout,
                                  VexaHttpClient::Milliseconds stallTimeout,
                                  VexaHttpClient::RequestClass requestClass,
                                  Callback<VexaHttpClient::Progress> onProgress,
                                  Callback<VexaHttpClient::DownloadResponse> onDone,
                                  Callback<VexaHttpClient::Error> onError)
{
    const bool isTexture = requestClass == VexaHttpClient::RequestClass::TextureDownload;
    Start("downloadBytes",
          { .url = url,
            .requestClass = isTexture ? u"TextureDownload"_s : u"FileDownload"_s,
            .timeoutMs = AtLeastOne(stallTimeout),
            .connectTimeoutMs = AtLeastOne(connectTimeout),
            .stallTimeoutMs = AtLeastOne(stallTimeout),
            .headers = Sendable(headers) },
          { .isDownload = true,
            .request = { .url = url, .headers = headers },
            .connectTimeout = connectTimeout,
            .stallTimeout = stallTimeout,
            .requestClass = requestClass,
            .progress = std::move(onProgress),
            .downloadDone = std::move(onDone),
            .onError = std::move(onError) });
}

void NativeBackend::Start(const char *operation, Request request, Pending pending)
{
    request.requestId = QString::number(++Pending::lastId);
    Pending::requests[request.requestId] = pending;
    QString failure = u"there is no plug-in"_s;
    try {
        static const bool isHeard = [] { // the plug-in answers on its own threads
            NativeBridge::Listen(Plugin, [](const QString &event, const QString &json) {
                MainThread::Post([=] { Hear(event, json); });
            });
            return true;
        }();
        Q_UNUSED(isHeard)
        if (NativeBridge::Call(Plugin, QLatin1StringView(operation), { ToJson(request) }))
            return FallBackWhenSilent(request.requestId);
    } catch (const std::exception &problem) {
        failure = QString::fromUtf8(problem.what());
    }
    qWarning("VexaHttpClient native %s plugin failure: %s", pending.isDownload ? "download" : "text",
             qPrintable(failure));
    Pending::requests.erase(request.requestId);
    FallBack(pending);
}

void NativeBackend::FallBackWhenSilent(const QString &id)
{
    const auto found = Pending::requests.find(id);
    if (found == Pending::requests.end())
        return;
    const auto limit = Grace + std::max(found->second.connectTimeout, found->second.stallTimeout);
    // A QTimer, because the network runs in real time.
    QTimer::singleShot(limit, qApp, [id, signs = found->second.signs] {
        MainThread::Post([=] {
            const auto found = Pending::requests.find(id);
            if (found == Pending::requests.end())
                return;
            if (found->second.signs != signs)
                return FallBackWhenSilent(id);
            qWarning("VexaHttpClient native plugin never answered request %s", qPrintable(id));
            FallBack(Pending::requests.extract(found).mapped());
        });
    });
}

void NativeBackend::FallBack(const Pending &pending)
{
    if (pending.isDownload)
        VexaHttpClient::DownloadBytesCurrent(
            pending.request.url, pending.request.headers, pending.connectTimeout, pending.stallTimeout,
            pending.requestClass, pending.progress, pending.downloadDone, pending.onError, true);
    else
        VexaHttpClient::RequestTextCurrent(pending.request, pending.textDone, pending.onError, true);
}

void NativeBackend::DropPending()
{
    Pending::requests.clear();
}

void NativeBackend::Hear(const QString &event, const QString &json)
{
    if (event == u"OnProgress" || event == u"OnNativeHttpProgress")
        HandleNativeProgress(json);
    else
        HandleNativeComplete(json);
}

void NativeBackend::HandleNativeComplete(const QString &json)
{
    Response response;
    try {
        response = FromJson<Response>(json);
        if (response.requestId.isEmpty())
            throw std::runtime_error("Native response has no requestId.");
    } catch (const std::exception &problem) {
        qWarning("VexaHttpClient native callback parse failure: %s", problem.what());
        return;
    }
    const auto entry = Pending::requests.extract(response.requestId);
    if (!entry)
        return;
    if (response.success)
        Succeed(entry.mapped(), response);
    else
        Fail(entry.mapped(), response);
}

void NativeBackend::Succeed(const Pending &pending, const Response &response)
{
    if (pending.isDownload)
        return ReadDownload(pending, response);
    VexaHttpClient::TextResponse answer{ response.Outcome(), response.statusCode, response.bodyText };
    VexaHttpClient::LogResult(answer, pending.request.url, response.statusCode, HttpErrorType::None,
                              { pending.request.bodyJson.toUtf8().size(), response.bodyText.toUtf8().size() },
                              pending.request.headers);
    Tell(pending.textDone, answer);
}

// On another thread, because a large file would block the frame.
void NativeBackend::ReadDownload(const Pending &pending, const Response &response)
{
    QThreadPool::globalInstance()->start([pending, response, run = VexaHttpClient::shutdowns] {
        QByteArray data;
        QString failure;
        try {
            data = ReadAndDeleteTempFile(response.tempFilePath);
        } catch (const std::exception &problem) {
            failure = QString::fromUtf8(problem.what());
        }
        MainThread::Post([=] {
            if (run != VexaHttpClient::shutdowns)
                return;
            if (!failure.isNull()) {
                qWarning("VexaHttpClient native temp file read failure, falling back: %s",
                         qPrintable(failure));
                return FallBack(pending);
            }
            const VexaHttpClient::DownloadResponse answer{ response.Outcome(), data };
            VexaHttpClient::LogResult(answer, pending.request.url, response.statusCode, HttpErrorType::None,
                                      { 0, data.size() });
            Tell(pending.downloadDone, answer);
        });
    });
}

void NativeBackend::Fail(const Pending &pending, const Response &response)
{
    const VexaHttpClient::Error error{ response.Outcome(), ParseErrorType(response.errorType),
                                       response.errorMessage, response.statusCode };
    const qint64 received = response.bodyText.toUtf8().size();
    VexaHttpClient::LogResult(error, pending.request.url, response.statusCode, error.errorType,
                              { pending.request.bodyJson.toUtf8().size(), received, received },
                              pending.isDownload ? VexaHttpClient::Headers() : pending.request.headers);
    if (error.errorType == HttpErrorType::PluginFailure)
        FallBack(pending);
    else
        Tell(pending.onError, error);
}

void NativeBackend::HandleNativeProgress(const QString &json)
{
    try {
        const auto report = FromJson<ProgressReport>(json);
        const auto found = Pending::requests.find(report.requestId);
        if (found == Pending::requests.end())
            return;
        ++found->second.signs;
        // A copy, because the callback may send requests or end the game.
        const auto progress = found->second.progress;
        Tell(progress, VexaHttpClient::Progress{ report.currentBytes, report.totalBytes });
    } catch (const std::exception &problem) {
        qWarning("VexaHttpClient native progress failure: %s", problem.what());
    }
}
