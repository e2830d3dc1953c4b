import QtQuick
import Tavirel

// Asks for a rating. The Shah's face follows the number of stars.
PopupFrame {
    id: question

    readonly property var words: [
        { en: "Oh dear. What went wrong?", fa: "ای وای! چی شد؟" },
        { en: "What can we do better?", fa: "چی را بهتر کنیم؟" },
        { en: "Tell us what's missing.", fa: "بگو چی کم است." },
        { en: "What would earn the fifth star?", fa: "ستارهٔ پنجم منتظر چیست؟" },
        {
            en: "Your stars help others find our teahouse.",
            fa: "ستاره‌هایت کمک می‌کند دیگران هم چایخانهٔ ما را پیدا کنند."
        }]

    en: "Enjoying the game?"; fa: "از بازی خوشت آمده؟"
    panelHeight: 560

    Picture {
        x: 40; y: -430; width: 540; height: 540
        source: "particles/glow"; tint: Theme.glow; opacity: 0.6
    }
    Picture {
        x: 150; y: -410; width: 320; height: 320
        source: "stickers/shah_" + ["sleep", "sleep", "tea", "wink", "love", "laugh"][rating.stars]
    }
    Caption {
        x: 50; y: 28; width: 520; height: 84
        en: question.words[rating.stars - 1].en; fa: question.words[rating.stars - 1].fa
        color: Theme.faded; maxLines: 2; shrinks: true; font: Theme.text
    }
    Stars {
        x: (620 - width) / 2; y: 128
        size: 92; given: true; value: rating.stars
        onRated: value => rating.stars = value
    }
    ActionButton {
        x: 60; y: 250; width: 500; height: 112
        en: rating.stars < 5 ? "Write to us" : "Give 5 stars"
        fa: rating.stars < 5 ? "برایمان بنویس" : "5 ستاره می‌دهم"
        onClicked: rating.OnClickConfirmBtn()
    }
    Button {
        x: 160; y: 372; width: 300; height: 66
        onClicked: rating.OnClickSkip()
        Caption { anchors.fill: parent; en: "Not now"; fa: "الان نه"; color: Theme.faded; font: Theme.label }
    }
}
