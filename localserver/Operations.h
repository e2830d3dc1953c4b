#pragma once

#include "platform/records/Record.h"

#include <nlohmann/json.hpp>

namespace Server {

// The format of every API response. The payload is in `data`, often as a JSON text.
struct Envelope {
    QString data = "";
    QString redirect_uri = "";
    QString response_type = "success";
    QString scope = "";
    QString token = "";
    QString jwt = "";

    void Fields(auto &list)
    {
        list("data", data)("redirect_uri", redirect_uri)("response_type", response_type)("scope", scope);
        list("token", token)("jwt", jwt);
    }
};

template <class T>
concept Writable = requires(WireTree &tree, const T &value) { tree.Write(value); };

// What an operation returns: a text, a record or a list of them, or any other JSON.
struct Response {
    Response(const QString &data = QStringLiteral("")) { envelope.data = data; }
    Response(const nlohmann::json &data) : Response(QString::fromStdString(data.dump())) {}
    template <Writable T>
    Response(const T &data) : Response(ToDocument(data))
    {
    }

    int status = 200;
    Envelope envelope;
};

// Thrown by an operation to refuse a request; everything that it has written is rolled back.
class Refusal : public std::runtime_error {
public:
    Refusal(int status, const QString &reason) : std::runtime_error(reason.toStdString()), status(status) {}

    operator Response() const; // returned instead of thrown, it keeps what was written
    int status;
};

// A request to an operation.
struct Request {
    QString token;
    QString address;                   // of the client
    QString player;                    // the sender; empty before the game has an account
    std::map<QString, QString> values; // from the query and the body
    QByteArray key;                    // the idempotency key; empty if the request is never repeated

    QString Text(const QString &name) const; // empty if it's missing
    int Number(const QString &name) const;   // throws a Refusal if it isn't a number
    bool Flag(const QString &name) const;    // "true" or "1"
    // The offset of the requested page, for "LIMIT ? OFFSET ?". Pages count from 0, which is the default.
    int Offset(const QString &name, int pageSize) const;
};

// Who may call an operation: any game, a player with an account, or an administrator.
enum class Caller { Game, Player, Administrator };

// The API operations that a feature implements, by their names in assets/config/VexaServicesSetting.json.
// Registered at the end of the feature's file, and nowhere else:
//
//     const Operations operations(Caller::Player, { { "getFirendRequest", Requests }, ... });
//
// One with several purposes is split by its "action" or "type", even between features:
//
//     const Operations operations(Caller::Player, { { "clans?action=create", Create }, ... });
class Operations {
public:
    using Job = Response (*)(const Request &request);

    Operations(Caller caller, const std::vector<std::pair<const char *, Job>> &jobs);

    // Throws a Refusal, also for an operation that isn't implemented.
    static Response Do(const QString &operation, Request request);
};

}
