#include "MainSceneTest.h"

#include "look/Caption.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "online/play/table/OnlineUIHelper.h"
#include "platform/ui/Button.h"
#include "player/BasePlayer.h"
#include "server/api/FriendOperations.h"
#include "social/friends/BlockClientsManager.h"
#include "social/friends/FriendsManager.h"
#include "social/friends/UiFriendRequest.h"
#include "social/messages/NotifData.h"
#include "stage/LazyScreen.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

class FriendsTest : public MainSceneTest {
protected:
    void Open()
    {
        Start();
        friends = FriendsManager::instance;
        friends->Open();
        Settle();
    }

    std::vector<Ref<UiFriendRequest>> Rows(const Ref<FetchedList> &list)
    {
        Step(2);
        return list->FindAll<UiFriendRequest>();
    }

    void Become(const OtherPlayer &other)
    {
        other.Ask(u"sendFirendRequest"_s, { { u"friend_id"_s, Mine().id } });
        friends->GetRequest();
        Settle();
        friends->Act(u"accept"_s, other.id);
        Settle();
    }

    // The other player's action on this friendship.
    QString Act(const OtherPlayer &other, const QString &action)
    {
        return other.Ask(u"actionFirendRequest"_s,
                         { { u"friend_id"_s, Mine().id }, { u"action"_s, action } });
    }

    Ref<FriendsManager> friends;
};

TEST_F(FriendsTest, TwoPlayersBecomeFriendsAndEndIt)
{
    Open();
    const OtherPlayer sara(u"sara"_s);
    friends->input->SetText(sara.id);
    friends->SendRequest();
    friends->SendRequest(); // a double tap
    Settle();
    EXPECT_EQ(friends->errorTxt->en.value(), "Friend request sent");
    EXPECT_EQ(friends->input->Text(), "");
    EXPECT_TRUE(sara.Ask(u"push"_s).contains(u"invite"_s));
    EXPECT_TRUE(sara.Ask(u"getFirendRequest"_s).contains(Mine().id));

    EXPECT_EQ(Act(sara, u"accept"_s), "");
    EXPECT_EQ(Act(sara, u"accept"_s), ""); // on her second device
    friends->ManualRefreshList();
    Settle();
    const auto rows = Rows(friends->friendsController);
    ASSERT_EQ(rows.size(), 1u);
    EXPECT_EQ(rows[0]->basePlayer->playerId, sara.id);

    rows[0]->DeleteFriends();
    PopupManager::instance->OnSubmit(true);
    Settle();
    EXPECT_EQ(friends->friendsController->phase, FetchedList::Empty);
    EXPECT_EQ(sara.Ask(u"friendsProfile"_s), "[]");
}

TEST_F(FriendsTest, AnAcceptedRequestIsKnownOnEveryScreen)
{
    Start();
    const OtherPlayer sara(u"sara"_s);
    Wait([&](const auto &onDone, const auto &onError) {
        Social::SendFriendRequest(sara.id, onDone, onError);
    });
    Act(sara, u"accept"_s);
    NotifData notice;
    notice.msg_type = u"normal"_s;
    notice.Execute(CloudMessaging::Message{
        .Notification = CloudMessaging::Notification{ u"Yes"_s, u"We are friends"_s } });
    Settle();
    EXPECT_TRUE(FriendsManager::instance->Find(sara.id));
}

TEST_F(FriendsTest, ARequestCanBeAnsweredInItsRow)
{
    Open();
    const OtherPlayer sara(u"sara"_s), babak(u"babak"_s);
    for (const OtherPlayer *each : { &sara, &babak })
        each->Ask(u"sendFirendRequest"_s, { { u"friend_id"_s, Mine().id } });
    friends->GetRequest();
    Settle();
    EXPECT_EQ(friends->newRequest, 2);
    Rows(friends->friendRequestsController).at(0)->AcceptRequest();
    Settle();
    Rows(friends->friendRequestsController).at(0)->RejectRequest();
    Settle();
    EXPECT_EQ(friends->newRequest, 0);
    ASSERT_EQ(friends->friendsData.size(), 1u);
    EXPECT_EQ(friends->friendsData[0].client_id, sara.id);
    EXPECT_EQ(babak.Ask(u"friendsProfile"_s), "[]");

    const OtherPlayer dina(u"dina"_s);
    dina.Ask(u"sendFirendRequest"_s, { { u"friend_id"_s, Mine().id } });
    friends->GetRequest();
    Settle();
    dina.Ask(u"delete_account"_s);
    Rows(friends->friendRequestsController).at(0)->AcceptRequest();
    Settle();
    EXPECT_EQ(friends->newRequest, 0);
}

TEST_F(FriendsTest, EachFriendHasHisOwnSettings)
{
    Open();
    const OtherPlayer sara(u"sara"_s);
    Become(sara);
    friends->Act(u"favorite"_s, sara.id); // the first friends are favorites, so this removes her
    Settle();
    Act(sara, u"notif"_s); // she turns his notices off
    friends->ManualRefreshList();
    Settle();
    const Friend *held = friends->Find(sara.id);
    ASSERT_TRUE(held);
    EXPECT_FALSE(held->IsFavorite());
    EXPECT_TRUE(held->IsHeard());
    EXPECT_FALSE(held->WantsNotices());
    EXPECT_EQ(friends->NotifValue(sara.id), "false");
    EXPECT_EQ(friends->NotifValue(u"nobody"_s), "false");

    friends->OpenSettings(*held);
    Act(sara, u"delete"_s); // she ends the friendship
    friends->chosen->FavoriteOffOn();
    Settle();
    EXPECT_EQ(Panels::instance->errorText->en.value(), u"You aren't friends any more"_s);
    EXPECT_FALSE(friends->settings->ActiveSelf());
}

TEST_F(FriendsTest, AFriendCanBeInvitedOnceAMinute)
{
    Open();
    const OtherPlayer sara(u"sara"_s);
    sara.Ask(u"push"_s, { { u"action"_s, u"register"_s } });
    Become(sara);
    const auto canCall = [&] {
        return bool(Rows(friends->friendsController).at(0)->sendNotificationBtn->usable);
    };
    EXPECT_TRUE(canCall());
    Rows(friends->friendsController).at(0)->SendNotifMessage();
    friends->Open(); // reloads the list
    Settle();
    EXPECT_FALSE(canCall());
    EXPECT_EQ(OnlineUIHelper::Instance->errorText->en.value(), u"Sent"_s);
    Step(61 * 60);
    EXPECT_TRUE(canCall());

    sara.Ask(u"delete_account"_s);
    Rows(friends->friendsController).at(0)->SendNotifMessage();
    Settle();
    EXPECT_EQ(Panels::instance->errorText->en.value(), u"This player can't be reached any more"_s);
    EXPECT_TRUE(friends->friendsData.empty());
}

TEST_F(FriendsTest, FullAndBlockedPlayersCantBeInvited)
{
    Open();
    const OtherPlayer sara(u"sara"_s);
    BlockClientsManager::Instance->BlockThisClient(BlockClientAction::Block, sara.id);
    Settle();
    EXPECT_TRUE(BlockClientsManager::Instance->IsThisClientBlockedByMe(sara.id));
    EXPECT_EQ(sara.Ask(u"check_block"_s, { { u"client_id"_s, Mine().id } }), R"({"is_blocked":true})");
    EXPECT_EQ(sara.Ask(u"sendFirendRequest"_s, { { u"friend_id"_s, Mine().id } }), "Player not found");
    sara.Ask(u"notif"_s,
             { { u"friend_id"_s, Mine().id }, { u"type"_s, u"normal"_s }, { u"title"_s, u"hi"_s } });
    EXPECT_EQ(Server::Database::All<int>("SELECT id FROM pushes").size(), 0u);

    friends->input->SetText(sara.id);
    friends->SendRequest();
    Settle();
    EXPECT_FALSE(BlockClientsManager::Instance->IsThisClientBlockedByMe(sara.id));

    friends->friendsData.resize(20);
    friends->input->SetText(sara.id);
    server.TakeRequested();
    friends->SendRequest();
    Settle();
    EXPECT_EQ(server.TakeRequested(), QStringList());
}

TEST_F(FriendsTest, FavouritesComeFirstThenRecentChats)
{
    const auto make = [](const char *name, bool favorite, int hour) {
        Friend made{ .client_name = QString::fromLatin1(name),
                     .favorite = favorite ? u"true"_s : u"false"_s };
        if (hour)
            made.LastMessageData =
                FriendPrivateMessageData{ .CreatedAt = { QDateTime({ 2026, 3, 21 }, { hour, 0 }) } };
        return made;
    };
    QString order;
    for (const Friend &each :
         FriendsManager::SortData({ make("D", false, 0), make("C", false, 9), make("B", true, 0),
                                    make("E", false, 0), make("A", true, 1) }))
        order += each.client_name;
    EXPECT_EQ(order, "ABCDE");
}

TEST_F(FriendsTest, LastMessagesAreStored)
{
    const OffsetDateTime moment{ QDateTime::fromString(u"2026-03-21T12:00:05.0500000+03:30"_s,
                                                       Qt::ISODateWithMs) };
    FriendPrivateMessages messages;
    EXPECT_TRUE(messages.IsNewMessage(u"a"_s, u"1"_s));
    messages.SetMessage(u"a"_s, { .MessageId = u"1"_s, .Message = u"hi"_s, .CreatedAt = moment });
    messages.SetMessage(u"b"_s, { .MessageId = u"2"_s });
    messages.RemoveLastMessageCache(u"b"_s, true);
    FriendPrivateMessages again;
    again.LoadToPrivateMessage();
    EXPECT_EQ(again, messages);
    EXPECT_FALSE(again.IsNewMessage(u"a"_s, u"1"_s));
    EXPECT_TRUE(again.IsNewMessage(u"a"_s, u"2"_s));
}
