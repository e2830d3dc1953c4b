#pragma once

#include "server/http/VexaHttpClient.h"

#include <nlohmann/json_fwd.hpp>
#include <optional>

struct PostOptions {
    std::optional<std::chrono::milliseconds> timeout; // else the settings'
    VexaHttpClient::RetryMode retryMode = VexaHttpClient::RetryMode::UseApiSetting;
    QString key = {}; // under which the server does it once, see Claim
};

// Turns one operation of the API into one request, and its answer into one record for exactly one of two
// callbacks, on the main thread. Either callback may be left out.
class Post {
public:
    // The server's answer. After a failure `data` holds the reason and `response_type` the status: that of
    // the server, "408" for a time-out, "0" when no answer came, "500" for one that can't be read.
    struct Respond {
        QString data;
        QString redirect_uri;
        QString response_type;
        QString scope;
        QString token;
        QString jwt;
        bool isEmpty = false; // the server had nothing to say

        QString ToString() const;
    };

    using Callback = std::function<void(const Respond &)>;
    using Pairs = std::vector<std::pair<QString, QString>>;
    using RetryMode = VexaHttpClient::RetryMode;
    using Options = PostOptions;

    // `args` go into the address, `data` into the body.
    static void Request(RequestType requestType, RequestMethods method, const Callback &onComplete,
                        const Callback &onError, const Pairs &args = {}, const Pairs &data = {},
                        const Options &options = {});
    // With a body of any JSON values.
    static void RequestObject(RequestType requestType, RequestMethods method, const Callback &onComplete,
                              const Callback &onError, const nlohmann::ordered_json &body,
                              const Pairs &args = {}, const Options &options = {});
};
