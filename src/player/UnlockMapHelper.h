#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sprite.h"

class Label;
class Picture;

// A city that has been unlocked.
class UnlockItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Label, titleEn)
    SCENE_REF(Label, titleFa)
    SCENE_REF(Picture, icon)

public:
    using SceneObject::SceneObject;

    void Init(const QString &english, const QString &farsi, const Sprite &picture);
};

// Shows which cities a new level has unlocked, and opens the last of them on request.
class UnlockMapHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, unlockPanel)
    SCENE_REF(SceneObject, unlockContent)
    SCENE_TEMPLATE(unlockItem)
    SCENE_REF(Label, unlockLevelText)
    SCENE_VALUE(bool, leaving, false) // while it fades out

public:
    static inline Ref<UnlockMapHelper> Instance;
    using SceneObject::SceneObject;

    // Shown at the next new level. Cities that open at level 1 are ignored.
    void Announce(int level, const Words &name, const Sprite &icon, const std::function<void()> &wayThere);
    Task IECheckLevel(); // closes by itself after four seconds
    Q_INVOKABLE void GoToUnlockMap();

protected:
    void Created() override;

private:
    void CheckLevel(int level);

    struct Unlock {
        Words name;
        Sprite icon;
    };
    std::vector<Unlock> unlocks;
    std::function<void()> wayThere; // opens the last of them
};
