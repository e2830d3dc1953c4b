#pragma once

#include <QUrl>

// What a link of the configuration leads to: without a host of its own, to the game's server.
QUrl ServerAddress(const QString &link);
