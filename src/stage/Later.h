#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// A screen of the main scene that is built when it is first opened:
//     Later { id: friends; type: "FriendsPage" }         ui.OpenPanel(friends)
//     Later { id: warning; PopupFrame { ... } }          ui.OpenPopup(warning)
// One with a type is looked up then: a mistake in its file takes away this screen alone. Its file knows the
// names of this one: `ui`, `manager`, and the ids of the feature's managers. The cross of a popup closes it,
// and the way back of a page leads home, unless they see to it themselves. Pages lie as high as their
// Later (z), popups above them.
class Later : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_CLASSINFO("DefaultProperty", "screen")
    SCENE_VALUE(QString, type, "")
    SCENE_TEMPLATE(screen)
    SCENE_VALUE(bool, kept, true)   // else it is freed whenever it closes, and built anew
    SCENE_VALUE(bool, leaves, true) // with its cross or way back, else it sees to them itself

public:
    explicit Later(QQuickItem *parent = nullptr);

    // Absent until it was opened: whoever fills a screen opens it first.
    template <class T = SceneObject>
    Ref<T> Screen() const
    {
        return qobject_cast<T *>(built.OrNull());
    }

    void Build(); // unless it is there; one that has to be filled while it is hidden begins so

protected:
    void Enabled() override;
    void Disabled() override;

private slots:
    void Leave();

private:
    Ref<SceneObject> built;
};
