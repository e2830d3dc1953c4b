import QtQuick
import Tavirel

// The music of a city. Tunes can be previewed before they are bought, while the city stays visible.
Sheet {
    id: sheet

    Component.onCompleted: {
        cityTunes.list = rows
        cityTunes.categories = kinds
    }
    onVisibleChanged: if (!visible) cityTunes.OnclickStopPreview()
    en: "Music for your city"; fa: "آهنگ شهر تو"
    sheetHeight: 760

    Button { // changes the order
        x: Theme.from(500, width, 720); y: -67; width: 200; height: 66
        onClicked: cityTunes.OnClickSortMusics()
        Plate { y: 5; width: 200; height: 56; radius: 28; color: Theme.deep; edge: Theme.line; edgeWidth: 2 }
        Icon { x: Theme.from(16, width, 200); y: 19; name: "filter"; size: 28; tone: Theme.mist }
        Caption {
            x: Theme.from(52, width, 200); width: 138; height: 66
            en: cityTunes.sortEn || "Newest"; fa: cityTunes.sortFa || "تازه‌ترین"
            color: Theme.mist; maxLines: 1; shrinks: true; font: Theme.note
        }
    }
    ProfileStrip {
        id: kinds
        y: 2; width: 720; height: 120
        rowSize: 218
        list: strip
        row: Component {
            CityMusicCategoriesCellViewRow {
                id: kind
                readonly property bool chosen: place === cityTunes.category
                width: 218; height: 120
                image: view
                Button {
                    id: touched
                    anchors.fill: parent
                    onClicked: cityTunes.SelectMusicCategory(kind.place)
                    Plate {
                        anchors.fill: parent
                        radius: 30
                        color: kind.chosen ? Theme.saffron : touched.pressed ? Theme.mist : Theme.line
                        shadow: kind.chosen ? 8 : 0
                    }
                    Plate {
                        x: 4; y: 4; width: 210; height: 112
                        radius: 26; color: Theme.violetLight; lower: Theme.violetDeep
                    }
                    RawImageHelper { id: view; x: 4; y: 4; width: 210; height: 112; radius: 26 }
                    Spinner { active: view.loading; x: 87; y: 16; width: 44; height: 44 }
                    Plate {
                        x: 4; y: 4; width: 210; height: 112
                        radius: 26; color: Theme.dent; lower: Theme.bar
                    }
                    Caption {
                        x: 16; y: 42; width: 186; height: 34
                        alignment: Theme.start | Qt.AlignVCenter
                        en: kind.en; fa: kind.fa
                        maxLines: 1; shrinks: true; font: Theme.label
                    }
                    Rows { // how often its tunes were played and bought
                        x: Theme.from(16, width, 218); y: 73
                        across: true; spacing: 6; mirrored: Language.farsi
                        Stat {
                            icon: "music"; font: Theme.small; tone: Theme.mist; ink: Theme.mist
                            label.text: kind.listens
                        }
                        Stat {
                            icon: "shop"; font: Theme.small; tone: Theme.mist; ink: Theme.mist
                            label.text: kind.purchases
                        }
                    }
                    Badge { active: kind.fresh; x: Theme.from(188, width, 218); y: 6 }
                }
            }
        }
        SideList {
            id: strip; active: kinds.phase === FetchedList.Filled
            anchors.fill: parent
            spacing: 13; padding: 20
        }
    }
    RowList {
        id: rows
        y: 132; height: 534
        rowSize: 112
        empty { icon: "music"; en: "No tunes yet"; fa: "هنوز آهنگی نیست" }
        row: Component {
            CityMusicsCellViewRow {
                id: song
                width: 720; height: 112
                image: cover
                Button {
                    x: 20; width: 680; height: 112
                    onClicked: song.playing ? cityTunes.OnclickStopPreview()
                        : cityTunes.OnclickPlayPreview(song.tune)
                    Plate {
                        anchors.fill: parent
                        radius: 30; color: song.chosen ? Theme.cardLit : Theme.card
                        lower: song.chosen ? Theme.card : Theme.cardEnd
                        edge: song.chosen ? Theme.saffron : Theme.line; edgeWidth: song.chosen ? 3 : 2
                    }
                    Plate {
                        x: Theme.from(14, width, 680); y: 13; width: 86; height: 86
                        radius: 24; color: Theme.violetLight; lower: Theme.violetDeep
                    }
                    RawImageHelper {
                        id: cover
                        x: Theme.from(14, width, 680); y: 13; width: 86; height: 86
                        radius: 24
                    }
                    Spinner {
                        active: cover.loading
                        x: Theme.from(33, width, 680); y: 32; width: 48; height: 48
                    }
                    Plate {
                        x: Theme.from(66, width, 680); y: 66; width: 42; height: 42
                        radius: 21; color: Theme.ivory; shadow: 4
                    }
                    Icon {
                        x: Theme.from(78, width, 680) + 1; y: 78
                        size: 18; name: song.playing ? "pause" : "play"; tone: Theme.turquoiseDeep
                    }
                    Badge { active: song.fresh; x: Theme.from(6, width, 680); y: 4 }
                    Caption {
                        x: Theme.from(124, 320, 680); y: 14; width: 320; height: 46
                        alignment: Theme.start | Qt.AlignVCenter
                        en: song.en; fa: song.fa
                        maxLines: 1; shrinks: true; font: Theme.row
                    }
                    Caption {
                        x: Theme.from(124, 168, 680); y: 58; width: 168; height: 36
                        alignment: Theme.start | Qt.AlignVCenter
                        en: song.byEn; fa: song.byFa
                        color: Theme.mist; maxLines: 1; shrinks: true; font: Theme.note
                    }
                    Rows { // how often it was played and bought
                        x: Theme.from(296, width, 680); y: 59
                        across: true; spacing: 6; mirrored: Language.farsi
                        Stat {
                            icon: "music"; font: Theme.small; tone: Theme.mist; ink: Theme.mist
                            label.text: song.listens
                        }
                        Stat {
                            icon: "shop"; font: Theme.small; tone: Theme.mist; ink: Theme.mist
                            label.text: song.purchases
                        }
                    }
                    PriceButton {
                        active: !song.owned
                        x: Theme.from(490, width, 680); y: 16; width: 176; height: 80
                        face: Theme.turquoise; currency: song.currency
                        price: song.price
                        subEn: song.fromSupport ? "donation" : ""; subFa: song.fromSupport ? "حامی" : ""
                        onClicked: cityTunes.OnClickBuyMusic(song.tune)
                    }
                    ActionButton {
                        active: song.owned && !song.chosen
                        x: Theme.from(490, width, 680); y: 16; width: 176; height: 80
                        face: Theme.turquoise
                        en: "Choose"; fa: "انتخاب"
                        onClicked: cityTunes.OnClickSelectMusic(song.tune)
                    }
                    Waveform {
                        visible: song.chosen
                        x: Theme.from(480, width, 680); y: 34; width: 100; height: 44
                        heard: cityTunes.heard
                        levels: [0.4, 0.8, 0.5, 1, 0.7, 0.3, 0.9, 0.5, 0.7, 0.4, 0.8, 0.5]
                        tone: Theme.saffron
                    }
                    IconButton {
                        active: song.chosen
                        x: Theme.from(594, width, 680); y: 21
                        icon: "close"
                        onClicked: cityTunes.OnClickDeselectMusic()
                    }
                }
            }
        }
    }
}
