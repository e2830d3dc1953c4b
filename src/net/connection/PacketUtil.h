#pragma once

#include "platform/records/Enumeration.h"

#include <QByteArray>

#include <atomic>

namespace VNRPlexoConnection {

NAMED_ENUM(EncryptionType, quint8, None, Aes256, Xxtea)

// Encrypts and decrypts packets of the UDP protocols. Each packet contains its own key, so this is only
// obfuscation: never rely on it for secrecy.
class PacketUtil {
public:
    // Both throw VexaNetworkException.
    QByteArray CreatePacket(const QByteArray &payload) const;
    // Null without a payload. This side then switches to the cipher of the received packet.
    QByteArray ReadPacket(const QByteArray &packet);

    std::atomic<VNRPlexoConnection::EncryptionType> EncryptionType =
        VNRPlexoConnection::EncryptionType::Xxtea;
};

}
