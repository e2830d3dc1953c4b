import QtQuick
import Tavirel

// Tabs for the views of a screen: Tabs { names: [{ en: "Public", fa: "عمومی", badge: "3" }, …] }
// They scroll if there are too many.
SceneObject {
    id: tabs

    property var names: []
    property int chosen: 0
    signal picked(int index)

    // a half-visible tab shows that there are more
    readonly property real share: (width - 12) / (names.length > 4 ? 4.5 : Math.max(1, names.length))

    width: 680; height: 76

    Plate { anchors.fill: parent; radius: 38; color: Theme.dim; edge: Theme.line; edgeWidth: 2 }
    ScrollView {
        id: view
        x: 6; width: parent.width - 12; height: parent.height
        horizontal: true; vertical: false
        content: strip
        SceneObject {
            id: strip
            width: tabs.share * tabs.names.length; height: view.height
            x: Language.farsi ? view.width - width : 0
            Plate {
                x: Theme.from(tabs.chosen * tabs.share, width, strip.width); y: 6
                width: tabs.share; height: 64
                radius: 32
                color: Qt.lighter(Theme.turquoise, 1.18); lower: Theme.turquoise
                gloss: true
                Behavior on x { NumberAnimation { duration: 200; easing.type: Easing.OutCubic } }
            }
            Repeater {
                model: tabs.names
                Button {
                    id: tab
                    required property var modelData
                    required property int index
                    x: Theme.from(index * width, width, strip.width)
                    width: tabs.share; height: strip.height
                    onClicked: tabs.picked(index)
                    Caption {
                        x: 10; width: parent.width - 20; height: parent.height
                        en: tab.modelData.en; fa: tab.modelData.fa
                        color: tab.index === tabs.chosen ? Theme.night : Theme.mist; font: Theme.label
                        maxLines: 1; shrinks: true
                    }
                    Badge {
                        active: !!text
                        text: tab.modelData.badge || ""
                        x: Theme.from(tab.width - 4 - width, width, tab.width); y: 0
                    }
                }
            }
        }
    }
}
