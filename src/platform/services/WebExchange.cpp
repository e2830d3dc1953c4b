#include "WebExchange.h"

#include "platform/MainThread.h"

#include <QDir>
#include <QFileInfo>
#include <QNetworkRequest>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr int MaxRedirects = 8;

WebFailure Kind(QNetworkReply::NetworkError error)
{
    switch (error) {
    case QNetworkReply::HostNotFoundError:
        return WebFailure::Dns;
    case QNetworkReply::TimeoutError:
        return WebFailure::Timeout;
    case QNetworkReply::SslHandshakeFailedError:
        return WebFailure::Tls;
    case QNetworkReply::ConnectionRefusedError:
    case QNetworkReply::RemoteHostClosedError:
    case QNetworkReply::ContentReSendError: // the server has closed the connection without an answer
    case QNetworkReply::TemporaryNetworkFailureError:
    case QNetworkReply::NetworkSessionFailedError:
    case QNetworkReply::UnknownNetworkError:
        return WebFailure::Connection;
    default:
        return WebFailure::Other;
    }
}

// If the server closes the connection before it answers, Qt repeats the request by itself, which could buy
// something twice. A body that can't be reset prevents that.
class OneWayBody : public QIODevice {
public:
    explicit OneWayBody(const QByteArray &bytes) : bytes(bytes) { open(ReadOnly | Unbuffered); }
    qint64 size() const override { return bytes.size(); }
    bool reset() override { return false; }

protected:
    qint64 readData(char *data, qint64 most) override
    {
        const qint64 count = qMin(most, bytes.size() - pos());
        std::copy_n(bytes.constData() + pos(), count, data);
        return count;
    }
    qint64 writeData(const char *, qint64) override { return -1; }

private:
    QByteArray bytes;
};

bool HasBody(const QByteArray &method, int status)
{
    return method != "HEAD" && status != 204 && status != 304;
}

bool IsSecret(const QByteArray &header)
{
    const QByteArray name = header.toLower();
    return name == "x-access-token" || name == "authorization" || name == "cookie";
}

}

WebExchange::WebExchange(const WebRequest &request, const QString &file, Web::Done onDone,
                         Web::Progress onProgress)
    : request(request), file(file), onDone(std::move(onDone)), onProgress(std::move(onProgress))
{
}

WebExchange::~WebExchange()
{
    DropReply();
}

bool WebExchange::MayBeRepeated() const
{
    return request.method == "GET" || request.method == "HEAD" ||
           std::ranges::any_of(request.headers, [](const WebHeader &header) {
               return header.name.compare("Idempotency-Key", Qt::CaseInsensitive) == 0;
           });
}

void WebExchange::Begin(std::unique_ptr<QNetworkAccessManager> connected)
{
    manager = std::move(connected);
    if (over)
        return;
    if (!request.url.scheme().startsWith(u"http") || request.url.host().isEmpty()) // Qt opens files, too
        return Finish(WebFailure::Other, u"not a web address"_s);
    for (QTimer *timer : { &whole, &pause }) {
        timer->setSingleShot(true);
        connect(timer, &QTimer::timeout, this, [this] { Finish(WebFailure::Timeout, u"timed out"_s); });
    }
    if (request.totalTimeout > 0)
        whole.start(request.totalTimeout);
    if (!file.isEmpty()) {
        QDir().mkpath(QFileInfo(file).path());
        target.emplace(file);
        if (!target->open(QIODevice::WriteOnly))
            return Finish(WebFailure::Other, u"the file can't be written"_s);
    }
    Ask();
}

void WebExchange::Ask()
{
    QNetworkRequest question(request.url);
    question.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    question.setAttribute(QNetworkRequest::CookieLoadControlAttribute, QNetworkRequest::Manual);
    question.setAttribute(QNetworkRequest::CookieSaveControlAttribute, QNetworkRequest::Manual);
    // Setting this header ourselves disables Qt's decompression, which doesn't report damaged data.
    question.setRawHeader("Accept-Encoding", request.decompress ? "gzip, deflate" : "identity");
    for (const WebHeader &header : request.headers)
        question.setRawHeader(header.name, header.value);

    const bool sendsBody = request.method == "POST" || request.method == "PUT";
    auto *body = sendsBody ? new OneWayBody(request.body) : nullptr;
    reply = manager->sendCustomRequest(question, request.method, body);
    if (body)
        body->setParent(reply);
    connect(reply, &QNetworkReply::metaDataChanged, this, &WebExchange::HeadersCame);
    connect(reply, &QNetworkReply::readyRead, this, &WebExchange::BodyCame);
    connect(reply, &QNetworkReply::finished, this, &WebExchange::Ended);
    if (request.responseTimeout > 0)
        pause.start(request.responseTimeout);
}

void WebExchange::HeadersCame()
{
    pause.stop();
    if (request.stallTimeout > 0)
        pause.start(request.stallTimeout);
    const QByteArray encoding = reply->rawHeader("Content-Encoding");
    if (request.decompress && Inflater::Knows(encoding))
        packed.emplace(encoding);
}

void WebExchange::BodyCame()
{
    if (request.stallTimeout > 0)
        pause.start(request.stallTimeout);
    const QByteArray piece = reply->readAll();
    received += piece.size();
    if (received > request.largest)
        return Finish(WebFailure::Other, u"the response is too large"_s);
    try {
        Take(packed ? packed->Open(piece, request.largest - opened) : piece);
    } catch (const std::exception &problem) {
        return Finish(WebFailure::Other, QString::fromUtf8(problem.what()));
    }
    if (onProgress) {
        const QVariant length = reply->header(QNetworkRequest::ContentLengthHeader);
        MainThread::Post([tell = onProgress, done = received,
                          all = length.isValid() ? length.toLongLong() : -1] { tell(done, all); });
    }
}

void WebExchange::Take(const QByteArray &piece)
{
    opened += piece.size();
    const int status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    if (!target || status < 200 || status > 299)
        answer.body += piece;
    else if (target->write(piece) != piece.size())
        throw std::runtime_error("the file can't be written");
}

bool WebExchange::FollowRedirect()
{
    const QUrl target = reply->attribute(QNetworkRequest::RedirectionTargetAttribute).toUrl();
    if (target.isEmpty() || answer.status < 300 || answer.status > 399)
        return false;
    const QUrl next = request.url.resolved(target);
    const bool known = next.scheme() == u"https"_s || next.scheme() == request.url.scheme();
    if (!known || ++redirects > MaxRedirects) {
        Finish(WebFailure::Other, u"the redirect isn't followed"_s);
        return true;
    }
    if (next.host() != request.url.host() || next.port() != request.url.port())
        request.headers.removeIf([](const WebHeader &header) { return IsSecret(header.name); });
    if (answer.status <= 303 && request.method != "GET" && request.method != "HEAD") {
        request.method = "GET";
        request.body.clear();
    }
    request.url = next;
    DropReply();
    answer = {};
    packed.reset();
    received = opened = 0;
    Ask();
    return true;
}

void WebExchange::Ended()
{
    BodyCame();
    if (over)
        return;
    answer.status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    for (const auto &[name, value] : reply->rawHeaderPairs())
        answer.headers.append({ name, value });
    if (!answer.status)
        return Finish(Kind(reply->error()), reply->errorString());
    if (FollowRedirect())
        return;

    if (answer.status < 300 && reply->error() != QNetworkReply::NoError)
        return Finish(Kind(reply->error()), reply->errorString());
    const QVariant announced = reply->header(QNetworkRequest::ContentLengthHeader);
    const bool cut =
        reply->error() == QNetworkReply::RemoteHostClosedError ||
        (announced.isValid() && HasBody(request.method, answer.status) && received < announced.toLongLong());
    if (cut || (packed && received && !packed->IsWhole()))
        return Finish(WebFailure::Connection, u"the answer was cut short"_s);
    if (target && answer.status <= 299 && !target->commit())
        return Finish(WebFailure::Other, u"the file can't be written"_s);
    Finish(WebFailure::None, {});
}

void WebExchange::Finish(WebFailure failure, const QString &reason)
{
    if (std::exchange(over, true))
        return;
    whole.stop();
    pause.stop();
    DropReply();
    target.reset();
    answer.failure = failure;
    answer.reason = reason;
    emit Over(); // emitted first, so that the next request can reuse the connection
    // Both callbacks are moved to the main thread, where their captures must be destroyed.
    MainThread::Post([done = std::move(onDone), progress = std::move(onProgress),
                      answer = std::move(answer)] { done(answer); });
}

void WebExchange::DropReply()
{
    if (QNetworkReply *dropped = std::exchange(reply, nullptr)) {
        dropped->disconnect(this);
        dropped->abort();
        dropped->deleteLater();
    }
}

#include "moc_WebExchange.cpp"
