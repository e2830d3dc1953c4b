#pragma once

#include "localserver/Operations.h"

namespace Server {

// A clan as it is stored.
struct Clan {
    int id = 0;
    QString name = "";
    int flag = 0;
    int level = 1;
    int score = 0; // of this season
    int donate = 0;
    int goal = 0; // the stone that is being paid for, or 0 for the next level
    int min_level = 20;
    bool open = true;
    bool rewarded = false; // the season's prize has been shared out
    int wars = 0;          // fought on `war_day`
    qint64 war_day = 0;
    QString bio = "";
    QString rules = "";
    QString permissions = "{}";

    int WarsToday() const;
    int Place() const; // in the ranking of all clans, from 1
    bool Works(int stone) const;
    nlohmann::json Stones() const; // for its members
    void Save() const;
    void Fields(FieldList &list);

    static Nullable<Clan> WithId(int id);
};

struct ClanMember {
    QString player;
    int clan = 0;
    int role = 0; // 0: member, 1: admin, 2: creator
    bool dueller = false;
    int donate = 0;
    int score = 0;
    int wars = 0;

    bool MayFight() const { return dueller || role == 2; }
    void Save() const;
    void CallMates() const; // makes the other members' games reload the clan
    void Fields(FieldList &list);

    static Nullable<ClanMember> Of(const QString &player);
    static ClanMember Asking(const Request &request);  // throws a Refusal if the player has no clan
    static ClanMember Creator(const Request &request); // and unless he created it
};

// Runs an operation, and makes the other members' games reload the clan.
template <Response (*Job)(const Request &)>
Response SeenByMates(const Request &request)
{
    const ClanMember member = ClanMember::Asking(request);
    const Response answer = Job(request);
    member.CallMates();
    return answer;
}

// A setting of a clan's level, such as "max_member".
int ClanLevelSetting(int level, const char *name);

// The season of clan wars. Players can join and leave clans only between two seasons.
struct ClanSeason {
    int number = 0;
    qint64 start = 0, end = 0;

    bool IsActive() const;
    static ClanSeason Now(); // begins a new one when it's time
};

}
