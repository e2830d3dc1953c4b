#pragma once

#include "Friend.h"
#include "look/Words.h"
#include "net/services/chat/VexaNetworkChatSceneBehaviourCallbacks.h"
#include "platform/SceneBinding.h"

#include <deque>
#include <functional>
#include <map>

class Button;
class Caption;
class Chat;
class FetchedList;
class InputField;
class LazyScreen;
class UiFriendRequest;

// The player's friends and friend requests, and what he can do with them. The implementation is split by
// topic: FriendsManager, FriendsManagerActions, FriendsManagerChat.
class FriendsManager : public VexaNetworkChatPlexo::VexaNetworkChatSceneBehaviourCallbacks {
    Q_OBJECT
    QML_ELEMENT
    // --- the page, which sets its parts when it is created
    SCENE_REF(LazyScreen, panel)
    SCENE_REF(FetchedList, friendsController)
    SCENE_REF(FetchedList, friendRequestsController)
    SCENE_REF(InputField, input) // the id for a new request
    SCENE_REF(Caption, errorTxt) // the result of the request
    SCENE_REF(Button, refreshList)
    SCENE_REF(LazyScreen, settings) // actions for one of them
    SCENE_REF(UiFriendRequest, chosen)
    // --- the chat with a friend
    SCENE_REF(Chat, chat)
    SCENE_REF(LazyScreen, chatPage)
    SCENE_VALUE(QString, chatName, "")
    // --- friends to choose from, for other features
    SCENE_REF(LazyScreen, picker)
    SCENE_REF(FetchedList, pickerList)
    SCENE_VALUE(bool, mayCall, true) // false for some seconds after a call
    SCENE_VALUE(int, callPrice, -1)  // in tickets, to invite players from the chat; -1 if he can't
    SCENE_VALUE(QString, pickFor, "")
    // --- unseen requests and messages, for badges
    SCENE_VALUE(int, newRequest, 0)
    SCENE_VALUE(int, newMessage, 0)

public:
    static inline Ref<FriendsManager> instance;
    using VexaNetworkChatSceneBehaviourCallbacks::VexaNetworkChatSceneBehaviourCallbacks;
    static constexpr int getFriendsTime = 10; // seconds until the list can be refreshed again
    using Action = std::function<void()>;
    using PrivateMessage = VexaNetworkChatPlexo::PrivateMessage;

    std::vector<Friend> friendsData;
    std::vector<Friend> friendsRequest;
    FriendPrivateMessages PrivateMessages;
    QString chatPlayerId;    // the friend whose chat is open
    bool getFriends = false; // they were fetched, and are still valid

    void Init();
    Q_INVOKABLE void Open();
    Q_INVOKABLE void Refresh(); // also for profiles, which show who is a friend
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

    // Let the player choose a favourite friend for an invitation, a gift card or an avatar.
    void SetFriendWatingList();
    Q_INVOKABLE void CallPlayersInChat();
    void SetFriendGiftList();
    void SetFriendAvatarGiftList();

    // "accept", "reject", "favorite", "notif" or "delete"
    void Act(const QString &action, const QString &clientId);
    void OpenSettings(const Friend &shown);
    // Starts the time until a friend can be notified or invited again, unless it is already running.
    void StartWait(const QString &name, int seconds, Action onDone);
    int WaitLeft(const QString &name) const; // seconds; 0 if there is none
    void ClearFirendsTimer();                // only for invitations, because there is a new table

    // --- FriendsManagerChat
    Q_INVOKABLE void OpenChat(const QString &playerId, const QString &playerName);
    void CloseChat(const QString &playerId);
    Q_INVOKABLE void PauseChat(bool isPaused); // while another page or a game covers it
    void GetLastPrivateMessage(const QString &playerId);
    static inline const QString NewMessage =
        QStringLiteral("پیام جدید"); // the title of notifications about messages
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
        int count; // the number of messages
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

    std::map<QString, qint64> waits; // their ends; names with "map" are for invitations
    std::deque<Asked> asked;         // requests for histories without a response
    std::deque<QString> _privateMessageReceiverIds;
    std::map<QString, int> _sendMessageCounter;
    QString pausedChat; // continues when its page is shown again
    QString draftFor;   // for whom the text in the input field was written
    QString askedId;    // the id in the friend request that is being sent
    TaskHandle asking;
    TaskHandle staying;
    int unconfirmed = 0; // private messages that the server hasn't confirmed
    bool hasGreeted = false;
};
