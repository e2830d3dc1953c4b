#include "Start.h"

#include "TestProgram.h"
#include "localserver/LocalServer.h"
#include "platform/GameWindow.h"
#include "platform/Scenes.h"
#include "platform/services/Files.h"
#include "platform/services/Preferences.h"
#include "shell/main/UIManager.h"

#include <benchmark/benchmark.h>

#include <QFile>
#include <QProcess>
#include <QTemporaryDir>
#include <QTimer>

#include <cstdio>
#include <ctime>

namespace {

constexpr int IdleMilliseconds = 2000;

void Tell(const char *what, double number = 0)
{
    std::printf("%s %f\n", what, number);
    std::fflush(stdout);
}

void TellIdle()
{
    Tell("megabytes", Megabytes());
    const std::clock_t before = std::clock();
    QTimer::singleShot(IdleMilliseconds, qApp, [before] {
        Tell("idle", 100.0 * double(std::clock() - before) / CLOCKS_PER_SEC / (IdleMilliseconds / 1000.0));
        QCoreApplication::quit();
    });
}

// A program starts only once, so each start is a program of its own. The local server runs in this one.
void Start(benchmark::State &state)
{
    QTemporaryDir accounts;
    LocalServer server(accounts.path());
    server.Listen(5500); // taken by a game that is being played: then its server answers
    for (auto _ : state) {
        QProcess game;
        QElapsedTimer time;
        time.start();
        game.start(QCoreApplication::applicationFilePath(), { "--start" });
        while (game.state() != QProcess::NotRunning) {
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
            while (game.canReadLine()) {
                const QList<QByteArray> told = game.readLine().trimmed().split(' ');
                const double number = told.value(1).toDouble();
                state.counters[told.at(0).toStdString()] = number > 0 ? number : double(time.elapsed());
                if (told.at(0) == "home")
                    state.SetIterationTime(double(time.elapsed()) / 1000);
            }
        }
    }
}

BENCHMARK(Start)->Iterations(1)->Repetitions(3)->UseManualTime()->Unit(benchmark::kMillisecond);

}

double Megabytes()
{
    QFile status("/proc/self/status");
    if (!status.open(QIODevice::ReadOnly))
        return 0;
    const QByteArray text = status.readAll();
    return text.mid(text.indexOf("VmRSS:") + 6).trimmed().split(' ').value(0).toDouble() / 1024;
}

int ShowStart(int argc, char **argv)
{
    TestProgram program(argc, argv);
    QTemporaryDir files;
    Files::SetFolder(files.path());
    Preferences::Open({});
    GameWindow window;
    Scenes::Load("BootScene");
    window.ShowWhereItWas();
    bool shown = false, atHome = false;
    QObject::connect(&window, &QQuickWindow::frameSwapped, [&] {
        if (!std::exchange(shown, true))
            Tell("window");
        const bool home = UIManager::instance && UIManager::instance->mainMenu->ActiveInScene();
        if (home && !std::exchange(atHome, true)) {
            Tell("home");
            QTimer::singleShot(5000, &program, TellIdle); // the first start still talks with the server
        }
    });
    return program.exec();
}
