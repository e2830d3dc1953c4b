#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Button;
class Say;

// The main scene's questions to the player. One at a time: a later one takes the place of an earlier one.
class PopupManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, popUp)
    SCENE_REF(Say, text)
    SCENE_LIST(SceneObject, keys) // the buttons of a question, and the one of a message
    SCENE_REF(Say, msgButton)

public:
    static inline Ref<PopupManager> instance;
    using SceneObject::SceneObject;
    using Answer = std::function<void(bool yes)>;

    Optional<SceneObject> mapRefundPopupObj; // offers to win back a fee

    enum Type { Question, Msg };

    // The popup closes with the answer. A message keeps the button's last caption.
    void CreatePopup(const Words &words, Type type, Answer onDone, const Words &msgButtonWords = {});
    void CreatePopup(const QString &faDis, const QString &enDis, Type type, Answer onDone,
                     const QString &msgButtonFaText = {}, const QString &msgButtonEnText = {})
    {
        CreatePopup({ enDis, faDis }, type, std::move(onDone), { msgButtonEnText, msgButtonFaText });
    }
    void Confirm(const Words &question, std::function<void()> onYes); // a no changes nothing
    Q_INVOKABLE void OnSubmit(bool buttonClick);
    void OpenMapRefundPopup(Answer onDone);
    void CloseMapRefundPopup() { mapRefundPopupObj.SetActive(false); }
    bool IsOpen() const { return popUp->ActiveSelf(); }

protected:
    void Created() override;

private:
    Answer onSubmit;
};
