#pragma once

#include <QByteArray>
#include <QString>

#include <any>
#include <functional>
#include <optional>

// Posts bytes to any URL, and returns the response whatever its status. Callbacks run on the main thread.
class Network {
public:
    struct Response {
        QString Url;
        QString RequestContentType;
        QByteArray RequestBody;

        int StatusCode = 0; // 0 if no answer came
        QString ContentType;
        QByteArray Body;
        std::optional<QString> Exception; // why no answer came
        float Duration = 0;               // seconds
        std::any Tag;                     // any value from the caller

        QString ToString() const;
    };
    using Callback = std::function<void(const Response &)>;

    // Without a network, the callback is called at once.
    static void Post(Callback callback, const QString &url, const QByteArray &body,
                     const QString &contentType, const std::any &tag = {});
};
