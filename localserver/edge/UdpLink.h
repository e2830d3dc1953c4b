#pragma once

#include "EdgeLink.h"

#include "net/connection/PacketUtil.h"

// A link over UDP, whose client decides with its first packet whether both use the encrypted envelope.
class UdpLink : public EdgeLink {
protected:
    using EdgeLink::EdgeLink;

    QByteArray Packed(const QByteArray &message) const;
    void Receive(const QByteArray &packet);

private:
    VNRPlexoConnection::PacketUtil packets;
    std::optional<bool> isEncrypted;
};
