#include "ServerTest.h"

#include "server/api/CityOperations.h"
#include "server/api/FriendOperations.h"
#include "server/api/MessageOperations.h"
#include "server/api/OnlineOperations.h"
#include "server/api/ShopOperations.h"

using namespace Qt::StringLiterals;

NAMED_ENUM(Colour, int, Red, Green)

using OperationsTest = ServerTest;

TEST_F(OperationsTest, SendTheirArguments)
{
    const auto said = [&](const auto &call) {
        Wait(call);
        QStringList all;
        for (const auto &[name, value] : server.LastRequest().values)
            all += name + '=' + value;
        return all.join(' ').toStdString();
    };
    EXPECT_EQ(said([](auto done, auto failed) { Social::GetProfile({}, done, failed); }), "");
    EXPECT_EQ(said([](auto done, auto failed) { Social::GetProfile(u"4 2&x=1"_s, done, failed); }),
              "client_id=4 2&x=1");
    EXPECT_EQ(said([](auto done, auto failed) {
                  Social::VIpAction(u"new"_s, u"30"_s, Colour::Green, true, done, failed);
              }),
              "action=new check_vip=1 duration=30 type=1");
    EXPECT_EQ(said([](auto done, auto failed) { Social::GetReferralGift(u"7"_s, done, failed); }),
              "gift_id=7 ref_id=true");
    EXPECT_EQ(said([](auto done, auto failed) {
                  Social::NotifyGame(u"7"_s, { u"a"_s, u"b"_s }, {}, done, failed);
              }),
              "channels=[\"a\",\"b\"] password= room_id=7");
    EXPECT_EQ(
        said([](auto done, auto failed) { Social::SendFriendNotif({ .type = Colour::Red }, done, failed); }),
        "app_icon_url= client_name=Guest fcm_token= friend_id= gift= msg= notif_data= push_token= title= "
        "type=Red vnn_token=");

    static constexpr SocialOperation<float, TrueOrFalse, SmallEnumName> Kinds{ RequestType::report,
                                                                               RequestMethods::Post,
                                                                               "a b c" };
    EXPECT_EQ(said([](auto done, auto failed) { Kinds(0.1f, true, Colour::Green, done, failed); }),
              "a=0.1 b=True c=green");
    EXPECT_EQ(said([](auto done, auto failed) { Social::GetSouvenirCity(u"7"_s, -1, done, failed); }),
              "client_id=7");
    EXPECT_EQ(
        said([](auto done, auto failed) { Social::UpdateSouvenirCity(7, {}, u"{}"_s, {}, done, failed); }),
        "city_id=7 meta_data={}");
    EXPECT_EQ(said([](auto done, auto failed) { Social::Auctions(u"bid"_s, u"3"_s, 40, 60, done, failed); }),
              "action=bid auction_id=3 bid=40 client_name=Guest seconds=60 vnn_token=");
}
