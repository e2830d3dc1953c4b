#pragma once

#include "core/config/AppSetting.h"
#include "core/records/MapType.h"
#include "look/Words.h"
#include "online/OnlineEntry.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>
#include <optional>

struct ApiErrorResponse;
struct Challenge;
struct OnlineData;
struct OnlineGameModeInfo;

// An invitation to a table.
struct TableInvitation {
    QString map; // its id, or its Persian name
    QString room_id;
    QString room_name;
    QString pass;
    int win_condition = 0;
    int room_fee = 0;
    int players_count = 0;
    bool isFriends = false; // a friend's guest may be one level lower
};

// Entering online play: whether the server admits the player, which map he chooses, and how he gets into a
// room. Implemented in one file per topic: OnlineGameManager, -Maps, -Live, -Friends.
class OnlineGameManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<OnlineGameManager> Instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    static constexpr AppSetting<int> Turn_Time{ "turn_time", 5 }; // seconds

    int unLockLvl = 1;        // required for online play
    bool needAI = true;       // new rooms may have computer players
    bool tournamentAI = true; // also in tournaments
    int maxPlayersPerRoom = 4;

    // --- entering and leaving online play
    void ConnectToServer(const OnlineEntry &entry = {}, Action isDone = nullptr);
    void BeginEntry(const OnlineEntry &entry);       // replaces an earlier entry, and cancels its requests
    bool IsEntering() const { return bool(asking); } // waiting for the server's response
    void CheckStatus(Action isDone);                 // whether he is banned, without opening the lobby
    void CheckRestrictions();         // in the background, for chatting without having been in the lobby
    void OpenOnlinePanel(float time); // only if the server has admitted him
    bool IsOnlinePanelOpen() const;
    void LeaveGame(bool goToMainMenu);
    Q_INVOKABLE void CancelWaitForPlay();

    // --- maps
    void SelectGameMode(const std::shared_ptr<OnlineGameModeInfo> &map,
                        const std::optional<TableInvitation> &invitation = {});
    // For maps where players open their own rooms.
    void SelectCustomGameMode(const std::shared_ptr<OnlineGameModeInfo> &map);
    void ResetFlags();
    void TellStart() const;
    bool IsConnected(const OnlineGameModeInfo &map) const; // if not, tells the player

    // --- watching games; players who come from the feed return there
    void JoinLiveRoom(const QString &roomId, const QString &mapId, OnlineEntry entry = {});

    // --- friends
    void PlayWithFriends(const TableInvitation &invitation);
    // Leaves a waiting room or a watched game. If the player is in a game of his own, tells him so and
    // returns false.
    bool LeaveLastRoom();

signals:
    void StatusKnown(const OnlineData &data); // with the server's restrictions
    void LobbyEntered();                      // also when returning from a table
    void LobbyLeft();                         // to the main menu
    void SitsDown();                          // at a table, or to watch one
    void Disconnected();                      // the player has left online play

protected:
    void Created() override
    {
        Instance = this;
        OnlineEntry::Current() = {};
    }

private:
    Task AskForOnlineData(Action isDone);
    void LetIn(const OnlineData &data, const Action &isDone);
    void EndEntry(const Words &why);
    Task AskForStatus(Action isDone);
    Task AskForRestrictions();
    void SetBanStatus(const ApiErrorResponse &ban);
    static void KeepBan(const ApiErrorResponse &ban);
    static void ApplyRestrictions(const OnlineData &data);
    static void InitDuelsMode(bool isSeasonActive);
    static void SwitchDuelsMode(MapType duelType);
    static void UpdateCategories(const Challenge &categories);

    void TakeMap(const std::shared_ptr<OnlineGameModeInfo> &map);
    void FollowInvitation(const TableInvitation &invitation);
    void EnterVipRoom();
    void Match(); // finds other players
    void RefuseVip() const;
    Task Join_VIP_Lobby();

    void NormalMaps(const std::shared_ptr<OnlineGameModeInfo> &map, const TableInvitation &invitation);

    bool isLetIn = false; // the server has admitted him in this session
    TaskHandle asking, entering;
};
