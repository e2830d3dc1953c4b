#pragma once

#include "OnlineCatalogue.h"

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class InputField;
class Later;
class OnlineGameMode;
struct OnlineWay;
class Say;

// The online lobby: its maps with their cards, the list of rooms and the forms for them, and the page that
// the player sees while something is on its way. Its operations stand in one file a topic: OnlineUIManager,
// -Rooms.
class OnlineUIManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF_AS(Later, OnlineGamePanel, onlineGamePanel) // categories and maps
    SCENE_REF_AS(Later, VIP_LobbyPanel, vipLobbyPanel)    // the list of rooms
    SCENE_REF(Later, createRoomPanel)
    SCENE_REF(Later, createCustomRoomPanel)
    SCENE_REF(Later, previewPanel)
    SCENE_REF(Later, passwordPanel)
    // --- of the lobby's page
    SCENE_TEMPLATE(mapOnline)
    SCENE_REF(SceneObject, guests) // for buttons of other features
    SCENE_REF(SceneObject, gameModeParent)
    SCENE_REF(SceneObject, mapComingSoon) // the last card
    SCENE_REF(SceneObject, chatVipObj)    // on the way to the chat: what VIP players can do there
    // --- of the forms
    SCENE_REF(InputField, roomNameToCreate)
    SCENE_REF(InputField, password)
    SCENE_REF(Say, errorTxt)
    SCENE_REF(Say, passwordErrorTxt)
    SCENE_VALUE(QString, passwordRoom, "") // whose password is asked for
    SCENE_VALUE(bool, canRefresh, true)    // the list of rooms, again
    // --- at home
    SCENE_VALUE(bool, online, false)        // there is an online game
    SCENE_VALUE(bool, underMaintain, false) // it is closed, but for those who look after the chat
    SCENE_VALUE(int, levelNeed, 0)          // that opens it, when the player's is lower
    SCENE_VALUE(int, allPlayers, -1)        // -1 while it isn't known
    SCENE_VALUE(bool, hasLiveRooms, false)  // the feed lists the games of the map whose rooms are shown

public:
    static inline Ref<OnlineUIManager> Instance;
    static const Words Connecting;
    using SceneObject::SceneObject;

    static constexpr int minRoomNameLenth = 2; // names and passwords must be longer
    static constexpr int minRoomPasswordLength = 3;
    int cooldownTime = 120; // seconds, of the map where a game was left

    // --- the catalogue
    OnlineCatalogue::Maps gameModesTemp;        // all maps
    OnlineCatalogue::Maps currentGameModesInfo; // those that are enabled
    RefList<OnlineGameMode> gameModes;          // their cards
    std::vector<ChatMessageModel> chatMessageModels;
    void GameInit();
    void OnlineStart(); // makes the cards, once
    // Null when this game doesn't have the map, or nobody can play there.
    std::shared_ptr<OnlineGameModeInfo> MapOf(const QString &mapId) const;
    Ref<OnlineGameMode> CardOf(const QString &mapId) const;
    void ShowWhetherAffordable();
    void ReachLevel(int level); // may open maps, and online play itself

    // --- panels
    Q_INVOKABLE void EnterLobby();
    void GoToOnlineMode(const OnlineWay &way); // nothing is left of an earlier way in
    void OpenOnlineGamePanel();
    void CloseOnlineGamePanel();
    void OpenVipPanel();
    void CloseVipPanel();
    Q_INVOKABLE void GoToCinemaFromVipLobby(); // to the games that run on this map
    void CloseLobbyPopups();
    // The page on which the player waits. It stays, or when it's off it closes after so many seconds.
    void WaitPageController(bool on, const Words &words, float waitTime = -1);
    void RestUIPlayers(); // no seats in the waiting room

    // --- rooms
    Q_INVOKABLE void OpenCreateRoomPanel();
    Q_INVOKABLE void CreateOrJoinRoom();
    Q_INVOKABLE void UpdateRoomList();
    void OpenPasswordPanel(const QString &roomName, const QString &roomId);
    Q_INVOKABLE void CheckPassword(const QString &typed);
    // What is wrong with them, if anything.
    static Words WrongName(const QString &name);
    static Words WrongPassword(const QString &password);

    // --- friends for the room that waits for players
    Q_INVOKABLE void WaitingFriendList();
    void CloseWaitingFriendListPanel();

    // --- filled by the feature that lists all games to watch
    static inline std::function<bool()> ShowsLiveRooms = [] { return false; };

signals:
    void LobbyBuilt();
    void ChatAsked();                        // and back to the lobby, or over the room
    void FriendsAsked(int callPrice);        // to come to his room; tickets for calling others, or -1
    void WaitingEnds();                      // for them
    void LiveRoomsAsked(const QString &map); // of one map, or where he has found the one that he has left

protected:
    void Created() override;

private:
    void UnlockOnlineMaps(int level);
    bool CanEnableSendGameRequestInChatBtn() const;
    void ShowChatVip();
    Task LetRefreshAgain();

    bool hasCards = false;
    TaskHandle closing, refreshing;
};
