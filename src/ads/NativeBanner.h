#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class TextLabel;
class Picture;
class Button;

// A place for an ad on a screen. Hidden while there is none.
class NativeBanner : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, index, 0) // a Place
    SCENE_OPTIONAL(Picture, adsIcon)
    SCENE_OPTIONAL(Picture, adsBanner)
    SCENE_OPTIONAL(TextLabel, adsTitle)
    SCENE_OPTIONAL(TextLabel, adsDescription)
    SCENE_OPTIONAL(Button, btn)

public:
    enum Place { InGame, SelectGame, Exit, EndGame, SpecialOffer, Clan, Messages, Cinema };
    Q_ENUM(Place)

    using SceneObject::SceneObject;

    void NativeBannerAd(const QString &adItemId);

protected:
    void Created() override;
};
