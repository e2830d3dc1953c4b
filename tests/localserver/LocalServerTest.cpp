#include "ServerTest.h"

#include "localserver/Configuration.h"
#include "localserver/api/Leaderboards.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"
#include "server/api/Social.h"

#include <QDir>

using namespace Qt::StringLiterals;

// Data survives crashes, lost responses and clock changes.
class LocalServerTest : public ServerTest {
protected:
    Ended Ask(const QString &operation, const std::map<QString, QString> &values, const QByteArray &key)
    {
        const auto settings = VexaServices::Setting().GetApiLinkThreadSafe(*EnumFrom<RequestType>(operation));
        QString body = ToJson(values);
        std::vector<VexaHttpClient::TextResponse> answers;
        VexaHttpClient::RequestText({ .method = RequestMethods::Put,
                                      .url = settings,
                                      .headers = { { u"x-access-token"_s, Preferences::Text(u"jwt_token"_s) },
                                                   { u"Idempotency-Key"_s, QString::fromLatin1(key) } },
                                      .bodyJson = body,
                                      .timeout = std::chrono::seconds(20) },
                                    [&](const auto &answer) { answers.push_back(answer); }, {});
        EXPECT_TRUE(WaitUntil([&] { return !answers.empty(); }));
        return { std::to_string(answers.at(0).statusCode), { .data = answers.at(0).bodyText } };
    }

    void LogIn()
    {
        Wait([](const auto &onDone, const auto &onError) {
            Social::RegisterAndLogin(u"phone"_s, [=] { onDone({}); }, onError);
        });
    }

    int VipDays() { return Server::Subscription::Of(Mine().id, u"vip"_s).Days(); }
};

// A copy of the open files is what a killed server leaves.
TEST_F(LocalServerTest, AnsweredRequestsSurviveAKill)
{
    LogIn();
    const std::map<QString, QString> buy{ { u"action"_s, u"set"_s },
                                          { u"type"_s, u"1"_s },
                                          { u"duration"_s, u"30"_s } };
    Server::Due::Add(Mine().id, u"vip"_s, 90);
    EXPECT_EQ(Ask(u"vip_action"_s, buy, "once").how, "200");
    const QTemporaryDir left;
    for (const QString &file : QDir(accounts.path()).entryList(QDir::Files))
        QFile::copy(accounts.filePath(file), left.filePath(file));
    Server::Database::Open(left.filePath(u"server.sqlite"_s));
    EXPECT_EQ(VipDays(), 30);
    EXPECT_EQ(Ask(u"vip_action"_s, buy, "once").how, "200");
    EXPECT_EQ(VipDays(), 30);
    Server::Database::Run("UPDATE answers SET at = at - 100000"); // answers are kept for a day
    Ask(u"vip_action"_s, buy, "another");
    Ask(u"vip_action"_s, buy, "once");
    EXPECT_EQ(VipDays(), 90);
}

TEST_F(LocalServerTest, OnlyTheLatestAnswersAreStored)
{
    LogIn();
    for (int i = 0; i < 120; ++i)
        Ask(u"spin"_s, {}, QByteArray::number(i));
    EXPECT_EQ(*Server::Database::One<int>("SELECT count(*) FROM answers WHERE player <> ''"), 100);
}

// Several features can implement actions of one operation.
static Server::Response ListInvestments(const Server::Request &request)
{
    return QString::number(request.Offset(u"page"_s, 20));
}
static const Server::Operations operations(Server::Caller::Player,
                                           { { "investment?action=list", ListInvestments } });

TEST_F(LocalServerTest, EachActionHasItsOwnAnswer)
{
    const OtherPlayer sara(u"sara"_s);
    const auto list = [&](const QString &action, const QString &page) {
        return sara.Ask(u"investment"_s, { { u"action"_s, action }, { u"page"_s, page } });
    };
    EXPECT_EQ(list(u"list"_s, u"2"_s), u"40"_s);
    EXPECT_EQ(list(u"list"_s, u"-1"_s), u"0"_s);
    EXPECT_EQ(list(u"list"_s, u"x"_s), u"page is no number"_s);
    EXPECT_EQ(list(u"sell"_s, u"0"_s), u"not built"_s);
}

TEST_F(LocalServerTest, UsesTheClock)
{
    const OtherPlayer sara(u"sara"_s);
    Server::Due::Add(sara.id, u"vip"_s, 30);
    sara.Ask(u"vip_action"_s,
             { { u"action"_s, u"set"_s }, { u"type"_s, u"1"_s }, { u"duration"_s, u"30"_s } });
    Clock::Set(Clock::Now().addDays(10));
    EXPECT_EQ(Server::Subscription::Of(sara.id, u"vip"_s).Days(), 20);
}

TEST_F(LocalServerTest, ACorrectedDateBlocksNobody)
{
    const OtherPlayer sara(u"sara"_s);
    const QDateTime today = Clock::Now();
    const auto takesVip = [&] {
        const std::map<QString, QString> day{ { u"action"_s, u"set"_s },
                                              { u"type"_s, u"1"_s },
                                              { u"duration"_s, u"1"_s } };
        return sara.Ask(u"vip_action"_s, day).isEmpty();
    };
    const auto isSentCode = [&] {
        const QString said = sara.Ask(u"sendSms"_s, { { u"phone_number"_s, u"09123456789"_s } });
        return TextOf(AnyJson(said), "status") == u"code sent"_s;
    };
    Clock::Set(today.addYears(1));
    while (takesVip()) // until the daily limit
        ;
    EXPECT_TRUE(isSentCode());
    Server::Leaderboards::Add(sara.id, u"level"_s, 0, 5);

    Clock::Set(today);
    Server::Leaderboards::Add(sara.id, u"level"_s, 0, 1);
    EXPECT_TRUE(takesVip());
    EXPECT_TRUE(isSentCode());
    Clock::Set(today.addDays(40));
    Server::Leaderboards::Add(sara.id, u"level"_s, 0, 1); // after the end of a month
    EXPECT_TRUE(sara.Ask(u"getMessages"_s).contains(u"رده‌بندی"_s));
}

TEST_F(LocalServerTest, UnimplementedOperationsAreRefused)
{
    LogIn();
    const Ended ended = Ask(u"investment"_s, {}, "");
    EXPECT_EQ(ended.how, "501");
}

TEST_F(LocalServerTest, ImportsOldAccounts)
{
    QFile old(accounts.filePath(u"accounts.json"_s));
    ASSERT_TRUE(old.open(QFile::WriteOnly));
    old.write(R"({"10000001":{"id":"10000001","device":")" +
              Server::Accounts::Fingerprint(u"phone"_s).toLatin1() +
              R"(","invite_code":"ABC","registered":"03/21/2026 08:30:00","phone":"","invited":2,)"
              R"("administrator":false,"save":"{\"coin\":\"900\"}","saves":3,"exposed":"{}",)"
              R"("vip":{"type":1,"until":4000000000},"verification":{"type":0,"until":0},"ban":null,)"
              R"("sessions":[{"token":"a","save":3,"ended":false}],"returning":0}})");
    old.close();
    LocalServer again(accounts.path());
    LogIn();
    EXPECT_EQ(Mine().id, u"10000001"_s);
    EXPECT_EQ(Preferences::Int(u"coin"_s), 900);
    EXPECT_GT(VipDays(), 1000);
    EXPECT_FALSE(QFile::exists(old.fileName()));
}
