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
    int wholeLimit = 0;        // milliseconds for everything; 0 has no limit
    int headersLimit = 0;      // until the answer begins
    int stallLimit = 0;        // between two pieces of the body
    bool decompress = false;   // for downloads; texts of the API are opened by their reader
    qint64 largest = 64 << 20; // bytes of the body
};

enum class WebFailure { None, Dns, Timeout, Connection, Tls, Cancelled, Other };

struct WebAnswer {
    WebFailure failure = WebFailure::None; // None: a whole answer came, whatever its status
    QString reason;
    int status = 0;
    QList<WebHeader> headers;
    QByteArray body; // empty when it went into a file

    QByteArray Header(const QByteArray &name) const; // in any letter case
};

// The one way to HTTP. It works on a thread of its own, so that a slow name or handshake holds up no frame.
// Certificates are always checked; a redirect to another host carries no access token.
class Web {
public:
    using Done = std::function<void(const WebAnswer &)>;
    using Progress = std::function<void(qint64 received, qint64 whole)>; // -1 when it isn't known

    // Names a running request; letting go of it changes nothing.
    class Call {
    public:
        void Cancel() const; // it then ends with WebFailure::Cancelled

    private:
        friend class Web;
        std::weak_ptr<class WebExchange> exchange;
    };

    // The answer comes exactly once, on the main thread, never before this returns.
    static Call Send(const WebRequest &request, Done onDone, Progress onProgress = nullptr);
    // Into a file of the game's folder, which appears only when it is whole.
    static Call Download(const WebRequest &request, const QString &file, Done onDone,
                         Progress onProgress = nullptr);

    // Ends what still runs, without an answer.
    static void Close();

private:
    static Call Start(std::shared_ptr<WebExchange> exchange);
};
