#include "WebExchange.h"

#include "Files.h"
#include "platform/MainThread.h"

#include <QDir>
#include <QFileInfo>
#include <QNetworkAccessManager>
#include <QNetworkRequest>

using namespace Qt::StringLiterals;

namespace {

constexpr int MostRedirects = 8;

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
    case QNetworkReply::TemporaryNetworkFailureError:
    case QNetworkReply::NetworkSessionFailedError:
    case QNetworkReply::UnknownNetworkError:
        return WebFailure::Connection;
    default:
        return WebFailure::Other;
    }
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

void WebExchange::Begin(QNetworkAccessManager &network)
{
    if (over)
        return;
    manager = &network;
    for (QTimer *timer : { &whole, &pause }) {
        timer->setSingleShot(true);
        connect(timer, &QTimer::timeout, this, [this] { Finish(WebFailure::Timeout, u"timed out"_s); });
    }
    if (request.wholeLimit > 0)
        whole.start(request.wholeLimit);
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
    if (!request.decompress)
        question.setRawHeader("Accept-Encoding",
                              "identity"); // a header of its own keeps Qt from opening the body
    for (const WebHeader &header : request.headers)
        question.setRawHeader(header.name, header.value);

    reply = manager->sendCustomRequest(question, request.method, request.body);
    connect(reply, &QNetworkReply::metaDataChanged, this, &WebExchange::HeadersCame);
    connect(reply, &QNetworkReply::readyRead, this, &WebExchange::BodyCame);
    connect(reply, &QNetworkReply::finished, this, &WebExchange::Ended);
    if (request.headersLimit > 0)
        pause.start(request.headersLimit);
}

void WebExchange::HeadersCame()
{
    pause.stop();
    if (request.stallLimit > 0)
        pause.start(request.stallLimit);
}

void WebExchange::BodyCame()
{
    if (request.stallLimit > 0)
        pause.start(request.stallLimit);
    const QByteArray piece = reply->readAll();
    received += piece.size();
    if (received > request.largest)
        return Finish(WebFailure::Other, u"the answer is too large"_s);
    const int status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    if (!target || status < 200 || status > 299)
        answer.body += piece;
    else if (target->write(piece) != piece.size())
        return Finish(WebFailure::Other, u"the file can't be written"_s);
    if (onProgress) {
        const QVariant length = reply->header(QNetworkRequest::ContentLengthHeader);
        MainThread::Post([tell = onProgress, done = received,
                          all = length.isValid() ? length.toLongLong() : -1] { tell(done, all); });
    }
}

bool WebExchange::FollowRedirect()
{
    const QUrl target = reply->attribute(QNetworkRequest::RedirectionTargetAttribute).toUrl();
    if (target.isEmpty() || answer.status < 300 || answer.status > 399)
        return false;
    const QUrl next = request.url.resolved(target);
    const bool known = next.scheme() == u"https"_s || next.scheme() == request.url.scheme();
    if (!known || ++redirects > MostRedirects) {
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
    received = 0;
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

    const QVariant announced = reply->header(QNetworkRequest::ContentLengthHeader);
    const bool packed = request.decompress && !answer.Header("Content-Encoding").isEmpty();
    const bool cut =
        reply->error() == QNetworkReply::RemoteHostClosedError ||
        (announced.isValid() && !packed && request.method != "HEAD" && received < announced.toLongLong());
    if (cut)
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
    MainThread::Post([done = std::move(onDone), answer = std::move(answer)] { done(answer); });
    emit Over();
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
