#pragma once

#include "SocialOperation.h"

// Inbox, notifications, chats and reports.
namespace Social {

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

inline constexpr Operation<> GetAllMessage{ Kind::getMessages, By::Get };
inline constexpr Operation<> GetEvents{ Kind::getEvents, By::Get };
inline constexpr Operation<QString, int, QString, QString, QString, QString, QString> MessageAction{
    Kind::msg_action, By::Post, "action msg_id title msg gift friend_id vnn_token"
};
// Notices waiting for this player. They are sent again until ConfirmPushes() gets the last one's id.
inline constexpr Operation<> GetPushes{ Kind::push, By::Get };
inline constexpr Operation<int> ConfirmPushes{ Kind::pushConfirm, By::Put, "id" };
// Returns the token by which other players can reach this one.
inline constexpr Operation<> RegisterForPushes{ Kind::push, By::Put, "action=register" };
void SendFriendNotif(const FriendNotif &notif, const Callback &onComplete, const Callback &onError);

// Arguments: 1 to close it, 0 to open it; "public", "tiers", or empty for private chats.
inline constexpr Operation<int, QString> CheckChatClosed{ Kind::action_change_close_chat, By::Put,
                                                          "is_closed chat_type" };
inline constexpr Operation<QString, int, QString, QString> DoPinAction{ Kind::pin, By::Put,
                                                                        "action type payload message" };
inline constexpr Operation<QString, int, QString> DoPinActionByClient{ Kind::pin_sub_action, By::Put,
                                                                       "action type vote" };

inline constexpr Operation<QString, QString, QString, QString> ReportClient{
    Kind::report, By::Post, "action client_reported msg note", std::chrono::minutes(1)
};
inline constexpr Operation<QString, QString, QString, QString> ReportClientNew{
    Kind::report_new, By::Post, "action client_reported msg note", std::chrono::minutes(1)
};
inline constexpr Operation<QString, QString, QString, QString> VoiceReport{
    Kind::report_new, By::Post, "action=voice client_reported object_id file_id msg", std::chrono::minutes(1)
};

}
