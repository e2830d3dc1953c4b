#include "ChatFixture.h"

#include "localserver/Database.h"
#include "localserver/chat/SystemMessage.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "online/play/lobby/CategoryItem.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "platform/Clock.h"
#include "server/api/OnlineOperations.h"
#include "social/chat/DeriZavUtil.h"
#include "social/chat/MessageData.h"
#include "stage/LazyScreen.h"
#include "stage/popup/PopupManager.h"

#include <algorithm>

namespace {

class GameCallTest : public ChatFixture {};

TEST_F(GameCallTest, APlayerInARoomCanInviteOthers)
{
    Open();
    const OtherPlayer omid(u"omid"_s);
    EXPECT_EQ(
        omid.Ask(u"notify_game"_s, { { u"room_id"_s, u"none"_s }, { u"channels"_s, u"[\"Global\"]"_s } }),
        u"no such room"_s);

    OnlineUIManager::Instance->EnterLobby();
    Settle();
    Step(3);
    const auto &kinds = CategoryManager::Instance->categoryItems;
    (*std::ranges::find_if(kinds, [](const auto &kind) {
        return kind->categoryType == MapType::Zize;
    }))->Press();
    ASSERT_TRUE(WaitUntil([] { return CategoryManager::Instance->scrollParent->ActiveInScene(); }));
    Step(3);
    OnlineUIManager::Instance->CardOf(u"Thailand"_s)->StartGame();
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTimePlexo::VexaNetworkRealTime::InRoom(); }));
    Clock::Set(Clock::Now().addSecs(-600)); // keeps computer players out
    // Posted in all channels or in none.
    const QString room = VexaNetworkRealTimePlexo::VexaNetworkRealTime::CurrentRoom()->Id();
    EXPECT_EQ(Wait([&](const auto &onDone, const auto &onError) {
                  Social::NotifyGame(room, { u"Global"_s, u"Nowhere"_s }, u""_s, onDone, onError);
              }).how,
              "failed");
    Step(20);
    EXPECT_EQ(Texts(), u""_s);
    chats->NotifyGameInChat(0);
    PopupManager::instance->OnSubmit(true);
    const auto call = [&] {
        MsgProperty found;
        for (const MessageData &message : chat->GetMessageData(GlobalChatType::Public))
            found = message.property;
        return found;
    };
    ASSERT_TRUE(WaitUntil([&] { return DeriZavUtil::HasButton(call()); }));
    EXPECT_TRUE(DeriZavUtil::TextOf(call()).contains(u"چایخانهٔ خزر"_s))
        << DeriZavUtil::TextOf(call()).toStdString();

    OnlineUIManager::Instance->ChatAsked(); // opens the chat without leaving the room
    EXPECT_TRUE(OnlineWaitUIHelper::Instance->waitPanel->ActiveInScene());
    EXPECT_TRUE(chat->isChatActive);
    Write(u"one more!"_s);
    EXPECT_TRUE(WaitUntil([&] { return Texts().endsWith(u"|one more!"_s); })) << Texts().toStdString();
    OnlineWaitUIHelper::Instance->OnLeaveGameButtonClicked(false);
    EXPECT_FALSE(chat->isChatActive);
}

TEST_F(GameCallTest, TheGameAnnouncesNewsOnceADay)
{
    Open();
    Server::Announce();
    Server::Announce();
    auto &told = chat->GetMessageData(GlobalChatType::Public);
    ASSERT_TRUE(WaitUntil([&] { return told.Size() > 0; }));
    Step(20);
    ASSERT_EQ(told.Size(), 1);
    EXPECT_FALSE(DeriZavUtil::TextOf(told.At(0).property).isEmpty());
    EXPECT_EQ(Server::Database::All<QString>("SELECT type FROM letters WHERE player IS NULL"),
              std::vector{ u"link"_s });
}
}
