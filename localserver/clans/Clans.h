#pragma once

#include "localserver/Operations.h"

namespace Server {

// A clan as the server keeps it.
struct Clan {
    int id = 0;
    QString name = "";
    int flag = 0;
    int level = 1;
    int score = 0; // of this season
    int donate = 0;
    int goal = 0; // the stone that its members give for, or 0 for the next level
    int min_level = 20;
    bool open = true;
    bool rewarded = false; // it has shared out what it won
    int wars = 0;          // of `war_day`
    qint64 war_day = 0;
    QString bio = "";
    QString rules = "";
    QString permissions = "{}";

    int WarsToday() const;
    int Place() const; // among all, from 1
    bool Works(int stone) const;
    nlohmann::json Stones() const; // as its members are told
    void Keep() const;
    void Fields(FieldList &list);

    static Nullable<Clan> WithId(int id);
};

struct ClanMember {
    QString player;
    int clan = 0;
    int role = 0; // 1 an admin, 2 the creator
    bool dueller = false;
    int donate = 0;
    int score = 0;
    int wars = 0;

    bool MayFight() const { return dueller || role == 2; }
    void Keep() const;
    void CallMates() const; // the games of the others look at the clan again
    void Fields(FieldList &list);

    static Nullable<ClanMember> Of(const QString &player);
    static ClanMember Asking(const Question &question);  // refuses who has no clan
    static ClanMember Creator(const Question &question); // and who isn't its creator
};

// An operation of a member that the others see at once, too.
template <Answer (*Job)(const Question &)>
Answer SeenByMates(const Question &question)
{
    const ClanMember member = ClanMember::Asking(question);
    const Answer answer = Job(question);
    member.CallMates();
    return answer;
}

// What the server has set for a level, such as "max_member".
int ClanLevelSetting(int level, const char *name);

// Their wars. Between two seasons clans are founded and joined.
struct ClanSeason {
    int number = 0;
    qint64 start = 0, end = 0;

    bool IsActive() const;
    static ClanSeason Now(); // also begins a new one when it is time
};

}
