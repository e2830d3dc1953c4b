#include "Comments.h"
#include "RealTime.h"

#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Pages.h"
#include "localserver/edge/EdgeRoomServer.h"

#include "core/records/MapType.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomRoundData.h"
#include "platform/ValueOr.h"
#include "platform/records/AnyJson.h"
#include "platform/records/CompressedText.h"

#include <QFileInfo>
#include <QResource>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

static void OpenFilms() // Q_INIT_RESOURCE doesn't work inside a namespace
{
    Q_INIT_RESOURCE(films);
}

namespace {

const Tables tables("feed",
                    { "CREATE TABLE feed_marks (content INTEGER,"
                      " player TEXT REFERENCES accounts(id) ON DELETE CASCADE, seen INTEGER, liked INTEGER,"
                      " PRIMARY KEY (content, player))" });

// Serves the videos that filmmaker/ has rendered.
QHttpServerResponse Film(const QHttpServerRequest &request)
{
    OpenFilms();
    const QFileInfo name(request.url().path());
    const QResource file(u":/assets/films/"_s + name.fileName());
    if (!file.isValid())
        return QHttpServerResponse(QHttpServerResponse::StatusCode::NotFound);
    return { name.suffix() == u"mp4"_s ? "video/mp4" : "image/jpeg", file.uncompressedData() };
}

// --- contents

// Adds the number of views, likes and comments to an authored item.
void Count(Json &content)
{
    const int id = content.at("id");
    const auto sum = [id](const char *sql) { return *Database::One<qint64>(sql, id); };
    content["seen_count"] = sum("SELECT coalesce(sum(seen), 0) FROM feed_marks WHERE content = ?");
    content["like_count"] = sum("SELECT coalesce(sum(liked), 0) FROM feed_marks WHERE content = ?");
    content["comment_count"] = CountComments(u"feed"_s, id);
    content["create_time"] = "2026-03-21T08:30:00+00:00";
}

Json Feed()
{
    Json feed = Configuration::Table(u"feed"_s);
    for (Json &content : feed["preview"]["contents"])
        Count(content);
    for (Json &strip : feed["contents"]) {
        for (Json &content : strip["contents"])
            Count(content);
    }
    return feed;
}

Json Find(int id)
{
    const Json feed = Configuration::Table(u"feed"_s);
    std::vector<Json> strips = feed["contents"];
    strips.push_back(feed["preview"]);
    for (const Json &strip : strips) {
        for (const Json &content : strip["contents"]) {
            if (content.at("id") == id)
                return content;
        }
    }
    throw Refusal(404, u"not_found"_s);
}

// --- games to watch

using Room = VNRPlexoConnection::LiveRoomInfo;
using GameRoom = VNRPlexoConnection::RoomCacheResponsePacket;

constexpr size_t MaxRooms = 50;

QString Property(const GameRoom &room, const QString &key)
{
    return ValueOr(*room.Properties, key);
}

// The room's game, if everybody may watch it.
std::optional<RoomMetaData> Watchable(const GameRoom &room)
{
    const auto found = room.Properties->find(u"room_meta_data"_s);
    if (found == room.Properties->end())
        return std::nullopt;
    auto data = FromJson<RoomMetaData>(Decompress(found->second));
    if (!data.HaveVisitor || data.RoomState != RoomState::Started || !data.RoomPassword.isEmpty())
        return std::nullopt;
    return data;
}

// Players and score are public; the password and the cards are not.
Room PublicPart(const GameRoom &game, RoomMetaData data)
{
    const auto &properties = *game.Properties;
    data.ShuffledCards.clear();
    Room room;
    static_cast<VNRPlexoConnection::RoomDescription &>(room) = game;
    room.Properties = VNRPlexoConnection::TextMap(std::map<QString, QString>());
    for (const QString &key : { u"category_type"_s, u"category_sub_type"_s, u"game_mode"_s,
                                u"room_players_data"_s, u"room_players_prediction_data"_s }) {
        if (properties.contains(key))
            (*room.Properties)[key] = properties.at(key);
    }
    (*room.Properties)[u"room_meta_data"_s] = Compress(ToJson(data));
    if (properties.contains(u"room_round_data"_s)) {
        const auto now = FromJson<RoomRoundData>(Decompress(properties.at(u"room_round_data"_s)));
        RoomRoundData score;
        score.Round = now.Round;
        score.TeamARoundScore = now.TeamARoundScore;
        score.TeamBRoundScore = now.TeamBRoundScore;
        (*room.Properties)[u"room_round_data"_s] = Compress(ToJson(score));
    }
    return room;
}

// For each kind of map: the maps with games to watch, and their number.
Json WatchableMaps()
{
    std::map<std::string, std::map<std::string, int>> players;
    if (RealTime::rooms)
        RealTime::rooms->Rooms.ForEach([&](const GameRoom &room, int people) {
            if (Watchable(room))
                players[NameOf(MapType(Property(room, u"category_type"_s).toInt())).toStdString()]
                       [Property(room, u"game_mode"_s).toStdString()] += people;
        });
    Json maps = Json::object();
    for (const auto &[kind, ofKind] : players) {
        for (const auto &[map, count] : ofKind)
            maps[kind].push_back({ { "0", map }, { "1", count } });
    }
    return maps;
}

Response LiveRooms(const Request &request)
{
    const QString map = request.Text(u"mode"_s);
    std::vector<Room> rooms;
    if (RealTime::rooms)
        RealTime::rooms->Rooms.ForEach([&](const GameRoom &room, int) {
            if (rooms.size() >= MaxRooms || Property(room, u"game_mode"_s) != map)
                return;
            if (auto data = Watchable(room))
                rooms.push_back(PublicPart(room, std::move(*data)));
        });
    if (rooms.empty())
        throw Refusal(404, u"not_found"_s);
    return rooms;
}

// --- likes and views

Response Get(const Request &)
{
    Json feed = Feed();
    feed["new_visitors_game_modes"] = WatchableMaps();
    return feed;
}

Response GetNews(const Request &request)
{
    const int id = request.Number(u"content_id"_s);
    Json content = Find(id);
    Count(content);
    return Json{ { "content", content },
                 { "comments", CommentsOn(u"feed"_s, id, request.Text(u"comment_page"_s).toInt()) } };
}

void Mark(const Request &request, const char *change)
{
    const int content = Find(request.Number(u"content_id"_s)).at("id");
    Database::Run("INSERT OR IGNORE INTO feed_marks VALUES (?, ?, 0, 0)", content, request.player);
    Database::Run(change, content, request.player);
}

Response See(const Request &request)
{
    Mark(request, "UPDATE feed_marks SET seen = seen + 1 WHERE content = ? AND player = ?");
    return {};
}

Response Like(const Request &request)
{
    Mark(request, "UPDATE feed_marks SET liked = 1 WHERE content = ? AND player = ?");
    return {};
}

Response TakeLikeBack(const Request &request)
{
    Mark(request, "UPDATE feed_marks SET liked = 0 WHERE content = ? AND player = ?");
    return {};
}

const Pages pages({ { "feedFilm", "films/", Film } });

const Listener<ThreadEntered> listener([](ThreadEntered &entered) {
    if (entered.place == u"feed"_s)
        entered.rights.exists = !Find(entered.owner).is_null();
});

const Operations operations(Caller::Player, { { "vexa_cinema_action?action=get", Get },
                                              { "vexa_cinema_action?action=get_news", GetNews },
                                              { "vexa_cinema_action?action=get_comments", GetNews },
                                              { "vexa_cinema_action?action=seen", See },
                                              { "vexa_cinema_action?action=like", Like },
                                              { "vexa_cinema_action?action=dislike", TakeLikeBack } });
const Operations open(Caller::Game, { { "get_visitor_game_mode", LiveRooms } });
}
