#include "NotifData.h"

#include "MessageManager.h"
#include "NotifPanel.h"
#include "VexaNetworkNotificationManager.h"
#include "core/text/LanguageManager.h"
#include "net/services/notifications/VexaNetworkNotification.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "platform/services/OpenUrl.h"
#include "platform/services/Preferences.h"
#include "player/PlayerPanels.h"
#include "shop/GiftManager.h"
#include "social/chat/ChatManager.h"
#include "social/friends/FriendsManager.h"
#include "stage/LazyScreen.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using VexaNetworkNotificationPlexo::Notification;

namespace {

using Type = NotifPanel::Type;

bool IsWaitingForGame()
{
    const auto &waiting = OnlineWaitUIHelper::Instance->waitPanel;
    return waiting && waiting->ActiveSelf();
}

void JoinFriends(const NotifData &table)
{
    OnlineGameManager::Instance->PlayWithFriends({ .map = table.map,
                                                   .room_id = table.room_id,
                                                   .room_name = table.room_name,
                                                   .pass = table.pass,
                                                   .win_condition = table.win_condition.toInt(),
                                                   .room_fee = table.room_fee.toInt(),
                                                   .players_count = table.players_count.toInt(),
                                                   .isFriends = true });
}

void Show(
    const CloudMessaging::Notification &notice, Type type, const std::function<void()> &onAccepted = [] {},
    bool haveGift = false, const std::function<void()> &onRefused = [] {})
{
    NotifPanel::instance->IngameNotif(notice.Title, notice.Body, type, haveGift, [=](bool accepted) {
        NotifPanel::instance->Close();
        accepted ? onAccepted() : onRefused();
    });
}

void RefreshInbox()
{
    MessageManager::Instance->GetMessages();
}

TaskHandle afterGame;

// Updates the friends, and fetches their messages from the chat, which is disconnected during a game.
Task RefreshFriendsAfterGame()
{
    co_await Until([] { return !PlayerPanels::instance->table->ActiveInScene(); });
    ChatManager::instance->JoinChat(true);
    FriendsManager::instance->Refresh();
}

}

// The log doesn't contain passwords of tables and gift codes.
NotifData::NotifData(const std::map<QString, QString> &data)
{
    const std::pair<const char *, QString *> fields[] = {
        { "map", &map },
        { "room_id", &room_id },
        { "room_name", &room_name },
        { "pass", &pass },
        { "win_condition", &win_condition },
        { "room_fee", &room_fee },
        { "gift", &gift },
        { "link", &link },
        { "type", &msg_type },
        { "sender_id", &sender_id },
        { "players_count", &players_count },
    };
    for (const auto &[key, value] : data) {
        const bool isSecret = key == u"pass"_s || key == u"gift"_s;
        qInfo().noquote() << u"  "_s + key + u": "_s + (isSecret && !value.isEmpty() ? u"***"_s : value);
        for (const auto &[name, field] : fields) {
            if (key == QLatin1StringView(name))
                *field = value;
        }
    }
}

void NotifData::Execute(const Notification &notification) const
{
    if (!notification.InGame)
        return ExecuteOutside(notification.NotificationOpened);
    ExecuteInGame(notification.NotificationObject ? Notice({ notification.NotificationObject->Title,
                                                             notification.NotificationObject->Body })
                                                  : Notice());
}

void NotifData::Execute(const CloudMessaging::Message &message) const
{
    message.NotificationOpened ? ExecuteOutside(true) : ExecuteInGame(message.Notification);
}

void NotifData::ExecuteOutside(bool joins) const
{
    if (!gift.isEmpty())
        GiftManager::GetGiftFromPush(gift, sender_id);
    else if (!link.isEmpty())
        OpenUrl::Open(link);
    else if (!map.isEmpty() && joins)
        JoinFriends(*this);
}

// Throws if a panel needs a text and there is none. The caller logs it.
void NotifData::ExecuteInGame(const Notice &notice) const
{
    const auto take = [code = gift](const QString &sender) {
        GiftManager::GetGiftFromPush(code, sender, [](GiftAnswer) { RefreshInbox(); });
    };
    if (msg_type == u"prediction"_s)
        return Show(notice.value(), Type::Prediction);
    if (msg_type == u"donate"_s)
        return RefreshInbox();
    if (msg_type == u"clan"_s) {
        emit VexaNetworkNotificationManager::instance->ClanChanged();
        if (!notice || notice->Title.isEmpty())
            return;
    }
    const bool isFriends = msg_type == u"invite"_s || msg_type == u"normal"_s,
               isMessage = notice && notice->Title == FriendsManager::NewMessage;
    if (!gift.isEmpty())
        RefreshInbox(); // where the gift stays, even if another notification replaces this one
    if (PlayerPanels::instance->table->ActiveInScene()) {
        if (msg_type == u"game"_s)
            Reply(u"مشغول بازی هستم فعلا نمیتونم باهات بازی کنم"_s);
        else if (isFriends)
            FriendsManager::instance->StartTask(afterGame, RefreshFriendsAfterGame());
        return;
    }
    if (isMessage) {
        if (!sender_id.isEmpty() && sender_id == FriendsManager::instance->chatPlayerId)
            return;                            // the player is reading it
        ChatManager::instance->JoinChat(true); // fetches the message, so that it is shown as new
    }
    if (isFriends)
        FriendsManager::instance->Refresh();
    if (msg_type == u"game"_s)
        return Invite(notice.value());
    if (msg_type == u"gift"_s) {
        if (IsWaitingForGame())
            return;
        return Show(
            notice.value(), Type::Gift, [take, sender = sender_id] { take(sender); }, true, RefreshInbox);
    }
    if (msg_type == u"invite"_s)
        return Show(notice.value(), Type::Invite, [] {
            FriendsManager::instance->GetRequest();
            FriendsManager::instance->SetFriendsProfile();
        });
    if (msg_type == u"clan"_s)
        return Show(notice.value(), Type::Normal, RefreshInbox);
    if (msg_type == u"alarm"_s)
        return Show({ u"پیام جدید"_s, u"سری به نامه‌هایت بزن"_s }, Type::Normal,
                    RefreshInbox);

    static const std::map<QString, Type> presents{ { u"birthday_gift"_s, Type::Birthday },
                                                   { u"profile_gift"_s, Type::ProfileGift },
                                                   { u"souvenir_gift"_s, Type::SouvenirGift },
                                                   { u"souvenircity_gift"_s, Type::SouvenirCityGift } };
    const auto present = presents.find(msg_type);
    if (present == presents.end())
        return Show(notice.value(), Type::Normal);
    if (msg_type == u"souvenir_gift"_s)
        emit VexaNetworkNotificationManager::instance->SouvenirCame();
    // Souvenirs show who has given them.
    const QString sender = msg_type.startsWith(u"souvenir"_s) ? sender_id : QString();
    Show(notice.value(), present->second, [take, sender] { take(sender); }, !gift.isEmpty(), RefreshInbox);
}

void NotifData::Invite(const CloudMessaging::Notification &notice) const
{
    if (IsWaitingForGame())
        return Reply(u"مشغول بازی هستم فعلا نمیتونم باهات بازی کنم"_s);
    auto named = notice; // the sender's game uses his language or the map's id
    if (const auto table = OnlineUIManager::Instance->MapOf(map)) {
        const QStringList names{ table->name, table->nameFa, map };
        const auto written =
            std::ranges::find_if(names, [&](const QString &name) { return notice.Body.contains(name); });
        if (written != names.end())
            named.Body.replace(*written, LanguageManager::Choose(table->name, table->nameFa));
    }
    Show(
        named, Type::Game,
        [*this] {
            if (!map.isEmpty())
                JoinFriends(*this);
        },
        false, [*this] { Reply(u"فعلا حالش نیست بعدا بازی میکنیم"_s); });
}

void NotifData::Reply(const QString &text) const
{
    VexaNetworkNotificationManager::SendNotif(
        { .friendId = sender_id,
          .title = u"از طرف "_s + Preferences::Text(u"name"_s, u"Guest"_s),
          .message = text,
          .type = NotifType::normal });
}
