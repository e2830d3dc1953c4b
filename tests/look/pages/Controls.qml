import QtQuick
import Tavirel

// All controls of the game in their states.
SceneObject {
    anchors.fill: parent

    Felt { }

    Pill { x: 20; y: 24; text: "12,450"; icon: "coin"; more.active: true }
    Pill { x: 246; y: 24; text: "500"; icon: "ticket"; full.active: true }
    IconButton { x: 466; y: 18; icon: "menu" }
    IconButton { x: 548; y: 18; icon: "friends"; badge: "3" }
    IconButton { x: 630; y: 18; icon: "gear"; usable: false }

    ActionButton {
        x: 20; y: 112; width: 420; height: 124
        en: "Play online"; fa: "بازی آنلاین"; subEn: "2,341 players are here"; subFa: "۲٬۳۴۱ بازیکن سر میزند"
    }
    ActionButton { x: 460; y: 118; width: 240; en: "Loading"; fa: "بارگیری"; loading: true }
    ActionButton {
        x: 20; y: 256; width: 216
        en: "Practice"; fa: "تمرین"
        face: Theme.turquoise; icon: "cards"
    }
    ActionButton { x: 252; y: 256; width: 216; en: "Leave"; fa: "خروج"; face: Theme.pomegranate }
    ActionButton { x: 484; y: 256; width: 216; en: "Locked"; fa: "قفل"; icon: "lock"; usable: false }

    Rows {
        x: 20; y: 384
        across: true; mirrored: Language.farsi
        Tab { en: "All"; fa: "همه"; chosen: true }
        Tab { en: "Four players"; fa: "چهار نفره" }
        Tab { en: "Special"; fa: "ویژه"; usable: false }
    }
    Badge { x: 664; y: 396 }

    ListRow {
        x: 20; y: 468; width: 680
        icon: "bell"
        en: "Notifications"; fa: "اعلان‌ها"; subEn: "When a friend invites you"
        subFa: "وقتی دوستی دعوت می‌کند"
        Switch { on: true }
    }
    ListRow {
        x: 20; y: 584; width: 680
        icon: "vibrate"; en: "Vibration"; fa: "لرزش"; usable: false
        Switch { usable: false }
    }

    Panel {
        x: 20; y: 704; width: 680; height: 330; light: true
        InputBox {
            x: 24; y: 24; width: 632
            icon: "search"
            hintEn: "Search for a player"; hintFa: "جستجوی بازیکن"
        }
        InputBox {
            x: 24; y: 120; width: 632
            text: "Arman!"
            problem.en: "Only letters and digits"; problem.fa: "فقط حرف و عدد"
        }
        Picture {
            x: Language.farsi ? 606 : 26; y: 262; width: 46; height: 46
            source: "icons/music"; tint: Theme.felt
        }
        SlideBar { x: Language.farsi ? 300 : 90; y: 250; width: 290; value: 0.6 }
        ProgressBar {
            x: Language.farsi ? 26 : 420; y: 272; width: 240; height: 28
            value: 0.45; light: true; count: "45 / 100"
        }
    }
    ProgressBar { x: 190; y: 1050; width: 340; value: 0.7 }
    Notice {
        x: 20; y: 1092; scale: 0.8; transformOrigin: Item.TopLeft; width: 270
        loading: true
        en: "One moment"; fa: "یک لحظه"
    }
    Notice {
        x: 252; y: 1092; scale: 0.8; transformOrigin: Item.TopLeft; width: 270
        icon: "friends"
        en: "No friends yet"; fa: "هنوز دوستی نیست"
    }
    Notice {
        x: 484; y: 1092; scale: 0.8; transformOrigin: Item.TopLeft; width: 270
        icon: "offline"
        en: "No connection"; fa: "اتصال نیست"
        subEn: "Is the network on?"; subFa: "شبکه روشن است؟"
        action.en: "Try again"; action.fa: "دوباره"; action.width: 240
    }
}
