#pragma once

#include "platform/records/Record.h"

#include <nlohmann/json.hpp>

namespace Server {

// The form of every answer of the API. What an operation has to tell stands in `data`, often as JSON of its
// own.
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

// What an operation says: a text, a record or a list of them, or any other JSON.
struct Answer {
    Answer(const QString &data = QStringLiteral("")) { envelope.data = data; }
    Answer(const nlohmann::json &data) : Answer(QString::fromStdString(data.dump())) {}
    template <Writable T>
    Answer(const T &data) : Answer(ToDocument(data))
    {
    }

    int status = 200;
    Envelope envelope;
};

// Thrown by an operation that says no: then nothing of what it has written is kept.
class Refusal : public std::runtime_error {
public:
    Refusal(int status, const QString &reason) : std::runtime_error(reason.toStdString()), status(status) {}

    operator Answer() const; // for one that keeps what it has written
    int status;
};

// What an operation is asked.
struct Question {
    QString token;
    QString address;                   // from where
    QString player;                    // who asks; empty for the game itself
    std::map<QString, QString> values; // of the query and the body
    QByteArray key;                    // of a request that may be sent again; empty for one that isn't

    QString Text(const QString &name) const; // empty when it isn't there
    int Number(const QString &name) const;   // refuses what is none
    bool Flag(const QString &name) const;    // "true" or "1"
    // Where the wanted page begins, for "LIMIT ? OFFSET ?". Pages count from 0, the first needs no name.
    int Offset(const QString &name, int pageSize) const;
};

// Who may ask for an operation: whoever has the game, a player with an account, or one who looks after the
// others.
enum class Asker { Game, Player, Administrator };

// The operations of the API that a feature answers, by their names in assets/config/VexaServicesSetting.json.
// They stand at the end of its file and need to be named nowhere else:
//
//     const Operations operations(Asker::Player, { { "getFirendRequest", Requests }, ... });
//
// One that does many things is divided by its "action" or "type", also among features:
//
//     const Operations operations(Asker::Player, { { "clans?action=create", Create }, ... });
class Operations {
public:
    using Job = Answer (*)(const Question &question);

    Operations(Asker asker, const std::vector<std::pair<const char *, Job>> &jobs);

    // Throws a Refusal, also for an operation that nobody has built.
    static Answer Do(const QString &operation, Question question);
};

}
