#pragma once

#include "VexaNetworkOutgoingPacket.h"

namespace VNRPlexoConnection {

// Readers of what the other side sends, which give null for what is no such record.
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

    // The record in an envelope's payload. Its action tells which one that is.
    template <class Record>
    static Nullable<Record> PayloadOf(const VexaNetworkOutgoingPacket &packet)
    {
        return Read<Record>(packet.Payload);
    }
};

}
