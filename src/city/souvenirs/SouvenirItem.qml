import QtQuick
import Tavirel

// A souvenir that a player has received, with its number and who gave it.
SouvenirItemHelper {
    id: item

    readonly property color tone: Theme.stages[largest - 1]

    width: 332; height: 372
    basePlayer: giver
    onClicked: OnClickThisSouvenir()

    PlayerView { id: giver; frame: portrait; name: sender; badge: mark }
    Plate {
        anchors.fill: parent
        radius: 34; color: Qt.lighter(item.tone, item.pressed ? 1.1 : 1.35); lower: Qt.darker(item.tone, 1.6)
        edge: Qt.lighter(item.tone, 1.6); edgeWidth: 2; shadow: 8
    }
    Picture {
        x: (parent.width - width) / 2; y: -6; width: 240; height: 240
        source: "particles/glow"; tint: Theme.glow; opacity: 0.42
    }
    Picture { x: (parent.width - width) / 2; y: 14; width: 176; height: 194; source: item.picture }
    Caption {
        x: 14; y: 206; width: parent.width - 28; height: 44
        en: item.titleEn; fa: item.titleFa
        maxLines: 1; shrinks: true; font: Theme.row
    }
    Caption {
        active: item.total > 0
        x: 14; y: 248; width: parent.width - 28; height: 32
        readonly property string own: Theme.grouped(item.number)
        readonly property string made: Theme.grouped(item.total)
        en: "Edition " + own + " of " + made; fa: "نسخهٔ " + own + " از " + made
        color: Theme.soft; maxLines: 1; shrinks: true; font: Theme.small
    }
    SceneObject {
        active: item.hasSender || item.anonymous
        x: 12; y: parent.height - 84; width: parent.width - 24; height: 72
        Plate { anchors.fill: parent; radius: 28; color: Theme.dent }
        Button {
            active: item.hasSender
            x: Theme.from(6, width, parent.width); y: 3; width: 66; height: 66
            onClicked: giver.OnClickAvatar()
            AvatarFrame { id: portrait; x: 2; y: 2; width: 62; height: 62; plate: false }
        }
        Picture {
            active: item.anonymous
            x: Theme.from(12, width, parent.width); y: 9; width: 54; height: 54
            source: "icons/gift"; tint: Theme.mist
        }
        Caption {
            id: sender; active: item.hasSender
            x: Theme.from(80, width, parent.width); width: parent.width - 96 - (mark.active ? 34 : 0)
            height: 72
            alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true; font: Theme.label
        }
        Caption {
            active: item.anonymous
            x: Theme.from(80, width, parent.width); width: parent.width - 96; height: 72
            alignment: Theme.start | Qt.AlignVCenter
            en: "Anonymous"; fa: "ناشناس"
            color: Theme.mist; maxLines: 1; font: Theme.label
        }
        Picture {
            id: mark; active: false
            x: Theme.from(parent.width - 42, width, parent.width); y: 22; width: 28; height: 28
            source: "badges/blue"
        }
    }
}
