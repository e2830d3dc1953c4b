#pragma once

#include "ModelTypes.h"
#include "platform/records/Record.h"

// More data about players from the server. Read with FromDocument.

struct BirthdayData {
    QString ClientId;
    int Day = 0;
    int Month = 0;
    BirthdayVisibilityType VisibilityType = BirthdayVisibilityType::None;

    void Fields(auto &list)
    {
        list("client_id", ClientId)("day", Day)("month", Month)("visibility_type", VisibilityType);
    }
    bool operator==(const BirthdayData &) const = default;
};

struct ClientTournamentBooster {
    float Duration = 0;
    float Multiplier = 0;
    QDateTime BuyTime;

    void Fields(auto &list) { list("duration", Duration)("multiplier", Multiplier)("buy_time", BuyTime); }
    bool operator==(const ClientTournamentBooster &) const = default;
};

// A comment on a video or on a city of souvenirs.
struct CommentData {
    int Id = 0;
    QString ClientID;
    QString Message;
    qint64 LikeCount = 0;
    qint64 DislikeCount = 0;
    qint64 ReportCount = 0;
    OffsetDateTime CreatedAt;
    Nullable<OffsetDateTime> EditedTime;
    float Height = 0; // of its row, once laid out

    void Fields(auto &list)
    {
        list("id", Id)("client_id", ClientID)("message", Message)("like_count", LikeCount);
        list("dislike_count", DislikeCount)("report_count", ReportCount)("create_time", CreatedAt);
        list("edited_time", EditedTime);
    }
    bool operator==(const CommentData &) const = default;
};

// The player's like or dislike of a comment.
struct BaseCommentLikeHistory {
    int CommentId = 0;
    bool Like = false;
    bool DisLike = false;

    void Fields(auto &list) { list("1", CommentId)("2", Like)("3", DisLike); }
    bool operator==(const BaseCommentLikeHistory &other) const { return CommentId == other.CommentId; }
};

// One copy of a souvenir.
struct SouvenirClientData {
    int Id = 0;
    int ItemId = 0;
    WireTree PurchasedByClientData; // the buyer's public profile
    QString OwnerId;
    bool HasBuyer = false;
    bool IsAnonymous = false;
    int CurrentItemNumber = 0;
    int TotalItems = 0;
    int Price = 0;
    SouvenirPriceType PriceType = SouvenirPriceType::None;
    QDateTime CreatedAt;

    void Fields(auto &list)
    {
        list("id", Id)("item_id", ItemId)("purchased_by", PurchasedByClientData)("owner", OwnerId);
        list("has_buyer", HasBuyer)("anonymous", IsAnonymous)("num", CurrentItemNumber)("total", TotalItems);
        list("price", Price)("price_type", PriceType)("created_at", CreatedAt);
    }
};

struct ClientSouvenirsResponse {
    std::vector<SouvenirClientData> SouvenirsData;
    int TotalCount = 0;

    void Fields(auto &list) { list("souvenirs", SouvenirsData)("total_count", TotalCount); }
};
