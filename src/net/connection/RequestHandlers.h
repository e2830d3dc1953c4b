#pragma once

#include "records/RoomRequests.h"

#include <typeinfo>

namespace VNRPlexoConnection {

// Creates the packets of all requests. Each action has its own type of record.
class RequestHandlers {
public:
    // Throws std::invalid_argument if the record has the wrong type.
    template <class Request>
    static VexaNetworkOutgoingPacket HandleAction(OutgoingPacketActions action, Request request)
    {
        CheckAction(action, typeid(Request));
        if constexpr (requires { request.RoomOption; })
            Normalise(request.RoomOption);
        return { .Action = action, .Payload = ToMessagePack(request) };
    }

private:
    static void CheckAction(OutgoingPacketActions action, const std::type_info &record);
    static void Normalise(Nullable<RoomOption> &option);
};

}
