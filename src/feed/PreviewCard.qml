import QtQuick
import Tavirel

// A card of the feed's carousel.
PreviewHelper {
    id: card

    width: 680; height: 330
    previewImage: picture
    previewVideo: film

    VideoController { id: film; screen: picture; looping: true; muted: true }
    Plate {
        anchors.fill: parent
        radius: 48; color: Theme.pomegranate; lower: Theme.pomegranateDeep; edge: Theme.blush; edgeWidth: 3
        shadow: 16
    }
    RawImage { id: picture; x: 3; y: 3; width: 674; height: 324; radius: 45 }
    Spinner { active: card.loading; anchors.centerIn: parent; width: 84; height: 84 }
    Icon { active: card.missing; anchors.centerIn: parent; size: 110; name: "video"; tone: "#80FFFFFF" }
    Plate {
        x: 3; y: 200; width: 674; height: 127
        radius: 0; lowerRadius: 45; color: "transparent"; lower: Theme.dim
    }
    Caption {
        x: 34; y: 238; width: card.isLink ? 540 : 612; height: 56
        alignment: Theme.start | Qt.AlignVCenter
        en: card.titleEn; fa: card.titleFa
        maxLines: 1; shrinks: true; font: Theme.heading
    }
    Icon {
        active: card.isLink
        x: Theme.from(610, width, 680); y: 246
        size: 40; name: Language.farsi ? "back" : "forward"; tone: Theme.saffron
    }
}
