#pragma once

#include "SocialOperation.h"

// A clan's action with all that any action needs; the server takes what it wants of it.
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
    int stone_index = 0;
    int stone_donate = 0;
};

// A push notification for another player.
struct FriendNotif {
    QString friendId;
    QString title;
    QString message;
    EnumName type; // a NotifType
    QString notifData;
    QString vnnToken;
    QString fcmToken;
    QString giftId;
};

// The server's API, one operation each. What an answer means is its asker's business.
class Social {
    using Kind = RequestType;
    using By = RequestMethods;
    template <class... Values>
    using Operation = SocialOperation<Values...>;

public:
    using Callback = Post::Callback;

    // Account and session (SocialSession.cpp)
    static QString UniqueIdentifier();
    static bool HasAccount(); // else the server answers nothing that is the player's own
    static void Register(const QString &customDeviceId, const Callback &onComplete, const Callback &onError);
    static void Login(const Callback &onComplete, const Callback &onError);
    // What the start runs: an account for a new device, the player's own for a known one.
    static void RegisterAndLogin(const QString &customDeviceId, const std::function<void()> &onComplete,
                                 const Callback &onError);
    // Keeps a ban that a refusal tells of.
    static void HandleError(const Post::Respond &respond);
    static bool CheckNewDevice();

    static constexpr Operation<QString> SendSms{ Kind::sendSms, By::Post, "phone_number" };
    static constexpr Operation<QString> CheckVerifySmsCode{ Kind::verifySmsCode, By::Put, "code" };
    static constexpr Operation<QString> SendRecoveryRequest{ Kind::create_recovery_code, By::Post,
                                                             "client_num" };
    static constexpr Operation<QString, QString> CheckRecoverySmsCode{ Kind::check_recovery_code, By::Put,
                                                                       "code client_num" };
    static constexpr Operation<QString> RequestChangeEmailToPhone{ Kind::change_email_to_phone, By::Post,
                                                                   "phone_number" };
    static constexpr Operation<QString, QString> VerifyChangeEmailToPhone{ Kind::change_email_to_phone,
                                                                           By::Put, "phone_number code" };
    static constexpr Operation<QString, QString, int> BanAccount{ Kind::ban_account, By::Put,
                                                                  "client_id reason duration" };
    static constexpr Operation<> DeleteAccount{ Kind::delete_account, By::Delete };
    static constexpr Operation<> GetAppConfig{ Kind::getConfig, By::Get };
    static constexpr Operation<> GetServerTime{ Kind::serverTime, By::Get };
    // Whether it is closed, 1 or 0, and the chat: "public", "tiers" or none.
    static constexpr Operation<int, QString> CheckChatClosed{ Kind::action_change_close_chat, By::Put,
                                                              "is_closed chat_type" };

    // Profile, status and statistics
    static constexpr Operation<QString> GetProfile{ Kind::getUserProfile, By::Get, "client_id" };
    static void UpdateProfile(const Callback &onComplete, const Callback &onError, const Post::Pairs &data,
                              Post::RetryMode retryMode = Post::RetryMode::UseApiSetting);
    static constexpr Operation<QString, QString> ProfileVisitAction{ Kind::profile_visit_action, By::Put,
                                                                     "action duration" };
    static constexpr Operation<QString, QString, EnumNumber, bool> VIpAction{
        Kind::vip_action, By::Put, "action duration type check_vip"
    };
    static constexpr Operation<QString, QString, int> VerificationAction{ Kind::verification_action, By::Put,
                                                                          "action duration type" };
    static constexpr Operation<QString, QString> ActionUserAudience{ Kind::userGroupAudience, By::Put,
                                                                     "action target_audience" };
    static constexpr Operation<QString, QString, QString, QString, QString, QString, QString, QString,
                               QString>
        ActionUserStatistics{ Kind::userStatistics, By::Put,
                              "action device_model device_name device_type graphic_device_name "
                              "graphic_device_vendor operating_system processor_count processor_frequency" };
    static constexpr Operation<int> GetGameHistoryAction{ Kind::game_history_action, By::Get, "limit" };
    static constexpr Operation<> GetCountersAction{ Kind::get_counters, By::Get };
    static constexpr Operation<> GetOnlineDataAction{ Kind::get_online_data, By::Get };
    static constexpr Operation<QString> GetVisitorGameModeDataAction{ Kind::get_visitor_game_mode, By::Get,
                                                                      "mode" };
    static constexpr Operation<QString, QString> UpdateGameDataCounter{ Kind::gameData_counter, By::Put,
                                                                        "key item" };
    static constexpr Operation<QString> CheckProfanity{ Kind::check_profanity, By::Post, "text" };
    static constexpr Operation<int, int, EnumNumber> SetBirthday{ Kind::set_birthday, By::Put,
                                                                  "day month visibility_type" };
    static constexpr Operation<> GetBirthdays{ Kind::get_birthdays, By::Get };
    static constexpr Operation<QString, QString> SendBirthdayMessage{ Kind::send_birthday_message, By::Post,
                                                                      "client_id message" };

    // Friends, messages and reports
    static constexpr Operation<QString> SendFriendRequest{ Kind::sendFirendRequest, By::Post, "friend_id" };
    static constexpr Operation<> GetFriendRequest{ Kind::getFirendRequest, By::Get };
    static constexpr Operation<QString, QString> ActionFriendRequest{ Kind::actionFirendRequest, By::Put,
                                                                      "action friend_id" };
    static constexpr Operation<> GetFriendsProfile{ Kind::friendsProfile, By::Get };
    static constexpr Operation<> GetAllMessage{ Kind::getMessages, By::Get };
    static constexpr Operation<> GetEvents{ Kind::getEvents, By::Get };
    static constexpr Operation<QString, int, QString, QString, QString, QString, QString> MessageAction{
        Kind::msg_action, By::Post, "action msg_id title msg gift friend_id vnn_token"
    };
    static void SendFriendNotif(const FriendNotif &notif, const Callback &onComplete,
                                const Callback &onError);
    static void NotifyGame(const QString &roomId, const QStringList &channels, const QString &password,
                           const Callback &onComplete, const Callback &onError);
    static constexpr Operation<QString, QString, QString, QString> ReportClient{
        Kind::report, By::Post, "action client_reported msg note"
    };
    static constexpr Operation<QString, QString, QString, QString> ReportClientNew{
        Kind::report_new, By::Post, "action client_reported msg note"
    };
    static constexpr Operation<QString, QString, QString, QString> VoiceReport{
        Kind::report_new, By::Post, "action=voice client_reported object_id file_id msg"
    };
    static constexpr Operation<QString, int, QString, QString> CinemaNewsReport{
        Kind::report_new, By::Post, "action=cinema_news client_reported comment_id msg note"
    };
    // "block" or "unblock"
    static constexpr Operation<QString, QString> BlockAction{ Kind::action_block, By::Put,
                                                              "action client_id" };
    static constexpr Operation<> GetBlockedClientsAction{ Kind::get_blocks, By::Get };
    static constexpr Operation<QString> CheckClientBlockAction{ Kind::check_block, By::Get, "client_id" };
    static constexpr Operation<QString, int, QString, QString> DoPinAction{ Kind::pin, By::Put,
                                                                            "action type payload message" };
    static constexpr Operation<QString, int, QString> DoPinActionByClient{ Kind::pin_sub_action, By::Put,
                                                                           "action type vote" };

    // Referral
    static constexpr Operation<QString> CreateReferralGift{ Kind::create_referral_gift, By::Post, "ref_id" };
    static constexpr Operation<> GetReferralData{ Kind::get_referral_data, By::Get };
    static constexpr Operation<QString> GetReferralGift{ Kind::gift, By::Put, "gift_id ref_id=true" };
    // The server has no such operation any more: it fails at once.
    static void Referral(const Callback &onError);

    // Leaderboards, events and rules
    static constexpr Operation<QString> Leaderboard{ Kind::getLeaderboard, By::Get, "type" };
    static constexpr Operation<QString, int> LeaderboardSubmitScore{ Kind::leaderboard_score, By::Put,
                                                                     "leaderboard_name score" };
    static constexpr Operation<QString> Collect_Reward{ Kind::collectReward, By::Put, "lb_name" };
    static constexpr Operation<QString> JoinEvent{ Kind::joinEvent, By::Put, "event_id" };
    static constexpr Operation<QString> GetEventData{ Kind::getEventData, By::Get, "id" };
    static constexpr Operation<> GetOnlineActive{ Kind::onlineActive, By::Get };
    static constexpr Operation<> GetClanRules{ Kind::clan_rules, By::Get };
    static constexpr Operation<> GetGameRules{ Kind::game_rules, By::Get };
    static constexpr Operation<> GetJustTalkRules{ Kind::just_talk_rules, By::Get };

    // Clans
    static void ActionClans(const ClanAction &action, const Callback &onComplete, const Callback &onError);
    static constexpr Operation<> GetClanSeasons{ Kind::clan_seasons, By::Get };
    static constexpr Operation<QString, QString> CreateSeasonGiftCard{ Kind::clan_seasons_reward, By::Post,
                                                                       "clan_id clan_rewards_data" };
};
