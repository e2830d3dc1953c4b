#pragma once

#include "platform/records/Record.h"

// Shared by the fuzzers. Whatever a parser accepts must stay the same when written and read again.

template <class Read>
auto Accepted(Read read) -> std::optional<decltype(read())>
{
    try {
        return read();
    } catch (const RecordError &) { // the usual case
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
