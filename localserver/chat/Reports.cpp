#include "localserver/Database.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

const Tables tables("reports",
                    { "CREATE TABLE reports (player TEXT REFERENCES accounts(id) ON DELETE CASCADE, "
                      "reported TEXT, action TEXT, msg TEXT, note TEXT, object TEXT, at INTEGER)" });

// Stores a report for the administrators.
Response Report(const Request &request)
{
    const QString reported = request.Text(u"client_reported"_s);
    if (reported.isEmpty() || reported == request.player)
        throw Refusal(400, u"who?"_s);
    const auto text = [&](const QString &key, int longest) { return request.Text(key).left(longest); };
    Database::Run("INSERT INTO reports VALUES (?, ?, ?, ?, ?, ?, ?)", request.player, reported.left(100),
                  text(u"action"_s, 100), text(u"msg"_s, 4000), text(u"note"_s, 4000),
                  text(u"object_id"_s, 100), Now());
    return {};
}

const Operations operations(Caller::Player, { { "report_new", Report }, { "report", Report } });

}
