#pragma once

#include "SocialOperation.h"

// Whether online games are available, and how many players there are.
namespace Social {

inline constexpr Operation<> GetOnlineActive{ Kind::onlineActive, By::Get };
inline constexpr Operation<> GetOnlineDataAction{ Kind::get_online_data, By::Get };
inline constexpr Operation<> GetCountersAction{ Kind::get_counters, By::Get };
inline constexpr Operation<QString> GetVisitorGameModeDataAction{ Kind::get_visitor_game_mode, By::Get,
                                                                  "mode" };
inline constexpr Operation<QString, QString> UpdateGameDataCounter{ Kind::gameData_counter, By::Put,
                                                                    "key item" };
void NotifyGame(const QString &roomId, const QStringList &channels, const QString &password,
                const Callback &onComplete, const Callback &onError);
inline constexpr Operation<> GetGameRules{ Kind::game_rules, By::Get };
inline constexpr Operation<> GetJustTalkRules{ Kind::just_talk_rules, By::Get };

}
