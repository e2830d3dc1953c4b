#pragma once

#include "CommentPlayer.h"
#include "core/records/ProfileRecords.h"

// Comments on content of the feed or on cities. Read with FromDocument.

struct VexaCinemaCommentData : CommentData {
    int ContentID = 0; // not set for cities, which have "map_id" instead
    WireTree Reply;    // the VexaCinemaComment that it replies to, or null

    void Fields(auto &list)
    {
        CommentData::Fields(list);
        list("content_id", ContentID)("reply", Reply);
    }
};

struct VexaCinemaComment {
    VexaCinemaCommentPlayerData PlayerData;
    VexaCinemaCommentData CommentData;

    int Id() const { return CommentData.Id; }
    Nullable<VexaCinemaComment> Answered() const
    {
        const WireTree &reply = CommentData.Reply;
        return reply.values.empty() ? Nullable<VexaCinemaComment>()
                                    : reply.Root().Get<Nullable<VexaCinemaComment>>();
    }
    void Fields(auto &list) { list("player_data", PlayerData)("comment_data", CommentData); }
};

struct CommentsResponse {
    std::vector<VexaCinemaComment> Comments;

    void Fields(auto &list) { list("comments", Comments); }
};
