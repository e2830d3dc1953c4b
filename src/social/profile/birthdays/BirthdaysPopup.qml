import QtQuick
import Tavirel

// The players whose birthday is today. They can be sent a gift or a message.
PopupFrame {
    Component.onCompleted: birthdays.birthDayPlayersController = guests
    en: "Today's birthdays"; fa: "تولدهای امروز"
    tone: Theme.pomegranateDeep
    panelHeight: 108 + guests.height

    RowList {
        id: guests
        width: 620; height: Math.min(752, wanted)
        row: Component {
            BirthDayItem {
                id: guest
                width: 620; height: 116
                basePlayer: look
                PlayerView { id: look; frame: row.frame; name: row.name; badge: row.badge }
                PlayerRow {
                    id: row
                    x: 20; width: 580
                    onClicked: look.OnClickAvatar()
                    IconButton {
                        width: 76; height: 76
                        icon: "gift"; face: Theme.pomegranate
                        onClicked: guest.OnClickSendBirthDayGift()
                    }
                    IconButton {
                        width: 76; height: 76
                        icon: "mail"; face: Theme.turquoise
                        onClicked: guest.OnClickSendBirthDayMessage()
                    }
                }
            }
        }
    }
}
