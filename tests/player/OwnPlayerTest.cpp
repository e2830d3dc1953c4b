#include "MainSceneTest.h"

#include "core/config/AppData.h"
#include "core/records/GameHistory.h"
#include "core/store/PlayerData.h"
#include "platform/services/Device.h"
#include "platform/services/OpenUrl.h"
#include "player/MailUtil.h"
#include "server/settings/VexaServicesSetting.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

class OwnPlayerTest : public MainSceneTest {};

TEST_F(OwnPlayerTest, APlayerIsTheSameOnASecondDevice)
{
    Start();
    const QString id = PlayerData::OwnId();
    manager->IncreaseCoin(1234, u"Spin"_s, false, false, true, false);
    manager->DecreaseTicket(100, u"online"_s);
    manager->SaveLastGame(u"tehran"_s, u"w"_s);
    manager->PrivateChatPermissibilityType = PrivateChatPermissibilityType::FriendsOnly;
    int saved = 0;
    manager->IncreaseExp(400, [&] { manager->SaveOnline([&] { ++saved; }); });
    ASSERT_TRUE(WaitUntil([&] { return saved == 1; }));
    const int level = manager->Level, exp = Preferences::Int(u"currentexp"_s);
    EXPECT_GT(level, 1);
    EXPECT_EQ(Preferences::Text(u"coin_resource"_s), u"Invalid"_s);
    const auto exposed = nlohmann::json::parse(Mine().exposed.toStdString());
    EXPECT_EQ(exposed.size(), 18u);
    EXPECT_EQ(exposed["boarder"], std::to_string(level));
    EXPECT_EQ(exposed["private_chat_permissibility"], "2");

    const auto check = [&] {
        EXPECT_EQ(PlayerData::OwnId(), id);
        EXPECT_EQ(manager->Coin, 6234);
        EXPECT_EQ(manager->Ticket, 400);
        EXPECT_EQ(manager->Level, level);
        EXPECT_EQ(Preferences::Int(u"currentexp"_s), exp);
        EXPECT_EQ(manager->Last_games().size(), 1u);
        EXPECT_EQ(manager->History().wins, 1);
        EXPECT_EQ(manager->PrivateChatPermissibilityType, PrivateChatPermissibilityType::FriendsOnly);
    };
    Start(); // restarts the game
    check();
    Preferences::RemoveAll(); // another device
    Start();
    check();
}

TEST_F(OwnPlayerTest, ASaveNeverOvertakesAnOlderOne)
{
    Start();
    server.TakeRequested();
    server.Fail(u"setUserProfile"_s, Fault::Stall);
    int saved = 0;
    for (const int level : { 20, 30 }) {
        manager->Level = level;
        manager->SaveOnline([&] { ++saved; });
    }
    WaitUntil([frames = 30]() mutable { return --frames < 0; });
    EXPECT_EQ(server.TakeRequested().count(u"setUserProfile"_s), 1);
    server.ReleaseStalled();
    EXPECT_TRUE(WaitUntil([&] { return saved == 2; }));
    EXPECT_EQ(nlohmann::json::parse(Mine().exposed.toStdString())["boarder"], "30");

    server.Fail(u"setUserProfile"_s, Fault::Stall);
    int refused = 0;
    for (int save = 0; save < 2; ++save)
        manager->SaveOnline({}, [&] { ++refused; });
    WaitUntil([frames = 30]() mutable { return --frames < 0; });
    Preferences::SetText(u"client_id"_s, u"other"_s);
    server.TakeRequested();
    server.ReleaseStalled();
    EXPECT_TRUE(WaitUntil([&] { return refused == 1; })) << "another account doesn't get this save";
    EXPECT_EQ(server.TakeRequested().count(u"setUserProfile"_s), 0);
}

// Whatever the server refuses, the player keeps his balance.
TEST_F(OwnPlayerTest, ARefusedLoginKeepsTheBalance)
{
    Start();
    int saved = 0;
    manager->SaveOnline([&] { ++saved; });
    ASSERT_TRUE(WaitUntil([&] { return saved == 1; }));
    manager->Coin = 7777; // earned since the last save

    Server::Database::Run("UPDATE sessions SET ended = 1"); // the token expires
    Start();
    EXPECT_EQ(manager->Coin, 7777);
    Server::Accounts::Remove(PlayerData::OwnId()); // his account is lost
    Start();
    EXPECT_EQ(manager->Coin, 7777);
    ChangeMine(
        [](Server::Account &mine) { mine.ban = Server::Ban{ .reason = u"بد"_s, .reasonEn = u"bad"_s }; });
    Start();
    EXPECT_EQ(manager->Coin, 7777);
}

TEST_F(OwnPlayerTest, TheLastTwentyGamesAreKept)
{
    Start();
    for (int game = 0; game < 21; ++game)
        manager->SaveLastGame(u"tehran"_s, game ? u"w"_s : u"l"_s);
    manager->SaveLastGame(u"yazd"_s, u"l"_s);
    EXPECT_EQ(manager->Last_games().size(), 20u);
    EXPECT_EQ(manager->Last_games().back()[0], u"yazd"_s);
    EXPECT_TRUE(manager->Last_games().back()[2].startsWith(u"03/21/2026 12:0"_s));
    EXPECT_EQ(manager->History().modes.size(), 2u);
    EXPECT_EQ(manager->History().wins, 20);
    EXPECT_EQ(manager->History().lose, 1);
    EXPECT_TRUE(
        Preferences::Text(u"game_history"_s).endsWith(u"\"history\":[0]}],\"wins\":20,\"lose\":1}"_s));

    manager->IncreaseGameModeOnlineLose(u"HokmDuel"_s);
    manager->IncreaseGameModeOnlineLose(u"HokmDuel"_s);
    EXPECT_EQ(Preferences::Text(u"lose_online"_s), u"{\"HokmDuel\":2}"_s);
    EXPECT_EQ(manager->LoseCount, 2);

    PlayerData::Save(u"last_games"_s, u"[broken"_s);
    manager->SaveLastGame(u"yazd"_s, u"w"_s);
    EXPECT_EQ(manager->Last_games().size(), 1u);
    EXPECT_EQ(TakeLog().size(), 1);
}

TEST_F(OwnPlayerTest, TheServersSettingsHaveDefaults)
{
    Start();
    AppData::Load(
        uR"({"predict_market":"googlePlay-vexaPay","direct_link":"d","myket_link":"m","lb_vip":"x"})"_s);
    EXPECT_TRUE(GameManager::CanPredict()); // this is a ZarinPal build
    EXPECT_EQ(GameManager::LeaderBoardVip(), 30);
    EXPECT_EQ(GameManager::GetMarketLink(PurchaseType::myket), u"m"_s);
    EXPECT_EQ(GameManager::GetMarketLink(PurchaseType::sibApp), u"d"_s);
    EXPECT_FALSE(GameManager::ChekKing(u""_s)); // no id
    for (const char16_t *market : { u"VexaPay", u"", u"cafebazaar-myket" }) {
        AppData::Load(u"{\"king_id\":7,\"predict_market\":\"%1\"}"_s.arg(QString::fromUtf16(market)));
        EXPECT_FALSE(GameManager::CanPredict());
    }
    EXPECT_TRUE(GameManager::ChekKing(u"7"_s));

    for (const auto &[number, registered] :
         { std::pair(u"09121234567"_s, true), { u"ali@example.com"_s, false }, { u"0912123456"_s, false } }) {
        manager->SetRegisterNumber(number);
        EXPECT_EQ(manager->IsPhoneNumberRegistered(), registered);
    }
    Preferences::SetText(u"register_date"_s, u"03/21/2025 08:30:00"_s);
    EXPECT_EQ(manager->RegisterDate(), QDateTime({ 2025, 3, 21 }, { 8, 30 }));
}

TEST_F(OwnPlayerTest, WithoutAContactLinkTheSupportGetsAnEmail)
{
    Start();
    QList<QUrl> opened;
    OpenUrl::opener = [&](const QUrl &url) { return opened.append(url), true; };
    AppData::Load(u"{}"_s);
    manager->OpenContactUs();
    EXPECT_TRUE(opened.empty());
    EXPECT_EQ(TakeLog().size(), 1); // there is no address
    AppData::Load(uR"({"support_mail":"help@example.com"})"_s);
    manager->OpenContactUs();
    MailUtil::SendMail(u"a@example.com"_s, u"Tea & cards?"_s, u"#1"_s);
    OpenUrl::opener = nullptr;
    ASSERT_EQ(opened.size(), 2);
    EXPECT_TRUE(QUrl::fromPercentEncoding(opened[0].toEncoded()).contains(u"PlayerID: "_s + Mine().id));
    EXPECT_FALSE(QUrl::fromPercentEncoding(opened[0].toEncoded()).contains(Device::Id()));
    EXPECT_EQ(opened[1].toEncoded(), "mailto:a@example.com?subject=Tea%20%26%20cards%3F&body=%231");
}
