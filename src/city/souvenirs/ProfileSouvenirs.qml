import QtQuick
import Tavirel

// The souvenirs section of a profile. Filled by ProfileSouvenirsController::LoadData.
ProfileSouvenirsController {
    id: shelf

    readonly property int tall: things.phase === FetchedList.Empty ? 110 : 420

    width: 720; height: 70 + tall
    strip: things

    Caption {
        x: Theme.from(34, 420, 720); width: 420; height: 56
        alignment: Theme.start | Qt.AlignVCenter
        en: "Souvenirs"; fa: "سوغاتی‌ها"
        maxLines: 1; font: Theme.row
    }
    Button {
        id: all
        active: things.number > 0
        x: Theme.from(520, width, 720); width: 180; height: 66; y: -6
        onClicked: shelf.OnClickShowAllSouvenirs()
        Plate {
            anchors.fill: parent
            radius: 33; color: all.pressed ? Theme.raised : Theme.deep; edge: Theme.line; edgeWidth: 2
        }
        Caption { anchors.fill: parent; en: "See all"; fa: "همه"; maxLines: 1; font: Theme.label }
    }
    Panel {
        x: 20; y: 68; width: 680; height: shelf.tall
        ProfileStrip {
            id: things
            width: 680; height: 420
            rowSize: 332
            list: view
            row: Component { SouvenirItem { transform: Translate { y: 24 } } }
            SideList {
                id: view; active: things.phase === FetchedList.Filled
                width: 680; height: 420
                spacing: 16; padding: 24; snaps: true
            }
            Caption {
                active: things.phase === FetchedList.Empty
                x: 40; width: 600; height: shelf.tall
                en: shelf.isPrivate ? "Souvenirs are private" : "No souvenirs yet"
                fa: shelf.isPrivate ? "سوغاتی‌هایش را پنهان کرده" : "هنوز سوغاتی‌ای نیست"
                color: Theme.mist; maxLines: 2; font: Theme.label
            }
        }
    }
}
