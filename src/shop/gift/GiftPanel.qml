import QtQuick
import Tavirel

GiftPanelUIHelper {
    id: helper

    anchors.fill: parent
    giftPanelObj: panel

    LazyScreen {
        id: panel
        PopupFrame {
            id: popup
            readonly property bool roomy: panelHeight < 800 // for the gift above it

            Component.onCompleted: {
                helper.giftPanelScroller = view
                helper.header = title
                helper.tiles = rows
            }
            tone: Theme.violet
            panelHeight: Math.min(1000, 300 + Math.ceil(rows.height))
            onVisibleChanged: if (visible) landing.restart()

            ParallelAnimation { // the gift lands, and its contents appear
                id: landing
                NumberAnimation {
                    target: present; property: "y"; from: -460; to: -350; duration: 420
                    easing.type: Easing.OutBounce
                }
                NumberAnimation {
                    target: rows; property: "scale"; from: 0.3; to: 1; duration: 360
                    easing.type: Easing.OutBack
                }
            }
            Picture {
                active: popup.roomy
                x: 10; y: -510; width: 600; height: 600
                source: "particles/glow"; tint: Theme.glow; opacity: 0.6
            }
            Picture {
                id: present; active: popup.roomy
                x: 170; y: -350; width: 280; height: 280
                source: "treasures/gift_gold"
            }
            Particles {
                x: 310; y: -160
                autoPlay: true; source: "particles/star"; tint: Theme.saffron; burst: 40; rate: 0
                duration: 0.2; lifetime: 1.8; speed: 600; gravity: 480; size: 32
            }
            ScrollView {
                id: view
                y: 16; width: parent.width; height: parent.height - 164
                content: SceneObject {
                    width: view.width; height: rows.height
                    RewardRows {
                        id: rows
                        tile: Component { GiftTile { } }
                        anchors.horizontalCenter: parent.horizontalCenter
                        columns: 3; spacing: 16; mirrored: Language.farsi
                    }
                }
            }
            ActionButton {
                x: 86; y: parent.height - 132; width: 460; height: 108
                en: "Great!"; fa: "عالی!"
                onClicked: helper.Close()
            }
        }
    }
}
