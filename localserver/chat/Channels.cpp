#include "Channels.h"

#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/api/Bans.h"
#include "platform/records/AnyJson.h"

#include <set>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

const Tables tables("closed_chats", { "CREATE TABLE closed_chats (chat TEXT PRIMARY KEY)" });

// The channels for groups of levels, by their names in the settings.
const std::set<QString> &Tiers()
{
    static const std::set<QString> tiers = [] {
        std::set<QString> names;
        for (const Json &step : Configuration::Steps("chat_tiers"))
            names.insert(Configuration::ValueIn(step, "server_id"));
        return names;
    }();
    return tiers;
}

bool IsClosed(const QString &chat)
{
    return bool(Database::One<QString>("SELECT chat FROM closed_chats WHERE chat = ?", chat));
}

Response Close(const Request &request)
{
    const QString chat = request.Text(u"chat_type"_s);
    if (request.Number(u"is_closed"_s))
        Database::Run("INSERT OR REPLACE INTO closed_chats VALUES (?)", chat);
    else
        Database::Run("DELETE FROM closed_chats WHERE chat = ?", chat);
    return {};
}

const Operations operations(Caller::Administrator, { { "action_change_close_chat", Close } });

// Tells games that start later that a chat is closed.
const Listener<PreparingGameData> gameDataListener([](PreparingGameData &data) {
    static const std::map<QString, QString> chats{ { u"Public"_s, u"public"_s },
                                                   { u"Tiers"_s, u"tiers"_s },
                                                   { u"Private"_s, u""_s } };
    for (Json &table : data.tables) {
        if (TextOf(table, "name") != u"chat_configs"_s)
            continue;
        for (Json &step : table["steps"]) {
            const auto chat = chats.find(TextOf(step, "name"));
            if (chat == chats.end() || !IsClosed(chat->second))
                continue;
            for (Json &each : step["win_conditions"]) {
                if (TextOf(each, "item") == u"is_closed"_s)
                    each["item_count"] = "1";
            }
        }
    }
});

const Listener<PreparingAppData> listener([](PreparingAppData &data) {
    Json admins = Json::array();
    for (const QString &admin : Database::All<QString>("SELECT id FROM accounts WHERE administrator"))
        admins.push_back(admin.toStdString());
    data.settings["chat_admins"] = admins;
});

}

bool Server::IsChatAdmin(const QString &player)
{
    return bool(Database::One<QString>("SELECT id FROM accounts WHERE id = ? AND administrator", player));
}

ChannelRights ChannelRights::Of(const QString &player, const QString &channel)
{
    ChannelRights rights;
    const bool isGlobal = channel == u"Global"_s;
    if (isGlobal || Tiers().contains(channel)) {
        rights.reads = true;
        rights.writes = !IsClosed(isGlobal ? u"public"_s : u"tiers"_s);
    } else {
        rights = Answered(ChannelEntered{ channel, player }).rights;
    }
    if (IsChatAdmin(player))
        rights.reads = rights.writes = rights.removes = true;
    if (Restriction::Of(player).IsFromChat())
        rights.writes = false;
    return rights;
}
