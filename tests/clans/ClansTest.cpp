#include "OnlineTest.h"

#include "clans/ClanMemberObj.h"
#include "clans/ClanObj.h"
#include "clans/ClanSeason.h"
#include "clans/ClanSeasonBank.h"
#include "clans/ClanSettings.h"
#include "clans/ClanShop.h"
#include "clans/ClanWar.h"
#include "clans/ClansManager.h"
#include "core/store/PlayerData.h"
#include "events/daily/DailyRewardManager.h"
#include "hokm/rooms/RoomOnlinePlayer.h"
#include "localserver/Events.h"
#include "localserver/clans/Clans.h"
#include "localserver/rooms/Results.h"
#include "look/Caption.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "net/services/notifications/ServerNotificationPlugin.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/PrivateDuelHelper.h"
#include "online/play/lobby/SnapScrollManager.h"
#include "online/room/RoomDataUtil.h"
#include "platform/Clock.h"
#include "social/chat/Chat.h"
#include "social/messages/NotifPanel.h"
#include "stage/LazyScreen.h"
#include "stage/Route.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

class ClansTest : public OnlineTest {
protected:
    ~ClansTest() override { NotificationPlugin::GetInstance = nullptr; }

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
    void TryToFound(const QString &name)
    {
        clans->CreateClanPanel();
        Settle();
        Step(2);
        clans->inputField->SetText(name);
        clans->CreateClan();
        PopupManager::instance->OnSubmit(true);
        Settle();
    }
    void Found()
    {
        TryToFound(u"Nightingales"_s);
        EXPECT_TRUE(WaitUntil([this] { return clans->HasClan(); }));
        Settle();
        Step(2);
    }

    // Sends another player's request.
    static QString Act(const OtherPlayer &player, const QString &action,
                       std::map<QString, QString> values = {})
    {
        values[u"action"_s] = action;
        return player.Ask(u"clans"_s, values);
    }
    // The player asks to join, and the founder accepts.
    void Join(const OtherPlayer &player)
    {
        EXPECT_EQ(Act(player, u"send_invite"_s, { { u"clan_name"_s, clans->OwnClan().clan_id } }), u"send"_s);
        clans->SubscribeClient(player.id);
        EXPECT_TRUE(WaitUntil([&] { return clans->OwnClan().Member(player.id); }));
        Settle();
    }
    void Fetch()
    {
        clans->GetClans(true, true);
        Settle();
        Step(3);
    }
    void PassTo(qint64 date)
    {
        // The game's copy of the server's clock is late by as long as the response took.
        Clock::Set(QDateTime::fromSecsSinceEpoch(date + 60, Qt::UTC));
        ClanSeason::instance->GetClanSeasons();
        Settle();
        Fetch();
    }

    Ref<ClansManager> clans;
};

TEST_F(ClansTest, AClanIsFoundedGetsDonationsAndLevelsUp)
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
    shop->IncressDonate(); // at most what is missing
    const int paid = shop->donate, before = manager->Ticket;
    EXPECT_EQ(paid, clans->OwnClan().donate_max);
    shop->DonateClan();
    shop->donate = 1; // a later change doesn't affect the payment
    EXPECT_TRUE(WaitUntil([this] { return clans->OwnClan().level == 2; }));
    EXPECT_EQ(manager->Ticket, before - paid);

    shop->DonatePanel();
    Settle();
    shop->DonateClan();
    EXPECT_TRUE(WaitUntil([&] { return clans->OwnClan().donate == 100; }));
    EXPECT_EQ(clans->OwnMember()->donate, paid + 100);
}

TEST_F(ClansTest, AProfileOpensThePlayersOwnClan)
{
    Open();
    Found();
    manager->Level = 50;
    ui->OpenPanel(ui->mainMenu);
    Route::Go(Route::Clan, clans->OwnClan().clan_id);
    Settle();
    Step(2);
    EXPECT_TRUE(clans->clanPage->ActiveSelf());
    EXPECT_EQ(ClanShop::instance->needed, clans->OwnClan().donate_max);
    EXPECT_EQ(ClanShop::instance->shopItems.at(1)->donateType, DonateGoal::InfiniteDuel);
    QMetaObject::invokeMethod(&*clans->clanPage->Screen(), "backAsked");
    EXPECT_TRUE(ui->mainMenu->ActiveSelf()) << "he didn't come from the list of clans";
}

TEST_F(ClansTest, ADonationDoesntBringThePlayerBackToTheClan)
{
    Open();
    Found();
    clans->ShowMyClan();
    Step(2);
    const auto shop = ClanShop::instance;
    shop->DonatePanel();
    Settle();
    Step(2);
    shop->DonateClan();
    EXPECT_TRUE(WaitUntil([] { return LoadingPanelHelper::instance->ActiveSelf(); }));
    EXPECT_TRUE(WaitUntil([] { return !LoadingPanelHelper::instance->ActiveSelf(); }));
    ui->OpenPanel(ui->mainMenu);
    EXPECT_TRUE(WaitUntil([&] { return clans->OwnClan().donate == 100; }));
    Settle();
    Step(2);
    EXPECT_FALSE(clans->clanPage->ActiveSelf());
}

TEST_F(ClansTest, PressingAgainBeforeTheAnswerPaysOnlyForWhatTheClanGets)
{
    Open();
    Found();
    clans->ShowMyClan();
    Step(2);
    const int before = manager->Ticket;
    server.Fail(u"clans"_s, Fault::None); // the first request fetches his own clan
    server.Fail(u"clans"_s, Fault::Stall);
    server.TakeRequested();
    for (int press = 0, asked = 0; press < 2; ++press) {
        ClanShop::instance->donate = 50;
        ClanShop::instance->DonateClan();
        EXPECT_TRUE(WaitUntil([&] {
            asked += int(server.TakeRequested().count(u"clans"_s));
            return asked == 2 * press + 2;
        }));
    }
    server.ReleaseStalled();
    Settle();
    Fetch();
    EXPECT_EQ(clans->OwnClan().donate, 100);
    EXPECT_EQ(manager->Ticket, before - 100);
}

TEST_F(ClansTest, LateAnswersDontLeadAwayFromAnotherClan)
{
    Open();
    EXPECT_EQ(Act(OtherPlayer(u"ali"_s), u"create"_s,
                  { { u"clan_name"_s, u"Larks"_s }, { u"flag_index"_s, u"1"_s } }),
              u"clan created"_s);
    Found();
    const auto others = clans->clansData.clans_data;
    const auto larks = std::ranges::find(others, u"Larks"_s, &Clan::name);
    ASSERT_NE(larks, others.end());
    clans->ShowMyClan();
    ClanSettings::instance->EditClanBio(u"We sing"_s);
    clans->SelectClan(*larks, false, false);
    Settle();
    Step(2);
    EXPECT_EQ(clans->OwnClan().bio, u"We sing"_s);
    EXPECT_EQ(clans->shown->info.name, u"Larks"_s);

    ClanShop::instance->donate = 100;
    ClanShop::instance->DonateClan();
    EXPECT_TRUE(WaitUntil([] { return LoadingPanelHelper::instance->ActiveSelf(); }));
    EXPECT_TRUE(WaitUntil([] { return !LoadingPanelHelper::instance->ActiveSelf(); }));
    clans->SelectClan(*larks, false, false);
    EXPECT_TRUE(WaitUntil([&] { return clans->OwnClan().donate == 100; }));
    Settle();
    Step(2);
    EXPECT_EQ(clans->shown->info.name, u"Larks"_s);
}

TEST_F(ClansTest, FailuresAreReportedAndCostNothing)
{
    Open();
    const int before = manager->Ticket;
    TryToFound(u" "_s);
    EXPECT_EQ(ui->errorText->en.value(), u"Choose a name for the clan"_s);
    server.RespondWith(u"clans"_s, 503);
    TryToFound(u"Nightingales"_s);
    EXPECT_EQ(ui->errorText->en.value(), u"Something went wrong. Please try again."_s);
    EXPECT_EQ(manager->Ticket, before);

    server.Fail(u"clans"_s, Fault::Drop); // founded, but the response is lost
    TryToFound(u"Nightingales"_s);
    EXPECT_EQ(manager->Ticket, before);
    Found();
    const int left = manager->Ticket;
    EXPECT_EQ(left, before - clans->Clan_Price());
    ClanShop::instance->donate = 10;
    server.Fail(u"clans"_s, Fault::None); // the first request fetches his own clan
    server.RespondWith(u"clans"_s, 409);
    ClanShop::instance->DonateClan();
    Settle();
    EXPECT_EQ(ui->errorText->en.value(), u"Something went wrong. Please try again."_s);
    EXPECT_EQ(manager->Ticket, left);
    Step(2); // it looks what has changed
    Settle();
    server.RespondWith(u"clans"_s, 503);
    ClanSettings::instance->EditClanBio(u"We sing"_s);
    Settle();
    EXPECT_EQ(ClanSettings::instance->unsent.value(), u"We sing"_s) << "he needn't type it again";
    TakeLog();
}

TEST_F(ClansTest, ThePageCreatesAMissingAccountAndRepeatsAFailedRequest)
{
    Start();
    clans = ClansManager::instance;
    manager->Level = 20;
    Preferences::Remove(u"jwt_token"_s);
    Preferences::Remove(u"client_id"_s);
    clans->GetClans();
    EXPECT_TRUE(WaitUntil([] { return Social::HasAccount(); }));
    const auto isEmpty = [this] { return clans->clanGrid->phase == FetchedList::Empty; };
    EXPECT_TRUE(WaitUntil(isEmpty));
    clans->clanGrid->ShowFailure();
    clans->clanGrid->Retry();
    EXPECT_TRUE(WaitUntil(isEmpty));
}

TEST_F(ClansTest, AClanIsPaidForOnceEvenIfTheAnswerIsLostAndItsNameChanges)
{
    Open();
    const int before = manager->Ticket;
    Act(OtherPlayer(u"ali"_s), u"create"_s,
        { { u"clan_name"_s, u"Finches"_s }, { u"flag_index"_s, u"1"_s } });
    server.Fail(u"clans"_s, Fault::Drop); // that this name is taken
    TryToFound(u"Finches"_s);
    server.Fail(u"clans"_s, Fault::Drop);
    TryToFound(u"Nightingales"_s);
    TryToFound(u"Larks"_s);
    EXPECT_TRUE(WaitUntil([this] { return clans->HasClan(); }));
    EXPECT_EQ(manager->Ticket, before - clans->Clan_Price());
    TakeLog();
}

TEST_F(ClansTest, EachClanIsPaidForOnceEvenIfTheAnswersForTheFirstOneAreLost)
{
    Open();
    const int before = manager->Ticket;
    server.Fail(u"clans"_s, Fault::Drop);
    TryToFound(u"Nightingales"_s);
    Server::Database::Run("DELETE FROM answers"); // as after a day
    for (int look = 0; look < 2; ++look)
        Fetch();
    ASSERT_TRUE(clans->HasClan());
    EXPECT_EQ(manager->Ticket, before - clans->Clan_Price());
    server.Fail(u"clans"_s, Fault::Drop);
    clans->LeaveClan();
    for (int question = 0; question < 2; ++question)
        PopupManager::instance->OnSubmit(true);
    Settle();
    Fetch();
    ASSERT_FALSE(clans->HasClan());
    Found();
    EXPECT_EQ(clans->OwnClan().name, u"Nightingales"_s);
    EXPECT_EQ(manager->Ticket, before - 2 * clans->Clan_Price());
    TakeLog();
}

TEST_F(ClansTest, ADonationWithoutAnAnswerIsPaidForAndReachesTheClanOnce)
{
    Open();
    Found();
    const int before = manager->Ticket;
    const auto give = [this](bool arrives) {
        server.Fail(u"clans"_s, Fault::None); // the first request fetches his own clan
        arrives ? server.Fail(u"clans"_s, Fault::Drop) : server.RespondWith(u"clans"_s, 503);
        ClanShop::instance->donate = 10;
        ClanShop::instance->DonateClan();
        Settle();
    };
    give(true);
    give(false);
    Clock::Set(Clock::Now().addDays(2));
    for (int start = 0; start < 2; ++start) {
        Start();
        clans = ClansManager::instance;
        Fetch();
        EXPECT_EQ(clans->OwnClan().donate, 20);
        EXPECT_EQ(manager->Ticket, before - 20);
    }
    give(true);
    Server::Database::Run("DELETE FROM clan_members"); // he leaves it
    Server::Database::Run("DELETE FROM answers");      // as after a day
    Start();
    Settle();
    EXPECT_EQ(manager->Ticket, before - 30) << "the clan has got this one, too";
    TakeLog();
}

TEST_F(ClansTest, AnAcceptedPlayerSeesHisNewClan)
{
    const OtherPlayer reza(u"reza"_s);
    Act(reza, u"create"_s, { { u"clan_name"_s, u"Thunder"_s }, { u"flag_index"_s, u"1"_s } });
    NotificationPlugin::GetInstance = [] { return std::make_shared<ServerNotificationPlugin>(); };
    Open();
    manager->SaveOnline(); // the server checks his saved level
    Settle();
    clans->SelectClan(clans->clansData.clans_data.at(0), false, false);
    const auto ask = [this] {
        clans->SendJoinRequest();
        clans->SubmitClanRule();
        PopupManager::instance->OnSubmit(true);
        Settle();
        return ui->errorText->en.value();
    };
    Act(reza, u"change_clan_state"_s); // he has closed his clan meanwhile
    EXPECT_EQ(ask(), u"The clan doesn't accept new members"_s);
    Act(reza, u"change_clan_state"_s);
    EXPECT_EQ(ask(), u"Request sent"_s);
    EXPECT_EQ(ask(), u"Request sent"_s);
    EXPECT_EQ(Server::Database::One<int>("SELECT count(*) FROM letters WHERE player = ?", reza.id), 1);

    // What the leaders decide takes effect at once, on every screen.
    const auto decide = [&](const QString &action, const QString &answer) {
        EXPECT_EQ(Act(reza, action, { { u"requested_client_id"_s, Mine().id } }), answer);
    };
    decide(u"sub_member"_s, u"clan joined"_s);
    EXPECT_TRUE(WaitUntil([this] { return clans->HasClan(); }));
    decide(u"admin"_s, u"admin"_s);
    EXPECT_TRUE(WaitUntil([this] { return clans->isAdmin.value(); }));
    EXPECT_TRUE(NotifPanel::instance->ActiveSelf());
    ClanSettings::instance->OpenSettings();
    Act(reza, u"set_permission"_s, { { u"permission"_s, u"{\"canEditBio\":1}"_s } });
    EXPECT_TRUE(WaitUntil([] { return ClanSettings::instance->canEditBio.value(); }));
    ClanSettings::instance->OpenText(false);
    decide(u"remove_admin"_s, u"remove"_s);
    EXPECT_TRUE(WaitUntil([this] { return clans->clanPage->ActiveSelf(); }));
    EXPECT_FALSE(ClanSettings::instance->textPanel->ActiveSelf());
    clans->OpenChat();
    clans->chat->inputText = u"among us"_s;
    decide(u"remove_member"_s, u"leave clan"_s);
    EXPECT_TRUE(WaitUntil([this] { return clans->clansPage->ActiveSelf(); }));
    EXPECT_EQ(ui->errorText->en.value(), u"You don't have a clan"_s);
    EXPECT_TRUE(clans->chat->channelName.value().isEmpty());
    EXPECT_TRUE(clans->chat->inputText.value().isEmpty());
}

TEST_F(ClansTest, ADamagedDonationDoesntDisturbTheStart)
{
    const QString owed = u"owed_clan_donations"_s;
    Preferences::SetText(owed, u"x; ;y 1"_s);
    Open();
    EXPECT_EQ(Preferences::Text(owed), QString());
    EXPECT_EQ(TakeLog().filter(u"The start of"_s), QStringList());
}

TEST_F(ClansTest, ChangingOnePermissionKeepsTheOthers)
{
    Open();
    Found();
    ClanSettings::instance->OpenSettings();
    ClanSettings::instance->ChangeEditBioPermission();
    ClanSettings::instance->ChangeRequestPermission(); // sent after the first request
    Settle();
    ClanSettings::instance->ChangeRequestPermission();
    Settle();
    clans->GetClans(true, true);
    Settle();
    EXPECT_EQ(clans->OwnClan().Permissions().canEditBio, 1);
    EXPECT_EQ(clans->OwnClan().Permissions().canAdminsAcceptRequests, 1);
}

TEST_F(ClansTest, FourPlayersFightASeasonAndShareTheWholePrize)
{
    Open();
    Found();
    const OtherPlayer ali(u"ali"_s), mina(u"mina"_s), reza(u"reza"_s);
    Join(ali);
    Join(mina);
    Act(reza, u"create"_s, { { u"clan_name"_s, u"Thunder"_s }, { u"flag_index"_s, u"1"_s } });
    const auto season = ClanSeason::instance;
    const auto bank = ClanSeasonBank::instance;
    PassTo(season->clanSeasons.start_date);
    EXPECT_EQ(season->seasonStatus, ClanSeason::active);

    const RoomOnlinePlayer own{ .PlayerId = PlayerData::OwnId() },
        rival{ .PlayerId = reza.id, .ClanId = QString::number(Server::ClanMember::Of(reza.id)->clan) };
    Server::Database::Run("UPDATE clans SET level = 7");
    for (const bool isOver : { false, true })
        EXPECT_TRUE(Answered(Server::WarFought{ { Mine().id, reza.id }, { 7, 4 }, isOver }).counts);
    const auto war = ClanWar::instance;
    war->Show({ own, rival }, true, 100, 20);
    EXPECT_TRUE(WaitUntil([&] { return war->counted.value(); }));
    EXPECT_EQ(war->cups, 30);
    EXPECT_EQ(war->place, 1);
    war->GoOn();
    EXPECT_FALSE(war->panel->ActiveSelf());

    PassTo(season->clanSeasons.end_date);
    ASSERT_TRUE(season->hasPrize);
    season->OpenBanner();
    Step(2);
    EXPECT_EQ(bank->remainCoinReward, 0); // although it can't be divided evenly
    EXPECT_EQ(bank->remainTicketReward, 0);
    bank->SelectClanSeasonBankMember(mina.id);
    bank->DecreaseCoinReward();
    bank->SetReward();
    bank->SumbitAllRewards();
    EXPECT_FALSE(PopupManager::instance->popUp->ActiveSelf());
    bank->SelectClanSeasonBankMember(mina.id);
    bank->IncreaseCoinReward();
    bank->SetReward();
    bank->SumbitAllRewards();
    PopupManager::instance->OnSubmit(true);
    EXPECT_TRUE(WaitUntil([&] { return clans->OwnClan().season_reward_received; }));
    EXPECT_FALSE(season->hasPrize);
    Fetch();
    EXPECT_EQ(clans->OwnClan().GetData().ChamberCups, std::vector{ 6 });
    for (const OtherPlayer *player : { &ali, &mina })
        EXPECT_EQ(Server::Database::One<int>(
                      "SELECT count(*) FROM letters WHERE player = ? AND type = 'gift'", player->id),
                  1);
}

TEST_F(ClansTest, ChangesByOtherMembersBecomeVisible)
{
    Open();
    Found();
    const OtherPlayer ali(u"ali"_s);
    Join(ali);
    Server::ClanMember admin = *Server::ClanMember::Of(ali.id);
    admin.role = 1;
    admin.Save();
    ClanSettings::instance->OpenSettings();
    ClanSettings::instance->ChangeOpenClosePermission();
    Settle();
    EXPECT_TRUE(clans->own->open);
    EXPECT_EQ(Act(ali, u"change_clan_state"_s), u"state update"_s);
    ClanSettings::instance->ChangeClanState(); // both wanted to close it
    Settle();
    EXPECT_FALSE(clans->own->open);

    // Another member has donated too, so the clan needs less now.
    const int needed = clans->OwnClan().donate_max, tickets = manager->Ticket;
    const auto shop = ClanShop::instance;
    shop->DonatePanel();
    Settle();
    shop->donate = needed;
    EXPECT_EQ(Act(ali, u"donate"_s, { { u"donate"_s, QString::number(needed - 10) } }), u"clan donated"_s);
    shop->DonateClan();
    Settle();
    EXPECT_EQ(manager->Ticket, tickets);
    EXPECT_TRUE(shop->donatePanel->ActiveSelf());
    EXPECT_EQ(shop->donate, 10);

    Act(ali, u"remove_member"_s, { { u"requested_client_id"_s, ali.id } });
    clans->selectedMember.client_id = ali.id;
    clans->Kick();
    PopupManager::instance->OnSubmit(true);
    Settle();
    EXPECT_EQ(ui->errorText->en.value(), u"This player has left the clan"_s);
    clans->SelectClan({ .clan_id = u"99"_s }, true, false);
    Settle();
    EXPECT_EQ(ui->errorText->en.value(), u"This clan is gone"_s);
    ClanSettings::instance->OpenSettings();

    // He was removed and doesn't know it yet.
    Server::Database::Run("DELETE FROM clan_members WHERE player = ?", Mine().id);
    const int before = manager->Ticket;
    ClanSettings::instance->EditClanBio(u"We sing"_s);
    EXPECT_TRUE(WaitUntil([this] { return !clans->HasClan(); }));
    EXPECT_TRUE(clans->clansPage->ActiveSelf());
    ClanShop::instance->donate = 10;
    ClanShop::instance->DonateClan();
    Settle();
    EXPECT_EQ(manager->Ticket, before);
    EXPECT_TRUE(clans->clansPage->ActiveSelf());
}

TEST(ClanShopTest, EachUseOfAStoneRaisesItsPrice)
{
    EXPECT_EQ(ClanShop::MaxDonate({ .stone_index = 1, .count = 3, .base_price = 500 }, { .level = 7 }), 3150);
    EXPECT_EQ(ClanShop::GetStoneCountLimit(10), 20);
    EXPECT_EQ(ClanShop::GetStoneCountLimit(11), 19);
    EXPECT_EQ(ClanShop::GetStoneCountLimit(91), 5);
    EXPECT_EQ(ClanShop::GetStoneCountLimit(0), 5);
}

// The next member of his clan who looks for such a duel is matched with him.
TEST_F(ClansTest, AMemberCanWaitForADuelWithClanMates)
{
    Open();
    DailyRewardManager::instance->days.clear(); // or its page would open when he is home for a second
    Found();
    clans->ShowMyClan();
    clans->OpenClanPrivateDuelPanel();
    Step(3);
    QMetaObject::invokeMethod(&*PrivateDuelHelper::Instance->page->Screen(), "backAsked");
    Step(3);
    EXPECT_TRUE(clans->clanPage->ActiveSelf());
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

    SnapScrollManager::Instance->GotoDuelMap(u"Duel"_s); // with anybody
    EXPECT_TRUE(WaitUntil([] {
        const auto &maps = CategoryManager::Instance->scrollParent;
        return maps && maps->ActiveInScene();
    }));
}
