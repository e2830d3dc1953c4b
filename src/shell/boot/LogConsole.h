#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QStringList>

class Label;

// Shows the game's log on the screen, so that support can see it on a player's device. The server enables it
// for a single start.
class LogConsole : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Label, text)

public:
    using SceneObject::SceneObject;

    void Listen(); // until the game ends
    void Write(const QString &line);

private:
    QStringList lines;
};
