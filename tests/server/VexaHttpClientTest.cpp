#include "platform/services/WebTest.h"

#include "platform/records/CompressedText.h"
#include "server/http/VexaHttpClient.h"

#include <QThread>

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;

class VexaHttpClientTest : public WebTest {
protected:
    // The text, or why there is none.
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

TEST_F(VexaHttpClientTest, ATextIsReadHoweverItIsPacked)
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

TEST_F(VexaHttpClientTest, WhatIsAbandonedSaysNothingMore)
{
    answers["/text"] = "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n";
    bool told = false;
    const auto tell = [&](const auto &) { told = true; };
    VexaHttpClient::RequestText({ .url = To("/text").url.toString(), .timeout = 5s }, tell, tell);
    for (int i = 0; i < 50; ++i) { // the answer comes, and no frame takes it
        QCoreApplication::processEvents();
        QThread::msleep(2);
    }
    EXPECT_EQ(requests.size(), 1);
    VexaHttpClient::Abandon();
    Step(3);
    EXPECT_FALSE(told);
}
