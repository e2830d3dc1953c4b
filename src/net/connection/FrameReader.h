#pragma once

#include <QByteArray>

#include <functional>

namespace VNRPlexoConnection {

// Splits a stream into messages. Each one follows its length, eight bytes in little-endian order.
class FrameReader {
public:
    static constexpr qint64 MaxBodySize = 32 << 20;
    static constexpr qint64 HeaderSize = 8;

    explicit FrameReader(qint64 largest = MaxBodySize) : largest(largest) {}

    static QByteArray Frame(const QByteArray &body);

    // Processes received bytes and passes on complete messages. Throws std::length_error for an invalid
    // length; the stream can't be used any more then.
    void Read(const QByteArray &chunk, const std::function<void(const QByteArray &)> &onMessage);

    qsizetype Unfinished() const { return rest.size(); }

private:
    const qint64 largest;
    QByteArray rest;
};

}
