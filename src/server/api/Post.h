#pragma once

#include "server/http/VexaHttpClient.h"

#include <nlohmann/json_fwd.hpp>
#include <optional>

struct PostOptions {
    std::optional<std::chrono::milliseconds> timeout; // by default, the one in the settings
    VexaHttpClient::RetryMode retryMode = VexaHttpClient::RetryMode::UseApiSetting;
    QString key = {}; // see IdempotencyKey
};

// Sends a request for one of the API's operations. Calls exactly one of the two callbacks, on the main
// thread. Either may be empty.
class Post {
public:
    // The server's answer. After an error, `data` contains the reason and `response_type` the status: the
    // server's, "408" for a timeout, "0" without an answer, or "500" for an invalid one.
    struct Respond {
        QString data;
        QString redirect_uri;
        QString response_type;
        QString scope;
        QString token;
        QString jwt;
        bool isEmpty = false; // the answer was empty

        QString ToString() const;
    };

    using Callback = std::function<void(const Respond &)>;
    using Pairs = std::vector<std::pair<QString, QString>>;
    using RetryMode = VexaHttpClient::RetryMode;
    using Options = PostOptions;

    // `args` become the URL's query, `data` the body.
    static void Request(RequestType requestType, RequestMethods method, const Callback &onComplete,
                        const Callback &onError, const Pairs &args = {}, const Pairs &data = {},
                        const Options &options = {});
    // The same with any JSON as its body.
    static void RequestObject(RequestType requestType, RequestMethods method, const Callback &onComplete,
                              const Callback &onError, const nlohmann::ordered_json &body,
                              const Pairs &args = {}, const Options &options = {});
};
