#pragma once

#include "OnlineGameModeData.h"
#include "net/connection/VNRConnection.h"
#include "platform/SceneObject.h"
#include "table/StepQueue.h"

// Types of events from the rooms client, for the log.
NAMED_ENUM(OnlinePipeAction, int, ConnectDone, Disconnect, LocalClientStateChanged, CreatedRoom, JoinedRoom,
           RemotePlayerLeftRoom, LocalPlayerLeftRoom, Counter, RoomList, RoomSend, PlayerStateChange,
           MasterClientSwitch, RemotePlayerPropertiesUpdate, LocalPlayerPropertiesUpdate,
           RoomPropertiesUpdate, RemotePlayerEnteredRoom, ConnectFail, JoinRandomFailed, JoinRoomFailed)

namespace VexaNetworkRealTimePlexo {
class RealTimeRoomInfo;
}

// The connection to the game server of one lobby category, and the requests that are sent before a room is
// entered. Implemented in one file per topic: OnlineCoreManager, -Rooms, -Guard.
class OnlineCoreManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<OnlineCoreManager> Instance;
    using SceneObject::SceneObject;

#ifdef NDEBUG
    static constexpr bool IsDevelopment = false;
#else
    static constexpr bool IsDevelopment = true;
#endif

    // --- settings; most are read from the configuration at startup
    int realTimeVersion = 1; // the server can require a later one
    int chatMessagesCount = 500;
    int adminChatMessagesCount = 300;
    QString defaultLoadBalancer; // for chat and voice
    VNRPlexoConnection::ConnectionProtocol protocol = VNRPlexoConnection::ConnectionProtocol::TcpSecure;
    int connectWaitTime = 30;          // seconds
    int tableCountUpdateInterval = 30; // seconds
    float syncingCardsInterval = 0.1f; // seconds
    int visitorPlayersCount = 10;      // places for spectators
    int defaultPlayerTtl = 60;         // seconds for which a disconnected player's seat is kept
    int duelPlayerTtl = 60;            // the same for a duel
    int defaultRoomTtl = 10;           // seconds for which an empty room is kept
    int defaultPlayerKickCounter = 3;  // missed turns in a row until a player loses his seat
    float defaultCanPlayWaitTime = 2;  // seconds of a slow connection until the hand is locked
    int playerLockHand = 500;          // highest ping in milliseconds with which a player may play
    int minAIStartJoinOrder = 50;      // of computer players
    QStringList voiceAddresses;        // each as "host:port"

    // --- current room
    OnlineGameModeData currentGameModeData; // as requested
    bool isSearching = false;               // for a room to play in
    bool canPlayGame = true;                // the connection is fast enough
    QString roomVoiceIp;
    int roomVoicePort = 0;

    // --- connection
    void ConnectToServer(const QString &serverId, bool isReconnecting, bool canCheckServerId);
    void WatchConnect();                   // tells the player if it takes too long
    void StopConnectWatch();               // called when the connection is established
    void Dispose();                        // called when the player leaves online play
    QString GetRandomVoiceAddress() const; // empty if there is none

    // --- rooms; the results go to the OnlineActionsManager
    void CreateCustomRoom(const OnlineGameModeData &request) { CreateRoom("CreateCustomRoom", request); }
    void CreateVipRoom(const OnlineGameModeData &request) { CreateRoom("CreateVipRoom", request); }
    void FindNormalRandomRoom(const OnlineGameModeData &request)
    {
        FindRoom("FindNormalRandomRoom", request);
    }
    void FindDuelRandomRoom(const OnlineGameModeData &request) { FindRoom("FindDuelRandomRoom", request); }
    void JoinRoom(const OnlineGameModeData &request);
    void JoinNormalRandomRoom(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &room);
    bool ListRooms() const; // on the requested map; false if the request can't be sent

    // Runs one event per frame. If one fails, that is logged and the next one follows.
    void EnqueueAction(OnlinePipeAction actionType, std::function<void()> action);

protected:
    void Created() override { Instance = this; }
    void Started() override;
    void Update(float seconds) override;
    void Destroyed() override { Leave(); } // the next session may be another player's

private:
    // --- connection
    void Connect(const QString &serverId, bool isReconnecting);
    Task ConnectDirectly(QString serverId); // without the load balancer
    void Leave();

    // --- rooms
    void TakeRequest(const OnlineGameModeData &request);
    void CreateRoom(const char *operation, const OnlineGameModeData &request);
    void FindRoom(const char *operation, const OnlineGameModeData &request);
    template <class Send>
    void Ask(const char *operation, bool goToMainMenu, const Send &send);

    // --- slow connections
    bool IsSlow() const;
    void CheckConnection();
    void CheckLock();
    void CheckPopup();

    StepQueue actions;
    TaskHandle connectWatch, reconnect, lockCheck, popupCheck;
};
