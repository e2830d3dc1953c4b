#pragma once

#include "EdgeLink.h"

// Takes WebSockets. Gives the port that it listens on, the given one unless that is 0.
quint16 ListenForWebSockets(QObject *owner, quint16 port, bool isSecure, TakeLink take);
