import QtQuick
import Tavirel

// The player's data and the services around it.
Feature {
    property alias experience: experience
    property alias account: account
    property alias rating: rating
    property alias status: status

    anchors.fill: parent

    LevelUpView { id: levelMoment }
    AchievementBanner { }
    ExpManager {
        id: experience
        levelUp: levelMoment; levelUpNumber: levelMoment.number; levelUpBorder: levelMoment.border
        uIPrestige: prestigePopup
    }
    TimeManager { }

    LazyScreen { id: prestigePopup; type: "PrestigePopup" }

    StatusInfo { id: status; panel: statusPopup }
    LazyScreen { id: statusPopup; type: "StatusPopup" }

    SmsManager { id: account; panel: accountPage; farewell: farewell }
    LazyScreen { id: accountPage; type: "AccountPage" }
    LazyScreen { id: farewell; type: "Farewell" }

    RateUsHelper { id: rating; rateUsPanel: ratingPopup; getSupportReportPanel: reportPopup }
    LazyScreen { id: ratingPopup; type: "RatingPopup" }
    LazyScreen { id: reportPopup; type: "ReportPopup" }
}
