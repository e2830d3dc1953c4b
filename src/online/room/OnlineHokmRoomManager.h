#pragma once

#include "RoomHistory.h"
#include "hokm/cards/KhalType.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"
#include "net/connection/VNRConnection.h"
#include "platform/SceneObject.h"

#include <set>

// What a room told at one moment.
struct RoomRecords {
    explicit RoomRecords(const std::map<QString, QString> &properties); // throws where one can't be read

    RoomMetaData room;
    RoomRoundData round;
    RoomPlayersData players;
    RoomPlayerPredictionData predictions;
    RoomPlayerDonationData donations;
    RoomLockHand lockHand;
};

// The player's life in a room. The room's server owns the game and tells how it stands; this compares each
// state with the one before, and has the OnlineHokmUISyncingManager play what is new on the table. Its
// operations stand in one file a topic: OnlineHokmRoomManager, -Entering, -Players, -Calls.
class OnlineHokmRoomManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

    using Properties = std::map<QString, QString>;
    using PlayerState = VNRPlexoConnection::PlayerState;

public:
    static inline Ref<OnlineHokmRoomManager> Instance;
    using SceneObject::SceneObject;

    // --- as it was told last
    Nullable<RoomMetaData> CachedRoomMetaData;
    Nullable<RoomRoundData> CachedRoomRoundData;
    Nullable<RoomPlayersData> CachedRoomPlayersData;
    std::map<QString, RoomOnlinePlayer> RoomOnlinePlayers; // who waits, and once the game runs, who sits

    RoomHistory history; // all of it before

    int notPlayCounter = 0;             // turns in a row that the server has played for the player
    bool isWaitingToUnlockHand = false; // until the next card, after catching up

    // --- what happens to the player; with the room's properties at that moment
    void OnCreatedRoom(const Properties &properties);
    void OnJoinedRoom(const Properties &properties);
    void OnRoomPropertiesUpdate(const Properties &properties);
    void OnReturned(const Properties &properties); // after a lost link
    void BuildAnew();                              // what the table shows
    bool IsCatchingUp() const { return bool(catchingUp); }
    bool IsPlaying() const { return isGameStarted && !isGameEnded; }
    bool ReturnToTable();    // false when no game waits for him there
    bool IsAlone() const;    // where he waits, and free to wait elsewhere
    void LeaveWaitingRoom(); // for another one
    void OnLocalPlayerLeftRoom(bool becomeInactive);
    void OnLocalPlayerPropertiesUpdate(const Properties &properties); // which have changed
    void Dispose(bool becomeInactive); // leaves the room; an inactive player keeps the seat for a while

    // --- and to the others
    void OnRemotePlayerLeftRoom(const QString &playerId, bool becomeInactive);
    void OnRemotePlayerStateChanged(const QString &playerId, PlayerState state);
    void OnRoomSendDataReceived(const QString &senderId, const QByteArray &data);

    // --- what the player does. What didn't arrive, because the link was lost, is said again on the way back.
    void PlayCardByLocalPlayer(int card, int set, int round);
    void SetOrUpdateKhalType(KhalType khalType);
    bool SendChoice(const QString &call, const PlayCard &card); // of a duel's cards; false when it can't be

protected:
    void Created() override { Instance = this; }
    void Started() override;

private:
    // --- one state after the other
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
    Task LookAround();
    void ReJoin(const RoomRecords &now);
    void SetCurrentPlayerProperties();
    void SayLostAgain(const RoomRoundData &round);
    void CatchUp();
    void CatchUpAnew();
    void WatchWays();
    Task FindTable();
    Task DoSyncingWorks();
    void Reset();

    // --- the others
    void SetsOnlineRoomPlayers(const RoomRecords &now);
    void CheckPlayersData(const RoomRecords &now);
    void AddPlayerToWaitingUI(const RoomRecords &now, const RoomOnlinePlayer &player);
    void RemovePlayerFromWaitingUI(const RoomRecords &now, const QString &playerId);
    void CheckPlayersState(const RoomRecords &now);
    void CheckVisitorsData(const RoomRecords &now);
    void CheckCardIndexes(const RoomRecords &now);
    void SeatIsAway(const QString &playerId);
    void TakeReport(const QString &reporterId);

    TaskHandle catchingUp, lookingAround;
    int handBuiltAnew = 0; // the last one in which the table was
    bool isGameStarted = false;
    bool isGamePreparing = false;
    bool isGameEnded = false;
    bool isAway = false;               // from the table, while he plays
    std::set<QString> ReporterPlayers; // who find the player too slow
    Nullable<PlayCard> lastCard;       // that he has played
    std::pair<QString, PlayCard> lastChoice;
    std::pair<KhalType, int> lastKhal; // that he has chosen, and for which hand
};
