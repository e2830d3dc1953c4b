import QtQuick
import Tavirel

// The main scene: the main menu, and a root for each feature, which contains all its screens.
UIManager {
    id: ui
    anchors.fill: parent

    mainMenu: home
    shortcuts: home.shortcuts
    passingShortcuts: home.passingShortcuts
    table: tableRoot.panel
    gameMode: offline.cities
    wonPanel: tableRoot.won
    lostPanel: tableRoot.lost
    inGameSetting: offline.menu
    exitPanel: quitQuestion
    notEnoughMoney: shopping.fewCoins
    notEnoughTickets: shopping.fewTickets
    errorPanel: toast
    errorText: toast.words
    noticePanel: onlineRoot.notice
    noticeText: onlineRoot.notice.words
    noticePicture: onlineRoot.noticePicture
    coin: home.coin
    ticket: home.ticket
    maxCoin: home.coinFull
    maxTicket: home.ticketFull
    ticketDonate: home.toGive.tickets.label
    ticketDonateObj: home.toGive.tickets
    coinDonate: home.toGive.coins.label
    coinDonateObj: home.toGive.coins
    ticketBlocked: home.toGive.blocked
    level: home.level
    basePlayer: home.basePlayer
    avatarShineColor: home.shine
    avatarParticle: home.levelMarks
    myName: home.myName
    coin3D: Component { Flying { source: "tokens/coin" } }
    ticket3D: Component { Flying { source: "tokens/ticket" } }
    coinParticle: Component {
        Particles {
            anchors.centerIn: parent
            autoPlay: true; once: true; tint: Theme.saffron; burst: 6; rate: 0; lifetime: 0.5; size: 18
        }
    }
    cupRewardPanel: cups
    cupRewardTextPanel: cups.number
    clanCupRewardPanel: clanCups
    clanCupRewardTextPanel: clanCups.number
    swapPanel: offline.entrance
    mapEnterPicture: offline.entrance.picture

    Felt { z: -2; background: ui.bg; dye: ui.bgTint; table: tableRoot.panel.active; middle: tableRoot.middle }
    HomeMenu {
        id: home
        filled: player.experience.filled
        prestigeExp: player.experience.prestigePrice ? player.experience.prestigeExp : 0
        guided: tutorials.pointsAtPlay
        online: onlineRoot.lobby.online; onlineLevel: onlineRoot.lobby.levelNeed
        onlinePlayers: onlineRoot.lobby.allPlayers
        onPlayAsked: offline.rejoin.CheckRejoin()
        onOnlineAsked: onlineRoot.lobby.EnterLobby()
        onSettingsAsked: ui.OpenPopup(settings)
        onBadgeAsked: player.status.VerifyInfo()
        onVipAsked: player.status.VipInfo()
        onPrestigeAsked: ui.OpenPopup(player.experience.uIPrestige)
        onBackAsked: { ui.OpenPopup(quitQuestion); adverts.slots.NativeBannerAd("exit", NativeBanner.Exit) }
    }

    // --- the features
    GameManager { }
    PlayerRoot { id: player; z: 2 } // above all popups
    TableRoot { id: tableRoot; onMenuAsked: onlineRoot.table.OnClickHomeBtn(offline.menu) }
    OfflineRoot {
        id: offline
        handsOff: tableRoot.handsOff; level: home.level.text; filled: player.experience.filled
        onLuckyAsked: if (!tutorials.LuckyToturial()) player.manager.SelectLucky()
    }
    SocialRoot { }
    ClansRoot { }
    ShopRoot { id: shopping }
    AdsRoot { id: adverts }
    EventsRoot { }
    CityRoot { }
    FeedRoot { }
    OnlineRoot { id: onlineRoot; z: 2; onDuelAsked: onlineRoot.carousels.GotoDuelMap("Duel") }

    // --- the shell's own screens
    ThemeManager { }
    component WonCups: Clips {
        id: won
        property alias number: count
        property bool forClan: false
        anchors.centerIn: parent; width: 300; height: 200; active: false; z: 2
        Picture {
            x: -100; y: -170; width: 500; height: 500
            source: "particles/glow"; tint: Theme.night; opacity: 0.85
        }
        Picture {
            active: won.forClan
            x: 60; y: -30; width: 180; height: 180
            source: "icons/clan"; tint: Theme.turquoiseDeep
        }
        Picture {
            anchors.horizontalCenter: parent.horizontalCenter; y: won.forClan ? 4 : 0
            width: won.forClan ? 100 : 140; height: width
            source: "tokens/cup"
        }
        NumberLabel {
            id: count
            y: won.forClan ? 150 : 130; width: 300; height: 70
            alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.large
        }
        clips: Clip { name: "in"; SequentialAnimation {
            NumberAnimation {
                target: won; property: "scale"; from: 0.2; to: 1; duration: 320; easing.type: Easing.OutBack
            }
            PauseAnimation { duration: 700 }
            NumberAnimation {
                target: won; property: "scale"; to: 0; duration: 200; easing.type: Easing.InCubic
            }
            } }
    }
    WonCups { id: cups }
    WonCups { id: clanCups; forClan: true }
    Tutorials {
        id: tutorials
        covered: settings.active || quitQuestion.active || !home.active
        atFirstCity: offline.atFirstCity && offline.cities.active && !offline.entrance.active
    }
    LazyScreen {
        id: settings
        SettingsPopup {
            onRulesAsked: { ui.ClosePopup(settings); tutorials.StartHokmTutorial() }
            onAccountAsked: player.account.Open()
        }
    }
    LazyScreen {
        id: quitQuestion
        Question {
            en: "Quit the game?"; fa: "از بازی خارج می‌شوی؟"; danger: true
            yes { en: "Quit"; fa: "خروج" }
            no { en: "Stay"; fa: "می‌مانم" }
            onAnswered: yes => yes ? player.manager.ExitApp() : ui.ClosePopup(quitQuestion)
            AdvertRow { x: 20; y: parent.height + 20; width: 580; index: NativeBanner.Exit }
        }
    }
    GiftPanel { }
    RulesPanel { }
    QuestionPopup { }
    VideoHelper { id: film; panel: filmScreen }
    LazyScreen { id: filmScreen; type: "FilmScreen"; leaves: false }
    LoadingPage { z: 2 }
    Toast {
        id: toast
        z: 2; tone: ui.isGoodNews ? Theme.turquoiseDeep : Theme.pomegranate
        icon: ui.isGoodNews ? "check" : "warning"
    }
    AudioManager { }
}
