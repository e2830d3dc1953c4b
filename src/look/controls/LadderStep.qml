import QtQuick
import Tavirel

// A step of a series of rewards: done, current or still ahead. The rewards are at its end, and the line at
// its side shows the progress.
SceneObject {
    id: step

    enum Place { Done, Now, Ahead }

    property int at: LadderStep.Ahead
    property bool first: false
    property bool last: false
    property bool open: false // can be touched although it is done
    property string number
    property alias en: title.en
    property alias fa: title.fa
    property alias title: title
    property bool counts: true // shows the progress of the current step
    property real value: 0     // 0 to 1
    property alias progress: bar.count
    default property alias rewards: ending.data

    width: 680; height: 148

    component Rail: Rectangle {
        x: Theme.from(33, width, step.width)
        width: 10
    }
    Rail { y: step.first ? 74 : 0; height: (step.last ? 74 : parent.height) - y; color: Theme.raised }
    Rail {
        visible: step.at !== LadderStep.Ahead
        y: step.first ? 74 : 0; height: (step.at === LadderStep.Done && !step.last ? parent.height : 74) - y
        color: Theme.saffron
    }
    Plate {
        x: Theme.from(4, width, step.width); y: 40
        width: 68; height: 68
        radius: 34
        color: step.at === LadderStep.Ahead ? Theme.raised : Theme.gold
        lower: step.at === LadderStep.Ahead ? Theme.deep : Theme.goldDeep
        edge: Theme.night; edgeWidth: 4
    }
    Picture {
        active: step.at === LadderStep.Done
        x: Theme.from(20, width, step.width); y: 56; width: 36; height: 36
        source: "icons/check"; tint: Theme.ink
    }
    NumberLabel {
        active: step.at !== LadderStep.Done
        x: Theme.from(4, width, step.width); y: 40
        width: 68; height: 68
        text: step.number
        alignment: Qt.AlignCenter
        color: step.at === LadderStep.Now ? Theme.ink : Theme.mist; font: Theme.label
    }

    Plate {
        x: Theme.from(92, width, step.width); y: 8
        width: parent.width - 92; height: parent.height - 16
        radius: 30
        color: step.at === LadderStep.Now ? Theme.paper : Theme.card
        lower: step.at === LadderStep.Now ? Theme.paperEnd : Theme.cardEnd
        edge: Theme.line; edgeWidth: step.at === LadderStep.Now ? 0 : 2
        shadow: step.at === LadderStep.Now ? 12 : 0
    }
    Column {
        readonly property real room: step.width - 116 - ending.width - 34
        x: Theme.from(116, room, step.width)
        width: room
        anchors.verticalCenter: parent.verticalCenter
        spacing: 8
        Caption {
            id: title
            width: parent.width
            alignment: Theme.start
            color: step.at === LadderStep.Now ? Theme.ink
                : step.at === LadderStep.Done ? Theme.mist
                : Theme.ivory
            font: Theme.label
            maxLines: 2; shrinks: true
        }
        ProgressBar {
            id: bar; active: step.counts && step.at === LadderStep.Now
            width: parent.width - 8; height: 28
            value: step.value; light: true
        }
    }
    Rows {
        id: ending
        x: Theme.from(step.width - width - 18, width, step.width)
        anchors.verticalCenter: parent.verticalCenter
        across: true; mirrored: Language.farsi; spacing: 8
        opacity: step.at === LadderStep.Done && !step.open ? 0.5 : 1
    }
}
