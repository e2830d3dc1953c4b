#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Caption;
class Clips;
class Picture;

// A notification with buttons, above everything else on the screen. A new one replaces the current one.
class NotifPanel : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Clips, anim) // "NotifOpen" and "NotifClose"
    SCENE_REF(SceneObject, yesBtn)
    SCENE_REF(SceneObject, noBtn)
    SCENE_REF(SceneObject, getBtn)
    SCENE_REF(SceneObject, okBtn)
    SCENE_REF(Caption, faTitle)
    SCENE_REF(Caption, faMsg)
    SCENE_REF(Picture, logo)

public:
    static inline Ref<NotifPanel> instance;
    using SceneObject::SceneObject;

    enum Type {
        Game,
        Gift,
        Normal,
        Invite,
        Prediction,
        Birthday,
        ProfileGift,
        SouvenirGift,
        SouvenirCityGift
    };

    // `onDone` has to close it.
    void IngameNotif(const QString &newTitle, const QString &newMsg, Type type, bool haveGift,
                     std::function<void(bool)> onDone);
    void Close();
    Q_INVOKABLE void OnSubmit(bool buttonClick);

protected:
    void Created() override;

private:
    void ShowWords();

    QString title, msg; // not translated
    std::function<void(bool)> onSubmit;
    QPropertyNotifier language;
};
