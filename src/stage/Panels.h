#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Clips;
class Picture;
class Say;

// The main scene as every feature knows it: it opens and closes their panels and popups, shows the toast, and
// answers the back key.
class Panels : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, mainMenu)
    SCENE_REF(SceneObject, shortcuts) // at home, from there to the features
    SCENE_REF(Clips, errorPanel)      // the toast
    SCENE_REF(Say, errorText)
    SCENE_VALUE(bool, isGoodNews, false) // what it says
    SCENE_REF(Clips, noticePanel)        // another toast, for what is neither good nor bad
    SCENE_REF(Say, noticeText)
    SCENE_OPTIONAL(Picture, noticePicture) // in place of its icon

public:
    static inline Ref<Panels> instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void OpenPanel(SceneObject *panel) { OpenPanel(Ref<SceneObject>(panel)); }
    Q_INVOKABLE void OpenPopup(SceneObject *popup) { OpenPopup(Ref<SceneObject>(popup)); }
    void OpenPanel(const Ref<SceneObject> &panel); // in place of the others
    void OpenPopup(const Ref<SceneObject> &popup); // opens or closes it
    void Show(const Ref<SceneObject> &panel);      // over the others
    void ClosePanel(const Ref<SceneObject> &panel);
    void OpenErrorPanel(const Words &words, bool isGood = false); // the toast
    void OpenErrorPanel(const QString &en, const QString &fa) { OpenErrorPanel({ en, fa }); }
    void ShowNotice(const Words &words, const QString &picture = {});

protected:
    void Created() override;
    void Update(float seconds) override;
    virtual void HomeOpens() {}

private:
    void GoBack();

    RefList<SceneObject> openPanels; // the last one on top
};
