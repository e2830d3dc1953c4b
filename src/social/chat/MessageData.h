#pragma once

#include "core/records/ModelTypes.h"

#include <QDateTime>

#include <array>
#include <map>

namespace VexaNetworkChatPlexo {
struct ChannelMessage;
struct PrivateMessage;
}

NAMED_ENUM(ChatReaction, int, Nothing, Love, Like, Dislike, Question, Surprise)
NAMED_ENUM(ChatMessageType, int, MyMessage, MyRepliedMessage, OtherMessage, OtherRepliedMessage,
           MyVoiceMessage, OtherVoiceMessage, MySticker, MyRepliedSticker, OtherSticker, OtherRepliedSticker,
           DeriZavMsg)

using ChatProperties = std::map<QString, QString>;

// What a message says besides its text. Its sender has written all of it, so it counts for the looks alone:
// who he is and what he may do is told by his id, which comes from the server.
struct MsgProperty {
    QString clientName;
    int avatarIndex = 43;
    int levelIndex = 0;
    int legendaryBoarder = -1;
    bool isReply = false;
    QString r_name; // whom it answers, what, and which message
    QString r_msg;
    QString r_messageId;
    QString r_clientId;
    ChatReaction reaction = ChatReaction::Nothing;
    bool privateChat = false;
    bool kingChat = false;
    QString channel_name; // of the panel in which it was written
    ::VerificationType VerificationType = ::VerificationType::None;
    ::VerificationType VerificationTypeReply = ::VerificationType::None;
    QString voiceObjectId;
    QString voiceBucketId;
    int voiceDuration = 0; // seconds
    QString stickerPackObjectId;
    QString stickerItemObjectId;
    bool IsDeriZavMessage = false; // from the game itself, with a button
    ::DeriZavMessageType DeriZavMessageType = ::DeriZavMessageType::None;
    QString DeriZavbottonText;
    QString DeriZavMessage;
    QString DeriZavPayload;
    ::ChatVisibility ChatVisibility = ::ChatVisibility::None;

    // Throws when something is missing or no such value: then there is nothing to show.
    static MsgProperty Read(const ChatProperties &properties);

    static int SecondsIn(const QString &duration); // of a voice, such as "12.7"

    bool IsVoice() const { return !voiceObjectId.isEmpty(); }
    bool IsSticker() const { return !stickerPackObjectId.isEmpty() && !stickerItemObjectId.isEmpty(); }
    ChatMessageType TypeFor(bool mine) const;
};

// A message in the list of a panel.
struct MessageData {
    MessageData(const VexaNetworkChatPlexo::ChannelMessage &message, const QString &ownId);
    MessageData(const VexaNetworkChatPlexo::PrivateMessage &message, const QString &ownId);

    static QString Readable(const QString &written); // as it can stand among what others have written

    QString messageId;
    QString senderId;
    QString receiverId;  // of a private message
    QString channelName; // of any other
    QString text;
    MsgProperty property;
    QDateTime createAt;
    ChatMessageType messageType;
    bool isMe;
    bool isRemoved = false;           // an administrator has taken it away
    bool isInitAnimRunBefore = false; // it has risen into its place
    std::array<float, 2> heights{};   // of its row in English and Persian, once that is measured

    bool IsPrivate() const { return channelName.isEmpty(); }
};
