#pragma once

#include "Api.h"
#include "TroubledSocket.h"

#include <QHttpServer>
#include <QPointer>

#include <deque>

class EdgeServer;

// Answers what the game asks over HTTP: the API, the remote configuration, and where the real-time server is.
// Only this machine reaches it.
class LocalServer {
public:
    // The folder keeps the accounts.
    explicit LocalServer(const QString &folder);

    bool Listen(quint16 port);
    QString Address() const;
    // The server to which the load balancer sends everybody.
    void SetEdge(EdgeServer *server) { edge = server; }

    // For tests: how the next requests for an operation end, one after another.
    void Lose(const QString &operation, Trouble how);                            // the answer
    void Say(const QString &operation, int status, const QByteArray &body = {}); // in place of the answer
    void LetStalledGo();
    // The operations that were asked for since the last call.
    QStringList TakeAsked();
    const ApiQuestion &LastQuestion() const { return lastQuestion; }

    Accounts accounts;

private:
    struct Mishap {
        Trouble trouble = Trouble::None;
        int status = 0;
        QByteArray body;
    };
    struct Given {
        int status;
        QByteArray body;
    };

    QHttpServerResponse Answer(const QHttpServerRequest &request);
    Given Work(const QString &operation, const QHttpServerRequest &request);
    QString OperationOf(const QHttpServerRequest &request) const;
    Given FindEdge(const QHttpServerRequest &request);

    Api api;
    EdgeServer *edge = nullptr;
    std::multimap<QString, QString> operations; // by path
    std::map<QString, std::deque<Mishap>> mishaps;
    std::map<QByteArray, Given> given; // under the idempotency keys
    std::deque<QByteArray> keys;       // in the order in which they came
    QStringList asked;
    ApiQuestion lastQuestion;
    std::vector<QPointer<TroubledSocket>> stalled;
    TroubledListener *listener;
    QHttpServer http; // last, because it answers to the end
};
