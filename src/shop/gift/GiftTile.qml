import QtQuick
import Tavirel

RewardTile {
    id: tile

    property alias font: caption.font

    width: 176; height: 214
    picture: main
    second: other
    third: last
    cover: record
    name: caption
    value: amount

    // Icons have no colour of their own.
    component Art: Picture { tint: source.startsWith("icons/") ? Theme.felt : "white" }

    Plate { anchors.fill: parent; radius: 32; color: Theme.sand }
    Art {
        id: main
        x: other.active ? 14 : 38; y: last.active ? 8 : 16; width: last.active ? 76 : amount.text ? 100 : 118
        height: width
    }
    RawImageHelper {
        id: record; active: false
        x: 29; y: 14; width: 118; height: 118
        radius: 26
        Spinner { active: record.loading; anchors.centerIn: parent; width: 56; height: 56 }
    }
    Art {
        id: other
        x: last.active ? 88 : 70; y: last.active ? 8 : 38; width: last.active ? 76 : 94; height: width
        active: false
    }
    Art { id: last; x: 50; y: 82; width: 76; height: 76; active: false }
    NumberLabel {
        id: amount
        x: 8; y: 118; width: 160; height: 48
        alignment: Qt.AlignCenter; maxLines: 1; shrinks: true; color: Theme.ink; font: Theme.heading
    }
    Button {
        active: tile.missing
        anchors.fill: parent
        onClicked: tile.DownloadSticker()
        Icon { x: 126; y: 14; name: "down"; tone: Theme.felt; size: 34 }
    }
    Caption {
        id: caption
        x: 8; y: 164; width: 160; height: 38
        maxLines: 1; shrinks: true; color: Theme.faded; font: Theme.label
    }
}
