#pragma once

#include "player/ClientData.h"

#include <QPoint>

// A city as the server stores it. Its map and settings are JSON texts, which the server returns unchanged.

struct CityMetaData {
    int BackgroundID = 0;
    int MusicID = -1; // -1: the default music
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
    float ScaleMultiplier = 1; // in cells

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

    // Null if the text is empty.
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

// A city with its owner, and the souvenirs in his bag. Read with FromDocument.
struct CityMapResponse {
    client_data ClientData;
    std::vector<SouvenirClientData> Souvenirs;
    Nullable<CityData> City; // null if he has none
    std::vector<int> CityIds;
    Nullable<CityClientLike> ClientLike; // of the player who sent the request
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
    std::vector<RandomSouvenirCity> Cities; // in the order of the tour

    void Fields(auto &list) { list("cities", Cities); }
};

// The copies of a souvenir in the owner's bag.
struct CitySouvenirData {
    int id = 0;
    int count = 0;
    QString image;
};
