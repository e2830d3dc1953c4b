pragma Singleton
import QtQuick

// The colours and shapes of the game: a tea-house at night.
QtObject {
    readonly property color night: "#08262A"
    readonly property color deep: "#0A2C2D"
    readonly property color felt: "#12574D"
    readonly property color line: "#1E5A55"
    readonly property color turquoise: "#2BB8A6"
    readonly property color turquoiseDeep: "#137A70"
    readonly property color saffron: "#F4B63F"
    readonly property color saffronDeep: "#C9821B"
    readonly property color pomegranate: "#C9374C"
    readonly property color pomegranateDeep: "#7D1B2E"
    readonly property color ivory: "#FFF9EA"
    readonly property color ink: "#12312F"
    readonly property color faded: "#5C7A76" // secondary text on ivory
    readonly property color mist: "#9CC7BE"  // secondary text on green

    // One-colour icons, each a path in a square of 100.
    readonly property var icons: ({
        coin: "M50 8a42 42 0 1 0 0 84 42 42 0 0 0 0-84zm0 14 8 18 20 2-15 13 5 20-18-11-18 11 5-20-15-13 20-2z",
        ticket: "M8 28h84v16a8 8 0 0 0 0 16v16H8V60a8 8 0 0 0 0-16z",
        cup: "M22 10h56v10h14c0 26-8 36-22 38-4 8-9 12-15 14v8h15v10H30V80h15v-8c-6-2-11-6-15-14C16 56 8 46 8 20h14z",
        star: "M50 6 62 38h32L68 58l10 34-28-20-28 20 10-34L6 38h32z",
        crown: "M8 78h84v12H8zM6 24l22 20L50 10l22 34 22-20-10 46H16z",
        home: "M50 10 8 48h12v40h22V62h16v26h22V48h12z",
        back: "M62 12 24 50l38 38 10-10-28-28 28-28z",
        close: "M22 12 50 40l28-28 10 10-28 28 28 28-10 10-28-28-28 28-10-10 28-28-28-28z",
        menu: "M14 22h72v12H14zM14 44h72v12H14zM14 66h72v12H14z",
        gear: "M43 6h14l3 12 10 4 11-7 10 10-7 11 4 10 12 3v14l-12 3-4 10 7 11-10 10-11-7-10 4-3 12H43l-3-12-10-4-11 7-10-10 7-11-4-10-12-3V49l12-3 4-10-7-11 10-10 11 7 10-4zM50 34a18 18 0 1 0 0 36 18 18 0 0 0 0-36z",
        music: "M38 14 88 6v60a14 12 0 1 1-10-11V26L48 31v45a14 12 0 1 1-10-11z",
        sound: "M8 36h20L54 14v72L28 64H8zM66 32c12 10 12 26 0 36l6 8c18-14 18-38 0-52zM80 16l-6 8c20 16 20 36 0 52l6 8c26-20 26-48 0-68z",
        lock: "M26 42V30a24 24 0 0 1 48 0v12h8v48H18V42zm12 0h24V30a12 12 0 0 0-24 0z",
        globe: "M50 6a44 44 0 1 0 0 88 44 44 0 0 0 0-88zm0 10c8 6 13 18 13 34s-5 28-13 34c-8-6-13-18-13-34s5-28 13-34zM18 44h64v12H18z"
    })

    function svg(path, colour) {
        return "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 100 100'><path d='" + path
            + "' fill='" + colour.toString().replace("#", "%23") + "'/></svg>"
    }
}
