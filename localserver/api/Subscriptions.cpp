#include "Subscriptions.h"

#include "Dues.h"
#include "localserver/Database.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

const Tables tables("subscriptions",
                    { "CREATE TABLE subscriptions (player TEXT REFERENCES accounts(id) ON DELETE CASCADE, "
                      "kind TEXT, type INTEGER, until INTEGER, PRIMARY KEY (player, kind))" });

// Only the green badge can be bought.
QString DueOf(const QString &kind, int type)
{
    if (kind == u"vip"_s)
        return type == 1 ? u"vip"_s : u"vipm"_s;
    return type == 3 ? u"green_verification"_s : QString();
}

// Remaining days of VIP, which are paused while VIP+ runs.
const QString Resting = u"resting_vip"_s;

Subscription Kept(const QString &player, const QString &kind)
{
    const auto kept = Database::One<Subscription>(
        "SELECT type, until FROM subscriptions WHERE player = ? AND kind = ?", player, kind);
    return kept ? *kept : Subscription();
}

void ExtendVip(const QString &player, const Subscription &held, int type, int days)
{
    Subscription plus{ .type = 1 }, normal = Kept(player, Resting);
    normal.type = 2;
    (held.type == 1 ? plus : normal).until = held.until;
    const qint64 plusEnded = qMax(plus.until, Now());
    if (type == 1) {
        plus.Extend(days);
        if (normal.until > plusEnded)
            normal.until += plus.until - plusEnded;
    } else {
        normal.until = qMax(normal.until, plusEnded);
        normal.Extend(days);
    }
    (plus.Days() ? plus : normal).Save(player, u"vip"_s);
    normal.Save(player, Resting);
}

Response Act(const Request &request, const QString &kind, const char *days)
{
    const QString action = request.Text(u"action"_s);
    Subscription held = Subscription::Of(request.player, kind);
    if (action == u"get"_s) // the game ignores an answer without a type
        return nlohmann::json{ { days, held.Days() }, { "type", held.type ? held.type : 1 } };
    if (action != u"new"_s && action != u"set"_s)
        throw Refusal(400, u"unknown action"_s);
    const int type = request.Number(u"type"_s), duration = request.Number(u"duration"_s);
    Due::Take(request.player, DueOf(kind, type), duration);
    if (kind == u"vip"_s) {
        ExtendVip(request.player, held, type, duration);
        return {};
    }
    // Another badge replaces the current one. The same one is extended: the game may not have known of it.
    if (action == u"new"_s && held.type != type)
        held.until = 0;
    held.type = type;
    held.Extend(duration);
    held.Save(request.player, kind);
    return {};
}

Response Vip(const Request &request)
{
    return Act(request, u"vip"_s, "days");
}

Response Verification(const Request &request)
{
    return Act(request, u"verification"_s, "duration");
}

const Operations operations(Caller::Player,
                            { { "vip_action", Vip }, { "verification_action", Verification } });

}

Subscription Subscription::Of(const QString &player, const QString &kind)
{
    const Subscription held = Kept(player, kind);
    if (kind != u"vip"_s || held.Days())
        return held;
    const Subscription rest = Kept(player, Resting);
    return rest.until > held.until ? rest : held;
}

void Subscription::Save(const QString &player, const QString &kind) const
{
    Database::Run("INSERT OR REPLACE INTO subscriptions VALUES (?, ?, ?, ?)", player, kind, type, until);
}

int Subscription::Days() const
{
    return int(qMax(qint64(0), (until - Now() + Day - 1) / Day));
}

void Subscription::Extend(int days)
{
    until = qMax(until, Now()) + qBound(0, days, 3660) * Day;
}
