#include "LocalServer.h"
#include "edge/EdgeServer.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QSaveFile>

#include <cstdio>

using VNRPlexoConnection::ConnectionProtocol;

namespace {

// Rooms have a port for each protocol, right after the first one.
void OpenRooms(EdgeServer &rooms, quint16 port, const QString &folder)
{
    for (quint8 protocol = 1; protocol <= quint8(ConnectionProtocol::Kcp); ++protocol)
        rooms.Listen(ConnectionProtocol(protocol), port ? port + protocol : 0);
    QSaveFile root(folder + "/root.pem"); // which clients over TLS must trust
    if (!root.open(QSaveFile::WriteOnly) || root.write(rooms.Certificate.Root) < 0 || !root.commit())
        throw std::runtime_error(root.errorString().toStdString());
}

}

int main(int argc, char **argv)
{
    QCoreApplication program(argc, argv);
    QCommandLineParser options;
    options.addOptions({ { "port", "Where to listen on this machine; 0 takes a free port.", "N", "5500" },
                         { "data", "Where the accounts are kept.", "FOLDER", "." } });
    options.addHelpOption();
    options.process(program);

    EdgeServer rooms;
    LocalServer server(options.value("data"));
    server.SetEdge(&rooms);
    if (!server.Listen(options.value("port").toUShort())) {
        std::fprintf(stderr, "port %s is taken\n", qPrintable(options.value("port")));
        return 1;
    }
    try {
        OpenRooms(rooms, options.value("port").toUShort(), options.value("data"));
    } catch (const std::exception &failure) {
        std::fprintf(stderr, "no rooms: %s\n", failure.what());
        return 1;
    }
    std::printf("The local server listens on %s\n", qPrintable(server.Address()));
    std::fflush(stdout);
    return program.exec();
}
