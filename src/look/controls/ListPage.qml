import QtQuick
import Tavirel

// A page with a list, and tabs above it if there are several.
//     ListPage {
//         en: "Friends"; fa: "دوستان"
//         tabs.names: […]; tabs.chosen: friends.tab
//         onPicked: tab => friends.Open(tab)
//     }
Page {
    id: page

    property alias tabs: tabBar
    property alias rows: list
    signal picked(int tab)

    Tabs { id: tabBar; active: names.length > 0; x: 20; y: 18; onPicked: index => page.picked(index) }
    RowList { id: list; y: tabBar.active ? 102 : 0; width: parent.width; height: parent.height - y }
}
