#include "Neighbours.h"

#include "Souvenirs.h"
#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Operations.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int Cells = 16; // per side of the island

const Tables tables("neighbours", { "CREATE TABLE neighbours (player TEXT PRIMARY KEY"
                                    " REFERENCES accounts(id) ON DELETE CASCADE)" });

// Uses the API like any other player.
struct Neighbour {
    const Json &json;
    QString id, token;
    QString city = {};

    explicit Neighbour(const Json &json) : json(json)
    {
        Account account = Accounts::Add(Accounts::NewSecret());
        const Json shown = { { "client_id", account.id.toStdString() },
                             { "name", json.at("name") },
                             { "avatar", json.at("avatar") },
                             { "boarder", json.at("level") } };
        account.exposed = QString::fromStdString(shown.dump());
        Accounts::Save(account);
        Database::Run("INSERT INTO neighbours VALUES (?)", account.id);
        id = account.id;
        // No device has this address, so nobody else can act as him.
        token = Accounts::LogIn(account, u"nowhere"_s);
    }

    Json Ask(const QString &operation, const std::map<QString, QString> &values) const
    {
        return AnyJson(Operations::Do(operation, { .token = token, .values = values }).envelope.data);
    }

    // The plan shows the island from above, with its far corner first. A large souvenir is listed only at its
    // first cell.
    void Furnish(const Json &souvenirs)
    {
        Json tiles = Json::array();
        const std::vector<std::string> plan = json.at("plan");
        for (size_t cell = 0; cell < Cells * Cells; ++cell) {
            const size_t row = cell / Cells, column = cell % Cells;
            const auto thing = souvenirs.find(plan.at(row).substr(column, 1));
            if (thing == souvenirs.end())
                continue;
            Souvenirs::Give(id, thing->at("id"));
            tiles.push_back({ { "souvenir_id", thing->at("id") },
                              { "geo",
                                { { "x", int(column) - Cells / 2 },
                                  { "y", int(row) - Cells / 2 },
                                  { "flip_x", false },
                                  { "scale_multiplier", thing->value("size", 1) } } } });
        }
        const Json made = Ask(u"create_souvenir_city"_s,
                              { { u"name"_s, TextOf(json, "city") }, { u"background_id"_s, u"0"_s } });
        city = TextOf(made, "id");
        Ask(u"update_souvenir_city"_s,
            { { u"city_id"_s, city },
              { u"map_data"_s, QString::fromStdString(Json{ { "tiles", tiles } }.dump()) } });
    }

    void Visit(const Neighbour &other) const
    {
        Ask(u"get_souvenir_city"_s, { { u"client_id"_s, other.id }, { u"city_id"_s, other.city } });
    }

    void Write(const QString &operation, const QString &place, const QString &where, const char *what) const
    {
        Ask(operation, { { u"action"_s, u"new_comment"_s },
                         { place, where },
                         { u"comment_id"_s, u"-1"_s },
                         { u"comment_text"_s, TextOf(json, what) } });
    }
};

void MoveIn()
{
    const Json authored = Configuration::Table(u"neighbours"_s);
    std::vector<Neighbour> all;
    for (const Json &json : authored.at("neighbours"))
        all.emplace_back(json).Furnish(authored.at("souvenirs"));
    for (size_t place = 0; place < all.size(); ++place) {
        const Neighbour &each = all.at(place), &next = all.at((place + 1) % all.size());
        for (const Neighbour &other : all) {
            if (other.id != each.id)
                each.Visit(other);
        }
        each.Write(u"comment_souvenir_city"_s, u"map_id"_s, next.city, "says_next_door");
        each.Write(u"vexa_cinema_action"_s, u"content_id"_s, TextOf(each.json, "film"), "says_of_film");
    }
}

}

void Server::InviteNeighbours()
{
    if (!Database::One<int>("SELECT 1 FROM neighbours"))
        Database::AllOrNothing(MoveIn);
}
