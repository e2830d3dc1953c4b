#include "UiFriendRequest.h"

#include "BlockClientsManager.h"
#include "FriendsManager.h"
#include "core/text/LanguageManager.h"
#include "core/util/StringExtensionsUtil.h"
#include "core/util/TimeUtil.h"
#include "look/Caption.h"
#include "look/Countdown.h"
#include "look/DirectedText.h"
#include "look/FetchedList.h"
#include "look/NumberLabel.h"
#include "look/Phrase.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/RoomDataUtil.h"
#include "platform/Clock.h"
#include "platform/ValueOr.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Button.h"
#include "player/AvatarUtil.h"
#include "player/BasePlayer.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "server/api/Ask.h"
#include "shop/gift/GiftCard.h"
#include "social/chat/ChatUtitl.h"
#include "social/messages/MessageManager.h"
#include "social/messages/VexaNetworkNotificationManager.h"
#include "social/profile/ProfileManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/WhyRefused.h"
#include "stage/popup/PopupManager.h"

#include <QTimeZone>

using namespace Qt::StringLiterals;
using VexaNetworkRealTimePlexo::VexaNetworkRealTime;

namespace {

constexpr int NoticeWait = 60, InvitationWait = 300; // seconds

const Words NotSent{ u"The gift couldn't be sent. Please try again later."_s,
                     u"هدیه فرستاده نشد، بعداً امتحان کن"_s };
const Words Sent{ u"Gift sent"_s, u"هدیه برای دوستت فرستاده شد"_s };

QString FromMe()
{
    return u"از طرف "_s + Preferences::Text(u"name"_s, u"Guest"_s);
}

// Also updates the list, because the player may no longer be a friend.
void TellWhyNot(const Post::Respond &why, const Words &otherwise)
{
    Panels::instance->OpenErrorPanel(WhyRefused(why, otherwise));
    FriendsManager::instance->Refresh();
}

// Uses the tokens of the friend's devices instead of his id.
void SendNotice(
    const Friend &player, const QString &text, NotifType type = NotifType::normal, const QString &data = {},
    const std::function<void()> &onSent = [] {})
{
    VexaNetworkNotificationManager::SendNotif({ .friendId = u"none"_s,
                                                .title = FromMe(),
                                                .message = text,
                                                .type = type,
                                                .notifData = data,
                                                .vnnToken = player.vnn_token,
                                                .fcmToken = player.fcm_token_new },
                                              [onSent](bool sent, const Post::Respond &answer) {
                                                  sent ? onSent() : TellWhyNot(answer, Phrase::WentWrong);
                                              });
}

// Returns the time for today, otherwise the day.
QString When(const QDateTime &talked)
{
    const QDateTime local = talked.toTimeZone(Clock::Zone());
    const qint64 days = local.date().daysTo(Clock::Now().date());
    if (days == 1)
        return LanguageManager::Choose(u"Yesterday"_s, u"دیروز"_s);
    const QString text = local.toString(days == 0 ? u"HH:mm"_s : u"yy-MM-dd"_s);
    if (!LanguageManager::IsFarsi())
        return text;
    return NumberLabel::PersianDigits(days > 1 ? TimeUtil::GetRelativeTimeText(talked, true) : text);
}

}

void UiFriendRequest::Init(const Friend &player)
{
    shown = player;
    clientId = player.client_id;
    const Friend *known = FriendsManager::instance->Find(player.client_id);
    asks = player.accept == u"false"_s;
    favorite = known && known->IsFavorite();
    heard = known && known->IsHeard();
    friendFavorite.SetActive(favorite);
    selectedObj.SetActive(player.client_id == FriendsManager::instance->chatPlayerId);
    newMessageObj.SetActive(player.isNewMessage);
    basePlayer->PlayerSetup(
        { .playerId = player.client_id,
          .name = player.client_name,
          .avatar = AvatarUtil::GetAvatarSpriteById(player.avatar),
          .normalBorder = ExpManager::LevelAt(player.client_level).border,
          .border = PlayerLook::BorderOf(OwnPlayer::ChekKing(player.client_id), player.legendary),
          .verification = int(player.verificationType),
          .level = player.client_level },
        { .particles = false, .level = true });
    lastMessageText.Do([this](Caption &text) { text.SetText(Preview()); });

    const auto &friends = FriendsManager::instance;
    sendNotificationBtn.Do(
        [&](Button &button) { button.usable = friends->WaitLeft(u"Friend_Id:"_s + shown.client_id) == 0; });
    ShowLock();
}

// The last message in one line, and its time.
QString UiFriendRequest::Preview() const
{
    if (!shown.LastMessageData)
        return LanguageManager::Choose(u"No messages yet"_s, u"هنوز پیامی نیست"_s);
    const FriendPrivateMessageData &last = *shown.LastMessageData;
    const auto has = [&](const char *key) {
        return last.Properties && !ValueOr(*last.Properties, QLatin1StringView(key)).isEmpty();
    };
    QString text = has("voice_id")                                    ? ChatUtitl::QuoteToShow(u"Voice"_s)
                   : has("sticker_pack_id") && has("sticker_item_id") ? ChatUtitl::QuoteToShow(u"Sticker"_s)
                                                                      : last.Message.simplified();
    if (text.size() > maxLastMessageCharLimit)
        text = StringExtensionsUtil::Beginning(text, maxLastMessageCharLimit) + u"..."_s;
    if (!text.isRightToLeft())
        text += DirectedText::LeftToRight; // keeps the final full stop at the right end
    return When(last.CreatedAt) + u" · "_s + text;
}

void UiFriendRequest::OnClickOpenSetting()
{
    FriendsManager::instance->OpenSettings(shown);
}

void UiFriendRequest::OnClickChat()
{
    FriendsManager::instance->OpenChat(shown.client_id, shown.client_name);
}

void UiFriendRequest::ShowProfile()
{
    ProfileManager::Instance->CheckProfile(clientId);
}

void UiFriendRequest::AcceptRequest()
{
    FriendsManager::instance->Act(u"accept"_s, shown.client_id);
}

void UiFriendRequest::RejectRequest()
{
    FriendsManager::instance->Act(u"reject"_s, shown.client_id);
}

void UiFriendRequest::FavoriteOffOn()
{
    FriendsManager::instance->Act(u"favorite"_s, shown.client_id);
}

void UiFriendRequest::NotifOffOn()
{
    FriendsManager::instance->Act(u"notif"_s, shown.client_id);
}

void UiFriendRequest::DeleteFriends()
{
    PopupManager::instance->Confirm(
        { u"Remove this friend?"_s, u"این دوست را حذف می‌کنی؟"_s },
        [id = shown.client_id] { FriendsManager::instance->Act(u"delete"_s, id); });
}

void UiFriendRequest::SendNotifMessage()
{
    if (FriendsManager::instance->NotifValue(shown.client_id) == u"true"_s)
        SendNotice(shown, u"من آنلاینم دوست داشتی بیا یه دست ورق بریزیم !"_s, NotifType::normal, {},
                   [] { Panels::instance->ShowNotice({ u"Sent"_s, u"فرستاده شد"_s }); });
    sendNotificationBtn.Do([](Button &button) { button.usable = false; });
    FriendsManager::instance->StartWait(u"Friend_Id:"_s + shown.client_id, NoticeWait,
                                        [] { FriendsManager::instance->LoadfriendsData(); });
}

// Nothing is sent for duels, or to friends who don't want notifications, but the button is locked as usual.
void UiFriendRequest::SendMapNotif()
{
    const auto map = OnlineEntry::Current().map;
    const bool isInRoom = VexaNetworkRealTime::InRoom();
    if (!shown.WantsNotices() || (isInRoom && map && map->IsDuel()))
        return Lock();
    if (!isInRoom) {
        SendNotice(shown, u"من میخوام یه دست ورق بریزم اگر دوست داری پاشو بیا"_s);
        return Lock();
    }
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    if (!room)
        return;
    NotifData data;
    data.map = RoomDataUtil::GetCurrentRoomGameModeData();
    data.room_id = VexaNetworkRealTime::CurrentRoom()->Id();
    data.room_name = room->RoomName;
    data.pass = OnlineCoreManager::Instance->currentGameModeData.password;
    data.win_condition = QString::number(room->RoomCondition);
    data.room_fee = QString::number(room->RoomFee);
    data.players_count = QString::number(room->PlayersCount);
    const QString table =
        map && !map->isCustom ? LanguageManager::Choose(map->name, map->nameFa) : room->RoomName;
    SendNotice(shown, u"من سر میز %1 با ورودی %2 منتظرم بدو بیا"_s.arg(table, data.room_fee), NotifType::game,
               ToJson(data));
    Lock();
}

void UiFriendRequest::Lock()
{
    FriendsManager::instance->StartWait(u"map_notif"_s + shown.client_id, InvitationWait, [] {
        if (const auto &list = FriendsManager::instance->pickerList)
            list->list->RefreshCells();
    });
    ShowLock();
}

void UiFriendRequest::ShowLock()
{
    const int left = FriendsManager::instance->WaitLeft(u"map_notif"_s + shown.client_id);
    lockTimer.SetActive(left > 0);
    if (left > 0)
        timer.Do([left](Countdown &clock) { clock.Start(left); });
}

// Each code is only sent to one friend. After that, GiftCard forgets it.
void UiFriendRequest::SendGift()
{
    const auto send = [player = shown] {
        const QString code = GiftCard::Instance->lastCode;
        if (FriendsManager::instance->NotifValue(player.client_id) != u"true"_s || code.isEmpty())
            return Panels::instance->OpenErrorPanel(NotSent);
        NotifData data;
        data.gift = code;
        const auto onSent = [code](bool sent, const Post::Respond &answer) {
            if (!sent)
                return TellWhyNot(answer, NotSent);
            Panels::instance->ShowNotice(Sent);
            GiftCard::Instance->ForgetCode(code);
            Panels::instance->ClosePopup(FriendsManager::instance->picker);
        };
        VexaNetworkNotificationManager::SendNotif({ .friendId = player.client_id,
                                                    .title = FromMe(),
                                                    .message = u"اینم هدیه من به تو حالشو ببر"_s,
                                                    .type = NotifType::gift,
                                                    .notifData = ToJson(data),
                                                    .vnnToken = player.vnn_token,
                                                    .fcmToken = player.fcm_token_new,
                                                    .giftId = code },
                                                  onSent);
    };
    PopupManager::instance->Confirm(
        { u"Send the gift code to %1?"_s.arg(shown.client_name),
          u"کد هدیه را برای %1 می‌فرستی؟"_s.arg(shown.client_name) },
        send);
}

void UiFriendRequest::Block()
{
    const auto block = [id = shown.client_id, isFriend = !asks] {
        BlockClientsManager::Instance->BlockThisClient(BlockClientAction::Block, id, [id, isFriend] {
            FriendsManager::instance->Act(isFriend ? u"delete"_s : u"reject"_s, id);
        });
    };
    PopupManager::instance->Confirm(
        { u"Block this player? You won't hear from each other until you send a new friend request."_s,
          u"این بازیکن را مسدود می‌کنی؟ تا دوباره به او درخواست دوستی ندهی، از هم خبری نخواهید داشت."_s },
        block);
}

// Passes on an avatar from an auction, which the player pays for now.
void UiFriendRequest::SendAvatar()
{
    bool isNumber = false;
    const int price = MessageManager::Instance->shown.link.toInt(&isNumber);
    if (!isNumber || price < 0)
        throw std::runtime_error("the avatar in the message can't be read");
    if (OwnPlayer::instance->Ticket < price)
        return Panels::instance->OpenErrorPanel(Phrase::NotEnoughTickets);
    PopupManager::instance->Confirm(
        { u"Send this avatar to %1?"_s.arg(shown.client_name),
          u"این چهره را برای %1 می‌فرستی؟"_s.arg(shown.client_name) },
        [player = shown, price] { MessageManager::Instance->PassOn(player, price); });
}

#include "moc_UiFriendRequest.cpp"
