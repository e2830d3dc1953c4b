import QtQuick
import Tavirel

// A setting that can be switched on and off, by touching any part of the row.
ListRow {
    id: row

    property alias toggle: knob

    onClicked: knob.Press()
    Switch { id: knob; usable: row.usable }
}
