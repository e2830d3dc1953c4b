#include "ClientData.h"

#include "platform/records/AnyJson.h"

void client_data::Fields(FieldList &list)
{
    list("client_id", id)("client_name", name)("bio", bio)("client_number", number)("avatar", avatarIndex);
    list("client_level", level)("status", status)("border", border)("banned", isBanned)("report",
                                                                                        reportCount);
    list("verification", VerificationType)("vip", isVipPlus)("vip_m", isVipNormal)("version", version);
    list("achievements", achievementIndexes)("chamber_cup", chamberCups)("clan", clan)("friends", friends);
    list("souvenirs", Souvenirs)("souvenir_city_data", SouvenirCityProfileData)("win_online", WinOnline);
    list("lose_online", LoseOnline)("win_offline", WinOffline)("lose_offline", LoseOffline);
    list("total_wins", totalWins)("shop_info", ShopInfoRawData);
    list("friend_visibility", FriendFriendsVisibilityType);
    list("private_chat_permissibility", PrivateChatPermissibilityType);
    list("profile_souvenir_visibility", ProfileSouvenirVisibility)("can_show_visitors", canShowVisitors);
    list("visitors", Visitors)("birthday", BirthdayData)("tournament_booster", TournamentBooster);
    list("vnn_token", vnnToken)("fcm_token", fcmToken)("game_history", GameHistoryRawData);
}

Nullable<GameHistory> client_data::GameHistory() const
{
    if (!HaveGameHistory())
        return {};
    return FromDocument<::GameHistory>(GameHistoryRawData);
}

int client_data::CountOf(const QString &results, const QString &gameMode)
{
    if (results.isEmpty())
        return 0;
    const auto counts = AnyJson(results);
    if (!counts.is_object())
        throw std::invalid_argument("results by map that can't be read");
    for (const auto &[map, count] : counts.items()) {
        if (QString::fromStdString(map).compare(gameMode, Qt::CaseInsensitive) == 0)
            return TextOf(count).toInt();
    }
    return 0;
}
