#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Button;
class Label;

// The main scene's question to the player. One at a time: a later question takes the place of an earlier one.
class PopupManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, popUp)
    SCENE_REF(Label, disFa)
    SCENE_REF(Label, disEn)
    SCENE_REF(SceneObject, questionKeys)
    SCENE_REF(SceneObject, messageKeys)
    SCENE_LIST(Button, yes)
    SCENE_REF(Button, no)

public:
    static inline Ref<PopupManager> instance;
    using SceneObject::SceneObject;
    using Answer = std::function<void(bool yes)>;

    enum Type { Question, Msg };

    // `faDis` as a Label shows it. The popup closes with the answer.
    void CreatePopup(const QString &faDis, const QString &enDis, Type type, Answer onDone);
    void OnSubmit(bool buttonClick);

protected:
    void Created() override;

private:
    Answer onSubmit;
};
