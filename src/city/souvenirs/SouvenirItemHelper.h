#pragma once

#include "core/records/ProfileRecords.h"
#include "platform/SceneBinding.h"
#include "platform/ui/Button.h"

class BasePlayer;

// A souvenir that somebody was given: which copy it is, and from whom.
class SouvenirItemHelper : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(int, number, 0) // of `total` that there will ever be
    SCENE_VALUE(int, total, 0)
    SCENE_VALUE(int, largest, 1)        // cells along a side, in a city
    SCENE_VALUE(bool, hasSender, false) // who is known
    SCENE_VALUE(bool, anonymous, false)

public:
    using Button::Button;

    void InitForAllSouvenirsPanel(const SouvenirClientData &copy);
    Q_INVOKABLE void OnClickThisSouvenir(); // what it is about
    static void ShowDescription(int souvenir);

private:
    int souvenir = 0;
};
