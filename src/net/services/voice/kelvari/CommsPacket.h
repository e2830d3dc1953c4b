#pragma once

#include <QByteArray>
#include <QString>

#include <optional>
#include <vector>

// The packets of a voice chat. The host tells everybody who is there and with which id; then the players can
// exchange data directly.
struct CommsPacket {
    enum Type : quint8 { // with what follows the header
        Hello,           // to the host: nothing
        Relay,           // to the host: whom it is for, and another packet
        Welcome,         // from the host: the receiver's own id, and everybody else
        Joined,          // from the host: somebody
        Left,            // from the host: an id
        Handshake,       // the sender's id
        Voice            // the sender's id, and a frame of his voice
    };
    struct Client {
        quint16 id = 0;
        QString name;
    };

    Type type = Hello;
    quint32 session = 0; // random for each host
    quint16 id = 0;
    std::vector<Client> clients = {};
    std::vector<quint16> targets = {};
    quint16 number = 0;  // increases with each frame
    bool isLast = false; // followed by silence
    QByteArray content = {};

    QByteArray Write() const;
    // Empty if the data is invalid or damaged.
    static std::optional<CommsPacket> Read(const QByteArray &bytes);
};
