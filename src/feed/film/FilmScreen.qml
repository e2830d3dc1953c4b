import QtQuick
import Tavirel

// A film over everything. A tap halts it; what has been seen can be pulled back.
Popup {
    id: page

    Component.onCompleted: film.controller = player
    active: false
    anchors.fill: parent
    onBackAsked: film.ClosePlayer()

    Veil { share: 1; tone: "black" }
    WholeWindow { Rectangle { x: -2; width: parent.width + 4; height: parent.height; color: "black" } } // also the last pixel
    VideoController { id: player; screen: picture; presenter: line }
    RawImage { id: picture; anchors.fill: parent; fills: false }
    Button { anchors.fill: parent; onClicked: player.TogglePlayPause() }
    Plate {
        anchors.centerIn: parent; width: 130; height: 130
        visible: !film.loading && !player.playing
        radius: 65; color: "#E6FFFDF5"; shadow: 10
        Icon { x: 44; y: 37; size: 56; name: "play"; tone: Theme.pomegranate }
    }
    Spinner { active: film.loading; anchors.centerIn: parent; width: 96; height: 96 }
    SlideBar { id: line; active: !film.loading; x: 40; y: parent.height - 116; width: parent.width - 80 }
    IconButton { x: Theme.from(20, width, page.width); y: 20; icon: Language.farsi ? "forward" : "back"; onClicked: film.ClosePlayer() }
}
