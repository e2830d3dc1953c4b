import QtQuick
import Tavirel

// The tabs of a chat: for everybody, for the player's level, and for his private messages.
Tabs {
    id: tabs

    property Chat chat

    readonly property var kinds: [{ tab: Chat.Public, en: "Everyone", fa: "همه" }]
        .concat(chat.chatType === Chat.Global && chat.hasLevelTab
            ? [{ tab: Chat.Level, en: "My level", fa: "هم‌سطح‌ها" }] : [])
        .concat([{ tab: Chat.Private, en: "Private", fa: "خصوصی", badge: chat.unreadPrivateChats || "" }])

    x: 20; y: 18
    names: kinds
    chosen: kinds.findIndex(kind => kind.tab === chat.tab)
    onPicked: index => chat.OpenTab(kinds[index].tab)
}
