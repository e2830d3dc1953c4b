import QtQuick
import Tavirel

// Challenges, tournaments and daily rewards.
Feature {
    anchors.fill: parent
    component Foot: SceneObject { // how long there is time for it
        x: -7; y: 56; width: 84; height: 24
        Plate { anchors.fill: parent; radius: 12; color: "#FFD477"; lower: "#EFA42E"; edge: Theme.night; edgeWidth: 2 }
    }

    shortcuts: [toDaily, toWheel, toPiggy, toWelcome]

    IconButton { id: toDaily; active: daily.open; icon: "gift"; badge: "1"; onClicked: daily.OpenDailyRewardPanel() }
    IconButton { id: toWheel; active: spins.open; icon: "retry"; face: Theme.turquoise; badge: "1"; onClicked: wheel.OpenSpin() }
    IconButton {
        id: toPiggy
        active: piggy.open
        picture: "treasures/pig"; face: Theme.pomegranate; badge: piggy.filled >= 1 && !piggy.daysLeft ? "!" : ""
        onClicked: piggy.OpenPiggyBankPanel()
        Foot {
            active: piggy.daysLeft > 0
            Say { anchors { fill: parent; leftMargin: 7; rightMargin: 7 } en: piggy.daysLeft + (piggy.daysLeft > 1 ? " Days Left" : " Day Left"); fa: piggy.daysLeft + " روز مانده"; color: Theme.ink; maxLines: 1; smallest: 11; font { pixelSize: 15; weight: Font.ExtraBold } }
        }
    }
    IconButton {
        id: toWelcome
        active: welcome.open
        icon: "crown"; face: Theme.violet
        onClicked: welcome.OnClickWelcomeOfferBtn()
        Foot { Countdown { id: toWelcomeEnd; anchors.fill: parent; brief: true; alignment: Qt.AlignCenter; color: Theme.ink; font { pixelSize: 15; weight: Font.ExtraBold } } }
    }

    // --- managers
    DailyRewardManager { id: daily; dailyRewardPanel: dailyPage }
    SpinManager { id: spins }
    UISpin { id: wheel; panel: wheelPage }
    PiggyBankManager { id: piggy; piggyBankPanel: piggyPage; targetPiggyTicket: toPiggy }
    NewbieOfferManager { id: welcome; newbieOfferPackPanel: welcomePopup; welcomeOfferTimeRemainText: toWelcomeEnd }

    // --- screens
    Later { id: dailyPage; type: "DailyGiftsPage" }
    Later { id: wheelPage; type: "WheelPage"; leaves: false }
    Later { id: piggyPage; type: "PiggyBankPage" }
    Later { id: welcomePopup; type: "NewbieOfferPopup" }

    ChallengesRoot { }
    TournamentsRoot { }
}
