#pragma once

#include "EdgeLink.h"

// Accepts encrypted ENet connections. Returns the port, which is chosen freely if 0 is given.
quint16 ListenForEnet(QObject *owner, quint16 port, AcceptLink take);
