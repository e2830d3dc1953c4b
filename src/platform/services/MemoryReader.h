#pragma once

#include <QByteArray>

#include <algorithm>
#include <cstdio>
#include <cstring>

// Lets sound libraries read from memory as from a file.
struct MemoryReader {
    QByteArray content = {};
    qsizetype position = 0;

    qsizetype Read(void *to, size_t most)
    {
        const qsizetype count = std::min(qsizetype(most), content.size() - position);
        std::memcpy(to, content.constData() + position, size_t(count));
        position += count;
        return count;
    }

    // `from` is SEEK_SET, SEEK_CUR or SEEK_END. Returns the new position, or -1 if it's invalid.
    qsizetype Seek(qsizetype offset, int from)
    {
        const qsizetype target = offset + (from == SEEK_CUR   ? position
                                           : from == SEEK_END ? content.size()
                                                              : 0);
        if (target < 0 || target > content.size())
            return -1;
        return position = target;
    }
};
