#include "player/ClientData.h"

#include <gtest/gtest.h>

using namespace Qt::StringLiterals;

TEST(ClientDataTest, ResultsAreFoundByTheNameOfTheMap)
{
    const auto player = FromDocument<client_data>(
        uR"({"client_id":"7","vip":1,"win_online":"{\"Duel\":\"many\",\"Zize\":5}","lose_offline":"{}","game_history":"{\"wins\":3}"})"_s);
    EXPECT_EQ(player.id, u"7"_s);
    EXPECT_EQ(player.GetOnlineWinsByGameMode(u"ZIZE"_s), 5);
    EXPECT_EQ(player.GetOnlineWinsByGameMode(u"Duel"_s), 0);
    EXPECT_EQ(player.GetOfflineLosesByGameMode(u"Zize"_s), 0);
    EXPECT_EQ(player.GetOfflineWinsByGameMode(u"Zize"_s), 0);
    EXPECT_FALSE(player.HaveShopInfo());
    EXPECT_EQ(player.GameHistory()->wins, 3);
}
