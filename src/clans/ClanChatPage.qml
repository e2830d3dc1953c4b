import QtQuick
import Tavirel

// The talk of a clan.
Page {
    id: page
    en: "Clan chat"; fa: "گفتگوی اکیپ"
    onVisibleChanged: clanChat.isChatActive = visible
    onBackAsked: clans.BackToClan()
    ChatView { chat: clanChat; height: page.height - 112 }
}
