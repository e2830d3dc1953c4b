import QtQuick
import Tavirel

// The price and the rewards of a room, before it is created or joined.
PopupFrame {
    id: preview
    en: ownRooms.joins ? "Sit down here?" : "This is your table"
    fa: ownRooms.joins ? "اینجا می‌نشینی؟" : "میز تو این است"
    panelHeight: 640 + secret.height + spoken.height + points.height

    component Line: Item {
        property alias icon: token.source
        property alias en: title.en
        property alias fa: title.fa
        property alias text: value.text
        width: 264; height: 92
        Plate { anchors.fill: parent; radius: 26; color: Theme.sand }
        Picture { id: token; x: Theme.from(16, 48, 264); y: 22; width: 48; height: 48 }
        Caption {
            id: title
            x: Theme.from(76, 176, 264); y: 10; width: 176; height: 32
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.faded; maxLines: 1; shrinks: true
            font: Theme.small
        }
        NumberLabel {
            id: value
            x: Theme.from(76, 176, 264); y: 40; width: 176; height: 44
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.ink; maxLines: 1; shrinks: true
            font: Theme.row
        }
    }
    Picture {
        active: ownRooms.isLock
        x: Theme.from(40, 36, 620); y: 34; width: 36; height: 36
        source: "icons/lock"; tint: Theme.faded
    }
    Caption {
        x: 80; y: 22; width: 460; height: 60
        text: ownRooms.roomName
        color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.title
    }
    Caption {
        id: secret
        readonly property string typed: ownRooms.joins ? "*****" : ownRooms.roomPassword
        active: ownRooms.isLock
        x: 36; y: 82; width: 548; height: active ? 46 : 0
        en: "Password: " + typed; fa: "رمز: " + typed
        color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.label
    }
    Grid {
        x: 36; y: 98 + secret.height
        columns: 2; spacing: 16; layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
        Line { icon: "tokens/ticket"; en: "Entry"; fa: "ورودی"; text: ownRooms.roomFee }
        Line { icon: "tokens/ticket"; en: "For a win"; fa: "جایزهٔ برد"; text: ownRooms.roomReward }
        Line { icon: "tokens/cup"; en: "Cups"; fa: "جام"; text: ownRooms.roomCup }
        Line { icon: "tokens/xp"; en: "Experience"; fa: "تجربه"; text: ownRooms.roomXp }
    }
    Caption {
        x: 36; y: 314 + secret.height; width: 548; height: 46
        en: "First team to " + ownRooms.roomCondition + " points wins"
        fa: "اولین تیم با " + ownRooms.roomCondition + " امتیاز می‌برد"
        color: Theme.faded; font: Theme.label
    }
    Caption {
        id: spoken
        active: ownRooms.haveVoice
        x: 36; y: 354 + secret.height; width: 548; height: active ? 40 : 0
        en: "With voice: speaking needs VIP"; fa: "با صدا؛ برای صحبت VIP لازم است"
        color: Theme.faded; font: Theme.label
    }
    SceneObject {
        id: points
        active: !!ownRooms.tournamentBadge
        x: (620 - width) / 2; y: 362 + secret.height + spoken.height; width: extra.implicitWidth + 44
        height: active ? 48 : 0
        Picture { width: 36; height: 36; source: "tokens/booster" }
        Caption {
            id: extra
            x: 44; width: implicitWidth; height: 36
            en: ownRooms.tournamentBadge + (ownRooms.tournamentBadge == 1 ? " point" : " points")
                + " for the tournament"
            fa: ownRooms.tournamentBadge + " امتیاز تورنومنت"
            color: Theme.pomegranate; font: Theme.label
        }
    }
    ActionButton {
        x: 36; y: 384 + secret.height + spoken.height + points.height; width: 548
        en: ownRooms.joins ? "Sit down" : "Open the table"; fa: ownRooms.joins ? "می‌نشینم" : "میز را باز کن"
        onClicked: ownRooms.Confirm()
    }
}
