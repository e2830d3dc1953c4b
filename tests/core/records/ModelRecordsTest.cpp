#include "GameTest.h"

#include "core/records/ProfileRecords.h"
#include "core/records/PurchasePayloads.h"
#include "core/records/ReplyRecords.h"
#include "core/records/RewardRecords.h"
#include "core/records/ShopRecords.h"
#include "core/records/VexaNetworkSerializationUtil.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"
#include "platform/Clock.h"
#include "social/chat/ChatPayloads.h"
#include "social/friends/FriendPrivateMessages.h"

using namespace Qt::StringLiterals;

class ModelRecordsTest : public GameTest {};

TEST_F(ModelRecordsTest, RoomRecordsHaveTheirExactTexts)
{
    const QString player =
        R"({"0":"","1":"","10":"","2":0,"3":-1,"12":1,"15":0,"4":0,"13":false,"5":"Bot",)"
        R"("6":"None","11":"None","19":"Female","14":null,"16":false,"20":null,"21":0})"_L1;
    const RoomOnlinePlayer bot{ .PlayerType = OnlinePlayerType::Bot, .Gender = Gender::Female };
    EXPECT_EQ(ToJson(bot), player);
    EXPECT_EQ(
        ToJson(RoomMetaData{ .RoomType = RoomType::Duel, .OrderedRoomOnlinePlayers = { bot } }),
        R"({"0":"Duel","1":"None","2":"","3":-1,"4":false,"5":false,"34":false,"20":false,"16":false,"6":0,)"
        R"("30":0,"7":0,"12":0,"9":[],"8":"None","10":[)"_L1 +
            player +
            R"(],"11":[],"17":[],"13":"","15":0,"18":-1,"19":-1,"21":false,"24":false,"37":-1,"47":false,)"
            R"("48":"None","49":false,"50":{"0":-1,"1":"None","2":-1,"3":"None","4":false,"5":null,"6":null,)"
            R"("7":0,"8":0,"9":null,"10":null,"11":0,"12":{},"13":{}},"1005":0,"1006":0})"_L1);
    EXPECT_EQ(ToJson(RoomRoundData{ .PlayCards = { { .PlayedAs = "a", .PlayedBy = {}, .CardIndex = 7 } } }),
              R"({"0":0,"1":"","2":0,"3":0,"4":0,"5":0,"6":0,"7":"","8":[{"0":"a","1":null,"3":"","4":7,)"
              R"("5":255,"6":255}],"9":[],"10":[],"11":"","12":false,"13":false,"14":0})"_L1);
    EXPECT_EQ(ToJson(RoomPlayerDonationData{ { { .DonationType = DonationType::Coin } } }),
              R"({"0":[{"0":null,"1":null,"2":0,"5":"Coin","3":0,"4":"0001-01-01T00:00:00+00:00"}]})"_L1);
    EXPECT_EQ(ToJson(FriendPrivateMessages()), R"({"0":{}})"_L1);
    EXPECT_EQ(FromJson<RoomMetaData>(u"{}"), RoomMetaData());
}

TEST_F(ModelRecordsTest, GameHistoryIsReadByNameAndByNumber)
{
    const GameHistory history{ { { "Shiraz", { GameHistoryType::Win, GameHistoryType::Lose } } }, 1, 1 };
    const QString named = R"({"modes":[{"game_mode":"Shiraz","history":["Win","Lose"]}],"wins":1,"lose":1})",
                  numbered = R"({"modes":[{"game_mode":"Shiraz","history":[1,0]}],"wins":1,"lose":1})";
    EXPECT_EQ(ToJson(history), named);
    EXPECT_EQ(ToDocument(history), numbered);
    for (const QString &text : { named, numbered }) {
        EXPECT_EQ(FromJson<GameHistory>(text), history);
        EXPECT_EQ(FromDocument<GameHistory>(text), history);
    }
}

TEST_F(ModelRecordsTest, APurchaseContainsWhatWasBought)
{
    StickerPurchasePayloadData sticker;
    sticker.PackId = 5;
    sticker.Price = 100;
    const QString text = PurchasePayload::SerializePayload(PurchasePayloadType::Sticker, sticker);
    EXPECT_EQ(QByteArray::fromBase64(text.toLatin1()), R"({"1":20,"2":"{\"1\":5,\"2\":100}"})");
    const auto back = PurchasePayload::DeserializePayload(text).GetPayload();
    const auto *same = dynamic_cast<StickerPurchasePayloadData *>(back.get());
    ASSERT_TRUE(same);
    EXPECT_EQ(same->PackId, 5);
    EXPECT_EQ(back->GetPrice(), 100);

    const QString empty =
        PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, GiftCardPayloadData());
    EXPECT_EQ(PurchasePayload::DeserializePayload(empty).Payload, "{}");
    EXPECT_FALSE((PurchasePayload{ PurchasePayloadType(2), "{}" }.GetPayload()));
    EXPECT_ANY_THROW(PurchasePayload::DeserializePayload("*"));
}

TEST_F(ModelRecordsTest, AnswersCanContainNumbersAsTexts)
{
    const QString answer =
        R"({"id":"7","has_buyer":"True","price":50,"price_type":"2","owner":12,"extra":[],)"
        R"("purchased_by":{"name":"Ali"},"created_at":"2024-03-07T16:05:09Z"})"_L1;
    const auto souvenir = FromDocument<SouvenirClientData>(answer);
    EXPECT_EQ(souvenir.Id, 7);
    EXPECT_TRUE(souvenir.HasBuyer);
    EXPECT_EQ(souvenir.PriceType, SouvenirPriceType::DonateCoin);
    EXPECT_EQ(souvenir.OwnerId, "12");
    EXPECT_EQ(FromDocument<ClientTournamentBooster>(uR"({"duration":"2.5","multiplier":2})").Duration, 2.5f);
    EXPECT_THROW(FromDocument<BirthdayData>(uR"({"day":"soon"})"), RecordError);
    EXPECT_EQ(ToDocument(BirthdayData{ "12", 3, 4, BirthdayVisibilityType::Visible }),
              R"({"client_id":"12","day":3,"month":4,"visibility_type":1})");

    ChallengeMetaData progress;
    EXPECT_FALSE(progress.IsInitializedBefore());
    progress.StepsSkipPrice[2] = 500;
    EXPECT_EQ(FromDocument<ChallengeMetaData>(ToDocument(progress)), progress);
}

TEST_F(ModelRecordsTest, InvalidRecordsAreLoggedAndGiveNothing)
{
    const RoomLockHand lock{ true, "7" };
    const QString property = VexaNetworkSerializationUtil::Serialize(lock);
    EXPECT_EQ(VexaNetworkSerializationUtil::Deserialize<RoomLockHand>(property), lock);
    EXPECT_EQ(VexaNetworkSerializationUtil::Serialize(lock, false), R"({"0":true,"1":"7"})");
    EXPECT_EQ(TakeLog(), QStringList());
    EXPECT_FALSE(VexaNetworkSerializationUtil::Deserialize<RoomLockHand>("no*"));
    const QStringList log = TakeLog();
    ASSERT_EQ(log.size(), 1);
    EXPECT_TRUE(log[0].contains(u" - [VexaNetworkSerializationUtil.cs ▶ Error F:Deserialize] : "_s))
        << log[0].toStdString();
}

TEST_F(ModelRecordsTest, ReadsTheServersAnswers)
{
    const auto counters = FromJson<CounterResponse>(
        uR"({"0":{"Zize":{"0":7,"1":2,"2":null}},"1":{"1":[{"0":5,"1":1,"2":"Yazd"}]},"2":9})");
    EXPECT_EQ(counters.CategoriesCounter.at(MapType::Zize).PlayersCount, 7);
    EXPECT_EQ(counters.GameModesCounter.at(MapType::Zize).at(0).GameMode, "Yazd");
    for (const QString &status : { u"1"_s, uR"("ReadyToClaim")"_s }) {
        const auto referral = FromJson<ReferralData>(uR"({"items":[{"status":%1}]})"_s.arg(status));
        EXPECT_EQ(referral.ReferralDataItems.at(0).Status, ReferralItemStatus::ReadyToClaim);
    }
    EXPECT_EQ(BlockedClientData{ .CreatedAtRaw = "12/31/2024" }.CreatedAt().date(), QDate(2024, 12, 31));
    EXPECT_EQ(BlockedClientData{ .CreatedAtRaw = "2024-12-31" }.CreatedAt(), Clock::Now());
    EXPECT_FALSE(TournamentBoosterResponse{ .RemainingHours = -3 }.IsActive());
    EXPECT_EQ(TournamentBoosterResponse{ .RemainingHours = 0.5 }.RemainingTime(), std::chrono::minutes(30));
    const auto room = FromJson<DeriZavRoomPayload>(uR"({"1":"r","4":{"1":"Ali"},"5":250})");
    EXPECT_EQ(room.CreatorPlayer->Name, "Ali");

    const ShopItemList items{
        { { ShopItemType::BackCard, { 3, 4 }, QDateTime({ 2024, 3, 7 }, { 1, 2 }, Qt::UTC) } }
    };
    const QString text = ToJson(items);
    EXPECT_EQ(text, R"({"1":[{"1":"BackCard","2":[3,4],"3":"2024-03-07T01:02:00Z"}]})");
    EXPECT_EQ(FromJson<ShopItemList>(text), items);
    EXPECT_EQ(FromJson<ShopItemList>(u"{}"), ShopItemList());
}
