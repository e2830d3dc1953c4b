#pragma once

#include <QString>

namespace Server {

// Imports accounts.json, in which earlier versions kept all accounts.
void ImportOldAccounts(const QString &folder);

}
