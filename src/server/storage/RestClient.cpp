#include "RestClient.h"

namespace FileStorage {

RequestFailure::RequestFailure(const WebResponse &answer)
    : std::runtime_error(answer.failure == WebFailure::None ? "HTTP status " + std::to_string(answer.status)
                                                            : answer.reason.toStdString()),
      status(answer.status),
      body(QString::fromUtf8(answer.body))
{
}

void RestClient::Send(const RestRequest &request, const std::function<void(const WebResponse &)> &onAnswer,
                      const std::function<void(const RequestFailure &)> &onFailure, int retry)
{
    const auto onDone = [=](const WebResponse &answer) {
        const bool answered = answer.failure == WebFailure::None;
        if (answered && answer.status < 400)
            return onAnswer(answer);
        const RequestFailure failure(answer);
        if (answered || retry >= request.maxRetries)
            return onFailure(failure);
        request.onRetry(failure, retry + 1);
        Send(request, onAnswer, onFailure, retry + 1);
    };
    const auto onProgress = [tell = request.onProgress](qint64 received, qint64 whole) {
        if (tell && whole > 0)
            tell(double(received) / double(whole));
    };
    Web::Send(request.web, onDone, onProgress);
}

}
