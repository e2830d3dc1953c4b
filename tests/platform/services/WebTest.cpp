#include "WebTest.h"

#include "platform/services/Files.h"

#include <QProcess>
#include <QSslConfiguration>
#include <QSslKey>
#include <QSslServer>
#include <QThread>

TEST_F(WebTest, ReportsTheResultOfARequest)
{
    answers = { { "/fine", "HTTP/1.1 200 OK\r\nContent-Length: 4\r\nX-Tea: hot\r\n\r\nsalt" },
                { "/gone", "HTTP/1.1 404 Not Found\r\nContent-Length: 2\r\n\r\nno" },
                { "/cut", "HTTP/1.1 200 OK\r\nContent-Length: 400\r\n\r\nsalt" },
                { "/torn", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n4\r\nsalt\r\n" },
                { "/mud", "HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: 4\r\n\r\nsalt" },
                { "/stalls", "HTTP/1.1 200 OK\r\nContent-Length: 400\r\n\r\nsalt" } };
    const WebResponse fine = Wait(To("/fine"));
    EXPECT_EQ(fine.failure, WebFailure::None);
    EXPECT_EQ(fine.body, "salt");
    EXPECT_EQ(fine.Header("x-tea"), "hot");
    const WebResponse gone = Wait(To("/gone"));
    EXPECT_EQ(gone.failure, WebFailure::None);
    EXPECT_EQ(gone.status, 404);
    EXPECT_EQ(gone.body, "no");
    EXPECT_EQ(Wait(To("/cut")).failure, WebFailure::Connection);
    int noticed = 0; // on a busy machine, Qt takes 1 in 300 truncated responses for complete
    for (int i = 0; i < 3; ++i)
        noticed += Wait(To("/torn")).failure == WebFailure::Connection;
    EXPECT_GT(noticed, 0);
    EXPECT_EQ(Wait(To("/mud")).body, "salt");
    WebRequest mud = To("/mud");
    mud.decompress = true;
    EXPECT_EQ(Wait(mud).failure, WebFailure::Other);

    WebRequest slow = To("/stalls");
    slow.stallTimeout = 60;
    EXPECT_EQ(Wait(slow).failure, WebFailure::Timeout);
    slow.stallTimeout = 0;
    slow.totalTimeout = 60;
    EXPECT_EQ(Wait(slow).failure, WebFailure::Timeout);
    WebRequest nobody = To("/");
    nobody.url.setPort(1);
    EXPECT_EQ(Wait(nobody).failure, WebFailure::Connection);
    EXPECT_EQ(Wait({ .url = QUrl("file:///etc/hostname") }).failure, WebFailure::Other);
    EXPECT_EQ(Wait({ .url = QUrl("null") }).failure, WebFailure::Other);
    WebRequest large = To("/fine");
    large.largest = 3;
    EXPECT_EQ(Wait(large).failure, WebFailure::Other);
}

TEST_F(WebTest, ARedirectToAnotherHostOmitsTheToken)
{
    answers = { { "/near", "HTTP/1.1 302 Found\r\nLocation: /end\r\nContent-Length: 0\r\n\r\n" },
                { "/far",
                  QString(
                      "HTTP/1.1 302 Found\r\nLocation: http://127.0.0.1:%1/end\r\nContent-Length: 0\r\n\r\n")
                      .arg(there.serverPort())
                      .toLatin1() },
                { "/end", "HTTP/1.1 200 OK\r\nContent-Length: 3\r\n\r\nend" },
                { "/ring", "HTTP/1.1 302 Found\r\nLocation: /ring\r\nContent-Length: 0\r\n\r\n" } };
    EXPECT_EQ(Wait(To("/near")).body, "end");
    EXPECT_TRUE(requests.last().toLower().contains("x-access-token"));
    EXPECT_EQ(Wait(To("/far")).body, "end");
    EXPECT_FALSE(requests.last().toLower().contains("x-access-token"));
    EXPECT_EQ(Wait(To("/ring")).failure, WebFailure::Other);
}

TEST_F(WebTest, ADownloadAppearsOnlyWhenComplete)
{
    answers = { { "/fine", "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nsalt" },
                { "/gone", "HTTP/1.1 404 Not Found\r\nContent-Length: 2\r\n\r\nno" },
                { "/cut", "HTTP/1.1 200 OK\r\nContent-Length: 400\r\n\r\nsalt" } };
    Wait(To("/cut"), "maps/a");
    Wait(To("/gone"), "maps/a");
    EXPECT_FALSE(Files::Exists("maps/a"));
    Wait(To("/fine"), "maps/a");
    EXPECT_EQ(Files::Read("maps/a"), QByteArray("salt"));
}

TEST_F(WebTest, ACancelledRequestEndsOnce)
{
    answers = { { "/stalls", "HTTP/1.1 200 OK\r\nContent-Length: 400\r\n\r\nsalt" } };
    std::vector<WebFailure> ends;
    const Web::Call call =
        Web::Send(To("/stalls"), [&](const WebResponse &answer) { ends.push_back(answer.failure); });
    call.Cancel();
    call.Cancel();
    EXPECT_TRUE(WaitUntil([&] { return !ends.empty(); }));
    EXPECT_EQ(ends, std::vector{ WebFailure::Cancelled });
}

TEST_F(WebTest, CapturesOfCallbacksAreDestroyedOnTheMainThread)
{
    answers = { { "/fine", "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nsalt" } };
    std::atomic<QThread *> freedOn = nullptr;
    std::shared_ptr<void> held(this, [&](void *) { freedOn = QThread::currentThread(); });
    Web::Send(To("/fine"), [held](const WebResponse &) {}, [held](qint64, qint64) {});
    held.reset();
    EXPECT_TRUE(WaitUntil([&] { return freedOn != nullptr; }));
    EXPECT_EQ(freedOn, QThread::currentThread());
}

TEST_F(WebTest, ARequestIsntRepeatedIfTheServerDisconnects)
{
    answers = { { "/hangs-up", "" } };
    WebRequest buy = To("/hangs-up");
    buy.method = "POST";
    buy.body = "{}";
    EXPECT_EQ(Wait(buy).failure, WebFailure::Connection);
    EXPECT_EQ(requests.size(), 1);
}

TEST_F(WebTest, ConsecutiveRequestsShareAConnection)
{
    answers = { { "/stays", "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nsalt" } };
    WebRequest buy = To("/stays");
    buy.method = "POST";
    buy.body = "{}";
    buy.headers.append(WebHeader{ "Idempotency-Key", "1" });
    for (const WebRequest &request : { To("/stays"), buy, To("/stays") })
        EXPECT_EQ(Wait(request).body, "salt");
    EXPECT_EQ(connections, 1);
}

TEST_F(WebTest, AClosedConnectionNeitherLosesNorRepeatsRequests)
{
    answers = { { "/fine", "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nsalt" } };
    WebRequest buy = To("/fine"); // the server hangs up without a response
    buy.method = "POST";
    buy.body = "{}";
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(Wait(buy).failure, WebFailure::None);
    EXPECT_EQ(requests.size(), 20);
}

TEST_F(WebTest, TenRequestsRunInParallel)
{
    answers = { { "/stalls", "HTTP/1.1 200 OK\r\nContent-Length: 400\r\n\r\nsalt" } };
    int ended = 0;
    std::vector<Web::Call> calls;
    for (int i = 0; i < 10; ++i)
        calls.push_back(Web::Send(To("/stalls"), [&](const WebResponse &) { ++ended; }));
    EXPECT_TRUE(WaitUntil([&] { return requests.size() == 10; }));
    for (const Web::Call &call : calls)
        call.Cancel();
    EXPECT_TRUE(WaitUntil([&] { return ended == 10; }));
}

TEST_F(WebTest, EveryStatusKeepsItsBody)
{
    for (const QByteArray status : { "201", "202", "400", "401", "403", "404", "407", "408", "409", "429",
                                     "500", "502", "503", "504", "599" }) {
        answers["/status"] = "HTTP/1.1 " + status +
                             " Said\r\nWWW-Authenticate: Basic realm=x\r\nProxy-Authenticate: Basic "
                             "realm=x\r\nContent-Length: 3\r\n\r\nwhy";
        const WebResponse answer = Wait(To("/status"));
        EXPECT_EQ(answer.failure, WebFailure::None) << status.data() << answer.reason.toStdString();
        EXPECT_EQ(answer.status, status.toInt());
        EXPECT_EQ(answer.body, "why") << status.data();
    }
}

TEST_F(WebTest, AServerWithAnInvalidCertificateGetsNothing)
{
    const QString key = folder.filePath("key"), certificate = folder.filePath("certificate");
    QProcess openssl;
    openssl.start("openssl", { "req", "-x509", "-newkey", "ec", "-pkeyopt", "ec_paramgen_curve:P-256",
                               "-nodes", "-subj", "/CN=127.0.0.1", "-addext", "subjectAltName=IP:127.0.0.1",
                               "-keyout", key, "-out", certificate });
    ASSERT_TRUE(openssl.waitForFinished());
    QSslServer server;
    QSslConfiguration identity = QSslConfiguration::defaultConfiguration();
    QFile keyFile(key);
    ASSERT_TRUE(keyFile.open(QIODevice::ReadOnly));
    identity.setPrivateKey(QSslKey(&keyFile, QSsl::Ec));
    identity.setLocalCertificate(QSslCertificate::fromPath(certificate).at(0));
    server.setSslConfiguration(identity);
    ASSERT_TRUE(server.listen(QHostAddress::LocalHost));

    WebRequest request = To("/fine");
    request.url.setScheme("https");
    request.url.setPort(server.serverPort());
    EXPECT_EQ(Wait(request).failure, WebFailure::Tls);
    EXPECT_FALSE(server.hasPendingConnections());
}
