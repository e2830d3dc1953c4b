import QtQuick
import Tavirel

// Players in lists and as cards, and their messages at the table.
SceneObject {
    anchors.fill: parent

    Felt { }
    Rows {
        x: 20; y: 20
        PlayerRow {
            online: true; name.text: "نسیم"; badge.active: true; note.en: "At a table in Shiraz"
            note.fa: "سر میز شیراز"; frame.portrait.source: "avatars/3"; frame.level.active: true
            frame.levelLabel.text: "18"
            IconButton { width: 76; height: 76; icon: "chat"; badge: "2" }
            ActionButton { width: 136; height: 80; en: "Play"; fa: "بازی"; face: Theme.turquoise }
        }
        PlayerRow {
            name.text: "Somebody With A Very Long Name"; badge.active: true; note.en: "Yesterday"
            note.fa: "دیروز"; frame.vip.active: true
            IconButton { width: 76; height: 76; icon: "check"; face: Theme.turquoise }
            IconButton { width: 76; height: 76; icon: "close"; face: Theme.pomegranate }
        }
        PlayerRow {
            place: "1"; name.text: "ترانه"; frame.portrait.source: "avatars/16"
            frame.border.source: "borders/legendary2"
            Stat { icon: "cup"; label.text: "2,310"; ink: Theme.ivory }
        }
        PlayerRow {
            place: "128"; mine: true; name.text: "Arman"; frame.portrait.source: "avatars/31"
            Stat { icon: "cup"; label.text: "340"; ink: Theme.ivory }
        }
    }
    Rows {
        x: 20; y: 556; across: true; spacing: 22; mirrored: Language.farsi
        PlayerCard {
            name.text: "آرمان"; badge.active: true; note.en: "Level 12"; note.fa: "سطح 12"
            frame.portrait.source: "avatars/31"; chosen: true
        }
        PlayerCard {
            name.text: "Somebody Longer"; note.en: "Level 3"; note.fa: "سطح 3"; tone: "#8E2B3F"
            frame.portrait.source: "avatars/28"
        }
        PlayerCard { taken: false; free.en: "Invite a friend"; free.fa: "دوستت را دعوت کن" }
    }
    AvatarFrame { x: 60; y: 950; label.text: "Nasim"; portrait.source: "avatars/3" }
    VoiceMark { x: 150; y: 1030; speaks: true }
    ReactionBubble { x: 186; y: 920; active: true; picture.source: "reactions/laugh" }
    AvatarFrame { x: 540; y: 950; label.text: "بابک"; portrait.source: "avatars/0" }
    VoiceMark { x: 530; y: 1030; muted: true }
    ReactionBubble { x: 330; y: 930; side: -1; active: true; words.en: "Well played!"; words.fa: "دمت گرم!" }
    VoiceMark { x: 340; y: 1040 }
}
