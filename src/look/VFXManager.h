#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/records/Enumeration.h"

class Caption;

NAMED_ENUM(VFXMode, int, None, Low, High)

// The blur behind popups. The player's button switches between its modes.
class VFXManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Caption, buttonText)

public:
    using SceneObject::SceneObject;

    static VFXMode CurrentVFXMode();
    static void SetCurrentVFXMode(VFXMode mode);
    static QBindable<int> Changes() { return &changes; } // changes with the mode

    Q_INVOKABLE void SetVFX(); // selects the next mode

protected:
    void Enabled() override;

private:
    static inline QProperty<int> changes{ 0 };
};
