#include "localserver/Database.h"
#include "localserver/Operations.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

const Tables tables(
    "statistics",
    { "CREATE TABLE devices (player TEXT PRIMARY KEY REFERENCES accounts(id) ON DELETE CASCADE, facts JSON)",
      "CREATE TABLE audiences (player TEXT REFERENCES accounts(id) ON DELETE CASCADE, audience TEXT, "
      "PRIMARY KEY (player, audience))" });

// On what the player plays.
Answer KeepDevice(const Question &question)
{
    std::map<QString, QString> facts = question.values;
    facts.erase(u"action"_s);
    Database::Run("INSERT OR REPLACE INTO devices VALUES (?, ?)", question.player, ToJson(facts));
    return {};
}

// To whom the maker writes.
Answer ChangeAudience(const Question &question)
{
    const QString action = question.Text(u"action"_s), audience = question.Text(u"target_audience"_s);
    if (action == u"add"_s)
        Database::Run("INSERT OR IGNORE INTO audiences VALUES (?, ?)", question.player, audience);
    else if (action == u"delete"_s)
        Database::Run("DELETE FROM audiences WHERE player = ? AND audience = ?", question.player, audience);
    else
        throw Refusal(400, u"unknown action"_s);
    return {};
}

const Operations operations(Asker::Player,
                            { { "userStatistics", KeepDevice }, { "userGroupAudience", ChangeAudience } });

}
