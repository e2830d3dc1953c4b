#pragma once

#include "OnlineGameModeData.h"
#include "net/connection/VNRConnection.h"
#include "platform/SceneObject.h"
#include "table/StepQueue.h"

// What the rooms client tells, in the order in which it is dealt with.
NAMED_ENUM(OnlinePipeAction, int, ConnectDone, Disconnect, LocalClientStateChanged, CreatedRoom, JoinedRoom,
           RemotePlayerLeftRoom, LocalPlayerLeftRoom, Counter, RoomList, RoomSend, PlayerStateChange,
           MasterClientSwitch, RemotePlayerPropertiesUpdate, LocalPlayerPropertiesUpdate,
           RoomPropertiesUpdate, RemotePlayerEnteredRoom, ConnectFail, JoinRandomFailed, JoinRoomFailed)

namespace VexaNetworkRealTimePlexo {
class RealTimeRoomInfo;
}

// The link to the game server of one lobby category, and all that is asked of it before a room is entered.
// What it answers is dealt with one event a frame. Its operations stand in one file a topic:
// OnlineCoreManager, -Rooms, -Guard.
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

    // --- settings; the start reads most of them from the configuration
    int realTimeVersion = 1; // a server may ask for a later one
    int chatMessagesCount = 500;
    int adminChatMessagesCount = 300;
    QString defaultLoadBalancer; // of chat and voice
    VNRPlexoConnection::ConnectionProtocol protocol = VNRPlexoConnection::ConnectionProtocol::TcpSecure;
    int connectWaitTime = 30;          // seconds
    int tableCountUpdateInterval = 30; // seconds
    float syncingCardsInterval = 0.1f; // seconds
    int visitorPlayersCount = 10;      // places for spectators
    int defaultPlayerTtl = 60;         // seconds for which a lost player's seat is kept
    int duelPlayerTtl = 60;            // the same in a duel
    int defaultRoomTtl = 10;           // seconds for which an empty room is kept
    int defaultPlayerKickCounter = 3;  // turns that the server may play for somebody who is there
    float defaultCanPlayWaitTime = 2;  // seconds of a slow link before the hand is locked
    int playerLockHand = 500;          // milliseconds; a slower link is too slow
    int minAIStartJoinOrder = 50;      // of computer players
    QStringList voiceAddresses;        // each a host and a port

    // --- the present room
    OnlineGameModeData currentGameModeData; // as it was asked for
    bool isSearching = false;               // for a room to play in
    bool canPlayGame = true;                // the link is fast enough
    QString roomVoiceIp;
    int roomVoicePort = 0;

    // --- the link
    void ConnectToServer(const QString &serverId, bool isReconnecting, bool canCheckServerId);
    void StopConnectWatch();               // the link stands
    void Dispose();                        // the player leaves online play
    QString GetRandomVoiceAddress() const; // empty without one

    // --- rooms; what becomes of it is told to the OnlineActionsManager
    void CreateCustomRoom(const OnlineGameModeData &request) { CreateRoom("CreateCustomRoom", request); }
    void CreateVipRoom(const OnlineGameModeData &request) { CreateRoom("CreateVipRoom", request); }
    void FindNormalRandomRoom(const OnlineGameModeData &request)
    {
        FindRoom("FindNormalRandomRoom", request);
    }
    void FindDuelRandomRoom(const OnlineGameModeData &request) { FindRoom("FindDuelRandomRoom", request); }
    void JoinRoom(const OnlineGameModeData &request);
    void JoinNormalRandomRoom(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &room);
    bool ListRooms() const; // those of the game that the player wants; false when he can't ask now

    // One event a frame; one that fails is logged, and the next follows.
    void EnqueueAction(OnlinePipeAction actionType, std::function<void()> action);

protected:
    void Created() override { Instance = this; }
    void Started() override;
    void Update(float seconds) override;
    void Destroyed() override { Leave(); } // the next game may be another player's

private:
    // --- the link
    void Connect(const QString &serverId, bool isReconnecting);
    Task ConnectDirectly(QString serverId); // without the load balancer
    void WatchConnect();                    // tells the player when it takes too long
    void Leave();

    // --- rooms
    void TakeRequest(const OnlineGameModeData &request);
    void CreateRoom(const char *operation, const OnlineGameModeData &request);
    void FindRoom(const char *operation, const OnlineGameModeData &request);
    template <class Send>
    void Ask(const char *operation, bool goToMainMenu, const Send &send);

    // --- a link that is too slow
    bool IsSlow() const;
    void CheckConnection();
    void CheckLock();
    void CheckPopup();

    StepQueue actions;
    TaskHandle connectWatch, reconnect, lockCheck, popupCheck;
};
