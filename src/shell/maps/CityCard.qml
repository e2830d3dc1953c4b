import QtQuick
import Tavirel

// One city to play in.
OfflineGameMode {
    id: card
    width: 500; height: 720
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

    Rectangle { y: 10; width: 500; height: 720; radius: 44; color: "black"; opacity: 0.3 }
    Rectangle { anchors.fill: parent; radius: 44; color: Theme.ivory }
    Picture { id: picture; x: 14; y: 14; width: 472; height: 372; keepShape: false }
    Label { id: englishName; visible: !Language.farsi; x: 20; y: 392; width: 460; height: 84; alignment: Qt.AlignCenter; maxLines: 1; color: Theme.ink; font { pixelSize: 56; weight: Font.Black } }
    Label { id: persianName; visible: Language.farsi; x: 20; y: 392; width: 460; height: 84; alignment: Qt.AlignCenter; maxLines: 1; color: Theme.ink; font { pixelSize: 56; weight: Font.Black } }
    NumberLabel { id: hands; visible: false }
    Say {
        x: 20; y: 472; width: 460; height: 40; alignment: Qt.AlignCenter
        en: "First team to " + hands.text + " points wins"; fa: "برنده: اولین تیم با " + hands.text + " امتیاز"
        color: Theme.faded; font { pixelSize: 25; weight: Font.Medium }
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 524; spacing: 30
        Stat { id: coins; icon: "coin"; tone: Theme.saffronDeep }
        Stat { id: cups; icon: "cup"; tone: Theme.turquoise }
        Stat { id: experience; icon: "star"; tone: Theme.pomegranate }
    }
    ActionButton {
        id: enterButton
        anchors.horizontalCenter: parent.horizontalCenter
        y: 592; width: 420; height: 108; size: 36
        usable: card.unlocked
        face: card.affordable ? Theme.saffron : Theme.mist; lip: card.affordable ? Theme.saffronDeep : Theme.faded
        en: card.isFree ? "Play for free" : "Play for " + feeLabel.text
        fa: card.isFree ? "ورود رایگان" : "ورود  " + feeLabel.text + " سکه"
    }
    NumberLabel { id: feeLabel; visible: false }
    SceneObject {
        id: vipBadge
        x: 380; y: 34; width: 86; height: 48
        Rectangle { anchors.fill: parent; radius: 24; color: Theme.saffron }
        Label { anchors.fill: parent; alignment: Qt.AlignCenter; text: "VIP"; color: Theme.ink; font { pixelSize: 26; weight: Font.Black } }
    }
    SceneObject {
        id: gate
        x: 14; y: 14; width: 472; height: 372
        Rectangle { anchors.fill: parent; radius: 34; color: "#B304191B" }
        Icon { anchors.horizontalCenter: parent.horizontalCenter; y: 110; name: "lock"; size: 84 }
        Say { y: 210; width: parent.width; height: 50; alignment: Qt.AlignCenter; en: "Opens at level " + gateLevel.text; fa: "باز شدن در سطح " + gateLevel.text; color: Theme.ivory; font { pixelSize: 30; weight: Font.Bold } }
        Label { id: gateLevel; visible: false }
    }
    SceneObject {
        id: closed
        x: 14; y: 14; width: 472; height: 372
        Rectangle { anchors.fill: parent; radius: 34; color: "#B304191B" }
        Say { anchors.fill: parent; alignment: Qt.AlignCenter; en: "Closed for now"; fa: "فعلاً بسته است"; color: Theme.ivory; font { pixelSize: 32; weight: Font.Bold } }
    }
}
