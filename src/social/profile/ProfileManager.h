#pragma once

#include "platform/SceneObject.h"

struct RoomOnlinePlayer;

// Opens the profile of a player.
class ProfileManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<ProfileManager> Instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void CheckProfile(const QString &playerId, bool goToAvatarSection = false,
                                  bool goToCitySection = false);
    // For players at the current online table. Computer players have no profile on the server.
    void OpenSeated(const QString &playerId, bool goToAvatarSection);
    void CheckProfile(const RoomOnlinePlayer &player, bool goToAvatarSection);
    Q_INVOKABLE void Retry();

protected:
    void Created() override;

private:
    Task Fetch(QString playerId, bool goToAvatarSection, bool goToCitySection);
    Task Invent(RoomOnlinePlayer player, bool goToAvatarSection);

    TaskHandle opening;
    QString wanted;
};
