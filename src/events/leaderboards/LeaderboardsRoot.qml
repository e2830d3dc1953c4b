import QtQuick
import Tavirel

// The leaderboards, and the cups of honour.
Feature {
    shortcuts: [toBoards]

    FeatureButton {
        id: toBoards
        en: "Champions"; fa: "قهرمانان"
        icon: "trophy"; locked: champions.leaderboardLock
        onClicked: champions.StartLeaderboard()
    }

    LeaderBoard { id: champions; leaderboardPanel: championsPage }
    Later { id: championsPage; type: "ChampionsPage" }
    HonorChamberManager { id: chamber; cupsPanel: cupsPopup }
    Later { id: cupsPopup; type: "CupsPopup" }
}
