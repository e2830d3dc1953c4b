import QtQuick
import Tavirel

GiftPanelUIHelper {
    id: helper

    anchors.fill: parent
    giftPanelObj: panel
    giftPanelScroller: view
    header: panel.title
    tiles: rows
    tile: Component { GiftTile { } }

    PopupFrame {
        id: panel
        tone: Theme.violet
        panelHeight: Math.min(900, 300 + Math.ceil(rows.height))
        onCloseAsked: helper.Close()

        ScrollView {
            id: view
            y: 16; width: parent.width; height: parent.height - 164
            content: SceneObject {
                width: view.width; height: rows.height
                Rows { id: rows; anchors.horizontalCenter: parent.horizontalCenter; columns: 3; spacing: 16; mirrored: Language.farsi }
            }
        }
        ActionButton { x: 86; y: parent.height - 132; width: 460; height: 108; en: "Great!"; fa: "عالی!"; onClicked: helper.Close() }
    }
}
