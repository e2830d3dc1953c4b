import QtQuick
import Tavirel

// Confirms the purchase of a souvenir. A present can be anonymous.
PopupFrame {
    id: deal

    Component.onCompleted: souvenirs.selectedSouvenir = thing
    en: thing.en; fa: thing.fa
    tone: Theme.indigo
    panelHeight: souvenirs.receiverName ? 508 : 400

    SouvenirCell { id: thing }
    Picture {
        x: 10; y: -520; width: 600; height: 600
        source: "particles/glow"; tint: Theme.glow; opacity: 0.7
    }
    Button {
        x: 130; y: -448; width: 360; height: 340
        onClicked: souvenirs.ShowDescription(thing.souvenir)
        Picture { width: 360; height: 396; source: thing.picture }
    }
    Caption {
        x: 40; y: 22; width: 540; height: 48
        readonly property string rest: Theme.grouped(thing.remaining)
        readonly property string made: Theme.grouped(thing.editions)
        en: rest + " of " + made + " left"; fa: rest + " از " + made + " باقی مانده"
        color: Theme.ink; maxLines: 1; font: Theme.row
    }
    Caption {
        x: 40; y: 68; width: 540; height: 40
        en: "Up to " + thing.largest + " × " + thing.largest + " cells in the city"
        fa: "تا " + thing.largest + " × " + thing.largest + " خانه در شهر"
        color: Theme.faded; maxLines: 1; font: Theme.note
    }
    SwitchRow {
        active: !!souvenirs.receiverName
        light: true
        x: 30; y: 122; width: 560
        icon: "gift"
        en: "Send anonymously"; fa: "کسی نفهمد از طرف کیست"
        toggle.on: souvenirs.anonymous; toggle.onClicked: souvenirs.anonymous = !souvenirs.anonymous
    }
    PriceButton {
        x: 110; y: deal.panelHeight - 108 - 138; width: 400; height: 112
        currency: thing.currency; price: thing.price; soldOut: thing.remaining <= 0
        face: Theme.saffron; ink: Theme.ink
        subEn: thing.fromSupport ? "from your donation purse" : ""
        subFa: thing.fromSupport ? "از کیف حمایتت" : ""
        onClicked: souvenirs.OnClickBuyAndSendSouvenir()
    }
}
