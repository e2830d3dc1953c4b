#pragma once

#include "core/records/ProfileRecords.h"
#include "feed/comments/CommentPlayer.h"

// What visitors write below a city. Read with FromDocument.

struct CityCommentData : CommentData {
    int MapID = 0;
    WireTree Reply; // the CityComment that it answers, or null

    void Fields(FieldList &list)
    {
        CommentData::Fields(list);
        list("map_id", MapID)("reply", Reply);
    }
};

struct CityComment {
    VexaCinemaCommentPlayerData PlayerData;
    CityCommentData CommentData;

    void Fields(FieldList &list) { list("player_data", PlayerData)("comment_data", CommentData); }
};

struct CityCommentsResponse {
    std::vector<CityComment> CityComments;

    void Fields(FieldList &list) { list("comments", CityComments); }
};

// What the player thinks of one of them.
struct CityCommentLikeHistory : BaseCommentLikeHistory {
    int MapId = 0;

    void Fields(FieldList &list)
    {
        list("0", MapId);
        BaseCommentLikeHistory::Fields(list);
    }
    bool operator==(const CityCommentLikeHistory &) const = default;
};
