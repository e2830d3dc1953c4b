#include "Chat.h"

#include "ChatManager.h"
#include "ChatUtitl.h"

#include "look/Say.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "platform/Unbuilt.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Preferences.h"
#include "player/GameManager.h"
#include "player/VerificationManager.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

constexpr float MaxWidth = 440;
constexpr int MaxDistanceFromBreakLine = 4;

// What a message says whose content stands in its properties.
const QString NotSupported = u"Message Not Supported"_s;

QString TrueOrFalse(bool flag)
{
    return flag ? u"True"_s : u"False"_s;
}

// Tags of labels would work in games that show a text as it comes.
QString WithoutTags(QString text)
{
    static const QRegularExpression tags(u"<[^>]*>"_s);
    return text.remove(tags);
}

}

void Chat::SendMsg()
{
    if (!VexaNetworkChat::CanChat() && chatType != JustTalk)
        return Panels::instance->OpenErrorPanel(
            { u"You cant send message right now!"_s, u"در حال حاضر نمی توانید پیام ارسال کنید!"_s });
    if (!phrasesOnly)
        StartTask(Send(NewDraft()));
}

void Chat::SendSticker(int packId, int itemId)
{
    ChatDraft draft = NewDraft();
    draft.stickerPackId = QString::number(packId);
    draft.stickerItemId = QString::number(itemId);
    StartTask(Send(draft));
}

void Chat::SendPreDefineChat(const QString &chat)
{
    ChatDraft draft = NewDraft();
    draft.text = chat;
    StartTask(Send(draft));
}

void Chat::Reaction(int reactionIndex)
{
    ChatDraft draft = NewDraft();
    draft.text = u""_s;
    draft.reaction = ChatReaction(reactionIndex);
    StartTask(Send(draft));
}

ChatDraft Chat::NewDraft() const
{
    return { .text = inputText, .isReply = replyFlag, .isPrivate = privateFlag, .reply = reply };
}

Task Chat::Send(ChatDraft draft)
{
    const auto sent = std::make_shared<ChatDraft>(draft);
    co_await Run(ApplyAdminSendCommands(sent));
    if (!sent->isReady || !SendNow(*sent))
        co_return; // the next press tries it again
    if (inputText.value() == draft.text || !draft.stickerPackId.isEmpty())
        inputText = u""_s;
    if (replyFlag && reply.messageId == draft.reply.messageId)
        ReplyCancel();
    emit MessageSent();
}

// False when it has to stay where it was written.
bool Chat::SendNow(const ChatDraft &draft)
{
    const bool isSticker = !draft.stickerPackId.isEmpty();
    const QString text = isSticker ? NotSupported : draft.text.trimmed();
    if (!canWrite || (text.isEmpty() && draft.reaction == ChatReaction::Nothing))
        return false;
    if (!ChatManager::instance->IsChatOk(text))
        return true;
    const QString plain = WithoutTags(text);
    return Publish(draft, plain.isEmpty() ? u"reaction"_s : Lines(plain), PropertiesOf(draft));
}

bool Chat::Publish(const ChatDraft &draft, const QString &text, const ChatProperties &properties)
{
    if (draft.isPrivate) {
        const bool isFriends = chatType == Friends;
        const QString to = isFriends ? friendId.value() : draft.reply.clientId;
        if (!VexaNetworkChat::SendPrivateMessage(to, text, isFriends ? FriendsLife : PrivateLife, properties))
            return false;
        if (isFriends)
            emit PrivateMessageSent(to);
    } else {
        if (!ChatManager::instance->CountMessage())
            return false;
        for (const QString &channel : ChannelsFor(draft))
            VexaNetworkChat::PublishMessage(channel, text, ChannelLife, properties);
    }
    AudioManager::instance->PlayAudioEffect(AudioManager::bubble);
    return true;
}

// Administrators speak to all levels at once, and answer where they were asked.
std::vector<QString> Chat::ChannelsFor(const ChatDraft &draft)
{
    const ChatManager &manager = *ChatManager::instance;
    if (chatType != Global || tab != Level)
        return { channelName };
    if (!isChatAdmin)
        return { manager.GetChatTierByLevel(GameManager::instance->Level).serverID };
    if (draft.isReply) {
        const MessageData *answered = lists[GlobalChatType::Level].Find(draft.reply.messageId);
        return answered ? std::vector{ answered->channelName } : std::vector<QString>();
    }
    std::vector<QString> all;
    for (const LevelChatTier &tier : manager.levelChatTiers)
        all.push_back(tier.serverID);
    return all;
}

ChatProperties Chat::PropertiesOf(const ChatDraft &draft) const
{
    GameManager &player = *GameManager::instance;
    const auto badge = [](VerificationType type) { return QString::number(int(type)); };
    return {
        { u"NickName"_s, Preferences::Text(u"name"_s) },
        { u"xp_level"_s, QString::number(int(player.Level)) },
        { u"avatar"_s, QString::number(Preferences::Int(u"avatarselected"_s, 43)) },
        { u"reply"_s, TrueOrFalse(draft.isReply) },
        { u"r_name"_s, draft.reply.name },
        { u"r_msg"_s, draft.reply.message },
        { u"r_messageId"_s, draft.reply.messageId },
        { u"r_clientId"_s, draft.reply.clientId },
        { u"reaction"_s, QString::number(int(draft.reaction)) },
        { u"private"_s, TrueOrFalse(draft.isPrivate) },
        { u"king"_s, TrueOrFalse(player.Is_King()) },
        { u"legendary_boarder"_s, QString::number(Preferences::Int(u"bought_border"_s, -1)) },
        { u"channelName"_s, channelName.value() },
        { u"verification_type"_s, badge(VerificationManager::GetVerificationType()) },
        { u"r_verification_type"_s, badge(draft.reply.verificationType) },
        { u"voice_id"_s, u""_s },
        { u"voice_bucket"_s, u""_s },
        { u"pin_payload"_s, draft.pinPayload },
        { u"unpin_type"_s, draft.unpinType },
        { u"app_version"_s, AppInfo::Version() },
        { u"sticker_pack_id"_s, draft.stickerPackId },
        { u"sticker_item_id"_s, draft.stickerItemId },
        { u"visibility_type"_s, QString::number(int(GetConfig().chatVisibility)) },
    };
}

QString Chat::Lines(const QString &text)
{
    if (!measure) {
        measure = Create<Say>(this);
        measure->SetActive(false);
        QFont font;
        font.setPixelSize(28);
        font.setWeight(QFont::Medium);
        measure->font = font;
    }
    return ChatUtitl::AddBreakPoints(text, MaxWidth, MaxDistanceFromBreakLine, [this](const QString &line) {
        return float(measure->SizeOf(line).width());
    });
}

void Chat::SendVoiceChat()
{
    UNBUILT("MicrophoneRecorder::GetRecording");
}

// Other games show a voice only when it doesn't count as an answer.
void Chat::UploadVoiceDone(const ChatDraft &draft, const QString &objectId, const QString &bucketId,
                           int duration)
{
    ChatDraft voice = draft;
    voice.isReply = false;
    ChatProperties properties = PropertiesOf(voice);
    properties[u"voice_id"_s] = objectId;
    properties[u"voice_bucket"_s] = bucketId;
    properties[u"voice_duration"_s] = QString::number(duration);
    Publish(draft, NotSupported, properties);
}

ChatReply Chat::ReplyTo(const MessageData &message)
{
    const MsgProperty &property = message.property;
    return { .clientId = message.senderId,
             .name = property.clientName,
             .message = property.IsVoice()     ? u"Voice"_s
                        : property.IsSticker() ? u"Sticker"_s
                                               : message.text,
             .messageId = message.messageId,
             .voiceObjectId = property.voiceObjectId,
             .voiceBucketId = property.voiceBucketId,
             .voiceDuration = property.voiceDuration,
             .verificationType = property.VerificationType };
}

void Chat::Reply(const MessageData &message, bool isPrivate)
{
    reply = ReplyTo(message);
    nameReply = reply.name;
    msgReply = reply.message;
    replyFlag = true;
    privateFlag = isPrivate || message.IsPrivate() || chatType == Friends;
    CheckGates();
}

void Chat::ReplyCancel()
{
    reply = {};
    nameReply = u""_s;
    msgReply = u""_s;
    replyFlag = false;
    privateFlag = chatType == Friends;
    CheckGates();
}

void Chat::RemoveMessage(const QString &channel, const QString &messageId)
{
    if (!VexaNetworkChat::CanChat())
        return;
    ReplyCancel();
    VexaNetworkChat::RemoveChannelMessage(channel, messageId);
}
