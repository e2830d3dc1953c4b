#include "FriendsManager.h"
#include "platform/Unbuilt.h"
#include "platform/services/Preferences.h"
#include "social/messages/VexaNetworkNotificationManager.h"

using namespace Qt::StringLiterals;

void FriendsManager::OpenChat(const QString &, const QString &)
{
    UNBUILT("Chat::OpenPrivate");
}

void FriendsManager::CloseChat(const QString &playerId)
{
    if (playerId == chatPlayerId)
        chatPlayerId.clear();
}

void FriendsManager::GetLastPrivateMessage(const QString &)
{
    UNBUILT("VexaNetworkChat::GetPrivateHistory");
}

// The first message to a friend, and every tenth after it, is announced to him.
void FriendsManager::CheckFriendNotification()
{
    if (chatPlayerId.isEmpty() || _sendMessageCounter[chatPlayerId]++ % 10 != 0)
        return;
    VexaNetworkNotificationManager::SendNotif(
        { .friendId = chatPlayerId,
          .title = u"پیام جدید"_s,
          .message = u"پیام جدید از طرف "_s + Preferences::Text(u"name"_s, u"Guest"_s),
          .type = NotifType::normal });
}
