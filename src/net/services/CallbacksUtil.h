#pragma once

#include "platform/SceneObject.h"

// The listeners of a client: scene objects that implement some of its callback interfaces. Adding and
// removing takes effect with the next event.
class CallbacksUtil {
public:
    void AddCallbackTarget(SceneObject *target) { changes.push_back({ target, true }); }
    void RemoveCallbackTarget(SceneObject *target) { changes.push_back({ target, false }); }

    // Calls the function on all listeners, in the order in which they were added. An exception skips the
    // remaining ones.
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
