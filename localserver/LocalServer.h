#pragma once

#include "Operations.h"
#include "TroubledSocket.h"

#include <QHttpServer>
#include <QPointer>

#include <deque>

class EdgeRoomServer;

// Answers what the game asks over HTTP: the API (Operations) and what has a path of its own (Pages). There is
// one at a time.
class LocalServer {
public:
    // The folder keeps what the players have (Database).
    explicit LocalServer(const QString &folder);
    ~LocalServer();

    // On this machine alone, unless it is given another address.
    bool Listen(quint16 port, const QHostAddress &address = QHostAddress::LocalHost);
    QString Address() const;
    // The server of the rooms, to which the load balancer sends everybody.
    void SetEdge(EdgeRoomServer *server);

    // For tests: how the next requests for an operation end, one after another.
    void Lose(const QString &operation, Trouble how);                            // the answer
    void Say(const QString &operation, int status, const QByteArray &body = {}); // in place of the answer
    void LetStalledGo();
    // The operations that were asked for since the last call.
    QStringList TakeAsked();
    const Server::Question &LastQuestion() const { return lastQuestion; }

private:
    struct Mishap {
        Trouble trouble = Trouble::None;
        int status = 0;
        QByteArray body;
    };

    QHttpServerResponse Respond(const QHttpServerRequest &request);
    QHttpServerResponse Work(const QString &operation, const QHttpServerRequest &request);
    QString OperationOf(const QHttpServerRequest &request) const;

    std::multimap<QString, QString> operations; // by path
    std::map<QString, std::deque<Mishap>> mishaps;
    QStringList asked;
    Server::Question lastQuestion;
    std::vector<QPointer<TroubledSocket>> stalled;
    TroubledListener *listener;
    QHttpServer http; // last, because it answers to the end
};
