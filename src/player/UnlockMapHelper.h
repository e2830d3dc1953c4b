#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sprite.h"

class Label;
class Picture;

// One city that has opened.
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

// Tells the player which cities a new level has opened, and takes him to the last of them.
class UnlockMapHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, unlockPanel)
    SCENE_REF(SceneObject, unlockContent)
    SCENE_TEMPLATE(unlockItem)
    SCENE_REF(Label, unlockLevelText)
    SCENE_VALUE(bool, leaving, false) // by itself

public:
    static inline Ref<UnlockMapHelper> Instance;
    using SceneObject::SceneObject;

    // With the next level-up. One that opens with the first level has never been closed.
    void Announce(int level, const Words &name, const Sprite &icon, const std::function<void()> &wayThere);
    Task IECheckLevel(); // shows what was announced, for four seconds at most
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
    std::function<void()> wayThere; // to the last of them
};
