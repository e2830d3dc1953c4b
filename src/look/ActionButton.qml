import QtQuick
import Tavirel

// The button that does something: it sinks into its lip when pressed.
Button {
    id: button
    property string en
    property string fa
    property string subEn
    property string subFa
    property string icon
    property color face: Theme.saffron
    property color lip: Theme.saffronDeep
    property color ink: Theme.ink
    property int size: 38
    width: 320; height: 104
    opacity: usable ? 1 : 0.45

    Rectangle { y: 8; width: parent.width; height: parent.height - 8; radius: 28; color: button.lip }
    Item {
        y: button.pressed && button.usable ? 6 : 0
        width: parent.width; height: parent.height - 8
        Rectangle {
            anchors.fill: parent
            radius: 28
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.lighter(button.face, 1.12) }
                GradientStop { position: 1; color: button.face }
            }
        }
        Rectangle { x: 16; y: 7; width: parent.width - 32; height: 12; radius: 6; color: "white"; opacity: 0.2 }
        Row {
            anchors.centerIn: parent
            spacing: 14
            layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
            Icon { visible: button.icon; anchors.verticalCenter: parent.verticalCenter; name: button.icon; tone: button.ink; size: button.size }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                spacing: -4
                Say {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: implicitWidth; height: implicitHeight
                    en: button.en; fa: button.fa; color: button.ink; maxLines: 1
                    font { pixelSize: button.size; weight: Font.ExtraBold }
                }
                Say {
                    visible: button.subEn
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: implicitWidth; height: implicitHeight
                    en: button.subEn; fa: button.subFa; color: button.ink; opacity: 0.75; maxLines: 1
                    font { pixelSize: 22; weight: Font.Medium }
                }
            }
        }
    }
}
