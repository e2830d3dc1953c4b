import QtQuick
import Tavirel

// Marks what earns points in the running tournament.
TournamentBadgeHelper {
    id: badge

    active: false
    width: Math.min(parent.width, label.implicitWidth + 50); height: 34
    text: label; tournamentIconImg: icon

    Plate {
        anchors.fill: parent
        radius: 17; color: Theme.violetLight; lower: Theme.violetDeep; edge: Theme.night; edgeWidth: 2
    }
    Picture { id: icon; x: Theme.from(6, width, badge.width); y: 3; width: 28; height: 28 }
    Say {
        id: label
        x: Theme.from(37, width, badge.width); width: badge.width - 47; height: 34
        maxLines: 1; shrinks: true; font: Theme.small
    }
}
