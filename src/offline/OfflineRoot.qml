import QtQuick
import Tavirel

// The offline game: its cities, and the way back to a saved game.
Feature {
    id: root

    property alias cities: cityList
    property alias entrance: entrance
    property alias menu: tableMenu
    property alias rejoin: rejoin
    property string level // the player's
    property real filled: 0
    property bool atFirstCity: true
    property SceneObject handsOff // blocks touches on the table; set when the table is created
    signal luckyAsked()

    onHandsOffChanged: replay.syncingWaitBackground = handsOff

    anchors.fill: parent

    Cities { id: catalogue; page: cityList; enterMapPopup: forHonour }
    LazyScreen {
        id: cityList
        z: -1
        CityList {
            level: root.level; filled: root.filled
            lucky: catalogue.lucky; luckyShine: catalogue.luckyShine
            onLuckyAsked: root.luckyAsked()
            onOpenCityAsked: catalogue.ShowOpenCity()
            onShownChanged: root.atFirstCity = shown === 0
        }
    }
    CityEntrance { id: entrance }
    UnlockedCities { }
    LazyScreen {
        id: savedGame
        Question {
            en: "Your game is waiting"; fa: "بازی‌ات منتظر است"; canClose: false
            words.en: "Pick up where you left off?"; words.fa: "از همان دستی که رها کردی ادامه می‌دهی؟"
            yes { en: "Continue"; fa: "ادامه" }
            no { en: "Give it up"; fa: "نه، رها کن" }
            onBackAsked: { savedGame.active = false; ui.OpenPanel(ui.mainMenu) }
            onAnswered: yes => rejoin.RejoinToOldRoom(yes)
        }
    }
    LazyScreen {
        id: forHonour
        Question {
            en: "No coins to win here"; fa: "اینجا سکه‌ای نیست"
            words.en: "This game only earns cups and experience. Sit down?"
            words.fa: "این بازی فقط جام و تجربه دارد. می‌نشینی؟"
            yes { en: "Play"; fa: "بازی" }
            no.active: false
            onAnswered: yes => { ui.ClosePopup(forHonour); if (yes) manager.AcceptMapEnter() }
        }
    }
    LazyScreen {
        id: tableMenu
        PopupFrame {
            id: frame
            readonly property int more: vibration.canVibrate ? 120 : 0
            en: "Settings"; fa: "تنظیمات"; panelHeight: 632 + more
            component SoundRow: ListRow { x: 36; width: 548; light: true }
            SoundRow {
                y: 28
                icon: "music"
                en: "Music"; fa: "موسیقی"
                onClicked: music.Press()
                Switch { id: music }
            }
            SoundRow {
                y: 148
                icon: "sound"
                en: "Sounds"; fa: "صداها"
                onClicked: effects.Press()
                Switch { id: effects }
            }
            SoundRow {
                active: vibration.canVibrate
                y: 268
                icon: "vibrate"
                en: "Vibration"; fa: "لرزش"
                onClicked: vibrate.Press()
                Switch { id: vibrate }
            }
            SoundSettings { music: music; effects: effects }
            VibrateManager { id: vibration; toggle: vibrate }
            component Warning: Caption {
                x: 40; width: 540; height: 110
                color: Theme.ink; shrinks: true; font: Theme.text
            }
            Warning {
                active: comesBack.active
                y: 266 + frame.more
                en: "You can come back later and pick up at this very trick."
                fa: "هر وقت برگردی، از همین دست ادامه می‌دهی."
            }
            Warning {
                active: isLost.active && rejoin.amongPeople
                y: 266 + frame.more
                en: "If you leave now, you lose the game and your entry fee. The computer takes your seat."
                fa: "اگر الان بروی، بازی و ورودی‌ات از دست می‌رود و کامپیوتر جایت را می‌گیرد."
            }
            Warning {
                active: isLost.active && !rejoin.amongPeople
                y: 266 + frame.more
                en: "You can't come back to this game yet: if you leave now, you lose it and your entry fee."
                fa: "هنوز نمی‌توانی به این بازی برگردی: اگر الان بروی، بازی و ورودی‌ات از دست می‌رود."
            }
            Rows {
                anchors.horizontalCenter: parent.horizontalCenter; y: 386 + frame.more
                across: true; spacing: 24; mirrored: Language.farsi
                ActionButton {
                    width: 262
                    en: "Stay"; fa: "می‌مانم"
                    face: Theme.turquoise; lip: Theme.turquoiseDeep
                    onClicked: ui.ClosePopup(tableMenu)
                }
                ActionButton {
                    width: 262
                    en: "Leave"; fa: "می‌روم"
                    face: Theme.pomegranate; lip: Theme.pomegranateDeep; ink: Theme.ivory
                    onClicked: { ui.ClosePopup(tableMenu); manager.KickPlayerOut() }
                }
            }
            AdvertRow { x: 20; y: parent.height + 20; width: 580; index: NativeBanner.InGame }
        }
    }
    OfflineHokmUISyncingManager { id: replay }
    SceneObject { id: comesBack; active: false }
    SceneObject { id: isLost }

    AiManager { }
    OfflineHokmHelper { }
    OfflineUIHelper {
        id: rejoin
        rejoinPanel: savedGame; leaveWarningTitle: isLost; leaveWarningTitleCanRejoin: comesBack
    }
}
