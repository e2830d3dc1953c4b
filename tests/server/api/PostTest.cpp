#include "ServerTest.h"

#include "platform/services/Preferences.h"
#include "server/http/HttpUtil.h"

using namespace std::chrono_literals;

class PostTest : public ServerTest {
protected:
    Ended Ask(RequestType kind, RequestMethods method, const Post::Pairs &data = {},
              const PostOptions &options = {})
    {
        return Wait([&](const auto &onDone, const auto &onError) {
            Post::Request(kind, method, onDone, onError, {}, data, options);
        });
    }

    // With short pauses between attempts.
    void AllowRetries()
    {
        VexaServicesSetting &setting = VexaServices::Setting();
        setting.useHttpRetry = true;
        setting.httpRetryFirstJitterMinMs = setting.httpRetryFirstJitterMaxMs = 1;
        setting.httpRetryNextJitterMinMs = setting.httpRetryNextJitterMaxMs = 1;
    }
};

TEST_F(PostTest, EveryAnswerCallsOneCallback)
{
    const struct {
        int status;
        const char *body, *how, *data, *type;
    } cases[] = {
        { 200, R"({"data":"salt","response_type":"fine","more":1})", "done", "salt", "fine" },
        { 201, R"({"data":5})", "done", "5", "" },
        { 200, "", "done", "", "" },
        { 202, R"({"data":"Already_Processing"})", "failed", "Already_Processing", "202" },
        { 202, R"({"why":"already_processing"})", "failed", "already_processing", "202" },
        { 202, R"({"data":"later"})", "done", "later", "" },
        { 400, R"({"data":"no"})", "failed", "no", "400" },
        { 401, R"({"data":"no"})", "failed", "no", "401" },
        { 404, "{}", "failed", "{}", "404" },
        { 409, "", "failed", "", "409" },
        { 503, R"({"data":"busy"})", "failed", "busy", "503" },
        { 200, "<html>", "failed", "Deserialize Error", "500" },
        { 404, "[1]", "failed", "Deserialize Error", "500" },
        { 200, R"({"jwt":"secret)", "failed", "Deserialize Error", "500" },
    };
    for (const auto &[status, body, how, data, type] : cases) {
        SCOPED_TRACE(std::to_string(status) + body);
        server.RespondWith("getConfig", status, body);
        const Ended ended = Ask(RequestType::getConfig, RequestMethods::Get);
        EXPECT_EQ(ended.how, how);
        EXPECT_EQ(ended.respond.data, data);
        EXPECT_EQ(ended.respond.response_type, type);
        EXPECT_EQ(ended.respond.isEmpty, status == 200 && !*body);
    }
    const QStringList log = TakeLog(); // the unreadable responses
    EXPECT_EQ(log.size(), 3);
    EXPECT_FALSE(log.join(' ').contains("secret"));
}

TEST_F(PostTest, ALostAnswerIsReportedOnce)
{
    VexaServices::Setting().timeout = 0.05f;
    server.Fail("getConfig", Fault::Stall);
    const Ended late = Ask(RequestType::getConfig, RequestMethods::Get);
    EXPECT_EQ(late.respond.data, "Time out");
    EXPECT_EQ(late.respond.response_type, "408");

    VexaServices::Setting().timeout = 5;
    for (const Fault fault : { Fault::Drop, Fault::Cut }) {
        server.Fail("setUserProfile", fault);
        const Ended lost = Ask(RequestType::setUserProfile, RequestMethods::Put, { { "a", "b" } });
        EXPECT_EQ(lost.how, "failed");
        EXPECT_EQ(lost.respond.response_type, "0");
    }
    VexaServices::Setting().api.clear();
    EXPECT_EQ(Ask(RequestType::getConfig, RequestMethods::Get).respond.response_type, "0");
}

TEST_F(PostTest, AnExpiredTokenIsDeleted)
{
    Preferences::SetText("jwt_token", "old");
    EXPECT_EQ(Ask(RequestType::login, RequestMethods::Put).respond.data, "token_expired");
    EXPECT_EQ(Preferences::Text("jwt_token"), "");
}

TEST_F(PostTest, ALateRefusalKeepsTheNewToken)
{
    Preferences::SetText("jwt_token", "old");
    const Ended late = Wait([&](const auto &onDone, const auto &onError) {
        Post::Request(RequestType::login, RequestMethods::Put, onDone, onError);
        Preferences::SetText("jwt_token", "new");
    });
    EXPECT_EQ(late.respond.data, "token_expired");
    EXPECT_EQ(Preferences::Text("jwt_token"), "new");
}

TEST_F(PostTest, ARepeatedPaymentCountsOnce)
{
    AllowRetries();
    const Ended registered = Ask(RequestType::register_, RequestMethods::Post, { { "device_id", "phone" } });
    Preferences::SetText("jwt_token", registered.respond.jwt);
    Server::Due::Add(registered.respond.token, "vip", 90);
    server.TakeRequested();

    server.Fail("vip_action", Fault::Drop);
    server.Fail("vip_action", Fault::Cut);
    const Post::Pairs buy{ { "action", "set" }, { "type", "1" }, { "duration", "30" } };
    EXPECT_EQ(Ask(RequestType::vip_action, RequestMethods::Put, buy).how, "done");
    EXPECT_EQ(server.TakeRequested().size(), 3);
    EXPECT_EQ(Server::Subscription::Of(registered.respond.token, "vip").Days(), 30);
}

TEST_F(PostTest, OnlySafeRequestsAreRetried)
{
    AllowRetries();
    const struct {
        RequestType kind;
        RequestMethods method;
        Post::Pairs data;
        Post::RetryMode mode;
        int status, attempts;
    } cases[] = {
        { RequestType::getConfig, RequestMethods::Get, {}, Post::RetryMode::UseApiSetting, 503, 3 },
        { RequestType::getConfig, RequestMethods::Get, {}, Post::RetryMode::UseApiSetting, 500, 1 },
        { RequestType::getConfig, RequestMethods::Get, {}, Post::RetryMode::Disabled, 503, 1 },
        { RequestType::login, RequestMethods::Put, {}, Post::RetryMode::UseApiSetting, 503, 1 },
        { RequestType::setUserProfile,
          RequestMethods::Put,
          { { "a", "b" } },
          Post::RetryMode::UseApiSetting,
          503,
          1 },
        { RequestType::setUserProfile,
          RequestMethods::Put,
          { { "a", "b" } },
          Post::RetryMode::Enabled,
          429,
          3 },
        { RequestType::delete_account, RequestMethods::Delete, {}, Post::RetryMode::UseApiSetting, 503, 1 },
    };
    for (const auto &[kind, method, data, mode, status, attempts] : cases) {
        SCOPED_TRACE(NameOf(kind).toStdString() + ' ' + std::to_string(status));
        for (int i = 0; i < attempts; ++i)
            server.RespondWith(NameOf(kind), status, "{}");
        EXPECT_EQ(Ask(kind, method, data, { .retryMode = mode }).respond.response_type,
                  QString::number(status));
        EXPECT_EQ(server.TakeRequested().size(), attempts);
    }
}

TEST_F(PostTest, TheNinthRequestWaits)
{
    using enum VexaHttpClient::RequestClass;
    const struct {
        VexaHttpClient::RequestClass kind;
        int most;
    } cases[] = { { ApiText, 8 }, { FileDownload, 3 }, { TextureDownload, 2 } };
    const QString url = server.Address() + "/sync/";
    for (const auto &[kind, most] : cases) {
        int ended = 0;
        const auto end = [&](const auto &) { ++ended; };
        for (int i = 0; i < most; ++i)
            server.Fail("getConfig", Fault::Stall);
        for (int i = 0; i <= most; ++i) {
            if (kind == ApiText)
                VexaHttpClient::RequestText({ .url = url, .timeout = 5s }, end, end);
            else
                VexaHttpClient::DownloadBytes(url, {}, 5s, 5s, kind, nullptr, end, end);
        }
        QStringList asked;
        EXPECT_TRUE(WaitUntil([&] { return (asked += server.TakeRequested()).size() == most; }));
        Step(10);
        EXPECT_EQ(ended, 0);
        server.ReleaseStalled();
        EXPECT_TRUE(WaitUntil([&] { return ended == most + 1; }));
        EXPECT_EQ((asked + server.TakeRequested()).size(), most + 1);
    }
}

TEST_F(PostTest, WaitingRequestsAreDroppedAtTheEnd)
{
    const auto kept = std::make_shared<int>();
    for (int i = 0; i < 9; ++i)
        VexaHttpClient::RequestText({ .url = server.Address(), .timeout = 5s }, [kept](const auto &) {}, {});
    VexaHttpClient::Shutdown();
    EXPECT_TRUE(WaitUntil([&] { return kept.use_count() == 1; }));
}

TEST_F(PostTest, ADownloadIsCompleteOrReportsAnError)
{
    QByteArray file;
    QString reason;
    const auto download = [&](const QString &url) {
        const auto isOver = HttpUtil::DownloadFile(
            url, 1s, 1s, nullptr, [&](const QByteArray &bytes) { file = bytes; },
            [&](const QString &text) { reason = text; });
        EXPECT_TRUE(WaitUntil(isOver));
    };
    server.RespondWith("getConfig", 200, "a map");
    download(server.Address() + "/sync/");
    EXPECT_EQ(file, "a map");
    download(server.Address() + "/nowhere");
    EXPECT_EQ(reason, "404");
    download("http://127.0.0.1:1/");
    EXPECT_EQ(reason, "Network Error");
}

TEST_F(PostTest, WithoutAServerTheLocalConfigurationIsUsed)
{
    std::vector<RemoteConfig> configs;
    const auto ask = [&] {
        VexaNetworkRemoteConfig::Get([&](const RemoteConfig &config) { configs.push_back(config); }, nullptr);
        EXPECT_TRUE(WaitUntil([&] { return !configs.empty(); }));
        return std::exchange(configs, {}).at(0);
    };
    const RemoteConfig remote = ask();
    EXPECT_EQ(remote.Version, "1");
    EXPECT_EQ(remote.Properties.at("BASE_URL"), server.Address() + '/');
    for (const auto &[status, body] : { std::pair(500, "{}"), std::pair(200, "nonsense") }) {
        server.RespondWith("remoteConfiguration", status, body);
        const RemoteConfig local = ask();
        EXPECT_EQ(local.Version, "Local");
        EXPECT_EQ(local.Properties.size(), remote.Properties.size());
    }
    EXPECT_EQ(TakeLog().size(), 2);
}
