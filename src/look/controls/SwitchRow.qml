import QtQuick
import Tavirel

// A setting that is on or off; all of the row can be touched.
ListRow {
    id: row

    property alias toggle: knob

    onClicked: knob.Press()
    Switch { id: knob; usable: row.usable }
}
