#include "Idempotency.h"

#include "Accounts.h"
#include "Database.h"
#include "Times.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

const Tables tables("repeats", { "CREATE TABLE answers (request TEXT PRIMARY KEY, status INTEGER, "
                                 "response_type TEXT, data TEXT, at INTEGER)",
                                 "CREATE INDEX answers_by_age ON answers (at)",
                                 "CREATE TABLE requests_done (request TEXT PRIMARY KEY)",
                                 "ALTER TABLE answers ADD COLUMN player TEXT",
                                 "CREATE INDEX answers_of_player ON answers (player)" });

constexpr int MaxResponses = 100; // stored answers per player

struct Given {
    QString request;
    int status = 0;
    QString response_type, data;
    qint64 at = 0;
    QString player;

    void Fields(FieldList &list)
    {
        list("request", request)("status", status)("response_type", response_type)("data", data)("at", at);
        list("player", player);
    }
};

}

Response Server::Once(const QByteArray &key, const QString &player, const std::function<Response()> &job)
{
    if (key.isEmpty())
        return job();
    const QString request = Accounts::Fingerprint(QString::fromUtf8(key));
    if (const auto given = Database::One<Given>("SELECT * FROM answers WHERE request = ?", request)) {
        Response again(given->data);
        again.status = given->status;
        again.envelope.response_type = given->response_type;
        return again;
    }
    const Response answer = job();
    Database::Run("DELETE FROM answers WHERE at < ?", Now() - Day);
    if (!answer.envelope.jwt.isEmpty()) // tokens aren't stored
        return answer;
    Database::Put("answers", Given{ request, answer.status, answer.envelope.response_type,
                                    answer.envelope.data, Now(), player });
    Database::Run("DELETE FROM answers WHERE player = ? AND rowid NOT IN"
                  " (SELECT rowid FROM answers WHERE player = ? ORDER BY rowid DESC LIMIT ?)",
                  player, player, MaxResponses);
    return answer;
}

bool Server::WasDone(const Request &request)
{
    return !request.key.isEmpty() && !Database::Run("INSERT OR IGNORE INTO requests_done VALUES (?)",
                                                    Accounts::Fingerprint(QString::fromUtf8(request.key)));
}
