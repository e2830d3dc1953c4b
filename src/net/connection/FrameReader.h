#pragma once

#include <QByteArray>

#include <functional>

namespace VNRPlexoConnection {

// Cuts a stream into messages. Each stands behind its length, eight bytes in little-endian order.
class FrameReader {
public:
    static constexpr qint64 LargestBody = 32 << 20;
    static constexpr qint64 HeaderSize = 8;

    explicit FrameReader(qint64 largest = LargestBody) : largest(largest) {}

    static QByteArray Frame(const QByteArray &body);

    // Takes the next bytes of the stream and hands on the messages that are whole. Throws std::length_error
    // for a length that can't be; nothing after it makes sense then.
    void Read(const QByteArray &chunk, const std::function<void(const QByteArray &)> &onMessage);

    qsizetype Unfinished() const { return rest.size(); }

private:
    const qint64 largest;
    QByteArray rest;
};

}
