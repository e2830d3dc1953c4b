#pragma once

#include "core/config/Challenge.h"
#include "core/records/MapType.h"

// The server's response to a player who enters online play.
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
