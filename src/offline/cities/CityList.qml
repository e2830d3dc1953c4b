import QtQuick
import Tavirel

// The cities, side by side.
CityPage {
    id: page
    mapOffline: Component { CityCard { inSight: Math.abs(x + cities.x - cities.margin) < page.reach } }
    offlineGameParent: cities
    mapComingSoon: soon
    levelProgressTempObj: hint
    carousel: carousel

    property int lucky: 0
    property bool luckyShine: false
    property string level
    property real filled: 0
    signal backAsked()
    signal luckyAsked()
    signal openCityAsked()

    readonly property int step: 560 + cities.spacing
    readonly property real reach: 280
        + Math.max(width, height * Window.width / Math.max(Window.height, 1)) / 2
    readonly property int count: Math.round((cities.width - 160 + cities.spacing) / step)
    readonly property int shown: Language.farsi ? count - 1 + Math.round(cities.x / step)
        : Math.round(-cities.x / step)

    anchors.fill: parent
    active: false
    onVisibleChanged: if (visible) opening.restart()

    // the same as in Page
    NumberAnimation { id: opening; target: view; property: "opacity"; from: 0; to: 1; duration: 180 }
    IconButton {
        x: Theme.from(20, width, page.width); y: 22
        icon: Language.farsi ? "forward" : "back"
        onClicked: page.backAsked()
    }
    PurseView { x: Language.farsi ? 20 : 108; y: 28 }
    Button { // shown for cities above the player's level
        id: hint
        property alias en: way.en
        active: false
        anchors.horizontalCenter: parent.horizontalCenter
        y: (view.y + 26) / 2; width: 540; height: 66
        onClicked: page.openCityAsked()
        Plate {
            anchors.fill: parent
            radius: 24; color: Qt.lighter(Theme.raised, hint.pressed ? 1 : 1.35); lower: Theme.raised
            edge: Theme.lineLit; edgeWidth: 2
        }
        Icon {
            x: Theme.from(18, width, parent.width); y: 10
            size: 30; name: Language.farsi ? "forward" : "back"; tone: Theme.mist
        }
        Caption {
            id: way
            x: 56; y: 3; width: parent.width - 112; height: 44
            maxLines: 1; shrinks: true
            en: "You're at level " + page.level + ". Back to your city"
            fa: "تو در سطح " + page.level + " هستی؛ برگرد به شهر خودت"
            font: Theme.label
        }
        ProgressBar {
            x: 24; y: 49; width: parent.width - 48; height: 9
            value: page.filled; ground: Theme.deep
        }
    }
    Caption {
        active: !hint.active
        x: 20; y: (view.y + 36) / 2; width: 680; height: 56
        en: "Choose a city"; fa: "انتخاب شهر"
        font: Theme.title
    }
    Button {
        x: page.width - (Language.farsi ? 248 : 160); y: 22; width: 140; height: 70
        onClicked: page.luckyAsked()
        Plate { anchors.fill: parent; radius: 24; color: Theme.cardLit; lower: Theme.raised }
        SceneObject {
            anchors.fill: parent
            active: page.luckyShine
            Plate {
                anchors.fill: parent
                radius: 24; color: Theme.turquoise; lower: Theme.turquoiseDeep; edge: Theme.saffron
                edgeWidth: 5
            }
        }
        Picture { x: 12; y: 11; width: 48; height: 48; source: "tokens/lucky" }
        NumberLabel {
            text: Theme.grouped(page.lucky)
            x: 62; width: 66; height: 70
            alignment: Qt.AlignCenter; maxLines: 1; shrinks: true; color: Theme.ivory; font: Theme.row
        }
    }
    ScrollView {
        id: view
        y: 180 + (parent.height - 1280) * 0.45
        width: parent.width; height: 900
        clip: false // a wide window shows the neighbours
        horizontal: true; vertical: false; paged: true; mirrored: Language.farsi
        content: cities
        Rows {
            id: cities
            across: true; mirrored: Language.farsi; spacing: 24; margin: 80
            SceneObject {
                id: soon
                width: 560; height: 860
                Plate { anchors.fill: parent; radius: 52; color: Theme.dent; edge: Theme.line; edgeWidth: 3 }
                Notice {
                    anchors.centerIn: parent
                    icon: "clock"
                    en: "More cities coming soon"; fa: "شهرهای تازه در راه است"
                }
            }
        }
        // The visible edges of the neighbours scroll to them.
        Button { width: 68; height: parent.height; onClicked: carousel.Page(Language.farsi ? 1 : -1) }
        Button {
            x: parent.width - 68; width: 68; height: parent.height
            onClicked: carousel.Page(Language.farsi ? -1 : 1)
        }
    }
    AdvertRow { x: 20; y: parent.height - 132; index: NativeBanner.SelectGame }
    AdvertRow { x: 20; y: parent.height - 132; index: NativeBanner.EndGame }
    SceneObject { id: middle; x: parent.width / 2; y: view.y + 430 } // where cards snap to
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
        y: view.y + view.height
        spacing: 12
        layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
        Repeater {
            model: page.count
            Plate {
                required property int index
                width: index === page.shown ? 40 : 14; height: 14
                radius: 7
                color: index === page.shown ? Theme.saffron : Theme.lineLit
            }
        }
    }
}
