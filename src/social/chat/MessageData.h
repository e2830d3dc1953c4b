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

// The properties of a message. The sender's game has written them, so they may only affect how the message
// looks. His rights follow from his id, which comes from the server.
struct MsgProperty {
    QString clientName;
    int avatarIndex = 43;
    int levelIndex = 0;
    int legendaryBoarder = -1;
    bool isReply = false;
    QString r_name; // the message that this one replies to
    QString r_msg;
    QString r_messageId;
    QString r_clientId;
    ChatReaction reaction = ChatReaction::Nothing;
    bool privateChat = false;
    bool kingChat = false;
    QString channel_name; // where it was written
    ::VerificationType VerificationType = ::VerificationType::None;
    ::VerificationType VerificationTypeReply = ::VerificationType::None;
    QString voiceObjectId;
    QString voiceBucketId;
    int voiceDuration = 0; // seconds
    QString stickerPackObjectId;
    QString stickerItemObjectId;
    bool IsDeriZavMessage = false; // a system message with a button
    ::DeriZavMessageType DeriZavMessageType = ::DeriZavMessageType::None;
    QString DeriZavbottonText;
    QString DeriZavMessage;
    QString DeriZavPayload;
    ::ChatVisibility ChatVisibility = ::ChatVisibility::None;

    // Throws if a property is missing or invalid, so that the message isn't shown.
    static MsgProperty Read(const ChatProperties &properties);

    static int SecondsIn(const QString &duration); // for a text such as "12.7"

    bool IsVoice() const { return !voiceObjectId.isEmpty(); }
    bool IsSticker() const { return !stickerPackObjectId.isEmpty() && !stickerItemObjectId.isEmpty(); }
    ChatMessageType TypeFor(bool mine) const;
};

// A message in a chat's list.
struct MessageData {
    MessageData(const VexaNetworkChatPlexo::ChannelMessage &message, const QString &ownId);
    MessageData(const VexaNetworkChatPlexo::PrivateMessage &message, const QString &ownId);

    static QString Readable(const QString &written); // limited in length, like all received texts

    QString messageId;
    QString senderId;
    QString receiverId;  // for private messages
    QString channelName; // for all others
    QString text;
    MsgProperty property;
    QDateTime createAt;
    ChatMessageType messageType;
    bool isMe;
    bool isRemoved = false;           // by an administrator
    bool isInitAnimRunBefore = false; // has been shown before
    std::array<float, 2> heights{};   // of the row in English and Persian; 0 until it is measured

    bool IsPrivate() const { return channelName.isEmpty(); }
};
