#pragma once

#include "ChatRules.h"
#include "MessageList.h"

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>
#include <set>

class ChatManager;
class MicrophoneRecorder;
class Say;
struct PinData;
struct VexaNetworkFileStorageObjectInfo;

namespace VexaNetworkRealTimePlexo {
class RealTimeRoomInfo;
}

// The message that is being answered.
struct ChatReply {
    QString clientId; // who has written it
    QString name;
    QString message;
    QString messageId;
    QString voiceObjectId; // when it is a voice
    QString voiceBucketId;
    int voiceDuration = 0;
    ::VerificationType verificationType = ::VerificationType::None;
};

// What goes out with a message. It is fixed when the player sends it: whatever he does while a server still
// has to answer concerns the next one.
struct ChatDraft {
    QString text;
    bool isReply = false;
    bool isPrivate = false;
    QString receiver;                            // of a private one
    GlobalChatType tab = GlobalChatType::Public; // where it was written
    ChatReply reply;
    ChatReaction reaction = ChatReaction::Nothing;
    QString stickerPackId; // of a sticker, which goes alone
    QString stickerItemId;
    QString pinPayload;
    QString unpinType;
    bool isReady = true; // false when a command has failed
};

// One chat with all its rules: its messages, whom they come from and go to, and what the player may do here.
// It has no looks and is there from the start; a ChatView shows it while it is open.
//     Chat { id: clanChat; chatType: Chat.Clan }        ChatView { chat: clanChat }
// Its operations stand in one file a topic: Chat, ChatReceiving, ChatSending, ChatCommands, ChatPinning.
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
    SCENE_VALUE(Tab, tab, Public) // the list on show; a chat with friends has the private one alone
    SCENE_VALUE(QString, channelName, "")
    SCENE_VALUE(QString, friendId, "")     // with whom the open talk is, of a chat with friends
    SCENE_VALUE(bool, isChatAdmin, false)  // the player looks after this chat
    SCENE_VALUE(bool, isChatActive, false) // it is open
    SCENE_VALUE(QString, adminMsg, "")     // what administrators tell everybody here
    SCENE_VALUE(QString, adminImage, "")   // an address
    SCENE_VALUE(QString, adminImageLink, "")
    SCENE_VALUE(int, unreadPrivateChats, 0) // that came while he wasn't looking at them
    SCENE_VALUE(int, unseenReplies, 0)      // answers to the player in this list, which he has not yet read

    // --- what the player writes
    SCENE_VALUE(QString, inputText, "")
    SCENE_VALUE(bool, replyFlag, false)
    SCENE_VALUE(bool, privateFlag, false) // the next message goes to one player alone
    SCENE_VALUE(QString, nameReply, "")
    SCENE_VALUE(QString, msgReply, "")

    // --- what he may do, and why not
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
    void ForgetDraft(); // it was for others than those who read here now
    void RemovedByAdmin(GlobalChatType type, const QString &messageId);
    // What was taken away while the player wasn't there.
    void ForgetMissing(GlobalChatType type, const std::vector<VexaNetworkChatPlexo::ChannelMessage> &history);
    void Forget(const QString &messageId);     // which the player has reported
    void VisitReply(const QString &messageId); // he sees it now
    QString NextReply();                       // the oldest that he hasn't seen; empty when there is none

    // --- tabs
    Q_INVOKABLE void ChatActive(bool isShown); // its screen has opened or closed
    Q_INVOKABLE void OpenTab(int newTab);
    void ApplyChatLevelEnableData(); // a level without a chat of its own has no tab for it

    // --- what the player may do. Whoever changes something of it calls CheckGates.
    void CheckGates();
    ChatConfig GetConfig() const;

    // --- sending
    Q_INVOKABLE void SendMsg();
    void SendSticker(int packId, int itemId);
    void SendPreDefineChat(const QString &chat);
    Q_INVOKABLE void Reaction(int reactionIndex); // to the message that is being answered
    Q_INVOKABLE void StartRecording();            // opens the recorder; other sounds are silent meanwhile
    Q_INVOKABLE void ResetRecording();
    Q_INVOKABLE void SendRecording();
    void Reply(const MessageData &message, bool isPrivate);
    Q_INVOKABLE void ReplyCancel();
    void TakeBackUnheard(); // the link was lost
    bool MayAnswer() const;
    Q_INVOKABLE void OpenOptions(const QString &messageId); // what can be done with a message
    Q_INVOKABLE void OnClickDeriZavBtn(const QString &messageId);
    void RemoveMessage(const QString &channel, const QString &messageId);
    void PinMessage(const MessageData &message, const QString &kind); // "", "vote" or "video"
    void PinLiveGame(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &room);
    QString liveMap; // of which a game is to be pinned: the next list of rooms is for this
    void SendLiveGamePin(const std::vector<VexaNetworkRealTimePlexo::RealTimeRoomInfo> &rooms);

    static QString QuoteOf(const MessageData &message); // what an answer quotes of it
    static ChatManager *Manager();
    static MicrophoneRecorder *Recorder();

signals:
    void MessagesChanged(); // of the list on show
    void MessageSent();     // its writer wants to see it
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
    void ObeyAdmin(const QString &text);
    Words WhyNot(bool answers) const; // he can't write; empty when he can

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
    void HearOwn(const QString &messageId, const QString &text);
    void PutBack();

    std::map<GlobalChatType, MessageList> lists;
    std::map<GlobalChatType, QStringList> replies; // to the player, unseen
    ChatReply reply;
    struct Unheard {
        ChatDraft draft;
        QString text; // as it was sent
        qint64 at;    // by Clock::Passed()
    };
    std::vector<Unheard> unheard;           // what the player has written, and the server hasn't told yet
    std::set<QString> heardOwn;             // messages that it has told
    QString putBack;                        // of what it hasn't, into his field
    Ref<Say> measure;                       // as wide as others draw a text
    std::shared_ptr<const PinData> livePin; // of the live game that was found
};
