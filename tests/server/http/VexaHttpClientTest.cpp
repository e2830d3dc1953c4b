#include "platform/services/WebTest.h"

#include "platform/records/AnyJson.h"
#include "platform/records/CompressedText.h"
#include "platform/services/Device.h"
#include "platform/services/Files.h"
#include "platform/services/NativeBridge.h"
#include "server/http/Network.h"
#include "server/http/VexaHttpClient.h"
#include "server/settings/VexaServicesSetting.h"

#include <QDeadlineTimer>
#include <QThread>

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;

class VexaHttpClientTest : public WebTest {
protected:
    // The text, or why the request failed.
    QString Ask(const QByteArray &headers, const QByteArray &body)
    {
        answers["/text"] = "HTTP/1.1 200 OK\r\n" + headers +
                           "\r\nContent-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" + body;
        std::optional<QString> text;
        VexaHttpClient::RequestText(
            { .url = To("/text").url.toString(), .timeout = 5s },
            [&](const VexaHttpClient::TextResponse &response) { text = response.bodyText; },
            [&](const VexaHttpClient::Error &error) { text = NameOf(error.errorType); });
        EXPECT_TRUE(WaitUntil([&] { return text.has_value(); }));
        return text.value_or(QString());
    }
};

TEST_F(VexaHttpClientTest, CompressedTextsAreRead)
{
    const QString tea = u"چای"_s;
    const auto zlib = [](const QByteArray &bytes) { return qCompress(bytes).sliced(4); };
    const QByteArray gzip = QByteArray::fromBase64(Compress(tea).toLatin1()).sliced(4);
    EXPECT_EQ(Ask("Content-Encoding: gzip", gzip), tea);
    EXPECT_EQ(Ask("Content-Encoding: deflate", zlib(tea.toUtf8())), tea);
    EXPECT_EQ(Ask("Content-Encoding: Deflate", zlib(tea.toUtf8()).sliced(2).chopped(4)), tea); // no header
    EXPECT_EQ(Ask("Content-Encoding: gzip, deflate", zlib(gzip)), tea);
    EXPECT_EQ(Ask("Content-Encoding: gzip", gzip.chopped(9)), "Unknown");

    EXPECT_EQ(Ask("Content-Type: text/plain; charset=\"utf-8\"", tea.toUtf8()), tea);
    EXPECT_EQ(Ask("Content-Type: text/plain; charset=iso-8859-1", "caf\xe9"), u"café"_s);
    EXPECT_EQ(Ask("Content-Type: text/plain; charset=klingon", tea.toUtf8()), tea);
    EXPECT_EQ(TakeLog().size(), 1);
}

TEST_F(VexaHttpClientTest, AbandonedRequestsDontCallBack)
{
    answers["/text"] = "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n";
    bool told = false;
    const auto tell = [&](const auto &) { told = true; };
    VexaHttpClient::RequestText({ .url = To("/text").url.toString(), .timeout = 5s }, tell, tell);
    const QDeadlineTimer limit(60s);
    for (int i = 0; i < 50 && !limit.hasExpired();
         i += requests.size()) { // the response arrives, but no frame handles it
        QCoreApplication::processEvents();
        QThread::msleep(2);
    }
    EXPECT_EQ(requests.size(), 1);
    VexaHttpClient::Abandon();
    Step(3);
    EXPECT_FALSE(told);
}

TEST_F(VexaHttpClientTest, APostReturnsAnyResponse)
{
    answers["/post"] = "HTTP/1.1 404 Not Found\r\nContent-Type: text/plain\r\nContent-Length: 4\r\n\r\nnone";
    answers["/cut"] = "HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\nhalf";
    std::vector<Network::Response> told;
    const auto post = [&](const char *path) {
        const size_t before = told.size();
        Network::Post([&](const auto &response) { told.push_back(response); }, To(path).url.toString(),
                      "bytes", u"application/x-thing"_s, 7);
        EXPECT_TRUE(WaitUntil([&] { return told.size() > before; }));
    };
    post("/post");
    EXPECT_EQ(told[0].StatusCode, 404);
    EXPECT_EQ(told[0].Body, "none");
    EXPECT_EQ(std::any_cast<int>(told[0].Tag), 7);
    EXPECT_TRUE(requests.last().endsWith("bytes"));
    post("/cut");
    EXPECT_EQ(told[1].StatusCode, 0);
    EXPECT_TRUE(told[1].Exception);
    Device::hasNetwork = false;
    Network::Post([&](const auto &response) { told.push_back(response); }, u"http://tavirel.invalid/"_s,
                  "bytes", u"text/plain"_s);
    ASSERT_EQ(told.size(), 3u); // at once
    EXPECT_EQ(told[2].StatusCode, 0);
    EXPECT_FALSE(told[2].Exception);
    Device::hasNetwork.reset();
}

class NativeBackendTest : public VexaHttpClientTest {
protected:
    static inline const QString Plugin = u"com.vexamoor.nativehttp.VexaNativeHttpClient"_s;

    void SetUp() override
    {
        VexaHttpClientTest::SetUp();
        VexaServices::Setting().useNativeHttpBackendAndroid = true;
        NativeBridge::Add(Plugin, [this](const QString &operation, const QStringList &values) {
            operations.append(operation);
            sent = AnyJson(values.value(0));
            return QString();
        });
    }
    void TearDown() override
    {
        VexaServices::Reload();
        NativeBridge::Add(Plugin, nullptr);
        VexaHttpClientTest::TearDown();
    }

    // Adds the request's id to the plug-in's answer.
    void Answer(nlohmann::json answer, const char *event = "OnDone")
    {
        answer["requestId"] = sent["requestId"];
        NativeBridge::Tell(Plugin, QString::fromLatin1(event), QString::fromStdString(answer.dump()));
        Step(2);
    }
    void AskText()
    {
        VexaHttpClient::RequestText(
            { .method = RequestMethods::Post,
              .url = To("/text").url.toString(),
              .bodyJson = u"{}"_s,
              .timeout = 6s },
            [&](const VexaHttpClient::TextResponse &answer) {
                texts.append(answer.bodyText + (answer.usedFallback ? u" after all"_s : QString()));
            },
            [&](const VexaHttpClient::Error &error) { texts.append(NameOf(error.errorType)); });
    }

    QStringList operations, texts;
    nlohmann::json sent;
};

TEST_F(NativeBackendTest, ThePluginSendsRequestsWithAFallback)
{
    answers["/text"] = "HTTP/1.1 200 OK\r\nContent-Length: 3\r\n\r\nown";
    AskText();
    EXPECT_EQ(operations, QStringList{ u"requestText"_s });
    EXPECT_EQ(sent["method"], "POST");
    EXPECT_EQ(sent["bodyJson"], "{}");
    for (const char *limit : { "timeoutMs", "connectTimeoutMs", "stallTimeoutMs" })
        EXPECT_EQ(sent[limit], 6000);
    Answer({ { "success", true }, { "statusCode", 200 }, { "bodyText", "hello" }, { "backend", "phone" } });
    Answer({ { "success", true }, { "bodyText", "once more" } }); // is ignored
    AskText();
    Answer({ { "errorType", "timeout" }, { "errorMessage", "slow" } }, "OnError");
    EXPECT_EQ(texts, (QStringList{ u"hello"_s, u"Timeout"_s }));
    EXPECT_TRUE(requests.isEmpty());

    AskText();
    Answer({ { "errorType", "PLUGINfailure" } }, "OnError");
    EXPECT_TRUE(WaitUntil([&] { return texts.size() == 3; }));
    NativeBridge::Add(Plugin, nullptr);
    AskText();
    EXPECT_TRUE(WaitUntil([&] { return texts.size() == 4; }));
    EXPECT_EQ(texts.last(2), (QStringList{ u"own after all"_s, u"own after all"_s }));
    EXPECT_EQ(TakeLog().size(), 1); // the plug-in is missing
}

// Some phones report such a status as a failure.
TEST_F(NativeBackendTest, OnlyABusyServerIsRetried)
{
    for (const auto &[status, asked] : { std::pair(503, 2), { 500, 1 } }) {
        operations.clear();
        bool failed = false;
        VexaHttpClient::RequestTextWithRetry(
            { .url = To("/text").url.toString() },
            { .mayRetry = true, .maxAttempts = 2, .firstJitterMinMs = 0, .firstJitterMaxMs = 0 }, nullptr,
            nullptr, [&](const VexaHttpClient::Error &) { failed = true; });
        for (int attempt = 1; attempt <= asked; ++attempt) {
            EXPECT_TRUE(WaitUntil([&] { return operations.size() == attempt; }));
            Answer({ { "errorType", "HttpStatus" }, { "statusCode", status } }, "OnError");
        }
        EXPECT_TRUE(failed);
    }
}

TEST_F(NativeBackendTest, DownloadedFilesAreReadAndDeleted)
{
    answers["/file"] = "HTTP/1.1 200 OK\r\nContent-Length: 3\r\n\r\nown";
    QByteArrayList files;
    qint64 seen = 0;
    const auto ask = [&] {
        VexaHttpClient::DownloadBytes(
            To("/file").url.toString(), {}, 2s, 3s, VexaHttpClient::RequestClass::FileDownload,
            [&](const VexaHttpClient::Progress &progress) { seen = progress.currentBytes; },
            [&](const VexaHttpClient::DownloadResponse &answer) { files.append(answer.data); }, nullptr);
    };
    ASSERT_TRUE(Files::Write(u"fetched"_s, "bytes"));
    ask();
    EXPECT_EQ(sent["connectTimeoutMs"], 2000);
    Answer({ { "currentBytes", 4 }, { "totalBytes", 5 } }, "OnProgress");
    EXPECT_EQ(seen, 4);
    Answer({ { "success", true }, { "tempFilePath", Files::PathOf(u"fetched"_s).toStdString() } });
    EXPECT_TRUE(WaitUntil([&] { return files.size() == 1; }));
    EXPECT_FALSE(Files::Exists(u"fetched"_s));
    ask();
    Answer({ { "success", true }, { "tempFilePath", Files::PathOf(u"fetched"_s).toStdString() } });
    EXPECT_TRUE(WaitUntil([&] { return files.size() == 2; }));
    EXPECT_EQ(files, (QByteArrayList{ "bytes", "own" }));
    EXPECT_EQ(TakeLog().size(), 1); // the file is missing
}
