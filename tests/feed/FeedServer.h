#pragma once

#include "TestProgram.h"
#include "core/records/VexaNetworkSerializationUtil.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "platform/records/AnyJson.h"
#include "server/settings/VexaServicesSetting.h"

#include <QDeadlineTimer>
#include <QFile>
#include <QTcpServer>
#include <QTcpSocket>

// Serves only the feed, with pictures and with likes of other players, for screens.
class FeedServer : public QTcpServer {
public:
    static void Serve() // for the next scene
    {
        static FeedServer server;
        VexaServices::Setting().onlineUrl = QStringLiteral("http://127.0.0.1:%1/").arg(server.serverPort());
    }

    static void RunUntil(const std::function<bool()> &isMet)
    {
        const QDeadlineTimer limit(20'000);
        while (!isMet() && !limit.hasExpired()) {
            QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
            TestProgram::Step();
        }
        TestProgram::Step(60);
    }

private:
    using Json = nlohmann::json;

    FeedServer();

    static QByteArray FileAt(const QString &path)
    {
        QFile file(":/assets/" + path);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }

    static void Answer(QTcpSocket &socket)
    {
        const QByteArray asked = socket.readAll();
        const QByteArray path = asked.split(' ').value(1).mid(1);
        const QByteArray answer = path.startsWith("films/") ? FileAt(QString::fromLatin1(path)) : Api(asked);
        if (answer.isEmpty()) // otherwise the next request would wait
            return socket.close();
        socket.write("HTTP/1.1 200 OK\r\nContent-Length: " + QByteArray::number(answer.size()) + "\r\n\r\n" +
                     answer);
    }

    static QByteArray Reply(const Json &data)
    {
        return QByteArray::fromStdString(
            Json{ { "data", data.dump() }, { "response_type", "success" } }.dump());
    }

    static QByteArray LiveGames()
    {
        using Util = VexaNetworkSerializationUtil;
        RoomMetaData room;
        const std::pair<const char *, int> players[] = {
            { "Shirin", 5 }, { "کاوه", 8 }, { "Mahsa", 14 }, { "Babak", 22 }
        };
        for (const auto &[name, avatar] : players)
            room.OrderedRoomOnlinePlayers.push_back(
                { .PlayerId = QString::fromUtf8(name), .Name = QString::fromUtf8(name), .Avatar = avatar });
        return Reply({ { { "Id", "one" },
                         { "Properties",
                           { { "room_meta_data", Util::Serialize(room).toStdString() },
                             { "room_players_data", Util::Serialize(RoomPlayersData()).toStdString() },
                             { "category_type", "1" },
                             { "category_sub_type", "1" } } } } });
    }

    static QByteArray Api(const QByteArray &asked)
    {
        if (asked.contains("visitor_game_mode"))
            return LiveGames();
        if (!asked.contains("vexa_cinema_action"))
            return {};
        Json feed = AnyJson(QString::fromUtf8(FileAt(QStringLiteral("config/feed.json"))));
        int seen = 12'400;
        for (Json &strip : feed["contents"]) {
            for (Json &content : strip["contents"]) {
                content["seen_count"] = seen = seen * 7 / 9;
                content["like_count"] = seen / 8;
                content["comment_count"] = seen / 100;
            }
        }
        Json &maps = feed["new_visitors_game_modes"]["Zize"];
        for (const char *map : { "Thailand", "Jordan", "Munich" })
            maps.push_back({ { "0", map }, { "1", 8 } });
        if (asked.contains("get_news"))
            feed = { { "content", feed["contents"][1]["contents"][0] }, { "comments", Json::array() } };
        return Reply(feed);
    }
};

inline FeedServer::FeedServer()
{
    Q_INIT_RESOURCE(films);
    listen(QHostAddress::LocalHost);
    connect(this, &QTcpServer::newConnection, this, [this] {
        QTcpSocket *socket = nextPendingConnection();
        connect(socket, &QTcpSocket::readyRead, socket, [socket] { Answer(*socket); });
    });
}
