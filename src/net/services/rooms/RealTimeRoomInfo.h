#pragma once

#include "net/connection/records/RoomRequests.h"

namespace VexaNetworkRealTimePlexo {

// The data of a room, in a list or joined.
class RealTimeRoomInfo {
public:
    template <std::derived_from<VNRPlexoConnection::RoomDescription> Record>
    explicit RealTimeRoomInfo(const Record &room)
    {
        UpdateData(room, room.Properties);
    }

    std::map<QString, QString> Properties;

    const QString &Id() const { return data.Id; }
    const QString &Type() const { return data.Type; }
    int PlayerCount() const { return data.PlayerCount; }
    int MaxPlayer() const { return data.MaxPlayer; }
    bool IsPrivate() const { return data.IsPrivate; } // it has a password
    const QString &MasterClientId() const { return data.MasterClientId; }

    // The setters ask the server for the change.
    bool IsOpen() const { return data.IsOpen; }
    bool IsVisible() const { return data.IsVisible; }
    int PlayersTtl() const { return data.PlayersTtl; } // how long the seats of disconnected players are kept
    int EmptyRoomTtl() const { return data.EmptyRoomTtl; }
    void SetIsOpen(bool isOpen);
    void SetIsVisible(bool isVisible);
    void SetPlayersTtl(int ttl);
    void SetEmptyRoomTtl(int ttl);

    bool operator==(const RealTimeRoomInfo &other) const { return Id() == other.Id(); }

protected:
    void UpdateData(const VNRPlexoConnection::RoomDescription &room,
                    const VNRPlexoConnection::TextMap &properties);

    VNRPlexoConnection::RoomDescription data;

private:
    template <class T>
    void Set(VNRPlexoConnection::RoomActions action, T &field, T value,
             T VNRPlexoConnection::RoomDataRequestPacket::*sent);
};

}
