import QtQuick
import Tavirel

// A player at the table, with his name, crown and turn.
PlayerView {
    property alias crown: own.crown
    property alias plate: own.plate

    width: 120; height: 158
    frame: own

    AvatarFrame { id: own; glints: shine; BorderGlints { id: shine } }
}
