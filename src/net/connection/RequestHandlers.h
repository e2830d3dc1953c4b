#pragma once

#include "records/RoomRequests.h"

#include <typeinfo>

namespace VNRPlexoConnection {

// Makes the envelopes of all requests. Each action has one type of record that it carries.
class RequestHandlers {
public:
    // Throws std::invalid_argument when the action doesn't carry such a record.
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
