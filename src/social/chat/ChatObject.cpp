#include "ChatObject.h"

#include "ChatList.h"
#include "ChatUtitl.h"
#include "DeriZavUtil.h"

#include "core/text/LanguageManager.h"
#include "look/Language.h"
#include "look/NumberLabel.h"
#include "look/RichLabel.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "player/AvatarUtil.h"
#include "player/BasePlayer.h"
#include "player/ExpManager.h"
#include "player/SeenPlayers.h"
#include "social/profile/ProfileManager.h"
#include "social/profile/ProfileOptionHelper.h"
#include "voice/VoiceMessage.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

QString Legendary(int border)
{
    return u"borders/legendary%1"_s.arg(PlayerLook::KnownBorder(border));
}

QString BorderOfSender(const MsgProperty &sender)
{
    return sender.kingChat                ? u"borders/king"_s
           : sender.legendaryBoarder >= 0 ? Legendary(sender.legendaryBoarder)
                                          : ExpManager::LevelAt(sender.levelIndex).border;
}

QString ReactionOf(ChatReaction reaction)
{
    static const QString pictures[] = { u""_s,
                                        u"reactions/love"_s,
                                        u"reactions/like"_s,
                                        u"reactions/dislike"_s,
                                        u"reactions/question"_s,
                                        u"reactions/wow"_s };
    const size_t index = size_t(reaction);
    return index < std::size(pictures) ? pictures[index] : u""_s;
}

QString TextOf(const MessageData &data)
{
    const MsgProperty &property = data.property;
    if (data.isRemoved)
        return LanguageManager::Choose(u"Removed by an admin"_s, u"مدیر پاکش کرد"_s);
    if (property.IsDeriZavMessage)
        return DeriZavUtil::TextOf(property);
    if (property.reaction != ChatReaction::Nothing || property.IsSticker() || property.IsVoice())
        return u""_s;
    return QString(data.text).replace(u"\n "_s, u"\n"_s); // a line break that was added at a space
}

// Empty for most messages, because a plain label is faster.
QString MarkupOf(const MessageData &data)
{
    const MsgProperty &property = data.property;
    if (data.isRemoved)
        return {};
    if (property.DeriZavMessageType != DeriZavMessageType::RoomId)
        return ChatObject::WithLinks(TextOf(data));
    const Words words = DeriZavUtil::GetDeriZavJoinRoomMessage(property.DeriZavPayload, true);
    return LanguageManager::Choose(words.en, words.fa);
}
}

QString ChatObject::BadgeOf(VerificationType type)
{
    switch (type) {
    case VerificationType::Blue:
        return u"badges/blue"_s;
    case VerificationType::Gold:
        return u"badges/gold"_s;
    case VerificationType::Green:
        return u"badges/green"_s;
    default:
        return u""_s;
    }
}

// A URL continues in the next line if its line was full.
QString ChatObject::WithLinks(const QString &text)
{
    static const QRegularExpression address(
        u"(?:https?|cinema)://[^\\s<>\"]+(?:(?<=[^\\n]{24})\\n[^\\s<>\"]+)*(?<![.,!?:;)،؟؛])"_s);
    QString markup;
    qsizetype end = 0;
    for (const auto &link : address.globalMatch(text)) {
        markup += RichLabel::Escaped(text.sliced(end, link.capturedStart() - end));
        markup += u"<link=%1><color=#9FE8DC>%2</color></link>"_s.arg(link.captured().remove(u'\n'),
                                                                     link.captured().remove(u'\n'));
        end = link.capturedEnd();
    }
    return end > 0 ? markup + RichLabel::Escaped(text.sliced(end)) : QString();
}

QString ChatObject::BorderOf(const PlayerLook &player)
{
    return player.border == -1  ? u"borders/king"_s
           : player.border < -1 ? Legendary(-player.border - 2)
                                : player.normalBorder.Name();
}

void ChatObject::Created()
{
    On(links, &TextLabel::LinkTapped, [](const QString &link) { DeriZavUtil::OpenLink(link); });
}

void ChatObject::ShowCreator(const MessageData &data)
{
    const auto creator = !data.isRemoved && data.property.DeriZavMessageType == DeriZavMessageType::RoomId
                             ? DeriZavUtil::CreatorOf(data.property.DeriZavPayload)
                             : std::nullopt;
    creatorName = creator ? creator->name : QString();
    creatorAvatar = creator ? creator->avatar.Name() : QString();
    creatorBorder = creator ? BorderOf(*creator) : QString();
}

void ChatObject::SetData(MessageData &data)
{
    const MsgProperty &property = data.property;
    const bool shows = !data.isRemoved;
    messageId = data.messageId;
    senderId = data.senderId;
    isMe = data.isMe;
    isPrivate = data.IsPrivate();
    isRemoved = data.isRemoved;
    isAnswerToMe = property.isReply && !data.isMe && property.r_clientId == VexaNetworkChat::ChatPlayerId();
    clientName = property.clientName;
    avatar = AvatarUtil::GetAvatarSpriteById(property.avatarIndex).Name();
    border = BorderOfSender(property);
    badge = BadgeOf(property.VerificationType);
    reaction = shows ? ReactionOf(property.reaction) : u""_s;
    sticker = shows && property.IsSticker() ? DeriZavUtil::StickerOf(property) : u""_s;
    isVoice = shows && property.IsVoice();
    if (isVoice)
        voice->InitVoice(property.voiceObjectId, property.voiceBucketId, property.voiceDuration);
    text = TextOf(data);
    markup = MarkupOf(data);
    const QString clock = data.createAt.toLocalTime().toString(u"HH:mm"_s);
    time = LanguageManager::IsFarsi() ? NumberLabel::PersianDigits(clock) : clock;
    isReply = property.isReply;
    nameReply = property.r_name;
    msgReply = ChatUtitl::QuoteToShow(property.r_msg.isEmpty() ? u"Sticker"_s : property.r_msg);
    badgeReply = BadgeOf(property.VerificationTypeReply);
    repliedMessageId = property.r_messageId;
    ShowCreator(data);
    buttonText = shows ? DeriZavUtil::ButtonOf(property) : u""_s;
    if (!std::exchange(data.isInitAnimRunBefore, true))
        emit rises();
}

float ChatObject::HeightFor(MessageData &data)
{
    float &height = data.heights[Language::IsFarsi()];
    if (height > 0)
        return height;
    const MsgProperty &property = data.property;
    const QString words = TextOf(data), rich = MarkupOf(data);
    const int parts = (data.isMe || property.clientName.isEmpty()) | property.isReply << 1 |
                      data.isRemoved << 2 | property.IsSticker() << 3 | property.IsVoice() << 4 |
                      !words.isEmpty() << 5 | DeriZavUtil::HasButton(property) << 6 |
                      (property.reaction != ChatReaction::Nothing) << 7 |
                      (property.DeriZavMessageType == DeriZavMessageType::RoomId &&
                       DeriZavUtil::CreatorOf(property.DeriZavPayload))
                          << 8;
    if (!frames.contains(parts)) {
        MessageData copy = data; // because SetData marks it as shown
        SetData(copy);
        frames[parts] = frameHeight;
    }
    const double textHeight = !rich.isEmpty()    ? links->SizeOf(rich, mostWidth).height()
                              : !words.isEmpty() ? body->SizeOf(words, mostWidth).height()
                                                 : 0;
    return height = frames[parts] + float(std::ceil(textHeight));
}

void ChatObject::OnClickAvatarInChat()
{
    if (senderId.value().isEmpty()) // sent by the game itself
        return;
    const auto list = FindAncestor<ChatList>();
    SeenPlayers::Remember({ .playerId = senderId,
                            .name = clientName,
                            .avatar = avatar.value(),
                            .normalBorder = border.value() });
    if (isMe || !list || list->chat->chatType == Chat::Friends ||
        !VexaNetworkChatPlexo::VexaNetworkChat::CanChat())
        ProfileManager::Instance->CheckProfile(senderId);
    else
        ProfileOptionHelper::Instance->SetPanel(*this, senderId, list->chat, messageId);
}

#include "moc_ChatObject.cpp"
