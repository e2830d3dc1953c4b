#pragma once

#include "Inflater.h"
#include "Web.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QObject>
#include <QSaveFile>
#include <QTimer>

#include <memory>
#include <optional>

// A request with its redirects. It lives on the web thread.
class WebExchange : public QObject {
    Q_OBJECT

public:
    WebExchange(const WebRequest &request, const QString &file, Web::Done onDone, Web::Progress onProgress);
    ~WebExchange() override;

    // If false, it needs a new connection: a reused one may just be closing, and then it's unknown whether
    // the request has arrived.
    bool MayBeRepeated() const;
    void Begin(std::unique_ptr<QNetworkAccessManager> manager);
    std::unique_ptr<QNetworkAccessManager> TakeManager() { return std::move(manager); }
    void Cancel() { Finish(WebFailure::Cancelled, "cancelled"); }

signals:
    void Over();

private:
    void Ask();
    void HeadersCame();
    void BodyCame();
    void Take(const QByteArray &piece);
    void Ended();
    bool FollowRedirect();
    void Finish(WebFailure failure, const QString &reason);
    void DropReply();

    WebRequest request;
    QString file;
    Web::Done onDone;
    Web::Progress onProgress;
    // Not shared with others, because it limits parallel requests to a host to six.
    std::unique_ptr<QNetworkAccessManager> manager;
    QNetworkReply *reply = nullptr;
    std::optional<QSaveFile> target;
    WebResponse answer;
    std::optional<Inflater> packed;
    qint64 received = 0, opened = 0;
    QTimer whole{ this }, pause{ this };
    int redirects = 0;
    bool over = false;
};
