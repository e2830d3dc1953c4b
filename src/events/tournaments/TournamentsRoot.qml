import QtQuick
import Tavirel

// The tournament and its boosters.
Feature {
    anchors.fill: parent
    passingShortcuts: [toTournament, toBoosters]

    FeatureButton {
        id: toTournament
        en: "Tournament"; fa: "تورنومنت"
        active: tournaments.isTournamentActive
        face: Theme.pomegranate
        picture: tournament.tournamentMainIconSprite || tournament.tournamentMainIconDefaultSprite
        onClicked: tournament.OnClickMainMenuTournamentButton()
    }
    FeatureButton {
        id: toBoosters
        en: "Boosters"; fa: "شتاب"
        active: boosters.isOffered
        picture: "tokens/booster"
        onClicked: boosters.OpenBoostersPanel()
    }
    Timer {
        running: tournament.cycles && toTournament.visible; repeat: true; interval: 5000
        onTriggered: tournament.ChangeTournamentCupSprite()
    }

    TournamentManager {
        id: tournaments
        tournamentUIHelper: tournament
        tournamentLocation: toTournament
        tournamentBadgeObj: Component { Flying { source: badge.source } }
    }
    TournamentUIHelper {
        id: tournament
        leaderBoardPanelObj: board; tournamentInfoPanelObj: info; tournamentBadgeIcon: badge
    }
    TournamentBoosterManager { tournamentBoosterUIHelper: boosters }
    TournamentBoosterUIHelper {
        id: boosters
        boostersPanelObj: offers
        mainBasePlayerTournamentBoosterIconObj: atWork
        mainBasePlayerTournamentBoosterRemainingInfoObj: bubble
        remainingInfoText: remaining
    }
    LoadBanner {
        active: false
        url: tournaments.badgeIconUrl; img: badge
        onUrlChanged: GetImage()
        Picture { id: badge; source: "tokens/booster" }
    }

    Button { // over the booster on the player's avatar
        id: atWork
        active: false
        x: -12; y: 65; width: 90; height: 66
        onClicked: boosters.OnClickMainBasePlayerBoosterIcon()
        SceneObject {
            id: bubble
            active: false
            x: Theme.from(0, width, 90); y: 62; width: 470; height: 96
            Plate { anchors.fill: parent; radius: 28; color: Theme.paper; lower: Theme.paperEnd; shadow: 14 }
            Caption {
                id: remaining
                x: 20; width: 430; height: 96
                color: Theme.ink; maxLines: 2; shrinks: true; font: Theme.label
            }
        }
    }

    LazyScreen { id: board; type: "TournamentPage" }
    LazyScreen { id: info; type: "TournamentPopup" }
    LazyScreen { id: offers; type: "BoostersPopup" }
    LazyScreen {
        id: rules
        PopupFrame {
            en: "How it works"; fa: "چطور کار می‌کند؟"
            panelHeight: 620
            Caption {
                x: 40; y: 24; width: 540; height: 460
                en: tournaments.rulesTextEn; fa: tournaments.rulesTextFa
                color: Theme.ink; maxLines: 14; shrinks: true; font: Theme.text
            }
        }
    }
}
