#pragma once

#include "RoomOnlinePlayer.h"

// Smaller records in the properties of an online room.

struct RoomPlayersData {
    std::vector<RoomOnlinePlayer> OnlinePlayers;

    void Fields(auto &list) { list("0", OnlinePlayers); }
    bool operator==(const RoomPlayersData &) const = default;
};

// A spectator's prediction of the winner.
struct RoomPlayerPrediction {
    QString PlayerId;
    quint8 Round = 0;
    TeamType Prediction = TeamType::None;
    int CupValue = 0; // what it wins
    QString PredictWinnerPlayerId;

    void Fields(auto &list)
    {
        list("0", PlayerId)("1", Round)("2", Prediction)("3", CupValue)("4", PredictWinnerPlayerId);
    }
    bool operator==(const RoomPlayerPrediction &) const = default;
};

struct RoomPlayerPredictionData {
    std::vector<RoomPlayerPrediction> RoomPlayerPredictions;

    void Fields(auto &list) { list("0", RoomPlayerPredictions); }
    bool operator==(const RoomPlayerPredictionData &) const = default;
};

struct RoomPlayerDonation {
    QString PlayerId;
    QString PlayerName;
    quint8 Round = 0;
    ::DonationType DonationType = ::DonationType::None;
    int Amount = 0;
    OffsetDateTime DonatedAt;

    void Fields(auto &list)
    {
        list("0", PlayerId)("1", PlayerName)("2", Round)("5", DonationType)("3", Amount)("4", DonatedAt);
    }
    bool operator==(const RoomPlayerDonation &) const = default;
};

struct RoomPlayerDonationData {
    std::vector<RoomPlayerDonation> RoomPlayerDonations;

    void Fields(auto &list) { list("0", RoomPlayerDonations); }
    bool operator==(const RoomPlayerDonationData &) const = default;
};

struct RoomLockHand {
    bool IsLocked = false;
    QString PlayerId;

    void Fields(auto &list) { list("0", IsLocked)("1", PlayerId); }
    bool operator==(const RoomLockHand &) const = default;
};

// Sent only to the players concerned.
struct RoomNotifyData {
    RoomNotifyType Type = RoomNotifyType::None;
    QString Payload;

    void Fields(auto &list) { list("0", Type)("1", Payload); }
    bool operator==(const RoomNotifyData &) const = default;
};

// The server's message to one player.
struct PlayerMessageData {
    MessageType Type = MessageType::NotSet;
    MessageLevel Level = MessageLevel::NotSet;
    QString TextPayloadEn;
    QString TextPayloadFa;
    bool KickPlayerOut = false;
    Nullable<std::map<QString, QString>> Properties;

    void Fields(auto &list)
    {
        list("0", Type)("1", Level)("2", TextPayloadEn)("3", TextPayloadFa)("4", KickPlayerOut)("5",
                                                                                                Properties);
    }
    bool operator==(const PlayerMessageData &) const = default;
};
