import QtQuick
import Tavirel

// The hints for new players, and the rules.
ToturialManager {
    id: tutorial
    property bool covered: false // whether a page or popup covers the main menu
    property bool atFirstCity: true
    readonly property bool pointsAtPlay: atHome.active

    anchors.fill: parent
    steps: [atHome, amongCities, atTable, luck, ownName]
    popupTutorial: offer
    tutorialStep: rules

    Hint {
        id: atHome
        opacity: tutorial.covered ? 0 : 1
        active: false
        // covers the shortcuts
        x: 130; y: tutorial.height - 226; width: 460; height: 186; tip: Qt.TopEdge
        en: "New here? Tap Play: the first game shows you how."
        fa: "تازه آمده‌ای؟ «بازی» را بزن؛ بازی اول خودش راهنماست."
    }
    Hint {
        id: amongCities
        active: false
        opacity: tutorial.atFirstCity ? 1 : 0
        x: 90; y: 1118 + (tutorial.height - 1280) * 0.45; width: 540; height: 112; tip: Qt.TopEdge
        en: "The first city is the easiest. Tap the yellow button to sit down."
        fa: "از شهر اول شروع کن: دکمهٔ زرد را بزن."
    }
    Hint {
        id: ownName
        active: false
        touchable: !tutorial.covered
        opacity: tutorial.covered ? 0 : 1
        // between the shortcuts
        x: 130; y: 290; width: 460; height: 132; tip: Qt.TopEdge; tipAt: Language.farsi ? 350 : 110
        en: "You're still a guest. Tap here to choose your own name."
        fa: "هنوز نامی نداری! اینجا را بزن و یکی انتخاب کن."
        onClicked: tutorial.ChooseName()
    }
    TableGuide {
        id: atTable
        active: false
        anchors.fill: parent
        bubble: beside
        words: beside.words
        Hint {
            id: beside; active: false
            touchable: true
            x: 156; y: tutorial.height - 520; width: 450; height: 168
            tip: Qt.LeftEdge; tipAt: 88
        }
    }

    TutorialHelper { id: guide; steps: [profileStep, clanStep] }
    LazyScreen {
        id: profileStep
        PopupFrame {
            Component.onCompleted: guide.introduceProfileAvatarImg = portrait
            en: "This is you"; fa: "این تویی"; panelHeight: 560
            onCloseAsked: guide.OnClickOKIntroduceProfileStep()
            Picture {
                id: portrait
                anchors.horizontalCenter: parent.horizontalCenter; y: 24; width: 150; height: 150
            }
            Caption {
                x: 40; y: 184; width: parent.width - 80; height: 120
                color: Theme.ink; font: Theme.text
                en: "This is how others see you at the table. The shop has more avatars, borders and cards."
                fa: "بقیه سر میز تو را این‌طور می‌بینند. چهره‌ها، قاب‌ها و کارت‌های بیشتر در فروشگاه است."
            }
            ActionButton {
                anchors.horizontalCenter: parent.horizontalCenter; y: 320
                en: "OK"; fa: "باشه"
                onClicked: guide.OnClickOKIntroduceProfileStep()
            }
        }
    }
    LazyScreen {
        id: clanStep
        PopupFrame {
            en: "Clans are open!"; fa: "اکیپ‌ها باز شد!"; panelHeight: 560; tone: Theme.violet
            onCloseAsked: guide.OnClickOKIntroduceClanStep()
            Picture {
                anchors.horizontalCenter: parent.horizontalCenter; y: 24; width: 150; height: 150
                source: "badges/vip_plus"
            }
            Caption {
                x: 40; y: 184; width: parent.width - 80; height: 120
                color: Theme.ink; font: Theme.text
                en: "Team up with others and play for your clan. "
                    + "Here are three days of VIP+ to get you started."
                fa: "با دیگران هم‌گروه شو و برای اکیپت بازی کن. برای شروع، سه روز VIP+ هدیهٔ توست."
            }
            ActionButton {
                anchors.horizontalCenter: parent.horizontalCenter; y: 320
                en: "OK"; fa: "باشه"
                onClicked: guide.OnClickOKIntroduceClanStep()
            }
        }
    }
    LazyScreen {
        id: luck
        PopupFrame {
            en: "Lucky cards"; fa: "کارت شانس"; panelHeight: 500
            onCloseAsked: tutorial.NextStep(4)
            Picture {
                anchors.horizontalCenter: parent.horizontalCenter; y: 20; width: 90; height: 90
                source: "tokens/lucky"
            }
            Caption {
                x: 40; y: 112; width: parent.width - 80; height: 140
                color: Theme.ink; font: Theme.text
                en: "While this is lit, each game uses one lucky card and you start as the hakem. "
                    + "Tap it to turn it on or off."
                fa: "وقتی روشن است، هر بازی یک کارت شانس مصرف می‌کند و تو حاکم می‌شوی. "
                    + "با زدن روی آن روشن و خاموش می‌شود."
            }
            ActionButton {
                anchors.horizontalCenter: parent.horizontalCenter; y: 266
                en: "OK"; fa: "باشه"
                onClicked: tutorial.NextStep(4)
            }
        }
    }
    LazyScreen {
        id: offer
        Question {
            Component.onCompleted: tutorial.question = words
            en: "Before you begin"; fa: "پیش از شروع"; canClose: false
            yes { en: "Show me"; fa: "یادم بده" }
            no { en: "I know them"; fa: "بلدم"; face: Theme.turquoise }
            onBackAsked: offer.active = false
            onAnswered: yes => tutorial.OnSubmit(yes)
        }
    }
    LazyScreen {
        id: rules
        PopupFrame {
            Component.onCompleted: { tutorial.pageTitle = pageName; tutorial.pageText = words }
            en: "How to play"; fa: "آموزش بازی"; panelHeight: 960; backCloses: false
            onCloseAsked: tutorial.EndTutorial()
            onBackAsked: rules.active = false // doesn't start the game that would follow

            ScrollView { // turns pages by arrow keys and wheel
                width: parent.width; height: 664
                horizontal: true; vertical: false; paged: true; mirrored: Language.farsi
                onPageAsked: way => tutorial.TurnPage(way)
                content: SceneObject {
                    width: 620; height: 664
                    RulesPicture { x: 30; y: 30; name: tutorial.picture }
                    Caption {
                        id: pageName
                        x: 30; y: 346; width: parent.width - 60; height: 70
                        color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.large
                    }
                    Caption {
                        id: words
                        x: 40; y: 416; width: parent.width - 80; height: 248
                        color: Theme.ink; maxLines: 7; shrinks: true; font: Theme.text
                    }
                }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 684; spacing: 10
                layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
                Repeater {
                    model: tutorial.pageCount
                    Plate {
                        required property int index
                        width: index === tutorial.page ? 36 : 14; height: 14; radius: 7
                        color: index === tutorial.page ? Theme.turquoise : Theme.sandDeep
                    }
                }
            }
            ActionButton { // always there, so that "Next" stays in its place
                usable: tutorial.page > 0
                x: Theme.from(30, width, parent.width); y: 718; width: 200; face: Theme.mist; lip: Theme.faded
                repeats: true
                en: "Back"; fa: "قبلی"
                onClicked: tutorial.PreviceTutorial()
            }
            ActionButton {
                readonly property bool last: tutorial.page === tutorial.pageCount - 1
                x: Theme.from(246, width, parent.width); y: 718; width: 344
                repeats: !last
                en: last ? "Done" : "Next"; fa: last ? "تمام" : "بعدی"
                onClicked: tutorial.NextTutorial()
            }
        }
    }
}
