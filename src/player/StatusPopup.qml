import QtQuick
import Tavirel

// Shows how many days a badge or subscription lasts, and its benefits.
PopupFrame {
    en: status.isVip ? "Your subscription" : "Your badge"; fa: status.isVip ? "اشتراک تو" : "تیک تو"
    tone: status.isVip ? Theme.amber : Theme.turquoiseDeep
    panelHeight: 560

    Picture {
        x: 110; y: -60; width: 400; height: 400
        source: "particles/glow"; tint: Theme.glow; opacity: 0.6
    }
    Picture { x: 230; y: 26; width: 160; height: 160; source: status.mark }
    Plate { x: 40; y: 206; width: 540; height: 112; radius: 34; color: Theme.raised; lower: Theme.deep }
    RichLabel {
        x: 56; y: 206; width: 508; height: 112
        text: status.daysLeft
        alignment: Qt.AlignCenter; color: Theme.ivory; maxLines: 1; shrinks: true; font: Theme.label
    }
    Caption {
        x: 50; y: 332; width: 520; height: 92
        en: status.isVip ? "Every game earns you more coins, experience and cups."
            : "In the chat, you can write more, send voice messages and pin messages."
        fa: status.isVip ? "سکه، تجربه و جام هر بازی با آن بیشتر می‌شود."
            : "با آن در گفتگو بیشتر می‌نویسی، صدا می‌فرستی و پیامت را سنجاق می‌کنی."
        color: Theme.faded; maxLines: 2; shrinks: true; font: Theme.text
    }
}
