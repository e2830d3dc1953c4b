#pragma once

#include "ClanDeed.h"
#include "ClanRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class LazyScreen;

// The clan's description, its conditions for new members, and the permissions of its admins. A changed
// setting is locked for ten seconds.
class ClanSettings : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, settingsPage)
    SCENE_REF(LazyScreen, textPanel)       // edits the rules or the bio
    SCENE_VALUE(bool, editsRules, false)   // otherwise the bio
    SCENE_VALUE(bool, canOpenClose, false) // permissions of the admins
    SCENE_VALUE(bool, canEditBio, false)
    SCENE_VALUE(bool, canChangeMinLevel, false)
    SCENE_VALUE(bool, canAcceptRequests, false)
    SCENE_VALUE(bool, changesPermission, false) // while a request is running
    SCENE_VALUE(int, newMinLevel, 0)
    // The locked settings, separated by spaces. With a list, a binding would depend on it once for each
    // element, which Qt's bindings don't survive.
    SCENE_VALUE(QString, blocked, "")
    SCENE_VALUE(QString, unsent, "") // the edited text, until the server has accepted it

public:
    static inline Ref<ClanSettings> instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void OpenSettings();
    Q_INVOKABLE void OpenText(bool rules);
    void InitClanSettings();
    void ShowSettings(); // keeps what the player is editing
    Q_INVOKABLE void EditClanBio(const QString &bio);
    Q_INVOKABLE void EditClanRules(const QString &rules);
    Q_INVOKABLE void ChangeClanState();
    Q_INVOKABLE void IncreaseMinLevel();
    Q_INVOKABLE void DecreaseMinLevel();
    Q_INVOKABLE void ChangeMinLevel();
    Q_INVOKABLE void ChangeOpenClosePermission();
    Q_INVOKABLE void ChangeEditBioPermission();
    Q_INVOKABLE void ChangeMinLevelPermission();
    Q_INVOKABLE void ChangeRequestPermission();

protected:
    void Created() override { instance = this; }

private:
    using Action = std::function<void()>;

    bool IsBlocked(const QString &control) const;
    bool Block(const QString &control); // for ten seconds; returns false if it is locked already
    void ChangeSetting(const QString &control, const Social::ClanAction &asked, const QString &what,
                       Action then, Action unless = nullptr);
    void ChangePermission(const QString &control, int AdminPermissions::*permission);
};
