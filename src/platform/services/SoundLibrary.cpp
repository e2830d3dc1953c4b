#include "SoundLibrary.h"

#include <QCoreApplication>
#include <QLibrary>

#include <atomic>

using namespace Qt::StringLiterals;

QFunctionPointer SoundLibrary::Resolve(const char *name)
{
    static std::atomic<bool> told = false;
    QLibrary library(QCoreApplication::applicationDirPath() + u"/sounddevice"_s);
    const QFunctionPointer found = library.resolve(name);
    if (!found && !told.exchange(true))
        qWarning("sound devices can't be used: %s", qPrintable(library.errorString()));
    return found;
}
