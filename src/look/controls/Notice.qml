import QtQuick
import Tavirel

// Shown instead of a list that is loading, empty or couldn't be loaded.
SceneObject {
    id: notice

    property bool loading: false
    property string icon
    property alias en: title.en
    property alias fa: title.fa
    property alias subEn: noteLabel.en
    property alias subFa: noteLabel.fa
    property alias subLabel: noteLabel
    property alias action: button
    property bool light: false
    signal acted()

    width: 520
    height: column.height

    Column {
        id: column
        width: parent.width
        spacing: 14
        SceneObject {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 150; height: 150
            Plate { anchors.fill: parent; radius: 75; color: notice.light ? Theme.sand : Theme.card }
            Picture {
                id: mark
                active: !notice.loading
                anchors.centerIn: parent
                width: 78; height: 78
                source: notice.icon ? "icons/" + notice.icon : ""
                tint: notice.light ? Theme.faded : Theme.mist
            }
            Spinner { active: notice.loading; anchors.centerIn: parent; width: 84; height: 84 }
        }
        Caption {
            id: title
            width: parent.width
            color: notice.light ? Theme.ink : Theme.ivory; font: Theme.row
        }
        Caption {
            id: noteLabel
            active: !!text
            width: parent.width
            font: Theme.note
            color: notice.light ? Theme.faded : Theme.mist
        }
        ActionButton {
            id: button
            active: !!text && !notice.loading
            anchors.horizontalCenter: parent.horizontalCenter
            width: 300; height: 92
            face: Theme.turquoise
            onClicked: notice.acted()
        }
    }
}
