#pragma once

#include "Connection.h"

#include <QElapsedTimer>

class QTimer;

namespace VNRPlexoConnection {

// Keeps a connection alive with pings, measures their time, and detects when the server doesn't answer. It
// lives on the network thread, so that a busy game doesn't look like a lost connection. Neither does a slow
// network: while a long message is being received, the answers to pings wait behind it.
class PingUtil : public QObject {
public:
    std::function<void()> OnSilence; // called on that thread, at each interval
    std::atomic<bool> IsPaused = false;

    explicit PingUtil(Connection *connection);

    // Can be called from any thread. Both are in milliseconds. Throws std::invalid_argument for an interval
    // below 1.
    void Start(int interval, int silenceLimit);

    // The smoothed round-trip time in milliseconds; -1 before the start.
    qint16 GetLastPing() const { return lastPing; }

    // Called on the network thread for each received packet.
    void Received(const VexaNetworkOutgoingPacket &packet);

    // The new average after another sample: the time between `one` and `two`.
    static qint16 Smoothed(qint16 lastPing, qint64 one, qint64 two);

private:
    void Tick();

    Connection *connection;
    QTimer *timer = nullptr;
    qint64 silence = 0; // milliseconds without an answer, counted in intervals
    int silenceLimit = 0;
    bool wasPaused = false; // at the last interval
    QElapsedTimer sinceTick;
    qsizetype unfinished = 0; // at the last interval
    QString clientToken;
    std::atomic<qint16> lastPing = -1;
};

}
