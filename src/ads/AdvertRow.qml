import QtQuick
import Tavirel

// An ad between other rows. It takes no space while it is empty.
NativeBanner {
    id: slot

    property bool light: false // for an ivory background

    active: false
    width: 680; height: 112
    adsIcon: icon; adsTitle: title; adsDescription: words; btn: go

    Plate {
        anchors.fill: parent
        radius: 28; color: slot.light ? Theme.sand : Theme.deep; edge: Theme.line
        edgeWidth: slot.light ? 0 : 2
    }
    Picture {
        id: icon
        x: Theme.from(22, width, slot.width); y: 8; width: 72; height: 72
        source: "look/icon"
    }
    RtlLabel {
        id: title
        x: Theme.from(112, width, slot.width); y: 12; width: slot.width - 320; height: 44
        alignment: Theme.start | Qt.AlignVCenter; color: slot.light ? Theme.ink : Theme.ivory; maxLines: 1
        shrinks: true; font: Theme.label
    }
    RtlLabel {
        id: words
        x: Theme.from(112, width, slot.width); y: 56; width: slot.width - 320; height: 40
        alignment: Theme.start | Qt.AlignVCenter; color: slot.light ? Theme.faded : Theme.mist; maxLines: 1
        shrinks: true; font: Theme.note
    }
    ActionButton {
        id: go
        x: Theme.from(slot.width - 192, width, slot.width); y: 23; width: 172; height: 66
        face: Theme.turquoise
        RtlLabel { // the advertiser's words
            x: 12; y: go.pressed ? 6 : 0; width: parent.width - 24; height: 58
            alignment: Qt.AlignCenter; color: go.ink; maxLines: 1; shrinks: true; font: Theme.label
        }
    }
    Caption {
        x: Theme.from(20, width, slot.width); y: 83; width: 76; height: 26
        en: "Advert"; fa: "تبلیغ"
        color: slot.light ? Theme.faded : Theme.mist; maxLines: 1; font: Theme.note
    }
}
