#pragma once

#include <QByteArray>

#include <memory>

// Opens the packed body of an answer, piece by piece.
class Inflater {
public:
    // "gzip", or "deflate", which servers send with and without the header that it should have.
    explicit Inflater(const QByteArray &encoding);
    static bool Knows(const QByteArray &encoding);

    // What the piece yields. Throws std::runtime_error when it is damaged or yields more than `most` bytes.
    QByteArray Open(const QByteArray &piece, qint64 most);
    bool IsWhole() const { return whole; }

private:
    struct Stream;
    std::shared_ptr<Stream> stream;
    QByteArray first; // the bytes that tell which header there is
    bool isGZip;
    bool whole = false;
};
