import QtQuick
import Tavirel

// What players say about a piece of news.
Sheet {
    id: sheet

    en: "Comments"; fa: "نظرها"
    sheetHeight: Math.min(1060, height - 120)

    CommentsView { thread: newsComments; anchors.fill: parent }
}
