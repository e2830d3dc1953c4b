import QtQuick
import Tavirel

// Duels within the clan.
ListPage {
    Component.onCompleted: privateDuels.duels = rows
    en: "Private duels"; fa: "دوئل خصوصی"
    rows.rowSize: 132
    rows.empty { icon: "duel"; en: "No private duels now"; fa: "فعلاً دوئل خصوصی نیست" }
    rows.row: Component {
        PrivateDuelItem {
            id: duel
            width: 720; height: 132
            mapIcon: picture
            Panel { x: 20; width: 680; height: 132 }
            Picture { id: picture; x: Theme.from(34, width, 720); y: 14; width: 132; height: 104 }
            Caption {
                x: Theme.from(190, 280, 720); y: 0; width: 280; height: 132
                en: duel.nameEn; fa: duel.nameFa
                alignment: Theme.start | Qt.AlignVCenter; maxLines: 2; shrinks: true; font: Theme.row
            }
            ActionButton {
                x: Theme.from(490, 190, 720); y: 22; width: 190; height: 88
                face: Theme.turquoise
                en: "Play"; fa: "بازی"
                onClicked: duel.OnClickStartBtn()
            }
        }
    }
}
