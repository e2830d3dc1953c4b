#pragma once

#include "look/Label.h"

// Tells whoever builds the game which servers it talks to: put it into a scene for that.
class GUINotification : public Label {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit GUINotification(QQuickItem *parent = nullptr);

protected:
    void Update(float seconds) override;
};
