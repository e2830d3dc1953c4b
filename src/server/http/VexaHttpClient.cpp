#include "VexaHttpClient.h"

#include "NativeBackend.h"
#include "RequestGate.h"
#include "platform/ValueOr.h"
#include "platform/services/Inflater.h"
#include "platform/services/Web.h"
#include "server/settings/VexaServicesSetting.h"

#include <QElapsedTimer>
#include <QStringDecoder>

#include <array>

using namespace Qt::StringLiterals;

namespace {

constexpr qint64 MaxTextSize = 4 << 20;
constexpr qint64 MaxDownloadSize = 512 << 20;
constexpr int ProgressPause = 100; // milliseconds

// By request class. Abandon() replaces them: late answers still refer to the old ones.
struct Gates {
    std::array<RequestGate, 3> of{ RequestGate(8), RequestGate(3), RequestGate(2) };
};
std::shared_ptr<Gates> gates;

// A request, from entering the queue to its end.
struct Running {
    VexaHttpClient::RequestClass requestClass;
    QUrl url;
    std::shared_ptr<Gates> gates;
    bool usedFallback = false;
    QElapsedTimer since;

    void Leave() const { gates->of[size_t(requestClass)].Leave(); }
    bool IsAbandoned() const { return gates != ::gates; }
    VexaHttpClient::Outcome Outcome() const
    {
        return { .elapsedMs = since.elapsed(), .usedFallback = usedFallback };
    }
};

// Runs the job as soon as the limit of parallel requests allows it.
void Begin(VexaHttpClient::RequestClass requestClass, const QString &url, bool usedFallback,
           std::function<void(const Running &)> job)
{
    if (!gates)
        gates = std::make_shared<Gates>();
    Running running{ requestClass, QUrl(url), gates, usedFallback, {} };
    running.since.start();
    gates->of[size_t(requestClass)].Enter([running, job = std::move(job)] { job(running); });
}

QList<WebHeader> Sendable(const VexaHttpClient::Headers &headers)
{
    QList<WebHeader> sent;
    for (const auto &[name, value] : headers) {
        const bool isOurs = name.compare(u"Content-Type", Qt::CaseInsensitive) == 0 ||
                            name.compare(u"Accept-Encoding", Qt::CaseInsensitive) == 0;
        if (!name.isEmpty() && !value.isEmpty() && !isOurs)
            sent.append({ name.toUtf8(), value.toUtf8() });
    }
    return sent;
}

HttpErrorType TypeOf(WebFailure failure)
{
    switch (failure) {
    case WebFailure::Dns:
        return HttpErrorType::DnsFailure;
    case WebFailure::Timeout:
        return HttpErrorType::Timeout;
    case WebFailure::Connection:
        return HttpErrorType::ConnectionFailure;
    case WebFailure::Tls:
        return HttpErrorType::TlsFailure;
    default:
        return HttpErrorType::Unknown;
    }
}

// Removes the encodings in reverse order.
QByteArray Unpacked(QByteArray body, const QByteArray &encodings)
{
    if (body.isEmpty())
        return body;
    const QByteArrayList names = encodings.split(',');
    for (auto name = names.crbegin(); name != names.crend(); ++name) {
        if (!Inflater::Knows(name->trimmed()))
            continue;
        Inflater inflater(name->trimmed());
        body = inflater.Open(body, MaxTextSize);
        if (!inflater.IsWhole())
            throw std::runtime_error("the compressed response is incomplete");
    }
    return body;
}

QString Decoded(const QByteArray &body, const QByteArray &contentType)
{
    const qsizetype at = contentType.toLower().indexOf("charset=");
    if (at >= 0) {
        const QByteArray charset = contentType.sliced(at + 8).split(';').first().trimmed().replace('"', "");
        if (QStringDecoder decoder(charset.constData()); decoder.isValid())
            return decoder.decode(body);
        qWarning("VexaHttpClient response charset decode failure: %s is unknown", charset.constData());
    }
    return QString::fromUtf8(body);
}

QString RetryMarks(const VexaHttpClient::Headers &headers)
{
    QString marks;
    const auto add = [&](const QString &header, const QString &label, qsizetype most) {
        if (const auto found = headers.find(header); found != headers.end() && !found->second.isEmpty())
            marks += u' ' + label + u'=' + found->second.left(most);
    };
    add(u"X-Client-Retry-Attempt"_s, u"clientRetry"_s, -1);
    add(u"X-Client-Request-Id"_s, u"clientRequestId"_s, 8);
    add(u"Idempotency-Key"_s, u"idempotencyKey"_s, 8);
    return marks;
}

VexaHttpClient::Error ErrorOf(const Running &running, HttpErrorType type, const QString &message,
                              int status = 0)
{
    VexaHttpClient::Error error;
    static_cast<VexaHttpClient::Outcome &>(error) = running.Outcome();
    error.errorType = type;
    error.message = message;
    error.statusCode = status;
    return error;
}

template <class Callback, class Result>
void Tell(const Callback &callback, const Result &result)
{
    if (callback)
        callback(result);
}

}

void VexaHttpClient::LogResult(const Outcome &outcome, const QUrl &url, int status, ErrorType error,
                               const Sizes &sizes, const Headers &headers)
{
    const QString host = url.host().isEmpty() ? u"<invalid>"_s : url.host();
    const QString decoded = sizes.decoded < 0 ? QString() : u" decodedResponseBytes=%1"_s.arg(sizes.decoded);
    qInfo().noquote() << u"VexaHttpClient [%1] host=%2 url=%3 status=%4 error=%5 requestBytes=%6 "
                         "responseBytes=%7%8 elapsedMs=%9"_s.arg(
                             outcome.backend, host, url.toString(), QString::number(status), NameOf(error),
                             QString::number(sizes.request), QString::number(sizes.response), decoded,
                             QString::number(outcome.elapsedMs)) +
                             (outcome.usedFallback ? u" fallback=True"_s : u" fallback=False"_s) +
                             RetryMarks(headers);
}

bool VexaHttpClient::IsNativeBackendEnabled()
{
    return VexaServices::Setting().useNativeHttpBackendAndroid;
}

void VexaHttpClient::RequestText(const TextRequest &request, Callback<TextResponse> onDone,
                                 Callback<Error> onError)
{
    if (IsNativeBackendEnabled())
        NativeBackend::RequestText(request, std::move(onDone), std::move(onError));
    else
        RequestTextCurrent(request, std::move(onDone), std::move(onError), false);
}

void VexaHttpClient::RequestTextCurrent(const TextRequest &request, Callback<TextResponse> onDone,
                                        Callback<Error> onError, bool usedFallback)
{
    Begin(RequestClass::ApiText, request.url, usedFallback, [=](const Running &running) {
        const bool hasBody = request.method == RequestMethods::Put || request.method == RequestMethods::Post;
        WebRequest sent{ .method = NameOf(request.method).toUpper().toLatin1(),
                         .url = running.url,
                         .headers = Sendable(request.headers),
                         .totalTimeout = int(request.timeout.count()),
                         .largest = MaxTextSize };
        sent.headers.append(WebHeader{ "Accept-Encoding", "gzip, deflate" });
        const QByteArray body = request.bodyJson.toUtf8();
        if (hasBody) {
            sent.body = body;
            sent.headers.append(WebHeader{ "Content-Type", "application/json; charset=utf-8" });
        }
        Web::Send(sent, [=, requestBytes = body.size()](const WebResponse &answer) {
            running.Leave();
            if (running.IsAbandoned())
                return;
            HttpErrorType failure =
                answer.failure == WebFailure::None ? HttpErrorType::None : TypeOf(answer.failure);
            QString reason = answer.reason;
            QByteArray body;
            TextResponse response;
            try {
                body = Unpacked(answer.body, answer.Header("Content-Encoding"));
                response.bodyText = Decoded(body, answer.Header("Content-Type"));
            } catch (const std::exception &problem) {
                failure = HttpErrorType::Unknown;
                reason = QString::fromUtf8(problem.what());
            }
            if (failure != HttpErrorType::None) {
                LogResult(running.Outcome(), running.url, 0, failure, { requestBytes }, request.headers);
                return Tell(onError, ErrorOf(running, failure, reason));
            }
            LogResult(running.Outcome(), running.url, answer.status, failure,
                      { requestBytes, answer.body.size(), body.size() }, request.headers);
            response.statusCode = answer.status;
            static_cast<Outcome &>(response) = running.Outcome();
            Tell(onDone, response);
        });
    });
}

void VexaHttpClient::DownloadBytes(const QString &url, const Headers &headers, Milliseconds connectTimeout,
                                   Milliseconds stallTimeout, RequestClass requestClass,
                                   Callback<Progress> onProgress, Callback<DownloadResponse> onDone,
                                   Callback<Error> onError)
{
    if (IsNativeBackendEnabled())
        NativeBackend::DownloadBytes(url, headers, connectTimeout, stallTimeout, requestClass,
                                     std::move(onProgress), std::move(onDone), std::move(onError));
    else
        DownloadBytesCurrent(url, headers, connectTimeout, stallTimeout, requestClass, std::move(onProgress),
                             std::move(onDone), std::move(onError), false);
}

void VexaHttpClient::DownloadBytesCurrent(const QString &url, const Headers &headers,
                                          Milliseconds connectTimeout, Milliseconds stallTimeout,
                                          RequestClass requestClass, Callback<Progress> onProgress,
                                          Callback<DownloadResponse> onDone, Callback<Error> onError,
                                          bool usedFallback)
{
    Begin(requestClass, url, usedFallback, [=](const Running &running) {
        const WebRequest sent{ .url = running.url,
                               .headers = Sendable(headers),
                               .responseTimeout = int(connectTimeout.count()),
                               .stallTimeout = int(stallTimeout.count()),
                               .decompress = true,
                               .largest = MaxDownloadSize };
        const auto done = [=](const WebResponse &answer) {
            running.Leave();
            if (running.IsAbandoned())
                return;
            if (answer.failure != WebFailure::None) {
                const HttpErrorType failure = TypeOf(answer.failure);
                LogResult(running.Outcome(), running.url, 0, failure, {});
                return Tell(onError, ErrorOf(running, failure, answer.reason));
            }
            if (answer.status < 200 || answer.status > 299) {
                LogResult(running.Outcome(), running.url, answer.status, HttpErrorType::HttpStatus, {});
                return Tell(onError, ErrorOf(running, HttpErrorType::HttpStatus, StatusName(answer.status),
                                             answer.status));
            }
            const QByteArray length = answer.Header("Content-Length");
            LogResult(running.Outcome(), running.url, answer.status, HttpErrorType::None,
                      { 0, length.isEmpty() ? answer.body.size() : length.toLongLong(), answer.body.size() });
            DownloadResponse response;
            static_cast<Outcome &>(response) = running.Outcome();
            response.data = answer.body;
            Tell(onDone, response);
        };
        const auto last = std::make_shared<qint64>(running.since.elapsed());
        const auto progress = [=](qint64 received, qint64 whole) {
            if (running.IsAbandoned() || running.since.elapsed() - *last < ProgressPause)
                return;
            *last = running.since.elapsed();
            Tell(onProgress, Progress{ received, whole });
        };
        Web::Send(sent, done, progress);
    });
}

bool VexaHttpClient::IsIdle()
{
    return gates.use_count() <= 1; // each request holds a reference
}

void VexaHttpClient::Shutdown()
{
    Web::Close();
    Abandon();
}

void VexaHttpClient::Abandon()
{
    ++shutdowns;
    NativeBackend::DropPending();
    if (const auto ended = std::exchange(gates, nullptr)) {
        for (RequestGate &gate : ended->of) // waiting jobs refer to it, too
            gate.DropWaiting();
    }
}

QString VexaHttpClient::StatusName(int status)
{
    static const std::map<int, QString> Names = {
        { 200, u"OK"_s },
        { 201, u"Created"_s },
        { 202, u"Accepted"_s },
        { 204, u"NoContent"_s },
        { 206, u"PartialContent"_s },
        { 301, u"MovedPermanently"_s },
        { 302, u"Found"_s },
        { 304, u"NotModified"_s },
        { 400, u"BadRequest"_s },
        { 401, u"Unauthorized"_s },
        { 403, u"Forbidden"_s },
        { 404, u"NotFound"_s },
        { 405, u"MethodNotAllowed"_s },
        { 408, u"RequestTimeout"_s },
        { 409, u"Conflict"_s },
        { 410, u"Gone"_s },
        { 413, u"RequestEntityTooLarge"_s },
        { 429, u"TooManyRequests"_s },
        { 500, u"InternalServerError"_s },
        { 501, u"NotImplemented"_s },
        { 502, u"BadGateway"_s },
        { 503, u"ServiceUnavailable"_s },
        { 504, u"GatewayTimeout"_s },
    };
    return ValueOr(Names, status, QString::number(status));
}
