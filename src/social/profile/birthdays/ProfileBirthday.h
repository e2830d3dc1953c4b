#pragma once

#include "core/records/ProfileRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class LazyScreen;

// The birthday in a profile. The player can set his own only once, but always change who can see it.
class ProfileBirthday : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_VALUE(QString, text, "") // in the player's language
    SCENE_VALUE(bool, isHidden, false)
    SCENE_VALUE(bool, isVisible, true) // whether others can see the player's own
    SCENE_VALUE(bool, isSet, false)    // can't be changed any more
    SCENE_VALUE(bool, isLocked, false) // until the player has a higher level

public:
    static inline Ref<ProfileBirthday> instance;
    using SceneObject::SceneObject;

    void Show(const BirthdayData &birthday, bool isOwn);
    Q_INVOKABLE void Open();
    Q_INVOKABLE void ToggleVisible() { isVisible = !isVisible; }
    void Choose(int month, int day); // in the calendar of the player's language
    Q_INVOKABLE void Save();

protected:
    void Created() override { instance = this; }

private:
    Task Send(int day, int month);

    int chosenDay = 1, chosenMonth = 1;
};
