import QtQuick
import Tavirel

// Profiles and birthdays.
Feature {
    passingShortcuts: [toOwnCity]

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
    LazyScreen { id: profilePage; type: "ProfilePage" }
    LazyScreen { id: nameForm; type: "NameForm" }
    LazyScreen { id: bioForm; type: "BioForm" }
    LazyScreen { id: reportForm; type: "ProfileReportForm" }
    LazyScreen { id: portraitPopup; type: "ProfileOptions" }
    LazyScreen { id: presents; type: "ProfileGiftSheet" }
    LazyScreen { id: birthdayForm; type: "BirthdayForm" }

    BirthDayManager { }
    BirthDayUIHelper {
        id: birthdays
        birthDayPanel: guestList; sendGiftPanel: giftForm; sendMessagePanel: wishForm
        lobbyButton: Component { BirthdaysButton { } }
    }
    LazyScreen { id: guestList; type: "BirthdaysPopup" }
    LazyScreen { id: giftForm; type: "SendGiftPopup" }
    LazyScreen { id: wishForm; type: "SendMessagePopup" }
}
