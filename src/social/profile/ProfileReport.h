#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class InputField;
class LazyScreen;

// Reports a profile to the administrators.
class ProfileReport : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_REF(InputField, messageInputField) // set when the form is created
    SCENE_VALUE(int, maxChar, 200)

public:
    static inline Ref<ProfileReport> instance;
    using SceneObject::SceneObject;
    static constexpr int minChar = 10;

    Q_INVOKABLE void Open();
    Q_INVOKABLE void Send();

protected:
    void Created() override { instance = this; }

private:
    Task SendTo(QString playerId, QString message);
};
