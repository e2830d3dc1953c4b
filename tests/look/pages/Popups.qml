import QtQuick
import Tavirel

// A question over a screen, and a message above both.
SceneObject {
    anchors.fill: parent

    Felt { table: true }
    AvatarFrame { x: 60; y: 170; label.text: "آرمان"; level.active: true; levelLabel.text: "12"; border.source: "borders/level2" }
    AvatarFrame { x: 300; y: 170; label.text: "Nasim"; ring.active: true; ring.fill: 0.7; crown.active: true; portrait.source: "avatars/3" }
    AvatarFrame { x: 540; y: 170; label.text: "بابک"; portrait.source: "avatars/7"; badge.active: true; vip.active: true; border.source: "borders/legendary0" }
    AvatarFrame { x: 240; y: 960; width: 240; height: 240; portrait.source: "avatars/31"; border.active: false; kingBorder.active: true }
    PopupFrame {
        objectName: "popup"
        active: true
        panelHeight: 420
        onCloseAsked: active = false
        en: "Leave the game?"; fa: "از بازی می‌روی؟"
        Say {
            x: 40; y: 34; width: 540; height: 110
            en: "The hand is not over. You can come back to it from the city list."; fa: "این دست هنوز تمام نشده. از فهرست شهرها می‌توانی به آن برگردی."
            font { pixelSize: 29; weight: Font.Medium }
            color: Theme.ink
        }
        ActionButton { x: 36; y: 176; width: 262; en: "Stay"; fa: "می‌مانم"; face: Theme.turquoise }
        ActionButton { x: 322; y: 176; width: 262; en: "Leave"; fa: "می‌روم"; face: Theme.pomegranate }
    }
    Toast {
        id: toast
        words.en: "You can't play this card"; words.fa: "این کارت را نمی‌توانی بازی کنی"
        autoPlay: "show"
    }
}
