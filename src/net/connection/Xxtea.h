#pragma once

#include <QByteArray>

#include <array>
#include <span>

namespace VNRPlexoConnection {

// The block cipher XXTEA.
class Xxtea {
public:
    using Key = std::array<quint32, 4>;

    // At least two words, in place.
    static void Encrypt(std::span<quint32> words, const Key &key);
    static void Decrypt(std::span<quint32> words, const Key &key);

    // Bytes of any number: as little-endian words, with their number in one more. Nothing stays nothing.
    static QByteArray Encrypt(const QByteArray &plain, const Key &key);
    // Null when this can't have come from there.
    static QByteArray Decrypt(const QByteArray &encrypted, const Key &key);
};

}
