#pragma once

#include <QString>

#include <map>

// What is authored in assets/config: the settings that the game fetches when it starts.
namespace Configuration {

// The app configuration as getConfig answers it.
QString App();
// The remote configuration, with this server's own address in it.
QByteArray Remote(const QString &address);
// From method and path to the name of the operation. The game reads the same table.
std::map<QString, QString> Links();
// The token that the game shows before it has an account.
QString ProductToken();

}
