#include "Xxtea.h"

#include <QtEndian>

#include <vector>

namespace VNRPlexoConnection {

namespace {

constexpr quint32 Delta = 0x9e3779b9;

quint32 RoundsFor(std::span<quint32> words)
{
    return quint32(6 + 52 / words.size());
}

// The change of a word, depending on its two neighbours.
quint32 Mixed(quint32 before, quint32 after, quint32 sum, quint32 key)
{
    return ((before >> 5 ^ after << 2) + (after >> 3 ^ before << 4)) ^ ((sum ^ after) + (key ^ before));
}

quint32 KeyFor(size_t word, quint32 sum, const Xxtea::Key &key)
{
    return key[(word & 3) ^ (sum >> 2 & 3)];
}

std::vector<quint32> WordsOf(const QByteArray &bytes)
{
    std::vector<quint32> words((size_t(bytes.size()) + 3) / 4);
    const QByteArray padded = bytes + QByteArray(3, 0);
    for (size_t i = 0; i < words.size(); ++i)
        words[i] = qFromLittleEndian<quint32>(padded.constData() + i * 4);
    return words;
}

QByteArray BytesOf(const std::vector<quint32> &words)
{
    QByteArray bytes(qsizetype(words.size()) * 4, 0);
    for (size_t i = 0; i < words.size(); ++i)
        qToLittleEndian(words[i], bytes.data() + i * 4);
    return bytes;
}

}

void Xxtea::Encrypt(std::span<quint32> words, const Key &key)
{
    const size_t count = words.size();
    quint32 sum = 0;
    for (quint32 round = RoundsFor(words); round > 0; --round) {
        sum += Delta;
        for (size_t i = 0; i < count; ++i)
            words[i] +=
                Mixed(words[(i + count - 1) % count], words[(i + 1) % count], sum, KeyFor(i, sum, key));
    }
}

void Xxtea::Decrypt(std::span<quint32> words, const Key &key)
{
    const size_t count = words.size();
    for (quint32 sum = RoundsFor(words) * Delta; sum != 0; sum -= Delta) {
        for (size_t i = count; i-- > 0;)
            words[i] -=
                Mixed(words[(i + count - 1) % count], words[(i + 1) % count], sum, KeyFor(i, sum, key));
    }
}

QByteArray Xxtea::Encrypt(const QByteArray &plain, const Key &key)
{
    if (plain.isEmpty())
        return plain;
    std::vector<quint32> words = WordsOf(plain);
    words.push_back(quint32(plain.size()));
    Encrypt(std::span(words), key);
    return BytesOf(words);
}

QByteArray Xxtea::Decrypt(const QByteArray &encrypted, const Key &key)
{
    if (encrypted.isEmpty())
        return encrypted;
    if (encrypted.size() % 4 != 0 || encrypted.size() < 8)
        return {};
    std::vector<quint32> words = WordsOf(encrypted);
    Decrypt(std::span(words), key);
    const qsizetype size = words.back();
    if (size < encrypted.size() - 7 || size > encrypted.size() - 4)
        return {};
    return BytesOf(words).first(size);
}

}
