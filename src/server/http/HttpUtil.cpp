#include "HttpUtil.h"

#include "VexaHttpClient.h"

#include <QDebug>

#include <memory>

using namespace Qt::StringLiterals;

namespace {

const QString InternalError = u"Internal Error"_s;

QString ReasonOf(const VexaHttpClient::Error &error)
{
    switch (error.errorType) {
    case HttpErrorType::DnsFailure:
    case HttpErrorType::ConnectionFailure:
        return u"Network Error"_s;
    case HttpErrorType::Timeout:
        return u"Connection Timeout"_s;
    case HttpErrorType::HttpStatus:
        return QString::number(error.statusCode);
    default:
        return error.message.isEmpty() ? InternalError : error.message;
    }
}

// Returns false if the callback has thrown.
template <class Callback, class Result>
bool Tell(const char *name, const Callback &callback, const Result &result)
{
    try {
        if (callback)
            callback(result);
        return true;
    } catch (const std::exception &failure) {
        qWarning("HttpUtil.DownloadFile %s callback exception: %s", name, failure.what());
        return false;
    }
}

}

std::function<bool()> HttpUtil::DownloadFile(const QString &url, std::chrono::milliseconds connectTimeout,
                                             std::chrono::milliseconds stallTimeout,
                                             std::function<void(const ProgressData &)> onProgress,
                                             std::function<void(const QByteArray &)> onDone,
                                             std::function<void(const QString &)> onError)
{
    const auto isOver = std::make_shared<bool>(false);
    VexaHttpClient::DownloadBytes(
        url, {}, connectTimeout, stallTimeout, VexaHttpClient::RequestClass::FileDownload,
        [=](const VexaHttpClient::Progress &progress) {
            if (onProgress && progress.totalBytes > 0)
                onProgress({ float(progress.currentBytes) / float(progress.totalBytes), progress.currentBytes,
                             progress.totalBytes });
        },
        [=](const VexaHttpClient::DownloadResponse &response) {
            if (!Tell("done", onDone, response.data))
                Tell("error", onError, InternalError);
            *isOver = true;
        },
        [=](const VexaHttpClient::Error &error) {
            Tell("error", onError, ReasonOf(error));
            *isOver = true;
        });
    return [isOver] { return *isOver; };
}
