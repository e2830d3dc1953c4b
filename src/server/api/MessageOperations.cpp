#include "MessageOperations.h"

#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

void Social::SendFriendNotif(const FriendNotif &notif, const Callback &onComplete, const Callback &onError)
{
    Post::Request(Kind::notif, By::Post, onComplete, onError, {},
                  { { u"client_name"_s, Preferences::Text(u"name"_s, u"Guest"_s) },
                    { u"friend_id"_s, notif.friendId },
                    { u"msg"_s, notif.message },
                    { u"title"_s, notif.title },
                    { u"push_token"_s, Preferences::Text(u"push_token"_s) },
                    { u"app_icon_url"_s, Preferences::Text(u"app_icon_url"_s) },
                    { u"notif_data"_s, notif.notifData },
                    { u"type"_s, notif.type.name },
                    { u"vnn_token"_s, notif.vnnToken },
                    { u"fcm_token"_s, notif.fcmToken },
                    { u"gift"_s, notif.giftId } });
}
