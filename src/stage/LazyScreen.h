#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// A screen of the main scene that is created when it is first opened:
//     LazyScreen { id: friends; type: "FriendsPage" }         ui.OpenPanel(friends)
//     LazyScreen { id: warning; PopupFrame { ... } }          ui.OpenPopup(warning)
// With a `type`, its file is loaded then, and an error in it affects only this screen. The file can use `ui`,
// `manager`, and the ids of the feature's managers. By default, a popup closes with its close button, and a
// page's back button leads to the home screen. Pages have the z of their LazyScreen; popups are above them.
class LazyScreen : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_CLASSINFO("DefaultProperty", "screen")
    SCENE_VALUE(QString, type, "")
    SCENE_TEMPLATE(screen)
    SCENE_VALUE(bool, kept, true)   // if false, it is destroyed when it closes, and created again
    SCENE_VALUE(bool, leaves, true) // if false, the screen handles its close or back button itself

public:
    explicit LazyScreen(QQuickItem *parent = nullptr);

    // Null until it was opened, so open a screen before filling it.
    template <class T = SceneObject>
    Ref<T> Screen() const
    {
        return qobject_cast<T *>(built.OrNull());
    }

    void Build(); // creates the hidden screen, if it must be filled before it is shown

protected:
    void Enabled() override;
    void Disabled() override;

private slots:
    void Leave();

private:
    Ref<SceneObject> built;
};
