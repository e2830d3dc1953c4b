#pragma once

#include "platform/ui/Picture.h"

// A picture that the season's theme can replace: it finds it by its key.
class ThemedPicture : public Picture {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, key, "")

public:
    using Picture::Picture;
};

// Where the theme puts a picture of its own, as large as the place. Else there is nothing.
class ThemePlace : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, key, "")

public:
    using SceneObject::SceneObject;
};

// Dresses the main scene for the season, without a new version of the game. The server can switch single
// things off.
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
