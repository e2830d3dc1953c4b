import QtQuick
import Tavirel

// Stands on what brings points of the running tournament.
TournamentBadgeHelper {
    id: badge

    active: false
    width: Math.min(230, label.implicitWidth + 62); height: 40
    text: label; tournamentIconImg: icon

    Plate { anchors.fill: parent; radius: 20; color: "#9A6BE0"; lower: "#5B2C8C"; edge: Theme.night; edgeWidth: 2 }
    Picture { id: icon; x: Theme.from(8, width, badge.width); y: 4; width: 32; height: 32 }
    Say { id: label; x: Theme.from(44, width, badge.width); width: badge.width - 56; height: 40; maxLines: 1; smallest: 14; font { pixelSize: 20; weight: Font.Bold } }
}
