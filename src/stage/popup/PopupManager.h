#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Button;
class Caption;

// Asks the player questions in the main scene. Only one is shown at a time: a new one replaces it.
class PopupManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, popUp)
    SCENE_REF(Caption, text)
    SCENE_LIST(SceneObject, keys) // the buttons of questions and messages
    SCENE_REF(Caption, msgButton)

public:
    static inline Ref<PopupManager> instance;
    using SceneObject::SceneObject;
    using Answer = std::function<void(bool yes)>;

    Optional<SceneObject> mapRefundPopupObj; // offers to win back an entry fee

    enum Type { Question, Msg };

    // The popup closes with the answer. If a message has no caption for its button, the last one is kept.
    void CreatePopup(const Words &words, Type type, Answer onDone, const Words &msgButtonWords = {});
    void CreatePopup(const QString &faDis, const QString &enDis, Type type, Answer onDone,
                     const QString &msgButtonFaText = {}, const QString &msgButtonEnText = {})
    {
        CreatePopup({ enDis, faDis }, type, std::move(onDone), { msgButtonEnText, msgButtonFaText });
    }
    void Confirm(const Words &question, std::function<void()> onYes); // does nothing if the answer is no
    Q_INVOKABLE void OnSubmit(bool buttonClick);
    void OpenMapRefundPopup(Answer onDone);
    void CloseMapRefundPopup() { mapRefundPopupObj.SetActive(false); }
    bool IsOpen() const { return popUp->ActiveSelf(); }

protected:
    void Created() override;

private:
    Answer onSubmit;
};
