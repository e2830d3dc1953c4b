#pragma once

#include <functional>

class QObject;
class QSslConfiguration;
class QSslSocket;

// Accepts TCP connections. With TLS settings, `take` gets each one after its handshake. Slow clients and
// those above the limit are disconnected. `take` owns the socket. Returns the port, which is chosen freely if
// 0 is given.
unsigned short ListenForSockets(QObject *owner, unsigned short port, const QSslConfiguration *settings,
                                std::function<void(QSslSocket *)> take);

// Milliseconds for each step of connecting.
inline int TcpTimeout = 20000;
