#pragma once

#include "ChatRules.h"
#include "MessageList.h"

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>
#include <set>

class Caption;
class ChatManager;
class MicrophoneRecorder;
struct PinData;
struct VexaNetworkFileStorageObjectInfo;

namespace VexaNetworkRealTimePlexo {
class RealTimeRoomInfo;
}

// The message that is being replied to.
struct ChatReply {
    QString clientId; // its sender
    QString name;
    QString message;
    QString messageId;
    QString voiceObjectId; // for voice messages
    QString voiceBucketId;
    int voiceDuration = 0;
    ::VerificationType verificationType = ::VerificationType::None;
};

// A message as it was when the player sent it. Changes during a request only affect the next one.
struct ChatDraft {
    QString text;
    bool isReply = false;
    bool isPrivate = false;
    QString receiver;                            // of a private message
    GlobalChatType tab = GlobalChatType::Public; // where it was written
    ChatReply reply;
    ChatReaction reaction = ChatReaction::Nothing;
    QString stickerPackId; // for a sticker, which is sent without a text
    QString stickerItemId;
    QString pinPayload;
    QString unpinType;
    bool isReady = true; // false if a command has failed
};

// A chat with its rules: its messages, who can read and write them, and what the player may do here. It
// exists from the start, and a ChatView shows it.
//     Chat { id: clanChat; chatType: Chat.Clan }        ChatView { chat: clanChat }
// The implementation is split by topic: Chat, ChatReceiving, ChatSending, ChatCommands, ChatPinning.
class Chat : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(ChatManager *manager READ Manager CONSTANT)
    Q_PROPERTY(MicrophoneRecorder *recorder READ Recorder CONSTANT)

public:
    enum Type { Global, Clan, JustTalk, Friends };
    Q_ENUM(Type)
    enum Tab { None, Public, Level, Private }; // a GlobalChatType
    Q_ENUM(Tab)

    SCENE_VALUE(Type, chatType, Global)
    SCENE_VALUE(Tab, tab, Public) // the current list; chats with friends only have the private one
    SCENE_VALUE(QString, channelName, "")
    SCENE_VALUE(QString, friendId, "")     // the friend of the open chat, in a chat with friends
    SCENE_VALUE(bool, isChatAdmin, false)  // the player is an admin of this chat
    SCENE_VALUE(bool, isChatActive, false) // it is on the screen
    SCENE_VALUE(QString, adminMsg, "")     // a notice of the administrators
    SCENE_VALUE(QString, adminImage, "")   // a URL
    SCENE_VALUE(QString, adminImageLink, "")
    SCENE_VALUE(int, unreadPrivateChats, 0) // received while the player wasn't on that tab
    SCENE_VALUE(int, unseenReplies, 0)      // replies to the player in the current list that he hasn't seen

    // --- what the player writes
    SCENE_VALUE(QString, inputText, "")
    SCENE_VALUE(bool, replyFlag, false)
    SCENE_VALUE(bool, privateFlag, false) // the next message is private
    SCENE_VALUE(QString, nameReply, "")
    SCENE_VALUE(QString, msgReply, "")

    // --- what he may do, or why he may not
    SCENE_VALUE(bool, canWrite, false)
    SCENE_VALUE(bool, phrasesOnly, false)
    SCENE_VALUE(QString, noticeEn, "")
    SCENE_VALUE(QString, noticeFa, "")
    SCENE_VALUE(int, maxCharacters, 150)
    SCENE_VALUE(int, maxLines, 5)
    SCENE_VALUE(bool, hasLevelTab, true)
    SCENE_VALUE(bool, canSendVoice, false)
    SCENE_VALUE(bool, isRecorderOpen, false)

public:
    using SceneObject::SceneObject;

    // --- receiving
    void RecieveMsg(const VexaNetworkChatPlexo::ChannelMessage &message, bool isHistory = false);
    void RecieveMsg(const VexaNetworkChatPlexo::PrivateMessage &message);
    MessageList &GetMessageData(GlobalChatType type) { return lists[type]; }
    MessageList &ListOnShow() { return lists[GlobalChatType(tab.value())]; }
    void ClearMessages(GlobalChatType type);
    void ForgetDraft(); // called when the text would go to other readers
    void RemovedByAdmin(GlobalChatType type, const QString &messageId);
    // Removes messages that the channel's history no longer contains.
    void ForgetMissing(GlobalChatType type, const std::vector<VexaNetworkChatPlexo::ChannelMessage> &history);
    void Forget(const QString &messageId);     // for a message that the player has reported
    void VisitReply(const QString &messageId); // marks it as seen
    QString NextReply();                       // the oldest unseen one; empty if there is none

    // --- tabs
    Q_INVOKABLE void ChatActive(bool isShown); // called when its screen is opened or closed
    Q_INVOKABLE void OpenTab(int newTab);
    void ApplyChatLevelEnableData(); // hides the tab if the level has no chat

    // --- what the player may do. CheckGates has to be called after each change.
    void CheckGates();
    ChatConfig GetConfig() const;

    // --- sending
    Q_INVOKABLE void SendMsg();
    void SendSticker(int packId, int itemId);
    void SendPreDefineChat(const QString &chat);
    Q_INVOKABLE void Reaction(int reactionIndex); // to the message that is being replied to
    Q_INVOKABLE void StartRecording();            // also mutes other sounds
    Q_INVOKABLE void ResetRecording();
    Q_INVOKABLE void SendRecording();
    void Reply(const MessageData &message, bool isPrivate);
    Q_INVOKABLE void ReplyCancel();
    void RestoreUnconfirmed(); // called when the connection is lost
    bool MayAnswer() const;
    Q_INVOKABLE void OpenOptions(const QString &messageId); // shows what can be done with a message
    Q_INVOKABLE void OnClickDeriZavBtn(const QString &messageId);
    void RemoveMessage(const QString &channel, const QString &messageId);
    void PinMessage(const MessageData &message, const QString &kind); // "", "vote" or "video"
    void PinLiveGame(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &room);
    QString liveMap; // set while a list of rooms is requested to pin a game on this map
    void SendLiveGamePin(const std::vector<VexaNetworkRealTimePlexo::RealTimeRoomInfo> &rooms);

    static QString QuoteOf(const MessageData &message); // the text that a reply quotes
    static ChatManager *Manager();
    static MicrophoneRecorder *Recorder();

signals:
    void MessagesChanged(); // in the current list
    void MessageSent();     // scrolls to the end of the list
    void PrivateMessageSent(const QString &to);
    void packWanted(int packId); // of stickers

protected:
    void Created() override;

private:
    static constexpr int ChannelLife = 1440, PrivateLife = 60, FriendsLife = 4320; // minutes

    bool Take(GlobalChatType type, bool isHistory, const std::function<MessageData()> &read);
    struct Said {
        const QString &text, &senderId;
        const ChatProperties &properties;
        ChatConfigType where;
        bool isHistory;
    };
    bool ApplyAdminReceiveCommands(const Said &said);
    void NoteReply(GlobalChatType type, const MessageData &message);
    void ApplyAdminCommand(const QString &text);
    Words WhyNot(bool answers) const; // why the player can't write; empty if he can

    ChatDraft NewDraft() const;
    Task Send(ChatDraft draft);
    Task ApplyAdminSendCommands(std::shared_ptr<ChatDraft> draft);
    Task Pin(std::shared_ptr<ChatDraft> draft, QString kind, QString name, QString map = {});
    Task KeepPin(std::shared_ptr<ChatDraft> draft, PinData pin);
    Task FindLiveGame(QString map);
    Task PinAndTell(PinData pin);
    Task PinAndTell(MessageData message, QString kind);
    void SendPinMessage(const ChatDraft &pin, const QString &channel, const QString &text) const;
    bool SendNow(const ChatDraft &draft);
    Task SendVoiceChat(ChatDraft draft);
    void UploadVoice(const ChatDraft &draft, const QByteArray &voice, int duration);
    void UploadVoiceDone(const ChatDraft &draft, const VexaNetworkFileStorageObjectInfo &info);
    void UploadVoiceError(const QString &reason);
    bool Publish(const ChatDraft &draft, const QString &text, const ChatProperties &properties);
    std::vector<QString> ChannelsFor(const ChatDraft &draft);
    static ChatReply ReplyTo(const MessageData &message);
    ChatProperties PropertiesOf(const ChatDraft &draft) const;
    QString Lines(QString text);
    void OnOwnMessage(const QString &messageId, const QString &text);
    void RestoreInput();

    std::map<GlobalChatType, MessageList> lists;
    std::map<GlobalChatType, QStringList> replies; // unseen replies to the player
    ChatReply reply;
    struct Unconfirmed {
        ChatDraft draft;
        QString text; // as it was sent
        qint64 at;    // by Clock::Monotonic()
    };
    std::vector<Unconfirmed> unconfirmed;   // own messages that the server hasn't confirmed
    std::set<QString> confirmed;            // ids of confirmed own messages
    QString restored;                       // unconfirmed texts that were restored to the input field
    Ref<Caption> measure;                   // has the text width of other players' games
    std::shared_ptr<const PinData> livePin; // for the live game that was found
};
