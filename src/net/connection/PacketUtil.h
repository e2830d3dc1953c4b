#pragma once

#include "platform/records/Enumeration.h"

#include <QByteArray>

#include <atomic>

namespace VNRPlexoConnection {

NAMED_ENUM(EncryptionType, quint8, None, Aes256, Xxtea)

// Wraps what a link sends over UDP and opens what it receives. The key of each packet travels in it for all
// to read, so this hides nothing from anybody: nothing may count on it for secrecy.
class PacketUtil {
public:
    // Both throw VexaNetworkException.
    QByteArray CreatePacket(const QByteArray &payload) const;
    // Null when the payload is none. From then on this side uses the cipher of the other.
    QByteArray ReadPacket(const QByteArray &packet);

    std::atomic<VNRPlexoConnection::EncryptionType> EncryptionType =
        VNRPlexoConnection::EncryptionType::Xxtea;
};

}
