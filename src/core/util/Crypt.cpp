#include "Crypt.h"

#include <QRandomGenerator>

#include <openssl/evp.h>

#include <memory>
#include <stdexcept>

namespace {

constexpr int Block = 16;

QByteArray Ascii(const QString &text)
{
    QByteArray bytes;
    for (const QChar letter : text)
        bytes += letter.unicode() < 128 ? char(letter.unicode()) : '?';
    return bytes;
}

const EVP_CIPHER *CipherFor(const QByteArray &key)
{
    switch (key.size()) {
    case 16:
        return EVP_aes_128_ecb();
    case 24:
        return EVP_aes_192_ecb();
    case 32:
        return EVP_aes_256_ecb();
    default:
        throw std::invalid_argument("a key must have 16, 24 or 32 characters");
    }
}

QByteArray Aes(const QByteArray &from, const QString &secret, bool encrypts)
{
    const QByteArray key = Ascii(secret);
    const EVP_CIPHER *kind = CipherFor(key);
    if (from.size() % Block != 0)
        throw std::invalid_argument("the data isn't a multiple of the block size");
    const auto bytes = [](const QByteArray &data) {
        return reinterpret_cast<const unsigned char *>(data.constData());
    };
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(),
                                                                                 EVP_CIPHER_CTX_free);
    QByteArray to(from.size(), 0);
    int size = 0;
    if (!EVP_CipherInit_ex(cipher.get(), kind, nullptr, bytes(key), nullptr, encrypts) ||
        !EVP_CIPHER_CTX_set_padding(cipher.get(), 0) ||
        !EVP_CipherUpdate(cipher.get(), reinterpret_cast<unsigned char *>(to.data()), &size, bytes(from),
                          int(from.size())))
        throw std::runtime_error("AES failed");
    return to;
}

}

QString Crypt::GenerateKey()
{
    QString key;
    while (key.size() < Block)
        key += QChar(u'0' + QRandomGenerator::system()->bounded(10));
    return key;
}

QString Crypt::GenerateKey(const QString &proposedKey, QChar padChar)
{
    return proposedKey.leftJustified(Block, padChar);
}

QByteArray Crypt::Encrypt(const QString &data, const QString &secret)
{
    QByteArray plain = data.toUtf8();
    Pad(plain);
    return Aes(plain, secret, true);
}

QString Crypt::Decrypt(const QByteArray &data, const QString &secret)
{
    QByteArray plain = Aes(data, secret, false);
    Unpad(plain);
    return QString::fromUtf8(plain);
}

void Crypt::Pad(QByteArray &data)
{
    data.append((Block - data.size() % Block) % Block, '\0');
}

void Crypt::Unpad(QByteArray &data)
{
    while (data.endsWith('\0'))
        data.chop(1);
}
