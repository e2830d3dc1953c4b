import QtQuick
import Tavirel

// The latest visitors of a city.
Sheet {
    id: sheet

    Component.onCompleted: cityUi.visitors = rows
    en: "Who came by"; fa: "کی اینجا بود"
    sheetHeight: 100 + rows.height

    RowList {
        id: rows
        height: Math.min(660, wanted)
        rowSize: 116
        empty {
            icon: "friends"
            en: "No visitors yet"; fa: "هنوز هیچ‌کس"
            subEn: "Visit other cities, and others will visit yours."
            subFa: "به شهر دیگران برو تا به شهرت بیایند."
        }
        row: Component {
            CityVisitorCellView {
                width: 720; height: 116
                player: look
                PlayerView { id: look; frame: row.frame; name: row.name; badge: row.badge }
                PlayerRow { id: row; x: 20; onClicked: look.OnClickAvatar() }
            }
        }
    }
}
