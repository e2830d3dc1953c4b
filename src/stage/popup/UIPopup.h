#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/services/Sounds.h"

#include <functional>

class Button;
class RtlLabel;

// The popup of the boot scene: a message, a question, or a text input.
class UIPopup : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(RtlLabel, titleLbl)
    SCENE_REF(RtlLabel, msgLbl)
    SCENE_REF(Button, acceptButton)
    SCENE_REF(Button, cancelButton)
    SCENE_REF(Button, okButton)
    SCENE_REF(SceneObject, inputBox)
    SCENE_VALUE(QString, okText, "") // of the confirming button

public:
    using SceneObject::SceneObject;
    using Answer = std::function<void(bool accepted)>;

    enum Type { Ballon, Question, Inputbox };

    // Texts are in reading order. With `closeable`, the buttons close the popup; otherwise, the caller has
    // to.
    void Show(const QString &msg, Type type, const Answer &callBack, bool closeable,
              const QString &okButtonTitle = {}, const QString &title = {});
    void Show();
    void CloseWindows();

private:
    SoundSource audioSource{ "effects" };
};
