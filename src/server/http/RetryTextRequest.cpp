#include "VexaHttpClient.h"
#include "platform/MainThread.h"

#include <QCoreApplication>
#include <QRandomGenerator>
#include <QTimer>
#include <QUrl>
#include <QUuid>

#include <algorithm>
#include <memory>

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;

namespace {

constexpr int RetryableStatusCodes[] = { 408, 429, 502, 503, 504 };
constexpr VexaHttpClient::Milliseconds AttemptTimeouts[] = { 5s, 8s, 12s };

QString NewId()
{
    return QUuid::createUuid().toString(QUuid::Id128);
}

bool IsRetryable(int status)
{
    return std::ranges::count(RetryableStatusCodes, status) > 0;
}

bool IsRetryable(const VexaHttpClient::TextResponse &response)
{
    const bool isProcessing = response.statusCode == 202 &&
                              response.bodyText.contains(u"already_processing"_s, Qt::CaseInsensitive);
    return isProcessing || IsRetryable(response.statusCode);
}

bool IsRetryable(const VexaHttpClient::Error &error)
{
    if (error.statusCode > 0) // the phone's plug-in may report a status as an error
        return IsRetryable(error.statusCode);
    return error.errorType != HttpErrorType::None && error.errorType != HttpErrorType::HttpStatus &&
           error.errorType != HttpErrorType::Canceled;
}

// A request with its retries, and a single result.
class RetryTextRequest : public std::enable_shared_from_this<RetryTextRequest> {
public:
    VexaHttpClient::TextRequest request;
    VexaHttpClient::RetryPolicy policy;
    VexaHttpClient::OnRetry onRetry;
    VexaHttpClient::Callback<VexaHttpClient::TextResponse> onDone;
    VexaHttpClient::Callback<VexaHttpClient::Error> onError;

    void StartAttempt()
    {
        ++attempt;
        VexaHttpClient::TextRequest sent = request;
        if (policy.mayRetry) {
            if (policy.enableIdempotency) // lets the server handle repeated attempts only once
                sent.headers.try_emplace(u"Idempotency-Key"_s, idempotencyKey);
            sent.headers[u"X-Client-Request-Id"_s] = NewId();
            sent.headers[u"X-Client-Retry-Attempt"_s] = QString::number(attempt);
        }
        if (attempt <= int(std::size(AttemptTimeouts)))
            sent.timeout = AttemptTimeouts[attempt - 1];
        VexaHttpClient::RequestText(
            sent, [self = shared_from_this()](const auto &response) { self->Handle(response); },
            [self = shared_from_this()](const auto &error) { self->Handle(error); });
    }

private:
    void Handle(const VexaHttpClient::TextResponse &response)
    {
        if (IsRetryable(response) && attempt < AttemptLimit())
            return ScheduleNext(u"HTTP %1"_s.arg(response.statusCode));
        if (attempt > 1 && response.statusCode >= 200 && response.statusCode <= 299)
            LogSuccess(response);
        if (onDone)
            onDone(response);
    }

    void Handle(const VexaHttpClient::Error &error)
    {
        if (IsRetryable(error) && attempt < AttemptLimit())
            return ScheduleNext(NameOf(error.errorType) + u' ' + error.message);
        if (onError)
            onError(error);
    }

    int AttemptLimit() const { return policy.mayRetry ? std::max(policy.maxAttempts, 1) : 1; }

    void ScheduleNext(const QString &reason)
    {
        if (onRetry)
            onRetry(attempt + 1, reason);
        const bool isFirst = attempt == 1;
        const auto [least, most] =
            std::minmax({ std::max(0, isFirst ? policy.firstJitterMinMs : policy.nextJitterMinMs),
                          std::max(0, isFirst ? policy.firstJitterMaxMs : policy.nextJitterMaxMs) });
        // Not GameTime and Random: the network runs in real time, and a retry mustn't change the next deal.
        const int pause = int(QRandomGenerator::global()->bounded(qint64(least), qint64(most) + 1));
        QTimer::singleShot(pause, qApp, [self = shared_from_this()] {
            MainThread::Post([self] {
                if (self->run == VexaHttpClient::shutdowns)
                    self->StartAttempt();
            });
        });
    }

    void LogSuccess(const VexaHttpClient::TextResponse &response) const
    {
        const QString host = QUrl(request.url).host();
        qInfo().noquote()
            << u"VexaHttpClient retry success host=%1 method=%2 status=%3 attempt=%4/%5 backend=%6 "
               "elapsedMs=%7"_s.arg(host.isEmpty() ? u"<invalid>"_s : host, NameOf(request.method))
                   .arg(response.statusCode)
                   .arg(attempt)
                   .arg(AttemptLimit())
                   .arg(response.backend)
                   .arg(response.elapsedMs);
    }

    int run = VexaHttpClient::shutdowns;
    int attempt = 0;
    QString idempotencyKey = NewId();
};

}

void VexaHttpClient::RequestTextWithRetry(const TextRequest &request, const RetryPolicy &policy,
                                          OnRetry onRetry, Callback<TextResponse> onDone,
                                          Callback<Error> onError)
{
    const auto retried = std::make_shared<RetryTextRequest>();
    retried->request = request;
    retried->policy = policy;
    retried->onRetry = std::move(onRetry);
    retried->onDone = std::move(onDone);
    retried->onError = std::move(onError);
    retried->StartAttempt();
}
