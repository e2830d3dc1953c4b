#include "OnlyServer.h"

#include <QDeadlineTimer>
#include <QDir>
#include <QThread>

#include <stdexcept>
#include <unistd.h>

using namespace std::chrono_literals;

OnlyServer::OnlyServer(const QString &folder) : file(folder + QStringLiteral("/address"))
{
    QDir().mkpath(folder);
    if (!file.open(QFile::ReadWrite | QFile::Unbuffered))
        throw std::runtime_error((file.fileName() + ": " + file.errorString()).toStdString());
    const QDeadlineTimer patience(30s);
    while (!(isThis = Do(F_TLOCK, Running)) && Do(F_TEST, Opened)) {
        if (patience.hasExpired())
            throw std::runtime_error("another local server is starting, but doesn't become ready");
        QThread::msleep(10);
    }
    file.seek(0);
    address = QString::fromLatin1(file.readAll());
}

void OnlyServer::Open(const QString &where)
{
    address = where;
    file.resize(0);
    file.seek(0);
    file.write(where.toLatin1());
    Do(F_TLOCK, Opened);
}

void OnlyServer::Close()
{
    Do(F_ULOCK, Opened);
}

bool OnlyServer::Do(int command, Byte byte)
{
    return file.seek(byte) && lockf(file.handle(), command, 1) == 0;
}
