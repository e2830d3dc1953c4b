#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Plays for the computer: after a short pause, it does what HokmAi decides.
class AiManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<AiManager> Instance;
    using SceneObject::SceneObject;

    Task AiPlayCard();
    Task AiChooseHokm();

protected:
    void Created() override { Instance = this; }
};
