import QtQuick
import Tavirel

// A card: its face and its back are one picture each.
CardHelper {
    id: card
    width: 156; height: 224
    image: face
    backSide: back
    particle: [glow]
    rise: (raised ? 34 : 0) + (isSelect ? 30 : 0)
    Behavior on rise { NumberAnimation { duration: 110; easing.type: Easing.OutCubic } }
    transform: Scale {
        origin.x: card.width / 2
        xScale: Math.max(0.04, Math.cos(card.turned * Math.PI / 180))
    }

    Particles {
        id: glow
        anchors.centerIn: parent
        active: false
        autoPlay: true; burst: 26; rate: 0; duration: 0.1; lifetime: 0.6; speed: 460; size: 44
        tint: Theme.glow
    }
    SceneObject {
        anchors.fill: parent
        anchors.topMargin: -card.rise
        anchors.bottomMargin: card.rise
        Picture { id: face; anchors.fill: parent; tint: card.dimmed ? Theme.quiet : "white" }
        Picture { id: back; anchors.fill: parent; active: false; source: CardBack.source }
    }
}
