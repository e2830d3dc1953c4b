#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QStringList>

class Label;

// Shows over the game what it logs, so that support can see it on a player's device. The server switches it
// on for one run.
class LogConsole : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Label, text)

public:
    using SceneObject::SceneObject;

    void Listen(); // stays until the game ends
    void Write(const QString &line);

private:
    QStringList lines;
};
