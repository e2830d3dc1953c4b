import QtQuick
import Tavirel

// The souvenirs that a city's owner hasn't placed yet.
Sheet {
    Component.onCompleted: cityUi.souvenirs = things
    en: "Still in the bag"; fa: "هنوز توی کیسه"
    sheetHeight: 330

    FetchedList {
        id: things
        width: 720; height: 180
        rowSize: 132
        list: strip
        row: Component {
            CityItemHelper {
                id: kept
                width: 132; height: 170
                image: thing
                Plate {
                    y: 12; width: 132; height: 150
                    radius: 30; color: Theme.jade; lower: Theme.cardEnd; edge: Theme.lineLit; edgeWidth: 2
                }
                Picture { id: thing; x: 8; y: 16; width: 116; height: 128 }
                Badge { active: kept.count > 1; x: 96; y: 4; text: kept.count; tone: Theme.turquoiseDeep }
            }
        }
        SideList {
            id: strip; active: things.phase === FetchedList.Filled
            anchors.fill: parent
            spacing: 12; padding: 24
        }
        Caption {
            active: things.phase === FetchedList.Empty
            x: 60; width: 600; height: 150
            color: Theme.mist
            en: "Everything is already on display."; fa: "همه را چیده است."
            font: Theme.text
        }
    }
}
