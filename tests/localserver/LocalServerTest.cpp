#include "ServerTest.h"

#include <nlohmann/json.hpp>

TEST_F(ServerTest, TellsItsOwnAddressWithTheRemoteConfiguration)
{
    nlohmann::json reply;
    Web::Send({ .url = server.Address() + "/v1/client/get" },
              [&](const WebAnswer &answer) { reply = nlohmann::json::parse(answer.body.toStdString()); });
    EXPECT_TRUE(WaitUntil([&] { return !reply.is_null(); }));
    EXPECT_EQ(reply["data"]["properties"]["BASE_URL"], server.Address().toStdString() + "/");
    EXPECT_EQ(reply["data"]["properties"].size(), 25u);
}
