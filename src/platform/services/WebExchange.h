#pragma once

#include "Web.h"

#include <QNetworkReply>
#include <QObject>
#include <QSaveFile>
#include <QTimer>

#include <optional>

class QNetworkAccessManager;

// One request with its redirects. It lives on the web's thread.
class WebExchange : public QObject {
    Q_OBJECT

public:
    WebExchange(const WebRequest &request, const QString &file, Web::Done onDone, Web::Progress onProgress);
    ~WebExchange() override;

    void Begin(QNetworkAccessManager &manager);
    void Cancel() { Finish(WebFailure::Cancelled, "cancelled"); }
    bool IsOver() const { return over; }

signals:
    void Over();

private:
    void Ask();
    void HeadersCame();
    void BodyCame();
    void Ended();
    bool FollowRedirect();
    void Finish(WebFailure failure, const QString &reason);
    void DropReply();

    WebRequest request;
    QString file;
    Web::Done onDone;
    Web::Progress onProgress;
    QNetworkAccessManager *manager = nullptr;
    QNetworkReply *reply = nullptr;
    std::optional<QSaveFile> target;
    WebAnswer answer;
    qint64 received = 0;
    QTimer whole{ this }, pause{ this };
    int redirects = 0;
    bool over = false;
};
