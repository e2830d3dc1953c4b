import QtQuick
import Tavirel

// A setting that changes once the server has changed it: until then its switch stays as it is.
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
