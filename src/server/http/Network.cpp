#include "Network.h"

#include "VexaHttpClient.h"
#include "platform/services/Device.h"
#include "platform/services/Web.h"

#include <QElapsedTimer>

using namespace Qt::StringLiterals;

QString Network::Response::ToString() const
{
    return u"[Post->%1] %2(%3) -> %4 %5 seconds\n%6"_s.arg(
        Url, VexaHttpClient::StatusName(StatusCode), QString::number(StatusCode), ContentType,
        QString::number(Duration), QString::fromUtf8(Body));
}

void Network::Post(Callback callback, const QString &url, const QByteArray &body, const QString &contentType,
                   const std::any &tag)
{
    Response response{ .Url = url, .RequestContentType = contentType, .RequestBody = body, .Tag = tag };
    if (!Device::IsOnline(url)) {
        response.ContentType = contentType;
        return callback(response);
    }
    QElapsedTimer since;
    since.start();
    const WebRequest request{ .method = "POST",
                              .url = url,
                              .headers = { { "Content-Type", contentType.toUtf8() } },
                              .body = body,
                              .totalTimeout = 3000 };
    Web::Send(request, [=](const WebResponse &answer) {
        Response result = response;
        result.Duration = float(since.elapsed()) * 0.001f;
        if (answer.failure == WebFailure::None) {
            result.StatusCode = answer.status;
            result.ContentType = QString::fromUtf8(answer.Header("Content-Type"));
            result.Body = answer.body;
        } else {
            result.Exception = answer.reason;
        }
        callback(result);
    });
}
