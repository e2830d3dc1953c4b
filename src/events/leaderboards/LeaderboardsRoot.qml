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
    LazyScreen { id: championsPage; type: "ChampionsPage" }
    HonorChamberManager { id: chamber; cupsPanel: cupsPopup }
    LazyScreen { id: cupsPopup; type: "CupsPopup" }
}
