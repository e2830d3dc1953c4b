#include "HttpUtil.h"

#include "DebugUtil.h"
#include "RestClient.h"
#include "platform/services/Device.h"

#include <QUuid>

#include <functional>

using namespace Qt::StringLiterals;

namespace FileStorage {

namespace {

constexpr qint64 SecondsOfDay = 86'400;

struct Registration {
    QString clientId, deviceId;
    int days = 0;

    void Fields(FieldList &list) { list("client_id", clientId)("device_id", deviceId)("expired_at", days); }
};

struct NewObject {
    QString bucket;
    HttpUtil::Properties properties;
    qint64 seconds = 0;

    void Fields(FieldList &list) { list("bucket_name", bucket)("properties", properties)("ttl", seconds); }
};

struct Search {
    QString bucket;
    HttpUtil::Properties properties;
    int skip = 0, limit = 0;

    void Fields(FieldList &list)
    {
        list("bucket_name", bucket)("properties", properties)("skip", skip)("limit", limit);
    }
};

template <class Callback, class... Values>
void Tell(const Callback &callback, const Values &...values)
{
    if (callback)
        callback(values...);
}

QString TextOf(const std::exception &failure)
{
    return QString::fromUtf8(failure.what());
}

QString Escaped(const QString &value)
{
    return QString::fromLatin1(QUrl::toPercentEncoding(value));
}

WebRequest Get(const QString &path)
{
    return { .url = QUrl(VexaNetworkFileStorage::Settings().serverUrl + path),
             .headers = { { "x-access-token", VexaNetworkFileStorage::ClientToken.toUtf8() } } };
}

WebRequest Post(const QString &path, const QByteArray &body, const QByteArray &type = "application/json")
{
    WebRequest request = Get(path);
    request.method = "POST";
    request.headers.append({ "Content-Type", type });
    request.body = body;
    return request;
}

RestRequest Prepared(const char *operation, const WebRequest &web)
{
    const auto &settings = VexaNetworkFileStorage::Settings();
    RestRequest request{ .web = web, .maxRetries = settings.maxRetries };
    request.web.totalTimeout = settings.timeout * 1000;
    request.onRetry = [operation](const RequestFailure &failure, int number) {
        DebugUtil::LogError<HttpUtil>(operation,
                                      u"Request on Retry %1 - Error: %2"_s.arg(number).arg(TextOf(failure)));
    };
    return request;
}

// The server's own error message, or else the failure's.
VexaNetworkFileStorageError ErrorOf(const RequestFailure &failure)
{
    try {
        const auto error = FromJson<VexaNetworkFileStorageError>(failure.body);
        if (!error.Message.isNull())
            return error;
    } catch (const RecordError &) { // not from the file storage, or empty
    }
    return { false, TextOf(failure) };
}

template <class Result, class Build>
void Ask(const char *operation, Build build, const std::function<void(const Result &)> &onResponse,
         const HttpUtil::OnError &onError)
{
    const auto onException = [=](const std::exception &failure) {
        DebugUtil::LogException<HttpUtil>(failure, operation);
        Tell(onError, VexaNetworkFileStorageError{ false, TextOf(failure) });
    };
    const auto onAnswer = [=](const WebResponse &answer) {
        try {
            const QString body = QString::fromUtf8(answer.body);
            if (answer.status != 200)
                return Tell(onError, FromJson<VexaNetworkFileStorageError>(body));
            const auto reply = FromJson<VexaNetworkFileStorageResponse<Result>>(body);
            if (!reply.Data)
                throw std::runtime_error("the reply has no data");
            VexaNetworkFileStorage::LastServerTime = reply.Data->ServerTime;
            Tell(onResponse, reply.Data->Result);
        } catch (const std::exception &failure) {
            onException(failure);
        }
    };
    const auto onFailure = [=](const RequestFailure &failure) {
        DebugUtil::LogException<HttpUtil>(failure, operation);
        Tell(onError, ErrorOf(failure));
    };
    try {
        RestClient::Send(Prepared(operation, build()), onAnswer, onFailure);
    } catch (const std::exception &failure) {
        onException(failure);
    }
}

template <class Decode, class Result>
void Download(const char *operation, const HttpUtil::ObjectFile &file, const HttpUtil::OnProgress &onProgress,
              Decode decode, const std::function<void(const Result &)> &onResponse,
              const HttpUtil::OnFailure &onError)
{
    const auto onException = [=](const std::exception &failure) {
        DebugUtil::LogException<HttpUtil>(failure, operation);
        Tell(onError, TextOf(failure));
    };
    const auto onAnswer = [=](const WebResponse &answer) {
        try {
            if (answer.status == 200)
                Tell(onResponse, decode(answer.body));
            else
                Tell(onError, answer.reason);
        } catch (const std::exception &failure) {
            onException(failure);
        }
    };
    try {
        RestRequest request = Prepared(operation, { .url = QUrl(file.URL) });
        request.onProgress = [=](double fraction) { Tell(onProgress, int(fraction * 100)); };
        RestClient::Send(request, onAnswer, onException);
    } catch (const std::exception &failure) {
        onException(failure);
    }
}

}

void HttpUtil::Register(const QString &clientId, int expiredAt,
                        const std::function<void(const QString &)> &onResponse, const OnError &onError)
{
    const auto build = [&] {
        WebRequest request = Post(u"/v1/client/register"_s,
                                  ToJson(Registration{ clientId, Device::Id(), expiredAt }).toUtf8());
        request.headers[0].value = VexaNetworkFileStorage::Settings().clientToken.toUtf8();
        return request;
    };
    const std::function keepToken = [onResponse](const QString &token) {
        VexaNetworkFileStorage::ClientToken = token;
        Tell(onResponse, token);
    };
    Ask("Register", build, keepToken, onError);
}

void HttpUtil::CreateObject(const QByteArray &payload, const QString &bucketName,
                            const Properties &properties, int ttlInDay,
                            const std::function<void(const ObjectInfo &)> &onResponse, const OnError &onError)
{
    const auto build = [&] {
        const QByteArray boundary = QUuid::createUuid().toByteArray(QUuid::WithoutBraces);
        const QByteArray described =
            ToJson(NewObject{ bucketName, properties, ttlInDay * SecondsOfDay }).toUtf8();
        const QByteArray form =
            "--" + boundary + "\r\nContent-Disposition: form-data; name=\"requestBody\"\r\n\r\n" + described +
            "\r\n--" + boundary +
            "\r\nContent-Disposition: form-data; name=\"filePayload\"; filename=\"filePayload.dat\"\r\n"
            "Content-Type: application/octet-stream\r\n\r\n" +
            payload + "\r\n--" + boundary + "--\r\n";
        return Post(u"/v1/client/object/new"_s, form, "multipart/form-data; boundary=\"" + boundary + '"');
    };
    Ask("CreateObject", build, onResponse, onError);
}

void HttpUtil::GetObjectInfo(const QString &objectId,
                             const std::function<void(const ObjectInfo &)> &onResponse,
                             const OnError &onError)
{
    const auto build = [&] { return Get(u"/v1/client/object/info?id="_s + Escaped(objectId)); };
    Ask("GetObjectInfo", build, onResponse, onError);
}

void HttpUtil::GetObjectFile(const QString &objectId, const QString &bucketName, int ttlInSecond,
                             const std::function<void(const ObjectFile &)> &onResponse,
                             const OnError &onError)
{
    const auto build = [&] {
        return Get(u"/v1/client/object/get?id="_s + Escaped(objectId) + u"&bucketName="_s +
                   Escaped(bucketName) + u"&ttl="_s + QString::number(ttlInSecond));
    };
    Ask("GetObjectFile", build, onResponse, onError);
}

void HttpUtil::FindObjects(const QString &bucketName, const Properties &properties, int skip, int limit,
                           const std::function<void(const std::vector<ObjectInfo> &)> &onResponse,
                           const OnError &onError)
{
    const auto build = [&] {
        return Post(u"/v1/client/object/find"_s,
                    ToJson(Search{ bucketName, properties, skip, limit }).toUtf8());
    };
    Ask("FindObjects", build, onResponse, onError);
}

void HttpUtil::DownloadFile(const ObjectFile &file, const OnProgress &onProgress,
                            const std::function<void(const QByteArray &)> &onResponse,
                            const OnFailure &onError)
{
    Download("DownloadFile", file, onProgress, std::identity(), onResponse, onError);
}

void HttpUtil::DownloadTextureObjectFile(const ObjectFile &file, const OnProgress &onProgress,
                                         const std::function<void(const QImage &)> &onResponse,
                                         const OnFailure &onError)
{
    const auto decode = [](const QByteArray &content) {
        const QImage picture = QImage::fromData(content);
        if (picture.isNull())
            throw std::runtime_error("not a picture");
        return picture;
    };
    Download("DownloadTextureObjectFile", file, onProgress, decode, onResponse, onError);
}

void HttpUtil::DownloadAudioClipObjectFile(const ObjectFile &file, AudioType audioType, bool isCompressed,
                                           const OnProgress &onProgress,
                                           const std::function<void(const AudioClip &)> &onResponse,
                                           const OnFailure &onError)
{
    const auto decode = [=](const QByteArray &content) {
        return AudioClip::Open(content, audioType, isCompressed);
    };
    Download("DownloadAudioClipObjectFile", file, onProgress, decode, onResponse, onError);
}

void HttpUtil::DownloadAssetBundleObjectFile(const ObjectFile &file, const OnProgress &onProgress,
                                             const std::function<void(const Bundles::Files &)> &onResponse,
                                             const OnFailure &onError)
{
    Download("DownloadAssetBundleObjectFile", file, onProgress, Bundles::Open, onResponse, onError);
}

}
