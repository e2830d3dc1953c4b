#include "MainSceneTest.h"

#include "core/records/CardInfo.h"
#include "core/text/LanguageManager.h"
#include "look/Caption.h"
#include "look/FetchedList.h"
#include "net/services/notifications/ServerNotificationPlugin.h"
#include "net/services/notifications/VexaNetworkNotification.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"
#include "platform/ui/Button.h"
#include "platform/ui/Picture.h"
#include "player/AvatarUtil.h"
#include "shop/GiftManager.h"
#include "social/friends/Friend.h"
#include "social/friends/FriendsManager.h"
#include "social/messages/MessageManager.h"
#include "social/messages/NotifPanel.h"
#include "social/messages/UIMsg.h"
#include "social/messages/VexaNetworkNotificationManager.h"
#include "stage/LazyScreen.h"
#include "stage/popup/LoadingPanelHelper.h"

#include "localserver/api/Gifts.h"
#include "localserver/api/Letters.h"

#include <nlohmann/json.hpp>
#include <thread>

using namespace Qt::StringLiterals;
using namespace VexaNetworkNotificationPlexo;

// A plug-in that the test controls.
struct ScriptedPlugin : NotificationPlugin {
    void InitVexaNetworkNotification(const Settings &newSettings, const RegisterListener &newRegistered,
                                     const NotificationListener &newReceived) override
    {
        settings = newSettings;
        registered = newRegistered;
        received = newReceived;
    }
    QString GetVersion() const override { return u"7"_s; }
    qint64 GetServerTime() const override { return time; }
    void Dispose() override { ended += u"disposed "_s; }
    void Stop() override { ended += u"stopped "_s; }

    Settings settings;
    RegisterListener registered;
    NotificationListener received;
    qint64 time = -1;
    QString ended;
};

class NoticesTest : public MainSceneTest {
protected:
    ~NoticesTest() override
    {
        VexaNetworkNotification::Dispose(false);
        NotificationPlugin::GetInstance = nullptr;
    }
};

TEST_F(NoticesTest, TheBuilderReportsMissingSettings)
{
    VexaNetworkNotificationBuilder builder;
    const auto problem = [&] {
        try {
            VexaNetworkNotificationBuilder(builder).Build();
        } catch (const VexaNetworkNotificationException &exception) {
            return std::string(exception.what());
        }
        return std::string();
    };
    EXPECT_EQ(problem(), "baseAddress Cant Be NullOrEmpty");
    builder.SetBaseAddress(u"a"_s).SetProductClientToken(u"b"_s).SetClientId(u"c"_s);
    EXPECT_EQ(problem(), "interval Must GreaterEqual 1 Second");
    builder.SetCheckInterval(1);
    for (const int days : { 0, 366 }) {
        builder.SetExpiredOn(days);
        EXPECT_EQ(problem(), "days Must Between 1-365 days");
    }
    builder.SetExpiredOn(365).SetRegisterResultCallback([](const auto &) {});
    EXPECT_EQ(problem(), "notificationCallback Cant Be Null");
    builder.SetNotificationCallback([](const auto &) {});
    EXPECT_EQ(builder.Build().NotificationBuilder->CheckInterval, 1000);
}

TEST_F(NoticesTest, PluginEventsArriveOnTheMainThreadUntilDisposal)
{
    const auto plugin = std::make_shared<ScriptedPlugin>();
    NotificationPlugin::GetInstance = [plugin] { return plugin; };
    QString heard;
    const auto start = [&] {
        VexaNetworkNotification::ConfigurationInstance(
            VexaNetworkNotificationBuilder::With(u"a"_s)
                .SetProductClientToken(u"b"_s)
                .SetClientId(u"c"_s)
                .SetCheckInterval(3)
                .SetExpiredOn(9)
                .SetRegisterResultCallback(
                    [&](const RegisterResult &result) { heard += result.ClientToken + result.Error; })
                .SetNotificationCallback(
                    [&](const Notification &each) { heard += each.NotificationObject->Title; })
                .Build());
    };
    start();
    EXPECT_EQ(plugin->settings.checkInterval, 3000);
    EXPECT_THROW(VexaNetworkNotification::GetLastServerTime(), VexaNetworkNotificationException);
    std::thread([&] {
        plugin->registered.OnRegisterError(u"x"_s);
        plugin->registered.OnRegisterDone(u"t"_s);
        plugin->received.OnNotificationReceived(u"no list"_s);
        plugin->received.OnNotificationReceived(
            uR"([{"notification_obj":{"title":"1"}},{"notification_obj":{"title":"2"},"properties":{"a":5}}])"_s);
    }).join();
    EXPECT_FALSE(VexaNetworkNotification::IsReady());
    Step();
    EXPECT_EQ(heard, "xt12");
    EXPECT_TRUE(VexaNetworkNotification::IsReady());
    EXPECT_EQ(TakeLog().size(), 1);

    plugin->registered.OnRegisterDone(u"late"_s);
    VexaNetworkNotification::Dispose(true);
    start();
    Step();
    EXPECT_EQ(heard, "xt12");
    EXPECT_EQ(plugin->ended, "disposed ");
}

TEST_F(NoticesTest, AFriendsNoticeIsShownAndAnswered)
{
    NotificationPlugin::GetInstance = [] { return std::make_shared<ServerNotificationPlugin>(); };
    Start();
    const OtherPlayer sara(u"sara"_s);
    const auto panel = NotifPanel::instance;
    const auto send = [&](const QString &type, const QString &table = u"Jordan"_s) {
        sara.Ask(u"notif"_s, { { u"friend_id"_s, Mine().id },
                               { u"type"_s, type },
                               { u"title"_s, u"از طرف سارا"_s },
                               { u"msg"_s, u"من سر میز %1 با ورودی 50 منتظرم بدو بیا"_s.arg(table) },
                               { u"notif_data"_s, uR"({"map":"Jordan","pass":"secret"})"_s } });
        return WaitUntil([&] { return panel->ActiveSelf(); });
    };
    for (const QString &table : { u"Jordan"_s, u"Tabriz Bazaar"_s }) {
        panel->SetActive(false);
        EXPECT_TRUE(send(u"game"_s, table));
        EXPECT_TRUE(panel->yesBtn->ActiveSelf());
        EXPECT_EQ(panel->faMsg->Text(), u"من سر میز بازار تبریز با ورودی ۵۰ منتظرم. بدو بیا!"_s);
    }
    LanguageManager::ChangeLanguage(); // in the settings, behind the notice
    EXPECT_TRUE(panel->faMsg->Text().contains(u"I'm waiting"_s)) << panel->faMsg->Text().toStdString();
    LanguageManager::ChangeLanguage();
    EXPECT_EQ(VexaNetworkNotificationManager::instance->notifdData->pass, "secret");
    EXPECT_EQ(VexaNetworkNotificationManager::instance->notifdData->sender_id, sara.id);
    panel->OnSubmit(false);
    EXPECT_TRUE(WaitUntil([&] { return sara.Ask(u"push"_s).contains(u"فعلا حالش نیست"_s); }));
    Pass(1);
    EXPECT_FALSE(panel->ActiveSelf());

    EXPECT_TRUE(send(u"normal"_s));
    EXPECT_TRUE(panel->okBtn->ActiveSelf());
    EXPECT_FALSE(panel->yesBtn->ActiveSelf());
    EXPECT_EQ(sara.Ask(u"notif"_s, { { u"friend_id"_s, Mine().id }, { u"type"_s, u"birthday_gift"_s } }),
              "unknown kind");

    sara.Ask(
        u"notif"_s,
        { { u"friend_id"_s, sara.id }, { u"type"_s, u"normal"_s }, { u"msg"_s, QString(1'000'000, u'x') } });
    EXPECT_LT(sara.Ask(u"push"_s).size(), 2000);
}

TEST_F(NoticesTest, EachKindHasAPicture)
{
    Start();
    const auto panel = NotifPanel::instance;
    for (int type = NotifPanel::Game; type <= NotifPanel::SouvenirCityGift; ++type) {
        panel->IngameNotif({}, {}, NotifPanel::Type(type), false, {});
        EXPECT_TRUE(Sprite::Exists(panel->logo->Source())) << type;
    }
}

TEST_F(NoticesTest, APostponedGiftWaitsInTheInbox)
{
    Start();
    const auto panel = NotifPanel::instance;
    Server::Letter{ .type = u"gift"_s, .title = u"present"_s }.SendTo(Mine().id);
    NotifData(std::map<QString, QString>{ { u"type"_s, u"gift"_s }, { u"gift"_s, u"code"_s } })
        .Execute(CloudMessaging::Message{ .Notification = CloudMessaging::Notification{ u"a"_s, u"b"_s } });
    EXPECT_TRUE(panel->getBtn->ActiveSelf());
    EXPECT_TRUE(WaitUntil([] { return MessageManager::Instance->newMsg > 0; })) << "also unanswered";
    panel->OnSubmit(false);
    Pass(1);
    EXPECT_FALSE(panel->ActiveSelf());
}

TEST_F(NoticesTest, NewLettersComeFirstAndAreMarkedAsRead)
{
    Start();
    using Server::Letter;
    Letter{ .title = u"old"_s }.SendTo(Mine().id);
    Letter{ .title = u"news"_s }.SendToAll();
    Letter{ .type = u"link"_s, .title = u"new"_s, .msg = QString(36, u'x'), .link = u"https://x"_s }.SendTo(
        Mine().id);
    const auto inbox = MessageManager::Instance;
    inbox->GetMessages();
    Settle();
    EXPECT_EQ(inbox->newMsg, 2);
    inbox->ShowMsgPanel();
    Settle();
    EXPECT_EQ(inbox->newMsg, 1);
    EXPECT_EQ(inbox->showTitle->Text(), "new");
    EXPECT_TRUE(inbox->action->ActiveSelf());
    Step(2);
    const auto rows = [&] {
        auto all = inbox->msgGrid->FindAll<UIMsg>();
        std::erase_if(all, [](const auto &row) { return !row->ActiveInScene(); });
        return all;
    };
    const auto closed = rows();
    ASSERT_EQ(closed.size(), 2u) << "without the open one";
    (closed[0]->titleTxt->Text() == u"old"_s ? closed[0] : closed[1])->ShowMsg();
    Settle();
    Step(2);
    EXPECT_TRUE(std::ranges::any_of(
        rows(), [](const auto &row) { return row->msgTxt->Text() == QString(30, u'x') + u"…"_s; }));
    EXPECT_EQ(Server::Database::All<int>("SELECT seen FROM letters ORDER BY id"), (std::vector{ 1, 0, 1 }));
}

TEST_F(NoticesTest, AGiftIsDeliveredOnceEvenIfTheAnswerIsLost)
{
    Start();
    VexaServices::Setting().useHttpRetry = true;
    VexaServices::Setting().httpRetryMaxAttempts = 1;
    Server::Letter{ .type = u"gift"_s,
                    .title = u"gift"_s,
                    .gift = Server::MakeGift(nlohmann::json::object({ { "ticket", 5 } })) }
        .SendTo(Mine().id);
    const auto inbox = MessageManager::Instance;
    const int tickets = manager->Ticket;
    const auto take = [&] {
        inbox->ShowMsgPanel();
        Settle();
        inbox->ShowMsg(MessageManager::Message(inbox->messages.front()));
        inbox->OnSelectButton();
        inbox->OnSelectButton(); // a double tap
        Settle();
        Step();
        return manager->Ticket - tickets;
    };
    server.Fail(u"gift"_s, Fault::Cut);
    EXPECT_EQ(take(), 0);
    EXPECT_EQ(inbox->newMsg, 1) << "otherwise he thinks that it is lost";
    inbox->GetMessages();
    Settle();
    EXPECT_EQ(inbox->newMsg, 1);
    server.TakeRequested();
    EXPECT_EQ(take(), 5);
    EXPECT_EQ(inbox->newMsg, 0);
    EXPECT_EQ(server.TakeRequested().count(u"gift"_s), 1);
    EXPECT_EQ(take(), 5);
}

TEST_F(NoticesTest, AGiftWithALostAnswerIsAvailableDaysLater)
{
    Start();
    VexaServices::Setting().useHttpRetry = true;
    VexaServices::Setting().httpRetryMaxAttempts = 1;
    const QString gift = Server::MakeGift(nlohmann::json::object({ { "ticket", 5 } })),
                  other = Server::MakeGift(nlohmann::json::object({ { "ticket", 100 } }));
    const int tickets = manager->Ticket;
    const auto open = [&](const QString &code) {
        GiftManager::GetGiftFromPush(code, {});
        Settle();
        Step();
        return manager->Ticket - tickets;
    };
    server.Fail(u"gift"_s, Fault::Cut);
    EXPECT_EQ(open(gift), 0);
    Clock::Set(Clock::Now().addDays(2));
    EXPECT_EQ(open(other), 100);
    EXPECT_EQ(open(gift), 105);
}

TEST_F(NoticesTest, AFriendsGiftCardWaitsInTheInbox)
{
    Start();
    const OtherPlayer sara(u"sara"_s);
    const QString code = Server::MakeGift(nlohmann::json::object({ { "coin", 5 } }));
    const auto send = [&] {
        return sara.Ask(u"notif"_s,
                        { { u"friend_id"_s, Mine().id }, { u"type"_s, u"gift"_s }, { u"gift"_s, code } });
    };
    EXPECT_EQ(send(), "no such gift"); // the gift isn't hers
    Server::Database::Run("UPDATE gifts SET giver = ?", sara.id);
    EXPECT_EQ(send(), "");
    EXPECT_EQ(send(), "");
    MessageManager::Instance->GetMessages();
    Settle();
    ASSERT_EQ(MessageManager::Instance->messages.size(), 1u);
    EXPECT_EQ(MessageManager::Instance->messages[0].gift, code);
    EXPECT_EQ(MessageManager::Instance->newMsg, 1);

    GiftManager::GetGiftFromPush(code, sara.id); // he opens it from the notice
    Settle();
    MessageManager::Instance->GetMessages();
    Settle();
    EXPECT_EQ(MessageManager::Instance->newMsg, 0);
}

TEST_F(NoticesTest, AWonAvatarIsPaidForAndOwned)
{
    Start();
    const int id = 12;
    ASSERT_FALSE(AvatarUtil::Find(id)->isBought);
    Server::Letter{ .type = u"auction_gift"_s, .link = u"30"_s, .icon = QString::number(id) }.SendTo(
        Mine().id);
    const auto inbox = MessageManager::Instance;
    const int tickets = manager->Ticket;
    for (int time = 0; time < 2; ++time) { // the second time, he already has it
        inbox->ShowMsgPanel();
        Settle();
        inbox->ShowMsg(MessageManager::Message(inbox->messages.front()));
        inbox->OnSelectButton();
        Settle();
        EXPECT_EQ(manager->Ticket, tickets - 30);
    }
    Load<UIManager>(u"MainGame"_s);
    Step(3);
    Settle();
    EXPECT_TRUE(AvatarUtil::Find(id)->isBought);
}

TEST_F(NoticesTest, AWonAvatarIsPassedOnAndPaidForOnce)
{
    Start();
    Server::Letter{ .title = u"news"_s }.SendTo(Mine().id);
    Server::Letter{ .type = u"auction_gift"_s, .link = u"30"_s, .icon = u"12"_s }.SendTo(Mine().id);
    const auto inbox = MessageManager::Instance;
    const auto picker = FriendsManager::instance->picker;
    const int tickets = manager->Ticket;
    inbox->ShowMsgPanel();
    Settle();
    inbox->Forward();
    ASSERT_TRUE(picker->ActiveSelf());
    const OtherPlayer sara(u"sara"_s);
    server.Fail(u"msg_action"_s, Fault::Drop);
    server.RespondWith(u"getMessages"_s, 503);
    inbox->PassOn({ .client_id = sara.id }, 30);
    EXPECT_TRUE(LoadingPanelHelper::instance->ActiveSelf()) << "otherwise he presses again";
    EXPECT_TRUE(WaitUntil([&] { return !picker->ActiveSelf(); }));
    Settle();
    EXPECT_EQ(inbox->messages.size(), 1u) << "he can still read the others";
    for (int start = 0; start < 2; ++start) {
        Clock::Set(Clock::Now().addDays(2));
        Start();
        EXPECT_EQ(manager->Ticket, tickets - 30);
    }
    EXPECT_EQ(AnyJson(sara.Ask(u"getMessages"_s)).size(), 1u);
    TakeLog();
}
