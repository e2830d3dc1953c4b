#include "Blocks.h"
#include "Comments.h"
#include "Leaderboards.h"
#include "Profanity.h"
#include "Profiles.h"
#include "Souvenirs.h"
#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

#include <algorithm>
#include <cmath>
#include <set>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int Columns = 16; // and rows; cells are counted from the centre
constexpr int RecentVisitors = 20;
constexpr int StrollLength = 20; // cities
constexpr int MaxOfAKind = 100;  // copies sent with an inventory
constexpr int MaxNameLength = 40;
constexpr qsizetype MaxMapLength = 100'000; // each visitor downloads it; a full map takes a quarter of this
// The souvenirs in the inventory of a player's first city.
constexpr int Welcome[]{ 3, 3, 3, 4, 9, 9, 13, 13, 2, 18, 20, 21 };

const Tables tables(
    "cities",
    { "CREATE TABLE cities (id INTEGER PRIMARY KEY AUTOINCREMENT,"
      " owner TEXT REFERENCES accounts(id) ON DELETE CASCADE, name TEXT, meta TEXT, map TEXT,"
      " renamed INTEGER, created INTEGER, edited INTEGER)",
      "CREATE INDEX cities_of_owner ON cities (owner)",
      "CREATE TABLE city_likes (city INTEGER REFERENCES cities(id) ON DELETE CASCADE,"
      " player TEXT REFERENCES accounts(id) ON DELETE CASCADE, since INTEGER, PRIMARY KEY (city, player))",
      "CREATE TABLE city_visits (city INTEGER REFERENCES cities(id) ON DELETE CASCADE,"
      " player TEXT REFERENCES accounts(id) ON DELETE CASCADE, times INTEGER, last INTEGER,"
      " PRIMARY KEY (city, player))",
      "CREATE TABLE music_counts (music INTEGER, player TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
      " listens INTEGER, purchases INTEGER, PRIMARY KEY (music, player))" });

struct City {
    int id = 0;
    QString owner = "", name = "", meta = "", map = "";
    int renamed = 0;
    qint64 created = 0, edited = 0;

    void Fields(FieldList &list)
    {
        list("id", id)("owner", owner)("name", name)("meta", meta)("map", map)("renamed", renamed);
        list("created", created)("edited", edited);
    }
};

// A souvenir on the map.
struct Tile {
    int x = 0, y = 0, size = 1, item = 0;
};

constexpr double MaxNumber = 1e6; // limit for every number in a map

int Whole(const Json &value)
{
    if (!value.is_number_integer() || std::abs(value.get<double>()) > MaxNumber)
        throw Refusal(400, u"no such map"_s);
    return value.get<int>();
}

int SizeIn(const Json &geo)
{
    const Json scale = geo.value("scale_multiplier", Json());
    if (!scale.is_number() || std::abs(scale.get<double>()) > MaxNumber)
        throw Refusal(400, u"no such map"_s);
    return int(std::lround(scale.get<double>()));
}

// Checked strictly, because every visitor's game parses the same text and would fail on a bad one.
std::vector<Tile> TilesIn(const QString &map)
{
    std::vector<Tile> tiles;
    if (map.isEmpty())
        return tiles;
    const Json json = AnyJson(map);
    const Json all = json.is_object() ? json.value("tiles", Json()) : Json();
    if (!all.is_array() || all.size() > Columns * Columns)
        throw Refusal(400, u"no such map"_s);
    for (const Json &each : all) {
        const Json geo = each.is_object() ? each.value("geo", Json()) : Json();
        if (!geo.is_object() || !geo.value("flip_x", Json()).is_boolean())
            throw Refusal(400, u"no such map"_s);
        tiles.push_back({ Whole(geo.value("x", Json())), Whole(geo.value("y", Json())), SizeIn(geo),
                          Whole(each.value("souvenir_id", Json())) });
    }
    return tiles;
}

// The rarer a souvenir is, the larger it may be placed: see "zoom_config".
int MaxSize(int item)
{
    const int editions = Souvenirs::Editions(item);
    for (const Json &step : Configuration::Steps("souvenir_city_config")) {
        if (TextOf(step, "name") != u"zoom_config"_s)
            continue;
        int size = 0;
        for (const Json &range : step.value("win_conditions", Json::array())) {
            ++size;
            const QString span = TextOf(range, "item_count");
            if (span.section(u'-', 0, 0).toInt() <= editions && editions <= span.section(u'-', -1).toInt())
                return size;
        }
    }
    return 1;
}

// Souvenirs must lie inside the grid and not overlap.
void CheckPlaces(const std::vector<Tile> &tiles)
{
    std::set<std::pair<int, int>> taken;
    for (const Tile &tile : tiles) {
        if (tile.size < 1 || tile.size > MaxSize(tile.item))
            throw Refusal(409, u"too large"_s);
        for (int cell = 0; cell < tile.size * tile.size; ++cell) {
            const int x = tile.x + cell / tile.size, y = tile.y + cell % tile.size;
            const bool inside = std::min(x, y) >= -Columns / 2 && std::max(x, y) < Columns / 2;
            if (!inside || !taken.emplace(x, y).second)
                throw Refusal(409, u"no room there"_s);
        }
    }
}

std::map<int, int> PlacedBy(const QString &owner, int exceptIn = 0)
{
    std::map<int, int> placed;
    for (const QString &map :
         Database::All<QString>("SELECT map FROM cities WHERE owner = ? AND id <> ?", owner, exceptIn)) {
        for (const Tile &tile : TilesIn(map))
            ++placed[tile.item];
    }
    return placed;
}

// Each copy of a souvenir can stand in one city at a time.
void CheckOwned(const City &city, const std::vector<Tile> &tiles)
{
    std::map<int, int> placed = PlacedBy(city.owner, city.id);
    for (const Tile &tile : tiles)
        ++placed[tile.item];
    for (const Tile &tile : tiles) {
        if (placed.at(tile.item) > Souvenirs::CountOf(city.owner, tile.item))
            throw Refusal(409, u"not yours"_s);
    }
}

City Find(int id)
{
    const auto found = Database::One<City>("SELECT * FROM cities WHERE id = ?", id);
    if (!found)
        throw Refusal(404, u"no such city"_s);
    return *found;
}

City OwnCity(const Request &request)
{
    const City city = Find(request.Number(u"city_id"_s));
    if (city.owner != request.player)
        throw Refusal(403, u"not your city"_s);
    return city;
}

Json Visitors(int city)
{
    Json all = Json::array();
    for (const QString &player :
         Database::All<QString>("SELECT player FROM city_visits WHERE city = ? ORDER BY last DESC LIMIT ?",
                                city, RecentVisitors))
        all.push_back(PlayerCard(player));
    return all;
}

Json AsJson(const City &city)
{
    Json json = { { "id", city.id },
                  { "client_id", city.owner.toStdString() },
                  { "name", city.name.toStdString() },
                  { "recent_visitors", Visitors(city.id) },
                  { "meta_data", city.meta.toStdString() },
                  { "map_data", city.map.toStdString() },
                  { "change_name_counter", city.renamed },
                  { "created_at", IsoDate(city.created) } };
    json["edited_at"] = city.edited ? Json(IsoDate(city.edited)) : Json();
    return json;
}

Json LikeOf(int city, const QString &player)
{
    const auto since =
        Database::One<qint64>("SELECT since FROM city_likes WHERE city = ? AND player = ?", city, player);
    if (!since)
        return nullptr;
    return { { "id", 0 },
             { "client_id", player.toStdString() },
             { "map_id", city },
             { "created_at", IsoDate(*since) } };
}

void Visit(int city, const QString &player)
{
    Database::Run("INSERT INTO city_visits VALUES (?, ?, 1, ?)"
                  " ON CONFLICT DO UPDATE SET times = times + 1, last = excluded.last",
                  city, player, Now());
}

int Likes(int city)
{
    return *Database::One<int>("SELECT count(*) FROM city_likes WHERE city = ?", city);
}

int Views(int city)
{
    return *Database::One<int>("SELECT coalesce(sum(times), 0) FROM city_visits WHERE city = ?", city);
}

// Without an id, returns the owner's first city.
Response Get(const Request &request)
{
    const QString owner = request.Text(u"client_id"_s);
    if (!Accounts::WithId(owner))
        throw Refusal(404, u"no such player"_s);
    const auto ids = Database::All<int>("SELECT id FROM cities WHERE owner = ? ORDER BY id", owner);
    const int wanted =
        request.Text(u"city_id"_s).isEmpty() ? (ids.empty() ? 0 : ids.front()) : request.Number(u"city_id"_s);
    const auto city = Database::One<City>("SELECT * FROM cities WHERE id = ? AND owner = ?", wanted, owner);
    if (city && owner != request.player)
        Visit(city->id, request.player);
    return Json{ { "client_data", PlayerCard(owner) },
                 { "souvenirs",
                   AnyJson(ToDocument(Souvenirs::OfEachKind(owner, MaxOfAKind, PlacedBy(owner)))) },
                 { "city", city ? AsJson(*city) : Json() },
                 { "city_ids", ids },
                 { "client_like", city ? LikeOf(city->id, request.player) : Json() },
                 { "total_likes_count", city ? Likes(city->id) : 0 },
                 { "total_views_count", city ? Views(city->id) : 0 } };
}

size_t MaxCities()
{
    for (const Json &step : Configuration::Steps("souvenir_city_config")) {
        if (TextOf(step, "name") == u"unlock_cost"_s)
            return step.value("win_conditions", Json::array()).size();
    }
    return 1;
}

Response Create(const Request &request)
{
    const int cities = *Database::One<int>("SELECT count(*) FROM cities WHERE owner = ?", request.player);
    if (size_t(cities) >= MaxCities())
        throw Refusal(409, u"no more cities"_s);
    const Json meta{ { "background_id", request.Number(u"background_id"_s) },
                     { "music_id", -1 },
                     { "comments_enabled", true } };
    Database::Run("INSERT INTO cities (owner, name, meta, map, renamed, created, edited)"
                  " VALUES (?, ?, ?, '', 0, ?, 0)",
                  request.player, Censored(request.Text(u"name"_s).left(MaxNameLength), u"***"_s),
                  QString::fromStdString(meta.dump()), Now());
    const int id = *Database::One<int>("SELECT max(id) FROM cities WHERE owner = ?", request.player);
    if (cities == 0) {
        for (const int item : Welcome)
            Souvenirs::Give(request.player, item);
    }
    return Json{ { "id", id } };
}

// The game has reported the purchase, or the tune is in the player's save, where gifts appear too.
bool OwnsMusic(const QString &player, int music)
{
    if (Database::One<int>("SELECT music FROM music_counts WHERE music = ? AND player = ? AND purchases > 0",
                           music, player))
        return true;
    const Json shop = AnyJson(TextOf(AnyJson(Accounts::WithId(player)->save), "shop_info"));
    const Json owned = shop.is_object() ? shop.value("MB", Json()) : Json();
    return std::ranges::find(owned, Json(music)) != owned.end();
}

void CheckMeta(const City &city, const QString &meta)
{
    const Json json = AnyJson(meta);
    if (!json.is_object() || !json.value("comments_enabled", Json()).is_boolean())
        throw Refusal(400, u"no such settings"_s);
    Whole(json.value("background_id", Json(0)));
    const int music = Whole(json.value("music_id", Json()));
    if (music >= 0 && music != AnyJson(city.meta).value("music_id", -1) && !OwnsMusic(city.owner, music))
        throw Refusal(409, u"not your music"_s);
}

Response Update(const Request &request)
{
    City city = OwnCity(request);
    const QString name = request.Text(u"name"_s).trimmed(), meta = request.Text(u"meta_data"_s),
                  map = request.Text(u"map_data"_s);
    if (name.size() > MaxNameLength || std::max(meta.size(), map.size()) > MaxMapLength)
        throw Refusal(400, u"too long"_s);
    if (!name.isEmpty()) {
        city.name = Censored(name, u"***"_s);
        ++city.renamed;
    }
    if (!meta.isEmpty()) {
        CheckMeta(city, meta);
        city.meta = meta;
    }
    if (!map.isEmpty()) {
        const auto tiles = TilesIn(map);
        CheckPlaces(tiles);
        CheckOwned(city, tiles);
        city.map = tiles.empty() ? u""_s : map; // empty cities aren't offered for a stroll
    }
    city.edited = Now();
    Database::Put("cities", city);
    return {};
}

// Liking a city again removes the like.
Response React(const Request &request)
{
    const City city = Find(request.Number(u"city_id"_s));
    const bool liked =
        !Database::Run("DELETE FROM city_likes WHERE city = ? AND player = ?", city.id, request.player);
    if (liked)
        Database::Run("INSERT INTO city_likes VALUES (?, ?, ?)", city.id, request.player, Now());
    Leaderboards::Set(city.owner, u"souvenir_city_like"_s,
                      *Database::One<int>("SELECT count(*) FROM city_likes JOIN cities ON cities.id = city"
                                          " WHERE owner = ?",
                                          city.owner));
    return Json{ { "reaction_type", liked ? 1 : 2 } };
}

struct Stop {
    QString owner_id = "";
    int city_id = 0;
    void Fields(FieldList &list) { list("owner_id", owner_id)("city_id", city_id); }
};

// Cities of computer players come last.
Response Stroll(const Request &request)
{
    const auto stops =
        Database::All<Stop>("SELECT owner AS owner_id, id AS city_id FROM cities"
                            " WHERE owner <> ? AND map <> ''"
                            " ORDER BY owner IN (SELECT player FROM neighbours), random() LIMIT ?",
                            request.player, StrollLength);
    return Json{ { "cities", AnyJson(ToDocument(stops)) } };
}

// --- music

struct Count {
    int music_id = 0, listen_count = 0, purchase_count = 0;
    void Fields(FieldList &list)
    {
        list("music_id", music_id)("listen_count", listen_count)("purchase_count", purchase_count);
    }
};

Response MusicCounts(const Request &)
{
    const auto counts =
        Database::All<Count>("SELECT music AS music_id, sum(listens) AS listen_count,"
                             " sum(purchases) AS purchase_count FROM music_counts GROUP BY music");
    return Json{ { "music_statistics", AnyJson(ToDocument(counts)) } };
}

bool IsMusic(int id)
{
    return std::ranges::any_of(Configuration::Steps("music_data"), [=](const Json &tune) {
        return Configuration::ValueIn(tune, "item_id") == QString::number(id);
    });
}

// A tune can be bought only once, so repeated reports count once.
Response CountMusic(const Request &request)
{
    const QString action = request.Text(u"action"_s);
    const int music = request.Number(u"music_id"_s);
    if ((action != u"listen"_s && action != u"purchase"_s) || !IsMusic(music))
        throw Refusal(400, u"unknown action"_s);
    Database::Run("INSERT OR IGNORE INTO music_counts VALUES (?, ?, 0, 0)", music, request.player);
    Database::Run(action == u"listen"_s
                      ? "UPDATE music_counts SET listens = listens + 1 WHERE music = ? AND player = ?"
                      : "UPDATE music_counts SET purchases = 1 WHERE music = ? AND player = ?",
                  music, request.player);
    return {};
}

const Operations operations(Caller::Player, { { "get_souvenir_city", Get },
                                              { "create_souvenir_city", Create },
                                              { "update_souvenir_city", Update },
                                              { "reaction_souvenir_city", React },
                                              { "random_souvenir_city", Stroll },
                                              { "get_music_statistics", MusicCounts },
                                              { "set_music_statistics", CountMusic } });

const Listener<ThreadEntered> threadListener([](ThreadEntered &entered) {
    if (entered.place != u"city"_s)
        return;
    const auto city = Database::One<City>("SELECT * FROM cities WHERE id = ?", entered.owner);
    const bool isOwner = city && city->owner == entered.player;
    entered.rights.exists = bool(city);
    entered.rights.removes = isOwner;
    entered.rights.writes = isOwner || (city && AnyJson(city->meta).value("comments_enabled", true) &&
                                        !Blocks::Has(city->owner, entered.player));
});

const Listener<ProfileShown> listener([](ProfileShown &shown) {
    const auto ids = Database::All<int>("SELECT id FROM cities WHERE owner = ?", shown.player);
    int likes = 0, views = 0;
    for (const int id : ids) {
        likes += Likes(id);
        views += Views(id);
    }
    shown.profile["souvenir_city_data"] = { { "total_likes_count", likes }, { "total_views_count", views } };
});

}
