#pragma once

#include "OnlineGameModeInfo.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Caption;
class InputField;
class Slider;
struct RoomMetaData;
struct TableInvitation;

namespace VexaNetworkRealTimePlexo {
class RealTimeRoomInfo;
}

// Rooms that players open themselves: the form, the preview before one is created or joined, and the rewards.
// The chosen settings are written into the selected map.
class CustomRoomHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- form
    SCENE_REF(InputField, customRoomNameToCreate)
    SCENE_REF(InputField, customPassword)
    SCENE_REF(Slider, customFee)
    SCENE_REF(Caption, customErrorTxt)
    SCENE_VALUE(QList<int>, rounds, QList<int>()) // points to choose from
    SCENE_VALUE(int, chosenRound, 0)              // index of the selected one
    SCENE_VALUE(bool, offersSarasNaras, false)
    SCENE_VALUE(bool, isSarasNaras, false)
    SCENE_VALUE(bool, offersVoice, false)
    SCENE_VALUE(bool, haveVoice, false)
    // --- preview
    SCENE_VALUE(bool, joins, false) // otherwise the room is created
    SCENE_VALUE(QString, roomName, "")
    SCENE_VALUE(QString, roomPassword, "") // only for the player's own room
    SCENE_VALUE(bool, isLock, false)
    SCENE_VALUE(int, roomFee, 0)
    SCENE_VALUE(int, roomReward, 0)
    SCENE_VALUE(int, roomCup, 0)
    SCENE_VALUE(int, roomXp, 0)
    SCENE_VALUE(int, roomCondition, 0)
    SCENE_VALUE(int, roomPlayerCount, 4)
    SCENE_VALUE(QString, tournamentBadge, "")

public:
    static inline Ref<CustomRoomHelper> Instance;
    using SceneObject::SceneObject;

    // --- form
    void Init();
    Q_INVOKABLE void SetCurrentRound(int place);
    Q_INVOKABLE void CreatePreviewCustomRoom();
    // --- preview
    void OpenRoomPreviewPanel(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &room, bool locked);
    Q_INVOKABLE void Confirm();
    // --- invitation
    void InitRoom(const TableInvitation &invitation);
    bool PayPrice(const OnlineGameModeInfo &map, int fee); // returns whether the player can
    void JoinCustomRoom();

    // Apply a room's settings to the map, also when the player returns to a running game.
    void SetCurrentInfo(int winCondition, int playerCount);
    void InitRoom(int fee, int winCondition, const QString &password, int playerCount);
    void SetCurrentRoomInfo();
    void ApplyRoom(const RoomMetaData &room); // for rooms of this type; overrides an invitation
    const CustomOnlineGameModeInfo &GetCurrentCustomOnlineGameModeInfo() const { return current; }

    static int CalculateReward(int min, int max, int maxFee, int maxRound, int currentFee, int currentRound);

protected:
    void Created() override { Instance = this; }

private:
    Words FindProblem() const;
    void ShowRewards();
    void CreateOrJoinCustomRoom();
    void CheckCustomRoomPassword();

    CustomOnlineGameModeInfo current; // the map's option that the room uses
    QString roomId;
};
