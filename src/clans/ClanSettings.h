#pragma once

#include "ClanDeed.h"
#include "ClanRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Later;

// How the player's clan presents itself, whom it takes, and what its admins may do. Each setting can be
// changed again after ten seconds.
class ClanSettings : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, settingsPage)
    SCENE_REF(Later, textPanel)            // where one of its texts is written
    SCENE_VALUE(bool, editsRules, false)   // or else its bio
    SCENE_VALUE(bool, canOpenClose, false) // what its admins may do
    SCENE_VALUE(bool, canEditBio, false)
    SCENE_VALUE(bool, canChangeMinLevel, false)
    SCENE_VALUE(bool, canAcceptRequests, false)
    SCENE_VALUE(bool, changesPermission, false) // one of them, right now
    SCENE_VALUE(int, newMinLevel, 0)
    // Settings that were just changed, with spaces between them. As a list it would be read by screens once
    // for each of its names, which Qt's bindings don't survive.
    SCENE_VALUE(QString, blocked, "")
    SCENE_VALUE(QString, unsent, "") // what the server hasn't taken of the text that is edited

public:
    static inline Ref<ClanSettings> instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void OpenSettings();
    Q_INVOKABLE void OpenText(bool rules);
    void InitClanSettings();
    void ShowSettings(); // as they are now; what the player is about to change stays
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
    bool Block(const QString &control); // for ten seconds; false while it is
    void ChangeSetting(const QString &control, const Social::ClanAction &asked, const QString &what,
                       Action then, Action unless = nullptr);
    void ChangePermission(const QString &control, int AdminPermissions::*permission);
};
