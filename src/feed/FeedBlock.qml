import QtQuick
import Tavirel

// A strip of the feed, with its title.
ContentModeHelper {
    id: block

    property int stripHeight: 292

    component Counted: Row {
        property string icon
        property alias number: amount.text
        spacing: 6; height: 30
        Icon { anchors.verticalCenter: parent.verticalCenter; name: parent.icon; size: 24; tone: Theme.mist }
        NumberLabel {
            id: amount
            width: implicitWidth; height: 30
            alignment: Qt.AlignVCenter; color: Theme.mist; font: Theme.small
        }
    }

    width: 720; height: 54 + stripHeight
    list: strip
    videoWidth: 332; newsWidth: 440; mapWidth: 300

    Caption {
        x: 34; width: 652; height: 44
        alignment: Theme.start | Qt.AlignVCenter
        en: block.titleEn; fa: block.titleFa
        maxLines: 1; shrinks: true; font: Theme.row
    }
    SideList {
        id: strip
        y: 54; width: 720; height: block.stripHeight; clip: false
        spacing: 16; padding: 20
    }
    Caption {
        active: block.noContent
        y: 54; width: 720; height: block.stripHeight
        en: "Nothing here yet"; fa: "هنوز چیزی نیست"
        color: Theme.mist; font: Theme.text
    }

    videoCell: Component {
        ContentHelper {
            id: film
            width: 332; height: 292
            image: photo
            Plate { width: 332; height: 200; radius: 28; color: Theme.raised; shadow: 6 }
            RawImageHelper { id: photo; width: 332; height: 200; radius: 28 }
            Spinner {
                active: photo.loading
                anchors.horizontalCenter: parent.horizontalCenter; y: 66; width: 68; height: 68
            }
            Plate {
                visible: !photo.loading
                anchors.horizontalCenter: parent.horizontalCenter; y: 62; width: 76; height: 76; radius: 38
                scale: film.pressed ? 1.1 : 1
                color: Theme.paper; shadow: 8
                Icon { x: 26; y: 22; size: 32; name: "play"; tone: Theme.pomegranate }
            }
            Caption {
                x: Theme.from(10, 312, 332); y: 208; width: 312; height: 40
                alignment: Theme.start | Qt.AlignVCenter
                en: film.titleEn; fa: film.titleFa
                maxLines: 1; shrinks: true; font: Theme.label
            }
            Row {
                x: Theme.from(10, width, 332); y: 250; spacing: 18
                layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
                Counted { icon: "eye"; number: film.viewers }
                Counted { icon: "heart"; number: film.likes }
            }
        }
    }
    newsCell: Component {
        ContentHelper {
            id: post
            width: 440; height: 352
            image: photo
            Plate {
                width: 440; height: 344
                radius: 36; color: post.pressed ? Theme.sand : Theme.paper; lower: Theme.paperEnd; shadow: 10
            }
            Plate { x: 12; y: 12; width: 416; height: 214; radius: 28; color: Theme.sand }
            RawImageHelper { id: photo; x: 12; y: 12; width: 416; height: 214; radius: 28 }
            Spinner {
                active: photo.loading
                anchors.horizontalCenter: parent.horizontalCenter; y: 84; width: 68; height: 68
            }
            Caption {
                x: 26; y: 234; width: 388; height: 46
                alignment: Theme.start | Qt.AlignVCenter
                en: post.titleEn; fa: post.titleFa
                color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.row
            }
            Row {
                x: Theme.from(20, width, 440); y: 284; spacing: 14
                layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
                Stat { icon: "heart"; tone: Theme.heart; font: Theme.label; label.text: post.likes }
                Stat { icon: "eye"; tone: Theme.faded; font: Theme.label; label.text: post.viewers }
                Stat {
                    active: !!post.comments
                    icon: "chat"; tone: Theme.faded; font: Theme.label; label.text: post.comments
                }
            }
        }
    }
    mapCell: Component {
        CinemaMapCellView {
            id: map
            width: 300; height: 278
            Plate {
                anchors.fill: parent
                radius: 36; color: map.pressed ? Theme.raised : Theme.card; lower: Theme.cardEnd
                edge: Theme.line
                edgeWidth: 2; shadow: 6
            }
            Picture { x: 10; y: 10; width: 280; height: 220; source: map.mapSprite }
            Plate { x: 18; y: 18; width: 92; height: 36; radius: 18; color: Theme.pomegranate }
            Caption { x: 22; y: 18; width: 84; height: 36; en: "LIVE"; fa: "زنده"; font: Theme.small }
            Caption {
                x: Theme.from(18, 186, 300); y: 228; width: 186; height: 46
                alignment: Theme.start | Qt.AlignVCenter
                en: map.nameEn; fa: map.nameFa
                maxLines: 1; shrinks: true; font: Theme.note
            }
            Counted {
                x: Theme.from(280 - width, width, 300); y: 236
                icon: "person"; number: Theme.grouped(map.players)
            }
        }
    }
}
