#pragma once

#include "EdgeLink.h"

// Takes links over KCP. Gives the port that it listens on, the given one unless that is 0.
quint16 ListenForKcp(QObject *owner, quint16 port, TakeLink take);
