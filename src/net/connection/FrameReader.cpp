#include "FrameReader.h"

#include <QtEndian>

#include <stdexcept>

namespace VNRPlexoConnection {

QByteArray FrameReader::Frame(const QByteArray &body)
{
    QByteArray header(HeaderSize, 0);
    qToLittleEndian<qint64>(body.size(), header.data());
    return header + body;
}

void FrameReader::Read(const QByteArray &chunk, const std::function<void(const QByteArray &)> &onMessage)
{
    rest += chunk;
    qsizetype read = 0;
    while (rest.size() - read >= HeaderSize) {
        const qint64 length = qFromLittleEndian<qint64>(rest.constData() + read);
        if (length < 0 || length > largest)
            throw std::length_error("a frame of " + std::to_string(length) + " bytes");
        if (rest.size() - read - HeaderSize < length)
            break;
        onMessage(rest.mid(read + HeaderSize, length));
        read += HeaderSize + length;
    }
    rest.remove(0, read);
}

}
