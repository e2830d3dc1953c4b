#pragma once

#include <QByteArray>

#include <array>
#include <span>

namespace VNRPlexoConnection {

// The block cipher XXTEA.
class Xxtea {
public:
    using Key = std::array<quint32, 4>;

    // In place; at least two words.
    static void Encrypt(std::span<quint32> words, const Key &key);
    static void Decrypt(std::span<quint32> words, const Key &key);

    // For any number of bytes: they are converted to little-endian words, followed by their length. Empty
    // data stays empty.
    static QByteArray Encrypt(const QByteArray &plain, const Key &key);
    // Null if the data is invalid.
    static QByteArray Decrypt(const QByteArray &encrypted, const Key &key);
};

}
