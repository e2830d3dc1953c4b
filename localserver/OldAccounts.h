#pragma once

#include <QString>

namespace Server {

// Until now all accounts stood in one file. It is taken over once.
void TakeOldAccounts(const QString &folder);

}
