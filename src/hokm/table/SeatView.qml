import QtQuick
import Tavirel

// A player at the table with his name, crown and turn.
BasePlayer {
    id: seat
    property alias crown: crownMark
    property bool plate: true
    width: 120; height: 156
    avatarImage: picture
    nickName: nameLabel
    borderImage: border
    myTurnImage: ring
    isBotObj: null

    Rectangle { anchors.horizontalCenter: parent.horizontalCenter; width: 116; height: 116; radius: 58; color: "#0B2F30" }
    Picture { id: ring; active: false; anchors.horizontalCenter: parent.horizontalCenter; width: 116; height: 116; source: "ui/ring"; filling: Picture.Radial }
    Picture { id: picture; x: (parent.width - width) / 2; y: 8; width: 100; height: 100 }
    Picture { id: border; x: (parent.width - width) / 2; y: 0; width: 116; height: 116 }
    SceneObject {
        id: crownMark
        x: 82; y: -10; width: 46; height: 46; active: false
        Rectangle { anchors.fill: parent; radius: 23; color: Theme.saffron; border { width: 3; color: Theme.night } }
        Icon { anchors.centerIn: parent; name: "crown"; tone: Theme.ink; size: 26 }
    }
    Rectangle {
        visible: seat.plate
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        width: Math.min(190, nameLabel.implicitWidth + 28); height: 40; radius: 20
        color: Theme.deep; border { width: 2; color: ring.active ? Theme.saffron : Theme.line }
    }
    Label {
        id: nameLabel
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        width: Math.min(170, implicitWidth); height: 40; alignment: Qt.AlignCenter; maxLines: 1
        visible: seat.plate
        color: Theme.ivory; font { pixelSize: 22; weight: Font.Bold }
    }
}
