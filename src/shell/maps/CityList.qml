import QtQuick
import Tavirel

// The cities, side by side.
SceneObject {
    id: page
    property alias offlineGameParent: cities
    signal backAsked()
    anchors.fill: parent
    active: false

    IconButton { x: 20; y: 22; icon: "back"; onClicked: page.backAsked() }
    Say { y: 22; width: parent.width; height: 72; alignment: Qt.AlignCenter; en: "Choose a city"; fa: "انتخاب شهر"; color: Theme.ivory; font { pixelSize: 40; weight: Font.ExtraBold } }
    ScrollView {
        y: 180 + (parent.height - 1280) / 2; width: parent.width; height: 780
        horizontal: true; vertical: false
        content: cities
        Strip { id: cities; height: 760; spacing: 30; margin: 110 }
    }
}
