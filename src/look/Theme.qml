pragma Singleton
import QtQuick
import Tavirel

// The game's colours and fonts: a tea-house at night.
QtObject {
    // backgrounds, from the felt to what is on it
    readonly property color night: "#08262A"
    readonly property color shade: "#04191B"   // behind popups
    readonly property color felt: "#12574D"
    readonly property color deep: "#0A2C2D"    // panels on the background, and their edge
    readonly property color line: "#1E5A55"
    readonly property color raised: "#14474A"  // what can be touched on them
    readonly property color card: "#123F40"    // cards in lists; their gradient ends with `cardEnd`
    readonly property color cardEnd: "#0B3132"
    readonly property color cardLit: "#1B5F5A" // a selected or new card
    readonly property color lineLit: "#2F8F84"
    readonly property color bar: "#F2061F22"   // along the edges of a screen
    readonly property color dim: "#CC061F22"   // small plates on pictures
    readonly property color dent: "#59061F22"  // recesses in coloured areas
    readonly property color paper: "#FFFDF5"   // panels for reading; their gradient ends with `paperEnd`
    readonly property color paperEnd: "#F9EDD3"
    readonly property color sand: "#F3E6C9"    // recesses on ivory
    readonly property color sandDeep: "#DFCFA6"

    // texts and icons
    readonly property color ivory: "#FFF9EA"
    readonly property color soft: "#D9FFF9EA"  // secondary text on any colour
    readonly property color mist: "#9CC7BE"    // on green
    readonly property color faint: "#5C9CC7BE" // what is still locked or empty
    readonly property color ink: "#12312F"
    readonly property color faded: "#5C7A76"   // secondary text on ivory
    readonly property color blush: "#FF9AA8"   // bad news on a dark background
    readonly property color heart: "#FF5C74"
    readonly property color online: "#5BD98A"

    // accents
    readonly property color turquoise: "#2BB8A6"
    readonly property color turquoiseDeep: "#137A70"
    readonly property color saffron: "#F4B63F"
    readonly property color pomegranate: "#C9374C"
    readonly property color pomegranateDeep: "#7D1B2E"
    readonly property color quiet: "#7E9B96"   // buttons that cancel or go back
    readonly property color glow: "#FFE2A0"    // light behind the main item
    readonly property color gold: "#FFD477"
    readonly property color goldDeep: "#EFA42E"
    readonly property color violet: "#7B4FC0"
    readonly property color violetLight: "#9A6BE0"
    readonly property color violetDeep: "#43207A"
    readonly property color lilac: "#D6BFFA"
    readonly property color indigo: "#4B3FA8"  // the city of souvenirs, and raffles
    readonly property color indigoLight: "#8E86F0"
    readonly property color indigoDeep: "#231B5A"
    readonly property color ember: "#F08A3C"   // a tournament's boosters
    readonly property color emberDeep: "#8E2A12"
    readonly property color jade: "#1C6E6A"
    readonly property color lapis: "#2A5FA8"
    readonly property color amber: "#A0661A"
    readonly property color wave: "#CDE3FF"    // a voice message, as in MicrophoneRecorder
    readonly property var stages: [jade, lapis, violet, amber, pomegranate] // for goods, the largest last
    readonly property var medals: [saffron, "#B9C9CB", "#D08B54"] // for the first three places

    // The kinds of text. Unique texts, such as the score of a match, are larger than all of them.
    readonly property font small: Qt.font({ pixelSize: 21, weight: Font.Bold })        // counters, captions
    readonly property font note: Qt.font({ pixelSize: 23, weight: Font.Medium })       // subtitles
    readonly property font label: Qt.font({ pixelSize: 26, weight: Font.Bold })        // tabs, facts
    readonly property font text: Qt.font({ pixelSize: 28, weight: Font.Medium })       // body text, input
    readonly property font row: Qt.font({ pixelSize: 30, weight: Font.ExtraBold })     // names in lists
    readonly property font heading: Qt.font({ pixelSize: 34, weight: Font.ExtraBold }) // names of cards
    readonly property font title: Qt.font({ pixelSize: 38, weight: Font.ExtraBold })   // screens, buttons
    readonly property font large: Qt.font({ pixelSize: 46, weight: Font.Black })       // scores, sums
    readonly property font huge: Qt.font({ pixelSize: 60, weight: Font.Black })        // results, cities

    // Screens are designed for English, and mirrored for Persian: `from` is the x of an item with this width
    // and distance from the line's start, and `start` aligns its text.
    readonly property int start: Language.farsi ? Qt.AlignRight : Qt.AlignLeft
    readonly property int end: Language.farsi ? Qt.AlignLeft : Qt.AlignRight
    function from(beginning, width, whole) {
        return Language.farsi ? whole - beginning - width : beginning
    }

    // Formats 1234567 as 1,234,567.
    function grouped(number) {
        return number.toLocaleString(Qt.locale("en_US"), "f", 0)
    }

    // A readable text colour on a button of this colour.
    function inkOn(face) {
        return face.r * 0.3 + face.g * 0.59 + face.b * 0.11 > 0.5 ? ink : ivory
    }
}
