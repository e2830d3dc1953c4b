import QtQuick
import Tavirel

// Who was in a city lately.
Sheet {
    id: sheet

    Component.onCompleted: cityUi.visitors = rows
    en: "Who was here"; fa: "کی این‌جا بود"
    sheetHeight: 100 + rows.height

    RowList {
        id: rows
        height: Math.min(660, wanted)
        rowSize: 116
        empty { icon: "friends"; en: "Nobody yet"; fa: "هنوز هیچ‌کس"; subEn: "Visit others, and they will come to you."; subFa: "به شهر دیگران برو تا به شهرت بیایند." }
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
