import QtQuick
import Tavirel

// An ad in the carousel.
NativeBanner {
    id: slot

    active: false
    index: NativeBanner.Cinema
    width: 680; height: 330
    adsBanner: banner; btn: go

    Plate {
        anchors.fill: parent
        radius: 48; color: Theme.raised; lower: Theme.deep; edge: Theme.line; edgeWidth: 3; shadow: 16
    }
    Picture { id: banner; x: 14; y: 14; width: 652; height: 214 }
    Say {
        x: Theme.from(34, 200, 680); y: 250; width: 200; height: 44
        alignment: Theme.start | Qt.AlignVCenter
        en: "Advert"; fa: "تبلیغ"
        color: Theme.mist; font: Theme.note
    }
    Button {
        id: go
        x: Theme.from(400, width, 680); y: 238; width: 250; height: 66
        Plate {
            anchors.fill: parent
            radius: 24; color: go.pressed ? Qt.darker(Theme.turquoise, 1.2) : Theme.turquoise; gloss: true
        }
        RtlLabel {
            anchors.fill: parent
            alignment: Qt.AlignCenter; color: Theme.ivory; maxLines: 1; shrinks: true; font: Theme.label
        }
    }
}
