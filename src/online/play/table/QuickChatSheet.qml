import QtQuick
import Tavirel

// Phrases and reactions that the player can send.
Sheet {
    id: sheet

    sheetHeight: Math.max(560, 350 + phrases.height)
    Component.onCompleted: {
        talk.chatListParent = phrases
        talk.emojiListParent = faces
        talk.vipChatBlock = block
        talk.chatButton = phrase
        talk.emojiButton = face
    }

    Component {
        id: face
        ChatMsgBtn {
            id: button
            width: 146; height: 118; emojiImage: picture
            Plate { anchors.fill: parent; radius: 30; color: button.pressed ? Theme.raised : Theme.dent }
            Picture {
                id: picture
                anchors.centerIn: parent; width: 92; height: 92; scale: button.pressed ? 1.15 : 1
                Behavior on scale { NumberAnimation { duration: 110; easing.type: Easing.OutBack } }
            }
        }
    }
    Component {
        id: phrase
        ChatMsgBtn {
            id: tab
            width: 214; height: 76; textMsg: caption
            Plate {
                anchors.fill: parent
                radius: 33; color: tab.pressed ? Theme.raised : Theme.deep; edge: Theme.line; edgeWidth: 2
            }
            Caption {
                id: caption
                x: 12; width: 190; height: 76
                color: Theme.ivory; maxLines: 2; shrinks: true; font: Theme.label
            }
        }
    }
    Rows {
        id: faces
        anchors.horizontalCenter: parent.horizontalCenter; y: 4
        columns: 4; spacing: 20; rowSpacing: 14
    }
    Rows {
        id: phrases
        anchors.horizontalCenter: parent.horizontalCenter; y: 278
        columns: 3; spacing: 12; rowSpacing: 12; mirrored: Language.farsi
    }
    Touchable {
        id: block
        anchors.fill: parent
        Rectangle { anchors.fill: parent; color: Theme.dim }
        Plate {
            x: 40; y: 90; width: 640; height: 310
            radius: 46; color: Theme.deep; edge: Theme.line; edgeWidth: 2
        }
        Picture {
            anchors.horizontalCenter: parent.horizontalCenter; y: 120; width: 130; height: 130
            source: "badges/vip"
        }
        Caption {
            x: 80; y: 270; width: 560; height: 110
            en: "With VIP, you can send phrases and reactions to everyone at the table"
            fa: "با VIP می‌توانی سر میز پیام و شکلک بفرستی"
            font: Theme.row
        }
    }
}
