#pragma once

#include <QUrl>

// Resolves a link from the configuration. Without a host, it refers to the game's server.
QUrl ServerAddress(const QString &link);
