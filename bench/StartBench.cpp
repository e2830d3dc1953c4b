#include "Start.h"

#include "TestProgram.h"
#include "localserver/LocalServer.h"
#include "platform/GameWindow.h"
#include "platform/MainThread.h"
#include "platform/Scenes.h"
#include "platform/services/Files.h"
#include "platform/services/Preferences.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"

#include <benchmark/benchmark.h>

#include <QFile>
#include <QProcess>
#include <QTemporaryDir>
#include <QTimer>

#include <chrono>
#include <cstdio>
#include <ctime>
#include <sys/resource.h>

using namespace std::chrono_literals;

namespace {

constexpr std::chrono::seconds IdleTime = 4s;

void Tell(const char *what, double number = 0)
{
    std::printf("%s %f\n", what, number);
    std::fflush(stdout);
}

int Wakes()
{
    rusage used;
    getrusage(RUSAGE_SELF, &used);
    return int(used.ru_nvcsw);
}

void TellTable()
{
    Tell("tableMB", PrivateMegabytes());
    QCoreApplication::quit();
}

void TellHome()
{
    Tell("homeMB", PrivateMegabytes());
    const std::clock_t before = std::clock();
    const int wakes = Wakes();
    QTimer::singleShot(IdleTime, qApp, [=] {
        Tell("idle%", 100.0 * double(std::clock() - before) / CLOCKS_PER_SEC / IdleTime.count());
        Tell("wakes/s", double(Wakes() - wakes) / IdleTime.count());
        MainThread::Post([] { GameManager::instance->StartNewGAme(0); });
        QTimer::singleShot(8s, qApp, TellTable); // once the cards are dealt
    });
}

// The cost from the game's start to the table: the most important numbers to watch while it grows. Each start
// needs a new process. The local server runs in this one.
void Start(benchmark::State &state)
{
    QTemporaryDir accounts;
    LocalServer server(accounts.path());
    server.Listen(5500); // if this port is taken by a running game, its server answers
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

double PrivateMegabytes()
{
    QFile parts("/proc/self/smaps_rollup");
    if (!parts.open(QIODevice::ReadOnly))
        return 0;
    double kilobytes = 0;
    for (const QByteArray &line : parts.readAll().split('\n')) {
        if (line.startsWith("Private"))
            kilobytes += line.mid(line.indexOf(':') + 1).trimmed().split(' ').value(0).toDouble();
    }
    return kilobytes / 1024;
}

int ShowStart(int argc, char **argv)
{
    TestProgram program(argc, argv);
    QTemporaryDir files;
    Files::SetFolder(files.path());
    Preferences::Open({});
    Preferences::SetInt("rule_ver", 1); // the rules are accepted
    GameWindow window;
    Scenes::Load("BootScene");
    window.resize(720, 1280);
    window.show();
    bool shown = false, atHome = false;
    QObject::connect(&window, &QQuickWindow::frameSwapped, [&] {
        if (!std::exchange(shown, true))
            Tell("window");
        const bool home = UIManager::instance && UIManager::instance->mainMenu->ActiveInScene();
        if (home && !std::exchange(atHome, true)) {
            Tell("home");
            Tell("homeCPU", 1000.0 * double(std::clock()) / CLOCKS_PER_SEC);
            QTimer::singleShot(6s, &program, TellHome); // after the first requests to the server
        }
    });
    return program.exec();
}
