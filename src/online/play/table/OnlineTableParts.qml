import QtQuick
import Tavirel

// An online table, beside its cards.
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

    PingMark { id: connection; x: 20; y: 116; onClicked: bar.pingTapped() }
    Button {
        x: 20; y: 174; width: 156; height: 66
        onClicked: bar.roomTapped()
        Plate { y: 10; width: parent.width; height: 46; radius: 23; color: "#B3061F22" }
        Picture { x: 16; y: 23; width: 20; height: 20; source: "icons/copy"; tint: Theme.mist }
        Label { id: room; x: 42; y: 13; width: 100; height: 40; alignment: Qt.AlignVCenter; color: Theme.mist; maxLines: 1; smallest: 16; font { pixelSize: 20; weight: Font.Bold } }
    }
    IconButton { id: talk; x: parent.width - 108; y: parent.height - 516; width: 88; height: 88; icon: "smile"; locked: bar.needsVip; onClicked: bar.talkAsked() }
    PlayerVoiceUI {
        id: voice
        microphone: own
        IconButton {
            id: own
            active: false
            x: talk.x - 100; y: talk.y; width: 88; height: 88
            icon: voice.microphoneOn ? "mic" : "micoff"; face: voice.microphoneOn ? Theme.turquoise : Theme.raised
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
        Plate { anchors.fill: parent; radius: 44; color: "#F2061F22"; edge: Theme.saffron; edgeWidth: 4 }
        NumberLabel { id: seconds; anchors.fill: parent; alignment: Qt.AlignCenter; color: Theme.ivory; font { pixelSize: 42; weight: Font.Black } }
    }
}
