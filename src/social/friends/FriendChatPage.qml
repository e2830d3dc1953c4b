import QtQuick
import Tavirel

// The chat with a friend.
Page {
    id: page
    title.text: friends.chatName
    onVisibleChanged: { friendsChat.isChatActive = visible; friends.PauseChat(!visible) }
    onBackAsked: friends.Open()
    ChatView { chat: friendsChat; height: page.height - 112 }
}
