#pragma once

#include "core/records/MapType.h"
#include "platform/records/Record.h"

// Responses of the feed's server. Read with FromDocument.

NAMED_ENUM(VexaCinemaContentType, int, NotSet, Image, Video, ExternalLink, News)
NAMED_ENUM(VexaCinemaStatus, int, NotActive, Active)

// An item of the feed.
struct VexaCinemaContent {
    int Id = 0;
    QString CinemaId;
    QString TitleEn;
    QString TitleFa;
    QString DescriptionEn; // only for news
    QString DescriptionFa;
    QString PreviewURL; // the picture in its cell
    QString ContentURL; // a picture, a video or a web page
    VexaCinemaContentType ContentType = VexaCinemaContentType::NotSet;
    qint64 SeenCount = 0;
    qint64 LikeCount = 0;
    qint64 CommentCount = 0;
    OffsetDateTime CreatedAt;

    void Fields(auto &list)
    {
        list("id", Id)("cinema_id", CinemaId)("title_en", TitleEn)("title_fa", TitleFa);
        list("description_en", DescriptionEn)("description_fa", DescriptionFa)("preview_url", PreviewURL);
        list("content_url", ContentURL)("content_type", ContentType)("seen_count", SeenCount);
        list("like_count", LikeCount)("comment_count", CommentCount)("create_time", CreatedAt);
    }
    bool operator==(const VexaCinemaContent &other) const { return Id == other.Id; }
};

// A strip of items, identified by its English title.
struct VexaCinemaContentScroller {
    QString TitleEn;
    QString TitleFa;
    std::vector<VexaCinemaContent> Contents;

    void Fields(auto &list) { list("title_en", TitleEn)("title_fa", TitleFa)("contents", Contents); }
};

// A map with live games.
struct VexaCinemaGameModeData {
    QString Name; // the map's id
    int PlayersCount = 0;

    void Fields(auto &list) { list("0", Name)("1", PlayersCount); }
    bool operator==(const VexaCinemaGameModeData &other) const { return Name == other.Name; }
};

struct VexaCinemaMainPageResponse {
    VexaCinemaContentScroller PreviewScroller;
    std::vector<VexaCinemaContentScroller> ContentsScroller;
    std::map<MapType, std::vector<VexaCinemaGameModeData>> VisitorGameModesData;

    void Fields(auto &list)
    {
        list("preview", PreviewScroller)("contents", ContentsScroller);
        list("new_visitors_game_modes", VisitorGameModesData);
    }
};

// The current state of a news item. The response also contains its comments: see CommentController.
struct VexaCinemaNews {
    VexaCinemaContent Content;

    void Fields(auto &list) { list("content", Content); }
};
