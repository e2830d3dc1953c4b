#pragma once

#include "Friend.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class Button;
class Countdown;
class Say;

// A player as a friend, as somebody who asks to be one, or as one to choose. Each screen shows what it has
// place for, and calls what its buttons are for.
class UiFriendRequest : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_OPTIONAL(Say, lastMessageText)
    SCENE_OPTIONAL(SceneObject, newMessageObj)
    SCENE_OPTIONAL(SceneObject, selectedObj) // his talk is open
    SCENE_OPTIONAL(SceneObject, friendFavorite)
    SCENE_OPTIONAL(Button, sendNotificationBtn)
    SCENE_OPTIONAL(SceneObject, lockTimer) // while he can't be invited again
    SCENE_OPTIONAL(Countdown, timer)
    SCENE_VALUE(QString, clientId, "")
    SCENE_VALUE(bool, favorite, false)
    SCENE_VALUE(bool, heard, false) // the player wants his notices
    SCENE_VALUE(bool, asks, false)  // to be a friend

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
    Q_INVOKABLE void DeleteFriends(); // asks before
    Q_INVOKABLE void FavoriteOffOn();
    Q_INVOKABLE void NotifOffOn();
    Q_INVOKABLE void Block();
    Q_INVOKABLE void SendNotifMessage(); // come and play with me
    Q_INVOKABLE void SendMapNotif();     // come to my table
    Q_INVOKABLE void SendGift();         // the code of the last gift card
    Q_INVOKABLE void SendAvatar();       // the one of the open letter

private:
    QString Preview() const;
    void Lock();
    void ShowLock();

    Friend shown;
};
