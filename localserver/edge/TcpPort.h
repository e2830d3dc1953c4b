#pragma once

#include "EdgeLink.h"

class QSslConfiguration;

// Takes TCP links, with TLS where settings are given. Gives the port that it listens on, the given one unless
// that is 0.
quint16 ListenForTcp(QObject *owner, quint16 port, const QSslConfiguration *settings, TakeLink take);
