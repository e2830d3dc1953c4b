#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Panels;

// The root of a feature in the main scene. It holds the feature's managers, which have no looks and are there
// from the start, and its screens, each of them a `Later`. In its file the shell is at hand as `ui`, and the
// player as `manager`.
class Feature : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Panels *ui READ Ui CONSTANT)
    Q_PROPERTY(SceneObject *manager READ Manager CONSTANT)
    SCENE_LIST(SceneObject, shortcuts) // its buttons at home

public:
    using SceneObject::SceneObject;

    static inline Ref<SceneObject> player; // the main scene's OwnPlayer

    static Panels *Ui();
    static SceneObject *Manager();

protected:
    void Created() override;
};
