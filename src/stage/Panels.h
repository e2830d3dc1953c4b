#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Caption;
class Clips;
class Picture;

// The main scene's interface for features: opens and closes panels and popups, shows short messages, and
// handles the back key.
class Panels : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, mainMenu)
    SCENE_REF(SceneObject, shortcuts) // the features' buttons on the home screen
    SCENE_REF(SceneObject, passingShortcuts)
    SCENE_REF(Clips, errorPanel) // a toast for success or failure
    SCENE_REF(Caption, errorText)
    SCENE_VALUE(bool, isGoodNews, false) // the toast's kind
    SCENE_REF(Clips, noticePanel)        // a toast for neutral messages
    SCENE_REF(Caption, noticeText)
    SCENE_OPTIONAL(Picture, noticePicture) // replaces its icon

public:
    static inline Ref<Panels> instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void OpenPanel(SceneObject *panel) { OpenPanel(Ref<SceneObject>(panel)); }
    Q_INVOKABLE void OpenPopup(SceneObject *popup) { OpenPopup(Ref<SceneObject>(popup)); }
    Q_INVOKABLE void ClosePopup(SceneObject *popup) { ClosePopup(Ref<SceneObject>(popup)); }
    void OpenPanel(const Ref<SceneObject> &panel); // closes the others
    void OpenPopup(const Ref<SceneObject> &popup);
    void ClosePopup(const Ref<SceneObject> &popup);
    void Show(const Ref<SceneObject> &panel); // on top of the others
    void ClosePanel(const Ref<SceneObject> &panel);
    void OpenErrorPanel(const Words &words, bool isGood = false); // shows the toast
    void OpenErrorPanel(const QString &en, const QString &fa) { OpenErrorPanel({ en, fa }); }
    void ShowNotice(const Words &words, const QString &picture = {});

protected:
    void Created() override;
    void Update(float seconds) override;
    virtual void HomeOpens() {}

private:
    void GoBack();

    RefList<SceneObject> openPanels; // the topmost is the last one
};
