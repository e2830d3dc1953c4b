#pragma once

#include "net/connection/records/RoomRequests.h"
#include "platform/SceneObject.h"

namespace VexaNetworkRealTimePlexo {

// The functions that players call on each other, by class, name and number of parameters. A class that has
// some derives from VexaNetworkRealTimeSceneBehaviourCallbacks, knows its name on the wire and lists them:
//
//     static constexpr char FullName[] = "OnlineSystem.Cores.OnlineEventManager";
//
//     void VexaNetworkRPC() override
//     {
//         RpcUtil::Add(this, "OnEmojiReaction", &OnlineEventManager::OnEmojiReaction);
//     }
class RpcUtil {
public:
    using Parameters = std::vector<WireTree>;

    // The first object of a class that is met takes the calls, for as long as it lives.
    template <class Component, class... Types>
    static void Add(Component *component, const char *name, void (Component::*function)(Types...))
    {
        const auto call = [=](const Parameters &parameters) {
            [[maybe_unused]] const WireTree *next = parameters.data();
            std::tuple<std::decay_t<Types>...> values{
                next++->Root().template Get<std::decay_t<Types>>()...
            };
            std::apply([&](auto &...value) { (component->*function)(value...); }, values);
        };
        Add({ Component::FullName, name, sizeof...(Types) }, { component, call });
    }

    // Throws VexaNetworkException when nobody has the function.
    static void Call(const VNRPlexoConnection::RpcRequestPacket &call);

private:
    using Key = std::tuple<QString, QString, size_t>;
    struct Function {
        Ref<SceneObject> component;
        std::function<void(const Parameters &)> call;
    };

    static void Add(const Key &key, const Function &function);
    static Function GetFunction(const VNRPlexoConnection::RpcRequestPacket &call,
                                const Parameters &parameters);

    static inline std::map<Key, Function> functions;
};

// Lists with RpcUtil::Add what others may call.
class IRemoteCalls {
public:
    virtual void VexaNetworkRPC() {}
};

}
