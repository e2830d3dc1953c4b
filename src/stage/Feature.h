#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Panels;

// The root of a feature in the main scene. It contains the feature's managers, which are invisible and exist
// from the start, and its screens, each in a `LazyScreen`. Its file can use `ui` for the main scene's panels
// and `manager` for the player.
class Feature : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Panels *ui READ Ui CONSTANT)
    Q_PROPERTY(SceneObject *manager READ Manager CONSTANT)
    SCENE_LIST(SceneObject, shortcuts)        // its buttons on the home screen, which are always there
    SCENE_LIST(SceneObject, passingShortcuts) // those that come and go, beside the cards

public:
    using SceneObject::SceneObject;

    static inline Ref<SceneObject> player; // the main scene's OwnPlayer

    static Panels *Ui();
    static SceneObject *Manager();

protected:
    void Created() override;
};
