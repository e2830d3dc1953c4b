import QtQuick
import Tavirel

// Challenges, tournaments and daily rewards.
Feature {
    anchors.fill: parent
    shortcuts: [toWelcome]

    IconButton { id: toWelcome; active: welcome.open; icon: "gift"; face: Theme.violet; onClicked: welcome.OnClickWelcomeOfferBtn() }

    // --- managers
    NewbieOfferManager { id: welcome; newbieOfferPackPanel: welcomePopup }

    // --- screens
    Later { id: welcomePopup; type: "NewbieOfferPopup" }
}
