pragma Singleton
import QtQuick

// The colours of the game: a tea-house at night.
QtObject {
    readonly property color night: "#08262A"
    readonly property color shade: "#04191B" // behind popups
    readonly property color deep: "#0A2C2D"  // panels on the felt, and their edge
    readonly property color line: "#1E5A55"
    readonly property color raised: "#14474A" // what can be touched there
    readonly property color felt: "#12574D"
    readonly property color turquoise: "#2BB8A6"
    readonly property color turquoiseDeep: "#137A70"
    readonly property color saffron: "#F4B63F"
    readonly property color pomegranate: "#C9374C"
    readonly property color pomegranateDeep: "#7D1B2E"
    readonly property color violet: "#7B4FC0"
    readonly property color ivory: "#FFF9EA"
    readonly property color sand: "#F3E6C9" // wells on ivory
    readonly property color ink: "#12312F"
    readonly property color faded: "#5C7A76" // secondary text on ivory
    readonly property color mist: "#9CC7BE"  // secondary text on green

    // What can be read on a button of this colour.
    function inkOn(face) {
        return face.r * 0.3 + face.g * 0.59 + face.b * 0.11 > 0.5 ? ink : ivory
    }
}
