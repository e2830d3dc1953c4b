#pragma once

#include "platform/SceneObject.h"

// Plays the table's music while the card table is visible.
class TableAudioHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

protected:
    void Enabled() override;
    void Disabled() override;
};
