#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Something above the screen until the player closes it. The back key goes to the last one that was opened.
class Popup : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, covers, false) // stays above all others, even those that open later

public:
    using SceneObject::SceneObject;

    static bool IsOpen();   // any popup
    static bool GoBack();   // false if none is open
    static void CloseAll(); // as the back key would do it

    std::vector<Ref<Popup>> FromHereUp(); // this one and those above it

signals:
    void backAsked();

protected:
    void Enabled() override;
    void Disabled() override { Forget(this); }

private:
    static void Forget(const Ref<Popup> &popup);

    static inline std::vector<Ref<Popup>> open; // the topmost is the last one
};
