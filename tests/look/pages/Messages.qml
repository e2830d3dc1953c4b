import QtQuick
import Tavirel

// All kinds of messages, and the fields for writing them.
SceneObject {
    anchors.fill: parent

    Felt { }
    Rows {
        x: 20; y: 20; centred: false
        ChatNotice { en: "Today"; fa: "امروز" }
        ChatBubble {
            name.text: "نسیم"; badge.active: true; words.text: "سلام!"; time.text: "18:04"
            frame.portrait.source: "avatars/3"
        }
        ChatBubble {
            mine: true; answered: "نسیم"; quote: "سلام!"
            words.text: "سلام نسیم، امشب هفت دست پشت سر هم می‌بریم و بعد می‌رویم اصفهان. VIP+ هم دارم."
            time.text: "18:05"
            reactions: [{ picture: "reactions/rose", count: 12 }, { picture: "reactions/tea", count: 1 }]
        }
        ChatBubble {
            name.text: "Siavash"; words.text: "I'm in, if somebody keeps the tea hot."; time.text: "18:05"
            frame.portrait.source: "avatars/1"
        }
        ChatBubble { mine: true; voice { active: true; progress: 0.4; length: "00:12" } time.text: "18:06" }
        ChatBubble { name.text: "ترانه"; sticker: "reactions/nazar"; frame.portrait.source: "avatars/16" }
    }
    WriteBar {
        y: parent.height - height
        tools: [IconButton { width: 84; height: 84; icon: "smile" }]
        most: 40; text: "Five letters more, and it is full"
        answered: "Siavash"; quote: "I'm in, if somebody keeps the tea hot."
    }
}
