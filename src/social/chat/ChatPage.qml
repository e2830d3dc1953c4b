import QtQuick
import Tavirel

// The public chat, that of the player's level, and his private talks.
Page {
    id: page

    en: "Chat"; fa: "گفتگو"
    onVisibleChanged: {
        globalChat.isChatActive = visible
        if (!visible)
            globalChat.ResetRecording()
    }

    readonly property var kinds: [{ tab: Chat.Public, en: "Everybody", fa: "همه" }]
        .concat(globalChat.hasLevelTab ? [{ tab: Chat.Level, en: "My level", fa: "هم‌سطح‌ها" }] : [])
        .concat([{ tab: Chat.Private, en: "Private", fa: "خصوصی", badge: globalChat.unreadPrivateChats || "" }])

    Tabs {
        x: 20; y: 18
        names: page.kinds
        chosen: page.kinds.findIndex(kind => kind.tab === globalChat.tab)
        onPicked: index => globalChat.OpenTab(page.kinds[index].tab)
    }
    PinBanner { id: banner; active: pins.count > 0 && globalChat.tab === Chat.Public; y: 108 }
    ChatView { chat: globalChat; y: banner.active ? 200 : 102; height: page.height - 112 - y }
}
