#pragma once

#include "ChatRules.h"

#include "core/config/AppSetting.h"
#include "look/Words.h"
#include "net/services/chat/VexaNetworkChatSceneBehaviourCallbacks.h"
#include "platform/SceneBinding.h"
#include "platform/services/Sounds.h"

#include <QImage>

#include <map>

class Chat;
class Mp3Stream;
class StartStep;
struct OnlineData;

// The connection to the chat server. It passes each message to its chat, and contains what all chats share:
// the rules, the limits and the player's restrictions. The implementation is split by topic: ChatManager,
// ChatManagerConnection, ChatVoices.
class ChatManager : public VexaNetworkChatPlexo::VexaNetworkChatSceneBehaviourCallbacks, public ChatRules {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Chat, globalChat)
    SCENE_REF(SceneObject, chatPage)  // shows the global chat
    SCENE_REF(SceneObject, chatSheet) // shows it while the player waits in a room
    SCENE_VALUE(bool, isGlobalChatDisabledFromAdminCommand, false)
    SCENE_VALUE(bool, isGlobalChatHidedFromAdminCommand, false)
    SCENE_VALUE(bool, isConnected, false)
    // Two reasons why the player can't write; the third is a closed chat.
    SCENE_VALUE(bool, isBanned, false)
    SCENE_VALUE(int, lockSeconds, 0)       // left, after too many messages
    SCENE_VALUE(float, lockShare, 0)       // of the waiting time
    SCENE_VALUE(bool, canNotifyGame, true) // false for some seconds after a call

public:
    static inline Ref<ChatManager> instance;
    using VexaNetworkChatSceneBehaviourCallbacks::VexaNetworkChatSceneBehaviourCallbacks;

    std::vector<Ref<Chat>> chats; // each chat adds itself
    Words banReason;
    int chatMessagesCount = 500; // in the history of each channel

    static inline const Words Closed{ QStringLiteral("This chat is closed for now"),
                                      QStringLiteral("این گفتگو فعلاً بسته است") };

    // --- the connection
    Q_INVOKABLE void OpenGlobalChat(); // from any page
    void VisitGlobalChat();            // returns to the current page afterwards
    void JoinGlobalChat(bool useLoadBalancer);
    void JoinChat(bool useLoadBalancer); // for clans and friends
    void LeftChat(bool onlyUI, bool forceDisconnect);
    void LeaveHiddenChat(); // if an administrator has hidden it
    void SubscribeAllChannels();
    void UnsubscribeAllChannels();

    // --- what the player may do
    bool canChat() const { return !isBanned && lockSeconds == 0; }
    bool IsChatAdmin() const; // whether the player is an administrator of the public chats
    void BanPlayerFromChat(const Words &reason);
    void UnbanPlayerFromChat();
    void CheckGates(); // for all chats

    static constexpr AppSetting<int> ChatSendDelay{ "chat_send_delay", 10 }; // seconds
    static constexpr AppSetting<int> ChatSendCounter{ "chat_send_counter", 5 };
    bool CountMessage(); // returns false if the limit is exceeded, and locks the chat
    void LimitSendMessageCounter(int delay);

    // --- messages of others
    void Report(const QString &senderId, const QString &message, const QString &messageId);
    Q_INVOKABLE void NotifyGameInChat(int tickets); // invites players in the chat to the player's room
    void StartAgain();                              // restarts the game for a banned player

    // --- voice messages, by their id in the storage. They are kept until the game is closed.
    static inline std::map<QString, QByteArray> VoiceMessageAudioCache; // ready to play
    static inline std::map<QString, QImage> VoiceMessageSpectrumCache;
    static inline std::map<QString, float> VoiceMessageDownloadProgress; // 0 to 1, while they are downloaded
    QString CurrentPlayingVoiceMessageId;                                // only one at a time
    QString CurrentPlayingVoiceRemaining;                                // how long it has played
    void DownloadVoice(const QString &objectId, const QString &bucketId);
    void PlayVoice(const QString &objectId); // from its beginning
    void PauseVoice(const QString &objectId);

protected:
    void Created() override { instance = this; }
    void Destroyed() override;

    void OnConnected() override;
    void OnConnectFail(int errorCode, const QString &message) override;
    void OnDisconnected() override;
    void OnLocalChatClientStateChanged(VNRPlexoConnection::PlayerState playerState) override;
    void OnSubscribeReceived(
        const std::vector<VexaNetworkChatPlexo::SubscribeChannelResult> &subscribedChannels) override;
    void OnUnsubscribeReceived(const std::vector<QString> &unSubscribedChannels) override;
    void OnChannelMessageReceived(const VexaNetworkChatPlexo::ChannelMessage &channelMessage) override;
    void OnPrivateMessageReceived(const VexaNetworkChatPlexo::PrivateMessage &privateMessage) override;
    void OnChannelMessageRemoved(const QString &channelName, const QString &messageId) override;
    void OnPrivateMessageRemoved(const QString &clientId, const QString &messageId) override;

private:
    using Join = void (ChatManager::*)(bool useLoadBalancer);

    static const StartStep start;
    void Init();
    void FollowPlayer();
    void TakeStatus(const OnlineData &data);
    bool IsDisabled() const;
    void ShowNotices();
    Task Enter();
    void Connect(bool useLoadBalancer, Join join);
    Task Retry(Join join);
    std::vector<QString> ChannelNames() const;
    void ChangeTier();
    Ref<Chat> ChatOf(const QString &channelName) const; // null if no chat shows it
    GlobalChatType ListOf(const QString &channelName) const;
    Task SendMessageWithDelay();
    Task Lock(int delay);
    Task SendReport(QString senderId, QString message, QString messageId);
    Task NotifyGame(int tickets);
    Task LoadStart();
    Task OnVoiceDownloadDone(QString objectId, std::shared_ptr<Mp3Stream> stream);
    Task FollowVoice();

    SoundSource playerAudioSource{ "voice" };
    TaskHandle voicePlayTime;
    bool isConnectedBefore = false;
    int CurrentChatSendCounter = 0;
    TaskHandle locking, entering;
};
