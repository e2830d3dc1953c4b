import QtQuick
import Tavirel

// A button that sinks when pressed. Each screen has one in saffron: its default action.
Button {
    id: button

    property alias en: caption.en
    property alias fa: caption.fa
    property alias text: caption.text
    property alias label: caption
    property alias font: caption.font // depends on the height by default
    property alias subEn: noteLabel.en // a second, smaller line
    property alias subFa: noteLabel.fa
    property alias subLabel: noteLabel
    property string icon
    property bool token: false // uses a coloured icon from tokens/
    property color face: Theme.saffron
    property color lip: Qt.darker(face, 1.5)
    property color ink: Theme.inkOn(face)
    property bool loading: false

    readonly property color shownFace: usable ? face : "#587672"
    readonly property color shownInk: usable ? ink : "#B9CCC7"
    readonly property int depth: height > 90 ? 10 : 8

    width: 320; height: 104
    listens: !loading
    repeats: false
    isNext: Qt.colorEqual(face, Theme.saffron)

    Plate {
        y: button.depth
        width: parent.width; height: parent.height - button.depth
        radius: 28
        color: button.usable ? button.lip : "#34504C"
        shadow: 10
    }
    Item {
        y: button.pressed && button.usable ? button.depth - 2 : 0
        width: parent.width; height: parent.height - button.depth
        Behavior on y { NumberAnimation { duration: 70 } }

        Plate {
            anchors.fill: parent
            radius: 28
            color: Qt.lighter(button.shownFace, button.hovered ? 1.22 : 1.13)
            lower: button.hovered ? Qt.lighter(button.shownFace, 1.08) : button.shownFace
            gloss: button.usable
        }
        Column {
            id: lines
            readonly property real room: parent.width - 36

            anchors {
                horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter
                verticalCenterOffset: 2
            }
            spacing: -4
            opacity: button.loading ? 0 : 1

            Row { // the icon is beside the first line
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: caption.text ? 12 : 0
                layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight

                Picture {
                    id: pictureOf
                    active: !!button.icon
                    anchors { verticalCenter: parent.verticalCenter; verticalCenterOffset: -2 }
                    width: caption.text ? caption.font.pixelSize * 1.25 : button.height * 0.52; height: width
                    source: button.icon ? (button.token ? "tokens/" : "icons/") + button.icon : ""
                    tint: button.token ? "white" : button.shownInk
                }
                Caption {
                    id: caption
                    // exactly one line, in any font
                    width: Math.min(implicitWidth, lines.room - (button.icon ? pictureOf.width + 12 : 0))
                    height: Math.ceil(font.pixelSize * 1.57)
                    alignment: Qt.AlignCenter
                    font: button.height < 80 ? Theme.label
                        : button.height < 96 ? Theme.row
                        : button.height < 128 ? Theme.title
                        : Theme.large
                    color: button.shownInk
                    maxLines: 1; shrinks: true
                }
            }
            Caption {
                id: noteLabel
                active: !!text
                width: Math.min(implicitWidth, lines.room); height: 36
                anchors.horizontalCenter: parent.horizontalCenter
                alignment: Qt.AlignCenter; font: Theme.note
                color: button.shownInk
                opacity: 0.8
                maxLines: 1; shrinks: true
            }
        }
        Spinner {
            active: button.loading
            anchors.centerIn: parent
            width: Math.min(56, parent.height * 0.6); height: width
            tint: button.shownInk
        }
    }
}
