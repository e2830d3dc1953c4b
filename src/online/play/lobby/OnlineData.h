#pragma once

#include "core/config/Challenge.h"
#include "core/records/MapType.h"

// What the server says about this player's way into the online game.
struct OnlineData {
    bool IsOnlineActive = false;
    bool IsSeasonActive = false; // of the clan wars
    QString ClientId;
    QString ClientStatus; // "banned", "mute_chat", "disable_chat", "mute_full", or nothing
    QString BanReason;
    QString BanReasonEn;
    QString BanType;
    MapType SeasonMapType = MapType::None; // what is played in this season
    Challenge CategoriesData;              // a step for each category, with its switches

    static std::optional<OnlineData> Read(const QString &json);
};
