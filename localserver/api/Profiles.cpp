#include "Profiles.h"

#include "Profanity.h"
#include "Subscriptions.h"
#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "platform/records/AnyJson.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int MaxNameLength = 40, MaxBioLength = 500; // more than the game allows
constexpr int MaxListLength = 20'000;                 // for lists that are sent only with the profile
constexpr int MaxSaveLength = 500'000; // a usual save is far smaller; each view of the profile parses it

std::string Text(const Json &values, const char *key, const char *standard)
{
    return values.contains(key) ? TextOf(values, key).toStdString() : standard;
}

Json Parsed(const QString &text)
{
    const Json values = AnyJson(text);
    return values.is_object() ? values : Json::object();
}

// Empty if it's too long: a part of it couldn't be parsed.
std::string Whole(const Json &values, const char *key, int longest = MaxListLength)
{
    const QString text = TextOf(values, key);
    return text.size() > longest ? std::string() : text.toStdString();
}

// Achievements are wrapped in another object.
Json Numbers(const Json &values, const char *key, const char *inner = "")
{
    const Json list = values.value(key, Json::array());
    if (list.is_object())
        return Numbers(list, inner);
    const bool fits = list.is_array() &&
                      std::ranges::all_of(list, [](const Json &each) { return each.is_number_integer(); });
    return fits ? list : Json::array();
}

// 1: everybody, 2: only the player himself.
int Visibility(const Json &save, const char *key)
{
    const QString chosen = TextOf(save, key);
    return chosen == u"Private"_s ? 2 : chosen == u"Public"_s ? 1 : 0;
}

// Invisible characters could reverse the text around the name. Persian needs the non-joiner.
bool IsHiddenMark(QChar letter)
{
    constexpr QChar NonJoiner(0x200c);
    return letter.category() == QChar::Other_Format && letter != NonJoiner;
}

// A name must fit in one line. If too little is left of it, the player becomes a guest.
QString NameToKeep(QString wish, const QString &id)
{
    wish.removeIf(IsHiddenMark);
    const QString name = Censored(
        wish.size() > MaxNameLength || wish.contains(u'\n') ? wish.simplified().left(MaxNameLength) : wish,
        {});
    return name == wish || name.size() > 2 ? name : u"Guest_"_s + id.first(id.size() / 2);
}

// The part of a player's data that others see, within its valid ranges. It is sent in every list that he
// appears in, so if it's too large, only short values are kept.
Json ShownToOthers(const Json &json, const Account &account)
{
    constexpr size_t MaxLength = 4000, MaxPartLength = 300, MaxParts = 30;
    Json shown = Json::object();
    const bool isFine = json.dump().size() <= MaxLength;
    for (const auto &[key, value] : json.items()) {
        if (isFine || (shown.size() < MaxParts && key.size() + value.dump().size() <= MaxPartLength))
            shown[key] = value;
    }
    shown["name"] = NameToKeep(TextOf(json, "name"), account.id).toStdString();
    const int last = Configuration::LastLevel();
    if (const int level = NumberIn(json, "boarder"); level < 0 || level > last)
        shown["boarder"] = std::to_string(std::clamp(level, 0, last));
    return shown;
}

Response Profile(const Request &request)
{
    const QString id = request.Text(u"client_id"_s);
    const auto shown = Accounts::WithId(id.isEmpty() ? request.player : id);
    if (!shown)
        throw Refusal(404, u"no such player"_s);
    const Json exposed = Parsed(shown->exposed), save = Parsed(shown->save);
    const Subscription vip = Subscription::Of(shown->id, u"vip"_s),
                       verification = Subscription::Of(shown->id, u"verification"_s);
    Json profile = { { "client_id", shown->id.toStdString() },
                     { "client_name", TextOf(exposed, "name").toStdString() },
                     { "client_level", NumberIn(exposed, "boarder", 1) },
                     { "avatar", NumberIn(exposed, "avatar", 43) },
                     { "border", Text(exposed, "legendary_boarder", "-1") },
                     { "verification", verification.Days() ? verification.type : 0 },
                     { "vip", int(vip.Days() && vip.type == 1) },
                     { "vip_m", int(vip.Days() && vip.type == 2) },
                     { "version", Whole(save, "version", MaxNameLength) },
                     { "bio", Censored(TextOf(save, "bio").left(MaxBioLength), u"***"_s).toStdString() },
                     { "achievements", Numbers(exposed, "achievements", "Achievements") },
                     { "chamber_cup", Numbers(exposed, "chamber_cups") },
                     { "win_online", Whole(save, "win_online") },
                     { "lose_online", Whole(save, "lose_online") },
                     { "shop_info", Whole(save, "shop_info") },
                     { "friend_visibility", Visibility(save, "profile_friend_visibility") },
                     { "profile_souvenir_visibility", Visibility(save, "profile_souvenir_visibility") },
                     { "private_chat_permissibility", NumberIn(exposed, "private_chat_permissibility") } };
    if (shown->id == request.player)
        profile["client_number"] = shown->phone.toStdString();
    return Answered(ProfileShown{ shown->id, request.player, std::move(profile) }).profile;
}

Response SetProfile(const Request &request)
{
    Account account = *Accounts::WithId(request.player);
    const QString exposed = request.Text(u"exposed_data"_s), save = request.Text(u"data"_s);
    // Without the id, the device has missed the answer to its login: its empty save would replace the
    // player's.
    if (!save.isEmpty() && Parsed(exposed).value("client_id", "") != account.id.toStdString())
        throw Refusal(409, u"log in first"_s);
    if (save.size() > MaxSaveLength)
        throw Refusal(413, u"too long"_s);
    QString name;
    if (!exposed.isEmpty()) {
        const Json json = Parsed(exposed), shown = ShownToOthers(json, account);
        name = TextOf(shown, "name");
        account.exposed = shown == json ? exposed : QString::fromStdString(shown.dump());
    }
    if (!save.isEmpty()) {
        account.save = save;
        Accounts::SetSaveOf(request.token, ++account.saves);
    }
    Accounts::Save(account);
    if (!save.isEmpty())
        Publish(SaveKept{ account, Parsed(save), Parsed(exposed) });
    return Json{ { "client_id", account.id.toStdString() }, { "client_name", name.toStdString() } };
}

const Operations operations(Caller::Player,
                            { { "getUserProfile", Profile }, { "setUserProfile", SetProfile } });

}

Json Server::ExposedOf(const QString &player)
{
    const auto text =
        Database::One<QString>("SELECT coalesce(exposed, '') FROM accounts WHERE id = ?", player);
    if (!text)
        return nullptr;
    Json exposed = Parsed(*text);
    exposed["client_id"] = player.toStdString();
    // Subscriptions come from the server's own records, not from the player's game.
    const Subscription vip = Subscription::Of(player, u"vip"_s),
                       badge = Subscription::Of(player, u"verification"_s);
    exposed["VIP"] = int(vip.Days() && vip.type == 1);
    exposed["VIPm"] = int(vip.Days() && vip.type == 2);
    exposed["VERIFICATION_TYPE"] = badge.Days() ? badge.type : 0;
    static const QString king = TextOf(Configuration::Table(u"app_data"_s), "king_id");
    if (exposed.contains("is_king"))
        exposed["is_king"] = player == king ? "True" : "False";
    return exposed;
}

int Server::NumberIn(const Json &shown, const char *key, int standard)
{
    bool fits = false;
    const int number = TextOf(shown, key).toInt(&fits);
    return fits ? number : standard;
}

Json Server::SummaryOf(const QString &player)
{
    const Json shown = ExposedOf(player);
    return { { "client_id", player.toStdString() },
             { "name", TextOf(shown, "name").toStdString() },
             { "avatar", NumberIn(shown, "avatar", 43) },
             { "boarder", NumberIn(shown, "boarder", 1) },
             { "legendary_boarder", NumberIn(shown, "legendary_boarder", -1) },
             { "VERIFICATION_TYPE", NumberIn(shown, "VERIFICATION_TYPE") } };
}
