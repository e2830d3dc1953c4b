#pragma once

#include "VexaNetworkOutgoingPacket.h"

namespace VNRPlexoConnection {

// Parse received data; the result is null if it is invalid.
class PacketsConverterUtil {
public:
    template <class Record>
    static Nullable<Record> Read(const QByteArray &bytes)
    {
        try {
            return FromMessagePack<Nullable<Record>>(bytes);
        } catch (const RecordError &) {
            return {};
        }
    }

    // Parses a packet's payload. The packet's action determines the type of the record.
    template <class Record>
    static Nullable<Record> PayloadOf(const VexaNetworkOutgoingPacket &packet)
    {
        return Read<Record>(packet.Payload);
    }
};

}
