#pragma once

#include "RoomHistory.h"
#include "hokm/cards/KhalType.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"
#include "net/connection/VNRConnection.h"
#include "platform/SceneObject.h"

#include <set>

// All records of a room at one moment.
struct RoomRecords {
    explicit RoomRecords(const std::map<QString, QString> &properties); // throws if one can't be read

    RoomMetaData room;
    RoomRoundData round;
    RoomPlayersData players;
    RoomPlayerPredictionData predictions;
    RoomPlayerDonationData donations;
    RoomLockHand lockHand;
};

// The local player's stay in a room. The room's server runs the game and publishes its state. This class
// compares each state with the previous one and passes what is new to the OnlineHokmUISyncingManager, which
// shows it at the table. Implemented in one file per topic: OnlineHokmRoomManager, -Entering, -Players,
// -Calls.
class OnlineHokmRoomManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

    using Properties = std::map<QString, QString>;
    using PlayerState = VNRPlexoConnection::PlayerState;

public:
    static inline Ref<OnlineHokmRoomManager> Instance;
    using SceneObject::SceneObject;

    // --- last received state
    Nullable<RoomMetaData> CachedRoomMetaData;
    Nullable<RoomRoundData> CachedRoomRoundData;
    Nullable<RoomPlayersData> CachedRoomPlayersData;
    // In the waiting room; once the game runs, only those with a seat.
    std::map<QString, RoomOnlinePlayer> RoomOnlinePlayers;

    RoomHistory history; // of all received states, for debugging

    int notPlayCounter = 0;             // turns in a row that the server has played for the player
    bool isWaitingToUnlockHand = false; // until the next card, after catching up

    // --- events of the local player, with the room's properties at that moment
    void OnCreatedRoom(const Properties &properties);
    void OnJoinedRoom(const Properties &properties);
    void OnRoomPropertiesUpdate(const Properties &properties);
    void OnReturned(const Properties &properties); // after a reconnect
    void RebuildTable();                           // when the table doesn't match the room
    bool IsCatchingUp() const { return bool(catchingUp); }
    bool IsPlaying() const { return isGameStarted && !isGameEnded; }
    bool ReturnToTable();    // false if no game is waiting for him there
    bool IsAlone() const;    // in a waiting room that he may leave for another one
    void LeaveWaitingRoom(); // to join another one
    void OnLocalPlayerLeftRoom(bool becomeInactive);
    void OnLocalPlayerPropertiesUpdate(const Properties &properties); // only the changed ones
    void Dispose(bool becomeInactive); // leaves the room; an inactive player's seat is kept for a while

    // --- events of other players
    void OnRemotePlayerLeftRoom(const QString &playerId, bool becomeInactive);
    void OnRemotePlayerStateChanged(const QString &playerId, PlayerState state);
    void OnRoomSendDataReceived(const QString &senderId, const QByteArray &data);

    // --- actions of the player; those lost with the connection are sent again after a reconnect
    void PlayCardByLocalPlayer(int card, int set, int round);
    void SetOrUpdateKhalType(KhalType khalType);
    // For the cards of a duel. Returns false if the choice can't be sent.
    bool SendChoice(const QString &call, const PlayCard &card);

protected:
    void Created() override { Instance = this; }
    void Started() override;

private:
    // --- comparing states
    void Compare(const RoomRecords &now);
    void Keep(const RoomRecords &now);
    void CheckGamePreparing(const RoomRecords &now);
    void CheckGameStarted(const RoomRecords &now);
    void CheckRoomRoundDataUpdates(const RoomRecords &now);
    void CheckEndGame(const RoomRecords &now);
    void CheckPredictWinnerData(const RoomRecords &now);
    void CheckDonationData(const RoomRecords &now);
    void StartNewRound();

    // --- entering
    void WaitForPlayers(const RoomRecords &now);
    void ShowWhoIsMissing(const RoomRecords &now);
    Task SearchOtherRooms();
    void ReJoin(const RoomRecords &now);
    void SetCurrentPlayerProperties();
    void ResendLostActions(const RoomRoundData &round);
    void CatchUp();
    void RestartCatchUp();
    void WatchWays();
    Task FindTable();
    Task DoSyncingWorks();
    void Reset();

    // --- other players
    void SetsOnlineRoomPlayers(const RoomRecords &now);
    void CheckPlayersData(const RoomRecords &now);
    void AddPlayerToWaitingUI(const RoomRecords &now, const RoomOnlinePlayer &player);
    void RemovePlayerFromWaitingUI(const RoomRecords &now, const QString &playerId);
    void CheckPlayersState(const RoomRecords &now);
    void CheckVisitorsData(const RoomRecords &now);
    void CheckCardIndexes(const RoomRecords &now);
    void SeatIsAway(const QString &playerId);
    void TakeReport(const QString &reporterId);

    TaskHandle catchingUp, searching;
    int handBuiltAnew = 0; // the last hand in which the table was rebuilt
    bool isGameStarted = false;
    bool isGamePreparing = false;
    bool isGameEnded = false;
    bool isAway = false;               // from the table during his game
    std::set<QString> ReporterPlayers; // who find this player too slow
    Nullable<PlayCard> lastCard;       // played by him
    std::pair<QString, PlayCard> lastChoice;
    std::pair<KhalType, int> lastKhal; // chosen by him, and in which hand
};
