#include "Accounts.h"
#include "LocalServer.h"
#include "api/Neighbours.h"
#include "api/RealTime.h"
#include "chat/SystemMessage.h"
#include "edge/EdgeRoomServer.h"
#include "edge/KeptSecret.h"
#include "rooms/KeptRooms.h"
#include "rooms/Pace.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QFile>
#include <QSaveFile>
#include <QSocketNotifier>
#include <QThread>
#include <QTimer>

#include <cstdio>

namespace {

void WriteRoot(const QString &folder)
{
    QSaveFile root(folder + "/root.pem"); // which clients over TLS must trust
    if (!root.open(QSaveFile::WriteOnly) || root.write(OwnCertificate::Mine().Root) < 0 || !root.commit())
        throw std::runtime_error(root.errorString().toStdString());
}
}

int main(int argc, char **argv)
{
    QCoreApplication program(argc, argv);
    QCommandLineParser options;
    options.addOptions(
        { { "port", "The first of the ports on which it listens; 0 takes free ones.", "N", "5500" },
          { "address", "This machine's address for others; else they can't reach it.", "IP", "127.0.0.1" },
          { "data", "Where the accounts are kept.", "FOLDER", "." },
          { "speed", "How many times as fast tables play, for games that do, too.", "N", "1" },
          { "games", "Ends when nobody holds this pipe open any more.", "PIPE" } });
    options.addHelpOption();
    options.process(program);

    const quint16 port = options.value("port").toUShort();
    if (!EdgeAddress.setAddress(options.value("address"))) {
        std::fprintf(stderr, "%s is no address\n", qPrintable(options.value("address")));
        return 1;
    }
    Pace::speed = std::max(1, options.value("speed").toInt());
    try {
        QFile games(options.value("games"));
        std::optional<QSocketNotifier> end;
        if (options.isSet("games")) {
            if (!games.open(QFile::ReadOnly | QFile::Unbuffered))
                throw std::runtime_error(games.errorString().toStdString());
            end.emplace(games.handle(), QSocketNotifier::Read); // nothing else is ever said there
            QObject::connect(&*end, &QSocketNotifier::activated, &program, &QCoreApplication::quit);
        }
        LocalServer server(options.value("data"));
        for (int tries = 0; !server.Listen(port, EdgeAddress); QThread::msleep(50)) {
            if (++tries < 20) // one that is just ending
                continue;
            std::fprintf(stderr, "Port %d is taken, perhaps by a local server that runs already.\n", port);
            return 1;
        }
        EdgeServer::IsGenuine = [](const QString &player, const QHostAddress &address) {
            return Server::Accounts::IsLoggedIn(player, address.toString());
        };
        EdgeFolder = options.value("data");
        EdgeRoomServer rooms;
        server.SetEdge(&rooms);
        const KeptRooms kept(rooms.Rooms);
        rooms.ListenToAll(port);
        if (port)
            Server::RealTime::OpenAll(port + EdgeServer::Protocols);
        Server::Announce();
        Server::InviteNeighbours();
        QTimer hourly;
        hourly.callOnTimeout(&program, [] { Guarded("The announcement", Server::Announce); });
        hourly.start(std::chrono::hours(1));
        WriteRoot(options.value("data"));
        std::printf("The local server listens on %s\n", qPrintable(server.Address()));
        std::fflush(stdout);
        return program.exec();
    } catch (const std::exception &failure) {
        std::fprintf(stderr, "The local server can't run: %s\n", failure.what());
        return 1;
    }
}
