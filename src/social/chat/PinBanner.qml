import QtQuick
import Tavirel

// What administrators have pinned above the public chat.
SceneObject {
    id: banner

    readonly property int room: 680 - 78 - 20 - (ending.width ? ending.width + 16 : 0)

    width: 720; height: 96

    Button {
        x: 20; width: 680; height: 84
        onClicked: pins.Next()
        Plate { anchors.fill: parent; radius: 28; color: "#8A5BD0"; lower: "#5B2C8C"; shadow: 8 }
        Icon { active: !!pins.icon; x: Theme.from(22, width, 680); y: 22; name: pins.icon || "pin"; size: 40; tone: "#F0DCFF" }
        Rows {
            active: pins.pictures.length > 0
            x: Theme.from(300, width, 680); y: 6; across: true; mirrored: Language.farsi; spacing: 10
            component Thing: Picture { property int place; active: pins.pictures.length > place; width: 72; height: 72; source: active ? pins.pictures[place] : "" }
            Thing { place: 0 } Thing { place: 1 } Thing { place: 2 } Thing { place: 3 }
        }
        Say { id: title; x: Theme.from(78, width, 680); y: info.active ? 8 : 0; width: banner.room; height: info.active ? 38 : 84; alignment: Theme.start | Qt.AlignVCenter; en: pins.titleEn; fa: pins.titleFa; maxLines: 1; smallest: 20; font { pixelSize: 27; weight: Font.ExtraBold } }
        Say { id: info; active: !!text; x: Theme.from(78, width, 680); y: 42; width: banner.room; height: 32; alignment: Theme.start | Qt.AlignVCenter; en: pins.infoEn; fa: pins.infoFa; color: "#E3CDF7"; maxLines: 1; font { pixelSize: 22; weight: Font.Medium } }
        Rows {
            id: ending
            x: Theme.from(668 - width, width, 680); y: 8; across: true; mirrored: Language.farsi; spacing: 8
            ActionButton { active: !!text; width: 144; height: 70; size: 26; en: pins.buttonEn; fa: pins.buttonFa; onClicked: pins.Act() }
            IconButton { active: pins.isVote && !pins.hasVoted; icon: "check"; face: Theme.turquoiseDeep; onClicked: pins.OnVoteAction(true) }
            IconButton { active: pins.isVote && !pins.hasVoted; icon: "close"; face: Theme.pomegranateDeep; onClicked: pins.OnVoteAction(false) }
            SceneObject {
                active: pins.isVote && pins.hasVoted
                width: 210; height: 70
                Say { width: 210; height: 38; en: (pins.accepted * 100).toFixed(2) + "%"; fa: en; font { pixelSize: 25; weight: Font.ExtraBold } }
                ProgressBar { y: 42; width: 210; value: pins.accepted }
            }
        }
    }
    Badge { active: pins.count > 1; x: Theme.from(680, width, 720); y: -8; text: (pins.index + 1) + "/" + pins.count }
}
