import QtQuick
import Tavirel

GiftPanelUIHelper {
    id: helper

    anchors.fill: parent
    giftPanelObj: panel

    Later {
        id: panel
        PopupFrame {
            Component.onCompleted: { helper.giftPanelScroller = view; helper.header = title; helper.tiles = rows }
            tone: Theme.violet
            panelHeight: Math.min(900, 300 + Math.ceil(rows.height))

            ScrollView {
                id: view
                y: 16; width: parent.width; height: parent.height - 164
                content: SceneObject {
                    width: view.width; height: rows.height
                    RewardRows { id: rows; tile: Component { GiftTile { } } anchors.horizontalCenter: parent.horizontalCenter; columns: 3; spacing: 16; mirrored: Language.farsi }
                }
            }
            ActionButton { x: 86; y: parent.height - 132; width: 460; height: 108; en: "Great!"; fa: "عالی!"; onClicked: helper.Close() }
        }
    }
}
