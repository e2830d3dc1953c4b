#include "ServerTest.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"
#include "platform/services/Web.h"

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

class StoredFilesTest : public ServerTest {
protected:
    StoredFilesTest() { Clock::Set(QDateTime({ 2026, 3, 21 }, { 12, 0 })); }

    WebResponse Send(const QString &url, const QString &token, const QByteArray &body = {},
                     const QByteArray &type = "application/json")
    {
        std::optional<WebResponse> answer;
        Web::Send({ .method = body.isEmpty() ? "GET" : "POST",
                    .url = QUrl(url),
                    .headers = { { "x-access-token", token.toUtf8() }, { "Content-Type", type } },
                    .body = body },
                  [&](const WebResponse &came) { answer = came; });
        EXPECT_TRUE(WaitUntil([&] { return answer.has_value(); }));
        return answer.value_or(WebResponse());
    }
    static Json ResultOf(const WebResponse &answer)
    {
        EXPECT_EQ(answer.status, 200) << answer.body.toStdString();
        const Json reply = AnyJson(QString::fromUtf8(answer.body));
        return answer.status == 200 ? reply.at("data").at("result") : Json::object();
    }
    WebResponse Register(const QString &id, const QString &device)
    {
        const Json asked = { { "client_id", id.toStdString() },
                             { "device_id", device.toStdString() },
                             { "expired_at", 365 } };
        return Send(server.Address() + u"/v1/client/register"_s, u"tavirel-development"_s,
                    QByteArray::fromStdString(asked.dump()));
    }
    WebResponse Store(const QString &token, const QByteArray &content, const QByteArray &duration = "3")
    {
        return Send(server.Address() + u"/v1/client/object/new"_s, token,
                    "--edge\r\nContent-Disposition: form-data; name=\"requestBody\"\r\n\r\n"
                    R"({"bucket_name":"voice-messages","properties":{"duration":")" +
                        duration +
                        R"("},"ttl":86400})"
                        "\r\n--edge\r\nContent-Disposition: form-data; name=\"filePayload\";"
                        " filename=\"filePayload.dat\"\r\n\r\n" +
                        content + "\r\n--edge--\r\n",
                    "multipart/form-data; boundary=\"edge\"");
    }
    WebResponse Link(const QString &token, const QString &id)
    {
        return Send(server.Address() +
                        u"/v1/client/object/get?id=%1&bucketName=voice-messages&ttl=60"_s.arg(id),
                    token);
    }
    int Found(const QString &token)
    {
        return int(ResultOf(Send(server.Address() + u"/v1/client/object/find"_s, token,
                                 R"({"bucket_name":"voice-messages","properties":null,"skip":0,"limit":9})"))
                       .size());
    }
};

TEST_F(StoredFilesTest, OthersCanDownloadAFileUntilItOrItsLinkExpires)
{
    const OtherPlayer sara(u"sara"_s), omid(u"omid"_s);
    const QString hers = TextOf(ResultOf(Register(sara.id, u"sara"_s)));
    const QString his = TextOf(ResultOf(Register(omid.id, u"omid"_s)));
    const QByteArray sound("\0\r\n\r\n--\xff sound", 14);

    const Json stored = ResultOf(Store(hers, sound));
    EXPECT_EQ(TextOf(stored, "uploader_client"), sara.id);
    EXPECT_EQ(stored.at("properties"), Json({ { "duration", "3" } }));
    const QString id = TextOf(stored, "obj_id");
    const QString url = TextOf(ResultOf(Link(his, id)), "url");
    EXPECT_EQ(Send(url, {}).body, sound);
    EXPECT_EQ(Found(hers), 1);
    EXPECT_EQ(Found(his), 0); // players can't list recordings of others

    Clock::Set(Clock::Now().addSecs(61));
    EXPECT_EQ(Send(url, {}).status, 404);
    EXPECT_EQ(Link(his, id).status, 200);
    Clock::Set(Clock::Now().addDays(1));
    EXPECT_EQ(Link(his, id).status, 404);
}

TEST_F(StoredFilesTest, RefusesUnknownDevicesAndLargeFiles)
{
    const OtherPlayer sara(u"sara"_s), omid(u"omid"_s);
    EXPECT_EQ(Register(sara.id, u"omid"_s).status, 401);
    EXPECT_EQ(Store(u"guessed"_s, "sound").status, 401);
    const QString hers = TextOf(ResultOf(Register(sara.id, u"sara"_s)));
    EXPECT_EQ(Store(hers, QByteArray(2'097'151, 'a')).status, 200);
    EXPECT_EQ(Store(hers, QByteArray(2'097'152, 'a')).status, 413);
    EXPECT_EQ(Store(hers, "sound", QByteArray(5000, '3')).status, 413);
    EXPECT_EQ(Send(server.Address() + u"/v1/client/object/new"_s, hers, "cut", "multipart/form-data").status,
              400);
    EXPECT_EQ(Send(server.Address() + u"/v1/client/object/new"_s, hers,
                   QByteArray("\r\n--").repeated(500'000), "multipart/form-data; boundary=")
                  .status,
              400)
        << "and costs the server little time";
}
