#pragma once

#include "platform/services/Web.h"

#include <stdexcept>

namespace FileStorage {

// A request that got no answer, or an answer that says no.
class RequestFailure : public std::runtime_error {
public:
    explicit RequestFailure(const WebAnswer &answer);

    int status; // 0 without an answer
    QString body;
};

struct RestRequest {
    WebRequest web;
    int maxRetries = 0;
    std::function<void(const RequestFailure &failure, int number)> onRetry; // before each one
    std::function<void(double fraction)> onProgress;                        // may be missing
};

class RestClient {
public:
    // One of the two is called, once and on the main thread. Only what got no answer at all is sent again.
    static void Send(const RestRequest &request, const std::function<void(const WebAnswer &)> &onAnswer,
                     const std::function<void(const RequestFailure &)> &onFailure, int retry = 0);
};

}
