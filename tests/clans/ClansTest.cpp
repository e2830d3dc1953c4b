#include "OnlineTest.h"

#include "clans/ClanMemberObj.h"
#include "clans/ClanObj.h"
#include "clans/ClanShop.h"
#include "clans/ClansManager.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/PrivateDuelHelper.h"
#include "online/room/RoomDataUtil.h"
#include "stage/Later.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

class ClansTest : public OnlineTest {
protected:
    void Open()
    {
        Preferences::SetText(u"VN_URL"_s, server.Address());
        Start();
        clans = ClansManager::instance;
        manager->Level = 20;
        manager->Ticket = 5000;
        clans->GetClans();
        Settle();
        Step(3);
    }
    void Found()
    {
        clans->CreateClanPanel();
        Settle();
        Step(2);
        clans->inputField->SetText(u"Nightingales"_s);
        clans->CreateClan();
        PopupManager::instance->OnSubmit(true);
        EXPECT_TRUE(WaitUntil([this] { return clans->HasClan(); }));
        Settle();
        Step(2);
    }

    Ref<ClansManager> clans;
};

TEST_F(ClansTest, AClanIsFoundedGivenToAndRises)
{
    Open();
    EXPECT_EQ(clans->clanGrid->phase, FetchedList::Empty);
    Found();
    EXPECT_EQ(manager->Ticket, 5000 - clans->Clan_Price());
    EXPECT_TRUE(clans->isCreator);

    clans->ShowMyClan();
    Step(2);
    EXPECT_EQ(clans->membersGrid->FindAll<ClanMemberObj>().size(), 1);
    const auto shop = ClanShop::instance;
    shop->DonatePanel();
    Settle();
    Step(2);
    EXPECT_EQ(shop->donate, 100);
    shop->IncressDonate();
    shop->IncressDonate(); // no more than is missing
    const int paid = shop->donate, before = manager->Ticket;
    EXPECT_EQ(paid, clans->OwnClan().donate_max);
    shop->DonateClan();
    shop->donate = 1; // what is changed meanwhile isn't paid
    EXPECT_TRUE(WaitUntil([this] { return clans->OwnClan().level == 2; }));
    EXPECT_EQ(manager->Ticket, before - paid);
}

TEST_F(ClansTest, OnePermissionDoesntUndoAnother)
{
    Open();
    Found();
    clans->OpenSettings();
    clans->ChangeEditBioPermission();
    clans->ChangeRequestPermission(); // waits its turn
    Settle();
    clans->ChangeRequestPermission();
    Settle();
    clans->GetClans(true, true);
    Settle();
    EXPECT_EQ(clans->OwnClan().Permissions().canEditBio, 1);
    EXPECT_EQ(clans->OwnClan().Permissions().canAdminsAcceptRequests, 1);
}

TEST(ClanShopTest, StonesCostMoreEachTime)
{
    EXPECT_EQ(ClanShop::MaxDonate({ .stone_index = 1, .count = 3, .base_price = 500 }, { .level = 7 }), 3150);
    EXPECT_EQ(ClanShop::GetStoneCountLimit(10), 20);
    EXPECT_EQ(ClanShop::GetStoneCountLimit(11), 19);
    EXPECT_EQ(ClanShop::GetStoneCountLimit(91), 5);
    EXPECT_EQ(ClanShop::GetStoneCountLimit(0), 5);
}

// The next one from his clan who wants to will find him.
TEST_F(ClansTest, AMemberWaitsForADuelWithinHisClan)
{
    Open();
    Found();
    clans->OpenClanPrivateDuelPanel();
    Step(3);
    const auto duels = PrivateDuelHelper::Instance->duels->FindAll<PrivateDuelItem>();
    ASSERT_EQ(duels.size(), 1u);
    duels.at(0)->OnClickStartBtn();
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); }));
    const auto &properties = rooms.Rooms.PropertiesOf(VexaNetworkRealTime::CurrentRoom()->Id());
    EXPECT_EQ(properties.at(u"clan_id"_s), clans->OwnClan().clan_id);
    EXPECT_EQ(RoomDataUtil::GetCurrentRoomMetaData()->PlayersCount, 2);

    OnlineGameManager::Instance->CancelWaitForPlay();
    EXPECT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::InRoom(); }));
    Pass(2);
    EXPECT_TRUE(ui->mainMenu->ActiveInScene());
}
