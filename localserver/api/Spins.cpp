#include "Sessions.h"

#include "localserver/Accounts.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

// The wheel is free once a day. The player's save has the time of the last free spin.
bool IsFree(const QString &player)
{
    const auto save = AnyJson(Accounts::WithId(player)->save);
    return Since(SecondsIn(TextOf(save, "last_spin_time"))) >= Day;
}

Response Spin(const Request &request)
{
    return IsFree(request.player) ? u"1"_s : u"0"_s;
}

const Listener<LoggedIn> loggedIn([](LoggedIn &login) {
    login.answer["spin"] = IsFree(login.player) ? "1" : "0";
});
const Operations operations(Caller::Player, { { "spin", Spin } });

}
