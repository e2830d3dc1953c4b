#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Say;

// Sits beside a new player and tells him what happens, up to the first trick that his team wins.
class TableGuide : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, bubble)
    SCENE_REF(Say, words)

public:
    using SceneObject::SceneObject;

protected:
    void Update(float seconds) override;

private:
    QString Topic() const;

    QString told;
};
