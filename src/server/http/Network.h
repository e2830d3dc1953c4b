#pragma once

#include <QByteArray>
#include <QString>

#include <any>
#include <functional>
#include <optional>

// Posts bytes to any address and tells what came back, of whatever status. The answers come on the main
// thread.
class Network {
public:
    struct Response {
        QString Url;
        QString RequestContentType;
        QByteArray RequestBody;

        int StatusCode = 0; // 0: no answer came
        QString ContentType;
        QByteArray Body;
        std::optional<QString> Exception; // why there is no answer
        float Duration = 0;               // seconds
        std::any Tag;                     // what the caller has given along

        QString ToString() const;
    };
    using Callback = std::function<void(const Response &)>;

    // Without a network it answers at once.
    static void Post(Callback callback, const QString &url, const QByteArray &body,
                     const QString &contentType, const std::any &tag = {});
};
