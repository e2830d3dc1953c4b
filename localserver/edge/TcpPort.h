#pragma once

#include "EdgeLink.h"

class QSslConfiguration;

// Accepts TCP connections, with TLS if settings are given. Returns the port, which is chosen freely if 0 is
// given.
quint16 ListenForTcp(QObject *owner, quint16 port, const QSslConfiguration *settings, AcceptLink take);
