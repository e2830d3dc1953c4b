#pragma once

#include "EdgeLink.h"

#include "net/connection/PacketUtil.h"

// A connection over UDP. The client's first packet decides whether both sides encrypt.
class UdpLink : public EdgeLink {
protected:
    using EdgeLink::EdgeLink;

    QByteArray Packed(const QByteArray &message) const;
    void Receive(const QByteArray &packet);

private:
    VNRPlexoConnection::PacketUtil packets;
    std::optional<bool> isEncrypted;
};
