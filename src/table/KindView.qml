import QtQuick
import Tavirel

// One of the choices for the hakem: a suit as trump, or no trump and another order of the cards.
CardHelper {
    id: kind
    property string en
    property string fa
    property string tellsEn
    property string tellsFa
    width: 140; height: 202
    scale: pressed ? 0.95 : 1
    image: mark
    backSide: hidden

    Rectangle { anchors.fill: parent; radius: 26; color: Theme.ivory }
    Picture {
        id: mark
        x: 35; y: kind.tellsEn ? 12 : 40; width: 70; height: 70
        source: "suits/" + kind.choice.toLowerCase()
    }
    Picture { id: hidden; active: false }
    Caption {
        x: 4; y: kind.tellsEn ? 84 : 120; width: 132; height: 40
        alignment: Qt.AlignCenter; maxLines: 1
        en: kind.en; fa: kind.fa
        color: Theme.ink; font: Theme.label
    }
    Caption {
        x: 8; y: 122; width: 124; height: 64
        alignment: Qt.AlignHCenter | Qt.AlignTop
        en: kind.tellsEn; fa: kind.tellsFa
        color: Theme.faded; font: Theme.small
    }
}
