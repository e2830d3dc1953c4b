import QtQuick
import Tavirel

// Shows a player in a portrait. In rows and cards his name and badge stand beside it:
//     PlayerView { frame: row.frame; name: row.name; badge: row.badge }
BasePlayer {
    property AvatarFrame frame
    property Say name: frame.label
    property Picture badge: frame.badge

    avatarImage: frame.portrait
    nickName: name
    borderImage: frame.border
    kingBorder: frame.kingBorder
    myTurnImage: frame.ring
    verifyClient: badge
    verifyClientImage: badge
    vipObj: frame.vip
    vipImage: frame.vip
    currentLevelObj: frame.level
    currentLevelText: frame.levelLabel
    tournamentBoosterObj: frame.booster
    tournamentBoosterMultiplierText: frame.boosterLabel
}
