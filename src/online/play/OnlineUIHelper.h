#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Clips;
class Say;

// What the online game tells the player.
class OnlineUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Clips, errorPanel)
    SCENE_OPTIONAL(SceneObject, errorPanelTournamentIcon)
    SCENE_REF(Say, errorText)

public:
    static inline Ref<OnlineUIHelper> Instance;
    using SceneObject::SceneObject;

    // A short notice. Many features use it.
    void ShowPopupUI(const Words &words, bool canShowTournamentIcon = false);
    void ShowPopupUI(const QString &textFa, const QString &textEn, bool canShowTournamentIcon = false)
    {
        ShowPopupUI({ textEn, textFa }, canShowTournamentIcon);
    }
    void OpenErrorPanel(const QString &text, bool canShowTournamentIcon)
    {
        ShowPopupUI({ text, text }, canShowTournamentIcon);
    }

protected:
    void Created() override { Instance = this; }
};
