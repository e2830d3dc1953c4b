#include "FriendsManager.h"

#include "BlockClientsManager.h"
#include "UiFriendRequest.h"
#include "core/store/StoredRecord.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/Caption.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "look/Phrase.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/visitors/OnlineVisitorUIHelper.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Button.h"
#include "player/SaveUpload.h"
#include "player/TimeManager.h"
#include "server/api/Ask.h"
#include "server/api/FriendOperations.h"
#include "server/api/Social.h"
#include "shop/gift/GiftCard.h"
#include "social/chat/Chat.h"
#include "social/chat/ChatManager.h"
#include "social/messages/VexaNetworkNotificationManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/WhyRefused.h"

#include <algorithm>
#include <list>

using namespace Qt::StringLiterals;

namespace {

constexpr size_t MaxFriends = 20;
const QString NoRoom = u"You Have Maximum Friends limit"_s;

const StartStep start(StartAt::Chat, [] { FriendsManager::instance->Init(); });

QString OwnName()
{
    return Preferences::Text(u"name"_s, u"Guest"_s);
}

void Fill(const Ref<FetchedList> &list, const std::vector<Friend> &players)
{
    if (list)
        list->Show<UiFriendRequest>(players,
                                    [](UiFriendRequest &row, const Friend &each) { row.Init(each); });
}

}

void FriendsManager::Created()
{
    instance = this;
    PrivateMessages.LoadToPrivateMessage();
}

void FriendsManager::Init()
{
    On(chat, &Chat::PrivateMessageSent, [this](const QString &) { CheckFriendNotification(); });
    for (const Ref<Chat> &each : ChatManager::instance->chats)
        On(each, &Chat::PrivateMessageSent, [this](const QString &to) { StartTask(CheckIsThere(to)); });
    On(ChatManager::instance, &ChatManager::canNotifyGameChanged,
       [this] { mayCall = ChatManager::instance->canNotifyGame.value(); });
    const auto lobby = OnlineUIManager::Instance;
    On(lobby, &OnlineUIManager::FriendsAsked, [this](int price) {
        callPrice = ChatManager::instance->canChat() ? price : -1;
        SetFriendWatingList();
    });
    On(lobby, &OnlineUIManager::WaitingEnds, [this] { picker->SetActive(false); });
    OnlineVisitorUIHelper::IsFriend = [](const QString &id) { return instance->Find(id) != nullptr; };
    On(GiftCard::Instance, &GiftCard::FriendWanted, [this] { SetFriendGiftList(); });
    if (!Social::HasAccount())
        return;
    GetRequest();
    SetFriendsProfile();
}

// Shows the known friends at once, and updates them after the response.
void FriendsManager::Open()
{
    Panels::instance->OpenPanel(panel);
    LoadfriendsData();
    CreateFriendRequestUI();
    errorTxt->SetWords({});
    Refresh();
    ChatManager::instance->JoinChat(true); // to receive their messages
}

// If the server wasn't available at the start, the account is created here.
void FriendsManager::Refresh()
{
    const auto fetch = [self = Ref(this)](const Post::Respond &) {
        if (!self)
            return;
        self->getFriends = false;
        self->SetFriendsProfile();
        self->GetRequest();
    };
    MakeAccount(fetch, fetch);
}

void FriendsManager::SetFriendsProfile(Action onDone)
{
    if (std::exchange(getFriends, true))
        return;
    StartTask(FetchFriends(std::move(onDone)));
}

Task FriendsManager::FetchFriends(Action onDone)
{
    const auto found = co_await Ask<QString>(Social::GetFriendsProfile);
    if (!found) {
        if (found.why.data == u"you haven't any Friends"_s || found.why.data == u"you haven't any Request"_s)
            Preferences::SetText(u"friends_data"_s, u"[]"_s);
        else if (friendsController)
            co_return friendsController->ShowFailure();
        co_return LoadfriendsData();
    }
    const bool wasFriend = Find(chatPlayerId);
    TakeFriends(FromDocument<std::vector<Friend>>(*found));
    Preferences::SetText(u"friends_data"_s, *found);
    LoadfriendsData();
    if (wasFriend && !Find(chatPlayerId))
        LeaveChat();
    if (!friendsData.empty() && !std::exchange(hasGreeted, true)) {
        StartTask(SendMessageToOnlineFriends());
        AskLastMessages();
    }
    if (onDone)
        onDone();
}

// Keeps `isNewMessage`, which the server doesn't know.
void FriendsManager::TakeFriends(const std::vector<Friend> &told)
{
    const auto before = std::exchange(friendsData, told);
    for (const Friend &old : before) {
        if (Friend *same = Find(old.client_id))
            same->isNewMessage = old.isNewMessage;
    }
    PrivateMessages.ApplyPrivateMessage(friendsData);
}

void FriendsManager::LoadfriendsData()
{
    newMessage = int(std::ranges::count_if(friendsData, &Friend::isNewMessage));
    const bool any = std::ranges::any_of(friendsData, &Friend::IsAccepted);
    Fill(friendsController, any ? SortData(friendsData) : std::vector<Friend>());
    if (!settings->ActiveSelf())
        return;
    if (const Friend *shown = Find(chosen->Shown().client_id))
        chosen->Init(*shown);
    else if (!chosen->asks)
        Panels::instance->ClosePopup(settings); // no longer a friend
}

void FriendsManager::GetRequest()
{
    StartTask(FetchRequests());
}

Task FriendsManager::FetchRequests()
{
    const auto found = co_await Ask<std::vector<Friend>>(Social::GetFriendRequest);
    if (!found) {
        newRequest = 0;
        if (found.why.data == u"you haven't any Request"_s)
            Preferences::SetText(u"friends_request"_s, u"[]"_s);
        else if (friendRequestsController)
            co_return friendRequestsController->ShowFailure();
        co_return Fill(friendRequestsController, {});
    }
    friendsRequest = *found;
    CreateFriendRequestUI();
}

void FriendsManager::CreateFriendRequestUI()
{
    newRequest = int(std::ranges::count_if(friendsRequest, [](const Friend &each) {
        return each.accept == u"false"_s && each.seen == u"false"_s;
    }));
    Fill(friendRequestsController, newRequest > 0 ? SortData(friendsRequest) : std::vector<Friend>());
}

void FriendsManager::SendRequest()
{
    const QString clientId = StringExtensionsUtil::LatinDigits(input->Text());
    if (friendsData.size() >= MaxFriends) {
        errorTxt->color = QColor(u"#FF8E9E"_s);
        errorTxt->SetWords(WhyRefused({ .data = NoRoom }, Phrase::WentWrong));
    } else if (!clientId.isEmpty() && !(asking && clientId == askedId)) {
        askedId = clientId;
        asking = StartTask(SendRequestTo(clientId));
    }
}

Task FriendsManager::SendRequestTo(QString clientId)
{
    const auto asked = co_await Ask<QString>(Social::SendFriendRequest, clientId);
    const auto tell = [this](const char *colour, const Words &words) {
        errorTxt->color = QColor(QLatin1StringView(colour));
        errorTxt->SetWords(words);
    };
    if (!asked)
        co_return tell("#FF8E9E", WhyRefused(asked.why, Phrase::WentWrong));
    if (*asked != clientId)
        co_return tell("#FFD98A", { u"You've already invited this player"_s,
                                    u"قبلاً دعوتش کرده‌ای"_s });
    tell("#7EE6A8", { u"Friend request sent"_s, u"درخواست دوستی فرستاده شد"_s });
    // Keeps an id that the player has typed meanwhile.
    if (StringExtensionsUtil::LatinDigits(input->Text()) == clientId)
        input->SetText({});
    BlockClientsManager::Instance->Init(); // a request also unblocks the player
    VexaNetworkNotificationManager::SendNotif(
        { .friendId = clientId,
          .title = u"شما یک در خواست دوستی دارید"_s,
          .message = u"کاربر "_s + OwnName() + u" برای شما درخواست دوستی فرستاده، به بخش دوستان بروید"_s,
          .type = NotifType::invite });
}

void FriendsManager::ManualRefreshList()
{
    Refresh();
    refreshList->usable = false;
    TimeManager::instance->AddTimer(
        { .timerName = u"GetFriend"_s, .timerDuration = getFriendsTime, .onComplete = [this] {
             getFriends = false;
             refreshList->usable = true;
         } });
}

// Favourites first, then by the last message. Uses a list, because its sort is stable.
std::vector<Friend> FriendsManager::SortData(const std::vector<Friend> &friends)
{
    const auto place = [](const Friend &each) {
        const qint64 talked = each.LastMessageData ? each.LastMessageData->CreatedAt.toMSecsSinceEpoch() : 0;
        return std::pair(each.IsFavorite(), talked);
    };
    std::list<Friend> sorted(friends.begin(), friends.end());
    sorted.sort([place](const Friend &one, const Friend &other) { return place(one) > place(other); });
    return { sorted.begin(), sorted.end() };
}

const Friend *FriendsManager::Find(const QString &clientId) const
{
    return EnumerableUtil::First(friendsData, &Friend::client_id, clientId);
}

Friend *FriendsManager::Find(const QString &clientId)
{
    return EnumerableUtil::First(friendsData, &Friend::client_id, clientId);
}

QString FriendsManager::NotifValue(const QString &friend_id) const
{
    const Friend *found = Find(friend_id);
    return found ? found->notif : u"false"_s;
}

void FriendsManager::SetFriendWatingList()
{
    ClearFirendsTimer();
    Pick(u"game"_s);
}

void FriendsManager::CallPlayersInChat()
{
    ChatManager::instance->NotifyGameInChat(callPrice);
}

void FriendsManager::SetFriendGiftList()
{
    Pick(u"gift"_s);
}

void FriendsManager::SetFriendAvatarGiftList()
{
    Pick(u"avatar"_s);
}

// Uses the stored friends, so that the list is available at once.
void FriendsManager::Pick(const QString &what)
{
    pickFor = what;
    Panels::instance->OpenPopup(picker);
    TakeFriends(StoredRecord<std::vector<Friend>>(u"friends_data"_s));
    auto favorites = friendsData;
    std::erase_if(favorites, [](const Friend &each) { return !each.IsFavorite(); });
    Fill(pickerList, favorites);
}

void FriendsManager::StartWait(const QString &name, int seconds, Action onDone)
{
    if (!waits.emplace(name, Clock::Deadline(seconds)).second)
        return;
    TimeManager::instance->AddTimer({ .timerName = name,
                                      .timerDuration = seconds,
                                      .onGoing = [name](int left) { Preferences::SetInt(name, left); },
                                      .onComplete =
                                          [this, name, onDone] {
                                              Preferences::SetInt(name, -1);
                                              waits.erase(name);
                                              onDone();
                                          } });
}

int FriendsManager::WaitLeft(const QString &name) const
{
    const auto wait = waits.find(name);
    return wait == waits.end() ? 0 : std::max(1, Clock::SecondsUntil(wait->second));
}

void FriendsManager::ClearFirendsTimer()
{
    std::erase_if(waits, [](const auto &wait) {
        const bool isInvitation = wait.first.contains(u"map"_s);
        if (isInvitation)
            TimeManager::instance->RemoveTimer(wait.first, true, false);
        return isInvitation;
    });
}

// Notifies favourite friends that the player is online, one per second.
Task FriendsManager::SendMessageToOnlineFriends()
{
    const std::vector<Friend> all = friendsData;
    for (const Friend &each : all) {
        if (!each.WantsNotices() || !each.IsFavorite())
            continue;
        VexaNetworkNotificationManager::SendNotif({ .friendId = u"none"_s,
                                                    .title = OwnName() + u" آنلاین شد"_s,
                                                    .message = u"اگر دلتون خواست میتونید باهم بازی کنید"_s,
                                                    .type = NotifType::online,
                                                    .vnnToken = each.vnn_token,
                                                    .fcmToken = each.fcm_token_new });
        co_await Seconds(1);
    }
}

#include "moc_FriendsManager.cpp"
