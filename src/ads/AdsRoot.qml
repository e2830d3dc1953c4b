import QtQuick
import Tavirel

// Ads and their rewards. All of this stays hidden without an ad network.
Feature {
    property alias slots: ads

    anchors.fill: parent
    passingShortcuts: [toOffer]

    FeatureButton {
        id: toOffer
        en: "Reward"; fa: "جایزه"
        active: films.hasSpecialOffer
        icon: "video"; face: Theme.violet
        onClicked: films.OpenSpecialOfferAdsPanel()
    }

    // --- managers
    AdsManager { id: ads }
    VideoAddHelper {
        id: films
        popupAds: giftAgain; popUpAdsOfflineGameStartRewardedVideo: luck; specialOfferAdsPanel: offer
        refundPopup: refundPopup
    }
    HouseAds { id: house; page: housePage }

    // --- screens
    LazyScreen {
        id: giftAgain
        leaves: false
        Question {
            en: "Once more?"; fa: "یک بار دیگر؟"
            words.en: "Watch a short video and win the same prize again."
            words.fa: "یک ویدیوی کوتاه ببین تا گردونه همان را دوباره بدهد."
            yes { en: "Watch"; fa: "می‌بینم"; icon: "video" }
            no { en: "No, thanks"; fa: "نه، ممنون" }
            onAnswered: yes => yes ? films.OnClickYesBtn() : films.OnClickNoBtn()
        }
    }
    LazyScreen {
        id: luck
        leaves: false
        Question {
            en: "Feeling lucky?"; fa: "برای این بازی شانس می‌خواهی؟"
            words.en: "Watch a short video to get a lucky hand."
            words.fa: "یک ویدیوی کوتاه برایت دست خوش‌شانس می‌آورد."
            yes { en: "Watch"; fa: "می‌بینم"; icon: "video" }
            no { en: "Just play"; fa: "فقط بازی" }
            onAnswered: yes => yes ? films.OnClickLuckyYesBtn() : films.OnClickLuckyNoBtn()
        }
    }
    LazyScreen {
        id: refundPopup
        leaves: false
        Question {
            readonly property string fee: Theme.grouped(films.refund)
            en: "Want your entry fee back?"; fa: "ورودی‌ات را پس می‌خواهی؟"
            words.en: "Watch " + (films.needed > 1 ? films.needed + " short videos" : "a short video")
                + " to get back your " + fee + (films.refundInCoins ? " coins." : " tickets.")
                + (films.needed > 1 ? "\n" + films.watched + " / " + films.needed : "")
            words.fa: (films.needed > 1 ? films.needed : "یک") + " ویدیوی کوتاه ببین تا " + fee
                + (films.refundInCoins ? " سکه" : " بلیت") + " ورودی‌ات برگردد."
                + (films.needed > 1 ? "\n" + films.watched + " از " + films.needed : "")
            yes { en: "Watch"; fa: "می‌بینم"; icon: "video" }
            no { en: "No, thanks"; fa: "نه، ممنون" }
            onAnswered: yes => films.AnswerRefund(yes)
        }
    }
    LazyScreen {
        id: offer
        PopupFrame {
            en: "A word from our friends"; fa: "پیامی از دوستان ما"; panelHeight: 300
            AdvertRow {
                x: 20; y: 40; width: 580
                index: NativeBanner.SpecialOffer; light: true
                onActiveChanged: films.hasSpecialOffer = active
            }
        }
    }
    LazyScreen { id: housePage; type: "HouseAdPage"; leaves: false; z: 5 }
}
