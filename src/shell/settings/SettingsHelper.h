#pragma once

#include "stage/audio/SoundSettings.h"

class Button;
class Label;

// The player's settings: music, sounds, the language, the way to the makers, and what they ask him for: his
// id and the game's version.
class SettingsHelper : public SoundSettings {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(Button, language)
    SCENE_OPTIONAL(Button, instagram)  // these three only where the server has set a link
    SCENE_VALUE(int, instagramGift, 0) // coins for the first visit
    SCENE_OPTIONAL(Button, telegram)
    SCENE_VALUE(int, telegramGift, 0)
    SCENE_OPTIONAL(Button, contact)
    SCENE_OPTIONAL(Button, account) // copies the id
    SCENE_VALUE(QString, clientId, "")
    SCENE_OPTIONAL(Label, version)

public:
    using SoundSettings::SoundSettings;

protected:
    void Created() override;
    void Enabled() override;

private:
    void SetFreeCoinValue();
};
