#pragma once

#include "core/records/GameHistory.h"
#include "core/records/MapType.h"
#include "core/records/ModelTypes.h"
#include "core/records/ProfilePrivacy.h"
#include "core/records/ProfileRecords.h"
#include "core/records/ReplyRecords.h"

// What a profile shows of the player's city.
struct SouvenirCityProfileData {
    int TotalLikesCount = 0;
    int TotalViewsCount = 0;

    void Fields(auto &list)
    {
        list("total_likes_count", TotalLikesCount)("total_views_count", TotalViewsCount);
    }
};

// A player's public profile. Read with FromDocument.
struct client_data {
    QString id;
    QString name;
    QString bio;
    QString number;
    int avatarIndex = 0;
    int level = 0;
    QString status;
    QString border;
    QString isBanned;
    int reportCount = 0;
    ::VerificationType VerificationType = ::VerificationType::None;
    int isVipPlus = 0;
    int isVipNormal = 0;
    QString version;
    std::vector<int> achievementIndexes;
    std::vector<int> chamberCups;
    WireTree clan;
    WireTree friends;
    std::vector<SouvenirClientData> Souvenirs;
    ::SouvenirCityProfileData SouvenirCityProfileData;
    QString WinOnline; // results by map, as JSON text
    QString LoseOnline;
    QString WinOffline;
    QString LoseOffline;
    QString totalWins;
    QString ShopInfoRawData; // what he owns
    ProfileFriendsVisibilityType FriendFriendsVisibilityType = ProfileFriendsVisibilityType::None;
    ::PrivateChatPermissibilityType PrivateChatPermissibilityType = ::PrivateChatPermissibilityType::None;
    ProfileFriendsVisibilityType ProfileSouvenirVisibility = ProfileFriendsVisibilityType::None;
    bool canShowVisitors = false;
    std::vector<ClientExposedData> Visitors;
    ::BirthdayData BirthdayData;
    ClientTournamentBooster TournamentBooster;
    QString vnnToken; // for push messages
    QString fcmToken;
    QString GameHistoryRawData;

    void Fields(FieldList &list);

    bool HaveShopInfo() const { return !ShopInfoRawData.isEmpty(); }
    bool HaveGameHistory() const { return !GameHistoryRawData.isEmpty(); }
    Nullable<::GameHistory> GameHistory() const;
    // Results on a map; its name is case-insensitive. These throw if the text can't be read.
    int GetOnlineWinsByGameMode(const QString &gameMode) const { return CountOf(WinOnline, gameMode); }
    int GetOnlineLosesByGameMode(const QString &gameMode) const { return CountOf(LoseOnline, gameMode); }
    int GetOfflineWinsByGameMode(const QString &gameMode) const { return CountOf(WinOffline, gameMode); }
    int GetOfflineLosesByGameMode(const QString &gameMode) const { return CountOf(LoseOffline, gameMode); }

private:
    static int CountOf(const QString &results, const QString &gameMode);
};
