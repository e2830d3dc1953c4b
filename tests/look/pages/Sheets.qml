import QtQuick
import Tavirel

// The options for a message, over the chat.
SceneObject {
    anchors.fill: parent

    Felt { }
    ChatBubble {
        x: 20; y: 500
        name.text: "Siavash"; words.text: "I'm in, if somebody keeps the tea hot."
        frame.portrait.source: "avatars/1"
    }
    Sheet {
        active: true
        en: "Siavash's message"; fa: "پیام سیاوش"
        sheetHeight: 460
        Rows {
            x: 30; spacing: 12
            ListRow { width: 660; icon: "reply"; en: "Reply"; fa: "پاسخ" }
            ListRow { width: 660; icon: "copy"; en: "Copy"; fa: "رونوشت" }
            ListRow { width: 660; icon: "flag"; en: "Report"; fa: "گزارش" }
        }
    }
}
