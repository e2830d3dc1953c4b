#pragma once

#include "Connection.h"

#include <QElapsedTimer>

class QTimer;

namespace VNRPlexoConnection {

// Keeps one link alive by pings, measures how long they take, and finds out when the server has fallen
// silent. It lives with its link on the network thread, so that a busy game doesn't look like a lost one.
class PingUtil : public QObject {
public:
    std::function<void()> OnSilence; // raised there, at each ping that would have been due
    std::atomic<bool> IsPaused = false;

    explicit PingUtil(Connection *connection);

    // From any thread; both in milliseconds. Throws std::invalid_argument for an interval below 1.
    void Start(int interval, int silenceLimit);

    // The smoothed round-trip time in milliseconds; -1 before the start.
    qint16 GetLastPing() const { return lastPing; }

    // Looks at each envelope that arrives, on the network thread.
    void Received(const VexaNetworkOutgoingPacket &packet);

    // The estimate after one more sample, received at one and sent at two.
    static qint16 Smoothed(qint16 lastPing, qint64 one, qint64 two);

private:
    void Tick();

    Connection *connection;
    QTimer *timer = nullptr;
    QElapsedTimer sinceAnswer;
    int silenceLimit = 0;
    QString clientToken;
    std::atomic<qint16> lastPing = -1;
};

}
