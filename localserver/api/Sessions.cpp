#include "Sessions.h"

#include "Subscriptions.h"
#include "localserver/Accounts.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

// Can be repeated if the answer was lost: it just starts another session.
Response Register(const Request &request)
{
    const QString device = request.Text(u"device_id"_s);
    if (device.isEmpty())
        throw Refusal(400, u"device_id is missing"_s);
    const auto known = Accounts::WithDevice(device);
    if (known && known->IsBanned())
        throw known->WhyBanned();
    const Account account = known ? *known : Accounts::Add(device);
    Response answer;
    answer.envelope.token = account.id;
    answer.envelope.jwt = Accounts::LogIn(account, request.address);
    return answer;
}

Response Login(const Request &request)
{
    Account account = *Accounts::WithId(request.player);
    const Subscription vip = Subscription::Of(account.id, u"vip"_s);
    Json data = { { "client_id", account.id.toStdString() },
                  { "gem", 0 },
                  { "invited", account.invited },
                  { "invite_code", account.inviteCode.toStdString() },
                  { "spin", "" },
                  { "vip", std::to_string(vip.Days() ? vip.type : 0) },
                  { "phone_number", account.phone.toStdString() },
                  { "register_date", account.registered.toStdString() },
                  { "remote_data", nullptr } };
    // Sent until the device uploads a save of its own, because it may have missed this answer.
    if (Accounts::SaveOf(request.token) != account.saves)
        data["remote_data"] = account.save.toStdString();
    if (std::exchange(account.returning, 0))
        Accounts::Save(account);
    return Answered(LoggedIn{ account.id, std::move(data) }).answer;
}

Response DeleteAccount(const Request &request)
{
    Accounts::Remove(request.player);
    Publish(AccountDeleted{ request.player });
    return {};
}

const Operations open(Caller::Game, { { "register", Register } });
const Operations personal(Caller::Player, { { "login", Login }, { "delete_account", DeleteAccount } });

}
