import QtQuick
import Tavirel

// Introduces the challenge before it starts, or before the player pays its fee.
PopupFrame {
    id: popup

    Component.onCompleted: {
        challenge.challengeStartTimerText = left.countdown
        challenge.previewRewards = rewards
    }
    en: challenge.nameEn; fa: challenge.nameFa
    tone: Theme.violet
    panelHeight: go.y + 260 // including the header

    Caption {
        x: 44; y: 26; width: 532; height: 150
        en: challenge.descriptionEn; fa: challenge.descriptionFa
        color: Theme.ink; maxLines: 4; shrinks: true; font: Theme.text
    }
    RewardRows {
        id: rewards
        anchors.horizontalCenter: parent.horizontalCenter; y: 180
        columns: 5; spacing: 8; scale: Math.min(0.82, 590 / Math.max(1, width)); transformOrigin: Item.Top
        mirrored: Language.farsi; tile: Component { GiftTile { } }
    }
    TimeLeft { id: left; active: challenge.waits; x: (620 - width) / 2; y: 370; light: true }
    PriceButton {
        id: go
        x: 80; y: challenge.waits ? 442 : 378; width: 460; height: 116
        currency: "ticket"; price: challenge.waits ? "" : challenge.fee
        en: challenge.waits ? "OK" : price ? "Start for " + price : "Start the challenge"
        fa: challenge.waits ? "باشه" : price ? "شروع با " + price : "شروع چالش"
        icon: price ? currency : ""
        onClicked: challenge.OnClickOk()
    }
}
