#pragma once

#include <QtGlobal>

#include <utility>

// No client sends longer messages.
constexpr qsizetype MaxMessageSize = 256 << 10;
// A client with more unread data than this is disconnected.
constexpr qsizetype MaxUnreadSize = 4 << 20;

// Counts the bytes of incomplete messages on one connection. Their sum over all connections is limited, too,
// or a few clients could use up the memory.
class Backlog {
public:
    Backlog() = default;
    Backlog(const Backlog &) = delete;
    ~Backlog() { all -= own; }

    // Returns false if the limit is exceeded.
    bool Hold(qsizetype bytes)
    {
        all += bytes - std::exchange(own, bytes);
        return own <= Always || (own <= 2 * MaxMessageSize && all <= ForAll);
    }

private:
    static constexpr qsizetype Always = 4 << 10, ForAll = 16 << 20;
    static inline qsizetype all = 0;
    qsizetype own = 0;
};
