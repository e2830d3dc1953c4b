#pragma once

#include "GameTest.h"
#include "TestProgram.h"

#include "TestRooms.h"
#include "net/connection/records/PacketsConverterUtil.h"

#include <QCoreApplication>
#include <QDeadlineTimer>

#include <thread>

// A local real-time server, and sessions with it.
class SessionFixture : public GameTest {
protected:
    using Packet = VNRPlexoConnection::VexaNetworkOutgoingPacket;
    using Protocol = VNRPlexoConnection::ConnectionProtocol;

    // Runs the game, the server and the network until the condition holds.
    static bool Until(const std::function<bool()> &holds)
    {
        const QDeadlineTimer deadline(60000);
        while (!holds() && !deadline.hasExpired()) {
            QCoreApplication::processEvents();
            TestProgram::Step();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return holds();
    }

    static void Run(int milliseconds)
    {
        const QDeadlineTimer end(milliseconds);
        Until([&] { return end.hasExpired(); });
    }

    TestRooms server;
};

// A client that records what its session receives.
struct SessionPlayer {
    using Packet = VNRPlexoConnection::VexaNetworkOutgoingPacket;
    using PlayerState = VNRPlexoConnection::PlayerState;

    SessionPlayer(VNRPlexoConnection::ConnectionProtocol protocol, quint16 port, const QString &id,
                  const QString &ip = "127.0.0.1")
        : session(VNRPlexoConnection::VNRConnection::Create("token", 1, ip, port, true, protocol,
                                                            VNRPlexoConnection::LogType::Exception))
    {
        session->PlayerId = id;
        session->OnPlayerStateChanged = [this](PlayerState state, const auto &room, const auto &) {
            states.push_back(state);
            returnedTo = room ? room->Id : QString();
            if (state == PlayerState::Connected)
                session->SetIsReady(true);
        };
        session->OnPacketReceived = [this](const Packet &packet) { packets.push_back(packet); };
        session->OnLogReceived = [this](const auto &entry) {
            log.append(entry.CallingMethod + ": " + entry.Data);
        };
        session->Init();
    }

    SessionPlayer(const SessionPlayer &) = delete;

    bool IsConnected() const { return session->PlayerState() == PlayerState::Connected; }

    // All payloads received with this action.
    template <class Record>
    std::vector<Nullable<Record>> All(VNRPlexoConnection::OutgoingPacketActions action) const
    {
        std::vector<Nullable<Record>> found;
        for (const Packet &packet : packets) {
            if (packet.Action == action)
                found.push_back(VNRPlexoConnection::PacketsConverterUtil::PayloadOf<Record>(packet));
        }
        return found;
    }

    template <class Record>
    Nullable<Record> Last(VNRPlexoConnection::OutgoingPacketActions action) const
    {
        const auto all = All<Record>(action);
        return all.empty() ? Nullable<Record>() : all.back();
    }

    std::shared_ptr<VNRPlexoConnection::VNRConnection> session;
    std::vector<PlayerState> states;
    std::vector<Packet> packets;
    QString returnedTo;
    QStringList log;
};
