#pragma once

#include "look/Label.h"

// For developers: shows which servers the game uses, when it is added to a scene.
class GUINotification : public Label {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit GUINotification(QQuickItem *parent = nullptr);

protected:
    void Update(float seconds) override;
};
