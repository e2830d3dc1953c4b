import QtQuick
import Tavirel

// The home screen: who the player is, what he owns, and the way to the table.
SceneObject {
    id: home
    property alias coin: coinPill.label
    property alias ticket: ticketPill.label
    property alias level: levelLabel
    property alias myName: nameLabel
    property alias basePlayer: own
    signal playAsked()
    signal settingsAsked()
    property real filled: 0
    anchors.fill: parent

    Pill { id: coinPill; x: 20; y: 26; icon: "coin" }
    Pill { id: ticketPill; x: 34 + coinPill.width; y: 26; icon: "ticket"; tone: "#5BC7E8" }
    IconButton { x: parent.width - 92; y: 19; icon: "gear"; onClicked: home.settingsAsked() }

    SceneObject {
        x: 20; y: 116; width: 680; height: 156
        Rectangle { anchors.fill: parent; radius: 32; color: "#E60A2C2D"; border { width: 2; color: Theme.line } }
        SeatView { id: own; x: 22; y: 20; plate: false }
        Label { id: nameLabel; x: 166; y: 20; width: 480; height: 48; maxLines: 1; color: Theme.ivory; font { pixelSize: 36; weight: Font.ExtraBold } }
        Say { id: levelWord; x: 166; y: 70; width: implicitWidth; height: 34; en: "Level"; fa: "سطح"; color: Theme.mist; font { pixelSize: 24; weight: Font.Medium } }
        NumberLabel { id: levelLabel; x: levelWord.x + levelWord.width + 10; y: 70; width: 80; height: 34; color: Theme.ivory; font { pixelSize: 24; weight: Font.Bold } }
        Rectangle { x: 166; y: 112; width: 490; height: 20; radius: 10; color: "#123F3F"
            Rectangle { width: Math.max(20, parent.width * home.filled); height: 20; radius: 10; visible: home.filled > 0
                gradient: Gradient { orientation: Gradient.Horizontal
                    GradientStop { position: 0; color: Theme.turquoise } GradientStop { position: 1; color: Theme.saffron } } } }
    }

    Item {
        id: hero
        y: 300 + (parent.height - 1280) * 0.35; width: parent.width; height: 380
        Repeater {
            model: [25, 12, 38, 51] // the aces
            Picture {
                required property int modelData
                required property int index
                x: 270 + (index - 1.5) * 74; y: 60 + Math.pow(index - 1.5, 2) * 12
                width: 184; height: 264; rotation: (index - 1.5) * 13; transformOrigin: Item.Bottom
                source: "cards/classic/" + modelData
            }
        }
    }
    Say {
        y: hero.y + 380; width: parent.width; height: 130; alignment: Qt.AlignCenter
        en: "Tavirel"; fa: "تاویرل"; color: Theme.ivory; font { pixelSize: 92; weight: Font.Black }
    }
    ActionButton {
        anchors.horizontalCenter: parent.horizontalCenter
        y: hero.y + 540; width: 560; height: 132; size: 46
        en: "Play"; fa: "بازی"; subEn: "against three opponents"; subFa: "با سه حریف"
        onClicked: home.playAsked()
    }
}
