#pragma once

#include "core/records/ModelTypes.h"
#include "platform/records/Record.h"

#include <array>

// The goals of donations: the clan's next level, or one of its stones, by their stone_index.
NAMED_ENUM(DonateGoal, int, Level, InfiniteDuel, DonateBooster, DoubleScore, NoDuelPenalty, five)
NAMED_ENUM(SeasonStatus, int, active, reward, nextSeason)

// The part of a member's data that belongs to the clan.
struct MemberData {
    QString client_id = "";
    QString clan_id = "";
    int donate = 0;
    bool is_admin = false;
    bool is_creator = false;
    bool is_dueller = false; // can fight in clan wars
    int score = 0;           // earned in clan wars
    int xp = 0;
    int war_count = 0;

    void Fields(FieldList &list);
};

// The public part of a member's data.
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

// Can be used once the members have donated enough, and then works until `end_date`.
struct Stone {
    int stone_index = 0; // a DonateGoal
    int count = 1;       // how often the clan has used it
    int donate = 0;
    int base_price = 0;
    int max_donate = 0;
    qint64 end_date = 0; // seconds since 1970
    int chosen = 0;      // 1 for the current goal of donations
    int min_stone_lvl = 0;

    void Fields(FieldList &list);
};

// What the creator allows the admins to do: 1 for yes, 0 for no.
struct AdminPermissions {
    int canOpenClose = 0;
    int canChangeMinLevel = 0;
    int canEditBio = 0;
    int canAdminsAcceptRequests = 0;

    void Fields(FieldList &list);
};

struct ClanData {
    std::vector<int> ChamberCups; // ids of the cups

    void Fields(FieldList &list);
};

struct Clan {
    QString clan_id = ""; // empty if the player has no clan
    QString name = "";
    QString admins_id = "";
    QString permissions = ""; // AdminPermissions as JSON
    QString creator_id = "";
    QString expose_data = ""; // ClanData as JSON
    QString creator_fcm_token = "";
    int level = 0;
    int score = 0;
    int war_limit = 0; // the number of wars fought today
    int min_level = 0; // for players who want to join
    bool is_sub_active = false;
    bool season_reward_received = false;
    int min_gem = 0;
    QString bio = "";
    QString rules = ""; // encoded; see Rules()
    int members_cap = 0;
    int donate = 0; // collected for the next level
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
    QString Bio() const; // without the placeholder for an empty one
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

// The prize for a clan, by its rank.
struct ClanSeasonRewards {
    int coin = 0;
    int gem = 0; // tickets
    int border = -1;
    int avatar = -1;
    int cup = -1; // a cup of honour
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

// A member's share of the clan's prize.
struct ClanSeasonReward {
    QString client_id = "";
    ClanSeasonGift gift;

    void Fields(FieldList &list);
};

// What a clan gets with a level.
struct ClanLevels {
    int level = 0;
    int ticketGift = 0;
    int borderIndex = 0;
    bool newBorder = false;
    int ticketForNextLevel = 0;
    int max_member = 0;
};
