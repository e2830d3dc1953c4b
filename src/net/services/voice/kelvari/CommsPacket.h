#pragma once

#include <QByteArray>
#include <QString>

#include <optional>
#include <vector>

// What the players of a talk send each other. The host tells each who is there and under which number; then
// they speak to one another directly.
struct CommsPacket {
    enum Type : quint8 { // what is written after the head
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
    quint32 session = 0; // each host's has a number of its own
    quint16 id = 0;
    std::vector<Client> clients = {};
    std::vector<quint16> targets = {};
    quint16 number = 0;  // of the frame, counting up
    bool isLast = false; // silence follows
    QByteArray content = {};

    QByteArray Write() const;
    // Nothing when it was cut or changed on its way, or is none.
    static std::optional<CommsPacket> Read(const QByteArray &bytes);
};
