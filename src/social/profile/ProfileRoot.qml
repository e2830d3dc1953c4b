import QtQuick
import Tavirel

// Profiles and birthdays.
Feature {
    shortcuts: [toOwnCity]

    FeatureButton {
        id: toOwnCity
        en: "Profile"; fa: "پروفایل"
        active: profile.cityShortcut
        icon: "home"
        onClicked: profile.OnClickCityShortcut()
    }

    ProfileManager { id: profiles }
    ProfileHelper { id: profile; panel: profilePage }
    NameAndBio { id: nameAndBio; namePanel: nameForm; bioPanel: bioForm }
    ProfileBirthday { id: birthday; panel: birthdayForm }
    ProfileReport { id: complaint; panel: reportForm }
    ProfileOptionHelper { id: portraitOptions; panel: portraitPopup }
    WhoSawMeManager { id: watchers }
    Later { id: profilePage; type: "ProfilePage" }
    Later { id: nameForm; type: "NameForm" }
    Later { id: bioForm; type: "BioForm" }
    Later { id: reportForm; type: "ProfileReportForm" }
    Later { id: portraitPopup; type: "ProfileOptions" }
    Later { id: presents; type: "ProfileGiftSheet" }
    Later { id: birthdayForm; type: "BirthdayForm" }

    BirthDayManager { }
    BirthDayUIHelper {
        id: birthdays
        birthDayPanel: guestList; sendGiftPanel: giftForm; sendMessagePanel: wishForm
        lobbyButton: Component { BirthdaysButton { } }
    }
    Later { id: guestList; type: "BirthdaysPopup" }
    Later { id: giftForm; type: "SendGiftPopup" }
    Later { id: wishForm; type: "SendMessagePopup" }
}
