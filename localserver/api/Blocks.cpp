#include "Blocks.h"

#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

const Tables tables("blocks", { "CREATE TABLE blocks (player TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
                                " blocked TEXT REFERENCES accounts(id) ON DELETE CASCADE, since TEXT,"
                                " PRIMARY KEY (player, blocked))" });

struct Block {
    QString client_id;
    QString blocked_client_id;
    QString options = "";
    QString created_at;

    void Fields(FieldList &list)
    {
        list("client_id", client_id)("blocked_client_id", blocked_client_id)("options", options);
        list("created_at", created_at);
    }
};

struct BlockList {
    std::vector<Block> blocked_clients;

    void Fields(FieldList &list) { list("blocked_clients", blocked_clients); }
};

Response Act(const Request &request)
{
    const QString action = request.Text(u"action"_s), other = request.Text(u"client_id"_s);
    if (action == u"unblock"_s) {
        Blocks::Lift(request.player, other);
        return {};
    }
    if (action != u"block"_s || other == request.player)
        throw Refusal(400, u"nobody to block"_s);
    if (!Accounts::WithId(other))
        throw Refusal(404, u"no such player"_s);
    Database::Run("INSERT OR IGNORE INTO blocks VALUES (?, ?, ?)", request.player, other,
                  DateText().section(u' ', 0, 0));
    return {};
}

Response List(const Request &request)
{
    return BlockList{ Database::All<Block>("SELECT player AS client_id, blocked AS blocked_client_id,"
                                           " since AS created_at FROM blocks WHERE player = ? ORDER BY rowid",
                                           request.player) };
}

Response Check(const Request &request)
{
    return nlohmann::json{ { "is_blocked", Blocks::Has(request.Text(u"client_id"_s), request.player) } };
}

const Operations operations(Caller::Player,
                            { { "action_block", Act }, { "get_blocks", List }, { "check_block", Check } });

}

bool Blocks::Has(const QString &player, const QString &blocked)
{
    return !Database::All<int>("SELECT 1 FROM blocks WHERE player = ? AND blocked = ?", player, blocked)
                .empty();
}

void Blocks::Lift(const QString &player, const QString &blocked)
{
    Database::Run("DELETE FROM blocks WHERE player = ? AND blocked = ?", player, blocked);
}
