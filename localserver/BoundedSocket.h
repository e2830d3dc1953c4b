#pragma once

#include <QTcpSocket>

// A connection that is closed if too much arrives on it before an answer: an endless request, or many long
// ones at once, would use up the memory.
class BoundedSocket : public QTcpSocket {
public:
    BoundedSocket();
    ~BoundedSocket() override { SetUnanswered(0); }

private:
    void SetUnanswered(qint64 bytes) { all += bytes - std::exchange(own, bytes); }

    static inline qint64 all = 0; // of all connections
    qint64 own = 0;
};
