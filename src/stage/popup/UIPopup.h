#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/services/Sounds.h"

#include <functional>

class Button;
class RtlLabel;

// The popup of the start: a message with one button, a question, or a question for a text.
class UIPopup : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(RtlLabel, titleLbl)
    SCENE_REF(RtlLabel, msgLbl)
    SCENE_REF(Button, acceptButton)
    SCENE_REF(Button, cancelButton)
    SCENE_REF(Button, okButton)
    SCENE_REF(SceneObject, inputBox)
    SCENE_VALUE(QString, okText, "") // of the accepting button

public:
    using SceneObject::SceneObject;
    using Answer = std::function<void(bool accepted)>;

    enum Type { Ballon, Question, Inputbox };

    // Texts in reading order. `closeable` buttons also close it; else the caller does.
    void Show(const QString &msg, Type type, const Answer &callBack, bool closeable,
              const QString &okButtonTitle = {}, const QString &title = {});
    void Show();
    void CloseWindows();

private:
    SoundSource audioSource{ "effects" };
};
