import QtQuick
import Tavirel

// One city to play in.
OfflineGameMode {
    id: card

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

    // Covers the picture of a city that can't be entered.
    component Cover: SceneObject {
        property alias icon: mark.name
        property alias en: reason.en
        property alias fa: reason.fa
        anchors.fill: picture
        Plate { anchors.fill: parent; radius: 38; color: "#C804191B" }
        Plate { x: 209; y: 90; width: 110; height: 110; radius: 55; color: Theme.raised; edge: Theme.saffron; edgeWidth: 4 }
        Icon { id: mark; x: 234; y: 115; size: 60; tone: Theme.saffron }
        Say { id: reason; x: 20; y: 222; width: parent.width - 40; height: 60; font { pixelSize: 32; weight: Font.ExtraBold } }
    }
    component Name: Say {
        x: 20; y: 436; width: 520; height: 92
        alignment: Qt.AlignCenter; maxLines: 1; smallest: 36
        color: Theme.ink; font { pixelSize: 62; weight: Font.Black }
    }

    Plate { anchors.fill: parent; radius: 52; color: "#FFFDF5"; lower: "#F9EDD3"; shadow: 20 }
    Picture { id: picture; x: 16; y: 16; width: 528; height: 415 }
    Name { id: englishName; visible: !Language.farsi }
    Name { id: persianName; visible: Language.farsi }
    NumberLabel { id: hands; visible: false }
    Say {
        x: 20; y: 526; width: 520; height: 40
        en: "First team to " + hands.text + " points wins"; fa: "برنده: اولین تیم با " + hands.text + " امتیاز"
        color: Theme.faded; font { pixelSize: 26; weight: Font.Medium }
    }
    Plate { x: 36; y: 586; width: 488; height: 88; radius: 30; color: Theme.sand }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 606; spacing: 34
        Stat { id: coins; icon: "coin"; size: 32 }
        Stat { id: cups; icon: "cup"; size: 32 }
        Stat { id: experience; icon: "xp"; size: 32 }
    }
    ActionButton {
        id: enterButton
        x: 36; y: 702; width: 488; height: 122; size: 42
        usable: card.unlocked
        face: card.affordable ? Theme.saffron : Theme.mist
        icon: card.isFree ? "play" : "coin"; token: !card.isFree
        en: card.isFree ? "Play for free" : "Play for " + feeLabel.text
        fa: card.isFree ? "ورود رایگان" : "ورود با " + feeLabel.text + " سکه"
    }
    NumberLabel { id: feeLabel; visible: false }
    AchievementBadge { id: wins; x: 34; y: 34 }
    Picture { id: vipBadge; x: 452; y: 30; width: 76; height: 76; source: "badges/vip" }
    Cover { id: gate; icon: "lock"; en: "Opens at level " + gateLevel.text; fa: "باز شدن در سطح " + gateLevel.text }
    Label { id: gateLevel; visible: false }
    Cover { id: closed; icon: "clock"; en: "Closed for now"; fa: "فعلاً بسته است" }
}
