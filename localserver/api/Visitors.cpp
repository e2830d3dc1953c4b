#include "Dues.h"
#include "Profiles.h"
#include "Subscriptions.h"
#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int MaxShown = 60;
const QString Kind = u"profile_visitor"_s;

const Tables tables("visitors",
                    { "CREATE TABLE profile_visits (player TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
                      " visitor TEXT REFERENCES accounts(id) ON DELETE CASCADE, at INTEGER,"
                      " PRIMARY KEY (player, visitor))" });

// Buys some days in which the player sees who has visited his profile.
Response Act(const Request &request)
{
    const QString action = request.Text(u"action"_s);
    Subscription held = Subscription::Of(request.player, Kind);
    if (action == u"get"_s)
        return Json{ { "duration", held.Days() } };
    if (action != u"set"_s)
        throw Refusal(400, u"unknown action"_s);
    const int days = request.Number(u"duration"_s);
    Due::Take(request.player, Kind, days);
    held.Extend(days);
    held.Save(request.player, Kind);
    return {};
}

const Operations operations(Caller::Player, { { "profile_visit_action", Act } });

Json VisitorsOf(const QString &player)
{
    Json visitors = Json::array();
    for (const QString &each : Database::All<QString>(
             "SELECT visitor FROM profile_visits WHERE player = ? ORDER BY at DESC LIMIT ?", player,
             MaxShown))
        visitors.push_back(SummaryOf(each));
    return visitors;
}

const Listener<ProfileShown> listener([](ProfileShown &shown) {
    const bool isOwn = shown.player == shown.viewer;
    if (!isOwn)
        Database::Run("INSERT OR REPLACE INTO profile_visits VALUES (?, ?, ?)", shown.player, shown.viewer,
                      Now());
    const bool isSubscribed = Subscription::Of(shown.player, Kind).Days() > 0;
    shown.profile["can_show_visitors"] = isSubscribed;
    if ((isOwn && isSubscribed) || Accounts::WithId(shown.viewer)->administrator)
        shown.profile["visitors"] = VisitorsOf(shown.player);
});

}
