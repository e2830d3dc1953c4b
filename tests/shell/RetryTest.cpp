#include "MainSceneTest.h"

#include "city/souvenirs/SouvenirManager.h"
#include "events/leaderboards/LeaderBoard.h"
#include "look/FetchedList.h"
#include "social/friends/FriendsManager.h"
#include "social/messages/MessageManager.h"

using namespace Qt::StringLiterals;

class RetryTest : public MainSceneTest {};

// Checks "Try again" in every list from the server that can fail to load.
TEST_F(RetryTest, FailedRequestsAreRepeated)
{
    Preferences::SetInt(u"level"_s, 60);
    Start();
    using Lists = std::vector<Ref<FetchedList>>;
    const std::function<Lists()> pages[] = {
        [] {
            const auto friends = FriendsManager::instance;
            friends->Open();
            return Lists{ friends->friendsController, friends->friendRequestsController };
        },
        [] {
            MessageManager::Instance->ShowMsgPanel();
            return Lists{ MessageManager::Instance->msgGrid };
        },
        [] {
            SouvenirManager::instance->OpenShop({}, {});
            return Lists{ SouvenirManager::instance->list };
        },
        [] {
            LeaderBoard::instance->StartLeaderboard();
            return Lists{ LeaderBoard::instance->boardItemsParent };
        },
    };
    for (const auto &open : pages) {
        const Lists lists = open();
        Settle();
        for (const auto &list : lists) {
            list->Clear();
            list->ShowFailure();
            list->Retry();
            EXPECT_TRUE(WaitUntil([&] { return list->phase > FetchedList::Fetching; }));
            EXPECT_NE(list->phase, FetchedList::Failed);
        }
    }
}
