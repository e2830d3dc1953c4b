import QtQuick
import Tavirel

// A list from a server, including its loading, empty and error states. C++ fills it, see FetchedList.
FetchedList {
    id: rows

    property alias spacing: view.spacing
    property alias empty: none // the text for an empty list
    property alias failed: failure
    readonly property real wanted: phase === FetchedList.Filled ? cells.height : 420 // to show all of it

    width: 720; height: 900
    list: view

    VirtualList {
        id: view
        anchors.fill: parent
        spacing: 12; padding: 16
        active: rows.phase === FetchedList.Filled
        content: SceneObject { id: cells }
    }
    Notice {
        active: rows.phase === FetchedList.Fetching
        anchors.centerIn: parent
        loading: true
        en: "One moment"; fa: "یک لحظه"
    }
    Notice {
        id: none; active: rows.phase === FetchedList.Empty
        anchors.centerIn: parent
        icon: "rows"
        en: "Nothing here yet"; fa: "هنوز چیزی نیست"
    }
    Notice {
        id: failure
        active: rows.phase === FetchedList.Failed
        anchors.centerIn: parent
        icon: "offline"
        en: "No connection"; fa: "ارتباط برقرار نشد"
        action { en: "Try again"; fa: "دوباره" }
        onActed: rows.Retry()
    }
}
