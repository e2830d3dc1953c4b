#include "ChatManager.h"

#include "Chat.h"

#include "core/config/AppData.h"
#include "core/store/PlayerData.h"
#include "look/Phrase.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "platform/Scenes.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "server/api/Ask.h"
#include "server/api/MessageOperations.h"
#include "server/api/OnlineOperations.h"
#include "shop/GamePrice.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;
using namespace VexaNetworkChatPlexo;

namespace {

}

const StartStep ChatManager::start(StartAt::Chat, [] { ChatManager::instance->Init(); });

void ChatManager::Init()
{
    const auto &gameData = OwnPlayer::instance->GameData;
    FollowPlayer();
    GetLevelChatData(gameData);
    GetChatConfigsData(gameData);
    SetupChatAdmins();
    SetupBlackWords();
    globalChat->isChatAdmin = OwnPlayer::instance->isChatAdmin = IsAdmin(PlayerData::OwnId());
    globalChat->ApplyChatLevelEnableData();
    CheckGates();
    ShowNotices();
    StartTask(SendMessageWithDelay());
    On(ExpManager::instance, &ExpManager::LevelReached, [this](int) {
        globalChat->ApplyChatLevelEnableData();
        ChangeTier();
        CheckGates();
    });
}

// Notices that administrators have set for everybody.
void ChatManager::ShowNotices()
{
    for (const Ref<Chat> &chat : chats) {
        const bool isClan = chat->chatType == Chat::Clan;
        const QString image = AppData::Text(isClan ? "admin_clan_image" : "admin_image");
        chat->adminMsg = AppData::Text("admin_msg");
        if ((!isClan && chat->chatType != Chat::Global) || !image.contains(u"http"_s))
            continue;
        chat->adminImage = image;
        chat->adminImageLink = AppData::Text(isClan ? "admin_clan_image_link" : "admin_image_link");
    }
}

bool ChatManager::IsChatAdmin() const
{
    return globalChat->isChatAdmin;
}

void ChatManager::CheckGates()
{
    std::erase_if(chats, [](const Ref<Chat> &chat) { return !chat; });
    for (const Ref<Chat> &chat : chats)
        chat->CheckGates();
}

void ChatManager::BanPlayerFromChat(const Words &reason)
{
    banReason = reason;
    isBanned = true;
    CheckGates();
}

void ChatManager::UnbanPlayerFromChat()
{
    isBanned = false;
    CheckGates();
}

// Limits how many messages can be sent in each interval.
Task ChatManager::SendMessageWithDelay()
{
    for (;;) {
        co_await Seconds(float(std::max(1, ChatSendDelay())));
        if (lockSeconds == 0)
            CurrentChatSendCounter = 0;
    }
}

bool ChatManager::CountMessage()
{
    if (++CurrentChatSendCounter <= ChatSendCounter() || IsChatAdmin())
        return true;
    LimitSendMessageCounter(ChatSendDelay());
    return false;
}

void ChatManager::LimitSendMessageCounter(int delay)
{
    if (delay > lockSeconds) // a longer lock continues
        StartTask(locking, Lock(delay));
}

Task ChatManager::Lock(int delay)
{
    float left = float(delay);
    lockSeconds = delay;
    CheckGates();
    while (left > 0) {
        lockShare = left / float(delay);
        lockSeconds = int(std::ceil(left));
        co_await NextFrame();
        left -= GameTime::FrameSeconds();
    }
    lockSeconds = 0;
    CurrentChatSendCounter = 0;
    CheckGates();
}

void ChatManager::Report(const QString &senderId, const QString &message, const QString &messageId)
{
    StartTask(SendReport(senderId, message, messageId));
}

// Hides the reported message from the player, unless he is an administrator.
Task ChatManager::SendReport(QString senderId, QString message, QString messageId)
{
    const QString text = message.remove(u'\n').remove(u'\r');
    const auto reply = co_await Ask<QString>(Social::ReportClientNew, u"chat"_s, senderId, text, QString());
    if (!reply)
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    Panels::instance->ShowNotice(
        { u"Thank you! We'll look into it"_s, u"ممنون، بررسی می‌کنیم"_s });
    if (IsChatAdmin())
        co_return;
    for (const Ref<Chat> &chat : chats) {
        if (chat)
            chat->Forget(messageId);
    }
}

void ChatManager::NotifyGameInChat(int tickets)
{
    if (!canNotifyGame || !VexaNetworkRealTime::InRoom() ||
        !OwnPlayer::instance->CheckCanPayTicketPrice(tickets, true))
        return;
    PopupManager::instance->Confirm(
        { u"Tell everyone in the chat about your game?"_s,
          u"بازی‌ات را در گفتگو به همه خبر می‌دهی؟"_s },
        [this, tickets] { StartTask(NotifyGame(tickets)); });
}

Task ChatManager::NotifyGame(int tickets)
{
    const QStringList channels{ u"Global"_s, GetChatTierByLevel(OwnPlayer::instance->Level).serverID };
    const QString room = VexaNetworkRealTime::CurrentRoom()->Id();
    canNotifyGame = false;
    const auto reply = co_await Ask<QString>(
        [=](auto done, auto failed) { Social::NotifyGame(room, channels, u""_s, done, failed); });
    if (!reply) {
        canNotifyGame = true;
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    }
    GamePrice{ tickets, true }.Pay(u"SendGameNotification"_s);
    OwnPlayer::instance->SaveOnline();
    Panels::instance->ShowNotice({ u"Message sent"_s, u"پیامت فرستاده شد"_s });
    co_await Seconds(10);
    canNotifyGame = true;
}

void ChatManager::StartAgain()
{
    StartTask(LoadStart());
}

Task ChatManager::LoadStart()
{
    co_await Seconds(2);
    Scenes::Load(u"BootScene"_s);
}

#include "moc_ChatManager.cpp"
