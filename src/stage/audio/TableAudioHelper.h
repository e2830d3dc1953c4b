#pragma once

#include "platform/SceneObject.h"

// Stands on the card table: its music plays while the table is shown.
class TableAudioHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

protected:
    void Enabled() override;
    void Disabled() override;
};
