pragma Singleton
import QtQuick
import Tavirel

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
    readonly property color paper: "#FFFDF5" // panels to read on, and where their gradient ends
    readonly property color paperEnd: "#F9EDD3"
    readonly property color sand: "#F3E6C9" // wells on ivory
    readonly property color ink: "#12312F"
    readonly property color faded: "#5C7A76" // secondary text on ivory
    readonly property color mist: "#9CC7BE"  // secondary text on green
    readonly property color online: "#5BD98A"

    // The kinds of text. What is one of its kind, such as the score of a match, is larger than all of them.
    readonly property font small: Qt.font({ pixelSize: 21, weight: Font.Bold })        // counters, captions
    readonly property font note: Qt.font({ pixelSize: 23, weight: Font.Medium })       // below a title
    readonly property font label: Qt.font({ pixelSize: 26, weight: Font.Bold })        // tabs, facts
    readonly property font text: Qt.font({ pixelSize: 28, weight: Font.Medium })       // to read, to write
    readonly property font row: Qt.font({ pixelSize: 30, weight: Font.ExtraBold })     // names in lists
    readonly property font heading: Qt.font({ pixelSize: 34, weight: Font.ExtraBold }) // parts of a screen
    readonly property font title: Qt.font({ pixelSize: 38, weight: Font.ExtraBold })   // screens, buttons
    readonly property font large: Qt.font({ pixelSize: 46, weight: Font.Black })       // scores, sums
    readonly property font huge: Qt.font({ pixelSize: 60, weight: Font.Black })        // results, cities

    // Screens are drawn as for English. Persian begins at the right: `from` places what is so wide and stands
    // so far from the beginning, and `start` aligns its text.
    readonly property int start: Language.farsi ? Qt.AlignRight : Qt.AlignLeft
    readonly property int end: Language.farsi ? Qt.AlignLeft : Qt.AlignRight
    function from(beginning, width, whole) {
        return Language.farsi ? whole - beginning - width : beginning
    }

    // 1234567 is shown as 1,234,567.
    function grouped(number) {
        return number.toLocaleString(Qt.locale("en_US"), "f", 0)
    }

    // What can be read on a button of this colour.
    function inkOn(face) {
        return face.r * 0.3 + face.g * 0.59 + face.b * 0.11 > 0.5 ? ink : ivory
    }
}
