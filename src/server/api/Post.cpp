#include "Post.h"

#include "AccountMoved.h"
#include "platform/records/AnyJson.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Preferences.h"
#include "server/settings/VexaServicesSetting.h"

#include <QDebug>
#include <QUrl>

#include <memory>

using namespace Qt::StringLiterals;
using Json = nlohmann::ordered_json;

namespace {

const QString LogTag = u"VexaServices : Post = "_s;

// A running request with its two callbacks, of which exactly one is called.
class Asked {
public:
    Asked(RequestType requestType, const Post::Callback &onComplete, const Post::Callback &onError)
        : requestType(requestType),
          onComplete(onComplete),
          onError(onError),
          canLogError(VexaServices::Setting().IsLog(LogLevel::errors)),
          canLogResult(VexaServices::Setting().IsLog(LogLevel::results))
    {
    }

    void HandleTextResponse(const VexaHttpClient::TextResponse &response);
    void HandleTextError(const VexaHttpClient::Error &error);

    QString token; // sent with the request

    void Retry(int attempt, const QString &reason) const
    {
        if (canLogError)
            qWarning().noquote() << LogTag + NameOf(requestType) + u" retry attempt %1: "_s.arg(attempt) +
                                        reason;
    }

    void Fail(const QString &data, const QString &status)
    {
        End(onError, { data, u""_s, status, u""_s, u""_s, u""_s });
    }

private:
    void End(const Post::Callback &callback, const Post::Respond &respond)
    {
        if (!std::exchange(ended, true) && callback)
            callback(respond);
    }

    RequestType requestType;
    Post::Callback onComplete, onError;
    bool canLogError, canLogResult;
    bool ended = false;
};

QString Field(const nlohmann::json &reply, const char *name)
{
    const auto found = reply.find(name);
    if (found != reply.end() && found->is_structured())
        throw std::runtime_error(std::string(name) + " isn't a text");
    return TextOf(reply, name);
}

Post::Respond Parse(const QString &body)
{
    if (body.isEmpty())
        return { .isEmpty = true };
    // Not the parser's own error message: it quotes the text, which may contain a token.
    const auto reply = AnyJson(body);
    if (!reply.is_object())
        throw std::runtime_error("the reply isn't an object");
    return { Field(reply, "data"),  Field(reply, "redirect_uri"), Field(reply, "response_type"),
             Field(reply, "scope"), Field(reply, "token"),        Field(reply, "jwt") };
}

void Asked::HandleTextResponse(const VexaHttpClient::TextResponse &response)
{
    const int status = response.statusCode;
    const QString name = VexaHttpClient::StatusName(status);
    Post::Respond respond;
    try {
        respond = Parse(response.bodyText);
    } catch (const std::exception &problem) {
        qWarning().noquote() << LogTag + u"Deserialize Error: "_s + QString::fromUtf8(problem.what());
        return Fail(u"Deserialize Error"_s, u"500"_s);
    }

    if (status == 202 && response.bodyText.contains(u"already_processing"_s, Qt::CaseInsensitive)) {
        if (canLogError)
            qWarning().noquote() << LogTag + name;
        return Fail(respond.data.isNull() ? u"already_processing"_s : respond.data, u"202"_s);
    }
    if (status >= 200 && status <= 299) {
        if (canLogResult)
            qInfo().noquote() << LogTag + NameOf(requestType) + u" => "_s + name;
        return End(onComplete, respond);
    }
    // Makes the next login start a new session, unless one has started already.
    if (respond.data == u"token_expired"_s && Preferences::Text(u"jwt_token"_s) == token)
        Preferences::SetText(u"jwt_token"_s, u""_s);
    if (respond.data == u"account_moved"_s && AccountMoved::heard)
        AccountMoved::heard();
    if (canLogError) {
        const bool isExpected = status == 400 || status == 404 || status == 409;
        (isExpected ? qWarning() : qCritical()).noquote() << LogTag + name;
    }
    Fail(respond.data.isNull() ? response.bodyText : respond.data, QString::number(status));
}

void Asked::HandleTextError(const VexaHttpClient::Error &error)
{
    const bool isTimeout = error.errorType == HttpErrorType::Timeout;
    if (canLogError)
        qWarning().noquote() << u"RequestAsync %1 Error: %2 %3"_s.arg(error.backend, NameOf(error.errorType),
                                                                      error.message);
    const QString status = error.statusCode > 0 ? QString::number(error.statusCode)
                           : isTimeout          ? u"408"_s
                                                : u"0"_s;
    Fail(isTimeout ? u"Time out"_s : error.message, status);
}

QString AddressOf(RequestType requestType, const Post::Pairs &args)
{
    QString address = VexaServices::Setting().GetApiLinkThreadSafe(requestType);
    QChar before = u'?';
    for (const auto &[name, value] : args) {
        address += before + QString::fromLatin1(QUrl::toPercentEncoding(name)) + u'=' +
                   QString::fromLatin1(QUrl::toPercentEncoding(value));
        before = u'&';
    }
    return address;
}

void Send(const std::shared_ptr<Asked> &asked, const VexaHttpClient::TextRequest &request,
          Post::RetryMode retryMode, bool hasData)
{
    const VexaServicesSetting &setting = VexaServices::Setting();
    const auto onDone = [=](const auto &response) { asked->HandleTextResponse(response); };
    const auto onError = [=](const auto &error) { asked->HandleTextError(error); };
    if (!setting.useHttpRetry)
        return VexaHttpClient::RequestText(request, onDone, onError);

    const bool changesSomething =
        request.method == RequestMethods::Put || request.method == RequestMethods::Post;
    const bool byMethod = request.method == RequestMethods::Get || (changesSomething && hasData);
    const VexaHttpClient::RetryPolicy policy{
        .mayRetry =
            retryMode == Post::RetryMode::UseApiSetting ? byMethod : retryMode == Post::RetryMode::Enabled,
        .enableIdempotency = changesSomething && hasData,
        .maxAttempts = setting.httpRetryMaxAttempts,
        .firstJitterMinMs = setting.httpRetryFirstJitterMinMs,
        .firstJitterMaxMs = setting.httpRetryFirstJitterMaxMs,
        .nextJitterMinMs = setting.httpRetryNextJitterMinMs,
        .nextJitterMaxMs = setting.httpRetryNextJitterMaxMs,
    };
    VexaHttpClient::RequestTextWithRetry(
        request, policy, [=](int attempt, const QString &reason) { asked->Retry(attempt, reason); }, onDone,
        onError);
}

}

QString Post::Respond::ToString() const
{
    return QStringList{ data, redirect_uri, response_type, scope, token, u"JWT:"_s + jwt }.join(u',');
}

void Post::Request(RequestType requestType, RequestMethods method, const Callback &onComplete,
                   const Callback &onError, const Pairs &args, const Pairs &data, const Options &options)
{
    Json body = Json::object();
    for (const auto &[name, value] : data) {
        if (body.contains(name.toStdString()))
            throw std::invalid_argument("a request names " + name.toStdString() + " twice");
        body[name.toStdString()] = value.toStdString();
    }
    RequestObject(requestType, method, onComplete, onError, body, args, options);
}

void Post::RequestObject(RequestType requestType, RequestMethods method, const Callback &onComplete,
                         const Callback &onError, const Json &body, const Pairs &args, const Options &options)
{
    const auto asked = std::make_shared<Asked>(requestType, onComplete, onError);
    const VexaServicesSetting &setting = VexaServices::Setting();
    try {
        asked->token = VexaServicesSetting::NeedProductToken(requestType) ? setting.productToken
                                                                          : Preferences::Text(u"jwt_token"_s);
        const std::chrono::milliseconds standard(qRound(setting.timeout * 1000));
        VexaHttpClient::TextRequest request{
            .method = method,
            .url = AddressOf(requestType, args),
            .headers = { { u"x-access-token"_s, asked->token },
                         { u"User-Agent"_s, u"Version-"_s + AppInfo::Version() } },
            .bodyJson = QString::fromStdString(body.dump()),
            .timeout = options.timeout.value_or(standard),
        };
        if (!options.key.isEmpty())
            request.headers[u"Idempotency-Key"_s] = options.key;
        // On a bad connection, the save is too large to be repeated, unless the caller asks for it.
        const bool isUpload = requestType == RequestType::setUserProfile;
        const bool isOpen = options.retryMode == RetryMode::UseApiSetting;
        Send(asked, request, isUpload && isOpen ? RetryMode::Disabled : options.retryMode, !body.empty());
    } catch (const std::exception &problem) {
        qCritical().noquote() << LogTag + QString::fromUtf8(problem.what());
        asked->Fail(QString::fromUtf8(problem.what()), u"500"_s);
    }
}
