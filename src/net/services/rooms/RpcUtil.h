#pragma once

#include "net/connection/records/RoomRequests.h"
#include "platform/SceneObject.h"

namespace VexaNetworkRealTimePlexo {

// Functions that players can call on each other, by class, name and number of parameters. Their class derives
// from VexaNetworkRealTimeSceneBehaviourCallbacks, defines its name in the protocol, and registers them:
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

    // Calls go to the first object of a class that is registered, as long as it exists.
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

    // Throws VexaNetworkException if the function isn't registered.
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

// Override it to register functions with RpcUtil::Add.
class IRemoteCalls {
public:
    virtual void VexaNetworkRPC() {}
};

}
