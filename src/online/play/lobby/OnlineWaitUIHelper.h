#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class Later;
struct RoomMetaData;
struct RoomOnlinePlayer;
struct RoomPlayersData;

// A place in the waiting room.
class OnlinePlayer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_VALUE(bool, avatar, false)      // somebody sits there
    SCENE_VALUE(bool, avatarPlace, false) // a place of this room
    SCENE_VALUE(int, level, 0)
    SCENE_VALUE(bool, canRemove, false)
    SCENE_VALUE(bool, isCreator, false)
    SCENE_VALUE(int, place, 0) // once the teams are known: 0 and 1 are the player and his partner

public:
    using SceneObject::SceneObject;

    QString playerID;

    Q_INVOKABLE void Remove(); // by who has opened the room
};

// Where the player waits: for a server, with a word on what happens, and in a room until all seats are taken.
class OnlineWaitUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, waitPanel)
    SCENE_LIST(OnlinePlayer, waitPlayers) // the player himself has the first
    SCENE_VALUE(QString, textEn, "")
    SCENE_VALUE(QString, textFa, "")
    SCENE_VALUE(bool, loading, true) // else it only says a last word
    SCENE_VALUE(bool, canCancel, true)
    // --- the room
    SCENE_VALUE(bool, inRoom, false)
    SCENE_VALUE(bool, isDuel, false)
    SCENE_VALUE(bool, teamsKnown, false)
    SCENE_VALUE(bool, canInvite, false)
    SCENE_VALUE(bool, canStart, false) // by hand
    SCENE_VALUE(QString, roomNameEn, "")
    SCENE_VALUE(QString, roomNameFa, "")
    SCENE_VALUE(int, condition, 0) // points that win
    SCENE_VALUE(int, fee, 0)
    SCENE_VALUE(bool, coinFee, true)
    SCENE_VALUE(int, cups, 0)

public:
    static inline Ref<OnlineWaitUIHelper> Instance;
    using SceneObject::SceneObject;

    // --- who sits there
    void ResetUIPlayers(const RoomMetaData &room, const RoomPlayersData &players); // a new room
    void SetUIPlayer(const RoomMetaData &room, const RoomPlayersData &players, const RoomOnlinePlayer &player,
                     bool isMe, bool canRemove, bool isCreator);
    void ResetUIPlayer(const RoomMetaData &room, const RoomPlayersData &players, const QString &id);
    void SetRemainingPlayers(const RoomMetaData &room, const RoomPlayersData &players);
    void ShowTeams(const RoomMetaData &room, std::vector<RoomOnlinePlayer> players);
    void SetUIPlayerPlaces();
    void DisableUIPlayerPlaces();
    void ResetRemoveButton(bool canRemovePlayer);

    // --- the page
    void SetWaitingRoomData(const RoomMetaData &room);
    void DisableWaitRoomData() { inRoom = false; }
    void ShowMessage(const Words &words);
    void OpenWaitingPanel();
    void CloseWaitingPanel();
    Task CloseAfter(float seconds); // the last word stays that long, and is in nobody's way
    void CloseWaitForStart();       // the game begins
    void LoadingPageToggleUI(bool show) { loading = show; }
    void ShowStartRoomButton() { canStart = false; }
    void ShowReadyGameUI();
    void ShowRoomIsFullUI();

    // --- out of it
    void CancelWaitForPlay(bool inactive);
    void ClosingWaitPanel(bool inactive); // before another room
    Q_INVOKABLE void OnLeaveGameButtonClicked(bool needCoolDown);
    Q_INVOKABLE void OnClickStartRoom();

protected:
    void Created() override;

private:
    int playersCount = 0; // who have come
};
