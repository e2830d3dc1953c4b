import QtQuick
import Tavirel

// Shows who has won a hand, and by how much. The won tricks are shown below the numbers.
HandEnd {
    id: moment

    width: 560; height: 330; active: false
    words: call
    tricks: numbers
    winners: [first, second]
    tricksPlace: pile
    points: worth
    pointsText: worth.label

    component Portrait: Picture { active: !!source; width: 104; height: 104 }
    Item {
        id: board
        anchors.fill: parent
        Plate {
            anchors.fill: parent
            radius: 48; color: Theme.card; lower: Theme.cardEnd
            edge: moment.ours ? Theme.saffron : Theme.line
            edgeWidth: 4; shadow: 20
        }
        Rows {
            anchors.horizontalCenter: parent.horizontalCenter
            y: -62; across: true; spacing: 6
            Portrait { id: first }
            Portrait { id: second }
        }
        Caption {
            id: call
            x: 24; y: 50; width: parent.width - 48; height: 60
            alignment: Qt.AlignCenter; maxLines: 1; shrinks: true
            color: moment.ours ? Theme.saffron : Theme.ivory; font: Theme.title
        }
        NumberLabel {
            id: numbers
            y: 108; width: parent.width; height: 88
            alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.huge
        }
    }
    SceneObject { id: pile; x: parent.width / 2; y: 236 }
    SceneObject { x: parent.width / 2; y: parent.height; PointsView { id: worth; ours: moment.ours } }

    clips: [
        Clip { name: "in"; ParallelAnimation {
            NumberAnimation { target: moment; property: "opacity"; from: 0; to: 1; duration: 140 }
            NumberAnimation {
                target: board; property: "scale"; from: 0.7; to: 1; duration: 260; easing.type: Easing.OutBack
            }
        } },
        Clip { name: "out"; NumberAnimation { target: moment; property: "opacity"; to: 0; duration: 200 } }
    ]
}
