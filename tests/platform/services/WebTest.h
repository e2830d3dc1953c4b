#pragma once

#include "GameTest.h"
#include "platform/services/Web.h"

#include <QTcpServer>
#include <QTcpSocket>

// Answers each request with the bytes stored for its path, so that a test can send anything.
class WebTest : public GameTest {
protected:
    WebTest()
    {
        for (QTcpServer *server : { &here, &there }) {
            server->listen(QHostAddress::LocalHost);
            QObject::connect(server, &QTcpServer::newConnection, [=, this] {
                QTcpSocket *socket = server->nextPendingConnection();
                ++connections;
                QObject::connect(socket, &QTcpSocket::readyRead, [=, this] {
                    const QByteArray request = socket->readAll();
                    requests.append(request);
                    socket->write(answers.value(request.split(' ').value(1)));
                    if (!request.contains("/stalls") && !request.contains("/stays"))
                        socket->disconnectFromHost();
                });
            });
        }
    }
    ~WebTest() override { Web::Close(); }

    WebRequest To(const QByteArray &path)
    {
        return { .url = QUrl(QString("http://127.0.0.1:%1%2").arg(here.serverPort()).arg(path)),
                 .headers = { { "x-access-token", "secret" } } };
    }

    WebResponse Wait(const WebRequest &request, const QString &file = {})
    {
        std::vector<WebResponse> came;
        const auto done = [&](const WebResponse &answer) { came.push_back(answer); };
        file.isEmpty() ? Web::Send(request, done) : Web::Download(request, file, done);
        EXPECT_TRUE(came.empty());
        EXPECT_TRUE(WaitUntil([&] { return !came.empty(); }));
        return came.at(0);
    }

    QTcpServer here, there;
    QHash<QByteArray, QByteArray> answers;
    QByteArrayList requests;
    int connections = 0;
};
