#pragma once

#include "MapType.h"
#include "ModelTypes.h"
#include "platform/records/Record.h"

#include <algorithm>
#include <chrono>
#include <optional>

// The server's answers about players and rewards: the data of a Post::Respond.

struct AddDiamondResponse {
    QString ResourceName;
    int Value = 0;
    int TotalValue = 0;

    void Fields(auto &list) { list("resource", ResourceName)("value", Value)("total_diamonds", TotalValue); }
    bool operator==(const AddDiamondResponse &) const = default;
};

struct BlockedClientData {
    QString BlockedBy;
    QString BlockedClientId;
    QString Options;
    QString CreatedAtRaw; // "12/31/2024"

    void Fields(auto &list)
    {
        list("client_id", BlockedBy)("blocked_client_id", BlockedClientId)("options", Options);
        list("created_at", CreatedAtRaw);
    }
    bool operator==(const BlockedClientData &) const = default;

    QDateTime CreatedAt() const; // the current time if it is invalid
};

struct BlockedClients {
    std::vector<BlockedClientData> BlockedClientsData;

    void Fields(auto &list) { list("blocked_clients", BlockedClientsData); }
    bool operator==(const BlockedClients &) const = default;
};

struct CheckBlockResponse {
    bool IsBlocked = false;

    void Fields(auto &list) { list("is_blocked", IsBlocked); }
};

struct ProfanityCheckResponse {
    bool IsProfanity = false;

    void Fields(auto &list) { list("is_profanity", IsProfanity); }
};

struct ProfileVisitSubscribe {
    int Duration = 0; // days left

    void Fields(auto &list) { list("duration", Duration); }
};

// A step of the rewards for inviting friends.
struct ReferralDataItem {
    ReferralItemStatus Status = ReferralItemStatus::NotCreated;
    QString DescriptionEn;
    QString DescriptionFa;
    QString ItemID;    // "coin", "ticket", "double_avatar", "border" or "vip"
    QString ItemCount; // an amount, days, a border, or two avatars separated by "-"
    QString GiftID;

    void Fields(auto &list)
    {
        list("status", Status)("description_en", DescriptionEn)("description_fa", DescriptionFa);
        list("item_id", ItemID)("item_count", ItemCount)("gift_id", GiftID);
    }
    bool operator==(const ReferralDataItem &) const = default;
};

struct ReferralData {
    std::vector<ReferralDataItem> ReferralDataItems;

    void Fields(auto &list) { list("items", ReferralDataItems); }
    bool operator==(const ReferralData &) const = default;
};

// A player's public data. Read with FromDocument.
struct ClientExposedData {
    QString ClientId;
    QString ClientName;
    int AvatarIndex = 0;
    int BorderLevelIndex = 0;
    int LegendaryBoarderIndex = 0; // -1 if he has none
    ::VerificationType VerificationType = ::VerificationType::None;

    void Fields(auto &list)
    {
        list("client_id", ClientId)("name", ClientName)("avatar", AvatarIndex)("boarder", BorderLevelIndex);
        list("legendary_boarder", LegendaryBoarderIndex)("VERIFICATION_TYPE", VerificationType);
    }
    bool operator==(const ClientExposedData &) const = default;
};

struct BirthdayResponse {
    std::vector<ClientExposedData> Birthdays;

    void Fields(auto &list) { list("birthdays", Birthdays); }
};

struct CounterCacheItemData {
    int PlayersCount = 0;
    int RoomCounter = 0;
    QString GameMode;

    void Fields(auto &list) { list("0", PlayersCount)("1", RoomCounter)("2", GameMode); }
    bool operator==(const CounterCacheItemData &) const = default;
};

// How many players are online.
struct CounterResponse {
    std::map<MapType, CounterCacheItemData> CategoriesCounter;
    std::map<MapType, std::vector<CounterCacheItemData>> GameModesCounter;
    int AllPlayers = 0;
    int AllRooms = 0;
    int ChatSubscribers = 0;

    void Fields(auto &list)
    {
        list("0", CategoriesCounter)("1", GameModesCounter)("2", AllPlayers)("3", AllRooms);
        list("4", ChatSubscribers);
    }
    bool operator==(const CounterResponse &) const = default;
};

// The reward of an online game.
struct RoomRewardResponse {
    QString Resource;
    QString Payload;

    void Fields(auto &list) { list("resource", Resource)("payload", Payload); }
};

// Why the server refused a login.
struct ApiErrorResponse {
    QString ClientId;
    QString BanType;
    QString BanReason;
    QString BanReasonEn;

    // Empty if the player isn't banned.
    static std::optional<ApiErrorResponse> FromJson(const QString &json);
};

struct TournamentBoosterResponse {
    float RemainingHours = 0;
    float Multiplier = 0;

    void Fields(auto &list) { list("remaining_hours", RemainingHours)("multiplier", Multiplier); }

    bool IsActive() const { return RemainingHours > 0; }
    std::chrono::seconds RemainingTime() const
    {
        return std::chrono::seconds(qRound64(std::max(0.0f, RemainingHours) * 3600.0));
    }
};
