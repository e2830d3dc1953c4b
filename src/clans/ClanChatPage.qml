import QtQuick
import Tavirel

// The clan's chat.
Page {
    id: page
    en: "Clan chat"; fa: "گفتگوی اکیپ"
    onVisibleChanged: clanChat.isChatActive = visible
    onBackAsked: clans.BackToClan()
    ChatTabs { chat: clanChat }
    ChatView { chat: clanChat; y: 102; height: page.height - 112 - y }
}
