import QtQuick
import Tavirel

// All pictures of the game, in the small size that players see.
SceneObject {
    anchors.fill: parent

    component Many: Grid {
        property string folder
        property var names
        property size cell: Qt.size(60, 60)
        spacing: 4
        Repeater {
            model: parent.names
            Picture {
                required property var modelData
                width: parent.cell.width; height: parent.cell.height
                source: parent.folder + "/" + modelData
            }
        }
    }

    Felt { }
    Many { x: 12; y: 10; columns: 13; cell: Qt.size(49.5, 71); folder: "cards/classic"; names: 52 }
    Many { x: 12; y: 314; columns: 13; cell: Qt.size(49.5, 71); folder: "cards/modern"; names: 52 }
    Many { x: 12; y: 618; columns: 12; cell: Qt.size(54, 54); folder: "avatars"; names: 48 }
    Many {
        x: 12; y: 856; columns: 15; cell: Qt.size(42, 42); folder: "borders"
        names: [
            "level0", "level1", "level2", "level3", "level4", "level5", "level6", "level7", "king",
            "legendary0", "legendary1", "legendary2", "legendary3", "legendary4", "legendary5"
        ]
    }
    Many {
        x: 12; y: 908; columns: 6; cell: Qt.size(112, 88); folder: "maps"
        names: [
            "rasht", "tabriz", "isfahan", "shiraz", "yazd", "kashan", "kerman", "mashhad", "tehran",
            "persepolis", "locked"
        ]
    }
    Many { x: 592; y: 1000; columns: 2; cell: Qt.size(54, 40); folder: "cardbacks"; names: 4 }
    Many {
        x: 12; y: 1098
        columns: 21; cell: Qt.size(29, 29); folder: "suits"
        names: ["del", "pik", "khesht", "gishniz", "saras", "naras", "anaras", "asaras"]
    }
    Many {
        x: 290; y: 1098
        columns: 8; cell: Qt.size(29, 29); folder: "tokens"
        names: ["coin", "ticket", "lucky", "cup", "xp", "crown", "gem", "chest"]
    }
    Many {
        x: 560; y: 1098
        columns: 5; cell: Qt.size(26, 29); folder: "badges"
        names: ["blue", "green", "gold", "vip", "vip_plus"]
    }
    Many {
        x: 12; y: 1134; columns: 20; cell: Qt.size(31, 31); folder: "icons"
        names: [
            "gear", "menu", "back", "forward", "down", "close", "plus", "minus", "check", "shop", "friends",
            "person", "home", "clan", "city", "cup", "coin", "ticket", "star", "lock", "crown", "chat",
            "smile", "search", "edit", "info", "help", "warning", "offline", "retry", "music", "sound",
            "muted", "vibrate", "globe", "mail", "gift", "clock", "robot", "cards", "duel", "play", "pause",
            "share", "copy", "send", "mic", "video", "heart", "trash", "exit", "bell", "eye", "medal", "flag",
            "rows"
        ]
    }
}
