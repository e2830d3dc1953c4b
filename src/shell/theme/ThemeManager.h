#pragma once

#include "platform/ui/Picture.h"

// A picture that the season's theme can replace by its key.
class ThemedPicture : public Picture {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, key, "")

public:
    using Picture::Picture;
};

// A place for an additional picture of the theme. Empty without one.
class ThemePlace : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, key, "")

public:
    using SceneObject::SceneObject;
};

// Applies the season's theme to the main scene, without an update of the game. The server can disable single
// pictures.
class ThemeManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<ThemeManager> Instance;
    using SceneObject::SceneObject;

    void Init();

protected:
    void Created() override { Instance = this; }

private:
    void GetThemeData();

    QStringList disabledSpritePoolKeys, disabledObjectPoolKeys;
};
