#include "OnlinePlay.h"

#include "Bans.h"
#include "RealTime.h"
#include "Subscriptions.h"

#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/edge/EdgeRoomServer.h"
#include "localserver/rooms/PlayerIntroduced.h"

#include "core/records/MapType.h"
#include "platform/ValueOr.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

// Why the player can't play online; "free" if he can.
Ban HeldFrom(const Account &account)
{
    if (account.IsRestricted())
        return *account.ban;
    Restriction held = Restriction::Of(account.id);
    if (const int days = Subscription{ .until = held.until }.Days(); days > 0 && days <= 365) {
        held.reason += u"\n%1 روز مانده"_s.arg(days);
        held.reason_en += days == 1 ? u"\nUntil tomorrow"_s : u"\n%1 days left"_s.arg(days);
    }
    return { .reason = held.reason,
             .reasonEn = held.reason_en,
             .type = held.kind.isEmpty() ? u"free"_s : held.kind };
}

// Whether the player may play online, and which maps there are.
Response OnlineData(const Request &request)
{
    const Account account = *Accounts::WithId(request.player);
    const Ban ban = HeldFrom(account);
    const bool isOut = ban.type == u"online_ban"_s;
    const Json &categories = Configuration::Record("online_maps_categories");
    Json data = { { "is_online_active", Configuration::Setting("online_active") == 1 },
                  { "client_id", account.id.toStdString() },
                  { "client_status", isOut ? "banned" : ban.type.toStdString() },
                  { "ban_type", ban.type == u"free"_s ? "" : ban.type.toStdString() },
                  { "ban_reason", ban.reason.toStdString() },
                  { "ban_reason_en", ban.reasonEn.toStdString() },
                  { "categories", categories.is_null() ? Json{ { "steps", Json::array() } } : categories } };
    return Answered(PreparingOnlineData{ std::move(data) }).data;
}

// The badge comes from the server's own records.
const Listener<PlayerIntroduced> introduced([](PlayerIntroduced &now) {
    const Subscription badge = Subscription::Of(now.player.PlayerId, u"verification"_s);
    now.player.VerificationType = VerificationType(badge.Days() ? badge.type : 0);
});

// Of one map, or of all maps of a kind.
struct Count {
    int players = 0, rooms = 0;

    void Add(int people)
    {
        players += people;
        ++rooms;
    }
    Json AsJson() const { return { { "0", players }, { "1", rooms } }; }
};

struct Counts {
    std::map<std::string, Count> kinds; // by the name of their MapType
    std::map<std::string, std::map<std::string, Count>> maps;
    Count all;

    void Add(const VNRPlexoConnection::RoomCacheResponsePacket &room, int people)
    {
        const auto property = [&](const QString &key) { return ValueOr(*room.Properties, key); };
        const std::string kind = NameOf(MapType(property(u"category_type"_s).toInt())).toStdString();
        kinds[kind].Add(people);
        maps[kind][property(u"game_mode"_s).toStdString()].Add(people);
        all.Add(people);
    }
};

// Includes maps without a room: the game would keep showing their last counts.
Counts EmptyCounts()
{
    Counts counts;
    for (const Json &step : Configuration::Steps("online_maps_data_v2")) {
        const int kind = Configuration::ValueIn(step, "category_type").toInt();
        const std::string name = NameOf(MapType(kind)).toStdString(), id = step.value("name", "");
        counts.kinds[name];
        counts.maps[name][id.substr(0, id.find('_'))];
    }
    return counts;
}

Response Counters(const Request &)
{
    static const Counts empty = EmptyCounts();
    Counts counts = empty;
    if (RealTime::rooms)
        RealTime::rooms->Rooms.ForEach([&](const auto &room, int people) { counts.Add(room, people); });
    Json kinds = Json::object(), maps = Json::object();
    for (const auto &[kind, count] : counts.kinds)
        kinds[kind] = count.AsJson();
    for (const auto &[kind, ofKind] : counts.maps) {
        Json &list = maps[kind] = Json::array();
        for (const auto &[id, count] : ofKind) {
            list.push_back(count.AsJson());
            list.back()["2"] = id;
        }
    }
    const int talking = RealTime::PeopleAt(u"chat"_s);
    const int online = std::max(RealTime::PeopleAt(u"realtime"_s), counts.all.players + talking);
    return Json{
        { "0", kinds }, { "1", maps }, { "2", online }, { "3", counts.all.rooms }, { "4", talking }
    };
}

Response IsActive(const Request &)
{
    return Json{ { "is_online_active", Configuration::Setting("online_active") == 1 } };
}

const Operations operations(Caller::Player, { { "get_online_data", OnlineData } });
const Operations open(Caller::Game, { { "get_counters", Counters }, { "onlineActive", IsActive } });
}
