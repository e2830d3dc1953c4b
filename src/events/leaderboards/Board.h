#pragma once

#include "core/records/RewardRecords.h"
#include "look/Words.h"

#include <optional>

// One row of a leaderboard.
struct BoardItem {
    int score = 0;
    QString data; // what the player shows of himself, as JSON
};

// The player's own entry.
struct ClientItem {
    struct Score {
        QString type; // the board's name
        int score = 0;
    };
    std::vector<Score> scores;
    QString data;

    int GetScore(const QString &type) const; // 0 on a board that he isn't on
};

// A leaderboard as the server tells it.
struct board {
    struct Reward {
        int reward = 0; // coins
        int place = 0;
        QString date, note, data;
    };

    std::vector<BoardItem> Items;
    ClientItem client;
    int pos = 0; // the player's, from 0
    std::vector<Reward> client_rewards;
    std::vector<int> reward_list; // coins by place; others than these aren't shown
    std::vector<int> ticket_list;
    std::vector<int> diamond_list;
    std::vector<QString> note_list;
    int expire = 0; // seconds
    float update_time = 0;
    float timeout = 10;
    QString deposit_data;
    std::vector<std::optional<LeaderboardCustomReward>> customRewards;
    qint64 received = 0; // by Clock::Passed()

    static board Parse(const QString &reply, float updateTime); // throws when something is missing
    int seconds() const;                                        // that are left of it
    bool IsFresh() const;                                       // need not be fetched again
    int RowCount() const { return int(std::min(Items.size(), reward_list.size())); }
    // "25 more to reach place 3"; nothing for who leads.
    Words ToNextPlace(const QString &name) const;
    static int At(const std::vector<int> &rewards, int place);
};
