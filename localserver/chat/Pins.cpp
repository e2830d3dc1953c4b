#include "Channels.h"
#include "localserver/Database.h"
#include "localserver/Operations.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

constexpr int Vote = 4; // the type of pin for a poll

const Tables tables("pins", { "CREATE TABLE pins (type INTEGER PRIMARY KEY, payload TEXT, message TEXT)",
                              "CREATE TABLE votes (player TEXT PRIMARY KEY, vote TEXT)" });

struct Pin {
    int type = 0;
    QString payload;
    QString message;
    int state = 1; // always visible

    void Fields(FieldList &list)
    {
        list("type", type)("payload", payload)("message", message)("state", state);
    }
};

Answer Pinned(const Question &question)
{
    const QString action = question.Text(u"action"_s);
    if (action == u"get"_s) {
        const auto all = Database::All<Pin>("SELECT * FROM pins");
        if (all.empty())
            throw Refusal(404, u"Not Found"_s);
        return all;
    }
    if (!IsChatAdmin(question.player))
        throw Refusal(403, u"only for administrators"_s);
    const int type = question.Number(u"type"_s);
    if (action == u"unpin"_s) {
        Database::Run("DELETE FROM pins WHERE type = ? OR ? = 0", type, type);
    } else if (action == u"pin"_s || action == u"vote"_s) {
        Database::Run("INSERT OR REPLACE INTO pins VALUES (?, ?, ?)", type, question.Text(u"payload"_s),
                      question.Text(u"message"_s));
        if (type == Vote)
            Database::Run("DELETE FROM votes");
    } else {
        throw Refusal(400, u"unknown action"_s);
    }
    return {};
}

int Count(const char *vote)
{
    return *Database::One<int>("SELECT count(*) FROM votes WHERE vote = ?", QString::fromLatin1(vote));
}

Answer VoteOn(const Question &question)
{
    const auto before = Database::One<QString>("SELECT vote FROM votes WHERE player = ?", question.player);
    if (question.Text(u"action"_s) == u"vote_result"_s) {
        if (!Database::One<int>("SELECT type FROM pins WHERE type = ?", Vote))
            throw Refusal(404, u"Not Found"_s);
        return nlohmann::json{ { "client_vote", before ? before->toStdString() : "None" },
                               { "yes", Count("yes") },
                               { "no", Count("no") } };
    }
    const QString vote = question.Text(u"vote"_s);
    if (question.Text(u"action"_s) != u"vote"_s || (vote != u"yes"_s && vote != u"no"_s))
        throw Refusal(400, u"yes or no?"_s);
    if (before)
        return u"voted_before"_s;
    Database::Run("INSERT INTO votes VALUES (?, ?)", question.player, vote);
    return u"vote_ok"_s;
}

const Operations operations(Asker::Player, { { "pin", Pinned }, { "pin_sub_action", VoteOn } });

}
