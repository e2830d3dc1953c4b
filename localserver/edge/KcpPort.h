#pragma once

#include "EdgeLink.h"

// Accepts KCP connections. Returns the port, which is chosen freely if 0 is given.
quint16 ListenForKcp(QObject *owner, quint16 port, AcceptLink take);
