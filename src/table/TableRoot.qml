import QtQuick
import Tavirel

// The card table, and how a game at it ends.
Feature {
    id: root

    property alias panel: panel
    property alias view: tableView
    property alias won: wonPanel
    property alias lost: lostPanel
    signal menuAsked()

    anchors.fill: parent

    SceneObject {
        id: panel
        signal backAsked()

        anchors.fill: parent
        active: false
        onBackAsked: root.menuAsked()
        TableAudioHelper { }
        HokmTableView { id: tableView; anchors.fill: parent; onMenuAsked: root.menuAsked() }
        Touchable { id: handsOff; anchors.fill: parent; active: false }
    }
    Later { id: wonPanel; ResultPanel { en: "You won!"; fa: "بردی!"; onGoOn: root.manager.SkipPanel() } }
    Later { id: lostPanel; ResultPanel { won: false; en: "Not this time"; fa: "این بار نشد"; onGoOn: root.manager.SkipPanel() } }

    OfflineHokmUISyncingManager { syncingWaitBackground: handsOff }
    Dealer { }
    HokmGameManger { hokmUIHelper: tableView; cardHelper: Component { CardView { } } }
}
