#include "Bans.h"

#include "Subscriptions.h"
#include "localserver/Accounts.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

Answer BanAccount(const Question &question)
{
    auto banned = Accounts::WithId(question.Text(u"client_id"_s));
    if (!banned)
        throw Refusal(404, u"no such player"_s);
    Subscription term;
    term.Extend(question.Number(u"duration"_s));
    const QString reason = question.Text(u"reason"_s);
    banned->ban = Ban{ .reason = reason, .reasonEn = reason, .until = term.until };
    if (const QString type = question.Text(u"ban_type"_s); !type.isEmpty())
        banned->ban->type = type;
    Accounts::Keep(*banned);
    if (banned->IsBanned())
        Tell(PlayerBanned{ banned->id });
    return {};
}

const Operations operations(Asker::Administrator, { { "ban_account", BanAccount } });

}
