#pragma once

#include "EdgeLink.h"

// Takes ENet links, encrypted ones. Gives the port that it listens on, the given one unless that is 0.
quint16 ListenForEnet(QObject *owner, quint16 port, TakeLink take);
