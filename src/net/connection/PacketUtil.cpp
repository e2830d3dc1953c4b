#include "PacketUtil.h"

#include "VexaNetworkException.h"
#include "Xxtea.h"

#include <QRandomGenerator>
#include <QtEndian>

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <memory>

namespace VNRPlexoConnection {

namespace {

constexpr qsizetype HeaderSize = 8;
constexpr int BlockSize = 16;

unsigned char *Bytes(QByteArray &bytes)
{
    return reinterpret_cast<unsigned char *>(bytes.data());
}

const unsigned char *Bytes(const QByteArray &bytes)
{
    return reinterpret_cast<const unsigned char *>(bytes.constData());
}

QByteArray AesKey(qint32 key)
{
    const QByteArray password = QByteArray::number(key);
    const QByteArray salt("VNRPlexoConnection"); // must be the same on both sides
    QByteArray derived(32, 0);
    PKCS5_PBKDF2_HMAC(password.constData(), int(password.size()), Bytes(salt), int(salt.size()), 1000,
                      EVP_sha256(), int(derived.size()), Bytes(derived));
    return derived;
}

QByteArray Aes(const QByteArray &from, const QByteArray &start, qint32 key, bool encrypts)
{
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(),
                                                                                 EVP_CIPHER_CTX_free);
    QByteArray to(from.size() + BlockSize, 0);
    int size = 0;
    int last = 0;
    const bool isDone = EVP_CipherInit_ex(cipher.get(), EVP_aes_256_cbc(), nullptr, Bytes(AesKey(key)),
                                          Bytes(start), encrypts) &&
                        EVP_CipherUpdate(cipher.get(), Bytes(to), &size, Bytes(from), int(from.size())) &&
                        EVP_CipherFinal_ex(cipher.get(), Bytes(to) + size, &last);
    if (!isDone)
        throw std::invalid_argument("the payload can't be decrypted");
    return to.first(size + last);
}

QByteArray Encrypted(const QByteArray &payload, EncryptionType type, qint32 key)
{
    if (type == EncryptionType::None)
        return payload;
    if (type == EncryptionType::Xxtea)
        return Xxtea::Encrypt(payload, { quint32(key) });
    QByteArray start(BlockSize, 0);
    RAND_bytes(Bytes(start), BlockSize);
    return start + Aes(payload, start, key, true);
}

QByteArray Decrypted(const QByteArray &payload, EncryptionType type, qint32 key)
{
    if (type == EncryptionType::None)
        return payload;
    if (type == EncryptionType::Xxtea)
        return Xxtea::Decrypt(payload, { quint32(key) });
    if (payload.size() < 2 * BlockSize)
        throw std::length_error("the payload is cut off");
    return Aes(payload.mid(BlockSize), payload.first(BlockSize), key, false);
}

}

QByteArray PacketUtil::CreatePacket(const QByteArray &payload) const
{
    try {
        auto *random = QRandomGenerator::global();
        const VNRPlexoConnection::EncryptionType type = EncryptionType;
        const auto key = qint32(random->generate());
        QByteArray packet(HeaderSize, 0);
        packet[0] = char(random->bounded(255));
        packet[1] = char(type);
        packet[2] = char(random->bounded(255));
        qToLittleEndian(key, packet.data() + 3);
        packet[7] = char(random->bounded(255));
        return packet + Encrypted(payload, type, key);
    } catch (const std::exception &failure) {
        throw VexaNetworkException(std::string("CREATE_PACKET ERR : ") + failure.what());
    }
}

QByteArray PacketUtil::ReadPacket(const QByteArray &packet)
{
    try {
        if (packet.size() < HeaderSize)
            throw std::length_error("the packet is cut off");
        const auto type = VNRPlexoConnection::EncryptionType(packet[1]);
        if (type > VNRPlexoConnection::EncryptionType::Xxtea)
            throw std::out_of_range("unknown cipher " + std::to_string(int(type)));
        const QByteArray payload =
            Decrypted(packet.mid(HeaderSize), type, qFromLittleEndian<qint32>(packet.constData() + 3));
        EncryptionType = type;
        return payload;
    } catch (const std::exception &failure) {
        throw VexaNetworkException(std::string("READ_PACKET ERR : ") + failure.what());
    }
}

}
