import QtQuick
import Tavirel

// The rules of one clan, which players accept when they ask to join.
PopupFrame {
    id: popup
    en: shownClan.clanName; fa: shownClan.clanName
    panelHeight: Math.min(900, text.height + 520)
    ClanBanner { x: 233; y: 24; width: 154; height: 188; flag: shownClan.flag; border: shownClan.border }
    ScrollView {
        x: 40; y: 232; width: 540; height: popup.panelHeight - 500
        vertical: true
        content: text
        Caption {
            id: text
            width: 540; height: implicitHeight; alignment: shownClan.rules ? Theme.start : Qt.AlignHCenter
            text: shownClan.rules || (Language.farsi ? "این اکیپ قانونی ندارد" : "The clan has no rules")
            color: Theme.ink; font: Theme.text
        }
    }
    ActionButton {
        x: 130; y: popup.panelHeight - 248; width: 360; height: 108
        en: clans.isClanRulesInJoin ? "I agree" : "OK"; fa: clans.isClanRulesInJoin ? "قبول دارم" : "باشه"
        onClicked: clans.SubmitClanRule()
    }
}
