import QtQuick
import Tavirel

// Marks what earns points in the running tournament.
TournamentBadgeHelper {
    id: badge

    readonly property real room: parent.width - 16
    readonly property bool narrow: label.implicitWidth * 0.78 + 46 > room // needs two lines

    active: false
    width: Math.min(room, label.implicitWidth + 50); height: narrow ? 64 : 34
    text: label; tournamentIconImg: icon

    Plate {
        anchors.fill: parent
        radius: badge.narrow ? 20 : 17; color: Theme.violetLight; lower: Theme.violetDeep; edge: Theme.night
        edgeWidth: 2
    }
    Picture {
        id: icon
        x: Theme.from(6, width, badge.width); y: (badge.height - height) / 2; width: 28; height: 28
    }
    Caption {
        id: label
        x: Theme.from(37, width, badge.width); y: badge.narrow ? 6 : 0
        width: badge.width - 46; height: badge.height - 1.5 * y
        maxLines: 2; shrinks: true; font: Theme.small
    }
}
