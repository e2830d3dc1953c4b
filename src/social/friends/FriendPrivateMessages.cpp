#include "FriendPrivateMessages.h"

#include "Friend.h"
#include "platform/Guarded.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

namespace {

const QString Key = u"friends_last_message"_s;

}

void FriendPrivateMessages::LoadToPrivateMessage()
{
    const QString stored = Preferences::Text(Key);
    if (!stored.isEmpty())
        Guarded("Reading the friends' last messages",
                [&] { *this = FromJson<FriendPrivateMessages>(stored); });
}

void FriendPrivateMessages::UpdateLastMessageCache() const
{
    Preferences::SetText(Key, ToJson(*this));
}

void FriendPrivateMessages::SetMessage(const QString &clientId, const FriendPrivateMessageData &messageData)
{
    MessagesData.insert_or_assign(clientId, messageData);
}

void FriendPrivateMessages::RemoveLastMessageCache(const QString &clientId, bool updateCache)
{
    MessagesData.erase(clientId);
    if (updateCache)
        UpdateLastMessageCache();
}

void FriendPrivateMessages::ApplyPrivateMessage(std::vector<Friend> &friendsData) const
{
    for (Friend &each : friendsData) {
        if (const auto known = MessagesData.find(each.client_id); known != MessagesData.end())
            each.LastMessageData = known->second;
    }
}

bool FriendPrivateMessages::IsNewMessage(const QString &clientId, const QString &messageId) const
{
    const auto known = MessagesData.find(clientId);
    return known == MessagesData.end() || known->second.MessageId != messageId;
}
