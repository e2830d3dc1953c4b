import QtQuick
import Tavirel

// All souvenirs that a player has received, four on a page.
Sheet {
    id: sheet

    Component.onCompleted: allSouvenirs.list = rows
    en: "Souvenirs"; fa: "سوغاتی‌ها"
    sheetHeight: 968

    FetchedList {
        id: rows
        width: 720; height: 860
        rowSize: 720
        list: view
        row: Component {
            ProfileAllSouvenirsCellView {
                id: leaf
                width: 720; height: 860
                souvenirItems: [one, two, three, four]
                SouvenirItem { id: one; x: Theme.from(20, width, 720) }
                SouvenirItem { id: two; x: Theme.from(368, width, 720) }
                SouvenirItem { id: three; x: Theme.from(20, width, 720); y: 388 }
                SouvenirItem { id: four; x: Theme.from(368, width, 720); y: 388 }
                Caption {
                    x: 60; y: 784; width: 600; height: 56
                    en: "Page " + leaf.page + " of " + allSouvenirs.totalPage
                    fa: "صفحهٔ " + leaf.page + " از " + allSouvenirs.totalPage
                    color: Theme.mist; maxLines: 1; font: Theme.label
                }
            }
        }
        SideList {
            id: view; active: rows.phase === FetchedList.Filled
            anchors.fill: parent
            snaps: true; paged: true
        }
        Notice {
            active: rows.phase === FetchedList.Empty
            anchors.centerIn: parent
            icon: "gift"
            en: "No souvenirs yet"; fa: "هنوز سوغاتی‌ای نیست"
        }
    }
}
