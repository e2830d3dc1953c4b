import QtQuick
import Tavirel

// A full-screen video player. A tap pauses it, and the slider moves within the part that was watched.
Popup {
    id: page

    function clock(seconds: int): string {
        return Math.floor(seconds / 60) + ":" + String(seconds % 60).padStart(2, "0")
    }

    Component.onCompleted: film.controller = player
    active: false
    anchors.fill: parent
    onBackAsked: film.ClosePlayer()

    VideoController { id: player; screen: picture; presenter: line }
    WholeWindow {
        id: whole
        // covers the last pixel, too
        Rectangle {
            x: -2; width: parent.width + 4; height: parent.height
            gradient: Gradient {
                GradientStop { position: 0; color: "#0B3A3C" }
                GradientStop { position: 0.5; color: Theme.shade }
                GradientStop { position: 1; color: "#0B3A3C" }
            }
        }
        RawImage {
            id: picture
            y: 112 - whole.y; width: whole.width; height: page.height - 112 - 132
            fills: false
        }
        Button { anchors.fill: parent; onClicked: player.TogglePlayPause() }
        Rectangle {
            y: page.height - 132 - whole.y; width: whole.width; height: whole.height - y
            color: Theme.bar
        }
        Rectangle { y: page.height - 132 - whole.y; width: whole.width; height: 3; color: Theme.line }
    }
    Page {
        active: true
        en: film.titleEn; fa: film.titleFa
        tools: [
            Stat {
                active: !!film.views
                icon: "eye"; tone: Theme.mist; ink: Theme.ivory; font: Theme.label; label.text: film.views
            },
            Stat {
                active: !!film.likes
                icon: "heart"; tone: Theme.heart; ink: Theme.ivory; font: Theme.label; label.text: film.likes
            }
        ]
        onBackAsked: film.ClosePlayer()
    }
    Plate {
        x: (page.width - 130) / 2; y: picture.y + whole.y + (picture.height - 130) / 2; width: 130
        height: 130
        visible: !film.loading && !player.playing
        radius: 65; color: Theme.paper; shadow: 10
        Icon { x: 44; y: 37; size: 56; name: "play"; tone: Theme.pomegranate }
    }
    Spinner {
        active: film.loading
        x: (page.width - 96) / 2; y: picture.y + whole.y + (picture.height - 96) / 2; width: 96; height: 96
    }
    SceneObject { // the progress, from left to right in any language, like the video
        active: !film.loading
        y: page.height - 132; width: page.width; height: 132
        IconButton {
            x: 24; y: 24; width: 84; height: 84
            icon: player.playing ? "pause" : "play"; face: Theme.turquoiseDeep; isNext: true
            onClicked: player.TogglePlayPause()
        }
        SlideBar { id: line; x: 136; y: 31; width: 420 }
        NumberLabel {
            x: 576; width: 128; height: 132
            text: page.clock(player.second) + " / " + page.clock(player.length)
            alignment: Qt.AlignCenter; color: Theme.ivory; maxLines: 1; shrinks: true; font: Theme.note
        }
    }
}
