#include "net/connection/Kcp.h"

#include <gtest/gtest.h>

#include <random>

using namespace VNRPlexoConnection;

namespace {

// Two peers with an unreliable network in between, on a simulated clock.
class KcpTest : public testing::Test {
protected:
    struct Datagram {
        int arrivesAt;
        Kcp *to;
        QByteArray bytes;
    };

    void Pass(int milliseconds)
    {
        for (const int end = now + milliseconds; now < end; now += 10) {
            const auto due = std::partition(flying.begin(), flying.end(), [&](const Datagram &datagram) {
                return datagram.arrivesAt > now;
            });
            const std::vector<Datagram> arrived(due, flying.end());
            flying.erase(due, flying.end());
            for (const Datagram &datagram : arrived)
                datagram.to->Input(datagram.bytes, now,
                                   [&](const QByteArray &message) { heard.push_back(message); });
            client.Flush(now);
            server.Flush(now);
        }
    }

    void Carry(Kcp *to, const QByteArray &bytes)
    {
        EXPECT_LE(bytes.size(), Kcp::MaxDatagramSize);
        if (int(random() % 100) >= lossPercent)
            flying.push_back({ now + 20 + int(random() % 30), to, bytes });
    }

    std::minstd_rand random{ 7 };
    int lossPercent = 0;
    int now = 0;
    std::vector<Datagram> flying;
    std::vector<QByteArray> heard;
    Kcp client{ 5, [this](const QByteArray &bytes) { Carry(&server, bytes); } };
    Kcp server{ 5, [this](const QByteArray &bytes) { Carry(&client, bytes); } };
};

}

TEST_F(KcpTest, MessagesArriveCompleteAndInOrderDespitePacketLoss)
{
    lossPercent = 20;
    std::vector<QByteArray> sent{ "", QByteArray(3 * Kcp::MaxMessageSize, 'x') };
    for (int i = 0; i < 200; ++i)
        sent.push_back(QByteArray::number(i).repeated(i * 10));
    for (const QByteArray &message : sent)
        client.Send(message);
    Pass(300000);
    EXPECT_EQ(heard.size(), sent.size());
    EXPECT_TRUE(heard == sent);
    EXPECT_FALSE(client.IsDead());
}

TEST_F(KcpTest, ManyMessagesShareOneDatagram)
{
    for (int i = 0; i < 10; ++i)
        client.Send("hi");
    Pass(400);
    EXPECT_EQ(heard.size(), 10);
    EXPECT_THROW(client.Send(QByteArray(Kcp::MaxAnswerSize + 1, 'x')), std::length_error);
}

TEST_F(KcpTest, ASilentPeerTimesOut)
{
    lossPercent = 100;
    client.Send("anybody?");
    Pass(20000);
    EXPECT_FALSE(client.IsDead());
    Pass(2000000);
    EXPECT_TRUE(client.IsDead());
}
