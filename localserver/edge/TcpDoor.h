#pragma once

#include <functional>

class QObject;
class QSslConfiguration;
class QSslSocket;

// Listens for TCP connections and hands over each one that is ready: with TLS, where settings are given, once
// both ends agree. Who takes too long, or comes when there are too many, is cut off. The taker frees the
// socket. Gives the port that it listens on, the given one unless that is 0.
unsigned short OpenTcpDoor(QObject *owner, unsigned short port, const QSslConfiguration *settings,
                           std::function<void(QSslSocket *)> take);

// How long a client may take for each step until it is there, in milliseconds.
inline int TcpPatience = 10000;
