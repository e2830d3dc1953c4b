#pragma once

#include "core/records/RewardRecords.h"
#include "look/Words.h"

#include <optional>

// A row of a leaderboard.
struct BoardItem {
    int score = 0;
    QString data; // the player's public data, as JSON
};

// The player's own entry.
struct ClientItem {
    struct Score {
        QString type; // the board's name
        int score = 0;
    };
    std::vector<Score> scores;
    QString data;

    int GetScore(const QString &type) const; // 0 if he isn't on that board
};

// A leaderboard, as the server sends it.
struct board {
    struct Reward {
        int reward = 0; // coins
        int place = 0;
        QString date, note, data;
    };

    std::vector<BoardItem> Items;
    ClientItem client;
    int pos = 0; // the player's place, from 0
    std::vector<Reward> client_rewards;
    std::vector<int> reward_list; // coins by place; only these places are shown
    std::vector<int> ticket_list;
    std::vector<int> diamond_list;
    std::vector<QString> note_list;
    int expire = 0; // seconds until its end; 0 if it has none
    float update_time = 0;
    float timeout = 10;
    QString deposit_data;
    std::vector<std::optional<LeaderboardCustomReward>> customRewards;
    qint64 received = 0; // by Clock::Monotonic()

    static board Parse(const QString &reply, float updateTime); // throws if something is missing
    int seconds() const;                                        // left until its end
    bool IsFresh() const;                                       // whether it needn't be fetched again
    int RowCount() const { return int(std::min(Items.size(), reward_list.size())); }
    // "25 more to reach place 3"; empty for the leader.
    Words ToNextPlace(const QString &name) const;
    static int At(const std::vector<int> &rewards, int place);
};
