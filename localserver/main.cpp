#include "Accounts.h"
#include "LocalServer.h"
#include "SingleInstance.h"
#include "api/Neighbours.h"
#include "api/RealTime.h"
#include "chat/SystemMessage.h"
#include "edge/EdgeRoomServer.h"
#include "edge/StoredSecret.h"
#include "rooms/Pace.h"
#include "rooms/StoredRooms.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QFile>
#include <QRandomGenerator>
#include <QSaveFile>
#include <QSocketNotifier>
#include <QTimer>
#include <QUdpSocket>
#include <QUrl>

#include <clocale>
#include <cstdio>
#include <poll.h>

namespace {

void WriteRoot(const QString &folder)
{
    QSaveFile root(folder + "/root.pem"); // for clients that connect over TLS
    if (!root.open(QSaveFile::WriteOnly) || root.write(OwnCertificate::Mine().Root) < 0 || !root.commit())
        throw std::runtime_error(root.errorString().toStdString());
}

constexpr int Ports = 20; // consecutive: one for HTTP, and one for each protocol of each real-time server

bool AreFree(int first)
{
    for (int port = first; port < first + Ports; ++port) {
        if (!QTcpServer().listen(EdgeAddress, port) || !QUdpSocket().bind(EdgeAddress, port))
            return false;
    }
    return true;
}

// Reuses the last ports if they are free. New ones are below 32768, where the system assigns none to outgoing
// connections.
int FreePorts(int before)
{
    int first = before;
    for (int tries = 0; first <= 0 || first > 65536 - Ports || !AreFree(first); ++tries) {
        if (tries == 1000)
            throw std::runtime_error("no ports are free");
        first = QRandomGenerator::global()->bounded(20000 / Ports, 32000 / Ports) * Ports;
    }
    return first;
}

// The program that has started this one reads the address at the end of the line.
void Say(const char *what, const QString &address)
{
    std::printf("The local server %s %s\n", what, qPrintable(address));
    std::fflush(stdout);
}
}

int main(int argc, char **argv)
{
    QCoreApplication program(argc, argv);
    std::setlocale(LC_NUMERIC, "C"); // decimal points, whatever the user's language
    QCommandLineParser options;
    options.addOptions(
        { { "port", "The first of its ports; 0 chooses free ones, the same as last time if possible.", "N",
            "5500" },
          { "address",
            "This machine's address, to let others connect. Only for people who trust each other: at the "
            "tables and in the chats, players are identified by their address alone.",
            "IP", "127.0.0.1" },
          { "data", "Where the server's data is stored.", "FOLDER", "." },
          { "speed", "How much faster than normal the rooms run; games have to match it.", "N", "1" },
          { "games", "Exit when this pipe is no longer open in any other process.", "PIPE" } });
    options.addHelpOption();
    options.process(program);

    if (!EdgeAddress.setAddress(options.value("address"))) {
        std::fprintf(stderr, "%s isn't an IP address\n", qPrintable(options.value("address")));
        return 1;
    }
    Pace::speed = std::max(1, options.value("speed").toInt());
    try {
        SingleInstance only(options.value("data"));
        if (!only.IsFirst()) {
            Say("runs already, and listens on", only.Address());
            return 0;
        }
        QFile games(options.value("games"));
        std::optional<QSocketNotifier> end;
        if (options.isSet("games")) {
            if (!games.open(QFile::ReadOnly | QFile::Unbuffered))
                throw std::runtime_error(games.errorString().toStdString());
            end.emplace(games.handle(), QSocketNotifier::Read); // only signals that the pipe was closed
            QObject::connect(&*end, &QSocketNotifier::activated, &program, [&] {
                only.Close();
                pollfd held{ games.handle(), POLLIN, 0 };
                if (poll(&held, 1, 0) > 0)
                    QCoreApplication::quit();
                else // another game has opened the pipe meanwhile
                    only.Open(only.Address());
            });
        }
        LocalServer server(options.value("data"));
        int port = options.value("port").toUShort();
        if (!port)
            port = FreePorts(QUrl(only.Address()).port());
        if (!server.Listen(port, EdgeAddress)) {
            std::fprintf(stderr, "Port %d is already in use.\n", port);
            return 1;
        }
        EdgeServer::IsGenuine = [](const QString &player, const QHostAddress &address) {
            return Server::Accounts::IsLoggedIn(player, address.toString());
        };
        EdgeFolder = options.value("data");
        EdgeRoomServer rooms;
        server.SetEdge(&rooms);
        const StoredRooms kept(rooms.Rooms);
        rooms.ListenToAll(port);
        Server::RealTime::OpenAll(port + EdgeServer::Protocols);
        Server::Announce();
        Server::InviteNeighbours();
        QTimer hourly;
        hourly.callOnTimeout(&program, [] { Guarded("The announcement", Server::Announce); });
        hourly.start(std::chrono::hours(1));
        WriteRoot(options.value("data"));
        only.Open(server.Address());
        Say("listens on", server.Address());
        return program.exec();
    } catch (const std::exception &failure) {
        std::fprintf(stderr, "The local server failed: %s\n", failure.what());
        return 1;
    }
}
