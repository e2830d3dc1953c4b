#include "ServerTest.h"

#include "localserver/Configuration.h"
#include "look/Label.h"
#include "look/RtlLabel.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "offline/cities/Cities.h"
#include "platform/Clock.h"
#include "platform/services/AppEvents.h"
#include "platform/services/AppInfo.h"
#include "platform/services/CrashReports.h"
#include "platform/services/Device.h"
#include "platform/services/OpenUrl.h"
#include "platform/services/Preferences.h"
#include "platform/services/Sounds.h"
#include "platform/ui/Button.h"
#include "player/SaveUpload.h"
#include "player/launch/ReferralUtil.h"
#include "server/api/Social.h"
#include "shell/boot/LogConsole.h"
#include "shell/boot/Startup.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "shop/GiftUtil.h"
#include "shop/ShopManager.h"
#include "social/chat/ChatManager.h"
#include "stage/popup/PopupManager.h"
#include "stage/popup/UIPopup.h"

#include <nlohmann/json.hpp>
#include <sqlite3.h>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

// Every start ends at home or with a popup that the player can answer.
class StartupTest : public ServerTest {
protected:
    StartupTest()
    {
        Preferences::SetText(u"lan"_s, u"en"_s);
        AppEvents::quitter = [this] { done += "quit "; };
        OpenUrl::opener = [this](const QUrl &url) {
            done += url.toString().toStdString() + ' ';
            return true;
        };
    }
    ~StartupTest() override
    {
        AppEvents::quitter = nullptr;
        OpenUrl::opener = nullptr;
        CrashReports::identify = nullptr;
        CrashReports::close = nullptr;
        Device::hasNetwork.reset();
        VexaNetworkRemoteConfig::OnDefaultValues = nullptr;
        AppInfo::platform = Platform::Desktop;
        Startup::timeout = timeout;
        Startup::isIncomplete = false; // otherwise a later game would restart
    }

    static Ref<UIPopup> Popup() { return Startup::instance ? Startup::instance->popup : nullptr; }
    static bool IsHome() { return UIManager::instance && UIManager::instance->mainMenu->ActiveInScene(); }

    // Returns "home", or the popup's title, message and button.
    std::string Where()
    {
        const auto isAsked = [] { return Popup() && Popup()->ActiveInScene(); };
        if (!WaitUntil([&] { return IsHome() || isAsked(); }))
            return "the loading bar";
        if (!isAsked())
            return "home";
        const auto &popup = *Popup();
        return (popup.titleLbl->Text() + u'|' + popup.msgLbl->Text().trimmed() + u'|' + popup.okText)
            .toStdString();
    }

    std::string Start()
    {
        Scenes::Load(u"BootScene"_s);
        Step();
        return Where();
    }

    // Returns what the button has opened, and where the player is then.
    std::string Press(const Ref<Button> &button)
    {
        done.clear();
        button->Press();
        Step(3);
        return done + Where();
    }
    std::string PressOk() { return Press(Popup()->okButton); }

    // The server's app configuration with changed fields. Those of "data" replace single settings.
    void Configure(Json changes)
    {
        Json config = { { "version", "1.0.0" }, { "active", true }, { "data", "{}" } };
        if (changes.contains("data") && changes["data"].is_object())
            changes["data"] = changes["data"].dump();
        config.update(changes);
        server.RespondWith(u"getConfig"_s, 200, Envelope(config.dump()));
    }
    // Changes properties of the remote configuration.
    void ConfigureRemotely(const std::map<QString, QString> &changes)
    {
        Json config = Json::parse(Configuration::Remote(server.Address(), QString()).toStdString());
        for (const auto &[key, value] : changes)
            config["data"]["properties"][key.toStdString()] = value.toStdString();
        server.RespondWith(u"remoteConfiguration"_s, 200, QByteArray::fromStdString(config.dump()));
    }
    // The public server can't be reached.
    std::string StartWithoutNetwork()
    {
        Device::hasNetwork = false;
        ConfigureRemotely({ { u"BASE_URL"_s, u"https://tavirel.example/"_s } });
        return Start();
    }
    // He has reinstalled the game, and the server only answers after the start.
    void ComeBackWithoutServer()
    {
        EXPECT_EQ(Start(), "home");
        GameManager::instance->Level = 7;
        ShopManager::instance->Give(ShopItemType::Avatar, 30);
        Wait(UploadSave);
        Preferences::RemoveAll();
        Preferences::SetInt(u"rule_ver"_s, 1);
        ConfigureRemotely({ { u"BASE_URL"_s, u"http://127.0.0.1:1/"_s } });
        EXPECT_EQ(Start(), "home");
        EXPECT_EQ(GameManager::instance->Level, 1);
        VexaServices::Setting().onlineUrl = server.Address() + u'/';
    }
    static QByteArray Envelope(const std::string &data)
    {
        return QByteArray::fromStdString(Json{ { "data", data }, { "response_type", "success" } }.dump());
    }

    const std::chrono::milliseconds timeout = Startup::timeout;
    std::string done;
};

TEST_F(StartupTest, LogsInAndKeepsTheConfiguration)
{
    Preferences::SetText(u"banned"_s, u"true"_s);
    EXPECT_EQ(Start(), "home");
    const QStringList asked = server.TakeRequested();
    EXPECT_EQ(asked.first(4).join(' '), u"remoteConfiguration getConfig register login"_s);
    EXPECT_EQ(Preferences::Text(u"banned"_s), u"false"_s);
    EXPECT_TRUE(Preferences::Text(u"appConfig"_s).contains(u"game_data"_s));
}

TEST_F(StartupTest, FailuresAreReportedIfEnabled)
{
    QString told;
    CrashReports::identify = [&](const QString &player) { told += player; };
    CrashReports::close = [&] { told += u" closed"_s; };
    for (const auto &[all, own] : { std::pair(0, 0), { 1, 0 }, { 0, 1 } }) {
        Configure({ { "data", { { "sentry_enabled", all } } } });
        Preferences::SetInt(u"sentry_enabled"_s, own);
        told.clear();
        EXPECT_EQ(Start(), "home");
        EXPECT_EQ(told, Mine().id + (all || own ? u""_s : u" closed"_s)) << all << own;
    }
}

TEST_F(StartupTest, TheConsoleIsEnabledForOneRun)
{
    const auto consoles = [] {
        int shown = 0;
        for (const auto &console : Scenes::Stage().FindAll<LogConsole>())
            shown += console->ActiveInScene();
        return shown;
    };
    Preferences::SetInt(u"console"_s, 1);
    EXPECT_EQ(Start(), "home");
    EXPECT_EQ(consoles(), 1);
    qWarning("seen");
    Step(2);
    EXPECT_TRUE(Scenes::Stage().FindAll<LogConsole>().at(0)->text->Text().endsWith(u"seen"_s));
    EXPECT_EQ(Preferences::Int(u"console"_s), 0);
    EXPECT_EQ(TakeLog(), QStringList{ u"seen"_s });
}

TEST_F(StartupTest, TheConfigurationDecidesWhoMayPlay)
{
    const Json link = { { "direct_link", "https://game" } };
    const auto data = [&](const Json &more) {
        Json all = link;
        all.update(more);
        return Json{ { "data", all } };
    };
    const auto with = [](Json config, const Json &more) {
        config.update(more);
        return config;
    };
    const Json news = { { "version", "1.1.0" }, { "changes", "خبر" } };
    const Json told = { { "admin_message_en", "News" } };
    const Json forced = with(with(data({ { "admin_message_en", "News" },
                                         { "force_android", true },
                                         { "android_link", "https://store" } }),
                                  news),
                             { { "force", true } });
    const struct {
        const char *name;
        Json config;
        std::string shown;
        std::string pressed = "";
        Platform platform = Platform::Desktop;
    } cases[] = {
        { "nothing special", Json::object(), "home" },
        { "an old version", data({ { "active_version", { "1.0.1" } } }),
          "Update|This version is not available!\nPlease update the game.|Download",
          "https://game Update|This version is not available!\nPlease update the game.|Download" },
        { "an old version without a store",
          { { "data", { { "active_version", "[\"1.0.1\"]" } } } },
          "Update|This version is not available!\nPlease update the game.|Quit",
          "quit Update|This version is not available!\nPlease update the game.|Quit" },
        { "versions that can't be read", data({ { "active_version", "new ones" } }), "home" },
        { "closed", with(data(told), { { "active", false } }), "Admin message|News|Quit",
          "quit Admin message|News|Quit" },
        { "closed on another platform", data({ { "active_android", false } }), "home" },
        { "closed on this platform", data({ { "active_android", false }, { "admin_message_en", "News" } }),
          "Admin message|News|Quit", "quit Admin message|News|Quit", Platform::Android },
        { "news", with(data(told), news), "Admin message|News|OK", "home" },
        { "news of this version", with(with(data(told), news), { { "version", "1.0.0" } }), "home" },
        { "a forced update of another platform", forced, "Admin message|News|OK", "home" },
        { "a forced update", forced, "Admin message|News|OK", "https://store Admin message|News|OK",
          Platform::Android },
        { "data that is none", { { "data", "oh" } }, "home" },
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.name);
        AppInfo::platform = each.platform;
        Configure(each.config);
        EXPECT_EQ(Start(), each.shown);
        if (!each.pressed.empty())
            EXPECT_EQ(PressOk(), each.pressed);
    }
    EXPECT_EQ(TakeLog().size(), 2); // the invalid data, here and in the main scene
}

TEST_F(StartupTest, ItsPopupsAreSilentIfSoundsAreOff)
{
    Sounds::SetGroupVolume(u"effects"_s, 0);
    Preferences::SetInt(u"effects"_s, 1);
    Configure({ { "active", false } });
    EXPECT_EQ(Start(), "Admin message||Quit");
    EXPECT_EQ(Sounds::GroupVolume(u"effects"_s), -80);
}

TEST_F(StartupTest, AnUpdateCanWait)
{
    const Json config = { { "data",
                            { { "active_version", { "1.0.0", "1.0.1" } },
                              { "optional_change", true },
                              { "optional_change_box_en", "Better" },
                              { "admin_message_en", "News" },
                              { "direct_link", "https://game" } } } };
    Configure(config);
    EXPECT_EQ(Start(), "Update|Better|Download");
    EXPECT_EQ(Press(Popup()->acceptButton), "https://game Update|Better|Download");
    EXPECT_EQ(Press(Popup()->cancelButton), "home");

    Json withNews = config;
    withNews["changes"] = "خبر";
    Configure(withNews);
    EXPECT_EQ(Start(), "Update|Better|Download");
    EXPECT_EQ(Press(Popup()->cancelButton), "Admin message|News|OK");
    EXPECT_EQ(PressOk(), "home");
}

TEST_F(StartupTest, ABannedPlayerIsToldWhy)
{
    EXPECT_EQ(Start(), "home");
    ChangeMine([](Server::Account &mine) {
        mine.ban = Server::Ban{ .reason = u"تقلب"_s, .reasonEn = u"cheating"_s, .type = u"ban"_s };
    });
    const std::string told = "Admin message|cheating\r\nid:" + Mine().id.toStdString() + "|Quit";
    EXPECT_EQ(Start(), told);
    EXPECT_EQ(PressOk(), "quit " + told);

    // The ban is stored on the device, and a failed request doesn't lift it.
    server.RespondWith(u"getConfig"_s, 404);
    EXPECT_EQ(Start(), told);
    EXPECT_EQ(StartWithoutNetwork(), told);
    Preferences::SetText(u"ban_type"_s, u"online_ban"_s); // only concerns the online features
    EXPECT_EQ(StartWithoutNetwork(), "home");
    TakeLog();
}

TEST_F(StartupTest, InvalidAnswersDontBlockTheStart)
{
    EXPECT_EQ(Start(), "home");
    const QString good = Preferences::Text(u"appConfig"_s);
    for (const char *answer : { "", "oh", "{}", "[1]", "null", "{\"active\":\"maybe\"}" }) {
        SCOPED_TRACE(answer);
        server.RespondWith(u"getConfig"_s, 200, Envelope(answer));
        EXPECT_EQ(Start(), "home");
        EXPECT_EQ(Preferences::Text(u"appConfig"_s), good);
    }
    server.RespondWith(u"login"_s, 500, "oh");
    EXPECT_EQ(Start(), "home");
    Preferences::SetText(u"appConfig"_s, u"oh"_s);
    EXPECT_EQ(StartWithoutNetwork(), "home");
    TakeLog();
}

TEST_F(StartupTest, WithoutANetworkTheLastConfigurationIsUsed)
{
    Configure({ { "active", false }, { "data", { { "admin_message_en", "News" } } } });
    EXPECT_EQ(Start(), "Admin message|News|Quit");
    server.TakeRequested();
    EXPECT_EQ(StartWithoutNetwork(), "Admin message|News|Quit");
    EXPECT_EQ(server.TakeRequested(), QStringList{ u"remoteConfiguration"_s });
}

TEST_F(StartupTest, AFailureAfterTheLoginDoesntBlockTheStart)
{
    Startup::timeout = std::chrono::hours(1);
    Preferences::SetInt(u"console"_s, 1);
    Scenes::Load(u"BootScene"_s);
    Step();
    SceneObject::Destroy(Startup::instance->console);
    EXPECT_EQ(Where(), "home");
    EXPECT_EQ(TakeLog().size(), 1);
}

TEST_F(StartupTest, AStalledServerTimesOut)
{
    Startup::timeout = std::chrono::milliseconds(300);
    for (const char *operation : { "getConfig", "register" }) {
        SCOPED_TRACE(operation);
        server.Fail(QString::fromLatin1(operation), Fault::Stall);
        EXPECT_EQ(Start(), "home");
        server.ReleaseStalled();
        WaitUntil([] { return VexaHttpClient::IsIdle(); });
        EXPECT_FALSE(Social::HasAccount()); // a late account would replace the one that he plays with
    }
}

TEST_F(StartupTest, TheButtonOfALongMessageStaysVisible)
{
    std::string news;
    for (int line = 0; line < 60; ++line)
        news += "- Something new\n";
    Configure({ { "version", "1.1.0" }, { "changes", "خبر" }, { "data", { { "admin_message_en", news } } } });
    Start();
    Pass(0.5); // until it has moved in
    const Ref<Button> ok = Popup()->okButton;
    EXPECT_LT(ok->mapToItem(&Scenes::Stage(), QPointF(0, ok->height())).y(), Scenes::Stage().height());
    EXPECT_EQ(PressOk(), "home");
}

TEST_F(StartupTest, ASecondGameReportsTheFirst)
{
    const QString path = folder.filePath(u"preferences.sqlite"_s);
    sqlite3 *first = nullptr;
    ASSERT_EQ(sqlite3_open(QFile::encodeName(path + u".lock"_s), &first), SQLITE_OK);
    ASSERT_EQ(sqlite3_exec(first, "BEGIN EXCLUSIVE", nullptr, nullptr, nullptr), SQLITE_OK);
    Preferences::Open(path);
    Preferences::SetText(u"lan"_s, u"en"_s);
    const std::string told = "Tavirel|The game is already open in another window.|Quit";
    EXPECT_EQ(Start(), told);
    EXPECT_EQ(PressOk(), "quit " + told);
    EXPECT_EQ(server.TakeRequested(), QStringList());
    sqlite3_close(first);
    TakeLog();
}

TEST_F(StartupTest, ThePlayerIsWarnedIfProgressCantBeSaved)
{
    Preferences::Open(folder.filePath(u"missing/preferences.sqlite"_s));
    Preferences::SetInt(u"rule_ver"_s, 1);
    EXPECT_EQ(Start(), "home");
    Step(2);
    EXPECT_TRUE(PopupManager::instance->IsOpen());
    TakeLog();
}

TEST_F(StartupTest, TheFirstStartNeedsNoServer)
{
    VexaNetworkRemoteConfig::Settings().serverUrl = u"http://127.0.0.1:1"_s;
    QString address = u"http://127.0.0.1:1/"_s;
    VexaNetworkRemoteConfig::OnDefaultValues = [&](const QStringList &keys) {
        VexaNetworkRemoteConfig::Values values; // empty values keep the built-in defaults
        for (const QString &key : keys)
            values[key] = key == u"BASE_URL"_s ? address : QString();
        return std::optional(values);
    };
    AppEvents::SetLaunchLink(u"tv://?referral_id=abc"_s);
    EXPECT_EQ(Start(), "home");
    EXPECT_EQ(ReferralUtil::GetReferralId(), u"abc"_s) << "the id of the player who invited him";
    EXPECT_GT(Preferences::Int(u"VN_PROTOCOL"_s), 0) << "otherwise the chat stays offline";
    address = u"https://tavirel.example/"_s;
    Device::hasNetwork = false;
    EXPECT_EQ(Start(), "home");
    EXPECT_GT(Cities::instance->currentOfflineGameModeInfo.size(), 0u);
}

TEST_F(StartupTest, AfterAnOfflineStartEverythingFollowsOnceTheServerAnswers)
{
    ComeBackWithoutServer();
    const auto ui = UIManager::instance;
    ui->OpenPanel(ui->gameMode);
    AppEvents::NoteInput();
    Pass(60);
    EXPECT_TRUE(ui) << "an active player isn't interrupted";
    ui->OpenPanel(ui->mainMenu);
    Pass(10);
    EXPECT_TRUE(WaitUntil([] { return bool(Startup::instance); }));
    EXPECT_EQ(Where(), "home");
    EXPECT_EQ(GameManager::instance->Level, 7);
    Pass(60);
    EXPECT_FALSE(Startup::instance) << "it happens once";
    TakeLog();
}

TEST_F(StartupTest, FindingAnOldAccountLaterKeepsItsSave)
{
    ComeBackWithoutServer();
    const auto ignore = [](const Post::Respond &) {};
    MakeAccount(ignore, ignore); // as when he opens his friends
    EXPECT_TRUE(WaitUntil([] { return bool(Startup::instance); }));
    EXPECT_EQ(Where(), "home");
    EXPECT_EQ(GameManager::instance->Level, 7);
    ShopManager::instance->Give(ShopItemType::Avatar, 31);
    EXPECT_TRUE(GiftUtil::IsOwned(GiftRewardType::avatar, 30));
    TakeLog();
}

TEST_F(StartupTest, TwoSimultaneousRegistrationsDontRestartTheGame)
{
    ConfigureRemotely({ { u"BASE_URL"_s, u"http://127.0.0.1:1/"_s } });
    EXPECT_EQ(Start(), "home");
    VexaServices::Setting().onlineUrl = server.Address() + u'/';
    const auto game = GameManager::instance;
    int answers = 0;
    const auto count = [&](const Post::Respond &) { ++answers; };
    MakeAccount(count, count);
    MakeAccount(count, count);
    EXPECT_TRUE(WaitUntil([&] { return answers == 2 || !game; }));
    EXPECT_TRUE(game) << "the game doesn't restart";
    TakeLog();
}

TEST_F(StartupTest, TheChatConnectsOnceTheServerAnswers)
{
    VexaNetworkChat::Settings().logType = VNRPlexoConnection::LogType::None;
    ConfigureRemotely({ { u"BASE_URL"_s, u"http://127.0.0.1:1/"_s } });
    EXPECT_EQ(Start(), "home");
    ChatManager::instance->OpenGlobalChat();
    Pass(60);
    VexaServices::Setting().onlineUrl = server.Address() + u'/';
    EXPECT_TRUE(WaitUntil([] { return VexaNetworkChat::IsInitialized(); }));
    VexaNetworkChat::Disconnect();
    TakeLog();
}

TEST_F(StartupTest, AGameLeftOpenRestartsEachDay)
{
    EXPECT_EQ(Start(), "home");
    for (const int days : { 1, 7 }) {
        SCOPED_TRACE(days);
        Pass(60);
        EXPECT_FALSE(Startup::instance) << "today's data is loaded";
        UIManager::instance->OpenPanel(UIManager::instance->gameMode);
        Clock::Set(Clock::Now().addDays(days)); // the machine slept
        AppEvents::NoteInput();
        Pass(60);
        EXPECT_FALSE(Startup::instance) << "he is active";
        Clock::Set(Clock::Now().addSecs(60 * 60)); // he is away from the game
        Pass(10);
        EXPECT_TRUE(WaitUntil([] { return bool(Startup::instance); }));
        EXPECT_EQ(Where(), "home");
    }
}

TEST_F(StartupTest, TheChatWorksWithoutTheRemoteConfiguration)
{
    VexaNetworkChat::Settings().logType = VNRPlexoConnection::LogType::None;
    server.RespondWith(u"remoteConfiguration"_s, 500, "oh");
    VexaNetworkRemoteConfig::OnDefaultValues = [&](const QStringList &keys) {
        VexaNetworkRemoteConfig::Values values;
        for (const QString &key : keys)
            values[key] = key.endsWith(u"_URL"_s) ? server.Address() : QString();
        return std::optional(values);
    };
    EXPECT_EQ(Start(), "home");
    ChatManager::instance->JoinGlobalChat(true);
    EXPECT_TRUE(WaitUntil([] { return VexaNetworkChat::IsInitialized(); }));
    VexaNetworkChat::Disconnect();
    TakeLog();
}

TEST_F(StartupTest, TheRemoteConfigurationCanCloseTheGame)
{
    const struct {
        const char *name;
        std::map<QString, QString> changes;
        std::string shown;
        std::string pressed = "";
        Platform platform = Platform::Desktop;
    } cases[] = {
        { "closed", { { u"STATUS"_s, u"CLOSED"_s } }, "Admin message|Back soon|Quit", "quit " },
        { "closed without a word", { { u"STATUS"_s, u"CLOSED"_s }, { u"FIRST_MSG"_s, u""_s } }, "home" },
        { "moved",
          { { u"STATUS"_s, u"LINK"_s }, { u"ANDROID_LINK_URL"_s, u"https://new"_s } },
          "Admin message|Back soon|Let's Go",
          "https://new quit ",
          Platform::Android },
        { "moved nowhere", { { u"STATUS"_s, u"LINK"_s } }, "home", "", Platform::Android },
        { "moved elsewhere",
          { { u"STATUS"_s, u"LINK"_s }, { u"IOS_LINK_URL"_s, u"https://new"_s } },
          "home" },
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.name);
        AppInfo::platform = each.platform;
        auto changes = each.changes;
        changes.insert(
            { { u"FIRST_MSG"_s, u"زود برمی‌گردیم"_s }, { u"FIRST_MSG_EN"_s, u"Back soon"_s } });
        ConfigureRemotely(changes);
        EXPECT_EQ(Start(), each.shown);
        if (!each.pressed.empty())
            EXPECT_EQ(PressOk(), each.pressed + each.shown);
    }
}
