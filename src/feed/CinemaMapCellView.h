#pragma once

#include "FeedRecords.h"
#include "platform/ui/Button.h"
#include "platform/ui/Sprite.h"

// A map with live games. A tap shows them.
class CinemaMapCellView : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, nameEn, "")
    SCENE_VALUE(QString, nameFa, "")
    SCENE_VALUE(QString, mapSprite, "")
    SCENE_VALUE(int, players, 0)

public:
    using Button::Button;

    void SetData(const VexaCinemaGameModeData &entry);

protected:
    void Created() override;

private:
    QString gameModeName;
};
