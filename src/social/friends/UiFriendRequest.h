#pragma once

#include "Friend.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class Button;
class Caption;
class Countdown;

// A friend, a friend request, or a friend to choose. Each screen only uses the parts that it needs.
class UiFriendRequest : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_OPTIONAL(Caption, lastMessageText)
    SCENE_OPTIONAL(SceneObject, newMessageObj)
    SCENE_OPTIONAL(SceneObject, selectedObj) // his chat is open
    SCENE_OPTIONAL(SceneObject, friendFavorite)
    SCENE_OPTIONAL(Button, sendNotificationBtn)
    SCENE_OPTIONAL(SceneObject, lockTimer) // while he can't be invited again
    SCENE_OPTIONAL(Countdown, timer)
    SCENE_VALUE(QString, clientId, "")
    SCENE_VALUE(bool, favorite, false)
    SCENE_VALUE(bool, heard, false) // the player wants notifications from him
    SCENE_VALUE(bool, asks, false)  // he has sent a friend request

public:
    using SceneObject::SceneObject;
    static constexpr int maxLastMessageCharLimit = 50;

    void Init(const Friend &player);
    const Friend &Shown() const { return shown; }

    Q_INVOKABLE void OnClickOpenSetting();
    Q_INVOKABLE void OnClickChat();
    Q_INVOKABLE void ShowProfile();
    Q_INVOKABLE void AcceptRequest();
    Q_INVOKABLE void RejectRequest();
    Q_INVOKABLE void DeleteFriends(); // after a confirmation
    Q_INVOKABLE void FavoriteOffOn();
    Q_INVOKABLE void NotifOffOn();
    Q_INVOKABLE void Block();
    Q_INVOKABLE void SendNotifMessage(); // invites him to play
    Q_INVOKABLE void SendMapNotif();     // invites him to the player's table
    Q_INVOKABLE void SendGift();         // the code of the last gift card
    Q_INVOKABLE void SendAvatar();       // from the open message

private:
    QString Preview() const;
    void Lock();
    void ShowLock();

    Friend shown;
};
