#pragma once

#include "SocialOperation.h"

// Profile, status and statistics.
namespace Social {

inline constexpr Operation<QString> GetProfile{ Kind::getUserProfile, By::Get, "client_id" };
void UpdateProfile(const Callback &onComplete, const Callback &onError, const Post::Pairs &data,
                   Post::RetryMode retryMode = Post::RetryMode::UseApiSetting);
inline constexpr Operation<QString, QString> ProfileVisitAction{ Kind::profile_visit_action, By::Put,
                                                                 "action duration" };
inline constexpr Operation<QString, QString, EnumNumber, bool> VIpAction{ Kind::vip_action, By::Put,
                                                                          "action duration type check_vip" };
inline constexpr Operation<QString, QString, int> VerificationAction{ Kind::verification_action, By::Put,
                                                                      "action duration type" };
inline constexpr Operation<QString, QString> ActionUserAudience{ Kind::userGroupAudience, By::Put,
                                                                 "action target_audience" };
inline constexpr Operation<QString, QString, QString, QString, QString, QString, QString, QString, QString>
    ActionUserStatistics{ Kind::userStatistics, By::Put,
                          "action device_model device_name device_type graphic_device_name "
                          "graphic_device_vendor operating_system processor_count processor_frequency" };
inline constexpr Operation<int> GetGameHistoryAction{ Kind::game_history_action, By::Get, "limit" };
inline constexpr Operation<QString> CheckProfanity{ Kind::check_profanity, By::Post, "text" };
inline constexpr Operation<int, int, EnumNumber> SetBirthday{ Kind::set_birthday, By::Put,
                                                              "day month visibility_type" };
inline constexpr Operation<> GetBirthdays{ Kind::get_birthdays, By::Get };
inline constexpr Operation<QString, QString> SendBirthdayMessage{ Kind::send_birthday_message, By::Post,
                                                                  "client_id message" };

}
