#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/records/Enumeration.h"

class Say;

NAMED_ENUM(VFXMode, int, None, Low, High)

// How far out of focus the screen lies behind a popup. The player's button goes through the modes.
class VFXManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Say, buttonText)

public:
    using SceneObject::SceneObject;

    static VFXMode CurrentVFXMode();
    static void SetCurrentVFXMode(VFXMode mode);
    static QBindable<int> Changes() { return &changes; } // of the mode

    Q_INVOKABLE void SetVFX(); // the next mode

protected:
    void Enabled() override;

private:
    static inline QProperty<int> changes{ 0 };
};
