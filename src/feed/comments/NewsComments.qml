import QtQuick
import Tavirel

// The comments on a news item.
Sheet {
    id: sheet

    en: "Comments"; fa: "نظرها"
    sheetHeight: Math.min(1060, height - 120)

    CommentsView { thread: newsComments; anchors.fill: parent }
}
