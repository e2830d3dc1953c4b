#pragma once

#include "OnlineCatalogue.h"

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Caption;
class InputField;
class LazyScreen;
class OnlineGameMode;

// The online lobby: its maps with their cards, the list of rooms with its forms, and the page that is shown
// while the player waits. Implemented in one file per topic: OnlineUIManager, -Rooms.
class OnlineUIManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF_AS(LazyScreen, OnlineGamePanel, onlineGamePanel) // categories and maps
    SCENE_REF_AS(LazyScreen, VIP_LobbyPanel, vipLobbyPanel)    // the list of rooms
    SCENE_REF(LazyScreen, createRoomPanel)
    SCENE_REF(LazyScreen, createCustomRoomPanel)
    SCENE_REF(LazyScreen, previewPanel)
    SCENE_REF(LazyScreen, passwordPanel)
    // --- objects of the lobby page
    SCENE_TEMPLATE(mapOnline)
    SCENE_REF(SceneObject, guests) // for buttons of other features
    SCENE_REF(SceneObject, gameModeParent)
    SCENE_REF(SceneObject, mapComingSoon) // the last card
    SCENE_REF(SceneObject, chatVipObj)    // a hint about VIP at the chat button
    // --- objects of the forms
    SCENE_REF(InputField, roomNameToCreate)
    SCENE_REF(InputField, password)
    SCENE_REF(Caption, errorTxt)
    SCENE_REF(Caption, passwordErrorTxt)
    SCENE_VALUE(QString, passwordRoom, "") // whose password is needed
    SCENE_VALUE(bool, canRefresh, true)    // the list of rooms
    // --- shown in the main menu
    SCENE_VALUE(bool, online, false)       // not under maintenance, which only chat moderators can enter
    SCENE_VALUE(int, levelNeed, 0)         // to play online, if the player's is lower
    SCENE_VALUE(int, allPlayers, -1)       // -1 if unknown
    SCENE_VALUE(bool, hasLiveRooms, false) // the feed lists running games of the selected map

public:
    static inline Ref<OnlineUIManager> Instance;
    static const Words Connecting;
    using SceneObject::SceneObject;

    static constexpr int minRoomNameLenth = 2; // names and passwords must be longer
    static constexpr int minRoomPasswordLength = 3;
    int cooldownTime = 120; // seconds until a map can be played again after leaving a game

    // --- the catalogue
    OnlineCatalogue::Maps gameModesTemp;        // all maps
    OnlineCatalogue::Maps currentGameModesInfo; // those that are enabled
    RefList<OnlineGameMode> gameModes;          // their cards
    std::vector<ChatMessageModel> chatMessageModels;
    void GameInit();
    void OnlineStart(); // creates the cards, once
    // Returns null if the map is unknown or disabled.
    std::shared_ptr<OnlineGameModeInfo> MapOf(const QString &mapId) const;
    Ref<OnlineGameMode> CardOf(const QString &mapId) const;
    void ShowWhetherAffordable();
    void ReachLevel(int level); // may unlock maps, and online play itself

    // --- panels
    Q_INVOKABLE void EnterLobby();
    void OpenOnlineGamePanel();
    void CloseOnlineGamePanel();
    void OpenVipPanel();
    void CloseVipPanel();
    Q_INVOKABLE void GoToCinemaFromVipLobby(); // shows the running games of this map
    void CloseLobbyPopups();
    // Shows a message on the waiting page. If on is false, the page closes after waitTime seconds.
    void WaitPageController(bool on, const Words &words, float waitTime = -1);
    void RestUIPlayers(); // hides the seats in the waiting room

    // --- rooms
    Q_INVOKABLE void OpenCreateRoomPanel();
    Q_INVOKABLE void CreateOrJoinRoom();
    Q_INVOKABLE void UpdateRoomList();
    void OpenPasswordPanel(const QString &roomName, const QString &roomId);
    Q_INVOKABLE void CheckPassword(const QString &typed);
    // Return what is wrong, or empty words.
    static Words WrongName(const QString &name);
    static Words WrongPassword(const QString &password);

    // --- inviting friends to the waiting room
    Q_INVOKABLE void WaitingFriendList();
    void CloseWaitingFriendListPanel();

    // --- set by the feature that lists all games to watch
    static inline std::function<bool()> ShowsLiveRooms = [] { return false; };

signals:
    void LobbyBuilt();
    void ChatAsked();                        // from the lobby or the waiting room
    void FriendsAsked(int callPrice);        // with the tickets for inviting others in the chat, or -1
    void WaitingEnds();                      // closes the list of friends
    void LiveRoomsAsked(const QString &map); // if empty, the ones that he saw last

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
