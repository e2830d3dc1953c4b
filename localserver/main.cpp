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
    options.addOptions(
        { { "port", "The first of the ports on which it listens; 0 takes free ones.", "N", "5500" },
          { "address", "This machine's address for others; else they can't reach it.", "IP", "127.0.0.1" },
          { "data", "Where the accounts are kept.", "FOLDER", "." } });
    options.addHelpOption();
    options.process(program);

    const quint16 port = options.value("port").toUShort();
    if (!EdgeAddress.setAddress(options.value("address"))) {
        std::fprintf(stderr, "%s is no address\n", qPrintable(options.value("address")));
        return 1;
    }
    try {
        LocalServer server(options.value("data"));
        if (!server.Listen(port, EdgeAddress)) {
            std::fprintf(stderr, "Port %d is taken, perhaps by a local server that runs already.\n", port);
            return 1;
        }
        EdgeServer rooms;
        server.SetEdge(&rooms);
        OpenRooms(rooms, port, options.value("data"));
        std::printf("The local server listens on %s\n", qPrintable(server.Address()));
        std::fflush(stdout);
        return program.exec();
    } catch (const std::exception &failure) {
        std::fprintf(stderr, "The local server can't run: %s\n", failure.what());
        return 1;
    }
}
