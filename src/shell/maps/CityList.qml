import QtQuick
import Tavirel

// The cities, side by side.
SceneObject {
    id: page

    property alias offlineGameParent: cities
    property alias carousel: carousel
    signal backAsked()

    readonly property int step: 560 + cities.spacing
    readonly property int shown: Math.round(-cities.x / step)

    anchors.fill: parent
    active: false

    IconButton { x: 20; y: 22; icon: "back"; onClicked: page.backAsked() }
    Say { x: 110; y: 22; width: 500; height: 70; en: "Choose a city"; fa: "انتخاب شهر"; font { pixelSize: 40; weight: Font.ExtraBold } }
    ScrollView {
        id: view
        y: 164 + (parent.height - 1280) * 0.45
        width: parent.width; height: 900
        horizontal: true; vertical: false
        content: cities
        Rows { id: cities; across: true; spacing: 24; margin: 80 }
    }
    SceneObject { id: middle; x: parent.width / 2; y: view.y + 430 } // where the middle of a card belongs
    SnapScrollHelper {
        id: carousel
        scrollRect: view
        snapToObject: middle
        snapSoundDistance: 60; minSnapDistance: 400
        initialSnapSpeed: 4000
        changeSize: true; minSize: 0.9; minDistance: 0; maxDistance: page.step
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.y + view.height + 16
        spacing: 12
        Repeater {
            model: Math.round((cities.width - 160 + cities.spacing) / page.step)
            Plate {
                required property int index
                width: index === page.shown ? 40 : 14; height: 14
                radius: 7
                color: index === page.shown ? Theme.saffron : "#3B7A72"
            }
        }
    }
}
