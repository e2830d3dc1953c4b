import QtQuick
import Tavirel

// A player at the table with his name, crown and turn.
BasePlayer {
    property alias crown: frame.crown
    property alias plate: frame.plate

    width: 120; height: 158
    avatarImage: frame.portrait
    nickName: frame.label
    borderImage: frame.border
    kingBorder: frame.kingBorder
    myTurnImage: frame.ring
    verifyClient: frame.badge
    verifyClientImage: frame.badge
    vipObj: frame.vip
    vipImage: frame.vip
    currentLevelObj: frame.level
    currentLevelText: frame.levelLabel

    AvatarFrame { id: frame }
}
