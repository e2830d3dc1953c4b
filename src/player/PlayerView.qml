import QtQuick
import Tavirel

// Shows a player in a portrait. Rows and cards show his name and badge next to it:
//     PlayerView { frame: row.frame; name: row.name; badge: row.badge }
BasePlayer {
    id: player

    property AvatarFrame frame
    property Caption name: frame.label
    property Picture badge: frame.badge
    property bool opens: false // opens his profile when tapped

    avatarImage: frame.portrait
    nickName: name
    borderImage: frame.border
    kingBorder: frame.kingBorder
    particles: frame.glints ? [frame.glints] : []
    myTurnImage: frame.ring
    verifyClient: badge
    verifyClientImage: badge
    vipObj: frame.vip
    vipImage: frame.vip
    currentLevelObj: frame.level
    currentLevelText: frame.levelLabel
    tournamentBoosterObj: frame.booster
    tournamentBoosterMultiplierText: frame.boosterLabel

    Button {
        parent: player.frame
        active: player.opens
        anchors.fill: parent
        onClicked: player.OnClickAvatar()
    }
}
