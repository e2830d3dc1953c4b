#include "Api.h"

#include "Configuration.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

namespace {

ApiAnswer Success(const QString &data = u""_s)
{
    return { .envelope = { .data = data, .response_type = u"success"_s } };
}

ApiAnswer Success(const Json &data)
{
    return Success(QString::fromStdString(data.dump()));
}

ApiAnswer Refusal(int status, const QString &reason)
{
    return { status, { .data = reason, .response_type = u"error"_s } };
}

ApiAnswer Banned(const Account &account)
{
    const Json why = { { "banned", true },
                       { "client_id", account.id.toStdString() },
                       { "reason", account.ban->reason.toStdString() },
                       { "reason_en", account.ban->reasonEn.toStdString() },
                       { "ban_type", account.ban->type.toStdString() } };
    return Refusal(403, QString::fromStdString(why.dump()));
}

// Texts of the game stand for numbers, too.
int Number(const Json &values, const char *key, int standard = 0)
{
    const auto value = values.find(key);
    if (value == values.end())
        return standard;
    if (value->is_number())
        return value->get<int>();
    bool fits = false;
    const int number = value->is_string() ? QString::fromStdString(*value).toInt(&fits) : 0;
    return fits ? number : standard;
}

Json Parsed(const QString &text)
{
    const Json values = Json::parse(text.toStdString(), nullptr, false);
    return values.is_object() ? values : Json::object();
}

}

Api::Api(Accounts &accounts)
    : accounts(accounts),
      productToken(Configuration::ProductToken()),
      open{ { u"register"_s, &Api::Register },
            { u"getConfig"_s, &Api::Config },
            { u"serverTime"_s, &Api::Time } },
      personal{ { u"login"_s, &Api::Login },
                { u"getUserProfile"_s, &Api::Profile },
                { u"setUserProfile"_s, &Api::SetProfile },
                { u"vip_action"_s, &Api::Vip },
                { u"verification_action"_s, &Api::Verification },
                { u"ban_account"_s, &Api::BanAccount },
                { u"delete_account"_s, &Api::DeleteAccount } }
{
}

ApiAnswer Api::Answer(const QString &operation, const ApiQuestion &question)
{
    const bool isGame = question.token == productToken;
    if (const auto found = open.find(operation); found != open.end())
        return isGame ? (this->*found->second)(question) : Refusal(401, u"wrong product token"_s);

    const auto found = personal.find(operation);
    if (isGame && found == personal.end())
        return Success();
    Account *account = accounts.WithToken(question.token);
    if (!account) {
        accounts.ExpectAgain(question.token);
        return Refusal(401, u"token_expired"_s);
    }
    if (account->IsBanned())
        return Banned(*account);
    try {
        return found == personal.end() ? Success() : (this->*found->second)(question, *account);
    } catch (const Json::exception &problem) { // a value of another type than it should have
        return Refusal(400, QString::fromUtf8(problem.what()));
    }
}

ApiAnswer Api::Register(const ApiQuestion &question)
{
    const QString device = question.Value(u"device_id"_s);
    if (device.isEmpty())
        return Refusal(400, u"device_id is missing"_s);
    Account *known = accounts.WithDevice(device);
    if (known && known->IsBanned())
        return Banned(*known);
    Account &account = known ? *known : accounts.Add(device);
    ApiAnswer answer = Success();
    answer.envelope.token = account.id;
    answer.envelope.jwt = accounts.LogIn(account);
    accounts.Keep();
    return answer;
}

ApiAnswer Api::Config(const ApiQuestion &)
{
    return Success(Configuration::App());
}

ApiAnswer Api::Time(const ApiQuestion &)
{
    return Success(ServerTime());
}

ApiAnswer Api::Login(const ApiQuestion &question, Account &account)
{
    Json data = { { "client_id", account.id.toStdString() },
                  { "gem", 0 },
                  { "invited", account.invited },
                  { "invite_code", account.inviteCode.toStdString() },
                  { "spin", "" },
                  { "vip", std::to_string(account.vip.Days() ? account.vip.type : 0) },
                  { "phone_number", account.phone.toStdString() },
                  { "register_date", account.registered.toStdString() },
                  { "remote_data", nullptr } };
    // Until the device has sent a save of its own again, it may have missed this answer.
    if (account.SessionOf(question.token).save != account.saves)
        data["remote_data"] = account.save.toStdString();
    return Success(data);
}

ApiAnswer Api::Profile(const ApiQuestion &question, Account &account)
{
    const QString id = question.Value(u"client_id"_s);
    const Account *shown = id.isEmpty() ? &account : accounts.WithId(id);
    if (!shown)
        return Refusal(404, u"no such player"_s);
    const Json exposed = Parsed(shown->exposed), save = Parsed(shown->save);
    Json profile = { { "client_id", shown->id.toStdString() },
                     { "client_name", exposed.value("name", "") },
                     { "client_level", Number(exposed, "boarder", 1) },
                     { "avatar", Number(exposed, "avatar", 43) },
                     { "border", exposed.value("legendary_boarder", "-1") },
                     { "verification", shown->verification.Days() ? shown->verification.type : 0 },
                     { "vip", shown->vip.Days() && shown->vip.type == 1 },
                     { "vip_m", shown->vip.Days() && shown->vip.type == 2 },
                     { "version", save.value("version", "") },
                     { "private_chat_permissibility", Number(exposed, "private_chat_permissibility") } };
    if (shown == &account)
        profile["client_number"] = account.phone.toStdString();
    return Success(profile);
}

ApiAnswer Api::SetProfile(const ApiQuestion &question, Account &account)
{
    const QString exposed = question.Value(u"exposed_data"_s), save = question.Value(u"data"_s);
    // A device that never got the answer to its login doesn't know its id, and would wipe the player's save.
    if (!save.isEmpty() && Parsed(exposed).value("client_id", "") != account.id.toStdString())
        return Refusal(409, u"log in first"_s);
    if (!exposed.isEmpty())
        account.exposed = exposed;
    if (!save.isEmpty()) {
        account.save = save;
        account.SessionOf(question.token).save = ++account.saves;
    }
    accounts.Keep();
    return Success();
}

ApiAnswer Api::Vip(const ApiQuestion &question, Account &account)
{
    const QString action = question.Value(u"action"_s);
    Subscription &vip = account.vip;
    if (action == u"get"_s)
        return Success(Json{ { "days", vip.Days() }, { "type", vip.type } });
    if (action != u"new"_s && action != u"set"_s)
        return Refusal(400, u"unknown action"_s);
    if (action == u"new"_s)
        vip.until = 0;
    vip.type = question.Value(u"type"_s).toInt();
    vip.Extend(question.Value(u"duration"_s).toInt());
    accounts.Keep();
    return Success();
}

ApiAnswer Api::Verification(const ApiQuestion &question, Account &account)
{
    const QString action = question.Value(u"action"_s);
    Subscription &badge = account.verification;
    if (action == u"get"_s)
        return Success(Json{ { "duration", badge.Days() }, { "type", badge.type } });
    if (action != u"set"_s)
        return Refusal(400, u"unknown action"_s);
    badge.type = question.Value(u"type"_s).toInt();
    badge.Extend(question.Value(u"duration"_s).toInt());
    accounts.Keep();
    return Success();
}

ApiAnswer Api::BanAccount(const ApiQuestion &question, Account &account)
{
    Account *banned = accounts.WithId(question.Value(u"client_id"_s));
    if (!account.administrator)
        return Refusal(403, u"only for administrators"_s);
    if (!banned)
        return Refusal(404, u"no such player"_s);
    Subscription term;
    term.Extend(question.Value(u"duration"_s).toInt());
    const QString reason = question.Value(u"reason"_s);
    banned->ban = Ban{ .reason = reason, .reasonEn = reason, .until = term.until };
    accounts.Keep();
    return Success();
}

ApiAnswer Api::DeleteAccount(const ApiQuestion &, Account &account)
{
    accounts.Remove(QString(account.id));
    accounts.Keep();
    return Success();
}
