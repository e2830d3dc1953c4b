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
    Caption {
        x: Theme.from(34, 200, 680); y: 250; width: 200; height: 44
        alignment: Theme.start | Qt.AlignVCenter
        en: "Advert"; fa: "تبلیغ"
        color: Theme.mist; font: Theme.note
    }
    ActionButton {
        id: go
        x: Theme.from(400, width, 680); y: 242; width: 250; height: 70
        face: Theme.turquoise
        RtlLabel { // the advertiser's words
            x: 12; y: go.pressed ? 6 : 0; width: parent.width - 24; height: 62
            alignment: Qt.AlignCenter; color: go.ink; maxLines: 1; shrinks: true; font: Theme.label
        }
    }
}
