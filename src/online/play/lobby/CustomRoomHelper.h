#pragma once

#include "OnlineGameModeInfo.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class InputField;
class Say;
class Slider;
struct RoomMetaData;
struct TableInvitation;

namespace VexaNetworkRealTimePlexo {
class RealTimeRoomInfo;
}

// Own rooms: their form, the look at one before it is opened or joined, and what they give. What is chosen
// goes into the map that is being played.
class CustomRoomHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- of the form
    SCENE_REF(InputField, customRoomNameToCreate)
    SCENE_REF(InputField, customPassword)
    SCENE_REF(Slider, customFee)
    SCENE_REF(Say, customErrorTxt)
    SCENE_VALUE(QList<int>, rounds, QList<int>()) // points to choose from
    SCENE_VALUE(int, chosenRound, 0)              // one of them, by its place
    SCENE_VALUE(bool, offersSarasNaras, false)
    SCENE_VALUE(bool, isSarasNaras, false)
    SCENE_VALUE(bool, offersVoice, false)
    SCENE_VALUE(bool, haveVoice, false)
    // --- of the look at a room
    SCENE_VALUE(bool, joins, false) // else it is opened
    SCENE_VALUE(QString, roomName, "")
    SCENE_VALUE(QString, roomPassword, "") // never that of another's room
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

    // --- the form
    void Init();
    Q_INVOKABLE void SetCurrentRound(int place);
    Q_INVOKABLE void CreatePreviewCustomRoom();
    // --- the look at a room
    void OpenRoomPreviewPanel(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &room, bool locked);
    Q_INVOKABLE void Confirm();
    // --- an invitation
    void InitRoom(const TableInvitation &invitation);
    bool PayPrice(const OnlineGameModeInfo &map, int fee); // whether the player can
    void JoinCustomRoom();

    // The map as the room has it; also of a game that is gone on with.
    void SetCurrentInfo(int winCondition, int playerCount);
    void InitRoom(int fee, int winCondition, const QString &password, int playerCount);
    void SetCurrentRoomInfo();
    void GoBy(const RoomMetaData &room); // if it is an own one, whatever an invitation has promised
    const CustomOnlineGameModeInfo &GetCurrentCustomOnlineGameModeInfo() const { return current; }

    static int CalculateReward(int min, int max, int maxFee, int maxRound, int currentFee, int currentRound);

protected:
    void Created() override { Instance = this; }

private:
    Words WhatIsWrong() const;
    void ShowRewards();
    void CreateOrJoinCustomRoom();
    void CheckCustomRoomPassword();

    CustomOnlineGameModeInfo current; // the choice that the room is one of
    QString roomId;
};
