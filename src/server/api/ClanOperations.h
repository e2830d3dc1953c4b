#pragma once

#include "SocialOperation.h"

namespace Social {

// All fields that any of the clan's actions needs; the server ignores the others.
struct ClanAction {
    QString action;
    QString requested_client_id;
    QString clan_id;
    int donate = 0;
    QString clan_name;
    int donate_max = 0;
    int border_index = 0;
    int flag_index = 0;
    int max_member = 0;
    int score = 0;
    QString loser_clan_id;
    QString loser_id;
    QString permission;
    QString bio;
    int min_level = 0;
    int send_admins = 0;
    QString rules;
    int stone_index = -1; // -1 if there is none
    int stone_donate = 0;
    QString key; // see IdempotencyKey
};

void ActionClans(const ClanAction &action, const Callback &onComplete, const Callback &onError);
inline constexpr Operation<> GetClanRules{ Kind::clan_rules, By::Get };
inline constexpr Operation<> GetClanSeasons{ Kind::clan_seasons, By::Get };
inline constexpr Operation<QString, QString> CreateSeasonGiftCard{ Kind::clan_seasons_reward, By::Post,
                                                                   "clan_id clan_rewards_data" };

}
