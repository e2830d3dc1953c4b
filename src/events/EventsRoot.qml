import QtQuick
import Tavirel

// Daily gifts, the wheel, the piggy bank, the offer for new players, challenges and tournaments.
Feature {
    anchors.fill: parent
    passingShortcuts: [toDaily, toWheel, toPiggy, toWelcome]

    FeatureButton {
        id: toDaily
        en: "Gifts"; fa: "هدیه‌ها"
        active: daily.open
        picture: "treasures/gift_red"; badge: "1"
        onClicked: daily.OpenDailyRewardPanel()
    }
    FeatureButton {
        id: toWheel
        en: "Wheel"; fa: "گردونه"
        active: spins.open
        picture: "wheel/silver"; face: Theme.turquoise; badge: "1"
        onClicked: wheel.OpenSpin()
    }
    FeatureButton {
        id: toPiggy; en: "Piggy bank"; fa: "قلک"
        active: piggy.open
        picture: "treasures/pig"; face: Theme.pomegranate
        badge: piggy.filled >= 1 && !piggy.daysLeft ? "!" : ""
        onClicked: piggy.OpenPiggyBankPanel()
        ShortcutNote {
            active: piggy.daysLeft > 0
            width: toPiggy.room
            Caption {
                x: 6; y: -1; width: parent.width - 12; height: 32
                en: piggy.daysLeft + (piggy.daysLeft > 1 ? " days left" : " day left")
                fa: piggy.daysLeft + " روز مانده"
                color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.small
            }
        }
    }
    FeatureButton {
        id: toWelcome; en: "Welcome"; fa: "خوش‌آمد"
        active: welcome.open
        icon: "crown"; face: Theme.violet
        onClicked: welcome.OnClickWelcomeOfferBtn()
        ShortcutNote {
            Countdown {
                id: toWelcomeEnd
                x: 4; y: -1; width: 84; height: 32
                brief: true; alignment: Qt.AlignCenter; color: Theme.ink; maxLines: 1; shrinks: true
                font: Theme.small
            }
        }
    }

    // --- managers
    DailyRewardManager { id: daily; dailyRewardPanel: dailyPage }
    SpinManager { id: spins }
    UISpin { id: wheel; panel: wheelPage }
    PiggyBankManager { id: piggy; piggyBankPanel: piggyPage; targetPiggyTicket: toPiggy }
    NewbieOfferManager {
        id: welcome
        newbieOfferPackPanel: welcomePopup; welcomeOfferTimeRemainText: toWelcomeEnd
    }

    // --- screens
    LazyScreen { id: dailyPage; type: "DailyGiftsPage" }
    LazyScreen { id: wheelPage; type: "WheelPage"; leaves: false }
    LazyScreen { id: piggyPage; type: "PiggyBankPage" }
    LazyScreen { id: welcomePopup; type: "NewbieOfferPopup" }

    ChallengesRoot { }
    TournamentsRoot { }
}
