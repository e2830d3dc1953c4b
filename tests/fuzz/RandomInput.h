#pragma once

#include "platform/records/Record.h"

// What the fuzzers have in common. What a reader takes must come out the same when written and read once
// more.

template <class Read>
auto Accepted(Read read) -> std::optional<decltype(read())>
{
    try {
        return read();
    } catch (const RecordError &) { // as with most input
        return std::nullopt;
    }
}

void Expect(bool same)
{
    if (!same)
        abort();
}

template <class T>
void TryMessagePack(const QByteArray &message)
{
    if (const auto value = Accepted([&] { return FromMessagePack<T>(message); })) {
        const QByteArray once = ToMessagePack(*value);
        Expect(ToMessagePack(FromMessagePack<T>(once)) == once);
    }
}
