import QtQuick
import Tavirel

// The card of a city.
OfflineGameMode {
    id: card
    property bool inSight: true

    width: 560; height: 860
    mapImage: picture
    mapNameEn: englishName
    mapNameFa: persianName
    fee: feeLabel
    coinReward: coins.label
    cupReward: cups.label
    xpReward: experience.label
    winCondition: hands
    lvlCondition: gate
    lvlConditionText: gateLevel
    vip: vipBadge
    noFlight: closed
    enter: enterButton
    uIAchievement: wins
    infoButton: about
    particle: effect

    // Darkens the picture of a city that can't be entered yet, and says why.
    component Cover: SceneObject {
        property alias icon: mark.name
        property alias en: reason.en
        property alias fa: reason.fa
        anchors.fill: picture
        Plate { anchors.fill: parent; radius: 38; color: "transparent"; lower: Theme.dim }
        Plate {
            x: (parent.width - width) / 2; y: 330; width: reason.implicitWidth + 106; height: 66
            radius: 33; color: Theme.bar; edge: Theme.saffron; edgeWidth: 3
        }
        Icon {
            id: mark
            x: Theme.from((parent.width - reason.implicitWidth - 106) / 2 + 24, 36, parent.width); y: 344
            size: 36; tone: Theme.saffron
        }
        Caption {
            id: reason
            x: Theme.from((parent.width - reason.implicitWidth - 106) / 2 + 76, width, parent.width); y: 330
            width: implicitWidth; height: 66
            font: Theme.row
        }
    }
    component Name: Caption {
        x: 20; y: 436; width: 520; height: 92
        alignment: Qt.AlignCenter; maxLines: 1; shrinks: true
        color: Theme.ink; font: Theme.huge
    }

    Plate { anchors.fill: parent; radius: 52; color: Theme.paper; lower: Theme.paperEnd; shadow: 20 }
    Picture {
        id: picture; visible: card.inSight
        x: 16; y: 16; width: 528; height: 415
        tint: gate.active || closed.active ? Theme.indigoLight : "white"
    }
    Drift {
        id: effect
        autoPlay: false
        x: 280; y: 30
        breadth: 460; reach: 330; direction: 270; size: 32; tint: "white"
    }
    Name { id: englishName; visible: !Language.farsi }
    Name { id: persianName; visible: Language.farsi }
    NumberLabel { id: hands; visible: false }
    Caption {
        x: 20; y: 526; width: 520; height: 40
        en: "First team to " + hands.text + " points wins"
        fa: "برنده: اولین تیم با " + hands.text + " امتیاز"
        color: Theme.faded; font: Theme.text
    }
    Plate { x: 36; y: 586; width: 488; height: 88; radius: 30; color: Theme.sand }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 606; spacing: 22
        Stat { id: coins; icon: "coin"; font: Theme.row }
        Stat { id: cups; icon: "cup"; font: Theme.row }
        Stat { id: experience; icon: "xp"; font: Theme.row }
    }
    ActionButton {
        id: enterButton
        x: 36; y: 702; width: 488; height: 122
        usable: card.unlocked
        face: card.affordable ? Theme.saffron : Theme.mist
        icon: card.isFree ? "play" : "coin"; token: !card.isFree
        en: card.isFree ? "Play for free" : "Play for " + feeLabel.text
        fa: card.isFree ? "ورود رایگان" : "ورود با " + feeLabel.text + " سکه"
    }
    NumberLabel { id: feeLabel; visible: false }
    AchievementBadge { id: wins; x: 34; y: 34 }
    VipBadge { id: vipBadge; x: 452; y: 30 }
    IconButton {
        id: about
        x: Theme.from(466, width, card.width); y: 352; width: 66; height: 66
        icon: "info"; face: Theme.card
    }
    Cover {
        id: gate
        icon: "lock"
        en: "Opens at level " + gateLevel.text; fa: "از سطح " + gateLevel.text + " باز می‌شود"
    }
    Label { id: gateLevel; visible: false }
    Cover { id: closed; icon: "clock"; en: "Closed for now"; fa: "فعلاً بسته است" }
}
