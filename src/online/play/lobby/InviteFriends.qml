import QtQuick
import Tavirel

// Who can be asked to the room that waits for players.
Sheet {
    en: "Who shall come?"; fa: "چه کسی بیاید؟"
    sheetHeight: 760
    RowList { id: friends; width: 720; height: lobby.canCallInChat ? 520 : 650 }
    ActionButton {
        active: lobby.canCallInChat
        anchors.horizontalCenter: parent.horizontalCenter
        y: 540; width: 640; height: 104; size: 30; face: Theme.turquoise
        en: "Call players in the chat"; fa: "در گفتگو صدا بزن"
        subEn: lobby.callPrice ? lobby.callPrice + " ticket" : "for free"; subFa: lobby.callPrice ? lobby.callPrice + " بلیط" : "رایگان"
        onClicked: lobby.SendGameRequestInChat()
    }
}
