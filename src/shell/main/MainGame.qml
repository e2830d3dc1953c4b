import QtQuick
import Tavirel

// The main scene.
UIManager {
    id: ui
    anchors.fill: parent

    panels: [home, cityList, tableRoot, unused, wonPanel, lostPanel]
    mainMenu: home
    table: tableRoot
    gameMode: cityList
    inGameSetting: tableMenu
    exitPanel: quitQuestion
    notEnoughMoney: noMoney
    notEnoughTickets: noMoney
    errorPanel: toast
    enError: toast.en
    faError: toast.fa
    coin: home.coin
    ticket: home.ticket
    maxCoin: home.coinFull
    maxTicket: home.ticketFull
    level: home.level
    basePlayer: home.basePlayer
    avatarShineColor: home.shine
    myName: home.myName
    coin3D: Component { CoinMove { width: 60; height: 60; Picture { anchors.fill: parent; source: "tokens/coin" } } }
    ticket3D: Component { CoinMove { width: 60; height: 60; Picture { anchors.fill: parent; source: "tokens/ticket" } } }
    coinParticle: Component { Particles { anchors.centerIn: parent; autoPlay: true; once: true; tint: Theme.saffron; burst: 6; rate: 0; lifetime: 0.5; size: 18 } }
    cupRewardPanel: cups
    cupRewardTextPanel: cupsText
    mapOffline: Component { CityCard { } }
    offlineGameParent: cityList.offlineGameParent
    levelProgressTempObj: [unused, cityList.levelHint]
    bg: background
    cityName: tableView.cityName
    condition: tableView.condition
    cupWinGame: wonPanel.cups
    expWinGame: wonPanel.experience
    coinWinGame: wonPanel.coins
    vipCupWinGame: wonPanel.cupBonus
    vipXpWinGame: wonPanel.experienceBonus
    vipCoinWinGame: wonPanel.coinBonus
    expLoseGame: lostPanel.experience
    swapPanel: entrance
    mapEnterPicture: entrance.picture
    enterMapPopup: forHonour
    lucky: cityList.luckyCards
    luckyShine: cityList.luckyShine
    player01Lucky: tableView.luckyMark

    SceneObject { id: unused; active: false }
    Felt { table: tableRoot.active }
    Picture { id: background; anchors.fill: parent; keepShape: false }

    HomeMenu {
        id: home
        filled: experience.filled
        onPlayAsked: rejoin.CheckRejoin()
        onSettingsAsked: ui.OpenPopup(settings)
    }
    CityList { id: cityList; level: home.level.text; filled: experience.filled; onBackAsked: ui.OpenPanel(home); onLuckyAsked: { manager.SelectLucky(); tutorials.LuckyToturial() } }
    SceneObject {
        id: tableRoot
        anchors.fill: parent
        active: false
        TableAudioHelper { }
        HokmTableView { id: tableView; anchors.fill: parent; onMenuAsked: rejoin.OnClickHomeBtn(tableMenu) }
        Touchable { id: handsOff; anchors.fill: parent; active: false }
    }
    ResultPanel { id: wonPanel; en: "You won!"; fa: "بردی!"; onGoOn: manager.SkipPanel() }
    ResultPanel { id: lostPanel; won: false; en: "Not this time"; fa: "این بار نشد"; onGoOn: manager.SkipPanel() }
    Clips {
        id: cups
        anchors.centerIn: parent; width: 300; height: 200; active: false
        Picture { anchors.horizontalCenter: parent.horizontalCenter; width: 140; height: 140; source: "tokens/cup" }
        NumberLabel { id: cupsText; y: 130; width: 300; height: 70; alignment: Qt.AlignCenter; color: Theme.ivory; font { pixelSize: 52; weight: Font.Black } }
        clips: Clip { name: "in"; SequentialAnimation {
            NumberAnimation { target: cups; property: "scale"; from: 0.2; to: 1; duration: 320; easing.type: Easing.OutBack }
            PauseAnimation { duration: 700 }
            NumberAnimation { target: cups; property: "scale"; to: 0; duration: 200; easing.type: Easing.InCubic } } }
    }

    Tutorials { id: tutorials; covered: settings.active || quitQuestion.active; atFirstCity: cityList.shown === 0 }
    CityEntrance { id: entrance }

    // --- popups
    SettingsPopup { id: settings; onCloseAsked: ui.OpenPopup(settings); onRulesAsked: { ui.OpenPopup(settings); tutorials.StartHokmTutorial() } }
    PopupFrame {
        id: tableMenu
        en: "Settings"; fa: "تنظیمات"; panelHeight: 632
        onCloseAsked: ui.OpenPopup(tableMenu)
        component SoundRow: ListRow { x: 36; width: 548; light: true }
        SoundRow { y: 28; icon: "music"; en: "Music"; fa: "موسیقی"; onClicked: music.Press(); Switch { id: music } }
        SoundRow { y: 148; icon: "sound"; en: "Sounds"; fa: "صداها"; onClicked: effects.Press(); Switch { id: effects } }
        SettingsHelper { music: music; effects: effects }
        component Warning: Say { x: 40; y: 266; width: 540; height: 110; color: Theme.ink; font { pixelSize: 29; weight: Font.Medium } }
        Warning { id: comesBack; active: false; en: "You can come back later and go on from this very trick."; fa: "هر وقت برگردی، از همین دست ادامه می‌دهی." }
        Warning { id: isLost; en: "The cards aren't dealt yet: if you leave now, your fee is lost."; fa: "هنوز کارت‌ها پخش نشده‌اند: اگر بروی، ورودی‌ات از دست می‌رود." }
        Rows { anchors.horizontalCenter: parent.horizontalCenter; y: 386; across: true; spacing: 24; mirrored: Language.farsi
            ActionButton { width: 262; en: "Stay"; fa: "می‌مانم"; face: Theme.turquoise; lip: Theme.turquoiseDeep; size: 34; onClicked: ui.OpenPopup(tableMenu) }
            ActionButton { width: 262; en: "Leave"; fa: "می‌روم"; face: Theme.pomegranate; lip: Theme.pomegranateDeep; ink: Theme.ivory; size: 34
                onClicked: { ui.OpenPopup(tableMenu); manager.KickPlayerOut() } }
        }
    }
    PopupFrame {
        id: noMoney
        en: "Not enough coins"; fa: "سکه کافی نیست"; panelHeight: 420
        onCloseAsked: ui.OpenPopup(noMoney)
        Say { x: 40; y: 24; width: parent.width - 80; height: 120; alignment: Qt.AlignCenter
            en: "Win in a smaller city first: it costs less."; fa: "اول در شهر کوچک‌تری ببر: ارزان‌تر است."
            color: Theme.ink; font { pixelSize: 29; weight: Font.Medium } }
        ActionButton { anchors.horizontalCenter: parent.horizontalCenter; y: 170; en: "OK"; fa: "باشه"; onClicked: ui.OpenPopup(noMoney) }
    }
    PopupFrame {
        id: savedGame
        en: "Your game is waiting"; fa: "بازی‌ات منتظر است"; panelHeight: 420; canClose: false
        onBackAsked: { savedGame.active = false; ui.OpenPanel(home) }
        Say { x: 40; y: 24; width: parent.width - 80; height: 120; alignment: Qt.AlignCenter
            en: "Pick up the hand you left?"; fa: "از همان دستی که رها کردی ادامه می‌دهی؟"
            color: Theme.ink; font { pixelSize: 29; weight: Font.Medium } }
        Rows { anchors.horizontalCenter: parent.horizontalCenter; y: 170; across: true; spacing: 24; mirrored: Language.farsi
            ActionButton { width: 262; en: "Go on"; fa: "ادامه"; size: 34; onClicked: rejoin.RejoinToOldRoom(true) }
            ActionButton { width: 262; en: "Drop it"; fa: "نه، رها کن"; face: Theme.mist; lip: Theme.faded; size: 34; onClicked: rejoin.RejoinToOldRoom(false) }
        }
    }
    PopupFrame {
        id: forHonour
        en: "No coins to win here"; fa: "اینجا سکه‌ای نیست"; panelHeight: 420
        onCloseAsked: ui.OpenPopup(forHonour)
        Say { x: 40; y: 24; width: parent.width - 80; height: 120; en: "This game is for cups and experience only. Sit down?"; fa: "این بازی فقط جام و تجربه دارد. می‌نشینی؟"; color: Theme.ink; font { pixelSize: 29; weight: Font.Medium } }
        ActionButton { anchors.horizontalCenter: parent.horizontalCenter; y: 170; en: "Play"; fa: "بازی"; onClicked: { ui.OpenPopup(forHonour); manager.AcceptMapEnter() } }
    }
    UnlockedCities { }
    LevelUpView { id: levelMoment }
    AchievementBanner { }
    GiftPanel { }
    RulesPanel { }
    PopupFrame {
        id: quitQuestion
        en: "Quit the game?"; fa: "از بازی خارج می‌شوی؟"; panelHeight: 300
        onCloseAsked: ui.OpenPopup(quitQuestion)
        Rows { anchors.horizontalCenter: parent.horizontalCenter; y: 44; across: true; spacing: 24; mirrored: Language.farsi
            ActionButton { width: 262; en: "Stay"; fa: "می‌مانم"; face: Theme.turquoise; lip: Theme.turquoiseDeep; size: 34; onClicked: ui.OpenPopup(quitQuestion) }
            ActionButton { width: 262; en: "Quit"; fa: "خروج"; face: Theme.pomegranate; lip: Theme.pomegranateDeep; ink: Theme.ivory; size: 34; onClicked: manager.ExitApp() }
        }
    }
    QuestionPopup { }
    LoadingPage { }
    Toast { id: toast }
    OnlineUIHelper { anchors.fill: parent; errorPanel: notice; faErrorText: notice.fa; enErrorText: notice.en; Toast { id: notice; tone: Theme.turquoiseDeep; icon: "info" } }

    // --- what has no looks
    GameManager { id: manager }
    OfflineHokmUISyncingManager { syncingWaitBackground: handsOff }
    OfflineUIHelper { id: rejoin; rejoinPanel: savedGame; leaveWarningTitle: isLost; leaveWarningTitleCanRejoin: comesBack }
    SnapScrollManager { snapScrollHelper: [cityList.carousel] }
    ExpManager { id: experience; levelUp: levelMoment; levelUpNumber: levelMoment.number; levelUpBorder: levelMoment.border }
    TimeManager { }
    ShopManager { }
    MarketManager { }
    AudioManager { }
    AiManager { }
    Dealer { }
    HokmGameManger { hokmUIHelper: tableView; cardHelper: Component { CardView { } } }
}
