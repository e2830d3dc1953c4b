#pragma once

#include "platform/services/Web.h"

#include <stdexcept>

namespace FileStorage {

// A request without an answer, or with an error status.
class RequestFailure : public std::runtime_error {
public:
    explicit RequestFailure(const WebResponse &answer);

    int status; // 0 if no answer came
    QString body;
};

struct RestRequest {
    WebRequest web;
    int maxRetries = 0;
    std::function<void(const RequestFailure &failure, int number)> onRetry; // called before each retry
    std::function<void(double fraction)> onProgress;                        // optional
};

class RestClient {
public:
    // Calls one of the two, once, on the main thread. Retries only if no answer came.
    static void Send(const RestRequest &request, const std::function<void(const WebResponse &)> &onAnswer,
                     const std::function<void(const RequestFailure &)> &onFailure, int retry = 0);
};

}
