#pragma once

#include <QByteArray>
#include <QString>

#include <functional>

// Where this program keeps what its clients know it by, so that they find the same one after a restart.
// Without a folder, which is set before the first server is made, nothing is kept.
inline QString EdgeFolder;

// What stands in the file, if it still fits; otherwise it is made anew. Nobody else on this machine reads it.
QByteArray KeptSecret(const QString &file, const std::function<bool(const QByteArray &)> &fits,
                      const std::function<QByteArray()> &make);
