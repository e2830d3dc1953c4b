import QtQuick
import Tavirel

// A question over a screen, with a toast above both.
SceneObject {
    anchors.fill: parent

    Felt { table: true }
    AvatarFrame {
        x: 60; y: 170
        label.text: "آرمان"; level.active: true; levelLabel.text: "12"; border.source: "borders/level2"
    }
    AvatarFrame {
        x: 300; y: 170
        label.text: "Nasim"; ring.active: true; ring.fill: 0.7; crown.active: true
        portrait.source: "avatars/3"
    }
    AvatarFrame {
        x: 540; y: 170
        label.text: "بابک"; portrait.source: "avatars/7"; badge.active: true; vip.active: true
        border.source: "borders/legendary0"
    }
    AvatarFrame {
        x: 240; y: 960; width: 240; height: 240
        portrait.source: "avatars/31"; border.active: false; kingBorder.active: true
    }
    Question {
        objectName: "popup"
        active: true
        onAnswered: active = false
        en: "Leave the game?"; fa: "از بازی می‌روی؟"
        words.en: "The hand is not over. You can come back to it from the city list."
        words.fa: "این دست هنوز تمام نشده. از فهرست شهرها می‌توانی به آن برگردی."
        danger: true
        yes { en: "Leave"; fa: "می‌روم" }
        no { en: "Stay"; fa: "می‌مانم" }
    }
    Toast {
        id: toast
        words.en: "You can't play this card"; words.fa: "این کارت را نمی‌توانی بازی کنی"
        autoPlay: "show"
    }
}
