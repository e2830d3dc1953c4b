#pragma once

#include <QByteArray>

#include <memory>

// Decompresses an HTTP response, piece by piece.
class Inflater {
public:
    // "gzip" or "deflate". Servers send the latter with or without its header.
    explicit Inflater(const QByteArray &encoding);
    static bool Knows(const QByteArray &encoding);

    // Decompresses a piece. Throws std::runtime_error if it is damaged, or larger than `most` bytes.
    QByteArray Open(const QByteArray &piece, qint64 most);
    bool IsWhole() const { return whole; }

private:
    struct Stream;
    std::shared_ptr<Stream> stream;
    QByteArray first; // kept until they show which header is used
    bool isGZip;
    bool whole = false;
};
