import QtQuick
import Tavirel

// The card of an online map.
OnlineGameMode {
    id: card

    width: 560; height: 860
    mapImage: picture
    enter: enterButton
    vip: vipMoment
    vipImage: vipMoment.picture
    uIAchievement: wins
    timerLbl: pause
    tournamentMapTimerText: ends.countdown
    tournamentMapIconImg: prize

    readonly property bool open: !coverEn && !lvlNeed && !coolsDown

    // Covers the picture of a map that can't be played now.
    component Cover: SceneObject {
        property alias icon: mark.name
        property alias en: reason.en
        property alias fa: reason.fa
        readonly property real room: reason.implicitWidth + 106
        anchors.fill: picture
        Plate { anchors.fill: parent; radius: 38; color: "transparent"; lower: Theme.dim }
        Plate {
            x: (parent.width - width) / 2; y: 330; width: parent.room; height: 66
            radius: 33; color: Theme.bar; edge: Theme.saffron; edgeWidth: 3
        }
        Icon {
            id: mark
            x: Theme.from((parent.width - parent.room) / 2 + 24, 36, parent.width); y: 344
            size: 36; tone: Theme.saffron
        }
        Caption {
            id: reason
            x: Theme.from((parent.width - parent.room) / 2 + 76, width, parent.width); y: 330
            width: implicitWidth; height: 66
            font: Theme.row
        }
    }
    component Mark: SceneObject {
        id: mark
        property string number // instead of a text
        property alias icon: token.source
        property alias en: note.en
        property alias fa: note.fa
        width: (number ? count : note).implicitWidth + 64; height: 44
        Plate { anchors.fill: parent; radius: 22; color: Theme.dim }
        Picture { id: token; x: Theme.from(8, width, mark.width); y: 7; width: 30; height: 30 }
        Caption {
            id: note
            x: Theme.from(46, width, mark.width); width: implicitWidth; height: 44
            font: Theme.label
        }
        NumberLabel {
            id: count
            x: Theme.from(46, width, mark.width); width: implicitWidth; height: 44
            text: mark.number
            alignment: note.alignment; color: note.color; font: note.font
        }
    }
    component Gain: Stat {
        active: !!label.text
        font: (card.reward + card.cup + card.xp).length > 13 ? Theme.label : Theme.row
    }

    Plate { anchors.fill: parent; radius: 52; color: Theme.paper; lower: Theme.paperEnd; shadow: 20 }
    Picture {
        id: picture; x: 16; y: 16; width: 528; height: 415
        tint: card.open ? "white" : Theme.indigoLight
    }
    Drift {
        active: !!source && card.open && card.scale > 0.99
        x: 280; y: 410
        source: card.particle; breadth: 460; reach: 360
    }
    Picture { id: prize; active: false; x: 170; y: 110; width: 220; height: 220 }
    TimeLeft { id: ends; active: !!countdown.text; x: (560 - width) / 2; y: 366 }
    Rows {
        id: marks
        x: Theme.from(34, width, card.width); y: 34
        across: true; mirrored: Language.farsi; spacing: 10
        Mark { active: !!card.onlinePlayers; icon: "icons/friends"; number: card.onlinePlayers }
        Mark { active: !!card.tournamentBadge; icon: "tokens/booster"; number: card.tournamentBadge }
        Mark { active: card.haveSarasNaras; icon: "icons/crown"; en: "Saras"; fa: "سرس" }
    }
    Mark {
        active: card.haveVoice
        x: Theme.from(34, width, card.width); y: marks.height ? 88 : 34
        icon: "icons/mic"
        en: "Voice for VIP"; fa: "صدا، ویژهٔ VIP"
    }
    Caption {
        x: 20; y: 436; width: 520; height: 92
        en: card.nameEn; fa: card.nameFa
        maxLines: 1; shrinks: true; color: Theme.ink; font: Theme.huge
    }
    Caption {
        x: 20; y: 526; width: 520; height: 40
        en: (card.seats === 2 ? "Two players" : "Two against two") + ", first to " + card.winCondition
        fa: (card.seats === 2 ? "دو نفره" : "دو به دو") + "، تا " + card.winCondition + " امتیاز"
        maxLines: 1; shrinks: true; color: Theme.faded; font: Theme.text
    }
    Plate { x: 36; y: 586; width: 488; height: 88; radius: 30; color: Theme.sand }
    Rows {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 606; across: true; spacing: 26
        Gain { icon: "ticket"; label.text: card.reward }
        Gain { icon: "cup"; label.text: card.cup }
        Gain { icon: "xp"; label.text: card.xp }
    }
    ActionButton {
        id: enterButton
        x: 36; y: 702; width: 488; height: 122
        usable: card.open
        face: card.affordable ? Theme.saffron : Theme.mist
        icon: card.isFree ? "play" : card.coinFee ? "coin" : "ticket"; token: !card.isFree
        en: card.isFree ? "Play for free" : (card.affordable ? "Play for " : "You need ") + card.pay
        fa: card.isFree ? "ورود رایگان"
            : (card.affordable ? "ورود با " : "لازم داری: ") + card.pay + (card.coinFee ? " سکه" : " بلیت")
    }
    // Hidden if a cover takes its place.
    AchievementBadge { id: wins; x: 34; y: 330; active: false; opacity: card.open ? 1 : 0 }
    VipBadge { id: vipMoment; x: 452; y: 30 }
    Cover {
        active: card.lvlNeed > 0
        icon: "lock"
        en: "Opens at level " + card.lvlNeed; fa: "از سطح " + card.lvlNeed + " باز می‌شود"
    }
    Cover { active: !!card.coverEn && !card.lvlNeed; icon: "clock"; en: card.coverEn; fa: card.coverFa }
    SceneObject {
        active: card.coolsDown && !card.coverEn && !card.lvlNeed
        anchors.fill: picture
        Plate { anchors.fill: parent; radius: 38; color: "transparent"; lower: Theme.dim }
        Caption {
            x: 20; y: 270; width: parent.width - 40; height: 44
            en: "You've just left a game"; fa: "تازه از بازی بیرون آمده‌ای"
            font: Theme.label
        }
        Countdown {
            id: pause
            x: 20; y: 316; width: parent.width - 40; height: 70
            alignment: Qt.AlignCenter; color: Theme.saffron; font: Theme.large
        }
    }
}
