#pragma once

#include <QtGlobal>

#include <utility>

// No client says more at once.
constexpr qsizetype LargestMessage = 256 << 10;
// Who doesn't fetch what he is told is cut off at this.
constexpr qsizetype LargestUnread = 4 << 20;

// What has come over one link of messages that aren't whole yet. All links together may hold only so much, or
// a few of them would take all memory.
class Backlog {
public:
    Backlog() = default;
    Backlog(const Backlog &) = delete;
    ~Backlog() { all -= own; }

    // False when it is too much.
    bool Hold(qsizetype bytes)
    {
        all += bytes - std::exchange(own, bytes);
        return own <= Always || (own <= 2 * LargestMessage && all <= ForAll);
    }

private:
    static constexpr qsizetype Always = 4 << 10, ForAll = 16 << 20;
    static inline qsizetype all = 0;
    qsizetype own = 0;
};
