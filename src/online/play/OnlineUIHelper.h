#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Clips;
class Label;

// What the online game tells the player.
class OnlineUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Clips, errorPanel)
    SCENE_OPTIONAL(SceneObject, errorPanelTournamentIcon)
    SCENE_REF(Label, faErrorText)
    SCENE_REF(Label, enErrorText)

public:
    static inline Ref<OnlineUIHelper> Instance;
    using SceneObject::SceneObject;

    // A short notice, in reading order. Many features use it.
    void ShowPopupUI(const QString &textFa, const QString &textEn, bool canShowTournamentIcon = false);
    void OpenErrorPanel(const QString &text, bool canShowTournamentIcon);

protected:
    void Created() override { Instance = this; }
};
