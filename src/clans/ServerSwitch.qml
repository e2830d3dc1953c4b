import QtQuick
import Tavirel

// A switch for a setting on the server. It changes once the server has confirmed it.
ListRow {
    id: row

    property bool on
    signal asked()

    width: 680
    onClicked: knob.Press()
    Switch {
        id: knob
        usable: row.usable; on: row.on
        onClicked: { on = Qt.binding(() => row.on); row.asked() }
    }
}
