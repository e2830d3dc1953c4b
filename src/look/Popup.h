#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Something that lies over the screen until it is answered. The back key asks the last one that was opened.
class Popup : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, covers, false) // lies over all others, also over those that open later

public:
    using SceneObject::SceneObject;

    static bool IsOpen();   // any of them
    static bool GoBack();   // false when none is open
    static void CloseAll(); // each in its own way, as the back key would

    std::vector<Ref<Popup>> FromHereUp(); // itself, and those that lie over it

signals:
    void backAsked();

protected:
    void Enabled() override;
    void Disabled() override { Forget(this); }

private:
    static void Forget(const Ref<Popup> &popup);

    static inline std::vector<Ref<Popup>> open; // the uppermost is the last one
};
