import QtQuick
import Tavirel

// The card table and the results of its games.
Feature {
    id: root

    property alias panel: panel
    property SceneObject handsOff // blocks touches on the table; set when the table is created
    property alias won: wonPanel
    property alias lost: lostPanel
    readonly property real middle: 130 + (height - 130 - 330) / 2 // the centre of the cloth
    signal menuAsked()

    anchors.fill: parent

    LazyScreen {
        id: panel
        leaves: false; z: -1
        SceneObject {
            signal backAsked()

            Component.onCompleted: { game.hokmUIHelper = tableView; root.handsOff = handsOff }
            anchors.fill: parent
            active: false
            onBackAsked: root.menuAsked()
            TableAudioHelper { }
            HokmTableView {
                id: tableView
                anchors.fill: parent
                middle: root.middle
                onMenuAsked: root.menuAsked()
            }
            Touchable { id: handsOff; anchors.fill: parent; active: false }
        }
    }
    LazyScreen { id: wonPanel; ResultPanel { en: "You won!"; fa: "بردی!"; onGoOn: root.manager.SkipPanel() } }
    LazyScreen {
        id: lostPanel
        ResultPanel { won: false; en: "Not this time"; fa: "این بار نشد"; onGoOn: root.manager.SkipPanel() }
    }

    Dealer { }
    HokmGameManger { id: game; cardHelper: Component { CardView { } } }
}
