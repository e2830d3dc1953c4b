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

Response Pinned(const Request &request)
{
    const QString action = request.Text(u"action"_s);
    if (action == u"get"_s) {
        const auto all = Database::All<Pin>("SELECT * FROM pins");
        if (all.empty())
            throw Refusal(404, u"Not Found"_s);
        return all;
    }
    if (!IsChatAdmin(request.player))
        throw Refusal(403, u"only for administrators"_s);
    const int type = request.Number(u"type"_s);
    if (action == u"unpin"_s) {
        Database::Run("DELETE FROM pins WHERE type = ? OR ? = 0", type, type);
    } else if (action == u"pin"_s || action == u"vote"_s) {
        Database::Run("INSERT OR REPLACE INTO pins VALUES (?, ?, ?)", type, request.Text(u"payload"_s),
                      request.Text(u"message"_s));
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

Response VoteOn(const Request &request)
{
    const auto before = Database::One<QString>("SELECT vote FROM votes WHERE player = ?", request.player);
    if (request.Text(u"action"_s) == u"vote_result"_s) {
        if (!Database::One<int>("SELECT type FROM pins WHERE type = ?", Vote))
            throw Refusal(404, u"Not Found"_s);
        return nlohmann::json{ { "client_vote", before ? before->toStdString() : "None" },
                               { "yes", Count("yes") },
                               { "no", Count("no") } };
    }
    const QString vote = request.Text(u"vote"_s);
    if (request.Text(u"action"_s) != u"vote"_s || (vote != u"yes"_s && vote != u"no"_s))
        throw Refusal(400, u"yes or no?"_s);
    if (before)
        return u"voted_before"_s;
    Database::Run("INSERT INTO votes VALUES (?, ?)", request.player, vote);
    return u"vote_ok"_s;
}

const Operations operations(Caller::Player, { { "pin", Pinned }, { "pin_sub_action", VoteOn } });

}
