import QtQuick
import Tavirel

// The chats, and their popups.
Feature {
    anchors.fill: parent
    shortcuts: [toChat]

    FeatureButton {
        id: toChat
        en: "Chat"; fa: "گفتگو"
        active: !chats.isGlobalChatHidedFromAdminCommand && !chats.isGlobalChatDisabledFromAdminCommand
        icon: "chat"; badge: globalChat.unreadPrivateChats || ""
        onClicked: chats.OpenGlobalChat()
    }
    ChatManager { id: chats; globalChat: globalChat; chatPage: chatPage; chatSheet: chatSheet }
    Chat { id: globalChat; channelName: "Global" }
    MicrophoneRecorder { }
    VoiceMessage { id: pinnedVoice }
    PinHelper { id: pins; voice: pinnedVoice }
    MessageOptions { id: options; sheet: messageSheet }
    LazyScreen { id: chatPage; type: "ChatPage" }
    LazyScreen { id: chatSheet; type: "ChatSheet" }
    LazyScreen { id: messageSheet; type: "MessageSheet" }
}
