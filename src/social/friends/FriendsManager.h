#pragma once

#include "Friend.h"
#include "look/Words.h"
#include "net/services/chat/VexaNetworkChatSceneBehaviourCallbacks.h"
#include "platform/SceneBinding.h"

#include <deque>
#include <functional>
#include <map>

class Button;
class Chat;
class FetchedList;
class InputField;
class Later;
class Say;
class UiFriendRequest;

// The player's friends and those who ask to be: as the server has them, in the lists that show them, and what
// the player does with them. Its operations stand in one file a topic: FriendsManager, -Chat, -Actions.
class FriendsManager : public VexaNetworkChatPlexo::VexaNetworkChatSceneBehaviourCallbacks {
    Q_OBJECT
    QML_ELEMENT
    // --- the page, which hands over its parts when it is built
    SCENE_REF(Later, panel)
    SCENE_REF(FetchedList, friendsController)
    SCENE_REF(FetchedList, friendRequestsController)
    SCENE_REF(InputField, input) // whom to ask
    SCENE_REF(Say, errorTxt)     // what came of it
    SCENE_REF(Button, refreshList)
    SCENE_REF(Later, settings) // what can be done with one of them
    SCENE_REF(UiFriendRequest, chosen)
    // --- the talk with one of them
    SCENE_REF(Chat, chat)
    SCENE_REF(Later, chatPage)
    SCENE_VALUE(QString, chatName, "")
    // --- friends to choose from, for other features
    SCENE_REF(Later, picker)
    SCENE_REF(FetchedList, pickerList)
    SCENE_VALUE(bool, mayCall, true) // not again within seconds
    SCENE_VALUE(int, callPrice, -1)  // tickets for calling players in the chat to the own room; -1: he can't
    SCENE_VALUE(QString, pickFor, "")
    // --- what is new, at home and on the page's tabs
    SCENE_VALUE(int, newRequest, 0)
    SCENE_VALUE(int, newMessage, 0)

public:
    static inline Ref<FriendsManager> instance;
    using VexaNetworkChatSceneBehaviourCallbacks::VexaNetworkChatSceneBehaviourCallbacks;
    static constexpr int getFriendsTime = 10; // seconds between two refreshes by hand
    using Action = std::function<void()>;
    using PrivateMessage = VexaNetworkChatPlexo::PrivateMessage;

    std::vector<Friend> friendsData;
    std::vector<Friend> friendsRequest;
    FriendPrivateMessages PrivateMessages;
    QString chatPlayerId;    // whose talk is open
    bool getFriends = false; // they were fetched, and nothing has changed since

    void Init();
    Q_INVOKABLE void Open();
    Q_INVOKABLE void Refresh(); // profiles ask who is a friend, too
    void SetFriendsProfile(Action onDone = nullptr);
    void GetRequest();
    Q_INVOKABLE void SendRequest();
    Q_INVOKABLE void ManualRefreshList();
    void LoadfriendsData();
    void CreateFriendRequestUI();
    static std::vector<Friend> SortData(const std::vector<Friend> &friends);
    const Friend *Find(const QString &clientId) const;
    Friend *Find(const QString &clientId);
    QString NotifValue(const QString &friend_id) const;

    // Those among the player's favourites whom he can invite to his table, send a gift card or an avatar.
    void SetFriendWatingList();
    Q_INVOKABLE void CallPlayersInChat();
    void SetFriendGiftList();
    void SetFriendAvatarGiftList();

    // "accept", "reject", "favorite", "notif" or "delete"
    void Act(const QString &action, const QString &clientId);
    void OpenSettings(const Friend &shown);
    // Before a friend can be asked for the same again. One that goes on is left alone.
    void StartWait(const QString &name, int seconds, Action onDone);
    int WaitLeft(const QString &name) const; // seconds; 0 when there is none
    void ClearFirendsTimer();                // of invitations: they begin anew with each table

    // --- FriendsManagerChat
    Q_INVOKABLE void OpenChat(const QString &playerId, const QString &playerName);
    void CloseChat(const QString &playerId);
    Q_INVOKABLE void PauseChat(bool isPaused); // while its page is covered, as by a game
    void GetLastPrivateMessage(const QString &playerId);
    static inline const QString NewMessage =
        QStringLiteral("پیام جدید"); // the title of the next one's notice
    void CheckFriendNotification();

protected:
    void Created() override;
    void OnLocalChatClientStateChanged(VNRPlexoConnection::PlayerState playerState) override;
    void OnPrivateMessageReceived(const PrivateMessage &privateMessage) override;
    void OnPrivateMessageHistoryReceived(const QString &clientId,
                                         const std::vector<PrivateMessage> &messages) override;

private:
    struct Asked {
        QString clientId;
        int count; // of messages
    };

    void AskHistory(const QString &playerId, int count);
    void AskLastMessages();
    void AskNext();
    void LeaveChat();
    Task CheckIsThere(QString friendId);
    Task StayConnected();
    void TakeLast(Friend &talked, const std::vector<PrivateMessage> &messages);
    void SetNewMessage(Friend &talked, bool isNew);
    Task FetchFriends(Action onDone);
    void TakeFriends(const std::vector<Friend> &told);
    Task FetchRequests();
    Task SendRequestTo(QString clientId);
    Task DoAction(QString action, QString clientId);
    Task SendMessageToOnlineFriends();
    void Pick(const QString &what);

    std::map<QString, qint64> waits; // and their ends; those with "map" in their names belong to invitations
    std::deque<Asked> asked;         // that the chat server hasn't answered
    std::deque<QString> _privateMessageReceiverIds;
    std::map<QString, int> _sendMessageCounter;
    QString pausedChat; // whose talk goes on when its page is back
    QString draftFor;   // whom he writes to, also while he is elsewhere
    QString askedId;    // for his friendship, which is under way
    TaskHandle asking;
    TaskHandle staying;
    int unheard = 0; // messages that the player has written to friends
    bool hasGreeted = false;
};
