#include "Bans.h"

#include "Subscriptions.h"
#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

const Tables tables("restrictions",
                    { "CREATE TABLE restrictions (player TEXT PRIMARY KEY REFERENCES accounts(id) "
                      "ON DELETE CASCADE, kind TEXT, reason TEXT, reason_en TEXT, until INTEGER)" });

Restriction Named(const QString &kind)
{
    if (kind == u"online_ban"_s)
        return { kind, u"به خاطر تخلف، نمی‌توانی آنلاین بازی کنی"_s,
                 u"You can't play online because of a rule violation"_s };
    return { kind, u"به خاطر تخلف، گفتگو برایت بسته است"_s,
             u"Your chat is closed because of a rule violation"_s };
}

Response BanAccount(const Request &request)
{
    auto banned = Accounts::WithId(request.Text(u"client_id"_s));
    if (!banned)
        throw Refusal(404, u"no such player"_s);
    Subscription term;
    term.Extend(request.Number(u"duration"_s));
    const QString reason = request.Text(u"reason"_s);
    static const QStringList partial{ u"mute_chat"_s, u"mute_full"_s, u"disable_chat"_s, u"online_ban"_s };
    if (partial.contains(reason)) {
        const Restriction kept = Named(reason);
        Database::Run("INSERT OR REPLACE INTO restrictions VALUES (?, ?, ?, ?, ?)", banned->id, kept.kind,
                      kept.reason, kept.reason_en, term.until);
        Publish(PlayerRestricted{ banned->id });
        return {};
    }
    banned->ban = Ban{ .reason = reason, .reasonEn = reason, .until = term.until };
    if (const QString type = request.Text(u"ban_type"_s); !type.isEmpty())
        banned->ban->type = type;
    Accounts::Save(*banned);
    if (banned->IsBanned())
        Publish(PlayerBanned{ banned->id });
    return {};
}

const Operations operations(Caller::Administrator, { { "ban_account", BanAccount } });

}

Restriction Restriction::Of(const QString &player)
{
    const auto held = Database::One<Restriction>("SELECT * FROM restrictions WHERE player = ? AND until > ?",
                                                 player, Now());
    if (held)
        return *held;
    const auto account = Accounts::WithId(player);
    if (!account || !account->IsRestricted())
        return {};
    const Ban &ban = *account->ban;
    return { ban.type, ban.reason, ban.reasonEn, ban.until };
}

bool Restriction::IsFromChat() const
{
    return !kind.isEmpty() && !IsFromRooms();
}
