#pragma once

#include "FaultySocket.h"
#include "Operations.h"

#include <QHttpServer>
#include <QPointer>

#include <deque>

class EdgeRoomServer;

// Answers the game's HTTP requests: the API (Operations) and everything with a path of its own (Pages). Only
// one can exist at a time.
class LocalServer {
public:
    // The players' data is stored in this folder (Database).
    explicit LocalServer(const QString &folder);
    ~LocalServer();

    // Reachable from this machine alone, unless another address is given.
    bool Listen(quint16 port, const QHostAddress &address = QHostAddress::LocalHost);
    QString Address() const;
    // The room server, which is named to every game that asks for one.
    void SetEdge(EdgeRoomServer *server);

    // For tests: what happens to the next requests for an operation, one after another.
    void Fail(const QString &operation, Fault how);
    void RespondWith(const QString &operation, int status, const QByteArray &body = {}); // it isn't run
    void ReleaseStalled();
    // The operations requested since the last call.
    QStringList TakeRequested();
    const Server::Request &LastRequest() const { return lastRequest; }

private:
    struct PlannedFault {
        Fault fault = Fault::None;
        int status = 0;
        QByteArray body;
    };

    QHttpServerResponse Respond(const QHttpServerRequest &httpRequest);
    QHttpServerResponse RunOperation(const QString &operation, const QHttpServerRequest &httpRequest);
    QString OperationOf(const QHttpServerRequest &httpRequest) const;

    std::multimap<QString, QString> operations; // by path
    std::map<QString, std::deque<PlannedFault>> plannedFaults;
    QStringList requested;
    Server::Request lastRequest;
    std::vector<QPointer<FaultySocket>> stalled;
    FaultyListener *listener;
    QHttpServer http; // last, so that it is destroyed first: its handlers use the other members
};
