#include "Chat.h"

#include "ChatManager.h"
#include "ChatUtitl.h"
#include "DeriZavUtil.h"

#include "look/Caption.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "platform/Background.h"
#include "platform/Clock.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "player/VerificationManager.h"
#include "server/storage/FileStorageUtil.h"
#include "shop/stickers/StickerHelper.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "voice/MicrophoneRecorder.h"

#include <QRegularExpression>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr float MaxWidth = 440;
constexpr int MaxDistanceFromBreakLine = 16; // longer words are cut

// The text of messages whose content is in their properties.
const QString NotSupported = u"Message Not Supported"_s;

QString TrueOrFalse(bool flag)
{
    return flag ? u"True"_s : u"False"_s;
}

// Other games would interpret the tags.
QString WithoutTags(QString text)
{
    static const QRegularExpression tags(u"<[^>]*>"_s);
    return text.remove(tags);
}

}

void Chat::SendMsg()
{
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
    return { .text = inputText,
             .isReply = replyFlag,
             .isPrivate = privateFlag,
             .receiver = chatType == Friends ? friendId.value() : reply.clientId,
             .tab = GlobalChatType(tab.value()),
             .reply = reply };
}

Task Chat::Send(ChatDraft draft)
{
    if (!VexaNetworkChat::CanChat())
        co_return Panels::instance->OpenErrorPanel({ u"The chat isn't connected. Try again in a moment"_s,
                                                     u"گفتگو وصل نیست. کمی بعد دوباره امتحان کن"_s });
    if (!canWrite)
        co_return;
    const auto sent = std::make_shared<ChatDraft>(draft);
    co_await Run(ApplyAdminSendCommands(sent));
    if (!sent->isReady || !SendNow(*sent))
        co_return; // stays in the input field, to be sent again
    if (inputText.value() == draft.text || !draft.stickerPackId.isEmpty())
        inputText = u""_s;
    if (replyFlag && reply.messageId == draft.reply.messageId)
        ReplyCancel();
    emit MessageSent();
}

// Returns false if the text has to stay in the input field.
bool Chat::SendNow(const ChatDraft &draft)
{
    const bool isSticker = !draft.stickerPackId.isEmpty();
    const QString text = isSticker ? NotSupported : draft.text.trimmed();
    if (text.isEmpty() && draft.reaction == ChatReaction::Nothing) {
        const bool hasVoice = canSendVoice && MicrophoneRecorder::Instance->readyToSend;
        if (hasVoice)
            StartTask(SendVoiceChat(draft));
        return hasVoice;
    }
    if (!ChatManager::instance->IsChatOk(text))
        return true;
    const QString plain = WithoutTags(text);
    return Publish(draft, plain.isEmpty() ? u"reaction"_s : Lines(plain), PropertiesOf(draft));
}

bool Chat::Publish(const ChatDraft &draft, const QString &text, const ChatProperties &properties)
{
    if (draft.isPrivate) {
        const int life = chatType == Friends ? FriendsLife : PrivateLife;
        if (!VexaNetworkChat::SendPrivateMessage(draft.receiver, text, life, properties))
            return false;
        emit PrivateMessageSent(draft.receiver);
    } else {
        if (!ChatManager::instance->CountMessage())
            return false;
        if (!std::ranges::all_of(ChannelsFor(draft), [&](const QString &channel) {
                return VexaNetworkChat::PublishMessage(channel, text, ChannelLife, properties);
            }))
            return false;
    }
    if (!std::exchange(restored, QString()).isEmpty())
        unconfirmed.clear(); // the player has sent it again
    if (draft.stickerPackId.isEmpty() && !draft.text.isEmpty())
        unconfirmed.push_back({ draft, text, Clock::Monotonic() });
    AudioManager::instance->PlayAudioEffect(AudioManager::bubble);
    return true;
}

// Messages that were sent into a lost connection, which is noticed late, are restored to the input field,
// unless the player is writing something else.
void Chat::RestoreUnconfirmed()
{
    constexpr qint64 Latest = 20000; // milliseconds; the server has rejected older ones
    if (!restored.isEmpty())
        return; // the player hasn't sent the last ones yet
    std::erase_if(unconfirmed, [next = NewDraft()](const Unconfirmed &each) {
        return Clock::Monotonic() - each.at > Latest || each.draft.tab != next.tab ||
               each.draft.isPrivate != next.isPrivate ||
               (next.isPrivate && each.draft.receiver != next.receiver);
    });
    RestoreInput();
}

void Chat::RestoreInput()
{
    QStringList texts;
    for (const Unconfirmed &each : unconfirmed)
        texts += each.draft.text;
    const QString before = std::exchange(restored, texts.join(u'\n'));
    if (inputText.value() == before)
        inputText = restored;
}

// Removes a confirmed message from the input field, if it was restored there. After each new connection, the
// server sends old messages again.
void Chat::OnOwnMessage(const QString &messageId, const QString &text)
{
    if (!confirmed.insert(messageId).second)
        return;
    const auto heard = std::ranges::find(unconfirmed, text, &Unconfirmed::text);
    if (heard == unconfirmed.end())
        return;
    unconfirmed.erase(heard);
    if (!restored.isEmpty())
        RestoreInput();
}

// Administrators write to all levels at once, but reply in the channel of the message.
std::vector<QString> Chat::ChannelsFor(const ChatDraft &draft)
{
    const ChatManager &manager = *ChatManager::instance;
    if (chatType != Global || draft.tab != GlobalChatType::Level)
        return { channelName };
    if (!isChatAdmin)
        return { manager.GetChatTierByLevel(OwnPlayer::instance->Level).serverID };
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
    OwnPlayer &player = *OwnPlayer::instance;
    const auto badge = [](VerificationType type) { return QString::number(int(type)); };
    return {
        { u"NickName"_s, Preferences::Text(u"name"_s) },
        { u"xp_level"_s, QString::number(int(player.Level)) },
        { u"avatar"_s, QString::number(Preferences::Int(u"avatarselected"_s, 43)) },
        { u"reply"_s, TrueOrFalse(draft.isReply) },
        { u"r_name"_s, draft.reply.name },
        { u"r_msg"_s, ChatUtitl::InDisplayOrder(draft.reply.message) }, // in the order in which it was shown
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

// The player's own line breaks have a space before them, which tells them from those in full lines.
QString Chat::Lines(QString text)
{
    text.replace(u"\n"_s, u" \n"_s);
    if (!measure) {
        measure = Create<Caption>(this);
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

void Chat::StartRecording()
{
    AudioManager::instance->SetMixerForLocalVoiceRecorder(false);
    isRecorderOpen = true;
}

void Chat::ResetRecording()
{
    if (!isRecorderOpen)
        return;
    isRecorderOpen = false;
    MicrophoneRecorder::Instance->Reset();
    AudioManager::instance->SetMixerForLocalVoiceRecorder(true);
}

void Chat::SendRecording()
{
    ChatDraft draft = NewDraft();
    draft.text = u""_s; // keeps the text in the input field
    StartTask(Send(draft));
}

Task Chat::SendVoiceChat(ChatDraft draft)
{
    const int duration = int(MicrophoneRecorder::Instance->RecordingTime());
    const auto recording = MicrophoneRecorder::Instance->GetRecordingMp3();
    ResetRecording();
    co_await Until(recording);
    const QByteArray voice = recording.get();
    if (voice.isEmpty())
        co_return UploadVoiceError(u"there is no recording"_s);
    if (FileStorageUtil::FileStorageInitialized)
        co_return UploadVoice(draft, voice, duration);
    FileStorageUtil::InitFileStorage(
        [=, self = Ref(this)] {
            if (self)
                self->UploadVoice(draft, voice, duration);
        },
        [self = Ref(this)](const VexaNetworkFileStorageError &) {
            if (self)
                self->UploadVoiceError(u"InitFileStorage Failed"_s);
        });
}

void Chat::UploadVoice(const ChatDraft &draft, const QByteArray &voice, int duration)
{
    FileStorageUtil::SendVoiceMessage(
        voice, { { u"duration"_s, QString::number(duration) } },
        [draft, self = Ref(this)](const VexaNetworkFileStorageObjectInfo &info) {
            if (self)
                self->UploadVoiceDone(draft, info);
        },
        [self = Ref(this)](const VexaNetworkFileStorageError &error) {
            if (self)
                self->UploadVoiceError(error.Message);
        });
}

// Other games don't show voice messages that are replies. In public, voice messages go to all levels.
void Chat::UploadVoiceDone(const ChatDraft &draft, const VexaNetworkFileStorageObjectInfo &info)
{
    ChatDraft voice = draft;
    voice.isReply = false;
    ChatProperties properties = PropertiesOf(voice);
    properties[u"voice_id"_s] = info.Id;
    properties[u"voice_bucket"_s] = info.ObjectBucket;
    properties[u"voice_duration"_s] = info.Properties.at(u"duration"_s);
    const int privateLife = chatType == Friends ? FriendsLife : PrivateLife;
    if (!VexaNetworkChat::CanChat() ||
        !(draft.isPrivate
              ? VexaNetworkChat::SendPrivateMessage(draft.receiver, NotSupported, privateLife, properties)
              : VexaNetworkChat::PublishMessage(channelName, NotSupported, ChannelLife, properties)))
        UploadVoiceError(u"the chat has been left meanwhile"_s);
}

void Chat::UploadVoiceError(const QString &reason)
{
    qWarning().noquote() << "SendVoiceChat Err:" << reason;
    Panels::instance->OpenErrorPanel({ u"The voice message couldn't be sent"_s, u"پیام صوتی فرستاده نشد"_s });
}

// Returns the quote of a message of any type.
QString Chat::QuoteOf(const MessageData &message)
{
    const MsgProperty &property = message.property;
    if (property.IsVoice())
        return u"Voice"_s;
    if (property.IsDeriZavMessage)
        return DeriZavUtil::TextOf(property);
    if (!property.IsSticker())
        return property.reaction == ChatReaction::Nothing ? message.text : u"Sticker"_s;
    const QString emoji =
        StickerHelper::Instance
            ->GetSticker(property.stickerPackObjectId.toInt(), property.stickerItemObjectId.toInt())
            .emoji.emoji;
    return emoji.isEmpty() ? u"Sticker"_s : emoji;
}

ChatReply Chat::ReplyTo(const MessageData &message)
{
    const MsgProperty &property = message.property;
    return { .clientId = message.senderId,
             .name = property.clientName,
             .message = QuoteOf(message),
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
    msgReply = ChatUtitl::QuoteToShow(reply.message);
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

void Chat::ForgetDraft()
{
    inputText = restored = u""_s;
    unconfirmed.clear();
    ReplyCancel();
}

void Chat::RemoveMessage(const QString &channel, const QString &messageId)
{
    if (!VexaNetworkChat::CanChat())
        return;
    ReplyCancel();
    VexaNetworkChat::RemoveChannelMessage(channel, messageId);
}
