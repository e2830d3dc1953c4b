#include "CommsPacket.h"

#include <QDataStream>
#include <QIODevice>

namespace {

constexpr size_t MaxClients = 1000;
constexpr qsizetype CheckBytes = 2;

QDataStream &operator<<(QDataStream &to, const CommsPacket::Client &client)
{
    return to << client.id << client.name.toUtf8();
}

QDataStream &operator>>(QDataStream &from, CommsPacket::Client &client)
{
    QByteArray name;
    from >> client.id >> name;
    client.name = QString::fromUtf8(name);
    return from;
}

template <class Item>
void WriteAll(QDataStream &to, const std::vector<Item> &items)
{
    to << quint16(items.size());
    for (const Item &item : items)
        to << item;
}

template <class Item>
void ReadAll(QDataStream &from, std::vector<Item> &items)
{
    quint16 count = 0;
    from >> count;
    for (; count > 0 && items.size() < MaxClients && from.status() == QDataStream::Ok; --count)
        from >> items.emplace_back();
}

}

QByteArray CommsPacket::Write() const
{
    QByteArray bytes;
    QDataStream to(&bytes, QIODevice::WriteOnly);
    to << quint8(type) << session << id;
    if (type == Welcome || type == Joined)
        WriteAll(to, clients);
    if (type == Relay)
        WriteAll(to, targets);
    if (type == Voice)
        to << number << isLast;
    to.writeRawData(content.constData(), int(content.size()));
    to << qChecksum(bytes);
    return bytes;
}

std::optional<CommsPacket> CommsPacket::Read(const QByteArray &bytes)
{
    const qsizetype size = bytes.size() - CheckBytes;
    if (size <= 0)
        return {};
    QDataStream from(bytes);
    quint8 type = 0;
    CommsPacket packet;
    from >> type >> packet.session >> packet.id;
    packet.type = Type(type);
    if (packet.type == Welcome || packet.type == Joined)
        ReadAll(from, packet.clients);
    if (packet.type == Relay)
        ReadAll(from, packet.targets);
    if (packet.type == Voice)
        from >> packet.number >> packet.isLast;
    const qint64 read = from.device()->pos();
    if (from.status() != QDataStream::Ok || read > size || type > Voice)
        return {};
    packet.content = bytes.mid(read, size - read);
    quint16 check = 0;
    QDataStream(bytes.last(CheckBytes)) >> check;
    if (check != qChecksum(QByteArrayView(bytes).first(size)))
        return {};
    return packet;
}
