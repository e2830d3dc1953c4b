#include "JitterBuffer.h"

#include <algorithm>

namespace {

constexpr int MaxMissing = 5;
constexpr size_t MinDelay = 2, MaxDelay = 8;
constexpr size_t Spare = 3; // frames beyond the delay; more would only add latency

}

bool JitterBuffer::Put(quint16 number, bool isLast, const QByteArray &frame)
{
    const qint64 whole = newest < 0 ? 0x10000 + number : newest + qint16(number - quint16(newest));
    if (newest >= 0 && whole < next)
        return false;
    if (!waiting.try_emplace(whole, frame, isLast).second)
        return false;
    newest = std::max(newest, whole);
    while (waiting.size() > delay + Spare) {
        waiting.erase(waiting.begin());
        next = waiting.begin()->first;
    }
    return true;
}

JitterBuffer::Next JitterBuffer::Take()
{
    if (!isPlaying)
        return Begin();
    if (waiting.empty() || (waiting.begin()->first != next && missing < MaxMissing))
        return Miss();
    return TakeFirst();
}

JitterBuffer::Next JitterBuffer::Begin()
{
    if (waiting.empty())
        return { Next::Over };
    if (waiting.size() < delay && !waiting.rbegin()->second.isLast && size_t(++held) < delay)
        return { Next::Early };
    isPlaying = true;
    held = 0;
    return TakeFirst();
}

JitterBuffer::Next JitterBuffer::TakeFirst()
{
    const auto first = waiting.extract(waiting.begin());
    next = first.key() + 1;
    missing = 0;
    if (first.mapped().isLast)
        End(true);
    return { Next::Frame, first.mapped().frame };
}

// If the buffer is empty, the position stays, so that a late frame can still be played.
JitterBuffer::Next JitterBuffer::Miss()
{
    ++missing;
    if (waiting.empty()) {
        if (missing <= MaxMissing)
            return { Next::Lost, {}, missing };
        End(false);
        return { Next::Over };
    }
    ++next;
    const auto &[number, after] = *waiting.begin();
    return { Next::Lost, number == next ? after.frame : QByteArray(), missing };
}

void JitterBuffer::End(bool isInTime)
{
    isPlaying = false;
    missing = 0;
    delay = std::clamp(isInTime ? delay - 1 : delay + 1, MinDelay, MaxDelay);
}
