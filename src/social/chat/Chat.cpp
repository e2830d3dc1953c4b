#include "Chat.h"

#include "ChatManager.h"
#include "DeriZavUtil.h"
#include "MessageOptions.h"

#include "player/OwnPlayer.h"
#include "player/VerificationManager.h"
#include "shop/VipManager.h"
#include "voice/MicrophoneRecorder.h"

using namespace Qt::StringLiterals;

namespace {

struct BadgeRights {
    int characters, lines;
    int voiceSeconds;
    bool voice;
};

BadgeRights RightsOf(VerificationType badge)
{
    switch (badge) {
    case VerificationType::Gold:
        return { 1000, 20, 120, true };
    case VerificationType::Blue:
        return { 500, 15, 60, false };
    case VerificationType::Green:
        return { 250, 10, 30, true };
    default:
        return { 150, 5, 0, false };
    }
}

}

void Chat::Created()
{
    ChatManager::instance->chats.push_back(this);
    if (chatType == Friends)
        tab = Private;
}

ChatManager *Chat::Manager()
{
    return ChatManager::instance.OrNull();
}

MicrophoneRecorder *Chat::Recorder()
{
    return MicrophoneRecorder::Instance.OrNull();
}

void Chat::OpenOptions(const QString &messageId)
{
    MessageOptions::instance->Open(this, messageId);
}

void Chat::OnClickDeriZavBtn(const QString &messageId)
{
    if (const MessageData *message = ListOnShow().Find(messageId))
        DeriZavUtil::Follow(message->property.DeriZavMessageType, message->property.DeriZavPayload);
}

void Chat::ChatActive(bool isShown)
{
    isChatActive = isShown;
    if (!isShown)
        ResetRecording();
    else if (tab == Private)
        unreadPrivateChats = 0;
}

void Chat::OpenTab(int newTab)
{
    if (newTab == tab)
        return;
    if (newTab == Public || tab == Private) // a text isn't kept for a tab with more readers
        inputText = u""_s;
    tab = Tab(newTab);
    if (tab == Private)
        unreadPrivateChats = 0;
    unseenReplies = int(replies[GlobalChatType(newTab)].size());
    ReplyCancel();
    CheckGates();
    emit MessagesChanged();
}

void Chat::ApplyChatLevelEnableData()
{
    const ChatManager &manager = *ChatManager::instance;
    hasLevelTab = isChatAdmin || manager.GetChatTierByLevel(OwnPlayer::instance->Level).isEnable;
    if (!hasLevelTab && tab == Level)
        OpenTab(Public);
}

ChatConfig Chat::GetConfig() const
{
    static constexpr ChatConfigType kinds[] = { ChatConfigType::None, ChatConfigType::Public,
                                                ChatConfigType::Tiers, ChatConfigType::Private };
    const ChatConfigType kind = chatType == Friends  ? ChatConfigType::Friends
                                : chatType == Clan   ? ChatConfigType::Clans
                                : chatType == Global ? kinds[tab.value()]
                                                     : ChatConfigType::None;
    return kind == ChatConfigType::None ? ChatConfig{ .needVip = true }
                                        : ChatManager::instance->GetChatConfig(kind);
}

void Chat::CheckGates()
{
    const VerificationType badge = VerificationManager::GetVerificationType();
    const BadgeRights rights = RightsOf(badge);
    maxCharacters = rights.characters;
    maxLines = rights.lines;
    canSendVoice = rights.voice && chatType == Global;
    if (canSendVoice)
        MicrophoneRecorder::Instance->timeToRecord = rights.voiceSeconds;
    else
        ResetRecording();

    const ChatConfig config = GetConfig();
    const bool writesFreely = ChatManager::instance->IsChatAdmin() ||
                              (config.greenVerificationNormalChat && badge == VerificationType::Green);
    phrasesOnly = config.chatVisibility == ChatVisibility::PreDefine && !writesFreely;
    const Words notice = WhyNot(privateFlag);
    noticeEn = notice.en;
    noticeFa = notice.fa;
    canWrite = notice.en.isEmpty() && ChatManager::instance->canChat();
}

bool Chat::MayAnswer() const
{
    return ChatManager::instance->canChat() && WhyNot(true).en.isEmpty();
}

Words Chat::WhyNot(bool answers) const
{
    const ChatManager &manager = *ChatManager::instance;
    OwnPlayer &player = *OwnPlayer::instance;
    const ChatConfig config = GetConfig();
    if (manager.isBanned)
        return manager.banReason;
    if (config.isClosed && !manager.IsChatAdmin()) // a clan's admins can't write either
        return ChatManager::Closed;
    if (chatType == Global && tab == Level)
        return {};
    if (chatType == Global && tab == Public && player.Level < config.minLevel)
        return { u"To send messages, you need level %1"_s.arg(config.minLevel),
                 u"برای پیام دادن باید به سطح %1 برسی"_s.arg(config.minLevel) };
    const bool vip = VipManager::VIP() || !config.needVip;
    const bool phone = !OwnPlayer::IsChatPhoneRequired() || player.IsPhoneNumberRegistered();
    if (!phone && !vip)
        return {
            u"To send messages, you need VIP+ and a registered phone number"_s,
            u"برای پیام دادن، اشتراک VIP+ و ثبت شماره‌ات لازم است"_s
        };
    if (!phone)
        return { u"To send messages, you need a registered phone number"_s,
                 u"برای پیام دادن، شماره‌ات را ثبت کن"_s };
    if (!vip)
        return { u"To send messages, you need VIP+"_s, u"برای پیام دادن، اشتراک VIP+ لازم داری"_s };
    if (tab == Private && chatType != Friends && !answers)
        return { u"Tap a message to reply"_s, u"برای پاسخ، روی یک پیام بزن"_s };
    return {};
}

#include "moc_Chat.cpp"
