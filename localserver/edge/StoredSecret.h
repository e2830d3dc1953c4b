#pragma once

#include <QByteArray>
#include <QString>

#include <functional>

// The folder for the secrets by which clients recognise this server after a restart. Set it before the first
// server is created; if it is empty, nothing is stored.
inline QString EdgeFolder;

// Reads a secret from its file, or creates a new one if that is missing or invalid. Only this user can read
// the file.
QByteArray StoredSecret(const QString &file, const std::function<bool(const QByteArray &)> &fits,
                        const std::function<QByteArray()> &make);
