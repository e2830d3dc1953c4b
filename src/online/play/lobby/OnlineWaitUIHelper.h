#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class LazyScreen;
struct RoomMetaData;
struct RoomOnlinePlayer;
struct RoomPlayersData;

// A seat in the waiting room.
class OnlinePlayer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_VALUE(bool, avatar, false)      // somebody sits there
    SCENE_VALUE(bool, avatarPlace, false) // exists in this room
    SCENE_VALUE(int, level, 0)
    SCENE_VALUE(bool, canRemove, false)
    SCENE_VALUE(bool, isCreator, false)
    SCENE_VALUE(int, place, 0) // once the teams are known: 0 and 1 are the player and his partner

public:
    using SceneObject::SceneObject;

    QString playerID;

    Q_INVOKABLE void Remove(); // for the room's creator
};

// The waiting page: shows messages while the game connects, and in a room the players who have joined.
class OnlineWaitUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, waitPanel)
    SCENE_LIST(OnlinePlayer, waitPlayers) // the first one is the local player
    SCENE_VALUE(QString, textEn, "")
    SCENE_VALUE(QString, textFa, "")
    SCENE_VALUE(bool, loading, true) // otherwise only a last message is shown
    SCENE_VALUE(bool, canCancel, true)
    // --- the room
    SCENE_VALUE(bool, inRoom, false)
    SCENE_VALUE(bool, isDuel, false)
    SCENE_VALUE(bool, teamsKnown, false)
    SCENE_VALUE(bool, canInvite, false)
    SCENE_VALUE(bool, canStart, false) // manually
    SCENE_VALUE(QString, roomNameEn, "")
    SCENE_VALUE(QString, roomNameFa, "")
    SCENE_VALUE(int, condition, 0) // points needed to win
    SCENE_VALUE(int, fee, 0)
    SCENE_VALUE(bool, coinFee, true)
    SCENE_VALUE(int, cups, 0)

public:
    static inline Ref<OnlineWaitUIHelper> Instance;
    using SceneObject::SceneObject;

    // --- seats
    void ResetUIPlayers(const RoomMetaData &room, const RoomPlayersData &players); // for a new room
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
    Task CloseAfter(float seconds); // shows a last message that long, without blocking the page
    void CloseWaitForStart();       // called when the game starts
    void LoadingPageToggleUI(bool show) { loading = show; }
    void ShowStartRoomButton() { canStart = false; }
    void ShowReadyGameUI();
    void ShowRoomIsFullUI();

    // --- leaving
    void CancelWaitForPlay(bool inactive);
    void ClosingWaitPanel(bool inactive); // to join another room
    Q_INVOKABLE void OnLeaveGameButtonClicked(bool needCoolDown);
    Q_INVOKABLE void OnClickStartRoom();

protected:
    void Created() override;

private:
    int playersCount = 0; // in the room
};
