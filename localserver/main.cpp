#include "LocalServer.h"

#include <QCommandLineParser>
#include <QCoreApplication>

#include <cstdio>

int main(int argc, char **argv)
{
    QCoreApplication program(argc, argv);
    QCommandLineParser options;
    options.addOptions({ { "port", "Where to listen on this machine; 0 takes a free port.", "N", "5500" },
                         { "data", "Where the accounts are kept.", "FOLDER", "." } });
    options.addHelpOption();
    options.process(program);

    LocalServer server(options.value("data"));
    if (!server.Listen(options.value("port").toUShort())) {
        std::fprintf(stderr, "port %s is taken\n", qPrintable(options.value("port")));
        return 1;
    }
    std::printf("The local server listens on %s\n", qPrintable(server.Address()));
    std::fflush(stdout);
    return program.exec();
}
