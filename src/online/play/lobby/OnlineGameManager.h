#pragma once

#include "core/config/AppSetting.h"
#include "core/records/MapType.h"
#include "look/Words.h"
#include "online/OnlineWay.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>
#include <optional>

struct ApiErrorResponse;
struct Challenge;
struct OnlineData;
struct OnlineGameModeInfo;

// To somebody's table.
struct TableInvitation {
    QString map; // its id, or its Persian name
    QString room_id;
    QString room_name;
    QString pass;
    int win_condition = 0;
    int room_fee = 0;
    int players_count = 0;
    bool isFriends = false; // who takes him along a level earlier
};

// The way into the online game: whether the server lets the player in, the map that he chooses, and the way
// into one of its rooms. Its operations stand in one file a topic: OnlineGameManager, -Maps,
// -Live, -Friends.
class OnlineGameManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<OnlineGameManager> Instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    static constexpr AppSetting<int> Turn_Time{ "turn_time", 5 }; // seconds

    int unLockLvl = 1;        // opens online play
    bool needAI = true;       // new rooms may have computer players
    bool tournamentAI = true; // also those of a tournament
    int maxPlayersPerRoom = 4;

    // --- into the online game, and out of it
    void ConnectToServer(const OnlineWay &way = {}, Action isDone = nullptr);
    bool IsEntering() const { return bool(asking); } // and has no answer yet
    void CheckStatus(Action isDone);                 // whether he may meet others, without going to the lobby
    void CheckRestrictions();         // quietly, for who talks without having been in the lobby
    void OpenOnlinePanel(float time); // once the server has let him in
    bool IsOnlinePanelOpen() const;
    void LeaveGame(bool goToMainMenu);
    Q_INVOKABLE void CancelWaitForPlay();

    // --- maps
    void SelectGameMode(const std::shared_ptr<OnlineGameModeInfo> &map,
                        const std::optional<TableInvitation> &invitation = {});
    // where players open their own rooms
    void SelectCustomGameMode(const std::shared_ptr<OnlineGameModeInfo> &map);
    void ResetFlags();
    void TellStart() const;
    bool IsConnected(const OnlineGameModeInfo &map) const; // else the player is told

    // --- games to watch. Who comes from the feed goes back there.
    void JoinLiveRoom(const QString &roomId, const QString &mapId, OnlineWay way = {});

    // --- friends
    void PlayWithFriends(const TableInvitation &invitation);
    bool LeaveLastRoom(); // on the way to another one; false when he plays there, which he is told

signals:
    void StatusKnown(const OnlineData &data); // what the server keeps him from
    void LobbyEntered();                      // also from a table
    void LobbyLeft();                         // for home
    void SitsDown();                          // at a table, or to watch one
    void Disconnected();                      // he has left the game among people

protected:
    void Created() override
    {
        Instance = this;
        OnlineWay::Now() = {};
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
    void Match(); // with whoever wants to play there
    void RefuseVip() const;
    Task Join_VIP_Lobby();

    void NormalMaps(const std::shared_ptr<OnlineGameModeInfo> &map, const TableInvitation &invitation);

    bool isLetIn = false; // the server has said so since the game was started
    TaskHandle asking, entering;
};
