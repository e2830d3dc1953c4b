#include "SingleInstance.h"

#include <QDeadlineTimer>
#include <QDir>
#include <QThread>

#include <stdexcept>
#include <unistd.h>

using namespace std::chrono_literals;

SingleInstance::SingleInstance(const QString &folder) : file(folder + QStringLiteral("/address"))
{
    QDir().mkpath(folder);
    if (!file.open(QFile::ReadWrite | QFile::Unbuffered))
        throw std::runtime_error((file.fileName() + ": " + file.errorString()).toStdString());
    const QDeadlineTimer timeout(30s);
    while (!(isFirst = Do(F_TLOCK, Running)) && Do(F_TEST, Opened)) {
        if (timeout.hasExpired())
            throw std::runtime_error("another local server is starting, but doesn't become ready");
        QThread::msleep(10);
    }
    file.seek(0);
    address = QString::fromLatin1(file.readAll());
}

void SingleInstance::Open(const QString &where)
{
    address = where;
    file.resize(0);
    file.seek(0);
    file.write(where.toLatin1());
    Do(F_TLOCK, Opened);
}

void SingleInstance::Close()
{
    Do(F_ULOCK, Opened);
}

bool SingleInstance::Do(int command, Byte byte)
{
    return file.seek(byte) && lockf(file.handle(), command, 1) == 0;
}
