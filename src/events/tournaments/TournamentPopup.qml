import QtQuick
import Tavirel

// Shown before the tournament starts, and after it has ended.
PopupFrame {
    id: popup

    Component.onCompleted: tournament.timeToStart = left.countdown
    en: tournament.isOver ? "It's over" : "Starting soon"
    fa: tournament.isOver ? "تمام شد" : "به‌زودی شروع می‌شود"
    tone: Theme.pomegranate
    panelHeight: 800

    Picture {
        x: 20; y: 20; width: 580; height: 455
        source: "maps/isfahan"; tint: tournament.isOver ? Theme.indigoLight : "white"
    }
    Picture {
        x: 60; y: -40; width: 500; height: 500
        source: "particles/glow"; tint: Theme.glow; opacity: 0.7
    }
    Picture { x: 180; y: 70; width: 260; height: 260; source: "tokens/cup" }
    LoadBanner {
        readonly property string before: Language.farsi ? tournaments.startFaImageUrl
            : tournaments.startEnImageUrl
        readonly property string after: Language.farsi ? tournaments.endFaImageUrl : tournaments.endEnImageUrl
        x: 20; y: 20; width: 580; height: 455
        url: tournament.isOver ? after : before
        img: banner
        onUrlChanged: GetImage()
        Picture { id: banner; anchors.fill: parent }
    }
    TimeLeft { id: left; opacity: tournament.isOver ? 0 : 1; x: (620 - width) / 2; y: 410 }
    Caption {
        x: 40; y: 486; width: 540; height: 60
        en: tournament.isOver ? "Winners will find their prizes in their inbox"
            : "Every online game will count"
        fa: tournament.isOver ? "جایزهٔ برنده‌ها در نامه‌هایشان است" : "هر بازی آنلاین امتیاز خواهد داشت"
        color: Theme.ink; maxLines: 2; shrinks: true; font: Theme.label
    }
    ActionButton {
        x: 60; y: 562; width: 500; height: 110
        en: tournament.isOver && tournaments.endButtonTextEn || "OK"
        fa: tournament.isOver && tournaments.endButtonTextFa || "باشه"
        onClicked: tournament.OnClickOk()
    }
}
