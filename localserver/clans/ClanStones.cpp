#include "Clans.h"

#include "localserver/Database.h"
#include "localserver/Idempotency.h"
#include "localserver/Times.h"

#include <array>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

// The members of a clan donate for its next level and for its stones, which work for a day.

namespace {

struct Stone {
    int stone = 0, uses = 1, donate = 0;
    qint64 until = 0;

    void Fields(FieldList &list) { list("stone", stone)("uses", uses)("donate", donate)("until", until); }
};

struct StoneKind {
    int price, level;
};
constexpr std::array<StoneKind, 6> kinds{
    { { 0, 0 }, { 600, 1 }, { 500, 2 }, { 800, 3 }, { 400, 4 }, { 1200, 8 } }
};

Stone StoneOf(const Clan &clan, int kind)
{
    const auto kept =
        Database::One<Stone>("SELECT * FROM clan_stones WHERE clan = ? AND stone = ?", clan.id, kind);
    return kept ? *kept : Stone{ .stone = kind };
}

void Save(const Clan &clan, const Stone &stone)
{
    Database::Run("INSERT OR REPLACE INTO clan_stones VALUES (?, ?, ?, ?, ?)", clan.id, stone.stone,
                  stone.uses, stone.donate, stone.until);
}

// The same formula as in the game.
int Needed(const Clan &clan, const Stone &stone)
{
    const double price =
        double(stone.uses) * stone.uses * (float(kinds[stone.stone].price) * float(clan.level) / 10.0f);
    return int(std::min(price, 1e9));
}

int UsesAllowed(int level)
{
    static constexpr int limits[] = { 20, 19, 18, 17, 15, 13, 11, 9, 6 };
    return level > 90 ? 5 : limits[(level - 1) / 10];
}

int Amount(const Request &request, const QString &key)
{
    const int amount = request.Number(key);
    if (amount < 1 || amount > 1'000'000)
        throw Refusal(400, u"no such amount"_s);
    return amount;
}

Stone Asked(const Request &request, const Clan &clan)
{
    const int kind = request.Number(u"stone_index"_s);
    if (kind < 0 || kind >= int(kinds.size()) || clan.level < kinds[kind].level)
        throw Refusal(409, u"no such stone"_s);
    return StoneOf(clan, kind);
}

// The giver may have left the clan since a repeated donation arrived.
Response Donate(const Request &request)
{
    const bool forStone = request.Text(u"action"_s) == u"stone_donate"_s;
    const QString done = forStone ? u"clan stone donated"_s : u"clan donated"_s;
    if (WasDone(request))
        return done;
    ClanMember member = ClanMember::Asking(request);
    Clan clan = *Clan::WithId(member.clan);
    if (const QString meant = request.Text(u"clan_id"_s); !meant.isEmpty() && meant.toInt() != clan.id)
        throw Refusal(409, u"another clan"_s); // he has changed it since
    const int amount = Amount(request, forStone ? u"stone_donate"_s : u"donate"_s);
    if (forStone) {
        Stone stone = Asked(request, clan);
        if (stone.stone == 0 || stone.stone != clan.goal)
            throw Refusal(409, u"another goal"_s);
        stone.donate += amount;
        if (stone.donate > Needed(clan, stone)) // the rest would be lost
            throw Refusal(409, u"another goal"_s);
        Save(clan, stone);
    } else {
        clan.donate = int(std::min<qint64>(qint64(clan.donate) + amount, 1'000'000'000));
        clan.Save();
    }
    member.donate = int(std::min<qint64>(qint64(member.donate) + amount, 1'000'000'000));
    member.Save();
    member.CallMates();
    return done;
}

// The creator chooses what to donate for. Once a stone is fully paid, any member may switch back to the next
// level.
Response ChooseGoal(const Request &request)
{
    const ClanMember member = ClanMember::Asking(request);
    Clan clan = *Clan::WithId(member.clan);
    const Stone wanted = Asked(request, clan), now = StoneOf(clan, clan.goal);
    const bool isReached = wanted.stone == 0 && clan.goal != 0 && now.donate >= Needed(clan, now);
    if (member.role != 2 && !isReached)
        throw Refusal(403, u"not allowed"_s);
    clan.goal = wanted.stone;
    clan.Save();
    return u"clan stone update"_s;
}

// The last stone is free while the other four work.
Response UseStone(const Request &request)
{
    const ClanMember member = ClanMember::Asking(request);
    const Clan clan = *Clan::WithId(member.clan);
    Stone stone = Asked(request, clan);
    const bool isGift = stone.stone == 5 && clan.Works(1) && clan.Works(2) && clan.Works(3) && clan.Works(4);
    const bool isFull = stone.donate >= Needed(clan, stone) && stone.uses < UsesAllowed(clan.level);
    if (stone.stone == 0 || clan.Works(stone.stone) || !(isGift || (member.role == 2 && isFull)))
        throw Refusal(403, u"not allowed"_s);
    stone.donate = 0;
    ++stone.uses;
    stone.until = Now() + Day;
    Save(clan, stone);
    return QString::number(stone.until);
}

Response LevelUp(const Request &request)
{
    Clan clan = *Clan::WithId(ClanMember::Asking(request).clan);
    const int needed = ClanLevelSetting(clan.level, "ticketForNextLevel");
    if (clan.donate < needed || !ClanLevelSetting(clan.level + 1, "ticketForNextLevel"))
        throw Refusal(409, u"not yet"_s);
    clan.donate -= needed;
    ++clan.level;
    clan.Save();
    return u"level_up"_s;
}

const Operations operations(Caller::Player, { { "clans?action=donate", Donate },
                                              { "clans?action=stone_donate", Donate },
                                              { "clans?action=stone_update", SeenByMates<ChooseGoal> },
                                              { "clans?action=stone_use", SeenByMates<UseStone> },
                                              { "clans?action=level_up", SeenByMates<LevelUp> } });

}

bool Clan::Works(int stone) const
{
    return StoneOf(*this, stone).until > Now();
}

Json Clan::Stones() const
{
    Json stones = Json::array();
    for (int kind = 0; kind < int(kinds.size()); ++kind) {
        const Stone stone = StoneOf(*this, kind);
        stones.push_back({ { "stone_index", kind },
                           { "count", stone.uses },
                           { "donate", stone.donate },
                           { "base_price", kinds[kind].price },
                           { "end_date", stone.until },
                           { "chosen", int(goal == kind) },
                           { "min_stone_lvl", kinds[kind].level } });
    }
    return stones;
}
