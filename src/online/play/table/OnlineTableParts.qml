import QtQuick
import Tavirel

// The parts of an online table besides its cards.
OnlineTableBar {
    id: bar

    property alias ping: connection.ping
    property alias pingTone: connection.tone
    signal pingTapped()
    signal roomTapped()
    signal talkAsked()

    anchors.fill: parent
    roomId: room
    cardsUp: look
    cardsUpTimer: seconds
    emojiBtn: talk

    PingMark { id: connection; x: 12; y: 112; plate.visible: false; onClicked: bar.pingTapped() }
    Button { // a tap copies the whole id
        active: !!room.text
        x: 26; y: 156; width: Math.max(66, tableName.width); height: 66
        onClicked: bar.roomTapped()
        Row {
            id: tableName
            height: 66; spacing: 7
            layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
            Caption { height: 66; en: "Table"; fa: "میز"; color: Theme.mist; font: Theme.small }
            Label { id: room; height: 66; alignment: Qt.AlignVCenter; color: Theme.mist; font: Theme.small }
        }
    }
    IconButton {
        id: talk
        x: parent.width - 108; y: parent.height - 516; width: 88; height: 88
        icon: "smile"; locked: bar.needsVip
        onClicked: bar.talkAsked()
    }
    PlayerVoiceUI {
        id: voice
        microphone: own
        IconButton {
            id: own
            active: false
            x: talk.x - 100; y: talk.y; width: 88; height: 88
            icon: voice.microphoneOn ? "mic" : "micoff"
            face: voice.microphoneOn ? Theme.turquoise : Theme.raised
            onClicked: voice.EnableDisableLocalVoice(false)
            SequentialAnimation on scale {
                running: voice.speaks && own.visible
                loops: Animation.Infinite
                alwaysRunToEnd: true
                NumberAnimation { to: 1.1; duration: 240; easing.type: Easing.OutCubic }
                NumberAnimation { to: 1; duration: 240; easing.type: Easing.InCubic }
            }
        }
    }
    SceneObject {
        id: look
        active: false
        x: 316; y: 130 + (parent.height - 460) / 2 - 44; width: 88; height: 88
        Plate { anchors.fill: parent; radius: 44; color: Theme.bar; edge: Theme.saffron; edgeWidth: 4 }
        NumberLabel {
            id: seconds
            anchors.fill: parent
            alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.large
        }
    }
}
