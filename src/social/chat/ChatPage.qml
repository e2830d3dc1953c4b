import QtQuick
import Tavirel

// The public chat, the chat of the player's level, and his private messages.
Page {
    id: page

    en: "Chat"; fa: "گفتگو"
    onVisibleChanged: globalChat.ChatActive(visible)

    ChatTabs { chat: globalChat }
    PinBanner { id: banner; active: pins.count > 0 && globalChat.tab === Chat.Public; y: 108 }
    ChatView { chat: globalChat; y: banner.active ? 200 : 102; height: page.height - 112 - y }
}
