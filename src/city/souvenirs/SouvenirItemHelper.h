#pragma once

#include "core/records/ProfileRecords.h"
#include "platform/SceneBinding.h"
#include "platform/ui/Button.h"

class BasePlayer;

// A souvenir that a player has received: the number of the copy, and who gave it.
class SouvenirItemHelper : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(int, number, 0) // of `total` copies
    SCENE_VALUE(int, total, 0)
    SCENE_VALUE(int, largest, 1)        // its largest size in a city, in cells
    SCENE_VALUE(bool, hasSender, false) // if the server names him
    SCENE_VALUE(bool, anonymous, false)

public:
    using Button::Button;

    void InitForAllSouvenirsPanel(const SouvenirClientData &copy);
    Q_INVOKABLE void OnClickThisSouvenir(); // shows its description
    static void ShowDescription(int souvenir);

private:
    int souvenir = 0;
};
