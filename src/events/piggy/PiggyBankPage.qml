import QtQuick
import Tavirel

// The piggy bank with its steps, and the price to open it.
Page {
    id: page

    Component.onCompleted: { piggy.marks = [small, medium, big]; piggy.timeText = left.countdown }
    en: "Piggy bank"; fa: "قلک"
    costs: true

    component Goal: PiggyStep {
        id: goal
        width: 212; height: 150
        Plate {
            anchors.fill: parent
            radius: 32; color: goal.current ? Theme.glow : goal.reached ? Theme.jade : Theme.card
            lower: goal.current ? Theme.gold : goal.reached ? Theme.raised : Theme.cardEnd
            edge: goal.current ? "white" : Theme.line; edgeWidth: goal.current ? 4 : 2
            shadow: goal.current ? 12 : 0
        }
        Stat {
            x: (212 - width) / 2; y: 16
            icon: "ticket"; font: Theme.heading; label.text: goal.tickets
            ink: goal.current ? Theme.ink : Theme.ivory
        }
        Plate {
            x: 26; y: 82; width: 160; height: 48
            radius: 24; color: goal.current ? Theme.pomegranate : Theme.dent
        }
        Caption {
            x: 32; y: 82; width: 148; height: 48
            en: goal.discount + "% off"; fa: goal.discount + "% ارزان‌تر"
            color: goal.current || goal.reached ? Theme.ivory : Theme.mist; maxLines: 1; shrinks: true
            font: Theme.label
        }
    }

    Picture {
        x: -190; y: -190; width: 1100; height: 1100
        source: "look/rays"; tint: Theme.blush; opacity: 0.2
    }
    Picture {
        x: -90; y: -110; width: 900; height: 900
        source: "particles/glow"; tint: Theme.glow; opacity: 0.55
    }
    Caption {
        x: 40; y: 24; width: 640; height: 56
        en: piggy.reachedEn || "Feed it!"; fa: piggy.reachedFa || "سیرش کن!"
        maxLines: 1; shrinks: true; font: Theme.title
    }
    Caption {
        x: 40; y: 80; width: 640; height: 40
        en: piggy.descriptionEn; fa: piggy.descriptionFa
        color: Theme.mist; maxLines: 1; shrinks: true; font: Theme.text
    }
    Plate {
        x: 90; y: 548; width: 540; height: 90
        radius: 45; color: Theme.jade; lower: Theme.cardEnd; edge: Theme.lineLit; edgeWidth: 3; shadow: 12
    }
    Picture { x: 140; y: 134; width: 440; height: 440; source: "treasures/pig" }
    Picture {
        x: Theme.from(34, width, 720); y: 330; width: 116; height: 116; rotation: -18
        source: "tokens/ticket"
    }
    Picture {
        x: Theme.from(588, width, 720); y: 236; width: 92; height: 92; rotation: 24
        source: "tokens/ticket"
    }
    TimeLeft { id: left; x: Theme.from(24, width, 720); y: 122 }
    Stat {
        x: (720 - width) / 2; y: 562
        icon: "ticket"; font: Theme.large; label.text: piggy.tickets; ink: Theme.ivory
    }

    ProgressBar { x: 30; y: 670; width: 660; height: 36; value: piggy.filled }
    Rows {
        x: (720 - width) / 2; y: 734; across: true; spacing: 16; mirrored: Language.farsi
        Goal { id: small }
        Goal { id: medium }
        Goal { id: big }
    }
    ListRow {
        x: 20; y: 902; width: 680
        icon: "ticket"
        en: piggy.missing ? piggy.missing + " more to the next step" : "It's full"
        fa: piggy.missing ? piggy.missing + " تا دیگر تا پلهٔ بعد" : "دیگر جا ندارد"
        subEn: piggy.stepEn || "Break it before time runs out"
        subFa: piggy.stepFa || "پیش از پایان وقت بشکنش"
    }
    Picture {
        x: Theme.from(22, width, 720); y: page.height - 112 - 158; width: 150; height: 150
        source: "treasures/hammer"
    }
    PriceButton {
        x: Theme.from(178, width, 720); y: page.height - 112 - 140; width: 488; height: 124
        font: Theme.row; usable: piggy.canBuy
        en: piggy.offered + " tickets for " + piggy.priceEn; fa: piggy.offered + " بلیت با " + piggy.priceFa
        before: piggy.before; discount: piggy.discount ? piggy.discount + "%" : ""
        onClicked: piggy.OnClickBuyButton()
    }
}
