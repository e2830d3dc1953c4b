#include "Screens.h"

#include "feed/CinemaManager.h"
#include "feed/CinemaNewsPanelUIHelper.h"
#include "feed/ContentHelper.h"
#include "feed/film/ReactionHelper.h"
#include "feed/film/VideoController.h"
#include "feed/film/VideoHelper.h"
#include "platform/Scenes.h"
#include "platform/records/AnyJson.h"
#include "server/settings/VexaServicesSetting.h"
#include "stage/Later.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QFile>
#include <QTcpServer>
#include <QTcpSocket>

#include <algorithm>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

static void OpenFilms() // Qt wants it outside of every namespace
{
    Q_INIT_RESOURCE(films);
}

namespace {

QByteArray FileAt(const QString &path)
{
    QFile file(u":/assets/"_s + path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

// Answers for the feed alone, as if others had seen it, too.
class FeedServer : public QTcpServer {
public:
    FeedServer()
    {
        OpenFilms();
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this] {
            QTcpSocket *socket = nextPendingConnection();
            connect(socket, &QTcpSocket::readyRead, socket, [socket] { Answer(*socket); });
        });
    }

private:
    static void Answer(QTcpSocket &socket)
    {
        const QByteArray asked = socket.readAll();
        const QString path = QString::fromLatin1(asked.split(' ').value(1).mid(1));
        const QByteArray answer = path.startsWith(u"films/") ? FileAt(path) : Api(asked);
        if (answer.isEmpty()) // or it would keep the next question waiting
            return socket.close();
        socket.write("HTTP/1.1 200 OK\r\nContent-Length: " + QByteArray::number(answer.size()) + "\r\n\r\n" +
                     answer);
    }

    static QByteArray Api(const QByteArray &asked)
    {
        if (!asked.contains("vexa_cinema_action"))
            return {};
        Json feed = AnyJson(QString::fromUtf8(FileAt(u"config/feed.json"_s)));
        int seen = 12'400;
        for (Json &strip : feed["contents"]) {
            for (Json &content : strip["contents"]) {
                content["seen_count"] = seen = seen * 7 / 9;
                content["like_count"] = seen / 8;
                content["comment_count"] = seen / 100;
            }
        }
        feed["new_visitors_game_modes"] = { { "Zize", Json::array() } };
        for (const char *map : { "LowBet", "MidBet", "HighBet" })
            feed["new_visitors_game_modes"]["Zize"].push_back({ { "0", map }, { "1", 8 } });
        if (asked.contains("get_news"))
            feed = { { "content", feed["contents"][1]["contents"][0] }, { "comments", Json::array() } };
        return QByteArray::fromStdString(
            Json{ { "data", feed.dump() }, { "response_type", "success" } }.dump());
    }
};

void RunUntil(const std::function<bool()> &isMet)
{
    const QDeadlineTimer limit(20'000);
    while (!isMet() && !limit.hasExpired()) {
        QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
        TestProgram::Step();
    }
    TestProgram::Step(60);
}

void Open()
{
    static FeedServer server;
    VexaServices::Setting().onlineUrl = u"http://127.0.0.1:%1/"_s.arg(server.serverPort());
    Video::library = QCoreApplication::applicationDirPath() + u"/../src/sounddevice"_s;
    Scenes::Load(u"MainGame"_s);
    TestProgram::Step(60);
    CinemaManager::Instance->OpenCinemaPanel();
    RunUntil([] {
        const auto &feed = *CinemaManager::Instance;
        const auto cells = feed.contentsParent->FindAll<ContentHelper>();
        return !cells.empty() &&
               std::ranges::none_of(cells, [](const auto &cell) { return bool(cell->loading); });
    });
}

}

SCREEN(FeedPage)
{
    Open();
}
SCREEN(FeedNews)
{
    Open();
    CinemaManager::Instance->ShowContent(21);
    const auto &news = *CinemaNewsPanelUIHelper::instance;
    RunUntil([&] { return news.panel->ActiveSelf() && !news.loading; });
}
SCREEN(FeedLiked)
{
    Open();
    ReactionHelper::instance->Init(11, nullptr);
    TestProgram::Step(30);
}
SCREEN(FeedFilm)
{
    Open();
    CinemaManager::Instance->ShowTutorial();
    const auto &film = *VideoHelper::instance;
    RunUntil([&] { return film.controller->NormalizedTime() > 0.7f; });
}
