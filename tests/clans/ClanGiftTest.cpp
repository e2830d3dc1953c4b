#include "MainSceneTest.h"

#include "core/records/PurchasePayloads.h"
#include "localserver/Events.h"
#include "localserver/api/GiftCardOrder.h"
#include "look/Caption.h"
#include "shop/GiftManager.h"
#include "shop/gift/GiftCard.h"

using namespace Qt::StringLiterals;

// His clan has two other members, and he pays for a card for each of them.
class ClanGiftTest : public MainSceneTest {
protected:
    ClanGiftTest()
    {
        Preferences::SetInt(u"level"_s, 60);
        Start();
        sara.Ask(u"clans"_s,
                 { { u"action"_s, u"create"_s }, { u"clan_name"_s, u"Tea"_s }, { u"flag_index"_s, u"1"_s } });
        Join(omid.id);
        Join(Mine().id);
        bought.CoinValue = 5000;
        bought.IsClanGift = true;
        const QString payload = PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, bought);
        const int price = int(Server::GiftCardOrder::In(payload).Price(Mine().id));
        EXPECT_GT(price, 0);
        Server::Publish(Server::ItemPaid{ Mine().id, u"gift_card"_s, payload, price });
    }

    static void Join(const QString &player)
    {
        Server::Database::Run("INSERT INTO clan_members SELECT ?, id, 0, 0, 0, 0, 0 FROM clans", player);
    }
    static void Leave(const QString &player)
    {
        Server::Database::Run("DELETE FROM clan_members WHERE player = ?", player);
    }
    void Make()
    {
        GiftCard::Instance->GiveGiftCardFromShop(&bought);
        Settle();
        Step(3);
    }
    static QString InLetter(const QString &player)
    {
        return *Server::Database::One<QString>("SELECT gift FROM letters WHERE player = ?", player);
    }
    static QString Open(const OtherPlayer &player)
    {
        return player.Ask(u"gift"_s, { { u"gift_id"_s, InLetter(player.id) } });
    }

    const OtherPlayer sara{ u"sara"_s }, omid{ u"omid"_s };
    GiftCardPayloadData bought;
};

TEST_F(ClanGiftTest, AGrownClanGetsOnlyThePaidGiftCards)
{
    const OtherPlayer reza(u"reza"_s);
    Join(reza.id);
    Make();
    EXPECT_TRUE(Open(omid).contains(u"5000"_s));
    EXPECT_TRUE(Open(sara).contains(u"5000"_s));
    EXPECT_EQ(Open(reza), u"limit reached"_s);
}

TEST_F(ClanGiftTest, TheBuyerGetsTheCardsOfFormerMembers)
{
    Leave(omid.id);
    server.Fail(u"giftCard"_s, Fault::Drop);
    Make();
    EXPECT_TRUE(Open(sara).contains(u"5000"_s));
    GiftCard::Instance->Init(); // the next start learns that they exist
    Settle();
    Step(3);
    EXPECT_EQ(ui->errorText->en, u"The gift card has been sent to your clan's members"_s);
    const int coins = manager->Coin;
    GiftManager::GetGiftFromPush(InLetter(Mine().id), {});
    EXPECT_TRUE(WaitUntil([&] { return manager->Coin == coins + 5000; }));
    TakeLog();
}

TEST_F(ClanGiftTest, AfterLeavingTheClanTheBuyerGetsAllCards)
{
    server.RespondWith(u"giftCard"_s, 503);
    Make();
    Leave(Mine().id);
    const auto card = GiftCard::Instance;
    card->Init();
    EXPECT_TRUE(WaitUntil([&] { return !card->lastCode.value().isEmpty(); }));
    const int coins = manager->Coin;
    card->GetGiftCardMyselft();
    EXPECT_TRUE(WaitUntil([&] { return card->lastCode.value().isEmpty(); }));
    EXPECT_EQ(manager->Coin, coins + 2 * 5000);
    card->Init();
    Settle();
    Step(3);
    EXPECT_EQ(card->lastCode.value(), QString());
    TakeLog();
}
