#pragma once

#include "platform/SceneObject.h"

// Who hears what one client has to tell: scene objects, each by those of the client's interfaces that it has.
// Whoever is added or removed counts from the next event on.
class CallbacksUtil {
public:
    void AddCallbackTarget(SceneObject *target) { changes.push_back({ target, true }); }
    void RemoveCallbackTarget(SceneObject *target) { changes.push_back({ target, false }); }

    // Calls it on all, in the order in which they were added. When it fails on one, the rest doesn't hear it.
    template <class Interface, class... Parameters>
    void Raise(void (Interface::*callback)(Parameters...), std::type_identity_t<Parameters>... arguments)
    {
        UpdateCallbackTargets();
        const auto now = targets;
        for (const Ref<SceneObject> &target : now) {
            if (auto *hearer = dynamic_cast<Interface *>(target.OrNull()))
                (hearer->*callback)(arguments...);
        }
    }

private:
    struct CallbackTargetChange {
        Ref<SceneObject> target;
        bool addTarget;
    };

    void UpdateCallbackTargets();

    std::vector<CallbackTargetChange> changes;
    std::vector<Ref<SceneObject>> targets;
};
