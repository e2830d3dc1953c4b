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

// The one connection to the chat server, between it and the chats of the game: it brings every message to the
// chat that it belongs to. It keeps what holds for all of them: the rules, the limits and what the player is
// kept from. Its operations stand in one file a topic: ChatManager, -Connection, ChatVoices.
class ChatManager : public VexaNetworkChatPlexo::VexaNetworkChatSceneBehaviourCallbacks, public ChatRules {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Chat, globalChat)
    SCENE_REF(SceneObject, chatPage)  // where the global chat is shown
    SCENE_REF(SceneObject, chatSheet) // and where while the player waits in a room for others
    SCENE_VALUE(bool, isGlobalChatDisabledFromAdminCommand, false)
    SCENE_VALUE(bool, isGlobalChatHidedFromAdminCommand, false)
    SCENE_VALUE(bool, isConnected, false)
    // Two of the reasons why the player can't write; the third is a closed chat.
    SCENE_VALUE(bool, isBanned, false)
    SCENE_VALUE(int, lockSeconds, 0)       // that are left, after too many messages
    SCENE_VALUE(float, lockShare, 0)       // of the time that he has to wait
    SCENE_VALUE(bool, canNotifyGame, true) // not again right after he has done so

public:
    static inline Ref<ChatManager> instance;
    using VexaNetworkChatSceneBehaviourCallbacks::VexaNetworkChatSceneBehaviourCallbacks;

    std::vector<Ref<Chat>> chats; // each adds itself
    Words banReason;
    int chatMessagesCount = 500; // of each channel's history

    static inline const Words Closed{ QStringLiteral("This chat is closed for now"),
                                      QStringLiteral("این گفتگو فعلاً بسته است") };

    // --- the connection
    Q_INVOKABLE void OpenGlobalChat(); // from wherever the player is
    void VisitGlobalChat();            // and back to there
    void JoinGlobalChat(bool useLoadBalancer);
    void JoinChat(bool useLoadBalancer); // for the chats of a clan and of friends
    void LeftChat(bool onlyUI, bool forceDisconnect);
    void LeaveHiddenChat(); // when an administrator has hidden it
    void SubscribeAllChannels();
    void UnsubscribeAllChannels();

    // --- what the player may do
    bool canChat() const { return !isBanned && lockSeconds == 0; }
    bool IsChatAdmin() const; // the player himself, of the public chats
    void BanPlayerFromChat(const Words &reason);
    void UnbanPlayerFromChat();
    void CheckGates(); // of all chats

    static constexpr AppSetting<int> ChatSendDelay{ "chat_send_delay", 10 }; // seconds
    static constexpr AppSetting<int> ChatSendCounter{ "chat_send_counter", 5 };
    bool CountMessage(); // false when it is one too many, and the player has to wait
    void LimitSendMessageCounter(int delay);

    // --- what others have written
    void Report(const QString &senderId, const QString &message, const QString &messageId);
    Q_INVOKABLE void NotifyGameInChat(int tickets); // who waits in a room calls others to it
    void StartAgain();                              // the whole game, for somebody who is banned from it

    // --- their voices, by the ids of the storage. They stay as long as the game runs.
    static inline std::map<QString, QByteArray> VoiceMessageAudioCache; // ready to be played
    static inline std::map<QString, QImage> VoiceMessageSpectrumCache;
    static inline std::map<QString, float> VoiceMessageDownloadProgress; // 0 to 1, of those that are fetched
    QString CurrentPlayingVoiceMessageId;                                // one at a time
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
    Ref<Chat> ChatOf(const QString &channelName) const; // absent when nobody shows it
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
