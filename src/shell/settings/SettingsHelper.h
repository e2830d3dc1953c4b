#pragma once

#include "stage/audio/SoundSettings.h"

class Button;
class Label;

// The player's settings for music, sounds and language, links to the developers, and what their support asks
// for: the player's id and the game's version.
class SettingsHelper : public SoundSettings {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(Button, language)
    SCENE_OPTIONAL(Button, instagram)  // this and the next two need a link from the server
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
