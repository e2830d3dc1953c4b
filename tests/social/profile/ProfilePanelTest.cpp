#include "MainSceneTest.h"

#include "city/CityManager.h"
#include "city/CityUIManager.h"
#include "events/leaderboards/ProfileStrip.h"
#include "hokm/rooms/RoomOnlinePlayer.h"
#include "look/Caption.h"
#include "look/InputField.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "player/BasePlayer.h"
#include "social/friends/FriendsManager.h"
#include "social/friends/UiFriendRequest.h"
#include "social/profile/GraphHelper.h"
#include "social/profile/ProfileClothing.h"
#include "social/profile/ProfileHelper.h"
#include "social/profile/ProfileManager.h"
#include "stage/LazyScreen.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

class ProfilePanelTest : public MainSceneTest {
protected:
    void Begin()
    {
        Start();
        profile = ProfileHelper::Instance;
    }

    void Open(const QString &id)
    {
        ProfileManager::Instance->CheckProfile(id);
        EXPECT_TRUE(WaitUntil([&] { return profile->phase != ProfileHelper::Loading; }));
        Step(2);
    }

    void Say(bool yes)
    {
        PopupManager::instance->OnSubmit(yes);
        Settle();
        Step(2);
    }

    // Uploads another player's save.
    static void Upload(const OtherPlayer &player, const nlohmann::json &save)
    {
        Server::Account account = *Server::Accounts::WithId(player.id);
        account.save = QString::fromStdString(save.dump());
        Server::Accounts::Save(account);
    }

    Ref<ProfileHelper> profile;
};

TEST_F(ProfilePanelTest, AnotherPlayersProfileComesFromTheServer)
{
    Begin();
    const OtherPlayer sara(u"sara"_s), babak(u"babak"_s);
    const QString map = ProfileHelper::GetOnlineGameModes().at(0)->id;
    Upload(sara, { { "bio", "Tea first, idiot" },
                   { "win_online", "{\"" + map.toStdString() + "\": 3}" },
                   { "lose_online", "{\"" + map.toUpper().toStdString() + "\": 1}" },
                   { "shop_info",
                     R"({"AS":43,"BS":3,"FS":0,"AB":[43,3,99999],"BB":[3],"FC":[0],"LBB":[1,777]})" } });
    sara.Ask(u"sendFirendRequest"_s, { { u"friend_id"_s, babak.id } });
    babak.Ask(u"actionFirendRequest"_s, { { u"friend_id"_s, sara.id }, { u"action"_s, u"accept"_s } });

    Open(sara.id);
    EXPECT_EQ(profile->phase, ProfileHelper::Shown);
    EXPECT_FALSE(profile->isLocalPlayer);
    EXPECT_EQ(profile->player->playerId, sara.id);
    EXPECT_EQ(profile->bio, "Tea first, ***");
    EXPECT_EQ(profile->onlineGraph->wins, 3);
    EXPECT_EQ(profile->onlineGraph->games, 4);
    EXPECT_EQ(profile->onlineGraph->number, 1);
    EXPECT_EQ(profile->avatars->number, 3);
    EXPECT_EQ(profile->borders->number, 2); // the known one, and the one of her level
    EXPECT_EQ(profile->phoneNumber, "");
    ASSERT_EQ(profile->friends->FindAll<UiFriendRequest>().size(), 1u);

    profile->friends->FindAll<UiFriendRequest>()[0]->ShowProfile(); // opens the next profile
    EXPECT_EQ(profile->phase, ProfileHelper::Loading);
    EXPECT_EQ(profile->player->playerId, babak.id); // the known part is shown at once
    Settle();
    EXPECT_EQ(profile->clientId, babak.id);

    Upload(sara, { { "profile_friend_visibility", "Private" } });
    Open(sara.id);
    EXPECT_TRUE(profile->hidesFriends);
    EXPECT_EQ(profile->friends->number, 0);
}

TEST_F(ProfilePanelTest, AnInvalidResultIsOmittedFromTheChart)
{
    Begin();
    const OtherPlayer sara(u"sara"_s);
    const auto maps = ProfileHelper::GetOnlineGameModes();
    const std::string first = maps.at(0)->id.toStdString(), second = maps.at(1)->id.toStdString();
    const nlohmann::json wins = { { first, 3 }, { second, "many" } }, loses = { { first, 2'000'000'000 } };
    Upload(sara, { { "win_online", wins.dump() }, { "lose_online", "none" } });
    Open(sara.id);
    EXPECT_EQ(profile->onlineGraph->wins, 3);
    EXPECT_EQ(profile->onlineGraph->number, 1);
    Upload(sara, { { "win_online", "[" }, { "lose_online", loses.dump() } });
    Open(sara.id);
    EXPECT_EQ(profile->onlineGraph->wins, 0);
    EXPECT_EQ(profile->onlineGraph->loses, 1'000'000);
    EXPECT_FALSE(TakeLog().empty());
}

TEST_F(ProfilePanelTest, AFailedProfileCanBeReloaded)
{
    Preferences::SetInt(u"is_city_shortcut_enabled"_s, 1);
    Begin();
    EXPECT_TRUE(profile->cityShortcut); // set at an earlier start
    ui->basePlayer->OnClickAvatar();
    Settle();
    EXPECT_TRUE(profile->isLocalPlayer);
    EXPECT_EQ(profile->clientId, Mine().id);

    server.RespondWith(u"getUserProfile"_s, 404);
    Open(u"nobody"_s);
    EXPECT_EQ(profile->phase, ProfileHelper::Failed);
    TakeLog();

    ProfileManager::Instance->CheckProfile(u""_s);
    EXPECT_EQ(profile->phase, ProfileHelper::Failed);
}

TEST_F(ProfilePanelTest, ANameIsCheckedPaidForAndCorrected)
{
    Begin();
    manager->Ticket = 100;
    NameAndBio::instance->nameFees = { 0, 20 };
    Open(Mine().id);
    profile->OnClickOpenEditNamePanel();
    const auto wish = [&](const QString &name) {
        NameAndBio::instance->nameInputField->SetText(name);
        profile->OnClickSetName();
        return PopupManager::instance->IsOpen();
    };
    for (const QString &wrong : { u"ab"_s, u"a12345"_s, u"---"_s, u"two words"_s, u"شیرین"_s })
        EXPECT_FALSE(wish(wrong)) << wrong.toStdString();

    EXPECT_TRUE(wish(u"Shirin_90"_s));
    Say(true);
    EXPECT_EQ(Preferences::Text(u"name"_s), "Shirin_90");
    EXPECT_TRUE(Mine().exposed.contains(u"Shirin_90"_s));
    EXPECT_EQ(manager->Ticket, 100);
    EXPECT_EQ(NameAndBio::instance->nameFee, 20);

    EXPECT_TRUE(wish(u"idiot_Shirin"_s));
    Say(true);
    EXPECT_EQ(Preferences::Text(u"name"_s), "_Shirin");
    EXPECT_EQ(manager->Ticket, 80);

    EXPECT_TRUE(wish(u"Nasim"_s));
    server.RespondWith(u"setUserProfile"_s, 400);
    Say(true);
    EXPECT_EQ(Preferences::Text(u"name"_s), "_Shirin");
    EXPECT_EQ(manager->Ticket, 80);
    TakeLog();
}

TEST_F(ProfilePanelTest, TheBioIsChecked)
{
    Begin();
    manager->Ticket = 100;
    NameAndBio::instance->bioFees = { 5 };
    Open(Mine().id);
    profile->OnClickOpenEditBioPanel();
    const auto write = [&](const QString &text) {
        NameAndBio::instance->bioInputField->SetText(text);
        profile->OnClickSetBio();
        Say(true);
    };
    write(u"You idiot!"_s);
    EXPECT_EQ(profile->bio, "");
    EXPECT_EQ(manager->Ticket, 100);

    write(u"اول چای، بعد حکم"_s);
    EXPECT_EQ(manager->Ticket, 95);
    Open(Mine().id);
    EXPECT_EQ(profile->bio, u"اول چای، بعد حکم"_s);
}

TEST_F(ProfilePanelTest, ThePlayerChangesClothesInHisProfile)
{
    Begin();
    Settle();
    Open(Mine().id);
    const auto pieces = profile->avatars->FindAll<ProfileClothing>();
    const auto other = std::ranges::find_if(pieces, [](const auto &each) { return !each->selected; });
    ASSERT_NE(other, pieces.end());
    const int id = (*other)->id;
    (*other)->OnClickSelect();
    Settle();
    EXPECT_EQ(Preferences::Int(u"avatarselected"_s), id);
    EXPECT_TRUE((*other)->selected);
    const OtherPlayer sara(u"sara"_s);
    EXPECT_TRUE(sara.Ask(u"getUserProfile"_s, { { u"client_id"_s, Mine().id } })
                    .contains(u"\"avatar\":%1"_s.arg(id)));
}

TEST_F(ProfilePanelTest, PlayersCanBeInvitedAndReported)
{
    Begin();
    const OtherPlayer sara(u"sara"_s);
    manager->Level = 20;
    Open(sara.id);
    profile->SendFriendRequest();
    Settle();
    EXPECT_TRUE(sara.Ask(u"getFirendRequest"_s).contains(Mine().id));

    profile->OpenReportPanel();
    ProfileReport::instance->messageInputField->SetText(u"too short"_s);
    profile->OnClickReportBtn();
    EXPECT_FALSE(PopupManager::instance->IsOpen());
    ProfileReport::instance->messageInputField->SetText(u"He copies my portrait"_s);
    profile->OnClickReportBtn();
    Say(true);
    EXPECT_EQ(Server::Database::All<QString>("SELECT note FROM reports WHERE reported = ?", sara.id),
              std::vector{ u"He copies my portrait"_s });

    sara.Ask(u"delete_account"_s);
    profile->SendFriendRequest();
    Settle();
    EXPECT_EQ(ui->noticeText->en.value(), u"Player not found"_s);
    Open(sara.id);
    EXPECT_EQ(profile->phase, ProfileHelper::Gone);
}

TEST_F(ProfilePanelTest, AComputerPlayerHasAProfile)
{
    Begin();
    ProfileManager::Instance->CheckProfile(RoomOnlinePlayer{ .PlayerId = u"bot_AB12"_s,
                                                             .Name = u"Nasim"_s,
                                                             .Border = 30,
                                                             .Avatar = 3,
                                                             .Level = 30,
                                                             .FirstJoinOrder = 75 },
                                           false);
    Pass(1);
    EXPECT_EQ(profile->phase, ProfileHelper::Shown);
    EXPECT_EQ(profile->player->playerId, "ab12");
    EXPECT_EQ(profile->shownId, "ab12");
    EXPECT_GT(profile->onlineGraph->games, 0);
    EXPECT_LT(profile->onlineGraph->wins, profile->onlineGraph->loses);

    ProfileManager::Instance->CheckProfile({ .PlayerId = u"bot_CD34"_s, .Level = INT_MAX }, false);
    Pass(1);
    EXPECT_EQ(profile->shownId, "cd34") << "whatever the room claims";
}

TEST_F(ProfilePanelTest, TheChartStartsWithTheMostPlayedMap)
{
    using Chart = GraphHelper;
    Begin();
    Open(Mine().id);
    const auto chart = profile->onlineGraph;
    chart->GenerateGraph({});
    EXPECT_EQ(chart->scaleTop, 110);
    const auto row = [](const char *name, int games, int wins) {
        return Chart::AddMatchData(QLatin1StringView(name), {}, games, wins, 0, false, MapType::Zize);
    };
    chart->GenerateGraph({ row("shiraz", 40, 2), row("yazd", 7, 7), row("rasht", 40, 0) });
    EXPECT_EQ(chart->scaleTop, 44);
    ASSERT_EQ(chart->graphEntries.size(), 3u);
    EXPECT_EQ(chart->graphEntries[0]->nameEn, "Shiraz");
    EXPECT_EQ(chart->graphEntries[1]->nameEn, "Rasht");
    EXPECT_NEAR(chart->graphEntries[0]->shown.value()[1], 0.01 + 0.99 * 2 / 44, 1e-5);
    EXPECT_NEAR(chart->graphEntries[0]->touched.value()[1], 0.01 + 0.99 * 0.2, 1e-5);

    chart->graphEntries[0]->ShowHover(2, 0, {}); // no lost games, so there is nothing to show
    EXPECT_FALSE(chart->hoverPanel->ActiveSelf());
    chart->graphEntries[0]->ShowHover(1, 0, {});
    EXPECT_EQ(chart->hoverCount, "2");
    Pass(11);
    EXPECT_FALSE(chart->hoverPanel->ActiveSelf());
    EXPECT_EQ(Chart::AddMatchData(u"x"_s, {}, 1, 1, 0, true, MapType::Duel)[0], "Own table\n(Duel)");
}

TEST_F(ProfilePanelTest, GoingBackFromACityLeadsToTheProfile)
{
    Begin();
    const OtherPlayer sara(u"sara"_s);
    sara.Ask(u"create_souvenir_city"_s, { { u"name"_s, u"Garden"_s }, { u"background_id"_s, u"0"_s } });
    FriendsManager::instance->Open(); // he tapped her portrait there
    Open(sara.id);
    profile->OnClickOpenCity();
    const auto city = CityManager::instance->panel;
    ASSERT_TRUE(WaitUntil([&] { return city->ActiveSelf() && !profile->panel->ActiveSelf(); }));
    QMetaObject::invokeMethod(&*city->Screen(), "backAsked");
    EXPECT_TRUE(WaitUntil([&] { return profile->panel->ActiveSelf(); }));
    EXPECT_TRUE(FriendsManager::instance->panel->ActiveSelf());
    EXPECT_FALSE(city->ActiveSelf());

    // She is among the visitors of another city.
    profile->panel->SetActive(false);
    CityManager::instance->OnClickOpenMyCityInMainMenu();
    ASSERT_TRUE(WaitUntil([&] { return city->ActiveSelf(); }));
    const auto visitors = CityUIManager::instance->visitorsPanel;
    CityUIManager::instance->OnClickOpenVisitorsPanel();
    Open(sara.id);
    profile->OnClickOpenCity();
    ASSERT_TRUE(WaitUntil([&] { return !profile->panel->ActiveSelf(); }));
    QMetaObject::invokeMethod(&*city->Screen(), "backAsked");
    EXPECT_TRUE(WaitUntil([&] { return profile->panel->ActiveSelf(); }));
    EXPECT_FALSE(visitors->ActiveSelf());
}
