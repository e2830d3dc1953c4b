#pragma once

#include "player/ClientData.h"

#include <QPoint>

// A city as the server keeps it. Its map and its settings are texts of their own: what the game writes there
// comes back as it was.

struct CityMetaData {
    int BackgroundID = 0;
    int MusicID = -1; // none: the cities' own tune plays
    bool CommentsEnabled = true;

    void Fields(auto &list)
    {
        list("background_id", BackgroundID)("music_id", MusicID)("comments_enabled", CommentsEnabled);
    }
    bool operator==(const CityMetaData &) const = default;
};

struct CityTileGeoData {
    int GridX = 0; // its lowest column and row
    int GridY = 0;
    bool IsFlipX = false;
    float ScaleMultiplier = 1; // cells along a side

    QPoint Anchor() const { return { GridX, GridY }; }
    void Fields(auto &list)
    {
        list("x", GridX)("y", GridY)("flip_x", IsFlipX)("scale_multiplier", ScaleMultiplier);
    }
    bool operator==(const CityTileGeoData &) const = default;
};

struct CityTileData {
    Nullable<CityTileGeoData> GeoData;
    int SouvenirId = 0;

    void Fields(auto &list) { list("geo", GeoData)("souvenir_id", SouvenirId); }
    bool operator==(const CityTileData &) const = default;
};

struct CityMapData {
    std::vector<Nullable<CityTileData>> TilesData;

    void Fields(auto &list) { list("tiles", TilesData); }
    bool operator==(const CityMapData &) const = default;
};

struct CityData {
    int Id = 0;
    QString ClientID;
    QString Name;
    std::vector<client_data> RecentVisitors;
    QString MetaDataStr;
    QString MapDataStr;
    int ChangeNameCounter = 0;
    QDateTime CreatedAt;
    Nullable<QDateTime> EditedAt;

    // Null when there is no such text.
    Nullable<CityMetaData> GetMetaData() const;
    Nullable<CityMapData> GetMapData() const;
    void Fields(FieldList &list);
};

struct CityClientLike {
    int Id = 0;
    QString ClientID;
    int MapID = 0;
    QDateTime CreatedAt;

    void Fields(auto &list)
    {
        list("id", Id)("client_id", ClientID)("map_id", MapID)("created_at", CreatedAt);
    }
};

// One city, with its owner and what he still has to place there. Read with FromDocument.
struct CityMapResponse {
    client_data ClientData;
    std::vector<SouvenirClientData> Souvenirs;
    Nullable<CityData> City; // null when he has none
    std::vector<int> CityIds;
    Nullable<CityClientLike> ClientLike; // of the player who asks
    int TotalLikesCount = 0;
    int TotalViewsCount = 0;

    void Fields(FieldList &list);
};

NAMED_ENUM(CityReactionType, int, None, Like, Dislike)

struct CityClientReactionResponse {
    CityReactionType ReactionType = CityReactionType::None;

    void Fields(auto &list) { list("reaction_type", ReactionType); }
};

struct CityCreateResponse {
    int CityId = 0;

    void Fields(auto &list) { list("id", CityId); }
};

struct RandomSouvenirCity {
    QString OwnerID;
    int CityId = 0;

    void Fields(auto &list) { list("owner_id", OwnerID)("city_id", CityId); }
};

struct RandomSouvenirCityResponse {
    std::vector<RandomSouvenirCity> Cities; // in the order in which they are visited

    void Fields(auto &list) { list("cities", Cities); }
};

// Copies of one souvenir that lie in the owner's bag.
struct CitySouvenirData {
    int id = 0;
    int count = 0;
    QString image;
};
