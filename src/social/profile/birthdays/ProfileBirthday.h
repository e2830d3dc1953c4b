#pragma once

#include "core/records/ProfileRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Later;

// The birthday on a profile. The player tells his own once; who sees it he can change later.
class ProfileBirthday : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panel)
    SCENE_VALUE(QString, text, "") // as the player's language writes it
    SCENE_VALUE(bool, isHidden, false)
    SCENE_VALUE(bool, isVisible, true) // his own, to others
    SCENE_VALUE(bool, isSet, false)    // then only who sees it can be changed

public:
    static inline Ref<ProfileBirthday> instance;
    using SceneObject::SceneObject;

    void Show(const BirthdayData &birthday, bool isOwn);
    Q_INVOKABLE void Open();
    Q_INVOKABLE void ToggleVisible() { isVisible = !isVisible; }
    void Choose(int month, int day); // of the player's own calendar
    Q_INVOKABLE void Save();

protected:
    void Created() override { instance = this; }

private:
    Task Send(int day, int month);

    int chosenDay = 1, chosenMonth = 1;
};
