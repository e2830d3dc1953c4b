#pragma once

#include "core/records/MapType.h"
#include "platform/records/Record.h"

// What the feed's server answers, read with FromDocument.

NAMED_ENUM(VexaCinemaContentType, int, NotSet, Image, Video, ExternalLink, News)
NAMED_ENUM(VexaCinemaStatus, int, NotActive, Active)

// A piece of the feed.
struct VexaCinemaContent {
    int Id = 0;
    QString CinemaId;
    QString TitleEn;
    QString TitleFa;
    QString DescriptionEn; // of a piece of news
    QString DescriptionFa;
    QString PreviewURL; // the picture in its cell
    QString ContentURL; // what it opens: a picture, a film or a web page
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

// A strip of them. Its English title is also what it is known by.
struct VexaCinemaContentScroller {
    QString TitleEn;
    QString TitleFa;
    std::vector<VexaCinemaContent> Contents;

    void Fields(auto &list) { list("title_en", TitleEn)("title_fa", TitleFa)("contents", Contents); }
};

// A map of the online lobby where games can be watched.
struct VexaCinemaGameModeData {
    QString Name; // its id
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

// A piece of news as it is now. Its comments come with it: see CommentController.
struct VexaCinemaNews {
    VexaCinemaContent Content;

    void Fields(auto &list) { list("content", Content); }
};
