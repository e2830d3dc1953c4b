import QtQuick
import Tavirel

// Challenges, tournaments and daily rewards.
Feature {
    anchors.fill: parent
    shortcuts: [toDaily, toWheel, toPiggy, toWelcome]

    IconButton { id: toDaily; active: daily.open; icon: "gift"; badge: "1"; onClicked: daily.OpenDailyRewardPanel() }
    IconButton { id: toWheel; active: spins.open; icon: "retry"; face: Theme.turquoise; badge: "1"; onClicked: wheel.OpenSpin() }
    IconButton { id: toPiggy; active: piggy.open; picture: "treasures/pig"; face: Theme.pomegranate; badge: piggy.filled >= 1 ? "!" : ""; onClicked: piggy.OpenPiggyBankPanel() }
    IconButton { id: toWelcome; active: welcome.open; icon: "crown"; face: Theme.violet; onClicked: welcome.OnClickWelcomeOfferBtn() }

    // --- managers
    DailyRewardManager { id: daily; dailyRewardPanel: dailyPage }
    SpinManager { id: spins }
    UISpin { id: wheel; panel: wheelPage }
    PiggyBankManager { id: piggy; piggyBankPanel: piggyPage; targetPiggyTicket: toPiggy }
    NewbieOfferManager { id: welcome; newbieOfferPackPanel: welcomePopup }

    // --- screens
    Later { id: dailyPage; type: "DailyGiftsPage" }
    Later { id: wheelPage; type: "WheelPage"; leaves: false }
    Later { id: piggyPage; type: "PiggyBankPage" }
    Later { id: welcomePopup; type: "NewbieOfferPopup" }

    ChallengesRoot { }
    TournamentsRoot { }
}
