#pragma once

#include "core/records/ModelTypes.h"
#include "platform/records/Record.h"

#include <array>

// What the members of a clan give for: its next level, or one of its stones. A stone's place in the clan's
// list is its number here.
NAMED_ENUM(DonateGoal, int, Level, InfiniteDuel, DonateBooster, DoubleScore, NoDuelPenalty, five)
NAMED_ENUM(SeasonStatus, int, active, reward, nextSeason)

// A member as his clan sees him.
struct MemberData {
    QString client_id = "";
    QString clan_id = "";
    int donate = 0;
    bool is_admin = false;
    bool is_creator = false;
    bool is_dueller = false; // may fight for the clan
    int score = 0;           // of the wars
    int xp = 0;
    int war_count = 0;

    void Fields(FieldList &list);
};

// The same member as everybody sees him.
struct ClanMember {
    QString name = "";
    int VIP = 0;
    int VIPm = 0;
    QString avatar = "";
    QString back_card = "";
    QString boarder = "";
    QString is_king = "";
    QString legendary_boarder = "";
    QString vnn_token = "";
    QString fcm_token_new = "";
    VerificationType verificationType = VerificationType::None;

    void Fields(FieldList &list);
};

// Once its members have filled it, it can be used; then it works until its end.
struct Stone {
    int stone_index = 0; // a DonateGoal
    int count = 1;       // how often the clan has used it
    int donate = 0;
    int base_price = 0;
    int max_donate = 0;
    qint64 end_date = 0; // seconds since 1970
    int chosen = 0;      // 1 for what the members give for now
    int min_stone_lvl = 0;

    void Fields(FieldList &list);
};

// What the creator lets his admins do; 1 is a yes.
struct AdminPermissions {
    int canOpenClose = 0;
    int canChangeMinLevel = 0;
    int canEditBio = 0;
    int canAdminsAcceptRequests = 0;

    void Fields(FieldList &list);
};

struct ClanData {
    std::vector<int> ChamberCups; // their numbers

    void Fields(FieldList &list);
};

struct Clan {
    QString clan_id = ""; // empty when the player has none
    QString name = "";
    QString admins_id = "";
    QString permissions = ""; // AdminPermissions
    QString creator_id = "";
    QString expose_data = ""; // ClanData
    QString creator_fcm_token = "";
    int level = 0;
    int score = 0;
    int war_limit = 0; // the wars of today
    int min_level = 0; // of a player, to join
    bool is_sub_active = false;
    bool season_reward_received = false;
    int min_gem = 0;
    QString bio = "";
    QString rules = ""; // see Rules()
    int members_cap = 0;
    int donate = 0; // for the next level
    int donate_max = 0;
    int border_index = 0;
    int flag_index = 0;
    QString voice_ip = "";
    int voice_port = 0;
    QString voice_chat_id = "";
    QString chat_id = "";
    std::vector<ClanMember> members_expose_data; // in the order of members_data
    std::vector<MemberData> members_data;
    std::vector<Stone> stones;
    int member_count = 0;

    ClanData GetData() const;
    AdminPermissions Permissions() const;
    QString Bio() const; // without the sign for an empty one
    QString Rules() const;
    static QString Encoded(const QString &rules);
    const MemberData *Member(const QString &clientId) const;
    bool Works(DonateGoal stone) const;

    void Fields(FieldList &list);
};

struct ClansData {
    Nullable<Clan> my_clan_data;
    std::vector<Clan> clans_data; // the best first
    QString season_status = "";

    void start() { my_clan_data = Clan(); }
    void Fields(FieldList &list);
};

struct WarsPlayer {
    QString end_time = "";
    QString p1 = "", p1_id = "", p1_clan_id = "";
    int p1_score = 0;
    QString p2 = "", p2_id = "", p2_clan_id = "";
    int p2_score = 0;

    void Fields(FieldList &list);
};

struct MemberReport {
    int final_score = 0;
    int lose_count = 0;
    std::vector<QString> results; // "Mercy", "Booster" or another word for each war
    std::vector<WarsPlayer> wars_players;
    int win_count = 0;

    void Fields(FieldList &list);
};

struct ActiveSessionResponse {
    bool IsActive = false;
    QString CurrentTime = "";

    void Fields(FieldList &list);
};

// What the clan of one rank wins.
struct ClanSeasonRewards {
    int coin = 0;
    int gem = 0; // tickets
    int border = -1;
    int avatar = -1;
    int cup = -1; // of honour
    QString season_id = "";

    void Fields(FieldList &list);
};

struct ClanSlider {
    int id = 0;
    QString image_url = "";
    QString image_link = "";

    void Fields(FieldList &list);
};

struct ClanSeasons {
    qint64 end_date = 0; // seconds since 1970
    qint64 start_date = 0;
    QString bio = "";
    QString name = "";
    QString season_id = "";
    std::vector<ClanSeasonRewards> rewards; // by rank
    std::vector<ClanSlider> slider;

    void Fields(FieldList &list);
};

struct ClanSeasonGift {
    int coin = 0;
    int ticket = 0;

    void Fields(FieldList &list);
};

// A member's part of what the clan has won.
struct ClanSeasonReward {
    QString client_id = "";
    ClanSeasonGift gift;

    void Fields(FieldList &list);
};

// What a level brings to a clan.
struct ClanLevels {
    int level = 0;
    int ticketGift = 0;
    int borderIndex = 0;
    bool newBorder = false;
    int ticketForNextLevel = 0;
    int max_member = 0;
};
