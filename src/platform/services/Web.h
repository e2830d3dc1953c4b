#pragma once

#include <QByteArray>
#include <QList>
#include <QUrl>

#include <functional>
#include <memory>

struct WebHeader {
    QByteArray name;
    QByteArray value;
};

struct WebRequest {
    QByteArray method = "GET";
    QUrl url;
    QList<WebHeader> headers;
    QByteArray body;
    int totalTimeout = 0;      // milliseconds in total; 0 for no limit
    int responseTimeout = 0;   // until the response starts
    int stallTimeout = 0;      // between two parts of the body
    bool decompress = false;   // for downloads; the API client decompresses its own responses
    qint64 largest = 64 << 20; // size of the body, in bytes
};

enum class WebFailure { None, Dns, Timeout, Connection, Tls, Cancelled, Other };

struct WebResponse {
    WebFailure failure = WebFailure::None; // None if a complete response was received, whatever its status
    QString reason;
    int status = 0;
    QList<WebHeader> headers;
    QByteArray body; // empty if it was saved to a file

    QByteArray Header(const QByteArray &name) const; // ignores the letter case
};

// Sends all HTTP requests, on a thread of its own, so that a slow lookup or handshake doesn't delay a frame.
// Certificates are always checked, and a redirect to another host gets no access token.
class Web {
public:
    using Done = std::function<void(const WebResponse &)>;
    using Progress = std::function<void(qint64 received, qint64 whole)>; // -1 if unknown

    // Refers to a running request. Destroying it doesn't cancel the request.
    class Call {
    public:
        void Cancel() const; // the request ends with WebFailure::Cancelled

    private:
        friend class Web;
        std::weak_ptr<class WebExchange> exchange;
    };

    // `onDone` is called exactly once, on the main thread, and never before this returns.
    static Call Send(const WebRequest &request, Done onDone, Progress onProgress = nullptr);
    // Saves to the game's folder. The file appears only when it is complete.
    static Call Download(const WebRequest &request, const QString &file, Done onDone,
                         Progress onProgress = nullptr);

    // Ends all running requests without calling back.
    static void Close();

private:
    static Call Start(std::shared_ptr<WebExchange> exchange);
};
