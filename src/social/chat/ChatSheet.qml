import QtQuick
import Tavirel

// The global chat, shown above the room in which the player waits for others.
Sheet {
    id: sheet

    sheetHeight: height - 112
    onVisibleChanged: globalChat.ChatActive(visible)

    ChatTabs { chat: globalChat; y: 0 }
    ChatView { chat: globalChat; y: 84; height: parent.height - y }
}
