import QtQuick
import Tavirel

// How many players have watched a game, donated to its table and bet on it.
Rows {
    property int people
    property int gifts
    property int bets
    property color ink: Theme.ivory
    property color tone: Theme.mist

    across: true; spacing: 34; mirrored: Language.farsi
    Stat { icon: "eye"; tone: parent.tone; ink: parent.ink; label.text: parent.people }
    Stat { icon: "gift"; tone: parent.tone; ink: parent.ink; label.text: parent.gifts }
    Stat { icon: "trophy"; tone: parent.tone; ink: parent.ink; label.text: parent.bets }
}
